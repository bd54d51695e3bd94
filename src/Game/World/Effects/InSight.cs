using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Where a boss's name is in the picture. As he enters it fills the free air beside him and above the gunner, and so covers neither; in the
/// fight it stands still over his health bar.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class InSight : Component
{
    /// <summary>What stays free at the picture's sides, and above for the displays, in interface units.</summary>
    const float Side = 36, Top = 84;

    /// <summary>From the middle of a boss to the letters beside him, and from the gunner's feet up to them.</summary>
    const float Beside = 0.78f, Over = 0.72f;

    /// <summary>Of the letters as he enters; in between they take the room that there is.</summary>
    const float Least = 0.9f, Most = 1.4f;

    /// <summary>The middle of the display of his health, from that of the picture's upper edge, how far over it the name is, how large it is there, and how far
    /// up it goes as he falls, in interface units.</summary>
    const float RowX = -47, RowY = -45, RowAbove = 27, RowSize = 100, RowLeaves = 85;

    /// <summary>How far before him the name is: first behind whoever fights and leaps there, then nearer than all that hangs into the picture.</summary>
    const float Before = -0.35f, Nearest = 4;

    const float Follow = 8;

    /// <summary>The middle beside him, from that of the picture, and the size, both as parts of the picture's half height.</summary>
    Vector3 beside;

    public override void Shown() => beside = default;

    public override void LateStep()
    {
        if (Manager.Instance.go_Camera is not [{ } camera, ..] || Object.GetAbove<BossName>() is not { } label || !label.tm_Target) return;
        float unit = 2 * camera.Size / Interface.Height, way = label.Way;
        if (way == 0) FindRoom(label, camera, unit);
        Vector3 seen = camera.Object.Position, home = Object.Parent!.Position;
        float row = ui_InGameInfo.BossRowSize;
        Vector2 there = new(RowX * unit, camera.Size + (RowY + RowAbove * row + RowLeaves * label.Gone) * unit);
        Vector2 at = Blend.Lerp(new Vector2(beside.X, beside.Y) * camera.Size, there, way);
        float size = Blend.Lerp(beside.Z * camera.Size, RowSize * row * unit, way), near = Blend.Lerp(Before, Nearest, way);
        // so near, the lens would show it farther from the middle, and larger
        Vector3 place = new(seen.X + at.X, seen.Y + at.Y, home.Z), nearer = camera.Nearer(place, near);
        Object.LocalScale = new(size * (camera.Nearer(place + Vector3.UnitX, near).X - nearer.X));
        Object.LocalPosition = new(nearer.X - home.X, nearer.Y - home.Y, -near);
        Get<KeepClear>()!.Size = label.Size;
    }

    /// <summary>On the side of him that has more of it.</summary>
    void FindRoom(BossName label, Camera camera, float unit)
    {
        var game = Manager.Instance;
        Vector3 seen = camera.Object.Position, boss = label.tm_Target!.Position;
        float wide = camera.Size * camera.Aspect - Side * unit, aside = boss.X - seen.X, to = aside > 0 ? -1 : 1;
        float near = aside + to * Beside, high = camera.Size - Top * unit, low = (game.sc_Player ? MathF.Max(game.Gunner.Tm.Position.Y, boss.Y) : boss.Y) + Over - seen.Y;
        float size = Math.Clamp(MathF.Min((wide - to * near) / label.Size.X, (high - low) / label.Size.Y), Least, Most);
        Vector3 found = new Vector3(near + to * size * label.Size.X / 2, high - size * label.Size.Y / 2, size) / camera.Size;
        beside = beside.Z == 0 ? found : Blend.Lerp(beside, found, Clock.RealDelta * Follow);
    }
}
