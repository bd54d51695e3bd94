using Nightward.Engine;

namespace Nightward.Game;

/// <summary>For control type 2, which has no stick: a button that climbs as long as it is held,
/// shown on walls and at the foot of what can be climbed.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class ClimbButton : Component
{
    public Button btn_Climb = null!;

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player) return;
        if (MoveKeys.Up || btn_Climb.Held) manager.Climb_FromFloor(MoveKeys.Left ? EnumList.DIR.Left : MoveKeys.Right ? EnumList.DIR.Right : EnumList.DIR.None);
        btn_Climb.Object.On = btn_Climb.Held || manager.Gunner.isClimb() || manager.Gunner.FindWay() == UnitPlayer.WAY.Climb;
        if (!btn_Climb.Object.On) return;
        btn_Climb.HearKey(MoveKeys.Up, MoveKeys.Up);
        if (btn_Climb.Held && manager.GetCtlActive()) manager.Climb_Up();
    }
}
