namespace Nightward.Game;

/// So many pieces of one kind of goods. Only runes have a level.
public readonly record struct Lot(EnumList.ETC_ITEMTYPE Item, int Count, int Lv = 0);
