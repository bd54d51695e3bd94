namespace Nightward.Engine;

/// The game's window. A headless game has none and counts with its size all the same.
public static class Window
{
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;
    public static bool IsOpen { get; private set; }

    /// Drawn after the world, in the window's own pixels.
    public static Action? DrawInterface { get; set; }

    /// For a game without a window.
    public static void Pretend(int width, int height)
    {
        Width = width;
        Height = height;
    }
}
