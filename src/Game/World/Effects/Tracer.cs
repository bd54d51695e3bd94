using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bright way of a bullet, from the muzzle to where it ended. It thins, and its tail runs after its head.</summary>
public sealed class Tracer : Component
{
    const string Pool = "fx_tracer";
    /// <summary>From where a shot is cast, behind the shooter and at his shoulder, to the end of his gun; and how much nearer to the viewer than any figure.</summary>
    const float Muzzle = 0.5f, Barrel = 0.06f, Front = 0.25f;

    public float Life = 0.1f;
    public Line Core = null!, Halo = null!;

    Vector3 start, end;
    float age, strength;

    /// <summary>`strength` is 1 for a bullet, less for a pellet.</summary>
    public static void Show(Vector3 from, Vector3 way, float length, float strength)
    {
        // all pellets leave the same barrel, and each ends where its own way does
        if (length > Muzzle) Show(from + new Vector3(MathF.CopySign(Muzzle, way.X), Barrel, 0), from + way * length, strength);
    }

    /// <summary>What is left of a pellet behind a body.</summary>
    public static void ShowBehind(Vector3 from, Vector3 way, float body, float length, float strength) => Show(from + way * body, from + way * length, strength);

    static void Show(Vector3 start, Vector3 end, float strength)
    {
        if (PoolManager.Instance.Show_ObjectPool_Obj<Tracer>(Pool, start) is not { } tracer) return;
        (start.Z, end.Z) = (start.Z - Front, end.Z - Front);
        (tracer.start, tracer.end, tracer.age, tracer.strength) = (start, end, 0, strength);
    }

    public override void LateStep()
    {
        float done = age / Life, left = 1 - done;
        Vector3 tail = Blend.Lerp(start, end, done * done);
        Core.SetPoints(tail, end);
        Halo.SetPoints(tail, end);
        Core.Width = 0.024f * strength * left;
        Halo.Width = 0.07f * strength * left;
        age += Clock.Delta;
        if (done >= 1) Object.On = false;
    }
}
