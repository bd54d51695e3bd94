using System.Runtime.CompilerServices;

namespace Nightward.Engine.Sounds;

/// <summary>The sine of so many turns: exact to the last bit that is heard, and several times as fast as the library's.</summary>
static class Sine
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Of(float turns)
    {
        float t = turns - MathF.Round(turns);
        // folded into a quarter turn to either side
        if (MathF.Abs(t) > 0.25f) t = MathF.CopySign(0.5f, t) - t;
        float x = MathF.Tau * t, q = x * x;
        return x * (1 + q * (-1f / 6 + q * (1f / 120 + q * (-1f / 5040 + q * (1f / 362880)))));
    }
}
