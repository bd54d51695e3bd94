using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bright way of a bullet. It hits in the frame of its shot, so it is drawn to its end at once. It stays at the muzzle, wherever the shot throws that, and thins out from there on.</summary>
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

    public override void Hidden() => muzzle = null;

    public override void LateStep()
    {
        const float Longest = 1.1f, Pellets = 0.5f, Stout = 1.5f, Faint = 0.15f, Clear = 0.6f;
        if (age == 0) Begin();
        else if (IsAhead) start = Manager.Instance.InFront(muzzle!.Position);
        // many thin ways that stay would be needles in the air
        float done = age / (strength < 1 ? Life * Pellets : Life), left = 1 - MathF.Min(done, 1);
        Core.SetPoints(start, end);
        Core.Tail = Faint + Clear * left;
        // the glow is only where the bullet is felt
        Halo.SetPoints(Blend.Lerp(end, start, left * MathF.Min(Longest / Vector3.Distance(start, end), 1)), end);
        float width = strength < 1 ? strength : Stout;
        Core.Width = 0.024f * width * (0.4f + 0.6f * left);
        Halo.Width = 0.07f * width * left;
        age += Clock.Delta;
        if (done >= 1) Object.On = false;
    }

    /// <summary>The gun is still this side of where the bullet went.</summary>
    bool IsAhead => muzzle && muzzle!.Active && (end.X - muzzle.Position.X) * (end.X - start.X) > 0;

    void Begin()
    {
        // whoever is hit right before the gun leaves it no way
        if (IsAhead) start = muzzle!.Position;
        else if (muzzle) (strength, muzzle) = (0, null);
        (start, end) = (Manager.Instance.InFront(start), Manager.Instance.InFront(end));
    }
}
