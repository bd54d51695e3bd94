using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The player's goods, whether they are counters (money, cash, keys, cards) or lie in his third bag (bolts, stones, runes).
/// Whatever changes them happens whole and is saved, or doesn't happen.</summary>
public static class Wallet
{
    const int EtcType = (int)EQUIPWEAPON.Etc, EtcBag = (int)BAGMENU.Etc;

    static Data_Manager Data => Data_Manager.Instance;

    public static int Held(ETC_ITEMTYPE item, int lv = 0) =>
        CounterOf(item) is { } counter ? Data.GetBaseInfo(counter) : ZItem.GetItemKeepCount(EtcType, (int)item, lv, false);

    public static bool Has(ETC_ITEMTYPE item, int count) => Held(item) >= count;

    /// <summary>All of it together would find room now.</summary>
    public static bool Fits(params Lot[] goods) => SlotsFor(goods) <= FreeSlots(EtcBag);

    /// <summary>The free slots that all of it together takes.</summary>
    public static int SlotsFor(params Lot[] goods) => Summed(goods).Where(lot => LiesInBag(lot.Item)).Sum(NewStacks);

    public static int FreeSlots(int bag) =>
        Enumerable.Range(0, ZItem.GetBag_Inventory_ItemCount(Manager.BagLevel)).Count(slot => Data.GetInventory(bag, slot, Info.ITEMINFO_ItemType) < 0);

    public static bool Pay(ETC_ITEMTYPE item, int price) => Pay(new Lot(item, price));

    /// <summary>False when any of it is short.</summary>
    public static bool Pay(params Lot[] price) => Trade(price, []);

    public static bool Grant(ETC_ITEMTYPE item, int count, int lv = 0) => Grant(new Lot(item, count, lv));

    /// <summary>False when not all of it fits, or there is no such thing to give.</summary>
    public static bool Grant(params Lot[] goods) => Trade([], goods);

    public static bool Buy(ETC_ITEMTYPE item, int count, ETC_ITEMTYPE currency, int price) => Trade([new(currency, price)], [new(item, count)]);

    static bool Trade(Lot[] price, Lot[] goods)
    {
        (price, goods) = (Summed(price), Summed(goods));
        if (price.Any(lot => Held(lot.Item, lot.Lv) < lot.Count) || !goods.All(lot => Exists(lot.Item)) || !Fits(goods)) return false;
        // who leaves for a stage can't press again
        if (price.Length > 0 && Button.Answering is { Spends: false } careless && Manager.Instance.GetMode() != MENU.Loading)
            Log.Error($"the button {careless.Object.Name} takes goods: a double press takes them twice until it has spends=\"true\"");
        foreach (var lot in goods) Change(lot, lot.Count);
        foreach (var lot in price) Change(lot, -lot.Count);
        return true;
    }

    static void Change(Lot lot, int by)
    {
        if (CounterOf(lot.Item) is { } counter)
        {
            Data.SetBaseInfo(counter, by, true);
            Data.Save_BaseInfo();
            return;
        }
        Manager.Instance.AddItem_Etc(EtcType, lot.Item, lot.Lv, by);
        // a stage saves no bag by itself
        if (!Manager.Instance.isGamePlay()) return;
        if (by < 0) Data.Save_Inventory(EtcBag, true);
        else Data.Save_Found();
    }

    /// <summary>One lot of each kind, and no empty ones.</summary>
    static Lot[] Summed(Lot[] lots) =>
    [
        .. lots.Where(lot => lot.Count > 0)
            .GroupBy(lot => (lot.Item, Lv: ZItem.GetRune((int)lot.Item) ? lot.Lv : 0), lot => lot.Count)
            .Select(kind => new Lot(kind.Key.Item, kind.Sum(), kind.Key.Lv))
    ];

    /// <summary>The new stacks that it takes when those of its kind are filled up.</summary>
    static int NewStacks(Lot lot)
    {
        int room = ZItem.GetItemKeep_InvenNumList(EtcType, (int)lot.Item, lot.Lv)
            .Sum(stack => Math.Max(Info.ItemOverlapCount - Data.GetInventory(EtcBag, stack.y, Info.ITEMINFO_ItemCount), 0));
        return lot.Count <= room ? 0 : (lot.Count - room - 1) / Info.ItemOverlapCount + 1;
    }

    /// <summary>A dull rune is made at the workbench, and never given.</summary>
    static bool Exists(ETC_ITEMTYPE item) => CounterOf(item) is not null || (int)item != Info.RuneNum_Cri && LiesInBag(item);

    static bool LiesInBag(ETC_ITEMTYPE item) =>
        item is ETC_ITEMTYPE.Bolt or ETC_ITEMTYPE.Ston_Blue or ETC_ITEMTYPE.Ston_Red
        || (int)item == Info.RuneNum_Cri || item != ETC_ITEMTYPE.None && ZItem.GetRune((int)item) && Enum.IsDefined(item);

    static BASEINFOTYPE? CounterOf(ETC_ITEMTYPE item) => item switch
    {
        ETC_ITEMTYPE.Cash => BASEINFOTYPE.CashCount,
        ETC_ITEMTYPE.Money => BASEINFOTYPE.Money,
        ETC_ITEMTYPE.StageKey => BASEINFOTYPE.StageKey,
        ETC_ITEMTYPE.Card_Cash => BASEINFOTYPE.Card_Cash,
        ETC_ITEMTYPE.Card_0 => BASEINFOTYPE.CardMul2,
        ETC_ITEMTYPE.Card_1 => BASEINFOTYPE.CardMul3,
        _ => null
    };
}
