namespace Nightward.Game;

/// So many pieces of one kind of goods. Only runes have a level.
public readonly record struct Store_Lot(EnumList.ETC_ITEMTYPE Item, int Lv, int Count);
