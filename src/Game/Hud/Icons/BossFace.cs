using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The face of a boss, and what he swings, as the interface sees them: his blow is read there, so the numbers and bars of all others step back before it.</summary>
static class BossFace
{
    /// <summary>From his neck to the middle of his head, and from there to its edges with room for a bar, by his height.</summary>
    const float Middle = 0.18f, Half = 0.34f;

    /// <summary>Whether something lies on it that belongs to the owner of this head, and not to the boss.</summary>
    internal static bool IsUnder(AttachUi viewer, Vector3 place, SceneObject? head)
    {
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            if (!zombie.bBoss || !zombie.isLife() || zombie.GetTm(EnumList.BIP.Head) is not { } neck || head && neck == head) continue;
            if (zombie.Get<KeepClear>() is { } body && body.Corners(viewer) is var (low, high) && Lies(low, high)) return true;
            // he bends down to strike
            Vector3 middle = neck.Position + new Vector3(0, Middle * zombie.Size.Y, 0), half = new(Half * zombie.Size.Y, Half * zombie.Size.Y, 0);
            if (Lies(viewer.GetAttacPos(middle - half), viewer.GetAttacPos(middle + half))) return true;
        }
        return false;

        bool Lies(Vector3 low, Vector3 high) => place.X > low.X && place.X < high.X && place.Y > low.Y && place.Y < high.Y;
    }
}
