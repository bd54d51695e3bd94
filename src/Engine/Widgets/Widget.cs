using System.Numerics;

namespace Nightward.Engine;

/// Something flat on the interface: a box in interface units around the place of its object.
public abstract class Widget : Component
{
    [Authored] public virtual float Width { get; set; }
    [Authored] public virtual float Height { get; set; }

    /// The higher one lies on top and takes the press; among equals it is the one later in the tree. Counted from the depth of what it stands on.
    [Authored] public int Depth { get; set; }

    /// Multiplied with everything that the widget shows.
    [Authored] public Color Tint { get; set; } = Color.White;

    /// The tint's own alpha.
    [Authored]
    public float Alpha
    {
        get => Tint.A;
        set => Tint = Tint.WithAlpha(value);
    }

    /// The point of the box that stands at the object's place: 0 0 is its lower left corner.
    [Authored] public virtual Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// A press on it goes no further: neither to widgets below nor to the world behind.
    [Authored] public bool Solid { get; set; }

    internal int ShownIndex;
    /// Pixels for each unit when it was drawn last.
    internal float DrawnScale;

    internal virtual bool IsDrawn => Enabled;
    internal virtual bool TakesPress => Solid;

    /// The widget that it stands on.
    internal Widget? Holder => Object.Parent is { } parent ? parent.Get<Widget>() : null;

    internal Area Box
    {
        get
        {
            float left = -Pivot.X * Width, bottom = -Pivot.Y * Height;
            return new(left, bottom, left + Width, bottom + Height);
        }
    }
}
