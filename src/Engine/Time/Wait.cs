namespace Nightward.Engine;

/// <summary>What a timed sequence yields to say when it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, Real, EndOfFrame, Routine, Sequence }

    internal readonly Kind What;
    internal readonly float Time;
    internal readonly IEnumerator<Wait>? Inner;
    internal readonly Sequence Other;

    Wait(Kind what, float time = 0, IEnumerator<Wait>? inner = null, Sequence other = default)
    {
        What = what;
        Time = time;
        Inner = inner;
        Other = other;
    }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => new(Kind.Frame);

    /// <summary>Scaled seconds; 0 still waits for the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    /// <summary>Real seconds, whatever the time scale; 0 or less costs no frame.</summary>
    public static Wait Real(float seconds) => new(Kind.Real, seconds);

    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Runs the routine inside this sequence; one that ends at once costs no frame.</summary>
    public static Wait For(IEnumerator<Wait> routine) => new(Kind.Routine, 0, routine);

    /// <summary>Until another sequence has ended.</summary>
    public static Wait For(Sequence? sequence) => new(Kind.Sequence, other: sequence ?? default);
}
