using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// Pays with one of the player's counters, such as Money or CashCount. What changes is saved.
public static class Wallet
{
    public static bool Has(BASEINFOTYPE currency, int price) => Manager.Instance.GetBaseInfo(currency) >= price;

    /// False, and nothing is taken, when there isn't enough.
    public static bool Pay(BASEINFOTYPE currency, int price)
    {
        if (!Has(currency, price)) return false;
        Manager.Instance.SetBaseInfo(currency, -price, true);
        Data_Manager.Instance.Save_BaseInfo();
        return true;
    }

    /// How many he has of what lies in his bag, such as stones and bolts.
    public static int InBag(ETC_ITEMTYPE item) => ZItem.GetItemKeepCount((int)EQUIPWEAPON.Etc, (int)item, 0, false);

    /// With what lies in his bag. False, and nothing is taken, when there isn't enough.
    public static bool Pay(ETC_ITEMTYPE item, int price)
    {
        if (InBag(item) < price) return false;
        if (price > 0) Store_View.AddStoreItem_Etc(item, 0, -price);
        Bag.Save((int)BAGMENU.Etc);
        return true;
    }

    /// All or nothing: false when there isn't enough to pay, or not every piece finds room.
    public static bool Buy(ETC_ITEMTYPE item, int count, BASEINFOTYPE currency, int price)
    {
        if (!Has(currency, price)) return false;
        int before = InBag(item);
        if (Store_View.AddStoreItem_Etc(item, 0, count))
        {
            // a stage saves no bag by itself, and the price is saved at once
            if (Manager.Instance.isGamePlay()) Data_Manager.Instance.Save_Found();
            return Pay(currency, price);
        }
        if (InBag(item) - before is > 0 and int some) Store_View.AddStoreItem_Etc(item, 0, -some);
        return false;
    }
}
