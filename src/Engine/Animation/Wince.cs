using System.Numerics;
using static Nightward.Engine.Skeleton;

namespace Nightward.Engine;

/// <summary>How a hit goes through who takes it: his chest and one shoulder are driven in, the head is flung after them, and all of it is steady again
/// before the next bullet comes. Hips and feet go on with what they do, and the arms swing on as they did.</summary>
sealed class Wince
{
    const float LongestStep = 1 / 120f, Least = 0.004f, Most = 0.6f;
    /// <summary>How far the shoulder goes back, for one that the chest gives way.</summary>
    const float Twist = 1.1f;
    const float Belly = 0.45f, Neck = 0.66f;
    /// <summary>Seconds that are over when it is first seen.</summary>
    const float Begun = 0.012f;
    /// <summary>Radians by which the jaw drops for one of the head.</summary>
    const float Cry = 0.9f;

    /// <summary>How soon a blow has gone through a giant, in seconds.</summary>
    internal const float ThroughGiants = 0.045f;
    const float Heavier = 0.75f;

    /// <summary>What of each hit jerks a giant's head and shoulder at once, while his weight only begins to give way: the first of a burst, and what each
    /// that follows it adds, until it is twice as much. He forgets them within a second.</summary>
    const float Snap = 1.5f, Shrug = 2.3f, Angers = 0.14f;

    Spring chest, twist, head, nod, shrug;
    float anger;
    /// <summary>What is still to reach a giant's chest, shoulder and head.</summary>
    Vector3 due;
    /// <summary>The shoulder that the next one strikes.</summary>
    float side = 1;

    internal bool Rests { get; private set; } = true;

    /// <summary>Speed of the chest, in radians a second; negative from behind. Height goes from 0 at the feet to 1 at the top of the head:
    /// low ones fold him over the place, high ones fling his head.</summary>
    internal void Push(float strength, float height, bool giant)
    {
        float low = Math.Clamp((Belly - height) * 4, 0, 1), high = Math.Clamp((height - Neck) * 5, 0, 1);
        float flung = strength * high;
        strength *= 1 - 1.7f * low;
        float aside = MathF.Abs(strength) * side * Twist;
        (side, Rests) = (-side, false);
        if (giant)
        {
            due += Heavier * new Vector3(strength, aside, flung);
            anger = MathF.Min(anger + Angers, 1);
            float nods = Snap * strength * (1 + anger), shrugs = Shrug * aside / Twist * (1 + anger);
            (nod.Speed, shrug.Speed) = (nod.Speed + nods, shrug.Speed + shrugs);
            (nod.At, shrug.At) = (nod.At + nods * Begun, shrug.At + shrugs * Begun);
            return;
        }
        head.Speed += flung;
        (chest.Speed, twist.Speed) = (chest.Speed + strength, twist.Speed + aside);
        // the picture in which it strikes shows it already
        (chest.At, twist.At, head.At) = (chest.At + strength * Begun, twist.At + aside * Begun, head.At + strength * Begun);
    }

    internal void End() => (chest, twist, head, nod, shrug, due, anger, Rests) = (default, default, default, default, default, default, 0, true);

    /// <summary>The bigger the body, the slower.</summary>
    internal void Advance(float delta, float size, bool isGiant)
    {
        if (Rests) return;
        float slower = 1 / MathF.Sqrt(MathF.Max(size, 1));
        if (isGiant) slower *= Heavier;
        for (float left = delta; left > 1e-5f; left -= LongestStep)
        {
            float step = MathF.Min(left, LongestStep);
            var comes = due * (1 - MathF.Exp(-step / ThroughGiants));
            due -= comes;
            (chest.Speed, twist.Speed, head.Speed) = (chest.Speed + comes.X, twist.Speed + comes.Y, head.Speed + comes.Z);
            chest.Advance(0, 30 * slower, 0.42f, step);
            twist.Advance(0, 30 * slower, 0.42f, step);
            head.Advance(chest.At, 38 * slower, 0.3f, step);
            chest.At = Math.Clamp(chest.At, -Most, Most);
            nod.Advance(0, 28, 0.4f, step);
            shrug.Advance(0, 28, 0.4f, step);
        }
        anger = MathF.Max(anger - delta, 0);
        if (due.LengthSquared() < 1 && anger == 0 && MathF.Abs(chest.At) + MathF.Abs(head.At) + MathF.Abs(twist.At) + MathF.Abs(nod.At) + MathF.Abs(shrug.At) < Least && MathF.Abs(chest.Speed) + MathF.Abs(head.Speed) + MathF.Abs(twist.Speed) < 20 * Least) End();
    }

    internal void Bend(Skeleton skeleton, Span<Quaternion> turns)
    {
        turns[skeleton.Spine] = Aside(twist.At + shrug.At) * Back(chest.At) * turns[skeleton.Spine];
        skeleton.TurnFromHips(turns, skeleton.Head, Back(head.At + nod.At) * Aside(-0.5f * (twist.At + shrug.At)));
        foreach (int arm in skeleton.Arms) skeleton.TurnFromHips(turns, arm, Back(-chest.At) * Aside(-twist.At - shrug.At));
        if (skeleton.Jaw >= 0) turns[skeleton.Jaw] *= Back(-Cry * MathF.Abs(head.At + nod.At));
    }
}
