using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Moves a platform to a place and back, with a rest at both ends.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class PlatformWay : Component
{
    public Vector3 To;

    /// <summary>Of one way.</summary>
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
        Object.Position = PlaceIn(0);
        // a lift passes floors
        if (top) top.FloorNum = Info.GetFloorNum(Object.Position.Y);
    }

    /// <summary>Where it will be in so many seconds.</summary>
    internal Vector3 PlaceIn(float seconds)
    {
        float then = (time + seconds) % (2 * (Seconds + Rest));
        float way = then < Seconds + Rest ? then / Seconds : 1 - (then - Seconds - Rest) / Seconds;
        return Blend.Lerp(from, To, Blend.Soft(way));
    }
}
