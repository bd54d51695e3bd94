using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The companion in the night market, from her lesson at its first wall on, in the real game.</summary>
public sealed class LessonTests : IDisposable
{
    const string Stage = "NW2_Stage_8";

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static bool CanCall => Manager.Instance.Display!.GetCtlBtn_Active(BTNLIST.btn_D);

    static void Enter(string stage = Stage)
    {
        StageVisit.Enter(stage);
        GameRun.Run(2);
        GameRun.Until(() => Scenes.Current == stage && Manager.Instance.isGamePlay(), 10, "the stage");
    }

    static void StandAtTheWall()
    {
        StageVisit.Stand(21.7f, 0);
        GameRun.Run(0.5f);
    }

    [Fact]
    public void Her_key_brings_her_once_and_her_ladder_leads_up_the_wall()
    {
        GameRun.LogIn();
        FileSaveLoad.SetTuto(TUTOLIST.GetD, true);
        Enter();
        StandAtTheWall();
        var (dee, gunner) = (Manager.Instance.sc_D!, Manager.Instance.Gunner);
        GameRun.Hit(Actions.Climb.Key, held: 2, after: 0);
        Assert.Equal((false, 0), (dee.Object.On, gunner.FloorNum));

        GameRun.Hit(Actions.Companion.Key, held: 0.1f, after: 0.1f);
        Assert.True(dee.Object.On);
        GameRun.Hit(Actions.Companion.Key, held: 0.1f, after: 2.5f);
        var ladder = Assert.Single(World.All<CreateTree>(), ladder => ladder.Object.Active);
        Assert.Equal((gunner.Tm.Position.X, true), (ladder.Object.Position.X, dee.Tm.Position.X < gunner.Tm.Position.X - 0.4f));
        Input.Feed.KeyDown(Actions.Climb.Key);
        GameRun.Until(() => gunner.Tm.Position.Y > 1, 5, "the top of the ladder");
        Input.Feed.KeyUp(Actions.Climb.Key);
        GameRun.Until(() => !dee.Object.On && Manager.Instance.bBtnD_Active, 40, "the next call");
        Assert.Null(Log.FirstError);
    }

    [Fact]
    public void It_brings_the_button_and_stops_the_game_each_time()
    {
        GameRun.LogIn();
        Enter();
        Assert.False(CanCall);
        Assert.DoesNotContain(World.All<LadderSign>(), sign => sign.Sign.On);
        StandAtTheWall();
        Assert.Equal((true, 0f), (CanCall, Clock.Scale));
        Assert.Contains(World.All<LadderSign>(), sign => sign.Sign.On);

        Clock.Scale = 1;
        Enter();
        Assert.True(CanCall);
        StandAtTheWall();
        Assert.Equal(0, Clock.Scale);

        // who has just called her needs no lesson, and couldn't do what it asks for
        Clock.Scale = 1;
        Enter();
        GameRun.Hit(Actions.Companion.Key, held: 0.1f, after: 0.1f);
        StandAtTheWall();
        Assert.Equal((false, 1f), (Manager.Instance.bBtnD_Active, Clock.Scale));
    }

    [Fact]
    public void She_uses_up_neither_the_cooks_last_line_nor_the_handing_over_of_her_star()
    {
        GameRun.LogIn();
        Enter("NW2_Stage_13");
        StageVisit.Stand(63.2f, 0);
        GameRun.Run(0.5f);
        var line = World.All<Trigger_SpeechBubble>().Single(area => area.Type == UNITTYPE.Npc);
        var handOver = World.All<Trigger_PutShow>().Single(area => area.UnitType == UNITTYPE.Npc && area.GetAreaEnter(63, 0.1f));

        Manager.Instance.btn_D();
        GameRun.Run(1.5f);
        Assert.True(handOver.GetAreaEnter(Manager.Instance.sc_D!.Tm.Position.X, 0.1f));
        Assert.Equal((true, true), (line.Object.On, handOver.bState));
    }

    /// <summary>Whatever the boy is about to do as he gets to the hospital. Missions have no rare star, and there he speaks of none.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_leads_a_human_with_a_star_to_safety_has_the_star(bool mission)
    {
        const int rare = 3;
        GameRun.LogIn();
        var game = Manager.Instance;
        game.StageMission = mission;
        Enter("NW2_Stage_19");
        StageVisit.Stand(6, 0);
        GameRun.Run(0.5f);
        var boy = World.All<UnitNpc>().Single(human => !human.SkillNpc && human.Object.Active);
        StageVisit.Stand(86, 0);
        boy.SetUnitPos(new(85, 0, 0));
        for (int i = 0; i < 10; i++)
        {
            boy.OnShowPlay(i % 2 == 0 ? "idle01" : "run01", true);
            GameRun.Run(GameRun.Frame);
        }
        bool speaks = game.Icons!.sc_SpeechBubble_List.Exists(bubble => bubble.GetActive() && bubble.Label_Speech.Text.Contains("star", StringComparison.Ordinal));
        Assert.Equal((!mission, !mission), (game.GetStageTmpStar(rare), speaks));
    }

    [Fact]
    public void The_doctors_star_is_his_before_the_last_fight_can_hold_her_up()
    {
        GameRun.LogIn();
        Enter("NW2_Stage_20");
        var (game, bot) = (Manager.Instance, new Bot());
        StageVisit.Stand(13, 0);
        GameRun.Run(0.5f);
        int hers = World.All<UnitNpc>().Single(human => human.sc_Star).sc_Star!.StarNum;
        Assert.False(game.GetStageTmpStar(hers));
        GameRun.Until(() =>
        {
            bot.Play(0.05f);
            return game.GetPlayerPosX() > 36;
        }, 120, "the hall");
        bot.Rest();
        Assert.True(game.GetStageTmpStar(hers));
    }
}
