using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// The companion's lesson at the first wall of the night market, in the real game.
[Trait("Speed", "Slow")]
public sealed class LessonTests : IDisposable
{
    const string Stage = "NW2_Stage_8";

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static bool CanCall => Manager.Instance.Display!.GetCtlBtn_Active(BTNLIST.btn_D);

    static void Enter()
    {
        StageVisit.Enter(Stage);
        GameRun.Run(2);
        GameRun.Until(() => Scenes.Current == Stage && Manager.Instance.isGamePlay(), 10, "the stage");
    }

    static void StandAtTheWall()
    {
        StageVisit.Stand(21.7f, 0);
        GameRun.Run(0.5f);
    }

    [Fact]
    public void It_brings_the_button_and_stops_the_game_only_the_first_time()
    {
        GameRun.LogIn();
        Enter();
        Assert.False(CanCall);
        StandAtTheWall();
        Assert.Equal((true, 0f), (CanCall, Clock.Scale));

        Clock.Scale = 1;
        Enter();
        Assert.True(CanCall);
        StandAtTheWall();
        Assert.Equal(1, Clock.Scale);
    }
}
