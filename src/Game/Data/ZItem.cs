using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The item rules. This half makes new items: what drops, how good it is, and the record that a bag keeps of it.</summary>
public static partial class ZItem
{
    const int Etc = (int)EnumList.EQUIPWEAPON.Etc;
    const int AllowanceRow = 451, GradeRow = 479, SkillLevelRow = 486, RuneRow = 496;

    static readonly int[] equipmentNumbers = [Info.GUNNUM_SMG, Info.GUNNUM_SHOTGUN, Info.GUNNUM_LAZER];
    static readonly int[] etcNumbers = [Info.RuneNum_Attack, Info.RuneNum_Def, Info.RuneNum_Hp, (int)EnumList.ETC_ITEMTYPE.Bolt];

    /// <summary>A negative grade takes the next one of the grade deck.</summary>
    public static int[] GetNewItem(int _itemType, int _itemNum, int _lv, int _grade)
    {
        if (_itemType < Etc && _grade < 0) _grade = Manager.Instance.GetGrade(true, true, true, true);
        int grade = Math.Max(_grade, 0);
        int level = Math.Min(_lv, Info.ItemDropLv_Max);
        int skills = GetSkillCount(grade);

        var item = new int[Info.ItemInfoCount];
        item[Info.ITEMINFO_ItemType] = _itemType;
        item[Info.ITEMINFO_ItemLv] = level;
        item.AsSpan(Info.ITEMINFO_Skill0, 4).Fill(-1);
        for (int i = 0; i < skills; i++) item[Info.ITEMINFO_Skill0 + i] = Skill_Manager.GetItemRandomSkill(_itemType);
        item[Info.ITEMINFO_AttackType] = _itemType is 0 or 1 ? GetGunAttackType(level, _itemNum) : 0;
        item[Info.ITEMINFO_Grade] = grade;
        item[Info.ITEMINFO_ItemLock] = -1;
        item[Info.ITEMINFO_ItemNum] = _itemNum;
        item.AsSpan(Info.ITEMINFO_UpValue0, Info.ItemUpgradeMaxLv).Fill(-1);
        item[Info.ITEMINFO_SkillCount] = skills;
        item[Info.ITEMINFO_ItemCount] = 1;
        item[Info.ITEMINFO_NewAlarm] = 1;
        item[Info.ITEMINFO_Ability_Hp] = GetArmorAbility_Hp(grade, level);
        item[Info.ITEMINFO_Ability_Power] = GetArmorAbility_Power(grade, level);

        // the third skill level is never found in a stage
        var skillLevels = Deck(SkillLevelRow, Manager.Instance.isGamePlay() ? 2 : 3);
        item[Info.ITEMINFO_Skill0_Lv] = skillLevels.GetRandom();
        item[Info.ITEMINFO_Skill1_Lv] = skillLevels.GetRandom();
        item[Info.ITEMINFO_Skill2_Lv] = skillLevels.GetRandom();

        item[Info.ITEMINFO_UpTime] = Manager.Instance.GetCurrentTime_Second() + GetAddUpTime(grade, level);
        item[Info.ITEMINFO_UpgradeMax] = Deck(AllowanceRow, Info.ItemUpgradeMaxLv).GetRandom();
        return item;
    }

    public static int[] GetNewItem(int _itemType, int _itemLv)
    {
        int type = Math.Min(_itemType, Etc), number = GetItemNum(type);
        return type == Etc ? GetNewItem(type, number, 0, 0) : GetNewItem(type, number, _itemLv, -1);
    }

    public static int[] GetNewItem_Etc(int _itemNum, int _itemLv, int _count)
    {
        var item = new int[Info.ItemInfoCount];
        item[Info.ITEMINFO_ItemType] = Etc;
        item[Info.ITEMINFO_ItemLv] = _itemLv;
        item[Info.ITEMINFO_ItemNum] = _itemNum;
        item[Info.ITEMINFO_ItemCount] = _count;
        item[Info.ITEMINFO_NewAlarm] = 1;
        return item;
    }

    public static int GetItemNum(int _itemType) => _itemType switch
    {
        >= 0 and < Etc => equipmentNumbers[Rng.Int(0, equipmentNumbers.Length)],
        Etc => etcNumbers[Rng.Int(0, etcNumbers.Length)],
        _ => 0
    };

    /// <summary>Whoever has not got beyond the first stages finds armour in place of weapons.</summary>
    public static int GetRandomItemType(bool _onlyRare)
    {
        int type = Rng.Int(0, _onlyRare ? Etc : Etc + 1);
        return type < 3 && Manager.Instance.GetMaxStageNum(0) <= 4 ? 3 : type;
    }

    public static int GetGrade(bool _nor, bool _magic, bool _rare, bool _epic)
    {
        var deck = new Kb_Random();
        if (_nor) deck.AddProbability(0, Data(GradeRow, 0));
        if (_magic) deck.AddProbability(1, Data(GradeRow, 1));
        if (_rare) deck.AddProbability(2, Data(GradeRow, 2));
        return deck.GetRandom();
    }

    public static int GetSkillCount(int _grade) => _grade is 1 or 2 ? _grade : 0;

    public static int GetGunAttackType(int _lv, int _num) => _num is 1 or 3 or 5 or 7 or 8 ? 1 : 0;

    public static int GetArmorAbility_Hp(int _grade, int _itemLv) => _grade switch
    {
        0 => Rng.Int(2, _itemLv + 4),
        1 => Rng.Int(3, _itemLv + 7),
        2 => Rng.Int(6, _itemLv + 11),
        3 => _itemLv + Rng.Int(10, 20),
        _ => 0
    };

    public static int GetArmorAbility_Power(int _grade, int _itemLv) => _grade switch
    {
        0 => Rng.Int(2, _itemLv + 5),
        1 => Rng.Int(3, _itemLv + 6),
        2 => Rng.Int(4, _itemLv + 11),
        3 => Rng.Int(7, _itemLv + 16),
        _ => 0
    };

    /// <summary>By the game's clock.</summary>
    public static int SecondsToFreeLevel(int[] item)
    {
        int level = item[Info.ITEMINFO_ItemLv];
        // what comes from a stage's box waits as a plain item does
        int length = Math.Max(GetAddUpTime(item[Info.ITEMINFO_Grade], level), GetAddUpTime(0, level));
        return Manager.WaitLeft(GetNextUp_Time(item[Info.ITEMINFO_UpTime], Manager.Instance.GetCurrentTime()), length);
    }

    /// <summary>Seconds until the next level-up is free.</summary>
    public static int GetAddUpTime(int _grade, int _lv)
    {
        const int hour = 3600, day = 24 * hour;
        if (_grade is < 0 or > 2) return 0;
        if (_lv <= 0) return hour * (_grade + 1);
        if (_lv == 1) return day / 2 + day / 4 * _grade;
        int steps = (_lv - 1) * (_lv - 2) / 2 + _lv + 5;
        int step = _grade == 0 ? hour : _grade == 1 ? 3 * hour : 6 * hour;
        return (_lv - 1) * day + steps * step;
    }

    [Agreed]
    public static int GetUpValue(int _itemType, int _itemGrade) => _itemType switch
    {
        0 or 1 => Rng.Int(2 * _itemGrade + 1, 2 * _itemGrade + 4),
        2 => Rng.Int(_itemGrade + 1, _itemGrade + 3),
        _ => 0
    };

    /// <summary>Stages come in bands of 17, 24, 31 ... stages, and each band drops items a level higher.</summary>
    public static int GetItemLvRandomMax(int _stageNum)
    {
        int last = 0;
        for (int band = 0; band < 100; band++)
        {
            last += 17 + 7 * band;
            if (_stageNum <= last) return band + 1;
        }
        return 0;
    }

    public static int GetItemLvRandomMin(int _stageNum) => Math.Max(GetItemLvRandomMax(_stageNum) - Info.RandomItemLv_Gap, 0);

    public static int GetItemLv(int _stageNum) => Rng.Int(GetItemLvRandomMin(_stageNum), GetItemLvRandomMax(_stageNum));

    /// <summary>A rune's number and grade.</summary>
    public static Point2 GetRune_Random()
    {
        var runes = new Kb_Random();
        runes.AddProbability(Info.RuneNum_Attack, Data(RuneRow, 0));
        runes.AddProbability(Info.RuneNum_Def, Data(RuneRow, 1));
        runes.AddProbability(Info.RuneNum_Hp, Data(RuneRow, 2));
        runes.AddProbability(Info.RuneNum_Heal_Death, Data(RuneRow, 7));
        runes.AddProbability(Info.RuneNum_Heal_Hit, Data(RuneRow + 1, 0));
        runes.AddProbability(Info.RuneNum_DoublePower, Data(RuneRow + 1, 1));
        var grades = new Kb_Random();
        for (int grade = 0, weight = 10000; grade < 5; grade++, weight /= 10) grades.AddProbability(grade, weight);
        return new(runes.GetRandom(), grades.GetRandom());
    }

    /// <summary>The bag that keeps items of the type.</summary>
    public static int GetItemInvenType(int _itemType) => _itemType < 3 ? 0 : _itemType < Etc ? 1 : 2;

    public static int GetItemEquipNum(int _itemType) => _itemType == 1 ? 0 : _itemType;

    public static bool GetRune(int _itemNum) => _itemNum >= Info.RuneNum_Attack;

    /// <summary>Usable slots of a bag at a level of the bag skill.</summary>
    public static int GetBag_Inventory_ItemCount(int _lv) => 24 + 4 * Math.Clamp(_lv, 0, 10);

    static int Data(int row, int column) => (int)Data_Manager.GetDataValue(row, column);

    /// <summary>A deck of the numbers from 1 to the last, weighted by a row of the balance table.</summary>
    static Kb_Random Deck(int row, int last)
    {
        var deck = new Kb_Random();
        for (int value = 1; value <= last; value++) deck.AddProbability(value, Data(row, value - 1));
        return deck;
    }
}
