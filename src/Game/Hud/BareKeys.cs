using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Keys without a control on the screen: down, and in the first stage every move whose button still waits for its lesson.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class BareKeys : Component
{
    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player || !manager.isGamePlay() || !manager.GetCtlActive() || Clock.Scale == 0) return;
        bool climbs = manager.Gunner.isClimb();
        // on a wall a new press lets go, and there are other controls
        if (MoveKeys.Down && !MoveKeys.Up && !(climbs && Input.WentDown(Actions.LetGo))) manager.Climb_Down();
        if (climbs) return;
        if (manager.IsAwaited(BTNLIST.btn_Jump) && Input.WentDown(Actions.Jump)) manager.btn_Jump();
        if (manager.IsAwaited(BTNLIST.btn_Hammer) && Input.Held(Actions.Hammer)) manager.btn_Hammer();
        if (manager.IsAwaited(BTNLIST.btn_GunAttack0_AutoDir) && Input.Held(Actions.LeftGun)) manager.btn_GunAttack(DIR.None, 0);
    }
}
