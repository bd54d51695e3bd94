using Nightward.Engine;

namespace Nightward.Game;

/// <summary>For control type 2, which has no stick: a button that climbs as long as it is held,
/// shown only on walls. Its key also takes hold of a ladder.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class ClimbButton : Component
{
    public Button btn_Climb = null!;

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player) return;
        if (MoveKeys.Up) manager.Climb_FromFloor(MoveKeys.Left ? EnumList.DIR.Left : MoveKeys.Right ? EnumList.DIR.Right : EnumList.DIR.None);
        btn_Climb.Object.On = manager.sc_Player.isClimb();
        if (!btn_Climb.Object.On) return;
        btn_Climb.HearKey(MoveKeys.Up, MoveKeys.Up);
        if (btn_Climb.Held && manager.GetCtlActive()) manager.Climb_Up();
    }
}
