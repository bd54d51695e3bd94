using System.Numerics;

namespace Nightward.Engine;

/// <summary>A finger on the screen, or the left mouse button.</summary>
public sealed class Pointer
{
    internal Pointer(int id) => Id = id;

    public int Id { get; }

    /// <summary>Pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; internal set; }

    public bool WentDown { get; internal set; }
    public bool IsHeld { get; internal set; }
    public bool WentUp { get; internal set; }

    /// <summary>A widget took the press: the world behind is closed to it until the next one.</summary>
    public bool Taken => Owner is not null;

    /// <summary>Where it went down.</summary>
    internal Vector2 Start;
    /// <summary>The widget that took the press.</summary>
    internal Widget? Owner;
    internal DragPanel? Scroller;
    /// <summary>The owner was told of the press and will be told of the release.</summary>
    internal bool Told;
    internal bool Dragged;
}
