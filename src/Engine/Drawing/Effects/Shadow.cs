using System.Numerics;

namespace Nightward.Engine;

/// <summary>A soft dark spot on the floor below its object: wider and fainter the higher that is.</summary>
public sealed class Shadow : Renderer
{
    const float Start = 0.15f, Farthest = 1.6f, Above = 0.006f;

    static readonly int mark = Marks.Find("glow");

    string floors = "";
    int layers;

    /// <summary>Half the size of the spot.</summary>
    public float Width = 0.34f, Depth = 0.4f;

    /// <summary>Names of the layers whose boxes are floors.</summary>
    [Authored]
    public string Floors
    {
        get => floors;
        set
        {
            floors = value;
            layers = Layers.Mask(value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        }
    }

    internal override void AddQuads()
    {
        var at = Object.Position;
        if (!Rays.Cast(at + new Vector3(0, Start, 0), -Vector3.UnitY, Farthest, layers, out var hit)) return;
        float height = Math.Max(hit.Distance - Start, 0) / Farthest, grow = Object.Scale.Y * (1 + height);
        at.Y = hit.Point.Y + Above;
        LooseQuads.Add(at, new(Width * grow, 0, 0), new(0, 0, Depth * grow), mark, new Color(0, 0, 0, Tint.A * (1 - height)), 0);
    }
}
