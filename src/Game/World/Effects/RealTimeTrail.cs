using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Names the trail of an object: its own unless told otherwise.</summary>
[Agreed]
public sealed class RealTimeTrail : Component
{
    public Trail? trail;
    [NotAuthored] public bool bInit;

    public override void Shown()
    {
        if (trail) return;
        trail = Get<Trail>();
        bInit = true;
    }
}
