using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keeps the figure below it in its middle, as large as fits a box however it is turned.</summary>
public sealed class ItemModel : Component
{
    /// <summary>Gun metal is too dark for a dark frame.</summary>
    static readonly Color lit = new(1.15f, 1.15f, 1.15f);

    /// <summary>Of the box's edge.</summary>
    public float Size = 68;

    public override void Created()
    {
        var figure = Object.GetBelow<Figure>()!;
        if (figure.Mesh is not { } mesh) return;
        var pose = figure.Object.LocalRotation;
        Vector3[] points = [.. mesh.Positions.Select(point => Vector3.Transform(point, pose))];
        var middle = (points.Aggregate(Vector3.Min) + points.Aggregate(Vector3.Max)) / 2;
        float reach = points.Select(point => point - middle).Max(way => MathF.Max(MathF.Abs(way.Y), (way with { Y = 0 }).Length()));
        float scale = Size / (2 * reach);
        (figure.Object.LocalPosition, figure.Object.LocalScale, figure.Still, figure.Tint) = (-middle * scale, new(scale), true, lit);
    }
}
