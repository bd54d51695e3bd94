using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The key for down, held: it has a button on the screen only while he climbs, and that lets go.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class DownKey : Component
{
    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player || !manager.isGamePlay() || Clock.Scale == 0 || !MoveKeys.Down || MoveKeys.Up) return;
        if (!manager.Gunner.isClimb() || !Input.WentDown(Actions.LetGo)) manager.Climb_Down();
    }
}
