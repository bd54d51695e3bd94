using System.Numerics;

namespace Nightward.Engine;

/// The dark spot below a living body, smaller and fainter the higher it is above the ground.
static class Shadows
{
    const float Highest = 2;

    static readonly int mark = Marks.Find("shade");

    internal static void Add(SceneObject body)
    {
        int ground = Atmosphere.Now.Ground;
        Vector3 at = body.Position;
        if (ground == 0 || !Rays.Cast(at + new Vector3(0, 0.12f, 0), -Vector3.UnitY, Highest, ground, out var hit)) return;
        float near = 1 - Math.Clamp(at.Y - hit.Point.Y, 0, Highest) / Highest, radius = (0.17f + 0.07f * near) * body.Scale.Y;
        var color = new Color(0.01f, 0.01f, 0.03f, 0.8f * near * near);
        LooseQuads.Add(new(at.X, hit.Point.Y + 0.007f, at.Z), new(radius * 1.25f, 0, 0), new(0, 0, radius * 1.3f), mark, color, 0);
    }
}
