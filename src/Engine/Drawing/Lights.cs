using System.Numerics;

namespace Nightward.Engine;

/// <summary>The lights of the picture that is being drawn. Each drawn thing gets those that reach it.</summary>
public static class Lights
{
    /// <summary>How many reach one thing at most: the strongest.</summary>
    internal const int Most = 12;

    /// <summary>A light that gives less than this to a thing is left out.</summary>
    const float Least = 0.008f;

    /// <summary>What a light of colour 1 gives to the surface beside it.</summary>
    const float Bright = 2.3f;

    /// <summary>Below all ground: there lies the pool of a light that has none.</summary>
    const float Nowhere = -1000;

    struct Spot
    {
        internal Vector3 At, Color;
        internal float Reach, Strength, Pool;
        internal bool HasSide;
    }

    static readonly float[] best = new float[Most];
    static readonly int[] chosen = new int[Most];
    static Spot[] all = new Spot[96];
    static int count;

    /// <summary>Called before each picture: whoever keeps lights of its own adds them here.</summary>
    public static event Action? Gather;

    /// <summary>One without a side lights whoever is there, but from all sides alike. One that hangs so high over its ground lays a pool there.</summary>
    public static void Add(Vector3 at, Color color, float reach, float flicker = 0, bool hasSide = true, bool onScenery = true, float high = 0)
    {
        float strength = MathF.Max(color.R, MathF.Max(color.G, color.B));
        if (reach <= 0 || strength <= 0) return;
        if (count == all.Length) Array.Resize(ref all, count * 2);
        if (flicker > 0)
        {
            float t = (float)Clock.Time, seed = at.X * 7.3f + at.Y * 3.1f;
            float wave = MathF.Sin(t * 11 + seed) * MathF.Sin(t * 5.3f + seed * 2) * 0.5f + MathF.Sin(t * 37 + seed) * 0.25f;
            float dim = 1 - flicker * Math.Clamp(0.35f + wave, 0, 1);
            color = new(color.R * dim, color.G * dim, color.B * dim);
        }
        all[count++] = new Spot { At = at, Color = new(color.R, color.G, color.B), Reach = reach, Strength = onScenery ? strength : 0, HasSide = hasSide, Pool = high > 0 ? at.Y - high : Nowhere };
    }

    internal static void Begin()
    {
        count = 0;
        Gather?.Invoke();
    }

    /// <summary>Writes place with 1 / reach, then colour with the height of its pool, of each light that reaches the box. Gives their number.</summary>
    internal static int Select(Vector3 low, Vector3 high, Span<Vector4> into)
    {
        if (count == 0) return 0;
        int found = 0;
        for (int i = 0; i < count; i++)
        {
            ref var spot = ref all[i];
            float dx = MathF.Max(MathF.Max(low.X - spot.At.X, spot.At.X - high.X), 0), dy = MathF.Max(MathF.Max(low.Y - spot.At.Y, spot.At.Y - high.Y), 0);
            float near = 1 - (dx * dx + dy * dy) / (spot.Reach * spot.Reach);
            if (near <= 0) continue;
            float weight = near * near * spot.Strength;
            if (weight < Least) continue;
            int k = found < Most ? found++ : Weakest(weight);
            if (k < 0) continue;
            best[k] = weight;
            chosen[k] = i;
        }
        for (int k = 0; k < found; k++)
        {
            ref var spot = ref all[chosen[k]];
            into[2 * k] = new(spot.At, 1 / spot.Reach);
            into[2 * k + 1] = new(spot.Color * Bright, spot.Pool);
        }
        return found;
    }

    /// <summary>The light that falls on one side of a body. First the way to it in the picture and how far it burns right behind;
    /// then its colour, with its strength up to 1. The strongest counts by far the most, so it goes over from lamp to lamp without a jump.</summary>
    internal static (Vector4 Way, Vector4 Color) Beside(Vector3 feet, float height)
    {
        // it is seen from farther off on a body than on a wall, and a small fire nearly as well as a flash
        const float Farther = 1.25f, Close = 0.2f, Half = 0.2f, Strongest = 1.6f, Clear = 0.75f, Giant = 0.7f;
        Vector2 way = default;
        Vector3 color = default;
        float sum = 0, most = 0;
        for (int i = 0; i < count; i++)
        {
            ref var spot = ref all[i];
            if (!spot.HasSide) continue;
            float reach = spot.Reach * Farther, dx = spot.At.X - feet.X, dy = spot.At.Y - Math.Clamp(spot.At.Y, feet.Y + 0.3f * height, feet.Y + 0.8f * height);
            float away = dx * dx + dy * dy, near = 1 - away / (reach * reach), bright = MathF.Max(spot.Color.X, MathF.Max(spot.Color.Y, spot.Color.Z));
            if (near <= 0 || bright <= 0) continue;
            // what shines within him, as healing does, is for the others to see
            float apart = away + (spot.At.Z - feet.Z) * (spot.At.Z - feet.Z);
            float strength = near * near * near * bright / (bright + Half) * MathF.Min(apart / (Close * Close), 1), weight = strength * strength * strength * strength;
            way += weight / MathF.Sqrt(away + Close * Close) * new Vector2(dx, dy);
            color += weight / bright * spot.Color;
            sum += weight;
            most = MathF.Max(most, strength);
        }
        if (sum < 1e-8f) return default;
        way /= MathF.Max(way.Length(), Clear * sum);
        return (new(way, 1 - MathF.Min(way.Length(), 1), 0), new(color / sum, MathF.Min(Strongest * most, 1) * MathF.Min(Giant / height, 1)));
    }

    /// <summary>What reaches a point from all sides, the light that is everywhere included.</summary>
    internal static Vector3 At(Vector3 p)
    {
        var air = Atmosphere.Now;
        Vector3 sum = new(air.Above.R, air.Above.G, air.Above.B);
        for (int i = 0; i < count; i++)
        {
            ref var spot = ref all[i];
            float dx = p.X - spot.At.X, dy = p.Y - spot.At.Y, near = 1 - (dx * dx + dy * dy) / (spot.Reach * spot.Reach);
            if (near > 0) sum += spot.Color * (near * near * near * near * 0.7f);
        }
        return sum;
    }

    static int Weakest(float weight)
    {
        int weakest = -1;
        for (int k = 0; k < Most; k++)
            if (best[k] < weight)
            {
                weight = best[k];
                weakest = k;
            }
        return weakest;
    }
}
