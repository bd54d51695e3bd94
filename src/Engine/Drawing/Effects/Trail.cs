using System.Numerics;

namespace Nightward.Engine;

/// <summary>A ribbon that the object leaves behind as it moves.</summary>
public sealed class Trail : Renderer, IAnimated
{
    const int Most = 32;

    static readonly int mark = Marks.Find("line");

    readonly Vector3[] points = new Vector3[Most];
    readonly float[] times = new float[Most];
    int count, first;
    float now;

    /// <summary>In seconds.</summary>
    public float Life = 0.3f;
    public float Width = 0.05f;

    /// <summary>1 for a ribbon of light, 0 for one that covers what is behind it.</summary>
    public float Shine = 1;

    public override void Shown() => Clear();

    /// <summary>Forgets where the object was: call it after a jump.</summary>
    public void Clear() => count = 0;

    public void Animate(float delta, float realDelta)
    {
        now += delta;
        while (count > 0 && now - times[first] > Life)
        {
            first = (first + 1) % Most;
            count--;
        }
        // a point for each part of the life, so that slow and fast frames leave the same ribbon
        if (count > 0 && now - times[(first + count - 1) % Most] < Life / (Most - 2)) return;
        if (count == Most)
        {
            first = (first + 1) % Most;
            count--;
        }
        int i = (first + count++) % Most;
        points[i] = Object.Position;
        times[i] = now;
    }

    internal override void AddQuads()
    {
        Vector3 a = Object.Position, side = Vector3.Zero;
        float fade = 1;
        for (int k = count - 1; k >= 0; k--)
        {
            int i = (first + k) % Most;
            Vector3 b = points[i], way = a - b;
            float length = MathF.Sqrt(way.X * way.X + way.Y * way.Y), next = Math.Clamp(1 - (now - times[i]) / Life, 0, 1);
            if (length < 1e-5f) continue;
            Vector3 turned = new Vector3(way.Y, -way.X, 0) * (Width / 2 / length);
            if (side == Vector3.Zero) side = turned;
            LooseQuads.Add(b - turned * next, b + turned * next, a + side * fade, a - side * fade,
                mark, Tint.WithAlpha(Tint.A * next), Tint.WithAlpha(Tint.A * fade), Shine);
            (a, side, fade) = (b, turned, next);
        }
    }
}
