using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How items are described. Codes in square brackets colour what follows.</summary>
public static partial class ZItem
{
    const string Plain = "[FFFFFF]", Raised = "[00FF00]";

    /// <summary>Name, stat line and, for guns, the magazine. _userLvMax counts the upgrade steps done.</summary>
    public static string[] GetItemInfo(int _itemType, int _itemNum, int _grade, int _itemLv, int _userLvMax, int[] _upgradeValue, bool _mySkill)
    {
        string stat = "", second = "";
        switch (_itemType)
        {
            case 0 or 1 when _itemNum <= 8:
                var gun = GetGunPower_Base(_itemNum, _grade, _itemLv, _userLvMax, _upgradeValue);
                stat = SystemText(12) + Languages.Colon + Range(gun, _itemType, _itemNum, _mySkill);
                int bullets = GetGunBulletCount(_itemNum, SkillLevel((int)Skill_Manager.SKILL.Gun_Bullet + _itemNum, _mySkill));
                second = $"{SystemText(34)}{Languages.Colon}{bullets}";
                break;
            case 2:
                var hammer = GetHammerPower_Base(_itemNum, _grade, _itemLv, _userLvMax, _upgradeValue);
                stat = $"[{GetItemName(0, _itemNum)}] {SystemText(12)}{Languages.Colon}{Range(hammer, _itemType, _itemNum, _mySkill)}";
                break;
            case 3 or 4 or 5:
                var (account, bonus) = Boosts(_itemType, _itemNum, _mySkill);
                float hp = GetArmorHp_Base(_itemType, _itemNum, _grade, _itemLv, _userLvMax, _upgradeValue) * account;
                stat = SystemText(17) + Languages.Colon + (bonus > 0
                    ? $"{Raised}{(int)(hp * (1 + bonus * 0.01f))} {Raised}(+{Num.Text(bonus)}%){Plain}"
                    : Num.Grouped(hp));
                break;
            case Etc:
                stat = GetRune(_itemNum) ? RuneLine(_itemNum, _itemLv) : EtcLine(_itemNum, _mySkill);
                break;
        }
        return [GetItemName(_itemType, _itemNum), stat, second];
    }

    /// <summary>Level line, name and full description of an item record; all empty for an empty slot.</summary>
    public static string[] GetItemInfo_Total(int[] _itemInfo, bool _mySkill)
    {
        int type = _itemInfo[Info.ITEMINFO_ItemType], number = _itemInfo[Info.ITEMINFO_ItemNum], level = _itemInfo[Info.ITEMINFO_ItemLv];
        if (type < 0) return ["", "", ""];
        int[] steps = _itemInfo[Info.ITEMINFO_UpValue0..(Info.ITEMINFO_UpValue5 + 1)];
        string[] info = GetItemInfo(type, number, _itemInfo[Info.ITEMINFO_Grade], level, _itemInfo[Info.ITEMINFO_UserLvUp], steps, _mySkill);

        string text = info[1];
        if (type is 0 or 1) text = number <= 8 ? $"{text}{WeakPoint(number, _mySkill)}\n{info[2]}\n" : "";
        else text += "\n";
        if (type is 3 or 4 or 5) text += Abilities(_itemInfo, _mySkill);
        if (type is 0 or 1) text += AttackLine(number);
        if (type < Etc) text += Skills(_itemInfo, _mySkill);

        bool hasLevel = type < Etc || number >= 1;
        return [hasLevel ? $"{SystemText(48)} {level + 1}" : "", info[0], text];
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

    static string EtcLine(int number, bool mySkill) => (EnumList.ETC_ITEMTYPE)number switch
    {
        EnumList.ETC_ITEMTYPE.Bandage => $"{ItemText(47)}{Languages.Colon}{Num.Grouped(SkillValue(Skill_Manager.SKILL.BandagePower, mySkill) * 100)}%\n",
        EnumList.ETC_ITEMTYPE.Bolt => ItemText(205),
        EnumList.ETC_ITEMTYPE.Cash => ItemText(207),
        EnumList.ETC_ITEMTYPE.Ston_Blue => ItemText(203),
        EnumList.ETC_ITEMTYPE.Ston_Red => ItemText(204),
        _ => Consumable.Of((EnumList.ETC_ITEMTYPE)number) is { } item ? SkillLine(item.About, item.Skill, mySkill) : ""
    };

    static string SkillLine(int text, Skill_Manager.SKILL skill, bool mySkill) =>
        $"{ItemText(text)}{Languages.Colon}{Num.Text(SkillValue(skill, mySkill))}\n";

    static float SkillValue(Skill_Manager.SKILL skill, bool mySkill) =>
        Skill_Manager.GetSKillValue(skill, (int)skill, SkillLevel((int)skill, mySkill));

    static int SkillLevel(int number, bool mySkill) => mySkill ? Skill_Manager.GetTotalLv(number) : Skill_Manager.GetTotalLv_User(number);

    static string RuneLine(int number, int level)
    {
        // only crafting makes this one
        if (number == Info.RuneNum_Cri) return ItemText(214);
        string[] rune = Rune_Manager.GetRuneInfo(number, level);
        return $"{rune[1]}{Languages.Colon}{rune[2]}";
    }

    /// <summary>The two abilities of an armour piece: bright while the whole set of its number is worn.</summary>
    static string Abilities(int[] item, bool mySkill)
    {
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        int bonus = mySkill ? Skill_Manager.GetSkillBonus_SetStat(type, number, true) : 0;
        string Percent(int ability) => bonus > 0 ? $"{(int)(ability * (1 + bonus * 0.01f))}% (+{bonus}%)" : $"{ability}%";
        string color = mySkill && Manager.Instance.GetArmorAbility(number) ? "[FF00F8]" : "[7A2A78]";
        return $"{color}{ItemText(61)}{Languages.Colon}{SystemText(17)} {Percent(item[Info.ITEMINFO_Ability_Hp])}\n"
            + $"{color}{ItemText(61)}{Languages.Colon}[{GetItemName(0, number)}] {SystemText(12)} {Percent(item[Info.ITEMINFO_Ability_Power])}\n{Plain}";
    }

    static string AttackLine(int gun)
    {
        int text = gun switch
        {
            0 or 1 => 80,
            Info.GUNNUM_SHOTGUN => 110,
            Info.GUNNUM_LAZER => 81,
            _ => 0
        };
        return text == 0 ? "" : $"{SystemText(86)}{Languages.Colon}{SystemText(text)}\n";
    }

    static string Skills(int[] item, bool mySkill)
    {
        string text = "";
        for (int i = 0; i < item[Info.ITEMINFO_SkillCount]; i++)
        {
            var skill = (Skill_Manager.SKILL)item[Info.ITEMINFO_Skill0 + i];
            string info = Skill_Manager.GetSkillText__Info(skill, Skill_Manager.GetSkillNum(skill, item[Info.ITEMINFO_ItemNum]));
            int bonus = mySkill ? GetItemSkillLv(i) : 0, level = GetItemSkillLv(item, i) - GetItemSkillLv(i) + bonus;
            text += $"[FFAE00FF]{SystemText(26)}{Languages.Colon}{info} {SystemText(48)} +{level}{(bonus > 0 ? $"({bonus})" : "")}\n";
        }
        return text;
    }
}
