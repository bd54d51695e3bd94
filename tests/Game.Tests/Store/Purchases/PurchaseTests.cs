using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.ShopSteps;

namespace Nightward.Game.Tests;

/// <summary>Packs of cash and packages, bought in the developers' store.</summary>
public sealed class PurchaseTests : MenuTest
{
    public PurchaseTests() => OpenStore();

    static Store_PackageView View => Shop.go_StoreList[Packages].Get<Store_PackageView>()!;

    static TrialStore Trial => InAppPurchaser.Instance.sc_TrialStore!;

    static Store_Purchase_Cash Pack(int number) => Shop.go_StoreList[Packs].Child(number).Get<Store_Purchase_Cash>()!;

    /// <summary>Tells the product that the store was asked for.</summary>
    static string Buy(Component offer, bool confirm = true)
    {
        Take(offer);
        GameRun.Tap(confirm ? "btn_Trial_Confirm" : "btn_Trial_Cancel");
        Assert.True(Game.Android_Back_Active && !Shop.go_InAppLoading.On);
        return Trial.Asked;
    }

    [Fact]
    public void A_discount_sells_its_own_product_with_the_cash_of_the_pack_until_it_ends()
    {
        int now = Game.GetCurrentTime_Second();
        Data.Info_Store_Cash_Discount = [Discount(0, now + 999, 7), Discount(now, now + 20, 8), Discount(now, now + 40, 9)];
        SetHeld(ETC_ITEMTYPE.Cash, 0);
        OpenShop(Packs);
        var pack = Pack(1);
        Assert.Equal("4,800 + [FF8F00]2,200", pack.Label_ItemCount.Text);
        Buy(pack, confirm: false);
        foreach (var (price, product) in new[] { ("3", "discount_1"), ("7", "discount_2"), ("5", "cash_7000") })
        {
            Assert.Equal((price, "nightward." + product), (pack.Label_Price.Text, Buy(pack)));
            GameRun.Run(26);
        }
        Assert.Equal(("21,000", "Gems × 7,000"), (Shop.Label_CashCount.Text, Trial.Label_Product.Text));
        Restart();
        Assert.Equal(21_000, Cash);

        static Store_Cash_DiscountData Discount(int start, int end, int product) =>
            new() { Cash_Discount_Start = [0, start, 0, 0], Cash_Discount_End = [0, end, 0, 0], Cash_Num = [0, product, 0, 0] };
    }

    [Fact]
    public void Passes_take_the_first_place_and_each_package_is_sold_once()
    {
        SetHeld(ETC_ITEMTYPE.Cash, 0);
        OpenShop(Packages);
        var bars = View.sc_PackageViewBar;
        var row = Data.Info_Store_PackageData[bars[0].PackageNum];
        (row.ItemNum_1, row.ItemCount_1, row.ItemNum_2) = ([(int)ETC_ITEMTYPE.Bolt, (int)ETC_ITEMTYPE.Ston_Red], [7, 9], [-1, -1]);
        Buy(bars[0], confirm: false);
        Assert.False(AdsHelper.HasPass);
        foreach (int bar in new[] { 0, 1, 1 }) Buy(bars[bar]);
        Assert.All(bars, bar => Assert.True(bar.go_Root[1].Active && !bar.go_Root[0].On));
        Assert.Equal((0, 7, 18), (Cash, Held(ETC_ITEMTYPE.Bolt), Held(ETC_ITEMTYPE.Ston_Red)));

        // the next season, in its last two days
        (row.PackageNum, row.Sale_Date_End) = ([901, 902], Game.GetCurrentTime_Second() + 3600);
        GameRun.Run(1.2f);
        Assert.StartsWith("[FF2F2F]", bars[0].Label_DeathTime.Text, StringComparison.Ordinal);
        Buy(bars[0]);
        Data.Info_Store_PackageData = [];
        GameRun.Run(1.2f);
        Assert.True(View.go_SoldOut.Active && !bars[1].Object.On);

        Restart();
        Assert.Equal((7000, 14, true, 1, 901), (Cash, Held(ETC_ITEMTYPE.Bolt), AdsHelper.HasPass, Game.GetBaseInfo(BASEINFOTYPE.MoneyX2), Game.GetBaseInfo(BASEINFOTYPE.Store_PackageSaleNum_0)));
        Assert.Equal((1, 30), (Data.GetPackageInfo(PACKAGEINFO.Day_Key_0), Data.GetPackageInfo(PACKAGEINFO.Day_Key_Deadline_0)));
    }

    [Theory]
    [InlineData(StandIn.Fails)]
    [InlineData(StandIn.Unavailable)]
    public void A_store_that_sells_nothing_says_so_and_gives_nothing(StandIn conduct)
    {
        Trial.Conduct = conduct;
        OpenShop(Packs);
        Take(Pack(0));
        if (conduct == StandIn.Fails) GameRun.Tap("btn_Trial_Confirm");
        Assert.Equal((0, true, false, true), (Cash, InAppPurchaser.Instance.go_Failed!.Active, Shop.go_InAppLoading.On, Game.Android_Back_Active));
    }

    [Fact]
    public void The_wait_for_a_late_store_ends_and_each_purchase_still_brings_its_own_goods()
    {
        Trial.Conduct = StandIn.Late;
        OpenShop(Packs);
        Take(Pack(3));
        // he may think it over as long as he likes
        GameRun.Run(InAppPurchaser.LongestWait + 1);
        GameRun.Tap("btn_Trial_Confirm");
        GameRun.Run(InAppPurchaser.LongestWait - 1);
        Assert.True(Shop.go_InAppLoading.On);
        GameRun.Run(2);
        Assert.Equal((0, false, true), (Cash, Shop.go_InAppLoading.On, Game.Android_Back_Active));

        // the first answer comes while the second purchase is asked about
        Take(Pack(0));
        GameRun.Until(() => Cash > 0, 30, "the late purchase");
        Assert.Equal((35_000, true), (Cash, Shop.go_InAppLoading.On));
        Trial.Conduct = StandIn.Works;
        GameRun.Tap("btn_Trial_Confirm");
        GameRun.Run(1);
        Assert.Equal((37_400, 0), (Cash, TrialStore.Unconfirmed.Length));
    }

    [Theory]
    [InlineData(StandIn.Late)]
    [InlineData(StandIn.Works)]
    public void A_purchase_that_was_not_confirmed_before_the_end_is_granted_exactly_once(StandIn conduct)
    {
        Trial.Conduct = conduct;
        OpenShop(Packs);
        Take(Pack(1));
        Trial.btn_Confirm();
        Assert.Single(TrialStore.Unconfirmed);
        Restart();
        Assert.Single(TrialStore.Unconfirmed);
        OpenStore();
        GameRun.Run(2);
        Assert.Equal((7000, 0), (Cash, TrialStore.Unconfirmed.Length));
    }

    [Fact]
    public void A_purchase_from_elsewhere_is_known_by_its_product_and_waits_for_room()
    {
        var purchaser = InAppPurchaser.Instance;
        FillItemBag();
        purchaser.OnPurchaseCompleted("nightward.discount_2", "a");
        purchaser.OnPurchaseCompleted("nightward.package_0", "b");
        GameRun.Run(2);
        Assert.Equal((16_000, false), (Cash, AdsHelper.HasPass));
        EmptyItemBag();
        GameRun.Run(2);
        Assert.True(AdsHelper.HasPass && purchaser.go_Arrived!.Active);
    }

    [Fact]
    public void A_package_that_would_not_fit_is_not_sold()
    {
        FillItemBag();
        OpenShop(Packages);
        Take(View.sc_PackageViewBar[0]);
        Assert.True(Shop.go_Alarm_BagInven.Active && !Widgets.FindShown("btn_Trial_Confirm"));
    }

    [Fact]
    public void The_cash_panel_of_other_windows_sells_the_same_packs()
    {
        SetHeld(ETC_ITEMTYPE.Cash, 0);
        var panel = Content.Template("windows/StoreMain_View")!.Copy(Game.sc_Menu!.go_UiRoot).Get<Store_Main>()!;
        panel.OpenGacha();
        GameRun.Run(0.5f);
        Buy(panel);
        GameRun.Run(0.1f);
        Assert.Equal("2,400", panel.Label_Cash.Text);
        GameRun.Back();
        Assert.False(panel.Object.On);
    }
}
