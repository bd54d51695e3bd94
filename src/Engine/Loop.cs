using System.Globalization;

namespace Nightward.Engine;

/// <summary>The frame, in the one order that everything relies on.</summary>
public static class Loop
{
    /// <summary>Set by the window; a headless game draws nothing.</summary>
    public static Action? Draw { get; set; }

    /// <summary>Reads the window's state, keys and pointers at its place in the frame.</summary>
    public static Action? ReadDevices { get; set; }

    public static bool QuitAsked { get; private set; }

    public static void Quit() => QuitAsked = true;

    static Loop()
    {
        Painting.Watch();
        Window.DrawInterface = WidgetPainter.Draw;
    }

    /// <summary>Where a scene asks for it, a long frame is played in several turns, of which the last is drawn.</summary>
    public static void Frame(float realSeconds)
    {
        int turns = Clock.Split(realSeconds);
        for (int turn = 1; turn <= turns; turn++) Turn(turn == 1, turn == turns);
        Storage.Flush();
    }

    static void Turn(bool isFirst, bool isLast)
    {
        Clock.Advance();
        Answers.Deliver();
        if (isFirst) ReadDevices?.Invoke();
        Input.Advance(!isLast);
        while (Clock.TakeFixedStep())
        {
            World.RunStarts();
            World.RunFixedSteps();
        }
        World.RunStarts();
        World.RunSteps();
        Sequences.RunDue();
        World.RunAnimation();
        World.RunStarts();
        World.RunLateSteps();
        Audio.Advance(Clock.RealDelta);
        if (isLast) Draw?.Invoke();
        Sequences.RunEndOfFrame();
        Scenes.ChangeIfAsked();
    }

    /// <summary>Back to an empty world with clocks at 0.</summary>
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
        Num.Shown = NumberFormatInfo.InvariantInfo;
        QuitAsked = false;
    }
}
