using System.Numerics;
using static Nightward.Engine.Skeleton;

namespace Nightward.Engine;

/// <summary>What a gun that fires shot after shot does to who holds it: each one jerks his shoulder and the gun, no two alike, and his head comes later.
/// A long burst presses him back over his heels, with his shoulders hunched against it, while he wrestles with the gun and sinks into his knees;
/// when it ends he sways ahead, since nothing presses any more.</summary>
sealed class Rattle
{
    const float LongestStep = 1 / 120f, Least = 0.004f;
    /// <summary>Seconds after a shot in which another one belongs to the same burst, and shots until he leans as far as he does.</summary>
    const float Together = 0.26f, Grows = 3;
    /// <summary>How far he tips back about his feet, and how far he hunches against that; how far the gun drags him about, and how often a second.</summary>
    const float Tips = 0.2f, Hunch = 0.18f, Drag = 0.3f, Wrestles = 2.3f;
    /// <summary>How much the head and the gun make of what the trunk does, and how much of it turns him aside.</summary>
    const float Nods = 1.15f, Climbs = 0.9f, Turns = 0.7f;

    /// <summary>How hard the shots of a burst are, one after the other, and to which side each one throws him.</summary>
    static readonly (float Hard, float Aside)[] shots = [(1.35f, 0.8f), (0.7f, -0.7f), (1.1f, 1), (0.8f, 0.3f), (1.3f, -1), (0.6f, 0.8f), (1, -0.5f)];

    Spring trunk, twist, head, gun, press;
    float since = Together, wrestle;
    int shot;
    bool stands;
    /// <summary>1 when he shoots ahead, -1 when behind him.</summary>
    float way;

    internal bool Rests { get; private set; } = true;

    /// <summary>Speed of the trunk, in radians a second; negative from a shot behind him. Who stands leans about his feet, too.</summary>
    internal void Push(float strength, bool onFeet)
    {
        if (since >= Together) (shot, wrestle) = (0, 0);
        var (hard, aside) = shots[shot++ % shots.Length];
        trunk.Speed += strength * hard;
        twist.Speed += strength * aside * Turns;
        gun.Speed += strength * hard * Climbs;
        (since, stands, way, Rests) = (0, onFeet, MathF.Sign(strength), false);
    }

    internal void End() => (trunk, twist, head, gun, press, since, Rests) = (default, default, default, default, default, Together, true);

    internal void Advance(float delta)
    {
        if (Rests) return;
        since += delta;
        wrestle += delta * Wrestles * MathF.Tau;
        float goal = since < Together ? way * MathF.Min(shot / Grows, 1) : 0;
        for (float left = delta; left > 1e-5f; left -= LongestStep)
        {
            float step = MathF.Min(left, LongestStep);
            trunk.Advance(0, 26, 0.34f, step);
            twist.Advance(0, 21, 0.26f, step);
            gun.Advance(0, 38, 0.5f, step);
            head.Advance(trunk.At, 24, 0.24f, step);
            press.Advance(goal, 11, 0.34f, step);
        }
        if (goal == 0 && MathF.Abs(press.At) + MathF.Abs(trunk.At) + MathF.Abs(twist.At) + MathF.Abs(head.At) < Least && MathF.Abs(press.Speed) + MathF.Abs(head.Speed) < 20 * Least) End();
    }

    /// <summary>By how much of his height he is lower: his knees give with each shot.</summary>
    internal float Sinks => stands ? MathF.Abs(press.At) * (0.045f + 0.035f * MathF.Sin(wrestle)) + 0.2f * MathF.Max(trunk.At, 0) : 0;

    internal void Bend(Skeleton skeleton, Span<Quaternion> turns)
    {
        float drag = press.At * Drag * MathF.Sin(wrestle * 0.5f), lean = stands ? drag * 0.3f - press.At * Tips - trunk.At * 0.5f : 0, bend = press.At * Hunch - trunk.At + drag * 0.5f;
        float aside = twist.At + drag;
        turns[skeleton.Rig] *= Back(-lean);
        turns[skeleton.Spine] = Aside(aside) * Back(-bend) * turns[skeleton.Spine];
        skeleton.TurnFromHips(turns, skeleton.Head, Back(0.8f * (lean + bend) + Nods * head.At) * Aside(-0.7f * aside));
        foreach (int arm in skeleton.Arms) skeleton.TurnFromHips(turns, arm, Back(lean + bend + gun.At) * Aside(-aside));
    }
}
