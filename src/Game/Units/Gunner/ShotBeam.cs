using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The beam of a laser, from the muzzle to the next wall: each shot runs outwards along it as a wave of light. It glows on until the next one,
/// so that steady fire is one beam, or else breaks up; it is gone as soon as the gun points elsewhere.</summary>
public sealed class ShotBeam : GunFlash
{
    const int Joints = 17, NearJoints = 5;
    const float Arm = 0.28f, GunHeight = 0.33f, Mouth = 1, Veils = 0.6f;

    public float Reach = 5.5f, Life = 0.52f, Ebb = 0.24f;
    /// <summary>Its thin core is seen before everybody, its light behind them, but for that at the muzzle: who stands right there would hide that he is shot at.</summary>
    public Line Core = null!, Halo = null!, Near = null!;

    static ShotBeam? latest;
    static SceneObject? stopped;
    static Vector3? stop;
    static UnitZombie? bearer;

    Effect? effect;
    /// <summary>It goes on where the shot before it has left off, and so does the next one.</summary>
    bool follows, isFollowed;

    private protected override float Deeper => 0;

    public override void Created()
    {
        effect = Get<Effect>();
        (Core.Joints, Halo.Joints, Near.Joints) = (new Vector2[Joints], new Vector2[Joints], new Vector2[NearJoints]);
    }

    internal override void Leave(SceneObject gunEnd)
    {
        follows = latest && latest != this && latest.IsOf(gunEnd) && latest.Core.Width > 0;
        if (follows) latest!.isFollowed = true;
        (latest, isFollowed) = (this, false);
        base.Leave(gunEnd);
    }

    /// <summary>Where something holds up the last shot of this gun, or nothing. Who does so with a shield takes that end along.</summary>
    internal static void Stop(SceneObject gunEnd, Vector3? place, UnitZombie? behindShield = null)
    {
        (stopped, stop, bearer) = (gunEnd, place, behindShield);
        if (bearer) stop -= bearer.Tm.Position;
    }

    /// <summary>What is left of this length before that.</summary>
    float Stopped(float length, Vector3 start, Vector3 way)
    {
        // he hides its end, though he leans back
        const float Leans = 0.22f;
        if (stop is not { } end || stopped is not { } gunEnd || !IsOf(gunEnd)) return length;
        if (bearer) end += bearer.Tm.Position + bearer.Figure.Aside + way * Leans;
        return MathF.Min(length, Vector3.Dot(end - start, way));
    }

    public override void LateStep()
    {
        base.LateStep();
        Vector3 way = Object.Right, start = Object.Position;
        // from behind the muzzle, which may be in a wall
        float length = (Rays.Cast(start - way * Arm, way, Reach + Arm, Info.CollType_Bg, out Hit wall) ? wall.Distance : Reach + Arm) - Arm;
        length = Stopped(length, start, way);
        float age = effect ? effect.Time : Life + Ebb;
        bool burns = IsHeld && !isFollowed && length > 0 && age < Life + Ebb;
        const float Before = 0.85f, Behind = -0.85f;
        Vector3 end = start + way * length;
        var seen = Manager.Instance;
        Core.SetPoints(seen.InFront(start, Before), seen.InFront(end, Before));
        Near.SetPoints(Core.Start, seen.InFront(start + way * MathF.Min(length, Mouth), Before));
        Halo.SetPoints(seen.InFront(start, Behind), seen.InFront(end, Behind));
        (Core.Width, Halo.Width, Near.Width, Halo.Power) = (0, 0, 0, 0);
        if (!burns) return;
        (Core.Width, Halo.Width, Near.Width) = (0.042f, 0.26f, 0.13f);
        (Halo.Power, Halo.Reach, Halo.High) = (0.95f, 1.6f, GunHeight);
        Run(age, length, Seen(start, way));
    }

    /// <summary>How far it is to where it has faded: its reach, or the edge of the picture.</summary>
    float Seen(Vector3 start, Vector3 way)
    {
        const float Beyond = 0.02f;
        if (!Manager.Instance.HasCameras) return Reach;
        var camera = Manager.Instance.go_Camera[Manager.WorldCamera];
        float from = camera.ToViewport(start).X, to = camera.ToViewport(start + way * Reach).X, edge = to > from ? 1 + Beyond : -Beyond;
        return Reach * Math.Clamp((edge - from) / (to - from), 0.3f, 1);
    }

    void Run(float age, float length, float seen)
    {
        // the wave's way in a second, what it is ahead of its shot, and how fast it sinks
        const float Speed = 60, Ahead = 0.02f, Sinks = 0.08f, Thread = 0.35f, Crest = 1.2f;
        float time = (float)(Clock.Time % 100), torn = time - age, gone = Math.Clamp((age - Life) / Ebb, 0, 1);
        float glows = 0.76f - 0.16f * MathF.Min(age / Life, 1);
        for (int i = 0; i < Joints; i++)
        {
            float x = length * i / (Joints - 1), since = age + Ahead - x / Speed, far = MathF.Min(x / seen, 1);
            float rest = since >= 0 ? glows : follows ? 0.4f : Thread, wave = since >= 0 ? MathF.Exp(-since / Sinks) : 0;
            // it thins out, and fades only towards its end
            float thin = 1 - 0.6f * far * far, strong = Math.Clamp((1 - far) * 2.5f, 0, 1);
            // at last it breaks up into pieces
            if (gone > 0) strong *= Math.Clamp(1.7f + 0.7f * MathF.Sin(4.1f * x + torn) + 0.6f * MathF.Sin(7.3f * x + 2 * torn) - 3.4f * gone, 0, 1);
            float core = rest + (Crest - rest) * wave, pulse = MathF.Sin(5.5f * x - 52 * time), breath = MathF.Sin(2.9f * x - 27 * time);
            Core.Joints![i] = new(thin * core * (1 + 0.16f * pulse), strong * MathF.Min(0.45f + core, 1));
            Halo.Joints![i] = new(thin * (0.25f + 0.75f * core) * (1 + 0.2f * breath), strong * (0.4f + 0.5f * core) * (1 + 0.15f * breath));
        }
        // it opens from the muzzle on, and closes where something ends it
        Halo.Joints![0].X *= 0.45f + 0.4f * MathF.Exp(-age / Sinks);
        Halo.Joints[^1].X *= 0.4f;
        for (int i = 0; i < NearJoints; i++)
        {
            float part = i / (NearJoints - 1f);
            var there = Halo.Joints[(int)(part * MathF.Min(Mouth / length, 1) * (Joints - 1))];
            Near.Joints![i] = there with { Y = there.Y * Veils * (1 - part) };
        }
    }
}
