namespace Nightward.Engine;

/// <summary>What a timed sequence yields to say when it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, Real }

    internal readonly Kind What;
    internal readonly float Time;

    Wait(Kind what, float time = 0) => (What, Time) = (what, time);

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => new(Kind.Frame);

    /// <summary>Scaled seconds; 0 still waits for the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    /// <summary>Real seconds, whatever the time scale; 0 or less costs no frame.</summary>
    public static Wait Real(float seconds) => new(Kind.Real, seconds);
}
