using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The shop's list of costumes and its costume packages, by taps.</summary>
public sealed class CostumeShopTests() : MenuTest(8)
{
    const int Hour = 3600, ListTab = 6, PackageTab = 7;

    static Store_View Shop => Menu.sc_Store_View!;

    static Store_Costume List => Shop.sc_Store_Costume;

    static int[] Bars => [.. List.sc_CostumeBar.Where(bar => bar.Object.Active).Select(bar => bar.CostumeNum)];

    /// <summary>Whatever day it is, only this costume's sale still runs.</summary>
    static void Sell(int costume, int seconds)
    {
        foreach (var row in Data.Info_Costume_Data) row.Sale_Date_End = 1;
        Data.Info_Costume_Data[costume].Sale_Date_End = Game.GetCurrentTime_Second() + seconds;
    }

    [Fact]
    public void A_costume_is_paid_once_leaves_the_list_and_is_his_after_a_restart()
    {
        Sell(2, Hour);
        Data.Info_Costume_Data[5].Sale_Date_Start = -1;
        Game.SetBaseInfo(BASEINFOTYPE.CashCount, 410, false);
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Ston_Red, 0, 120 - Wallet.Held(ETC_ITEMTYPE.Ston_Red));
        Assert.False(Shop.Pachage_Costume_DeadLine(), "there is no store, and so no package");
        Press("go_btn_MenuList@0", $"go_Tap@{ListTab}");
        Assert.Equal([1, 2, 3], Bars);
        Press("go_btn_Next");
        Assert.Equal([4], Bars);

        var cash = List.sc_CostumeBar[0].img_btn_Bg[1];
        GameRun.Tap(cash);
        GameRun.Tap(List.sc_CostumeBar[0].img_btn_Bg[0]);
        Assert.Equal([1, 2, 3], Bars);
        Press("btn_CostumeInfo_Close");
        GameRun.Tap(cash);
        Press("btn_Lack_Close");
        GameRun.Tap(List.sc_CostumeBar[1].img_btn_Bg[0]);

        Restart();
        Assert.Equal([0, 2, 4], Enumerable.Range(0, 10).Where(number => Costume_Manager.IsOwned(0, number)));
        Assert.Equal((50, 60, 1, 0), (Of(BASEINFOTYPE.CashCount), Wallet.Held(ETC_ITEMTYPE.Ston_Red), csKey.GetInt(csKey.PP_ALARM_COSTUME), Log.Errors));
    }

    [Fact]
    public void Pressing_the_same_key_on_and_on_buys_one_costume()
    {
        SetHeld(ETC_ITEMTYPE.Cash, 1000);
        Press("go_btn_MenuList@0", $"go_Tap@{ListTab}");
        List.sc_CostumeBar[0].img_btn_Bg[1].TakeKeys();
        for (int i = 0; i < 5; i++) Hit(Key.Enter);
        Assert.Equal([0, 1], Enumerable.Range(0, 10).Where(number => Costume_Manager.IsOwned(0, number)));
    }

    [Fact]
    public void With_a_store_a_costume_on_sale_is_a_package_that_warns_in_its_last_two_days()
    {
        InAppPurchaser.Instance.InitializePurchasing(InAppPurchaser.Instance.sc_TrialStore!);
        foreach (var (seconds, warns) in new[] { (48 * Hour, false), (0, false), (48 * Hour - 1, true) })
        {
            Sell(5, seconds);
            Assert.Equal(warns, Shop.Pachage_Costume_DeadLine());
        }
        int cash = Of(BASEINFOTYPE.CashCount);
        Press("go_btn_MenuList@0", $"go_Tap@{ListTab}");
        Assert.Equal([1, 2, 3, 4], List.CostumeNum_List);
        Press($"go_Tap@{PackageTab}");
        Assert.Equal([false, true, false], Shop.sc_Store_Purchase_Costume.Select(package => package.go_Main.Active));
        Assert.StartsWith("[FF2F2F]47:59", Shop.sc_Store_Purchase_Costume[1].Label_Date.Text);

        Press("btn_Purchase");
        InAppPurchaser.Instance.sc_TrialStore!.btn_Cancel();
        Assert.False(Costume_Manager.IsOwned(0, 5));
        Press("btn_Purchase");
        InAppPurchaser.Instance.sc_TrialStore!.btn_Confirm();
        Assert.Equal((true, cash + 6000, true, false), (Costume_Manager.IsOwned(0, 5), Of(BASEINFOTYPE.CashCount), Shop.sc_Store_Purchase_Costume[1].go_Have.On, Shop.Pachage_Costume_DeadLine()));
        Assert.Equal(0, Log.Errors);

        // no page of empty cards when all sales are over
        Press("btn_CostumeInfo_Close", "go_btn_Close");
        Sell(5, 0);
        GameRun.Run(0.5f);
        Press("go_btn_MenuList@0");
        Assert.Equal((true, false), (Shop.go_Tap[ListTab].Object.Active, Shop.go_Tap[PackageTab].Object.Active));
    }

    [Fact]
    public void A_costume_that_the_store_delivers_late_leaves_the_list_under_his_eyes()
    {
        var store = InAppPurchaser.Instance.sc_TrialStore!;
        InAppPurchaser.Instance.InitializePurchasing(store);
        (store.Conduct, store.LateSeconds) = (StandIn.Late, InAppPurchaser.LongestWait + 3);
        Sell(1, 10);
        Press("go_btn_MenuList@0", $"go_Tap@{PackageTab}", "btn_Purchase");
        store.btn_Confirm();
        GameRun.Run(InAppPurchaser.LongestWait + 1);
        Press($"go_Tap@{ListTab}");
        Assert.Equal([1, 2, 3], Bars);
        GameRun.Until(() => Costume_Manager.IsOwned(0, 1), 5, "the costume");
        Assert.Equal([2, 3, 4], Bars);
    }
}
