using System.Numerics;

namespace Nightward.Engine;

/// <summary>Stands at an edge or corner of the screen at any window size; what hangs below it is placed from there.</summary>
public sealed class Anchor : Component, IAnimated
{
    readonly Action place;
    Edge edge;

    public Anchor() => place = Place;

    [Authored]
    public Edge Edge
    {
        get => edge;
        set
        {
            edge = value;
            if (Object is { Active: true }) Place();
        }
    }

    /// <summary>At the edge of the widget above it instead.</summary>
    [Authored] public bool Inside { get; set; }

    /// <summary>How far from there.</summary>
    [Authored] public Vector2 Offset { get; set; }

    public override void Shown()
    {
        Screen.Changed += place;
        Place();
    }

    public override void Hidden() => Screen.Changed -= place;

    /// <summary>The widget above may have another size now.</summary>
    public void Animate(float delta, float realDelta)
    {
        if (Inside) Place();
    }

    void Place()
    {
        float x = Edge is Edge.Left or Edge.TopLeft or Edge.BottomLeft ? 0 : Edge is Edge.Right or Edge.TopRight or Edge.BottomRight ? 1 : 0.5f;
        float y = Edge is Edge.Bottom or Edge.BottomLeft or Edge.BottomRight ? 0 : Edge is Edge.Top or Edge.TopLeft or Edge.TopRight ? 1 : 0.5f;
        var box = Inside && Object.Parent is { } parent && parent.Get<Widget>() is { } below ? below.Box
            : new(-Interface.Width / 2, -Interface.Height / 2, Interface.Width / 2, Interface.Height / 2);
        Object.LocalPosition = new(box.Left + x * box.Width + Offset.X, box.Bottom + y * box.Height + Offset.Y, 0);
    }
}
