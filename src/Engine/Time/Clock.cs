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
    public static double Time { get; private set; }
    public static double RealTime { get; private set; }
    public static long Frame { get; private set; }

    /// <summary>Game time stands, whatever `Scale` is set to meanwhile: that speed comes when the hold ends.</summary>
    public static bool Held { get; set; }

    public static float Scale
    {
        get => Held ? 0 : scale;
        set => scale = Math.Max(value, 0);
    }

    internal static void Advance(float realSeconds)
    {
        RealDelta = Math.Clamp(realSeconds, 0, LongestFrame);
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
        owedFixed = 0;
        Delta = RealDelta = 0;
        Time = RealTime = 0;
        Frame = 0;
    }
}
