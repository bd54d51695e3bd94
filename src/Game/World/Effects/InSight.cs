using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keeps a boss's name whole in the picture and off what stands along its upper edge and in its corners. In the fight it stands
/// still beside his health bar.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class InSight : Component
{
    /// <summary>What the display takes at the sides, above, and below with its row of keys, in interface units.</summary>
    const float Side = 104, Top = 108, Bottom = 70;

    /// <summary>Where it ends before his health bar, from the middle of the picture's upper edge.</summary>
    const float RowAside = -18, RowBelow = 29;

    /// <summary>Of the interface in a window that isn't narrow: the letters go by the strip in which they stand.</summary>
    const float HalfHeight = 360;

    /// <summary>How far before him the name is, and in that row: nearer than all that hangs into the picture.</summary>
    const float Before = 1.5f, Nearest = 4;

    /// <summary>The rectangle, in the object's own space.</summary>
    public Vector2 Middle, Size;

    public override void LateStep()
    {
        if (Manager.Instance.go_Camera is not [{ } camera, ..]) return;
        float unit = 2 * camera.Size / Interface.Height;
        Vector3 home = Object.Parent!.Position, seen = camera.Object.Position;
        var label = Object.GetAbove<BossName>();
        if (label && label.IsTag)
        {
            // so near, the lens would show it farther from the middle, and larger
            Vector3 place = new(seen.X + RowAside * unit, seen.Y + camera.Size - RowBelow * unit, home.Z), row = camera.Nearer(place, Nearest);
            float small = label.Size * HalfHeight * unit * (camera.Nearer(place + Vector3.UnitX, Nearest).X - row.X);
            Object.LocalScale = new(small);
            Object.LocalPosition = new(row.X - home.X - small * Middle.X, row.Y - home.Y - small * Middle.Y, -Nearest);
            return;
        }
        float size = label ? label.Size : 1;
        Object.LocalScale = new(size);
        Vector2 stands = new(home.X - seen.X + size * Middle.X, home.Y - seen.Y + size * Middle.Y);
        float wide = Math.Max(camera.Size * camera.Aspect - Side * unit - size * Size.X / 2, 0), half = size * Size.Y / 2, high = camera.Size - Top * unit - half;
        float beside = label ? label.PosOffset.X : 0, x = Math.Clamp(stands.X, -wide, wide);
        // at the edge a name that hangs beside him changes sides: pushed back it would lie on his face
        if (x != stands.X && stands.X - 2 * beside is var other && Math.Abs(other) <= wide) x = other;
        Object.LocalPosition = new(x - stands.X, Math.Max(Math.Min(stands.Y, high), Bottom * unit + half - camera.Size) - stands.Y, -Before);
    }
}
