using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.ShopSteps;

namespace Nightward.Game.Tests;

/// <summary>Opening, turning and closing the shop.</summary>
public sealed class ShopWindowTests : MenuTest
{
    [Fact]
    public void It_sells_nothing_without_the_time_of_the_server_and_can_be_left_meanwhile()
    {
        var line = game.RestartOnLine();
        GameRun.WaitForMenu();
        line.Fails = call => call == "GetTime" ? 500 : null;
        GameRun.Run(6);
        GameRun.Tap("go_btn_MenuList@0");
        GameRun.Run(1);
        Assert.True(Shop.go_Loading.Active && !Widgets.FindShown("go_Btn"));
        GameRun.Back();
        GameRun.Run(1);
        Assert.False(Shop.Object.On);

        GameRun.Tap("go_btn_MenuList@0");
        line.Fails = _ => null;
        GameRun.Until(() => Widgets.FindShown("go_Btn"), 7, "the offers");
        Assert.False(Shop.go_Loading.On);
    }

    [Fact]
    public void A_button_that_is_held_while_it_closes_buys_nothing_and_works_again_next_time()
    {
        SetHeld(ETC_ITEMTYPE.Cash, 90);
        OpenShop();
        var buy = Shop.sc_Store_GachaBtn[0].go_Btn;
        var at = Widgets.CenterOf(buy);
        Input.Feed.PointerDown(0, at.X, at.Y + 20);
        GameRun.Run(0.1f);
        Shop.btn_Close();
        Input.Feed.PointerUp(0);
        GameRun.Run(0.05f);
        for (int i = 0; i < 3; i++) GameRun.Hit(i == 0 ? Key.Down : Key.Enter, held: 0.1f, after: 0.1f);
        GameRun.Run(0.5f);
        Assert.Equal((90, false, MENU.Map), (Cash, Shop.Object.On, Game.GetMode()));

        OpenShop();
        GameRun.Tap(buy);
        Assert.Equal(0, Cash);
    }

    [Theory]
    [InlineData(Key.Right, Key.Down, Key.Enter)]
    [InlineData(Key.PadRight, Key.PadDown, Key.PadA)]
    public void Keys_and_pad_turn_to_a_page_and_buy_there(Key right, Key down, Key press)
    {
        SetHeld(ETC_ITEMTYPE.Money, 100_000);
        OpenShop();
        foreach (var key in new[] { right, right, press }) Hit(key);
        GameRun.Run(1);
        Assert.Equal(ForMoney, Shop.SelectStoreTapNum);
        Hit(down);
        Hit(press);
        Assert.Equal(1, Data.storeExchange.Sum());
    }

    [Fact]
    public void Offers_for_real_money_need_a_store_and_every_page_can_be_read_in_every_language()
    {
        OpenShop();
        Assert.False(Shop.go_Tap[Packs].Object.On || Shop.go_Tap[Packages].Object.On);
        OpenStore();
        SetHeld(ETC_ITEMTYPE.Money, 12_480_000);
        Data.Info_Store_Cash_Discount[0].Cash_Discount_Start[3] = 1;
        Data.Info_Store_Cash_Discount[0].Cash_Discount_End[3] = Game.GetCurrentTime_Second() + 3600;
        List<string> problems = [];
        for (int language = 0; language < Languages.All.Count; language++)
        {
            GameRun.Back();
            GameRun.Run(1);
            Game.Text_LanguageNum = language;
            OpenShop();
            for (int page = 0; page < Shop.go_Tap.Length; page++)
            {
                Turn(page);
                Assert.True(Shop.go_StoreList[page].Active);
                problems.AddRange(TextCheck.Problems());
            }
        }
        Game.Text_LanguageNum = 0;
        Assert.True(problems.Count == 0, string.Join('\n', problems.Distinct()));
    }
}
