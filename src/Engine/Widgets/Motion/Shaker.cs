using System.Numerics;

namespace Nightward.Engine;

/// Shakes its object in real time, ever weaker. It stands exactly at rest afterwards, however often it was started.
public sealed class Shaker : Component, IAnimated
{
    Vector3 rest;
    float left, length, strength;

    [Authored] public float Power { get; set; } = 8;
    [Authored] public float Seconds { get; set; } = 0.3f;

    public override void Hidden() => Stop();

    public void Shake() => Shake(Seconds, Power);

    public void Shake(float seconds, float power)
    {
        if (left <= 0) rest = Object.LocalPosition;
        (left, length, strength) = (seconds, seconds, power);
    }

    public void Stop()
    {
        if (left <= 0) return;
        left = 0;
        Object.LocalPosition = rest;
    }

    public void Animate(float delta, float realDelta)
    {
        if (left <= 0) return;
        left -= realDelta;
        Object.LocalPosition = left > 0 ? rest + Rng.InSphere() with { Z = 0 } * (strength * left / length) : rest;
    }
}
