using System.Numerics;

namespace Nightward.Engine;

/// <summary>Current in the air: a bright, uneven thread with branches and a halo, which takes another way many times a second.</summary>
static class Arc
{
    const int Parts = 14, Branches = 3, Twigs = 4;
    const float Ways = 16, Thread = 0.03f, Halo = 0.2f;

    static readonly int line = Marks.Find("line"), glow = Marks.Find("glow");

    internal static void Add(in MeshArc arc, in Matrix4x4 place, float scale)
    {
        Vector3 from = Vector3.Transform(arc.From, place), to = Vector3.Transform(arc.To, place), way = to - from;
        int now = (int)(Clock.Time % 1000 * Ways), seed = now * 97 + (int)(from.X * 31);
        // in a fight it steps back with all that stands behind
        float length = way.Length(), power = (0.6f + 0.4f * Noise.Of(seed, 0)) / (1 + 0.6f * ShaderGlobals.GetFloat(ShaderGlobals.Recede));
        Vector3 side = new Vector3(-way.Y, way.X, 0) / MathF.Max(length, 1e-5f) * MathF.Sign(way.X + 1e-5f);
        Color hot = Color.Blend(arc.Color, Color.White, 0.6f).WithAlpha(power), air = arc.Color.WithAlpha(0.45f * power);

        Span<Vector3> points = stackalloc Vector3[Parts + 1];
        for (int i = 0; i <= Parts; i++)
        {
            // wide bends, and small ones on them; at both ends it holds fast
            float t = (float)i / Parts, free = MathF.Min(MathF.Min(t, 1 - t) * 5, 1), bend = 0.13f * Wave(seed, t * 3.5f) + 0.055f * (2 * Noise.Of(seed, 50 + i) - 1),
                along = i is 0 or Parts ? 0 : 0.45f * (Noise.Of(seed, 80 + i) - 0.5f) / Parts;
            points[i] = from + way * (t + along) + side * (free * bend * length + 4 * t * (1 - t) * arc.Rise * scale);
        }
        for (int i = 0; i < Parts; i += 2) Glow(points[i], points[i + 2], Halo * scale, air);
        for (int i = 0; i < Parts; i++) Part(points[i], points[i + 1], Thread * scale * (0.7f + 0.6f * Noise.Of(seed, 20 + i)), hot, 0.1f);
        for (int b = 0; b < Branches; b++) Branch(points[2 + (int)(Noise.Of(seed, 110 + b) * (Parts - 4))], way / length, side, seed + b * 13, length, scale, hot);
        foreach (var end in (ReadOnlySpan<Vector3>)[from, to])
            LooseQuads.Add(end, new(0.16f * scale * power, 0, 0), new(0, 0.16f * scale * power, 0), glow, hot, 1);
    }

    /// <summary>It runs out in the air.</summary>
    static void Branch(Vector3 at, Vector3 ahead, Vector3 side, int seed, float length, float scale, Color color)
    {
        float lean = Noise.Of(seed, 130) * 2 - 1;
        for (int i = 0; i < Twigs; i++)
        {
            Vector3 next = at + (ahead * (lean + 0.9f * (Noise.Of(seed, 140 + i) - 0.5f)) + side * (0.9f * Noise.Of(seed, 150 + i) - 0.1f)) * (0.075f * length);
            Part(at, next, Thread * scale * 0.6f * (1 - 0.2f * i), color.WithAlpha(color.A * (0.85f - 0.2f * i)), 0.1f);
            at = next;
        }
    }

    /// <summary>Runs out to all sides, so that no seam shows where one goes over into the next.</summary>
    static void Glow(Vector3 a, Vector3 b, float width, Color color)
    {
        Vector3 way = b - a, ahead = way * 1.1f;
        LooseQuads.Add((a + b) / 2, new Vector3(way.Y, -way.X, 0) * (width / MathF.Max(way.Length(), 1e-5f)), ahead, glow, color, 1);
    }

    static void Part(Vector3 a, Vector3 b, float width, Color color, float overlap)
    {
        Vector3 way = b - a, side = new Vector3(way.Y, -way.X, 0) * (width / 2 / MathF.Max(way.Length(), 1e-5f));
        way *= overlap / 2;
        LooseQuads.Add(a - way - side, a - way + side, b + way + side, b + way - side, line, color, color, 1);
    }

    static float Wave(int seed, float x)
    {
        int i = (int)x;
        float t = x - i;
        return 2 * Blend.Lerp(Noise.Of(seed, 30 + i), Noise.Of(seed, 31 + i), Blend.Soft(t)) - 1;
    }
}
