using System.Numerics;

namespace Nightward.Engine;

/// <summary>A straight line between two points of the world, coloured by its tint and its material's colour.</summary>
public sealed class Line : Renderer
{
    static readonly int mark = Marks.Find("line"), spark = Marks.Find("spark");

    /// <summary>How much wider than its light the mark of a spark is.</summary>
    const float Slim = 1.9f;

    public Vector3 Start, End;
    public float Width = 0.02f;

    /// <summary>What its start has of its width and strength: 0 for something that flies to its end.</summary>
    public float Tail = 1;

    /// <summary>1 for a ray of light, 0 for a line that covers what is behind it.</summary>
    public float Shine;

    /// <summary>What it has of its width and of its strength at joints that lie evenly from its start to its end; without them it is the same all the way.</summary>
    [NotAuthored] public Vector2[]? Joints;

    /// <summary>How brightly it lights the place that it passes, but nobody's side; how far, and how high it is over the ground on which that light lies.</summary>
    [NotAuthored] public float Power, Reach, High;

    public void SetPoints(Vector3 start, Vector3 end)
    {
        Start = start;
        End = end;
    }

    internal override void AddLights()
    {
        const float Apart = 1.7f;
        if (Power <= 0) return;
        int count = 1 + (int)(Vector3.Distance(Start, End) / Apart);
        for (int i = 0; i < count; i++)
        {
            float t = (i + 0.5f) / count, power = Power * (Joints is { } joints ? joints[(int)(t * (joints.Length - 1) + 0.5f)].Y : 1);
            Lights.Add(Blend.Lerp(Start, End, t), new(Tint.R * power, Tint.G * power, Tint.B * power), Reach, hasSide: false, high: High);
        }
    }

    internal override void AddQuads()
    {
        Vector3 way = End - Start;
        float length = MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        if (length < 1e-6f) return;
        Vector3 side = new Vector3(way.Y, -way.X, 0) * (Width / 2 / length);
        var color = Material is { } m ? Tint * m.Color : Tint;
        if (Joints is { } joints)
        {
            for (int i = 1; i < joints.Length; i++)
            {
                Vector2 near = joints[i - 1], far = joints[i];
                if (near.Y <= 0 && far.Y <= 0) continue;
                Vector3 from = Start + way * ((i - 1f) / (joints.Length - 1)), to = Start + way * ((float)i / (joints.Length - 1));
                LooseQuads.Add(from - side * near.X, from + side * near.X, to + side * far.X, to - side * far.X, mark, color.WithAlpha(color.A * near.Y), color.WithAlpha(color.A * far.Y), Shine);
            }
            return;
        }
        // what flies is round before and thin behind
        if (Tail == 0) LooseQuads.Add(Start - side * Slim, Start + side * Slim, End + side * Slim, End - side * Slim, spark, color, color, Shine);
        else LooseQuads.Add(Start - side * Tail, Start + side * Tail, End + side, End - side, mark, color.WithAlpha(color.A * Tail), color, Shine);
    }
}
