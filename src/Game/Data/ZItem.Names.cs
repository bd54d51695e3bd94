namespace Nightward.Game;

/// <summary>How items are called.</summary>
public static partial class ZItem
{
    public static string GetItemName(int _itemTypeNum, int _itemNum)
    {
        if (_itemTypeNum == Etc && _itemNum == Info.RuneNum_Cri) return ItemText(213);
        if (_itemTypeNum == Etc && GetRune(_itemNum)) return Rune_Manager.GetRuneName(_itemNum);
        return ItemText((_itemTypeNum, _itemNum) switch
        {
            (0 or 1, 0) => 2,
            (0 or 1, 1) => 3,
            (0 or 1, 2) => 4,
            (0 or 1, 3) => 12,
            (0 or 1, 4) => 13,
            (0 or 1, 9) => 11,
            (2, _) => 100,
            (3, _) => 105,
            (4, _) => 106,
            (5, _) => 107,
            (Etc, 3) => 202,
            (Etc, 4) => 206,
            (Etc, 5) => 200,
            (Etc, 6) => 201,
            (Etc, _) => Consumable.Of((EnumList.ETC_ITEMTYPE)_itemNum)?.Name ?? 0,
            _ => 0
        });
    }
}
