using System.Numerics;

namespace Nightward.Engine;

/// A finger on the screen, or the left mouse button.
public sealed class Pointer
{
    internal Pointer(int id) => Id = id;

    public int Id { get; }

    /// Pixels from the lower left corner of the window.
    public Vector2 Position { get; internal set; }

    public bool WentDown { get; internal set; }
    public bool IsHeld { get; internal set; }
    public bool WentUp { get; internal set; }

    /// A widget took the press: the world behind is closed to it until the next one.
    public bool Taken => Owner is not null;

    /// Where it went down.
    internal Vector2 Start;
    /// The widget that took the press.
    internal Widget? Owner;
    internal DragPanel? Scroller;
    /// The owner was told of the press and will be told of the release.
    internal bool Told;
    internal bool Dragged;
}
