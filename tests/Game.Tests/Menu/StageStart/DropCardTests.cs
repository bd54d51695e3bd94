using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class DropCardTests() : MenuTest(6)
{
    static CardMul_View Cards => Menu.go_UiRoot.GetBelow<CardMul_View>()!;

    static void Open(int x3, int x5)
    {
        Game.SetBaseInfo(BASEINFOTYPE.CardMul2, x3, false);
        Game.SetBaseInfo(BASEINFOTYPE.CardMul3, x5, false);
        GameRun.Tap("btn_Start");
        GameRun.Run(0.5f);
    }

    static int Choose(int card)
    {
        Press($"btn_Card@{card}");
        return Game.ItemDropMul;
    }

    [Fact]
    public void The_chosen_card_is_taken_once_and_goes_into_the_stage()
    {
        Open(2, 2);
        Assert.Equal([2, 4, 0, 4], [Choose(0), Choose(1), Choose(1), Choose(1)]);
        var cards = Cards;
        GameRun.Tap("go_btn_CardStart");
        cards.btn_Start();
        GameRun.Until(Game.isGamePlay, 20, "the play");
        Assert.Equal((2, 1, 4, 0), (Of(BASEINFOTYPE.CardMul2), Of(BASEINFOTYPE.CardMul3), Game.ItemDropMul, Log.Errors));
    }

    [Fact]
    public void Keys_begin_on_the_start_button()
    {
        Game.SetBaseInfo(BASEINFOTYPE.CardMul2, 1, false);
        Hit(Key.Enter);
        GameRun.Run(0.5f);
        Hit(Key.Enter);
        Assert.Equal((true, 1), (Menu.go_ScreenBlack.On, Of(BASEINFOTYPE.CardMul2)));
    }

    [Fact]
    public void No_card_is_played_that_is_missing_or_forgotten_or_meant_for_a_boss()
    {
        Open(1, -3);
        Assert.Equal((2, 2, "0"), (Choose(0), Choose(1), Cards.Label_CardCount[1].Text));
        GameRun.Back();
        Open(1, 0);
        Assert.Equal((-1, 0), (Cards.SelectNum, Game.ItemDropMul));

        Visit(7);
        Open(1, 1);
        Assert.Equal((0, true), (Choose(0), Cards.go_Alarm_Boss.Active));
    }
}
