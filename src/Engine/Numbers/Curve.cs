using System.Numerics;

namespace Nightward.Engine;

/// <summary>An authored curve through (time, value) points, smooth between them; outside its range it holds its end values.</summary>
public sealed class Curve
{
    readonly Vector2[] points;

    public Curve(params Vector2[] points) => this.points = points;

    public float Length => points.Length == 0 ? 0 : points[^1].X;

    public float At(float time)
    {
        if (points.Length == 0) return 0;
        if (time <= points[0].X) return points[0].Y;
        if (time >= points[^1].X) return points[^1].Y;
        int i = 1;
        while (points[i].X < time) i++;
        Vector2 a = points[i - 1], b = points[i];
        float span = b.X - a.X;
        if (span <= 0) return b.Y;
        float t = (time - a.X) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Y + (t3 - 2 * t2 + t) * Slope(i - 1) * span + (3 * t2 - 2 * t3) * b.Y + (t3 - t2) * Slope(i) * span;
    }

    float Slope(int i)
    {
        int from = Math.Max(i - 1, 0), to = Math.Min(i + 1, points.Length - 1);
        float span = points[to].X - points[from].X;
        return span <= 0 ? 0 : (points[to].Y - points[from].Y) / span;
    }
}
