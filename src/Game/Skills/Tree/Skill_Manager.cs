using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The rules of the skill tree. A skill's number is its type plus the number of the item that it belongs to, or 0.</summary>
public sealed partial class Skill_Manager : Component
{
    public enum SKILL
    {
        None = -1, Bag, MagazineCount, Bandage, BandagePower, Hp, Def, BlueStone, AutoHeal, Money, Rune_Heal,
        Rune_Attack_Hp, Rune_DoublePower, RedStone, EtcItem_Magazine, EtcItem_PowerUp, EtcItem_Mine,
        Gun_Power = 20, Gun_Bullet = 30, Gun_Speed = 40, Gun_WeakPointPower = 50, Gun_Power2 = 60,
        Gun_Bullet_AutoCharge = 70, DoubleAttack = 80, Gun_LvUp = 90, Hammer_Power = 100, Dodge = 110,
        Bullet_Slow = 121, Bullet_Fire, Bullet_ThreeAttack, JumpShot_Smg, JumpShot_Shotgun, JumpShot_Laser,
        Bullet_ShadowPower_1
    }

    const int SkillNumbers = Info.SkillCount * Info.SkillGroupCount;

    static Skill_Manager? instance_;

    /// <summary>Levels that the worn items grant.</summary>
    public readonly int[] Skill_Lv_Item = new int[SkillNumbers];

    /// <summary>The one of the loaded scenes; it is never made on demand.</summary>
    public static Skill_Manager Instance
    {
        get
        {
            if (instance_) return instance_;
            instance_ = World.First<Skill_Manager>();
            if (!instance_) Log.Error("Skill_Manager NULL");
            return instance_!;
        }
    }

    public static int GetSkillNum(SKILL type, int itemNum) => (int)type + itemNum;

    public static int GetSkillNum(int type, int itemNum) => type + itemNum;

    /// <summary>The level that the player bought.</summary>
    public static int GetSkill_Lv(SKILL type) => GetSkill_Lv((int)type);

    public static int GetSkill_Lv(int skillNum) => Data_Manager.Instance.Skill[skillNum];

    public static int GetSkill_Lv_Item(int skillNum) => Instance.Skill_Lv_Item[skillNum];

    /// <summary>The level that counts: the bought one and what the worn items add.</summary>
    public static int GetTotalLv(int skillNum) => GetSkill_Lv(skillNum) + GetSkill_Lv_Item(skillNum);

    /// <summary>The level when another player's items are looked at.</summary>
    public static int GetTotalLv_User(int skillNum) => Data_Manager.Instance.UserSkill[skillNum];
}
