using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// How shops, rewards and mail give currencies and items. Everything is saved at once.
public sealed partial class Store_View
{
    /// Only runes have levels. A negative count takes away. False when there was no room, or no such thing to give.
    public static bool AddStoreItem_Etc(ETC_ITEMTYPE _item, int _lv, int _count)
    {
        const int etc = (int)EQUIPWEAPON.Etc;
        if (CounterOf(_item) is { } counter) return Add(counter, _count);
        switch (_item)
        {
            case ETC_ITEMTYPE.Bolt or ETC_ITEMTYPE.Ston_Blue or ETC_ITEMTYPE.Ston_Red: return Manager.Instance.AddItem_Etc(etc, _item, 0, _count);
            case >= ETC_ITEMTYPE.Rune_Attack and <= ETC_ITEMTYPE.Rune_DoublePower when Enum.IsDefined(_item): return Manager.Instance.AddItem_Etc(etc, _item, _lv, _count);
            default: return false;
        }
    }

    /// How many the player has, of a counter or in his bag.
    public static int Held(ETC_ITEMTYPE item) => CounterOf(item) is { } counter ? Game.GetBaseInfo(counter) : Wallet.InBag(item);

    /// All of it could be given now.
    public static bool HasRoom(params Store_Lot[] lots) => lots.Count(NeedsSlot) <= FreeSlots((int)BAGMENU.Etc);

    static bool NeedsSlot(Store_Lot lot)
    {
        if (CounterOf(lot.Item) is not null) return false;
        int lastStack = ZItem.GetItemKeepCount((int)EQUIPWEAPON.Etc, (int)lot.Item, lot.Lv, false) % Info.ItemOverlapCount;
        return lastStack == 0 || lastStack + lot.Count > Info.ItemOverlapCount;
    }

    public static int FreeSlots(int bag)
    {
        // without gaps the first free slot tells how many there are
        Data_Manager.Instance.Inventory_Sort_Empty();
        int first = Game.GetEmptyNum(bag, Manager.BagLevel);
        return first < 0 ? 0 : ZItem.GetBag_Inventory_ItemCount(Manager.BagLevel) - first;
    }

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

    static bool Add(BASEINFOTYPE counter, int count)
    {
        Manager.Instance.SetBaseInfo(counter, count, true);
        Data_Manager.Instance.Save_BaseInfo();
        return true;
    }
}
