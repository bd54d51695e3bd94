using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A root of the skill tree is a sprite below the button or piece that draws it.</summary>
static class TreeLine
{
    public static readonly Color Mtl_Line = new(0.78f, 0.53f, 0.3f), Mtl_Line_Gray = new(0.29f, 0.22f, 0.3f);

    /// <summary>Between two points of the group, whatever the size of its owner.</summary>
    public static void Stretch(Sprite line, Vector3 from, Vector3 to)
    {
        var owner = line.Object.Parent!;
        Vector3 way = to - from;
        line.Object.SetLocal(((from + to) / 2 - owner.LocalPosition) / owner.LocalScale.X,
            Turn.Degrees(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X))));
        line.Width = way.Length() / owner.LocalScale.X;
    }
}
