using System.Numerics;

namespace Nightward.Engine;

/// <summary>The one random generator of the game: a session with the same seed repeats exactly.</summary>
public static class Rng
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>Without the upper bound; equal bounds give that bound.</summary>
    public static int Int(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>Both ends included.</summary>
    public static float Float(float from, float to) => from + (to - from) * (float)(random.NextDouble() * (1.0 + 1e-9));

    public static float Unit() => (float)random.NextDouble();

    public static Vector3 InSphere()
    {
        while (true)
        {
            var p = new Vector3(Float(-1, 1), Float(-1, 1), Float(-1, 1));
            if (p.LengthSquared() <= 1) return p;
        }
    }
}
