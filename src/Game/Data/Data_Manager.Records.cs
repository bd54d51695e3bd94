namespace Nightward.Game;

/// <summary>Reading and changing the player's records. Whoever changes one saves it.</summary>
public sealed partial class Data_Manager
{
    public int GetBaseInfo(EnumList.BASEINFOTYPE _type) => basedata[(int)_type];

    public void SetBaseInfo(EnumList.BASEINFOTYPE _type, int _value, bool _add) => Set(ref basedata[(int)_type], _value, _add);

    public int GetPackageInfo(EnumList.PACKAGEINFO _type) => PackageInfo[(int)_type];

    public void SetPackageInfo(EnumList.PACKAGEINFO _type, int _value, bool _add) => Set(ref PackageInfo[(int)_type], _value, _add);

    public int GetEventKey(int _num) => ItemKeyList[_num];

    public void SetEventKey(int _num, int _value) => ItemKeyList[_num] = _value;

    public void OnEventKey_Init() => ItemKeyList = new int[Info.EventKeyCount];

    public int GetItemUpgradeInfo(EnumList.ETC_ITEMTYPE _moneyType, Bag_Upgrade_New.TYPE _type)
    {
        int row = UpgradeRow(_moneyType);
        return row < 0 ? 0 : ItemUpgradeInfo[row, (int)_type];
    }

    /// <summary>Any other currency counts as money.</summary>
    public void SetItemUpgradeInfo(EnumList.ETC_ITEMTYPE _moneyType, Bag_Upgrade_New.TYPE _type, int _value, bool _add) =>
        Set(ref ItemUpgradeInfo[Math.Max(UpgradeRow(_moneyType), 0), (int)_type], _value, _add);

    /// <summary>What the upgrades of all currencies give together, in percent.</summary>
    public float GetItemUpgradeInfo_Total(Bag_Upgrade_New.TYPE _type)
    {
        int total = 0;
        for (int row = 0; row < Info.ItemUpgrade_MoneyTypeCount; row++) total += Bag_Upgrade_New.GetStatValue(ItemUpgradeInfo[row, (int)_type]);
        return total;
    }

    [Agreed]
    public int GetItemSkillInfo(int _group, int _type, int _item, Bag_Upgrade_New.SKILLINFO _info) =>
        ItemSkillTable(_info) is { } table ? table[_group, ItemSkillColumn(_type, _item)] : -1;

    [Agreed]
    public void SetItemSkillInfo(int _group, int _type, int _item, Bag_Upgrade_New.SKILLINFO _info, int _value, bool _add)
    {
        if (ItemSkillTable(_info) is { } table) Set(ref table[_group, ItemSkillColumn(_type, _item)], _value, _add);
    }

    public void SkillBonusLv_Init() => Array.Clear(SkillBonusLv);

    public void StoreExchageInfo_Reset() => Array.Clear(storeExchange);

    /// <summary>What is beyond the largest number is lost, not all of it.</summary>
    static void Set(ref int entry, int value, bool add) =>
        entry = add ? (int)Math.Clamp((long)entry + value, int.MinValue, int.MaxValue) : value;

    static int UpgradeRow(EnumList.ETC_ITEMTYPE money) => money switch
    {
        EnumList.ETC_ITEMTYPE.Money => 0,
        EnumList.ETC_ITEMTYPE.Ston_Red => 1,
        EnumList.ETC_ITEMTYPE.Ston_Blue => 2,
        _ => -1
    };

    static int ItemSkillColumn(int type, int item) => type * Info.ItemSkill_ItemCount + item;

    int[,]? ItemSkillTable(Bag_Upgrade_New.SKILLINFO info) => info switch
    {
        Bag_Upgrade_New.SKILLINFO.NUM => ItemSkillInfo_Num,
        Bag_Upgrade_New.SKILLINFO.LV => ItemSkillInfo_Lv,
        _ => null
    };

    /// <summary>For a new account.</summary>
    public void Init()
    {
        basedata = new int[Info.BaseInfoCount];
        Equip_Init();
        StageMax_Init();
        Stage_Init();
        quest = new int[Info.TotalQuestCount];
        Inventory_Init();
    }

    public void Equip_Init() => equipinfo = NothingEquipped();

    public void StageMax_Init() => stagemaxnum = new int[Info.StageGroupCount];
    public void Stage_Init() => stage = new int[Info.StageGroupCount, Info.StageMaxCount];
    public void Skill_Init() => Skill = new int[Info.SkillGroupCount * Info.SkillCount];

    static int[] NothingEquipped()
    {
        var places = new int[Info.EquipCount];
        Array.Fill(places, -1);
        return places;
    }
}
