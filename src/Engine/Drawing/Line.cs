using System.Numerics;

namespace Nightward.Engine;

/// A straight line between two points of the world.
public sealed class Line : Renderer
{
    public Vector3 Start, End;
    public float Width = 0.02f;

    public void SetPoints(Vector3 start, Vector3 end)
    {
        Start = start;
        End = end;
    }
}
