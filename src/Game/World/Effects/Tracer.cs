using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bright way of a bullet, from the muzzle to where it ended. However far it goes, it is never longer than a bullet's streak, and it is seen to arrive.</summary>
public sealed class Tracer : Component
{
    const string Pool = "fx_tracer";

    public float Life = 0.1f;
    public Line Core = null!, Halo = null!;

    Vector3 start, end;
    float age, strength;
    /// <summary>Where it begins once the gun is up, which is later in the frame of the shot.</summary>
    SceneObject? muzzle;

    /// <summary>`strength` is 1 for a bullet, less for a pellet.</summary>
    internal static void Show(Vector3 start, Vector3 end, float strength, SceneObject? gunEnd = null)
    {
        if (PoolManager.Instance.Show_ObjectPool_Obj<Tracer>(Pool, start) is not { } tracer) return;
        (tracer.start, tracer.end, tracer.age, tracer.strength, tracer.muzzle) = (start, end, 0, strength, gunEnd);
    }

    public override void LateStep()
    {
        if (age == 0) Begin();
        const float Dash = 0.4f, Longest = 1.1f, Haste = 1.4f;
        float done = age / Life, part = MathF.Min(Dash, Longest / Vector3.Distance(start, end)), at = (1 - part) * MathF.Min(done * Haste, 1);
        Vector3 tail = Blend.Lerp(start, end, at), tip = Blend.Lerp(start, end, at + part);
        Core.SetPoints(tail, tip);
        Halo.SetPoints(tail, tip);
        Core.Width = 0.024f * strength;
        Halo.Width = 0.07f * strength;
        age += Clock.Delta;
        if (done >= 1) Object.On = false;
    }

    void Begin()
    {
        if (muzzle)
        {
            // whoever is hit right before the gun leaves it no way
            if ((end.X - muzzle.Position.X) * (end.X - start.X) > 0) start = muzzle.Position;
            else strength = 0;
            muzzle = null;
        }
        (start, end) = (Manager.Instance.InFront(start), Manager.Instance.InFront(end));
    }
}
