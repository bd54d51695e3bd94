namespace Nightward.Engine;

/// <summary>The window's picture in pixels. Without a window it has a size all the same.</summary>
public static class Screen
{
    /// <summary>A plain event would copy all its listeners whenever a widget is shown or hidden.</summary>
    static readonly List<Action> placers = [];

    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;

    /// <summary>Minimised or without the focus; also for the one frame in which the player's gamepad is unplugged.</summary>
    public static bool Paused { get; private set; }

    public static bool Minimised { get; set; }

    /// <summary>The size changed: whatever was placed by it is placed again.</summary>
    public static event Action Changed
    {
        add => placers.Add(value);
        remove => placers.Remove(value);
    }

    public static event Action? PauseChanged;

    public static void Resize(int width, int height)
    {
        width = Math.Max(width, 1);
        height = Math.Max(height, 1);
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        foreach (var placer in placers.ToArray()) Tell(placer);
    }

    public static void Pause(bool paused)
    {
        if (paused == Paused) return;
        Paused = paused;
        Tell(PauseChanged);
    }

    static void Tell(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(); }
            catch (Exception error) { Log.Error(error, $"listener {listener.Method.Name} of the screen"); }
        }
    }
}
