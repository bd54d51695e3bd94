namespace Nightward.Game;

/// <summary>What an item's upgrades cost, take and add.</summary>
public static partial class ZItem
{
    /// <summary>Money and bolts for the next upgrade step; _userLv counts the steps done.</summary>
    public static int[] GetPrice(int _itemType, int _itemNum, int _grade, int _lv, int _userLv)
    {
        int start = _itemType switch
        {
            0 or 1 => Data(GunRow2 + _itemNum, 0),
            2 => Data(HammerRow + _itemNum, 0),
            3 or 4 or 5 => Data(ArmorRow(_itemType, _itemNum), 4),
            _ => 0
        };
        long price = start * 2L * (_lv + 1), money = price;
        for (long i = 0; i <= _lv; i++) money += price * (_userLv + 1) + i * i * price;
        int bolts = _userLv + 2 * _lv + Data(GunRow2 + _itemNum, 1);
        return [(int)Math.Min(money * (_grade + 1), int.MaxValue), bolts * (_grade + 1)];
    }

    /// <summary>How much of a step a zone of the timing bar gives, as the window tells it.</summary>
    public static float GetUpgrad_GradeValue(int _grade, int _upValue) =>
        _grade is < 0 or > 2 || _upValue is < 0 or > 2 ? 1 : Data_Manager.GetDataValue(StepRow + _grade, _upValue);

    /// <summary>So many centre hits of the timing bar raise an item's first skill; as many again raise both.</summary>
    public const int CentreHits = 3;

    public static int GetCentreHits(int[] _itemInfo) =>
        _itemInfo.AsSpan(Info.ITEMINFO_UpValue0, Math.Clamp(_itemInfo[Info.ITEMINFO_UserLvUp], 0, Info.ItemUpgradeMaxLv)).Count(0);

    /// <summary>It has skills, and slots enough for the hits that raise them.</summary>
    public static bool CentreCounts(int[] item) => item[Info.ITEMINFO_SkillCount] > 0 && item[Info.ITEMINFO_UpgradeMax] >= CentreHits;

    /// <summary>The level of an item's skill, with its centre hits and the account's upgrades.</summary>
    public static int GetItemSkillLv(int[] itemInfo, int _num) =>
        itemInfo[_num == 0 ? Info.ITEMINFO_Skill0_Lv : Info.ITEMINFO_Skill1_Lv]
        + Math.Max(GetCentreHits(itemInfo) / CentreHits - (_num == 0 ? 0 : 1), 0) + GetItemSkillLv(_num);

    /// <summary>What the account's upgrades add to it: those bought with blue stones always,
    /// and money for the first skill, red stones for the others.</summary>
    public static int GetItemSkillLv(int _num) => AccountLevels(_num == 0 ? 0 : 1) + AccountLevels(2);

    public static int GetItemSkillLv(int _invenType, int _invenNum, int _num) =>
        GetItemSkillLv(Data_Manager.Instance.GetInventory(_invenType, _invenNum), _num);

    /// <summary>Seconds until the level-up is free; negative once it is.</summary>
    public static int GetNextUp_Time(int _upTime, DateTime _currentTtime) => _upTime - Info.GetTime_DateTimeToSecond(_currentTtime);

    /// <summary>The step that the bar of the box result shows.</summary>
    public static int GetLvExp(int _invenType, int _itemNum, int _lv)
    {
        if (_invenType == 4) return 6;
        bool ahead = (_invenType, _itemNum) is (2, 1) or (3, 3);
        return Math.Min(ahead ? _lv + 2 : _lv, 6);
    }

    /// <summary>Each so many levels of one currency's total raise item skills.</summary>
    public const int Milestone = 200;

    /// <summary>The total of a currency's account upgrades, as their rows show them: each kind begins at level 1.</summary>
    public static int GetAccountTotal(int currency)
    {
        int total = Info.ItemUpgrade_BaseItemTypeCount;
        for (int i = 0; i < Info.ItemUpgrade_BaseItemTypeCount; i++) total += Data_Manager.Instance.ItemUpgradeInfo[currency, i];
        return total;
    }

    /// <summary>How many milestones are reached. Each comes with the last level before it.</summary>
    static int AccountLevels(int currency) => (GetAccountTotal(currency) + 1) / Milestone;
}
