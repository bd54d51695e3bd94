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

    [Fact]
    public void A_window_shows_all_the_money_and_coins_that_it_overtakes_pay_after_it()
    {
        int before = Money;
        GameRun.Until(() => Flying > 0, 3, "coins");
        Menu.btn_StoreOpen();
        GameRun.Run(1);
        Assert.Equal(before, Money);
        GameRun.Back();
        GameRun.Until(() => Menu.go_ui_Menu.Active, 2, "the map");
        GameRun.Run(0.1f);
        Assert.Equal(before + 2 * Idle.MoneyValue, Money);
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
