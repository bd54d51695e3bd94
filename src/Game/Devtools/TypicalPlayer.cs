using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What a typical player has from a stage on: his items' level, grade and upgrade steps, skill levels, the level of his two runes
/// of each kind (-1: none yet), and percent from account upgrades and costumes.</summary>
public sealed record TypicalPlayer(int Stage, int GunLv, int GunGrade, int GunSteps, int ArmourLv, int ArmourGrade, int ArmourSteps,
    int GunPower, int GunPower2, int Hp, int Def, int Rune, int Account, int Costume)
{
    const int BandageStage = 3;

    /// <summary>Up to stage 29 as the whole night's test finds him. Then he goes on in hell, a few stages a day: 30 and the
    /// number of the hell stage before him. The last row is for who has stayed for weeks after it.</summary>
    static readonly TypicalPlayer[] players =
    [
        new(0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1, 0, 0),
        new(1, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, -1, 0, 0),
        new(3, 0, 1, 1, 0, 1, 1, 0, 0, 1, 0, -1, 0, 0),
        new(5, 0, 1, 2, 0, 1, 3, 1, 0, 2, 0, -1, 0, 0),
        new(8, 0, 2, 0, 0, 2, 1, 1, 0, 2, 1, -1, 1, 0),
        new(10, 0, 2, 2, 0, 2, 3, 2, 0, 3, 1, 0, 1, 0),
        new(13, 0, 2, 3, 0, 2, 3, 2, 0, 4, 2, 0, 4, 0),
        new(16, 1, 2, 0, 1, 2, 1, 3, 0, 5, 2, 0, 4, 0),
        new(19, 1, 2, 1, 1, 2, 3, 3, 0, 5, 2, 0, 4, 0),
        new(22, 1, 2, 2, 1, 2, 3, 4, 0, 5, 2, 1, 4, 0),
        new(26, 1, 2, 3, 1, 2, 3, 4, 0, 6, 3, 1, 7, 0),
        new(35, 1, 2, 4, 1, 2, 3, 4, 2, 7, 3, 1, 8, 3),
        new(37, 2, 2, 2, 2, 2, 1, 4, 2, 7, 3, 1, 18, 3),
        new(40, 3, 2, 0, 2, 2, 2, 4, 3, 7, 3, 1, 21, 3),
        new(43, 3, 2, 2, 3, 2, 0, 4, 5, 7, 4, 1, 26, 6),
        new(46, 3, 2, 3, 3, 2, 1, 4, 5, 7, 5, 1, 30, 6),
        new(49, 3, 2, 3, 3, 2, 2, 5, 5, 7, 5, 1, 35, 6),
        new(51, 3, 2, 4, 3, 2, 3, 5, 6, 7, 5, 2, 38, 6),
        new(54, 3, 2, 4, 3, 2, 4, 5, 6, 7, 6, 2, 46, 9),
        new(57, 4, 2, 2, 4, 2, 1, 5, 6, 7, 6, 2, 56, 9),
        new(60, 4, 2, 3, 4, 2, 2, 5, 7, 7, 6, 2, 70, 12),
        new(90, 6, 2, 4, 6, 2, 4, 5, 7, 7, 6, 2, 90, 12)
    ];

    public static TypicalPlayer At(int stage) => players.Last(p => p.Stage <= stage);

    /// <summary>Puts guns, hammer and armour into the bags and on the gunner, learns the skills
    /// and upgrades the account. Runes and costumes are left out.</summary>
    public void Equip()
    {
        var data = Data_Manager.Instance;
        (EQUIPWEAPON Part, int Number)[] parts =
        [
            (EQUIPWEAPON.Gun_0, Info.GUNNUM_SMG), (EQUIPWEAPON.Gun_1, Info.GUNNUM_SHOTGUN), (EQUIPWEAPON.Hammer, Info.GUNNUM_SMG),
            (EQUIPWEAPON.cap, Info.GUNNUM_LAZER), (EQUIPWEAPON.Armor, Info.GUNNUM_SMG), (EQUIPWEAPON.pants, Info.GUNNUM_SHOTGUN)
        ];
        for (int i = 0; i < parts.Length; i++)
        {
            bool weapon = i < 3;
            int[] item = ZItem.GetNewItem((int)parts[i].Part, parts[i].Number, weapon ? GunLv : ArmourLv, weapon ? GunGrade : ArmourGrade);
            item[Info.ITEMINFO_UserLvUp] = weapon ? GunSteps : ArmourSteps;
            item.AsSpan(Info.ITEMINFO_UpValue0, item[Info.ITEMINFO_UserLvUp]).Fill(Bag_UpgradeMiniGame.Missed);
            item[Info.ITEMINFO_UpgradeMax] = Math.Max(item[Info.ITEMINFO_UpgradeMax], item[Info.ITEMINFO_UserLvUp]);
            Manager.Instance.SetInventoryItem(weapon ? 0 : 1, i % 3, item);
            data.SetItemEquipInfo(parts[i].Part, i % 3);
        }
        var skills = Skill_Manager.Instance;
        foreach (int gun in new[] { Info.GUNNUM_SMG, Info.GUNNUM_SHOTGUN })
        {
            skills.SetSkill_Lv((int)Skill_Manager.SKILL.Gun_Power + gun, GunPower);
            skills.SetSkill_Lv((int)Skill_Manager.SKILL.Gun_Power2 + gun, GunPower2);
        }
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Hp, Hp);
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Def, Def);
        for (int kind = 0; kind < Info.ItemUpgrade_BaseItemTypeCount; kind++)
            while (Bag_Upgrade_New.GetStatValue(data.ItemUpgradeInfo[0, kind] + 1) <= Account) data.ItemUpgradeInfo[0, kind]++;
        if (Stage >= BandageStage)
        {
            skills.SetSkill_Lv((int)Skill_Manager.SKILL.Bag, 1);
            skills.SetSkill_Lv((int)Skill_Manager.SKILL.Bandage, 1);
            skills.OnSkillItem_Update();
        }
        skills.Save();
        data.Save_ItemUpgradeInfo(ETC_ITEMTYPE.Money);
        data.Save_Found();
    }
}
