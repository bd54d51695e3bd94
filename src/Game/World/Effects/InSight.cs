using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Where a boss's name is in the picture: it stands still over his health bar.</summary>
[Runs(Late = RunsAttribute.Attached)]
public sealed class InSight : Component
{
    /// <summary>The middle of the display of his health, from that of the picture's upper edge, how far over it the name is, how large it is there, and how far
    /// up it goes as he falls, in interface units.</summary>
    const float RowX = -47, RowY = -45, RowAbove = 27, RowSize = 100;
    internal const float RowLeaves = 85;

    /// <summary>How far before him it is: nearer than all that hangs into the picture.</summary>
    const float Nearest = 4;

    /// <summary>The letters start from him, and go on from there.</summary>
    public override void Shown() => LateStep();

    public override void LateStep()
    {
        if (Manager.Instance.go_Camera is not [{ } camera, ..] || Object.GetAbove<BossName>() is not { } label || !label.tm_Target) return;
        float unit = 2 * camera.Size / Interface.Height, row = ui_InGameInfo.BossRowSize;
        Vector3 seen = camera.Object.Position, home = Object.Parent!.Position;
        // so near, the lens would show it farther from the middle, and larger
        Vector3 place = new(seen.X + RowX * unit, seen.Y + camera.Size + (RowY + RowAbove * row + RowLeaves * label.Gone) * unit, home.Z), nearer = camera.Nearer(place, Nearest);
        Object.LocalScale = new(RowSize * row * unit * (camera.Nearer(place + Vector3.UnitX, Nearest).X - nearer.X));
        Object.LocalPosition = new(nearer.X - home.X, nearer.Y - home.Y, -Nearest);
        Get<KeepClear>()!.Size = label.Size;
    }
}
