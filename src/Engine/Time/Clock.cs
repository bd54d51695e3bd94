namespace Nightward.Engine;

/// <summary>Frame time follows the time scale, real time does not.</summary>
public static class Clock
{
    public const float FixedDelta = 0.02f;
    public const float LongestFrame = 0.1f;

    static float scale = 1;
    static float owedFixed;

    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>Real seconds from one picture to the next. A long frame is played in several turns, and the other deltas are a turn's.</summary>
    public static float FrameDelta { get; private set; }

    public static double Time { get; private set; }
    public static double RealTime { get; private set; }
    public static long Frame { get; private set; }

    /// <summary>A longer frame is played in several turns, while game time goes on. Each scene begins with whole frames.</summary>
    public static float LongestTurn { get; set; } = LongestFrame;

    /// <summary>Game time stands, whatever `Scale` is set to meanwhile: that speed comes when the hold ends.</summary>
    public static bool Held { get; set; }

    public static float Scale
    {
        get => Held ? 0 : scale;
        set => scale = Math.Max(value, 0);
    }

    /// <summary>Begins a frame. Returns in how many turns of the same length it is played.</summary>
    internal static int Split(float realSeconds)
    {
        FrameDelta = Math.Clamp(realSeconds, 0, LongestFrame);
        // a hair more, so that a steady frame isn't split because one came a little late
        int turns = Scale == 0 ? 1 : Math.Max((int)MathF.Ceiling(FrameDelta / (LongestTurn * 1.1f)), 1);
        RealDelta = FrameDelta / turns;
        return turns;
    }

    internal static void Advance()
    {
        Delta = RealDelta * Scale;
        RealTime += RealDelta;
        Time += Delta;
        owedFixed += Delta;
        Frame++;
    }

    internal static bool TakeFixedStep()
    {
        // a hair less than a step, so that five steps of 0.02 fit into a frame of 0.1
        if (owedFixed < FixedDelta - 1e-5f) return false;
        owedFixed = Math.Max(owedFixed - FixedDelta, 0);
        return true;
    }

    internal static void Reset()
    {
        scale = 1;
        Held = false;
        LongestTurn = LongestFrame;
        owedFixed = 0;
        Delta = RealDelta = FrameDelta = 0;
        Time = RealTime = 0;
        Frame = 0;
    }
}
