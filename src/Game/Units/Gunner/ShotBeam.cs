using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The beam of a laser: from the muzzle to the next wall, as wide as long as it burns, and gone as soon as the gun points elsewhere.</summary>
public sealed class ShotBeam : GunFlash
{
    const float Arm = 0.28f;

    public float Reach = 5.5f, Life = 0.2f;
    public Line Core = null!, Halo = null!;

    Effect? effect;

    public override void Created() => effect = Get<Effect>();

    public override void LateStep()
    {
        base.LateStep();
        Vector3 way = Object.Right, start = Object.Position;
        // from behind the muzzle, which may be in a wall
        float length = (Rays.Cast(start - way * Arm, way, Reach + Arm, Info.CollType_Bg, out Hit wall) ? wall.Distance : Reach + Arm) - Arm;
        start.Z -= Manager.Front;
        float left = effect && IsHeld && length > 0 ? Math.Max(1 - effect.Time / Life, 0) : 0;
        Core.SetPoints(start, start + way * length);
        Halo.SetPoints(start, start + way * length);
        // its last quarter is its end
        float burns = MathF.Min(left * 4, 1) * (0.75f + 0.25f * left);
        Core.Width = 0.026f * burns;
        Halo.Width = 0.12f * burns;
    }
}
