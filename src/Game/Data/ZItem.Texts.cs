using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// How items are described. Codes in square brackets colour what follows.
public static partial class ZItem
{
    const string Plain = "[FFFFFF]", Raised = "[00FF00]";

    /// Name, stat line and, for guns, the magazine. _userLvMax counts the upgrade steps done.
    public static string[] GetItemInfo(int _itemType, int _itemNum, int _grade, int _itemLv, int _userLvMax, int[] _upgradeValue, bool _mySkill)
    {
        string stat = "", second = "";
        switch (_itemType)
        {
            case 0 or 1 when _itemNum <= 8:
                var gun = GetGunPower_Base(_itemNum, _grade, _itemLv, _userLvMax, _upgradeValue);
                stat = SystemText(12) + " : " + Range(gun.X, gun.Y, _itemType, _itemNum);
                int bullets = GetGunBulletCount(_itemNum, Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.Gun_Bullet + _itemNum));
                second = $"{SystemText(34)} : {bullets}";
                break;
            case 2:
                var hammer = GetHammerPower_Base(_itemNum, _grade, _itemLv, _userLvMax, _upgradeValue);
                stat = $"[{GetItemName(0, _itemNum)}] {SystemText(12)} : {Range(hammer.X, hammer.Y, _itemType, _itemNum)}";
                break;
            case 3 or 4 or 5:
                float hp = GetArmorHp_Base(_itemType, _itemNum, _grade, _itemLv, _userLvMax, _upgradeValue) * AccountFactor(_itemType);
                float bonus = Skill_Manager.GetSkillBonus_ItemPower(_itemType, _itemNum, true);
                stat = SystemText(17) + " : " + (bonus > 0
                    ? $"{Raised}{(int)(hp * (1 + bonus * 0.01f))} {Raised}(+{Num.Text(bonus)}%){Plain}"
                    : Num.Text(hp, "#,##0"));
                break;
            case Etc:
                stat = GetRune(_itemNum) ? RuneLine(_itemNum, _itemLv) : EtcLine(_itemNum, _mySkill);
                break;
        }
        return [GetItemName(_itemType, _itemNum), stat, second];
    }

    /// Level line, name and full description of an item record; all empty for an empty slot.
    public static string[] GetItemInfo_Total(int[] _itemInfo, bool _mySkill)
    {
        int type = _itemInfo[Info.ITEMINFO_ItemType], number = _itemInfo[Info.ITEMINFO_ItemNum], level = _itemInfo[Info.ITEMINFO_ItemLv];
        if (type < 0) return ["", "", ""];
        int[] steps = _itemInfo[Info.ITEMINFO_UpValue0..(Info.ITEMINFO_UpValue5 + 1)];
        string[] info = GetItemInfo(type, number, _itemInfo[Info.ITEMINFO_Grade], level, _itemInfo[Info.ITEMINFO_UserLvUp], steps, _mySkill);

        string text = info[1];
        if (type is 0 or 1) text = number <= 8 ? $"{text}{WeakPoint(number, _mySkill)}\n{info[2]}\n" : "";
        else text += "\n";
        if (type is 3 or 4 or 5) text += Abilities(_itemInfo);
        if (type is 0 or 1) text += AttackLine(number);
        if (type < Etc) text += Skills(_itemInfo);

        bool hasLevel = type < Etc || number >= 1;
        return [hasLevel ? $"{SystemText(48)} {level + 1}" : "", info[0], text];
    }

    public static string[] GetItemInfo_Total(int _invenType, int _invenNum) =>
        GetItemInfo_Total(Data_Manager.Instance.GetInventory(_invenType, _invenNum), true);

    /// Damage from and to, with the account's upgrades and the skill bonus.
    static string Range(float min, float max, int type, int number)
    {
        float account = AccountFactor(type), bonus = Skill_Manager.GetSkillBonus_ItemPower(type, number, true);
        float factor = account * (1 + bonus * 0.01f);
        string range = $"{(int)(min * factor)} ~ {(int)(max * factor)}";
        return bonus > 0 ? $"{Raised}{range} (+{Num.Text(bonus)}%){Plain}" : range;
    }

    /// Damage from and to, or health in x, as its description tells it after so many upgrade steps.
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
        EnumList.ETC_ITEMTYPE.Bandage => $"{ItemText(47)} : {Num.Text(SkillValue(Skill_Manager.SKILL.BandagePower, mySkill) * 100, "#,##0")}%\n",
        EnumList.ETC_ITEMTYPE.Magazine => SkillLine(83, Skill_Manager.SKILL.EtcItem_Magazine, mySkill),
        EnumList.ETC_ITEMTYPE.Mine => SkillLine(87, Skill_Manager.SKILL.EtcItem_Mine, mySkill),
        EnumList.ETC_ITEMTYPE.Bolt => ItemText(205),
        EnumList.ETC_ITEMTYPE.Cash => ItemText(207),
        EnumList.ETC_ITEMTYPE.Ston_Blue => ItemText(203),
        EnumList.ETC_ITEMTYPE.Ston_Red => ItemText(204),
        _ => ""
    };

    static string SkillLine(int text, Skill_Manager.SKILL skill, bool mySkill) =>
        $"{ItemText(text)} : {Num.Text(SkillValue(skill, mySkill))}\n";

    static float SkillValue(Skill_Manager.SKILL skill, bool mySkill) =>
        Skill_Manager.GetSKillValue(skill, (int)skill, SkillLevel((int)skill, mySkill));

    static int SkillLevel(int number, bool mySkill) => mySkill ? Skill_Manager.GetTotalLv(number) : Skill_Manager.GetTotalLv_User(number);

    static string RuneLine(int number, int level)
    {
        // only crafting makes this one
        if (number == Info.RuneNum_Cri) return ItemText(214);
        string[] rune = Rune_Manager.GetRuneInfo(number, level);
        return $"{rune[1]} : {rune[2]}";
    }

    /// The two abilities of an armour piece: bright while the whole set of its number is worn.
    static string Abilities(int[] item)
    {
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        int bonus = Skill_Manager.GetSkillBonus_SetStat(type, number, true);
        string Percent(int ability) => bonus > 0 ? $"{(int)(ability * (1 + bonus * 0.01f))}% (+{bonus}%)" : $"{ability}%";
        string color = Manager.Instance.GetArmorAbility(number) ? "[FF00F8]" : "[7A2A78]";
        return $"{color}{ItemText(61)} : {SystemText(17)} {Percent(item[Info.ITEMINFO_Ability_Hp])}\n"
            + $"{color}{ItemText(61)} : [{GetItemName(0, number)}] {SystemText(12)} {Percent(item[Info.ITEMINFO_Ability_Power])}\n{Plain}";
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
        return text == 0 ? "" : $"{SystemText(86)} : {SystemText(text)}\n";
    }

    static string Skills(int[] item)
    {
        string text = "";
        for (int i = 0; i < item[Info.ITEMINFO_SkillCount]; i++)
        {
            var skill = (Skill_Manager.SKILL)item[Info.ITEMINFO_Skill0 + i];
            string info = Skill_Manager.GetSkillText__Info(skill, Skill_Manager.GetSkillNum(skill, item[Info.ITEMINFO_ItemNum]));
            int bonus = GetItemSkillLv(i);
            text += $"[FFAE00FF]{SystemText(26)} : {info} {SystemText(48)} +{GetItemSkillLv(item, i)}{(bonus > 0 ? $"({bonus})" : "")}\n";
        }
        return text;
    }
}
