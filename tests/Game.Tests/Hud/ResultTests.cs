using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// The windows that end a stage, in a stage that was really entered.
public sealed class ResultTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static Manager Manager => Manager.Instance;
    static StageComplete Result => Manager.sc_StageComplete;
    static StageComplete_Reward Reward => Result.sc_StageComplete_Reward;

    static void Enter(int stage = 0, int group = 0)
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
        Again(stage, group);
    }

    static void Again(int stage, int group)
    {
        GameRun.Run(0.5f);
        Menu menu = Manager.sc_Menu!;
        (menu.CurrentNum, menu.CurrentGroupNum) = (stage, group);
        menu.OnGamePlay();
        GameRun.Until(() => Manager.isGamePlay(), 20, "the play");
    }

    static void GiveGun() => Manager.AddItem(0, 0, 0, ZItem.GetNewItem(0, Info.GUNNUM_SMG, 0, 0));

    static void WaitForMenu() => GameRun.Until(() => Scenes.Current == "1_Menu" && Manager.GetMode() == MENU.Map, 10, "the menu");

    [Fact]
    public void Stars_and_goods_are_shown_and_the_menu_stands_at_the_next_stage()
    {
        Enter();
        Manager.AddStar(0);
        Manager.AddStar(2);
        Manager.AddObtainGoods(0, 486);
        Manager.StageComplete(0);
        GameRun.Run(0.5f);
        Assert.Equal((true, false), (Result.go_Star_Nor[0].Active, Result.go_Star_None[1].Active));
        GameRun.Run(1);
        Assert.Equal("X 486", Result.Label_GetMoney.Text);
        bool[] won = [.. Result.go_Star_Nor.Take(3).Select(star => star.Active)], missing = [.. Result.go_Star_None.Select(star => star.Active)];
        Assert.Equal([true, false, true], won);
        Assert.Equal([false, true, false, true], missing);

        GameRun.Tap("go_btn_GoMenu");
        WaitForMenu();
        Assert.Equal((1, 1, 1f), (Manager.sc_Menu!.CurrentNum, Manager.GetMaxStageNum(0), Clock.Scale));
        Assert.False(Result.Object.Active);
        Assert.Equal(0, Log.Errors);
    }
}
