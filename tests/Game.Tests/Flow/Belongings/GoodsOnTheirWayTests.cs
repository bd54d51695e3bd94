using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Whatever ends the play, the player has all that was dropped, and once.</summary>
public sealed class GoodsOnTheirWayTests() : MenuTest(9)
{
    const int Coins = 70, Notes = 8;

    static void Enter()
    {
        Menu.OnGamePlay();
        GameRun.Until(() => Game.isGamePlay(), 20, "the play");
        // he walks on after the win, and would find more
        foreach (Money coin in World.All<Money>()) coin.Object.On = false;
    }

    /// <summary>More coins than there are icons, of which most have still to come.</summary>
    static void Drop()
    {
        Game.SpawnMoney(Coins, 0.03f, Game.Gunner.Tm, default);
        var box = new SceneObject("cash box");
        var gift = new IngameEventList { HitTime = [0, 0], EventList = [EVENTLIST.CashBox, EVENTLIST.CashBox], SoundList = [] };
        Game.OnIngameEvent(box, gift, 0);
        GameRun.Run(0.3f);
    }

    [Theory]
    [InlineData("won")]
    [InlineData("fallen")]
    [InlineData("left")]
    [InlineData("bag")]
    [InlineData("closed")]
    public void Reach_the_player_when_the_play_ends(string how)
    {
        Enter();
        int money = Money, cash = Cash, coin = Game.GetMoneyValue();
        Drop();
        Assert.True(Money < money + Coins * coin);
        switch (how)
        {
            case "won":
                Game.StageComplete(0);
                Assert.Equal(Coins * coin, Game.GetObtatinGoods(0));
                break;
            case "fallen": Game.YouDie(); break;
            case "left": Game.btn_GoMenu(); break;
            case "bag": Game.btn_Open_Bag(); break;
            case "closed": Restart(); break;
        }
        if (how == "left") GameRun.Run(0.1f);
        // after a win his skill adds to it
        Assert.Equal((money + Coins * coin + Game.GetObtatinGoods(2), cash + Notes), (Money, Cash));
        int found = Game.GetObtatinGoods(0);
        if (how == "bag") Game.btn_Close_Bag();
        GameRun.Run(2);
        Assert.Equal((found, cash + Notes), (Game.GetObtatinGoods(0), Cash));
    }
}
