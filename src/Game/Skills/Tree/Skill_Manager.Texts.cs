using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How skills are called and described.</summary>
public sealed partial class Skill_Manager
{
    const int HighestBagLevel = 10, SecondsText = 29;

    public static string GetSkillText_Name(SKILL type, int skillNum) => type switch
    {
        SKILL.Gun_Power or SKILL.Gun_Bullet or SKILL.Gun_Speed or SKILL.Gun_WeakPointPower or SKILL.Gun_Power2 =>
            ZItem.GetItemName(0, skillNum - (int)type),
        _ => ItemText(TextNumbers(type).Name)
    };

    public static string GetSkillText__Info(SKILL type, int skillNum) => ItemText(TextNumbers(type).Info);

    /// <summary>The description with what the skill is worth at this level.</summary>
    public static string GetSkillText_Value(SKILL type, int skillNum, int level)
    {
        if (type == SKILL.Bag && level > HighestBagLevel) return "";
        string info = GetSkillText__Info(type, skillNum);
        float value = GetSKillValue(type, skillNum, level);
        string plain = Num.Text(value, "0.##");
        return type switch
        {
            SKILL.Bag or SKILL.MagazineCount or SKILL.BlueStone or SKILL.AutoHeal or SKILL.Gun_Bullet or SKILL.Gun_LvUp => $"{info}{Languages.Colon}{plain}",
            _ when Consumable.Of(type) is not null => $"{info}{Languages.Colon}{plain}",
            SKILL.RedStone => $"{info}{Languages.Colon}1 ~ {plain}",
            SKILL.Gun_Bullet_AutoCharge => $"{info}{Languages.Colon}{plain} {ItemText(SecondsText)}",
            SKILL.Dodge => $"{info}{Languages.Colon}{plain}%",
            _ => info.Length > 0 ? $"{info}{Languages.Colon}{Info.GetText_Percent(value)}" : ""
        };
    }

    /// <summary>The picture of a skill; that of a gun's power is the gun.</summary>
    public static SceneObject? GetSkill_MeshUi(SKILL type, int groupNum) => type is SKILL.Gun_Power or SKILL.Gun_Power2
        ? SpawnPfList.Instance.GetEquipMeshUi((int)EnumList.EQUIPWEAPON.Gun_0, groupNum)
        : SpawnPfList.Instance.GetSkillPf(type);

    static (int Name, int Info) TextNumbers(SKILL type) => type switch
    {
        SKILL.Bag => (5, 30),
        SKILL.MagazineCount => (6, 31),
        SKILL.BandagePower => (7, 33),
        SKILL.Hp => (8, 38),
        SKILL.Def => (19, 39),
        SKILL.BlueStone => (9, 42),
        SKILL.AutoHeal => (10, 43),
        SKILL.Money => (21, 22),
        SKILL.Rune_Heal => (66, 67),
        SKILL.Rune_Attack_Hp => (68, 69),
        SKILL.Rune_DoublePower => (72, 73),
        SKILL.RedStone => (80, 81),
        SKILL.EtcItem_PowerUp => (84, 85),
        SKILL.Gun_Power => (0, 40),
        SKILL.Gun_Bullet => (0, 48),
        SKILL.Gun_Speed => (0, 41),
        SKILL.Gun_WeakPointPower => (0, 37),
        SKILL.Gun_Power2 => (0, 40),
        SKILL.Gun_Bullet_AutoCharge => (59, 60),
        SKILL.DoubleAttack => (49, 50),
        SKILL.Gun_LvUp => (65, 64),
        SKILL.Hammer_Power => (51, 52),
        SKILL.Dodge => (53, 54),
        SKILL.Bullet_Slow => (78, 79),
        SKILL.Bullet_Fire => (76, 77),
        SKILL.Bullet_ThreeAttack => (74, 75),
        SKILL.JumpShot_Smg => (91, 90),
        SKILL.JumpShot_Shotgun => (91, 89),
        SKILL.JumpShot_Laser => (91, 89),
        SKILL.Bullet_ShadowPower_1 => (92, 93),
        _ => Consumable.Of(type) is { } item ? (item.Name, item.About) : (0, 0)
    };
}
