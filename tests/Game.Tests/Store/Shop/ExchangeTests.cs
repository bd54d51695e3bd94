using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.ShopSteps;

namespace Nightward.Game.Tests;

public sealed class ExchangeTests : MenuTest
{
    static Store_Exchange Entry(Store_Exchange[] entries, ETC_ITEMTYPE item) => entries.Single(entry => entry.Item == item);

    [Fact]
    public void Prices_rise_through_the_day_and_a_restart_and_fall_with_the_next_day()
    {
        SetHeld(ETC_ITEMTYPE.Money, 70 + 75 + 79);
        OpenShop(ForMoney);
        Take(Entry(Shop.sc_Exchange_Money, ETC_ITEMTYPE.Bolt));
        Take(Entry(Shop.sc_Exchange_Money, ETC_ITEMTYPE.Ston_Blue));
        Restart();
        OpenShop(ForMoney);
        var bolts = Entry(Shop.sc_Exchange_Money, ETC_ITEMTYPE.Bolt);
        Take(bolts);
        Assert.Equal("Coins : [FF5A6A]79[FFFFFF] / 80", Shop.sc_Shortage.Label_Short.Text);
        GameRun.Tap("btn_Lack_Close");
        Assert.Equal((79, 10, 10, "80"), (Held(ETC_ITEMTYPE.Money), Held(ETC_ITEMTYPE.Bolt), Held(ETC_ITEMTYPE.Ston_Blue), bolts.Label_Price.Text));

        Game.SetBaseInfo(BASEINFOTYPE.ExchangeUseTime, -1, true);
        GameRun.Run(1.2f);
        Assert.Equal(("70", true), (bolts.Label_Price.Text, bolts.go_Alarm.On));
        Game.ServerTime = Game.ServerTime.Date + new TimeSpan(22, 5, 9);
        Assert.Equal("1:54:50", Game.TimeLeftToday);
    }

    static void KeysGetDearer()
    {
        var keys = Data.Info_Store[Store_View.GetExchangeDataNum(Store_Exchange.TYPE.Cash, ETC_ITEMTYPE.StageKey)];
        (keys.ItemCount_Start, keys.Price_Start, keys.Price_Add) = (15, 50, 25);
    }

    [Fact]
    public void A_bundle_costs_and_gives_what_its_entry_says()
    {
        KeysGetDearer();
        SetHeld(ETC_ITEMTYPE.Cash, 1000);
        int keys = Held(ETC_ITEMTYPE.StageKey), cash = 1000;
        OpenShop(ForCash);
        var entry = Entry(Shop.sc_Exchange_Cash, ETC_ITEMTYPE.StageKey);
        foreach (var (amount, count, price) in new[] { ("15", 15, 50), ("30 + [FF8F00]1", 31, 150), ("45 + [FF8F00]4", 49, 300) })
        {
            Assert.Equal((amount, $"{price}"), (entry.Label_ItemCount.Text, entry.Label_Price.Text));
            Take(entry);
            Assert.Equal((keys += count, cash -= price), (Held(ETC_ITEMTYPE.StageKey), Cash));
            GameRun.Tap("go_btn_Exchange_ViewNum_Change@1");
        }
        Assert.Equal(MENU.Map, Game.GetMode());
    }

    [Fact]
    public void What_finds_no_room_is_neither_paid_nor_counted()
    {
        SetHeld(ETC_ITEMTYPE.Cash, 100);
        FillItemBag();
        OpenShop(ForCash);
        Take(Entry(Shop.sc_Exchange_Cash, ETC_ITEMTYPE.Ston_Red));
        GameRun.Tap("btn_BagInven_Close");
        Assert.Equal((100, 0), (Cash, Data.storeExchange.Sum()));
    }

    [Fact]
    public void The_small_shop_offers_the_first_bundle_or_pack_that_is_more_than_the_need()
    {
        var mini = Content.Template("windows/MiniStore_View")!.Copy(Game.sc_Menu!.go_UiRoot).Get<Store_Mini>()!;
        var bar = mini.sc_MiniBar[0];
        foreach (var (need, count, price, after) in new[] { (9, 10, 40, "That's enough."), (10, 21, 80, "That's enough."), (999, 60, 200, "Still 939 short after this.") })
        {
            mini.Show((int)ETC_ITEMTYPE.Ston_Red, need, -1, -1, _ => { });
            Assert.Equal((count, price, after), (bar.SaleItem_Count, bar.SaleItem_Price, bar.Label_After.Text));
        }
        OpenStore();
        Press("btn_SaleItem", "btn_Purchase_Cash", "btn_Trial_Confirm");
        GameRun.Run(1);
        GameRun.Tap("btn_SaleItem");
        Assert.Equal((2200, 60), (Cash, Held(ETC_ITEMTYPE.Ston_Red)));

        foreach (var (need, pack) in new[] { (2400, "7,000"), (99_999, "35,000") })
        {
            mini.Show((int)ETC_ITEMTYPE.Cash, need, -1, -1, _ => { });
            Assert.Equal(pack, bar.Label_ItemCount[1].Text);
        }
    }

    /// <summary>It takes cash, however much more is needed.</summary>
    [Fact]
    public void A_held_button_of_the_small_shop_buys_once()
    {
        var mini = Content.Template("windows/MiniStore_View")!.Copy(Menu.go_UiRoot).Get<Store_Mini>()!;
        SetHeld(ETC_ITEMTYPE.Cash, 10_000);
        mini.Show((int)ETC_ITEMTYPE.Ston_Red, 150, -1, -1, _ => { });
        GameRun.Run(1);
        var at = Widgets.CenterOf(Widgets.FindShown("btn_SaleItem")!);
        Input.Feed.PointerDown(0, at.X, at.Y);
        GameRun.Run(4);
        Input.Feed.PointerUp(0);
        GameRun.Run(0.2f);
        Assert.Equal((60, 9_800), (Held(ETC_ITEMTYPE.Ston_Red), Cash));
    }

    [Fact]
    public void The_small_shop_asks_what_the_counter_asks_tells_when_it_is_enough_and_goes_with_its_window()
    {
        var window = new SceneObject("Window", Menu.go_UiRoot);
        var mini = Content.Template("windows/MiniStore_View")!.Copy(window).Get<Store_Mini>()!;
        foreach (var close in new Action[] { () => mini.Active(false), () => window.On = false })
        {
            mini.Show((int)ETC_ITEMTYPE.StageKey, 20, -1, -1, _ => { });
            close();
            GameRun.Run(0.2f);
            window.On = true;
            GameRun.Run(1);
            Assert.False(mini.Object.On);
        }

        KeysGetDearer();
        SetHeld(ETC_ITEMTYPE.StageKey, 0);
        SetHeld(ETC_ITEMTYPE.Cash, 150);
        Data.storeExchange[Store_View.GetExchangeDataNum(Store_Exchange.TYPE.Cash, ETC_ITEMTYPE.StageKey)] = 1;
        mini.Show((int)ETC_ITEMTYPE.StageKey, 20, -1, -1, _ => { });
        GameRun.Run(1);
        Assert.True(mini.go_Title[0].Active);
        Press("btn_SaleItem");
        Assert.Equal((0, 31, false, true), (Cash, Held(ETC_ITEMTYPE.StageKey), mini.go_Title[0].Active, mini.go_Title[1].Active));
    }
}
