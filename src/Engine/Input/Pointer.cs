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
    public bool Taken { get; internal set; }

    /// The widget that took the press.
    internal Widget? Owner;
    internal Vector2 Start;
    internal bool Dragged;
}
