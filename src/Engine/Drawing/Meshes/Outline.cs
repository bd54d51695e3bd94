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
