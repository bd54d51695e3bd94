using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// What a typical player has from a stage on: his items' level, grade and upgrade steps, skill levels, the level of his two runes
/// of each kind (-1: none yet), and percent from account upgrades and costumes.
public sealed record TypicalPlayer(int Stage, int GunLv, int GunGrade, int GunSteps, int ArmourLv, int ArmourGrade, int ArmourSteps,
    int GunPower, int GunPower2, int Hp, int Def, int Rune, int Account, int Costume)
{
    static readonly TypicalPlayer[] players =
    [
        new(0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1, 0, 0),
        new(2, 0, 0, 1, 0, 0, 0, 1, 0, 1, 0, -1, 0, 0),
        new(4, 0, 0, 2, 0, 0, 1, 1, 0, 1, 0, -1, 1, 0),
        new(7, 0, 1, 2, 0, 0, 2, 2, 0, 2, 0, -1, 1, 0),
        new(11, 0, 1, 3, 0, 1, 2, 3, 0, 3, 0, 0, 2, 0),
        new(16, 1, 1, 3, 1, 1, 2, 3, 1, 3, 1, 0, 4, 0),
        new(22, 1, 1, 3, 1, 1, 3, 4, 1, 4, 1, 0, 8, 3),
        new(30, 2, 1, 3, 2, 1, 3, 5, 2, 5, 2, 0, 13, 3),
        new(40, 1, 2, 3, 2, 1, 4, 6, 3, 6, 2, 1, 20, 6),
        new(52, 2, 2, 3, 2, 2, 3, 7, 3, 7, 3, 1, 27, 6),
        new(75, 3, 2, 3, 3, 2, 3, 8, 4, 8, 3, 1, 37, 9),
        new(95, 3, 2, 4, 3, 2, 4, 9, 5, 9, 4, 2, 48, 12),
        new(110, 4, 2, 4, 4, 2, 3, 10, 6, 9, 4, 2, 58, 12),
        new(135, 4, 2, 5, 4, 2, 4, 10, 7, 10, 5, 2, 72, 15),
        new(160, 5, 2, 4, 5, 2, 4, 10, 7, 10, 5, 3, 86, 18),
        new(190, 5, 2, 5, 5, 2, 5, 10, 8, 10, 6, 3, 107, 21),
        new(220, 6, 2, 4, 6, 2, 4, 10, 8, 10, 6, 3, 128, 24),
        new(255, 6, 2, 5, 6, 2, 5, 10, 9, 10, 7, 3, 158, 27),
        new(290, 7, 2, 5, 7, 2, 4, 10, 9, 10, 8, 4, 189, 30),
        new(320, 7, 2, 5, 7, 2, 5, 10, 10, 10, 9, 4, 206, 33),
        new(350, 8, 2, 5, 8, 2, 5, 10, 10, 10, 9, 4, 223, 33),
        new(380, 9, 2, 5, 9, 2, 5, 10, 10, 10, 10, 4, 250, 36)
    ];

    public static TypicalPlayer At(int stage) => players.Last(p => p.Stage <= stage);

    /// Puts guns, hammer and armour into the bags and on the gunner, and learns the skills. Runes and upgrades of the account are left out.
    public void Equip()
    {
        var data = Data_Manager.Instance;
        (EQUIPWEAPON Part, int Number)[] parts =
        [
            (EQUIPWEAPON.Gun_0, Info.GUNNUM_SMG), (EQUIPWEAPON.Gun_1, Info.GUNNUM_SHOTGUN), (EQUIPWEAPON.Hammer, 0),
            (EQUIPWEAPON.cap, 0), (EQUIPWEAPON.Armor, 0), (EQUIPWEAPON.pants, 0)
        ];
        for (int i = 0; i < parts.Length; i++)
        {
            bool weapon = i < 3;
            int[] item = ZItem.GetNewItem((int)parts[i].Part, parts[i].Number, weapon ? GunLv : ArmourLv, weapon ? GunGrade : ArmourGrade);
            item[Info.ITEMINFO_UserLvUp] = weapon ? GunSteps : ArmourSteps;
            item[Info.ITEMINFO_UpgradeMax] = Math.Max(item[Info.ITEMINFO_UpgradeMax], item[Info.ITEMINFO_UserLvUp]);
            Manager.Instance.AddItem(0, weapon ? 0 : 1, i % 3, item);
            data.SetItemEquipInfo(parts[i].Part, i % 3);
        }
        var skills = Skill_Manager.Instance;
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Gun_Power + Info.GUNNUM_SMG, GunPower);
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Gun_Power2 + Info.GUNNUM_SMG, GunPower2);
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Hp, Hp);
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Def, Def);
    }
}
