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

    public void SetPoints(Vector3 start, Vector3 end)
    {
        Start = start;
        End = end;
    }

    internal override void AddQuads()
    {
        Vector3 way = End - Start;
        float length = MathF.Sqrt(way.X * way.X + way.Y * way.Y);
        if (length < 1e-6f) return;
        Vector3 side = new Vector3(way.Y, -way.X, 0) * (Width / 2 / length);
        var color = Material is { } m ? Tint * m.Color : Tint;
        // what flies is round before and thin behind
        if (Tail == 0) LooseQuads.Add(Start - side * Slim, Start + side * Slim, End + side * Slim, End - side * Slim, spark, color, color, Shine);
        else LooseQuads.Add(Start - side * Tail, Start + side * Tail, End + side, End - side, mark, color.WithAlpha(color.A * Tail), color, Shine);
    }
}
