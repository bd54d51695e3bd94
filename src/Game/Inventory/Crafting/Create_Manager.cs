using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What can be crafted, and of what. One table of materials serves all items.</summary>
public sealed class Create_Manager : Component
{
    public const int MaterialCount = 2;

    const int TypeRow = 520, NumberRow = 521, OffsetRow = 522, CountRow = 523, FirstColumn = 3, Etc = (int)EQUIPWEAPON.Etc;

    static Create_Manager? instance_;

    /// <summary>Item type and number.</summary>
    [NotAuthored] public List<Point2> MeshUiList_Weapon = [], MeshUiList_Armor = [], MeshUiList_Etc = [];

    public static Create_Manager Instance => Services.Get(ref instance_, "0_Create_Manager");

    static Manager Game => Manager.Instance;

    /// <summary>What a craft takes; the item that comes of it is one level higher than `lv`.</summary>
    public static IEnumerable<(int Type, int Number, int Level, int Count)> Materials(int lv) =>
        Enumerable.Range(FirstColumn, MaterialCount)
            .Select(column => (Type: Cell(TypeRow, column), Cell(NumberRow, column), lv + Cell(OffsetRow, column) + 1, Cell(CountRow, column)))
            .TakeWhile(material => material.Type >= 0);

    static int Cell(int row, int column) => (int)Data_Manager.GetDataValue(row, column);

    public override void Created() => Init();

    public void Init() => SpawnMeshUiList_Init();

    void SpawnMeshUiList_Init()
    {
        MeshUiList_Weapon = Every(EQUIPWEAPON.Gun_0, EQUIPWEAPON.Hammer);
        MeshUiList_Armor = Every(EQUIPWEAPON.cap, EQUIPWEAPON.Armor, EQUIPWEAPON.pants);
        MeshUiList_Etc = [new(Etc, Info.RuneNum_Attack), new(Etc, Info.RuneNum_Def), new(Etc, Info.RuneNum_Hp), new(Etc, Info.RuneNum_Cri)];
    }

    static List<Point2> Every(params EQUIPWEAPON[] types) =>
        [.. types.SelectMany(type => Enumerable.Range(0, Info.GetItemType_ItemCount((int)type)).Select(number => new Point2((int)type, number)))];

    List<Point2> ListOf(int menu) => (BAGMENU)menu switch
    {
        BAGMENU.Weapon => MeshUiList_Weapon,
        BAGMENU.Armor => MeshUiList_Armor,
        BAGMENU.Etc => MeshUiList_Etc,
        _ => []
    };

    public int GetCreateItemCount(int _createType) => ListOf(_createType).Count;

    public Point2 GetItemTypeAndNum(int _selectMenu, int _selectBoxNum) => ListOf(_selectMenu).ElementAtOrDefault(_selectBoxNum) ?? new(0, 0);

    public SceneObject? GetMeshUiPf(int _menumNum, int _itemboxNum) =>
        ListOf(_menumNum).ElementAtOrDefault(_itemboxNum) is { } item ? SpawnPfList.Instance.GetItemModel(item.x, item.y) : null;

    public string GetItemInfo(int _selectMenu, int _selectBoxNum, int _selecItemtLv)
    {
        if (ListOf(_selectMenu).ElementAtOrDefault(_selectBoxNum) is not { } item) return "";
        string[] info = ZItem.GetItemInfo(item.x, item.y, 0, _selecItemtLv, 0, new int[Info.ItemUpgradeMaxLv], true);
        return $"{info[1]}\n{info[2]}".TrimEnd('\n');
    }

    public bool GetCreate_Active(int _menumNum, int _selectBoxNum, int _lv) =>
        Materials(_lv).All(material => ZItem.GetItemKeepCount(material.Type, material.Number, material.Level, true) >= material.Count);

    public int GetCreateLv(int _selectLv) => _selectLv + 1;

    /// <summary>Takes the materials, gives the item and saves both. False, and nothing is taken, when it can't be made or finds no room.</summary>
    public bool Create(int menu, int box, int lv)
    {
        var item = GetItemTypeAndNum(menu, box);
        int bag = ZItem.GetItemInvenType(item.x), level = GetCreateLv(lv);
        bool room = item.x == Etc ? Game.GetEmpty_Etc(Manager.BagLevel, Etc, item.y, level, 1) : Game.GetEmpty(0, bag);
        if (!room || !GetCreate_Active(menu, box, lv)) return false;
        foreach (var (type, number, materialLevel, count) in Materials(lv)) Take(type, number, materialLevel, count);
        if (item.x == Etc) Game.AddItem_Etc(Etc, item.y, level, 1);
        else Game.AddNewItem(item.x, item.y, level, 0);
        Bag.Save(bag);
        return true;
    }

    /// <summary>From the last stack backwards. The bag closes its gaps only when it is saved, so the slots stay what they were.</summary>
    static void Take(int type, int number, int level, int count)
    {
        foreach (var place in Enumerable.Reverse(ZItem.GetItemKeep_InvenNumList(type, number, level)))
        {
            int held = Game.GetInventory(place.x, place.y, Info.ITEMINFO_ItemCount), taken = Math.Min(held, count);
            Game.SetInventoryItem(0, place.x, place.y, Info.ITEMINFO_ItemCount, held - taken);
            count -= taken;
        }
        Bag.Save(ZItem.GetItemInvenType(type));
    }
}
