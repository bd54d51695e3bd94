using Nightward.Engine;

namespace Nightward.Game;

/// Water: splashes and ripples.
public sealed partial class Trigger_Fx : Component
{
    public bool Player = true, Zombie = true;
    public Box? Coll_DamageArea;
    public bool Fx_AreaIn;
    public string Fx_InName = "";
    public bool Fx_AreaIng = true;
    /// The gunner's, then those of zombies.
    public Hide[] FxMoveList = [], FxIdleList = [];
    public int EventKeyNum;
}
