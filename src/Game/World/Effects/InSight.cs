using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keeps a boss's name whole in the picture, off what stands along its upper edge and in its corners, and off his face.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class InSight : Component
{
    /// <summary>What the display takes at the sides and above, in interface units.</summary>
    const float Side = 104, Top = 108;

    /// <summary>The rectangle, in the object's own space.</summary>
    public Vector2 Middle, Size;

    public override void LateStep()
    {
        if (Manager.Instance.go_Camera is not [{ } camera, ..]) return;
        float unit = 2 * camera.Size / Interface.Height;
        Vector3 home = Object.Parent!.Position, seen = camera.Object.Position;
        var label = Object.GetAbove<BossName>();
        float size = label ? label.Size : 1;
        Object.LocalScale = new(size);
        // one that hangs beside him comes closer as it shrinks: it belongs to him, not to the sky
        float beside = label ? label.PosOffset.X : 0;
        float closer = MathF.Sign(beside) * (1 - size) * Size.X / 2;
        Vector2 stands = new(home.X - seen.X + size * Middle.X, home.Y - seen.Y + size * Middle.Y), name = stands with { X = stands.X - closer };
        float wide = Math.Max(camera.Size * camera.Aspect - Side * unit - size * Size.X / 2, 0), high = camera.Size - Top * unit - size * Size.Y / 2;
        float x = Math.Clamp(name.X, -wide, wide);
        // at the edge a name that hangs beside him changes sides: pushed back it would lie on his face
        if (x != name.X && name.X - 2 * (beside - closer) is var other && Math.Abs(other) <= wide) x = other;
        Object.LocalPosition = new(x - stands.X, Math.Min(name.Y, high) - name.Y, 0);
    }
}
