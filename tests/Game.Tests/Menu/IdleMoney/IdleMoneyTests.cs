using System.Globalization;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class IdleMoneyTests() : MenuTest(9)
{
    static AutoPlay_Manager Idle => Menu.sc_AutoPlay_Manager!;
    static int Flying => Idle.MoneyList.Count(coin => coin.GetActive());

    [Fact]
    public void Coins_pay_when_they_arrive_and_the_fourth_big_payout_saves_them()
    {
        int before = Money, coin = Info.GetMoneyValue(Game.GetMaxStageNum(0)) / 2;
        GameRun.Until(() => Flying > 0, 3, "coins");
        Assert.Equal((2, before), (Flying, Money));
        GameRun.Run(2);
        Assert.True(coin > 0);
        Assert.Equal((before + 2 * coin, Num.Text(before + 2 * coin, "#,##0")), (Money, Menu.Label_GoodsCount[0].Text));

        GameRun.Until(() => Idle.BaseInfo_SaveTime == 3, 91, "three big payouts");
        GameRun.Until(() => Idle.BaseInfo_SaveTime == 0, 35, "the save");
        int saved = Money;
        Assert.InRange((saved - before) / coin, 39 * 2 + 4 * 7, 41 * 2 + 4 * 7);
        Restart();
        Assert.Equal(saved, Money);
    }

    /// <summary>Its counter tells at once what he has, and its buttons what he can afford.</summary>
    [Fact]
    public void Behind_a_window_he_goes_on_earning_and_the_window_tells()
    {
        Menu.btn_StoreOpen();
        GameRun.Run(0.5f);
        Store_Exchange offer = ShopSteps.Shop.sc_Exchange_Money[0];
        SetHeld(ETC_ITEMTYPE.Money, int.Parse(offer.Label_Price.Text, NumberStyles.Number, CultureInfo.InvariantCulture) - 1);
        ShopSteps.Shop.ui_Money_Update();
        Assert.True(offer.go_Btn.Grey);
        Earn(ShopSteps.Shop.Label_MoneyCount);
        Assert.False(offer.go_Btn.Grey);
        Close();

        Menu.btn_Quest_Open();
        Earn(Menu.sc_Quest_View!.Label_Money);
        Close();

        Menu.btn_Bag();
        GameRun.Run(0.5f);
        Press("btn_Upgrades");
        Bag_Upgrade_New upgrades = Game.sc_Bag!.sc_Bag_Upgrade_New;
        SetHeld(ETC_ITEMTYPE.Money, 1);
        upgrades.OnItemUpgrade(0);
        GameRun.Run(1);
        Earn(upgrades.Label_Money[0]);
        Assert.Contains(Num.Grouped(Money), upgrades.sc_Store_Mini.sc_MiniBar[0].sc_Shortage.Label_Short.Text);

        static void Earn(Label counter)
        {
            int before = Money;
            GameRun.Until(() => Money > before, 5, "coins behind the window");
            Assert.Equal((Num.Grouped(Money), 0), (counter.Text, Flying));
        }

        static void Close()
        {
            GameRun.Back();
            GameRun.Until(() => Menu.go_ui_Menu.Active, 2, "the map");
            GameRun.Run(0.1f);
            Assert.Equal(Num.Grouped(Money), Menu.Label_GoodsCount[0].Text);
        }
    }

    [Fact]
    public void An_upgrade_that_was_too_dear_begins_when_he_has_earned_it()
    {
        Menu.btn_Bag();
        GameRun.Run(0.5f);
        Press("sc_Bag_ItemBox@0");
        Bag_Upgrade window = Game.sc_Bag!.sc_Bag_Upgrade;
        SetHeld(ETC_ITEMTYPE.Bolt, 9999);
        SetHeld(ETC_ITEMTYPE.Money, 0);
        window.Open(0, 0, false);
        Assert.True(window.btn_Ok.Grey && window.MoneyPrice > 0);
        SetHeld(ETC_ITEMTYPE.Money, window.MoneyPrice - 1);
        GameRun.Until(() => !window.btn_Ok.Grey, 5, "the last coin");
        Assert.Equal((true, Num.Grouped(Money)), (window.sc_MiniGame.bMiniGameTiming, window.Label_Goods[0].Text));
    }

    [Fact]
    public void A_hint_over_the_map_holds_no_coin_up()
    {
        int before = Money;
        Menu.ShowTuto(0);
        GameRun.Until(() => Flying > 0, 4, "coins");
        GameRun.Until(() => Flying == 0, 2, "their arrival");
        Assert.Equal(before + 2 * Idle.MoneyValue, Money);
    }

    [Theory]
    [InlineData("stage")]
    [InlineData("challenge")]
    [InlineData("log-out")]
    [InlineData("end")]
    public void They_pay_also_when_he_leaves_from_the_window(string way)
    {
        GameRun.Until(() => Money > 1000 && Flying == 0, 9, "idle money, which isn't saved yet");
        int before = Money;
        GameRun.Until(() => Flying > 0, 4, "more coins");
        int after = before + 2 * Idle.MoneyValue;
        switch (way)
        {
            case "stage":
                Menu.win_Alarm_NoEquipAndCard_Open();
                GameRun.Run(0.5f);
                Menu.OnGamePlay();
                GameRun.Until(() => Game.isGamePlay(), 20, "the stage");
                break;
            case "challenge":
                Press("go_btn_MenuList@4", "btn_QuestType@3", "go_Start@0");
                GameRun.Tap("btn_ChallengeStart");
                GameRun.Until(() => Game.isGamePlay(), 20, "the challenge");
                break;
            case "log-out":
                Press("btn_Options", "btn_AccessInfo", "tm_Logout", "btn_Yes");
                GameRun.LogIn(takesDailyReward: false);
                break;
            case "end":
                Menu.btn_StoreOpen();
                GameRun.Run(0.5f);
                Restart();
                break;
        }
        Assert.Equal(after, Money);
    }

    [Fact]
    public void Stopped_coins_pay_nothing_and_the_timers_wait()
    {
        int before = Money;
        GameRun.Until(() => Flying > 0, 3, "coins");
        GameRun.Run(0.2f);
        Idle.SetActive(false);
        float counted = Idle.MoneyTime_Bic;
        GameRun.Run(5);
        Idle.SetActive(true);
        Assert.Equal((0, before, counted), (Flying, Money, Idle.MoneyTime_Bic));
        GameRun.Run(5);
        Assert.Equal(before + 2 * Idle.MoneyValue, Money);
    }
}
