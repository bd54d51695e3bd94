using System.Numerics;

namespace Nightward.Engine;

/// All shown widgets: who takes a press, and in which order they are drawn.
public static class Widgets
{
    static readonly List<Widget> shown = [];

    /// Called before the first widget exists, so that none is missed.
    internal static void Watch()
    {
        World.ComponentShown += c =>
        {
            if (c is Widget w) shown.Add(w);
        };
        World.ComponentHidden += c =>
        {
            if (c is Widget w) shown.Remove(w);
        };
    }

    /// The pointer whose event is being handled: a pressed widget asks it who presses.
    public static Pointer? Pointer { get; private set; }

    /// The shown widget of this name that lies on top.
    public static Widget? FindShown(string name) => shown.FindLast(w => w.Object.Name == name);

    /// In pixels from the upper left corner of the window.
    public static Vector2 CenterOf(Widget widget) => default;

    /// The widget that takes a press there, in pixels from the upper left corner.
    public static Widget? At(float x, float y) => null;

    /// Draws the whole interface over the picture of the world.
    public static void Draw() { }
}
