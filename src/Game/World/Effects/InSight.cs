using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keeps a boss's name whole in the picture and off what stands along its upper edge and in its corners. In the fight it lies
/// under his feet, where neither his face nor a number ever is.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class InSight : Component
{
    /// <summary>What the display takes at the sides, above, and below with its row of keys, in interface units.</summary>
    const float Side = 104, Top = 108, Bottom = 70;

    /// <summary>From his feet down to the small name: the edge of the floor lies between, and the gunner's magazine when he stands there.</summary>
    const float Below = 0.34f;

    /// <summary>How far before him the big name is, and the small one: nearer than all that stands along the picture's lower edge.</summary>
    const float Before = 1.5f, Nearest = 4;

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
        Vector2 stands = new(home.X - seen.X + size * Middle.X, home.Y - seen.Y + size * Middle.Y), name = stands;
        float wide = Math.Max(camera.Size * camera.Aspect - Side * unit - size * Size.X / 2, 0), half = size * Size.Y / 2, high = camera.Size - Top * unit - half;
        bool tag = label && label.IsTag;
        float beside = label && !tag ? label.PosOffset.X : 0, nearer = tag ? Nearest : Before;
        if (tag && label!.tm_Target)
        {
            Vector3 feet = label.tm_Target.Position - seen;
            name = new(feet.X, feet.Y - Below - half);
        }
        float x = Math.Clamp(name.X, -wide, wide);
        // at the edge a name that hangs beside him changes sides: pushed back it would lie on his face
        if (x != name.X && name.X - 2 * beside is var other && Math.Abs(other) <= wide) x = other;
        Vector3 place = new(x + seen.X, Math.Max(Math.Min(name.Y, high), Bottom * unit + half - camera.Size) + seen.Y, home.Z);
        // so near, the lens would show it lower than he stands and farther from the middle
        if (tag) place = camera.Nearer(place, nearer);
        Object.LocalPosition = new(place.X - seen.X - stands.X, place.Y - seen.Y - stands.Y, -nearer);
    }
}
