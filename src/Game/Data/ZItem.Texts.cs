using System.Numerics;
using Nightward.Engine;
using KIND = Nightward.Game.ItemLine.KIND;

namespace Nightward.Game;

/// <summary>How items are described. Codes in square brackets colour what follows.</summary>
public static partial class ZItem
{
    const string Plain = "[FFFFFF]", Raised = "[00FF00]";

    /// <summary>Name, stat line and, for guns, the magazine. _userLvMax counts the upgrade steps done.</summary>
    public static string[] GetItemInfo(int _itemType, int _itemNum, int _grade, int _itemLv, int _userLvMax, int[] _upgradeValue, bool _mySkill)
    {
        ItemLine[] lines = Stats(_itemType, _itemNum, _grade, _itemLv, _userLvMax, _upgradeValue, _mySkill);
        return [GetItemName(_itemType, _itemNum), lines.Length > 0 ? $"{lines[0]}" : "", lines.Length > 1 ? $"{lines[1]}" : ""];
    }

    /// <summary>Level line, name and full description of an item record; all empty for an empty slot.</summary>
    public static string[] GetItemInfo_Total(int[] _itemInfo, bool _mySkill)
    {
        int type = _itemInfo[Info.ITEMINFO_ItemType], number = _itemInfo[Info.ITEMINFO_ItemNum], level = _itemInfo[Info.ITEMINFO_ItemLv];
        if (type < 0) return ["", "", ""];
        ItemLine[] lines = GetLines(_itemInfo, _mySkill);
        int lastOfSet = Array.FindLastIndex(lines, line => line.Kind == KIND.Set);
        string text = string.Concat(lines.Select((line, i) => $"{line}\n{(i == lastOfSet ? Plain : "")}"));
        bool hasLevel = type < Etc || number >= 1;
        return [hasLevel ? LevelText(level) : "", GetItemName(type, number), text];
    }

    /// <summary>The description of an item record, line by line; none for an empty slot.</summary>
    public static ItemLine[] GetLines(int[] _itemInfo, bool _mySkill)
    {
        int type = _itemInfo[Info.ITEMINFO_ItemType], number = _itemInfo[Info.ITEMINFO_ItemNum];
        if (type < 0) return [];
        int[] steps = _itemInfo[Info.ITEMINFO_UpValue0..(Info.ITEMINFO_UpValue5 + 1)];
        ItemLine[] stats = Stats(type, number, _itemInfo[Info.ITEMINFO_Grade], _itemInfo[Info.ITEMINFO_ItemLv], _itemInfo[Info.ITEMINFO_UserLvUp], steps, _mySkill);
        return type switch
        {
            0 or 1 => [.. stats.Select(line => line.Kind == KIND.Power ? line with { Value = line.Value + WeakPoint(number, _mySkill) } : line),
                .. AttackLine(number), .. Skills(_itemInfo, _mySkill)],
            2 => [.. stats, .. Skills(_itemInfo, _mySkill)],
            3 or 4 or 5 => [.. stats, .. Abilities(_itemInfo, _mySkill), .. Skills(_itemInfo, _mySkill)],
            _ => stats
        };
    }

    /// <summary>What an item of this kind does by itself.</summary>
    static ItemLine[] Stats(int type, int number, int grade, int level, int steps, int[] results, bool mySkill)
    {
        switch (type)
        {
            case 0 or 1 when number <= 8:
                var gun = GetGunPower_Base(number, grade, level, steps, results);
                int bullets = GetGunBulletCount(number, SkillLevel((int)Skill_Manager.SKILL.Gun_Bullet + number, mySkill));
                return [new(KIND.Power, SystemText(12), Range(gun, type, number, mySkill)), new(KIND.Magazine, SystemText(34), Num.Text(bullets))];
            case 2:
                var hammer = GetHammerPower_Base(number, grade, level, steps, results);
                return [new(KIND.Power, $"[{GetItemName(0, number)}] {SystemText(12)}", Range(hammer, type, number, mySkill))];
            case 3 or 4 or 5:
                var (account, bonus) = Boosts(type, number, mySkill);
                float hp = GetArmorHp_Base(type, number, grade, level, steps, results) * account;
                return [new(KIND.Health, SystemText(17), bonus > 0
                    ? $"{Raised}{(int)(hp * (1 + bonus * 0.01f))} {Raised}(+{Num.Text(bonus)}%){Plain}"
                    : Num.Grouped(hp))];
            case Etc:
                return [GetRune(number) ? RuneLine(number, level) : EtcLine(number, mySkill)];
            default:
                return [];
        }
    }

    public static string[] GetItemInfo_Total(int _invenType, int _invenNum) =>
        GetItemInfo_Total(Data_Manager.Instance.GetInventory(_invenType, _invenNum), true);

    /// <summary>Damage from and to, with the account's upgrades and the skill bonus.</summary>
    static string Range(Vector2 power, int type, int number, bool mySkill)
    {
        var (account, bonus) = Boosts(type, number, mySkill);
        float factor = account * (1 + bonus * 0.01f);
        string range = $"{Num.Text((int)(power.X * factor))} ~ {Num.Text((int)(power.Y * factor))}";
        return bonus > 0 ? $"{Raised}{range} (+{Num.Text(bonus)}%){Plain}" : range;
    }

    /// <summary>Damage from and to, or health in x, as its description tells it after so many upgrade steps.</summary>
    public static Vector2 GetShownStat(int[] _itemInfo, int _steps)
    {
        int type = _itemInfo[Info.ITEMINFO_ItemType], number = _itemInfo[Info.ITEMINFO_ItemNum],
            grade = _itemInfo[Info.ITEMINFO_Grade], level = _itemInfo[Info.ITEMINFO_ItemLv];
        var stat = type switch
        {
            0 or 1 => GetGunPower_Base(number, grade, level, _steps, []),
            2 => GetHammerPower_Base(number, grade, level, _steps, []),
            _ => new Vector2(GetArmorHp_Base(type, number, grade, level, _steps, []))
        };
        return stat * (AccountFactor(type) * (1 + Math.Max(Skill_Manager.GetSkillBonus_ItemPower(type, number, true), 0) * 0.01f));
    }

    /// <summary>The factor of the account's upgrades and the percent of the skill bonus. Neither is of any use to another player's item.</summary>
    static (float Account, float Bonus) Boosts(int type, int number, bool mySkill) =>
        mySkill ? (AccountFactor(type), Skill_Manager.GetSkillBonus_ItemPower(type, number, true)) : (1, 0);

    static float AccountFactor(int type) =>
        1 + Data_Manager.Instance.GetItemUpgradeInfo_Total((Bag_Upgrade_New.TYPE)Math.Max(type - 1, 0)) * 0.01f;

    static string WeakPoint(int gun, bool mySkill)
    {
        const Skill_Manager.SKILL skill = Skill_Manager.SKILL.Gun_WeakPointPower;
        int number = (int)skill + gun;
        return $"[00FFD5]({(int)(100 * Skill_Manager.GetSKillValue(skill, number, SkillLevel(number, mySkill)))}%){Plain}";
    }

    // texts of supplies end with a break of their own
    static ItemLine EtcLine(int number, bool mySkill) => (EnumList.ETC_ITEMTYPE)number switch
    {
        EnumList.ETC_ITEMTYPE.Bandage => new(KIND.About, ItemText(47), $"{Num.Grouped(SkillValue(Skill_Manager.SKILL.BandagePower, mySkill) * 100)}%\n"),
        EnumList.ETC_ITEMTYPE.Bolt => new(KIND.About, ItemText(205)),
        EnumList.ETC_ITEMTYPE.Cash => new(KIND.About, ItemText(207)),
        EnumList.ETC_ITEMTYPE.Ston_Blue => new(KIND.About, ItemText(203)),
        EnumList.ETC_ITEMTYPE.Ston_Red => new(KIND.About, ItemText(204)),
        var item => Consumable.Of(item) is { } supply
            ? new(item == EnumList.ETC_ITEMTYPE.Magazine ? KIND.Magazine : KIND.About, ItemText(supply.About), $"{Num.Text(SkillValue(supply.Skill, mySkill))}\n")
            : new(KIND.About, "")
    };

    static float SkillValue(Skill_Manager.SKILL skill, bool mySkill) =>
        Skill_Manager.GetSKillValue(skill, (int)skill, SkillLevel((int)skill, mySkill));

    static int SkillLevel(int number, bool mySkill) => mySkill ? Skill_Manager.GetTotalLv(number) : Skill_Manager.GetTotalLv_User(number);

    static ItemLine RuneLine(int number, int level)
    {
        // only crafting makes this one
        if (number == Info.RuneNum_Cri) return new(KIND.About, ItemText(214));
        string[] rune = Rune_Manager.GetRuneInfo(number, level);
        return new(number switch { Info.RuneNum_Attack => KIND.Power, Info.RuneNum_Hp => KIND.Health, _ => KIND.About }, rune[1], rune[2]);
    }

    /// <summary>The two abilities of an armour piece: bright while the whole set of its number is worn.</summary>
    static ItemLine[] Abilities(int[] item, bool mySkill)
    {
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        int bonus = mySkill ? Skill_Manager.GetSkillBonus_SetStat(type, number, true) : 0;
        string color = mySkill && Manager.Instance.GetArmorAbility(number) ? "[FF00F8]" : "[7A2A78]";
        return [Ability(SystemText(17), Info.ITEMINFO_Ability_Hp), Ability($"[{GetItemName(0, number)}] {SystemText(12)}", Info.ITEMINFO_Ability_Power)];

        ItemLine Ability(string of, int field) => new(KIND.Set, $"{ItemText(61)}{Languages.Colon}{of}",
            bonus > 0 ? $"{(int)(item[field] * (1 + bonus * 0.01f))}% (+{bonus}%)" : $"{item[field]}%", color);
    }

    static ItemLine[] AttackLine(int gun)
    {
        int text = gun switch
        {
            0 or 1 => 80,
            Info.GUNNUM_SHOTGUN => 110,
            Info.GUNNUM_LAZER => 81,
            _ => 0
        };
        return text == 0 ? [] : [new(KIND.Attack, SystemText(86), SystemText(text))];
    }

    static IEnumerable<ItemLine> Skills(int[] item, bool mySkill)
    {
        for (int i = 0; i < item[Info.ITEMINFO_SkillCount]; i++)
        {
            var skill = (Skill_Manager.SKILL)item[Info.ITEMINFO_Skill0 + i];
            string info = Skill_Manager.GetSkillText__Info(skill, Skill_Manager.GetSkillNum(skill, item[Info.ITEMINFO_ItemNum]));
            int bonus = mySkill ? GetItemSkillLv(i) : 0, level = GetItemSkillLv(item, i) - GetItemSkillLv(i) + bonus;
            yield return new(KIND.Skill, $"{SystemText(26)}{Languages.Colon}{info}", $"{LevelWord} +{level}{(bonus > 0 ? $"({bonus})" : "")}", "[FFAE00FF]");
        }
    }
}
