using System.Numerics;

namespace Nightward.Engine;

/// <summary>Something flat on the interface: a box in interface units around the place of its object.</summary>
public abstract class Widget : Component
{
    [Authored] public virtual float Width { get; set; }
    [Authored] public virtual float Height { get; set; }

    /// <summary>The higher one lies on top and takes the press; among equals it is the one later
    /// in the tree. Counted from the depth of what it stands on.</summary>
    [Authored] public int Depth { get; set; }

    /// <summary>Multiplied with everything that the widget shows.</summary>
    [Authored] public Color Tint { get; set; } = Color.White;

    /// <summary>The tint's own alpha.</summary>
    [Authored]
    public float Alpha
    {
        get => Tint.A;
        set => Tint = Tint.WithAlpha(value);
    }

    /// <summary>The point of the box that stands at the object's place: 0 0 is its lower left corner.</summary>
    [Authored] public virtual Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>The colour that a window is painted in. Whatever stands on it in the interface's blue has this one instead, as bright as it was; the outermost counts.</summary>
    [Authored] public Color Paint { get; set; } = Color.Clear;

    /// <summary>A press on it goes no further: neither to widgets below nor to the world behind.</summary>
    [Authored] public bool Solid { get; set; }

    internal int ShownIndex;
    /// <summary>Pixels for each unit when it was drawn last.</summary>
    internal float DrawnScale;

    internal virtual bool IsDrawn => Enabled;
    internal virtual bool TakesPress => Solid;

    /// <summary>The widget that it stands on.</summary>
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
