using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shakes an interface object around its place, in real time and ever weaker.</summary>
public sealed class ui_Shake : Component
{
    /// <summary>Shakes whenever the object is shown.</summary>
    public bool AutoPlay;
    public float Duration = 0.3f, Power = 8;
    /// <summary>Where it stands at rest; none is the place that it was authored at.</summary>
    public Vector3? LocalPos;
    [NotAuthored] public bool bShake;
    [NotAuthored] public float ShakeTime, ShakeTime_Mul = 1, H_power;

    Vector3 rest;

    public override void Created() => rest = LocalPos ?? Object.LocalPosition;

    public override void Shown()
    {
        Object.LocalPosition = rest;
        bShake = false;
        if (AutoPlay) OnShake();
    }

    public void OnShake() => OnShake(Duration, Power);

    /// <summary>A power below 0 stands for the component's own.</summary>
    public void OnShake(float time, float power)
    {
        bShake = true;
        ShakeTime = 0;
        ShakeTime_Mul = 1 / time;
        H_power = power < 0 ? Power : power;
    }

    public override void Step()
    {
        if (!bShake) return;
        ShakeTime += Clock.RealDelta * ShakeTime_Mul;
        bShake = ShakeTime <= 1;
        Object.LocalPosition = bShake ? rest + Rng.InSphere() * (H_power * (1 - ShakeTime)) : rest;
    }
}
