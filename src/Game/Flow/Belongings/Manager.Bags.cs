/*
 * Passes the screens' questions and changes about bags and worn items on to Data_Manager, which
 * holds the data. Nothing is stored or checked here, so the ranges of types, places and levels are
 * for the caller and Data_Manager to keep. Changing an item and saving its bag are separate calls:
 * SetInventoryItem doesn't call Save_Inventory itself.
 */
namespace Nightward.Game;

/// <summary>The player's bags and what he wears, as the screens ask for them. There is one character: its number is never looked at.</summary>
public sealed partial class Manager
{
    public int[] GetInventory(int _invenType, int _invenNum) => Data_Manager.Instance.GetInventory(_invenType, _invenNum);
    public int GetInventory(int _invenType, int _invenNum, int _infoNum) => Data_Manager.Instance.GetInventory(_invenType, _invenNum, _infoNum);
    public void SetInventoryItem(int _invenType, int _invenNum, int[] _itemInfo) => Data_Manager.Instance.SetInventoryItem(_invenType, _invenNum, _itemInfo);
    /// <summary>
    /// Sets a single value of an item, where the overload above takes the whole array. It is the
    /// one method here that hands _chrNum on.
    /// </summary>
    public void SetInventoryItem(int _chrNum, int _invenType, int _invenNum, int _infoNum, int _value) =>
        Data_Manager.Instance.SetInventoryItem(_chrNum, _invenType, _invenNum, _infoNum, _value);
    [Agreed] public int[] GetItem_UpgradeValue(int _chrNum, int _invenType, int _invenNum) => Data_Manager.Instance.GetInventoryItem_UpgradValue(_invenType, _invenNum);
    public void Save_Inventory(int _chrNum, int _invenType) => Data_Manager.Instance.Local_Save_Inventory(_invenType, false);

    /// <summary>Items of the bags have no experience.</summary>
    [Agreed] public void SetExpInventoryItem(int _chrNum, int _invenType, int _itemNum, int _lv, int _exp) { }

    /// <summary>
    /// Asks for the bag level that the player has now, while GetEmptyNum and GetEmpty_Etc take the
    /// level from their caller.
    /// </summary>
    public bool GetEmpty(int _chrNum, int _invenType) => Data_Manager.Instance.GetEmpty(_invenType, BagLevel);
    public int GetEmptyNum(int _invenType, int _bagLv) => Data_Manager.Instance.GetEmptyNum(_invenType, _bagLv);
    public bool GetEmpty_Etc(int _bagLv, int _itemType, int _itemNum, int _itemLv, int _itemCount) =>
        Data_Manager.Instance.GetEmpty_Etc(_bagLv, _itemType, _itemNum, _itemLv, _itemCount);
    public bool AddItem(int _bagLv, int _invenType, int _invenNum, int[] _itemInfo) => Data_Manager.Instance.AddItem(_bagLv, _invenType, _invenNum, _itemInfo);

    [Agreed] public void Load_EquipItem() => Data_Manager.Instance.Load_EquipInfo();
    public void SetItemEquipInfo(int _chrNum, int[] _info) => Data_Manager.Instance.SetItemEquipInfo(_info);
    public int[] GetItemEquipInfo(int _chrNum) => Data_Manager.Instance.GetItemEquipInfo();
    public int GetItemEquipInfo(int _chrNum, EnumList.EQUIPWEAPON _type) => Data_Manager.Instance.GetItemEquipInfo(_type);
    /// <summary>
    /// An int as second argument picks this overload, which indexes equipinfo directly, so _btnNum
    /// has to be a valid index; an EQUIPWEAPON picks the one above and leaves the lookup to
    /// Data_Manager.
    /// </summary>
    public int GetItemEquipInfo(int _chrNum, int _btnNum) => Data_Manager.Instance.equipinfo[_btnNum];
    public int GetItemEquipInfo(EnumList.EQUIPWEAPON _type) => Data_Manager.Instance.GetItemEquipInfo(_type);
}
