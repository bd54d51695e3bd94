using System.Numerics;

namespace Nightward.Engine;

/// <summary>Flat outlines without holes.</summary>
static class Outline
{
    /// <summary>Positive when the points run counterclockwise.</summary>
    internal static float Area(ReadOnlySpan<Vector2> points)
    {
        float sum = 0;
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 a = points[i], b = points[(i + 1) % points.Length];
            sum += a.X * b.Y - b.X * a.Y;
        }
        return sum / 2;
    }

    /// <summary>Where three or more corners in a row turn alike and a little, they stand for a curve: there it gets more of them, until no edge is farther than `off` from it.</summary>
    internal static Vector2[] Rounded(ReadOnlySpan<Vector2> points, float off)
    {
        const int Rounds = 3;
        var rounded = points.ToArray();
        for (int i = 0, before = 0; i < Rounds && before < rounded.Length; i++)
        {
            before = rounded.Length;
            rounded = Rounder(rounded, off);
        }
        return rounded;
    }

    /// <summary>With one more corner in the middle of each such edge.</summary>
    static Vector2[] Rounder(ReadOnlySpan<Vector2> points, float off)
    {
        const float Least = 0.1f, Most = 0.66f, Alike = 1.8f;
        int count = points.Length;
        Span<float> turns = stackalloc float[count];
        for (int i = 0; i < count; i++)
        {
            Vector2 before = points[i] - points[(i + count - 1) % count], after = points[(i + 1) % count] - points[i];
            turns[i] = MathF.Atan2(before.X * after.Y - before.Y * after.X, Vector2.Dot(before, after));
        }
        var rounded = new List<Vector2>(2 * count);
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            Vector2 way = points[next] - points[i];
            rounded.Add(points[i]);
            if (!Follow(turns[i], turns[next]) || !Follow(turns[(i + count - 1) % count], turns[i]) && !Follow(turns[next], turns[(i + 2) % count])) continue;
            float bulge = MathF.Tan((turns[i] + turns[next]) / 8) / 2;
            if (MathF.Abs(bulge) * way.Length() > off) rounded.Add(points[i] + way / 2 + new Vector2(way.Y, -way.X) * bulge);
        }
        return [.. rounded];

        static bool Follow(float a, float b) => a * b > 0 && MathF.Min(MathF.Abs(a), MathF.Abs(b)) is var least && MathF.Max(MathF.Abs(a), MathF.Abs(b)) is var most
            && least > Least && most < Most && most < Alike * least;
    }

    /// <summary>Which way the corner of a counterclockwise outline points, longer where it is sharp.</summary>
    internal static Vector2 Outward(Vector2[] points, int i)
    {
        Vector2 at = points[i], before = Way(points[(i + points.Length - 1) % points.Length], at), after = Way(at, points[(i + 1) % points.Length]);
        Vector2 way = (before + after) / MathF.Max(1 + Vector2.Dot(before, after), 0.4f);
        return new(way.Y, -way.X);
    }

    /// <summary>Draws a counterclockwise outline in by the width, or by as much of it as it has room for.</summary>
    internal static float Inset(Vector2[] points, float width, out Vector2[] inner)
    {
        inner = new Vector2[points.Length];
        for (int tries = 0; tries < 8; tries++, width *= 0.6f)
        {
            for (int i = 0; i < points.Length; i++) inner[i] = points[i] - Outward(points, i) * width;
            if (IsWithin(points, inner)) return width;
        }
        points.CopyTo(inner, 0);
        return 0;
    }

    /// <summary>The inner outline has all its edges, and none of them crosses another one.</summary>
    static bool IsWithin(Vector2[] points, Vector2[] inner)
    {
        for (int i = 0; i < points.Length; i++)
        {
            int k = (i + 1) % points.Length;
            Vector2 a = inner[i], b = inner[k], edge = points[k] - points[i];
            if (Vector2.Dot(edge, b - a) < 0.1f * edge.LengthSquared() || Side(points[i], points[k], a) < 0 || Side(points[i], points[k], b) < 0) return false;
            for (int j = 0; j < points.Length; j++)
            {
                int l = (j + 1) % points.Length;
                if (Cross(a, b, points[j], points[l]) || j != i && j != k && l != i && Cross(a, b, inner[j], inner[l])) return false;
            }
        }
        return true;
    }

    static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;

    static Vector2 Way(Vector2 from, Vector2 to) => from == to ? Vector2.Zero : Vector2.Normalize(to - from);

    /// <summary>Cuts off one ear after another; wants counterclockwise points.</summary>
    internal static List<(int A, int B, int C)> Triangles(Vector2[] points)
    {
        var made = new List<(int, int, int)>();
        var left = Enumerable.Range(0, points.Length).ToList();
        while (left.Count > 2)
        {
            int ear = left.Count - 1;
            for (int i = 0; i < left.Count; i++)
                if (IsEar(points, left, i))
                {
                    ear = i;
                    break;
                }
            made.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }
        return made;
    }

    static bool IsEar(Vector2[] points, List<int> left, int i)
    {
        int before = left[(i + left.Count - 1) % left.Count], at = left[i], after = left[(i + 1) % left.Count];
        Vector2 a = points[before], b = points[at], c = points[after];
        if (Side(a, b, c) <= 0) return false;
        foreach (int k in left)
            if (k != before && k != at && k != after && Side(a, b, points[k]) >= 0 && Side(b, c, points[k]) >= 0 && Side(c, a, points[k]) >= 0) return false;
        return true;
    }

    static float Side(Vector2 a, Vector2 b, Vector2 p) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
}
