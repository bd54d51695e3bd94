using System.Numerics;
using static Nightward.Engine.Skeleton;

namespace Nightward.Engine;

/// <summary>How shots throw about who shoots: his trunk gives way and turns about the gun's shoulder, his head follows later and is the first to be steady again,
/// and his arms keep the gun on its line. Shots that follow each other press him farther back.</summary>
sealed class Recoil
{
    const float LongestStep = 1 / 60f, Least = 0.006f, Most = 0.5f;
    /// <summary>Of what the trunk bends back: how far all of him leans about his feet, how far the shoulders turn, and how much of it the head takes back.</summary>
    const float Lean = 0.44f, Twist = 0.9f, Steady = 1.35f;

    Spring trunk, lean, head;

    internal bool Rests { get; private set; } = true;

    /// <summary>Speed of the trunk, in radians a second. Who stands leans about his feet, too.</summary>
    internal void Push(float strength, bool stands)
    {
        trunk.Speed += strength;
        if (stands) lean.Speed += strength * Lean;
        Rests = false;
    }

    internal void End() => (trunk, lean, head, Rests) = (default, default, default, true);

    internal void Advance(float delta)
    {
        if (Rests) return;
        for (float left = delta; left > 1e-5f; left -= LongestStep)
        {
            float step = MathF.Min(left, LongestStep);
            trunk.Advance(0, 15, 0.5f, step);
            trunk.At = Math.Clamp(trunk.At, -Most, Most);
            lean.Advance(0, 15, 0.5f, step);
            lean.At = Math.Clamp(lean.At, -Most * Lean, Most * Lean);
            head.Advance(trunk.At, 26, 0.4f, step);
        }
        if (MathF.Abs(trunk.At) + MathF.Abs(head.At) < Least && MathF.Abs(trunk.Speed) + MathF.Abs(head.Speed) < 20 * Least) End();
    }

    internal void Bend(Skeleton skeleton, Span<Quaternion> turns)
    {
        turns[skeleton.Rig] *= Back(lean.At);
        turns[skeleton.Spine] = Aside(trunk.At * Twist) * Back(trunk.At) * turns[skeleton.Spine];
        skeleton.TurnFromHips(turns, skeleton.Head, Back(-head.At * Steady) * Aside(-head.At * Twist));
        foreach (int arm in skeleton.Arms) skeleton.TurnFromHips(turns, arm, Back(-trunk.At - lean.At));
    }
}
