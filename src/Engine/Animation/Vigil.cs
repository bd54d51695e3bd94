using System.Numerics;

namespace Nightward.Engine;

/// <summary>What keeps a body alive while its clips hold it still: it breathes, rocks from foot to foot, and its face follows somebody.
/// The less the clip moves it, the more is seen of that. Small bodies do all of it more, or nobody would see it, and a gun goes with the breath.</summary>
sealed class Vigil
{
    const float BreathTime = 1.3f, RockTime = 3.1f, Follow = 0.11f, Settle = 0.16f, Least = 0.01f;
    /// <summary>Radians a second by which a clip turns the trunk and the arms when nothing else is to be seen.</summary>
    const float Busy = 5;
    const float Chest = 0.1f, Shoulders = 0.13f, Rock = 0.03f, Rise = 0.01f, Dip = 0.75f, Waver = 0.045f;
    /// <summary>How much more a person does of it, how much faster, and up to which size one is.</summary>
    const float Lively = 2.2f, Heavy = 1.6f, Short = 1.35f, Person = 1.7f;
    /// <summary>How far the face turns, and the part of it that it turns in the middle of a blow.</summary>
    const float Aside = 1, Down = 0.62f, Up = 0.3f, InBlow = 0.3f;

    float breath, rock, still, aside, down, awake;

    internal bool Rests => awake < Least;

    internal void End() => (still, aside, down, awake) = (0, 0, 0, 0);

    /// <summary>The way goes from the face to what it looks at, as the body sees it, or nowhere. Who walks or runs keeps his eyes on it.</summary>
    internal void Advance(Vector3? way, float stir, bool walks, float size, float delta)
    {
        if (way is null && Rests) return;
        float quick = size < Person ? Short : 1;
        float soon = 1 - MathF.Exp(-delta / Follow), later = 1 - MathF.Exp(-delta / Settle);
        awake += ((way is null ? 0 : 1) - awake) * later;
        still += (1 - Math.Clamp(stir / Busy, 0, 1) - still) * later;
        breath = (breath + quick * delta / BreathTime) % 1;
        rock = (rock + quick * delta / RockTime) % 1;
        if (way is not { } to) return;
        float far = MathF.Sqrt(to.X * to.X + to.Z * to.Z), much = walks ? 1 : InBlow + (1 - InBlow) * still;
        aside += (Math.Clamp(MathF.Atan2(to.X, to.Z), -Aside, Aside) * much - aside) * soon;
        down += (Math.Clamp(MathF.Atan2(-to.Y, far), -Up, Down) * much - down) * soon;
    }

    /// <summary>By how much of its height the body is taller or lower just now.</summary>
    internal float Rises(float size) => awake * still * Much(size) * Rise * MathF.Sin((breath + 0.5f) * MathF.Tau);

    static float Much(float size) => size < Person ? Lively : Heavy;

    internal void Bend(Skeleton skeleton, Span<Quaternion> turns, float size, bool holdsGun)
    {
        float seen = awake * still * Much(size), chest = seen * Chest * MathF.Sin(breath * MathF.Tau), shoulders = seen * Shoulders * MathF.Sin((breath - 0.12f) * MathF.Tau);
        turns[skeleton.Rig] *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, seen * Rock * MathF.Sin(rock * MathF.Tau));
        turns[skeleton.Spine] = About(Vector3.UnitX, chest) * turns[skeleton.Spine];
        skeleton.TurnFromHips(turns, skeleton.Head, About(Vector3.UnitY, awake * aside) * About(Vector3.UnitX, awake * down - chest));
        if (holdsGun)
        {
            // both arms alike, so that no hand leaves it
            var sway = About(Vector3.UnitY, seen * Waver * MathF.Sin(rock * 2 * MathF.Tau)) * About(Vector3.UnitX, -Dip * chest);
            foreach (int arm in skeleton.Arms) skeleton.TurnFromHips(turns, arm, sway);
            return;
        }
        for (int i = 0; i < skeleton.Arms.Length; i++)
            skeleton.TurnFromHips(turns, skeleton.Arms[i], About(Vector3.UnitX, -chest) * About(Vector3.UnitZ, i == 0 ? shoulders : -shoulders));
    }

    static Quaternion About(Vector3 axis, float angle) => Quaternion.CreateFromAxisAngle(axis, angle);
}
