namespace Nightward.Engine;

/// <summary>While it is shown and no camera draws the world, the last picture of it stays, blurred: what a window covers costs no time.</summary>
public sealed class LastPicture : Component
{
    static int shown;

    /// <summary>As of `Blur`.</summary>
    internal const float Blurred = 1;

    internal static bool Stays => shown > 0;

    public override void Shown() => shown++;
    public override void Hidden() => shown--;
}
