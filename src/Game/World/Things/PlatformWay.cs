using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Moves a platform to a place and back, with a rest at both ends.
[Runs(Step = RunsAttribute.Controls)]
public sealed class PlatformWay : Component
{
    public Vector3 To;

    /// Of one way.
    public float Seconds = 4;
    public float Rest = 1;

    Vector3 from;
    float time;
    Trigger_Link? top;

    public override void Created()
    {
        from = Object.Position;
        top = Object.GetBelow<Trigger_Link>();
    }

    public override void Step()
    {
        time = (time + Clock.Delta) % (2 * (Seconds + Rest));
        float way = time < Seconds + Rest ? time / Seconds : 1 - (time - Seconds - Rest) / Seconds;
        way = Math.Clamp(way, 0, 1);
        Object.Position = Blend.Lerp(from, To, way * way * (3 - 2 * way));
        // a lift passes floors
        if (top) top.FloorNum = Info.GetFloorNum(Object.Position.Y);
    }
}
