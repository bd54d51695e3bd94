using Nightward.Engine;

namespace Nightward.Game;

/// For control type 2, which has no stick: a button that climbs as long as it is held, shown only on walls.
[Runs(Step = RunsAttribute.Controls)]
public sealed class ClimbButton : Component
{
    public Button btn_Climb = null!;

    public override void Step()
    {
        var manager = Manager.Instance;
        btn_Climb.Object.On = manager.sc_Player && manager.sc_Player.isClimb();
        if (!btn_Climb.Object.On) return;
        btn_Climb.HearKey(MoveKeys.Up, MoveKeys.Up);
        if (btn_Climb.Held && manager.GetCtlActive()) manager.Climb_Up();
    }
}
