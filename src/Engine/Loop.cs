namespace Nightward.Engine;

/// The frame, in the one order that everything relies on.
public static class Loop
{
    static readonly List<IAnimated?> animated = [];
    static bool holes;

    /// Set by the window; a headless game draws nothing.
    public static Action? Draw { get; set; }

    /// Reads the window's state, keys and pointers at its place in the frame.
    public static Action? ReadDevices { get; set; }

    public static bool QuitAsked { get; private set; }

    public static void Quit() => QuitAsked = true;

    static Loop()
    {
        Painting.Watch();
        Window.DrawInterface = WidgetPainter.Draw;
        World.ComponentShown += c =>
        {
            if (c is IAnimated a) animated.Add(a);
        };
        World.ComponentHidden += c =>
        {
            if (c is not IAnimated a) return;
            animated[animated.LastIndexOf(a)] = null;
            holes = true;
        };
    }

    public static void Frame(float realSeconds)
    {
        Clock.Advance(realSeconds);
        Answers.Deliver();
        ReadDevices?.Invoke();
        Input.Advance();
        World.RunStarts();
        while (Clock.TakeFixedStep()) World.RunFixedSteps();
        World.RunStarts();
        World.RunSteps();
        Sequences.RunDue();
        Animate();
        World.RunStarts();
        World.RunLateSteps();
        Audio.Advance(Clock.RealDelta);
        Draw?.Invoke();
        Sequences.RunEndOfFrame();
        Scenes.ChangeIfAsked();
        Storage.Flush();
    }

    /// Back to an empty world with clocks at 0.
    public static void Reset()
    {
        World.Clear(true);
        Scenes.Reset();
        Sequences.Clear();
        Answers.Clear();
        Rays.Clear();
        Clock.Reset();
        Audio.Reset();
        Input.Reset();
        QuitAsked = false;
    }

    static void Animate()
    {
        if (holes)
        {
            animated.RemoveAll(static a => a is null);
            holes = false;
        }
        int count = animated.Count;
        for (int i = 0; i < count; i++)
        {
            if (animated[i] is not { } a) continue;
            if (a is Component { Enabled: false }) continue;
            try { a.Animate(Clock.Delta, Clock.RealDelta); }
            catch (Exception error) { Log.Error(error, $"animation of {((Component)a).Where}"); }
        }
    }
}
