namespace Nightward.Engine;

/// The game's window. A headless game has none: `Screen` has a size all the same.
public static class Window
{
    public static int Width => Screen.Width;
    public static int Height => Screen.Height;
    public static bool IsOpen { get; private set; }

    /// Drawn after the world, in the window's own pixels.
    public static Action? DrawInterface { get; set; }
}
