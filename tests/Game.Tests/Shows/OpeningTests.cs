using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The scene before the first stage, in the real game.</summary>
public sealed class OpeningTests : IDisposable
{
    readonly GameRun game = new();

    public OpeningTests()
    {
        GameRun.LogIn();
        Enter();
    }

    public void Dispose() => game.Dispose();

    static void Enter()
    {
        Scenes.Load("NW2_Stage_0");
        AwaitPlay("NW2_Stage_0");
    }

    static void AwaitPlay(string stage)
    {
        GameRun.Until(() => Scenes.Current == stage && Manager.Instance.isGamePlay(), 10, "the stage");
        GameRun.Run(1);
    }

    static void AssertFree()
    {
        var game = Manager.Instance;
        Assert.Equal((UNITACTION.idle, true, true, false), (game.Gunner.MainState, game.Gunner.sc_ShowPlay!.Enabled, game.CtlActive, game.go_Ui[1].On));
        Assert.True(game.go_Ui[0].On);
        Assert.InRange(game.go_Camera[0].Size, Info.CameraSize * 0.85f, Info.CameraSize);
        Assert.DoesNotContain(game.sc_IconList!.sc_SpeechBubble_List, b => b.GetActive());
        Assert.Null(Log.FirstError);
    }

    [Fact]
    public void It_plays_once_and_gives_the_stage_back()
    {
        Assert.Equal(UNITACTION.UpdateOff, Manager.Instance.Gunner.MainState);
        Assert.True(Manager.Instance.go_Camera[0].Size < Info.CameraSize * 0.8f);
        GameRun.Until(() => !Manager.Instance.go_Ui[1].On, 40, "the end of the opening");
        Assert.False(Manager.Instance.Display!.sc_ui_Screen_FadeInOut.Object.On, "the stage was named before");
        GameRun.Run(4);
        AssertFree();
        Enter();
        AssertFree();
    }

    [Fact]
    public void Hell_has_the_same_remarks_but_where_they_would_be_wrong_and_no_lesson_twice()
    {
        GameRun.Back();
        GameRun.Run(4);
        Manager.Instance.SetStageMaxNum(0, 10);
        Manager.Instance.SetGroupNum(1);
        Enter();
        AssertFree();
        // the first remark, which speaks of rain elsewhere, the lesson of the jump, and the radio
        foreach (var (x, talk) in new[] { (6.4f, 322), (8.6f, 322), (10.5f, 24) }) AssertSaid(x, talk);
        // over the radio of the next one they know what they have said there before
        StageVisit.Enter("NW2_Stage_1", inHell: true);
        AwaitPlay("NW2_Stage_1");
        AssertSaid(8.6f, 411);
        Assert.All(Stages.Names, stage => Assert.Empty(Stages.Check(stage)));

        static void AssertSaid(float x, int talk)
        {
            StageVisit.Stand(x, 0);
            GameRun.Run(0.5f);
            Assert.Equal(1, Clock.Scale);
            string line = Text_Localization.GetLocalizationText(Text_Localization.TYPE.Talk, talk, -1);
            Assert.Contains(Manager.Instance.sc_IconList!.sc_SpeechBubble_List, bubble => bubble.GetActive() && bubble.Label_Speech.Text == line);
        }
    }

    [Theory, InlineData(0), InlineData(13.4f)]
    public void It_can_be_left_at_any_moment(float after)
    {
        GameRun.Run(after);
        GameRun.Back();
        GameRun.Run(4);
        Assert.InRange(Manager.Instance.PlayTime, 1, 5);
        AssertFree();
    }

    [Fact]
    public void Who_runs_on_at_once_is_taught_to_shoot_and_no_more_to_run()
    {
        Input.Feed.KeyDown(Actions.MoveRight.Key);
        GameRun.Back();
        GameRun.Until(() => Manager.Instance.CurrentTuto != TUTOLIST.None, 5, "a lesson");
        GameRun.Run(1);
        Assert.Equal((TUTOLIST.Attack_L, true), (Manager.Instance.CurrentTuto, Tuto.Teaches));
    }

    /// <summary>The window lets go of the button then, and the pause lies over it already.</summary>
    [Fact]
    public void Who_leaves_for_another_window_while_he_holds_the_button_that_ends_it_keeps_his_controls()
    {
        var at = Widgets.CenterOf(Widgets.FindShown("go_btn_Skip")!);
        Input.Feed.PointerDown(0, at.X, at.Y);
        GameRun.Run(0.1f);
        Input.Feed.PointerUp(0);
        Screen.Pause(true);
        GameRun.Run(0.1f);
        Screen.Pause(false);
        GameRun.Tap("btn_Play");
        GameRun.Back();
        GameRun.Run(4);
        AssertFree();
    }
}
