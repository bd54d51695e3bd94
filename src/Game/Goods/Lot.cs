namespace Nightward.Game;

/// <summary>So many pieces of one kind of goods. Only runes have a level.</summary>
public readonly record struct Lot(EnumList.ETC_ITEMTYPE Item, int Count, int Lv = 0);
