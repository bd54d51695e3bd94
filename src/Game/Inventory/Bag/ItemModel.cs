using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Keeps the figure below it in its middle, as large as fits a box however it is turned.
public sealed class ItemModel : Component
{
    /// Gun metal is too dark for a dark frame.
    static readonly Color lit = new(1.15f, 1.15f, 1.15f);

    /// Of the box's edge.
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
