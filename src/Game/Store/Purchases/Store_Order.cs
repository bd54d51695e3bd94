using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What a product for real money stands for: the cash of a pack's slot, a costume, or a bar of a row of the packages.</summary>
public readonly record struct Store_Order(Store_Order.KIND Kind, int Number, int Bar = 0)
{
    public enum KIND { Cash, Costume, Package }

    const int KeyPassDays = 30, FirstPack = (int)InAppPurchaser.INAPP.Cash_2400;

    static Data_Manager Data => Data_Manager.Instance;

    public static Store_Order Cash(int slot) => new(KIND.Cash, slot);

    /// <summary>What a product's slot sells today, for a purchase that was begun on another machine. None when it sells nothing.</summary>
    public static Store_Order? Of(int slot)
    {
        if (slot < 0) return null;
        if (slot < FirstPack) return Store_Purchase_Costume.OnSale(slot) is >= 0 and var costume ? new(KIND.Costume, costume) : null;
        if (InAppPurchaser.Instance.ItemCount[slot] > 0) return Cash(slot);
        if (Store_PackageView.RowOnSale is >= 0 and var row && Array.IndexOf(Data.Info_Store_PackageData[row].Price, slot) is >= 0 and var bar)
            return new(KIND.Package, row, bar);
        int pack = Data.Info_Store_Cash_Discount.Select(discount => Array.IndexOf(discount.Cash_Num, slot)).FirstOrDefault(found => found >= 0, -1);
        return pack < 0 ? null : Cash(FirstPack + pack);
    }

    /// <summary>Gives and saves all of it. False, and nothing is given, when the bag has no room.</summary>
    public bool Grant()
    {
        if (Kind == KIND.Package) return GrantPackage();
        if (Kind == KIND.Cash) return Wallet.Grant(ETC_ITEMTYPE.Cash, Store_Purchase_Cash.GetSaleCash(Number));
        Costume_Manager.Instance.Grant(Number);
        return Wallet.Grant(ETC_ITEMTYPE.Cash, Store_Purchase_Costume.Bonus);
    }

    bool GrantPackage()
    {
        // the chart comes from the service, which may have lost the row since
        if (Data.Info_Store_PackageData.ElementAtOrDefault(Number) is not { } row) return false;
        if (!Wallet.Grant([.. Store_PackageViewBar.Lots(row, Bar).OfType<Lot>()])) return false;
        switch (Store_PackageViewBar.PackageCheck(Bar))
        {
            case Store_PackageViewBar.PASS.AdDel: Data.SetBaseInfo(BASEINFOTYPE.AdPass, 1, false); break;
            case Store_PackageViewBar.PASS.MoneyX2: Data.SetBaseInfo(BASEINFOTYPE.MoneyX2, 1, false); break;
            case Store_PackageViewBar.PASS.Key30:
                Data.SetPackageInfo(PACKAGEINFO.Day_Key_0, 1, false);
                Data.SetPackageInfo(PACKAGEINFO.Day_Key_Deadline_0, KeyPassDays, false);
                Data.Save_PackageInfo();
                break;
        }
        Data.SetBaseInfo(Store_PackageViewBar.LastBought(Bar), row.PackageNum[Bar], false);
        Data.Save_BaseInfo();
        return true;
    }
}
