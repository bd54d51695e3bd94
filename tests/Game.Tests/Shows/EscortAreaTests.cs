using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// Areas that wait for a human of the stage, in the real game.
[Trait("Speed", "Slow")]
public sealed class EscortAreaTests : IDisposable
{
    const string Stage = "NW2_Stage_13";

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_companion_uses_up_neither_the_cooks_last_line_nor_the_handing_over_of_her_star()
    {
        GameRun.LogIn(false);
        StageVisit.Enter(Stage);
        GameRun.Until(() => Scenes.Current == Stage && Manager.Instance.isGamePlay(), 20, "the stage");
        StageVisit.Stand(63, 0);
        GameRun.Run(0.5f);
        var line = World.All<Trigger_SpeechBubble>().Single(area => area.Type == UNITTYPE.Npc);
        var handOver = World.All<Trigger_PutShow>().Single(area => area.UnitType == UNITTYPE.Npc && area.GetAreaEnter(63, 0.1f));

        Manager.Instance.btn_D();
        GameRun.Run(1.5f);
        Assert.True(handOver.GetAreaEnter(Manager.Instance.sc_D!.Tm.Position.X, 0.1f));
        Assert.Equal((true, true), (line.Object.On, handOver.bState));
    }
}
