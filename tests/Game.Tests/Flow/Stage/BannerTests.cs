using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The end of a boss's stage, in the real game: his death has opened the way out.</summary>
public sealed class BannerTests : IDisposable
{
    const string Stage = "NW2_Stage_7";
    const int Hell = 1;

    readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    static Manager Game => Manager.Instance;

    static void WalkOut(int group, Action? end = null)
    {
        GameRun.LogIn();
        csKey.SetInt(csKey.PP_STAR_MESH, group);
        StageVisit.Enter(Stage, group == Hell);
        Game.SetStageMaxNum(group, Game.GetCurrentStageNum());
        GameRun.Run(2);
        GameRun.Until(() => Scenes.Current == Stage && Game.isGamePlay(), 10, "the stage");
        if (end is null) StageVisit.Stand(64, 1.5f);
        else end();
        GameRun.Until(() => Game.GetMode() == MENU.Logo, 1, "the banner");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(Hell)]
    public void What_is_earned_under_it_counts_and_nobody_dies_there(int group)
    {
        WalkOut(group);
        // from a stage before
        Game.SetBaseInfo(BASEINFOTYPE.StoneRedMail, 5, false);
        Assert.Equal([group == 0, group == Hell], Game.sc_Logo!.go_Logo.Select(card => card.Active));
        int before = Game.GetObtatinGoods(group), stones = ZItem.GetItemKeepCount(6, 6, 0, false), stage = Game.GetCurrentStageNum();
        if (group == 0) Game.SpawnMoney(3, 0, Game.Gunner.Tm, default);
        else Game.SpawnStoneRed(Game.Gunner.Tm, default);
        Game.Gunner.Damage(100_000, DIR.Left, false);
        GameRun.Run(1.5f);
        Assert.Equal((MENU.Logo, true), (Game.GetMode(), Game.Gunner.CurrentHp > 0));
        GameRun.Until(() => Game.sc_StageComplete!.Object.Active, 2, "the result");
        Assert.True(Game.GetObtatinGoods(group) > before);
        Assert.Equal(group == Hell, ZItem.GetItemKeepCount(6, 6, 0, false) > stones);
        Assert.False(Game.sc_StageComplete!.go_StoneRedMail.On, "all of this stage's found room");
        Assert.Equal((stage + 1, null), (Game.GetMaxStageNum(group), Log.FirstError));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whose_game_ends_under_it_has_won(bool killed)
    {
        int money = 0;
        WalkOut(0, () =>
        {
            Data_Manager.Instance.Skill[(int)Skill_Manager.SKILL.Money] = 1;
            Game.PayMoney(1000);
            money = Game.GetBaseInfo(BASEINFOTYPE.Money);
            StageVisit.Stand(64, 1.5f);
        });
        int stage = Game.GetCurrentStageNum();
        if (killed) run.Kill();
        else run.Quit();
        run.Start();
        GameRun.WaitForMenu();
        Assert.Equal(stage + 1, Game.GetMaxStageNum(0));
        Assert.True(Game.GetBaseInfo(BASEINFOTYPE.Money) > money, "what the money skill adds is gone");
    }

    /// <summary>Something strikes him down between the last step and the banner.</summary>
    [Fact]
    public void Who_falls_as_it_comes_has_won_all_the_same()
    {
        WalkOut(0, () =>
        {
            Game.Gunner.Death();
            Game.ShowLogo(0);
        });
        GameRun.Run(0.5f);
        Assert.Null(Widgets.FindShown("btn_Resurrection@0"));
        GameRun.Until(() => Game.sc_StageComplete!.Object.Active, 5, "the result");
    }

    [Fact]
    public void A_show_that_brings_it_in_the_middle_of_play_ends_the_play_and_saves_the_stones()
    {
        WalkOut(Hell, () =>
        {
            Game.AddObtainGoods(1, 5);
            Game.ShowLogo(Hell);
        });
        GameRun.Run(0.1f);
        Assert.False(Game.isGamePlay());
        run.Kill();
        run.Start();
        GameRun.WaitForMenu();
        Assert.Equal(5, ZItem.GetItemKeepCount(6, 6, 0, false));
    }
}
