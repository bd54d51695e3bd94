using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The beam of a laser effect: from the muzzle to the next wall, thinner from frame to frame.</summary>
public sealed class ShotBeam : Component
{
    /// <summary>Where it begins, along the object's +x axis.</summary>
    public float Muzzle = 0.28f;
    public float Reach = 5.5f, Life = 0.2f;
    public Line Core = null!, Halo = null!;

    Effect? effect;

    public override void Created() => effect = Get<Effect>();

    public override void LateStep()
    {
        Vector3 way = Object.Right, start = Object.Position;
        float length = (Rays.Cast(start, way, Reach, Info.CollType_Bg, out Hit wall) ? wall.Distance : Reach) - Muzzle;
        start += way * Muzzle;
        // nearer to the viewer than any figure
        start.Z -= 0.25f;
        float left = effect && length > 0 ? Math.Max(1 - effect.Time / Life, 0) : 0;
        Core.SetPoints(start, start + way * length);
        Halo.SetPoints(start, start + way * length);
        Core.Width = 0.05f * left;
        Halo.Width = 0.2f * left * left;
    }
}
