using System.Numerics;

namespace Nightward.Engine;

/// Stands at an edge or corner of the screen at any window size; what hangs below it is placed from there.
public sealed class Anchor : Component
{
    Edge edge;

    [Authored] public Edge Edge
    {
        get => edge;
        set
        {
            edge = value;
            if (Object is { Active: true }) Place();
        }
    }

    public override void Shown()
    {
        Screen.Changed += Place;
        Place();
    }

    public override void Hidden() => Screen.Changed -= Place;

    void Place()
    {
        float x = Edge is Edge.Left or Edge.TopLeft or Edge.BottomLeft ? -1 : Edge is Edge.Right or Edge.TopRight or Edge.BottomRight ? 1 : 0;
        float y = Edge is Edge.Bottom or Edge.BottomLeft or Edge.BottomRight ? -1 : Edge is Edge.Top or Edge.TopLeft or Edge.TopRight ? 1 : 0;
        Object.LocalPosition = new(x * Interface.Width / 2, y * Interface.Height / 2, 0);
    }
}
