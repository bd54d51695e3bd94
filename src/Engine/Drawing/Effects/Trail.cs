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

    /// <summary>What is swung goes round this point from one moment to the next, not straight on, and by way of above when it goes far.</summary>
    [NotAuthored] public Vector3? Round;

    public override void Shown() => Clear();

    /// <summary>Forgets where the object was: call it after a jump.</summary>
    public void Clear() => count = 0;

    /// <summary>As if it had come by there so many seconds ago: what is seen for the first time at its goal shows its way all the same.</summary>
    public void ComeBy(Vector3 place, float ago)
    {
        if (count == Most) return;
        int i = (first + count++) % Most;
        (points[i], times[i]) = (place, now - ago);
    }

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
        const float Bend = 0.2f;
        Vector3 a = Object.Position, side = Vector3.Zero;
        float fade = 1;
        // it runs out into a point, also while it is younger than its life
        float whole = count > 0 ? Math.Clamp(now - times[first], 1e-5f, Life) : Life;
        for (int k = count - 1; k >= 0; k--)
        {
            int i = (first + k) % Most;
            Vector3 from = a;
            float before = fade, next = Math.Clamp(1 - (now - times[i]) / whole, 0, 1);
            float turn = Round is { } middle ? Turn(from - middle, points[i] - middle) : 0;
            int parts = 1 + (int)(MathF.Abs(turn) / Bend);
            for (int part = 1; part <= parts; part++)
            {
                float t = (float)part / parts;
                Add(ref a, parts == 1 ? points[i] : Around(Round!.Value, from, points[i], turn, t), ref side, ref fade, Blend.Lerp(before, next, t));
            }
        }
    }

    void Add(ref Vector3 a, Vector3 b, ref Vector3 side, ref float fade, float next)
    {
        Vector3 way = a - b;
        float length = MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        if (length < 1e-5f) return;
        Vector3 turned = new Vector3(way.Y, -way.X, 0) * (Width / 2 / length);
        if (side == Vector3.Zero) side = turned;
        LooseQuads.Add(b - turned * next, b + turned * next, a + side * fade, a - side * fade,
            mark, Tint.WithAlpha(Tint.A * next), Tint.WithAlpha(Tint.A * fade), Shine);
        (a, side, fade) = (b, turned, next);
    }

    /// <summary>Between two rare pictures a blow may turn farther than the shorter way would be.</summary>
    internal static float Turn(Vector3 from, Vector3 to)
    {
        const float Far = 1.8f;
        float turn = MathF.Atan2(from.X * to.Y - from.Y * to.X, from.X * to.X + from.Y * to.Y);
        bool below = MathF.Sin(MathF.Atan2(from.Y, from.X) + turn / 2) < 0;
        return below && MathF.Abs(turn) > Far ? turn - MathF.CopySign(MathF.Tau, turn) : turn;
    }

    static Vector3 Around(Vector3 middle, Vector3 from, Vector3 to, float turn, float t)
    {
        Vector2 a = new(from.X - middle.X, from.Y - middle.Y), b = new(to.X - middle.X, to.Y - middle.Y);
        (float sin, float cos) = MathF.SinCos(turn * t);
        // at each of its points it goes square to the middle, so that no two parts meet in a corner
        a *= Blend.Lerp(a.Length(), b.Length(), Blend.Soft(t)) / MathF.Max(a.Length(), 1e-5f);
        return new(middle.X + a.X * cos - a.Y * sin, middle.Y + a.X * sin + a.Y * cos, Blend.Lerp(from.Z, to.Z, t));
    }
}
