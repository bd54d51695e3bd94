using System.Numerics;

namespace Nightward.Engine;

/// <summary>The way of one foot, or of a hand that crawls, through a cycle: on the ground it moves back exactly as fast as the body moves on.</summary>
sealed class Gait
{
    /// <summary>Share of the cycle on the ground, and when in the cycle the foot comes down.</summary>
    internal float Stance = 0.5f, Phase;
    /// <summary>Height in the air, and how far the heel swings up behind.</summary>
    internal float Lift = 4, Kick;
    /// <summary>Shift of the whole way to the side, up and forward.</summary>
    internal float Aside, Up, Ahead;
    /// <summary>Degrees of the toes up when the heel comes down, and down when they leave.</summary>
    internal float Heel = 15, Toe = 35;

    internal Gait Copy() => (Gait)MemberwiseClone();

    internal void Read(ContentLine line)
    {
        Stance = line.Value("stance", Stance);
        Phase = line.Value("phase", Phase);
        Lift = line.Value("lift", Lift);
        Kick = line.Value("kick", Kick);
        Aside = line.Value("aside", Aside);
        Up = line.Value("up", Up);
        Ahead = line.Value("ahead", Ahead);
        Heel = line.Value("heel", Heel);
        Toe = line.Value("toe", Toe);
    }

    /// <summary>Where the foot is and by how many degrees its toes point down. The time counts cycles.</summary>
    internal (Vector3 Place, float ToesDown) At(float time, float stride)
    {
        float t = time - Phase;
        t -= MathF.Floor(t);
        float reach = stride * Stance / 2;
        if (t < Stance)
        {
            float u = t / Stance;
            float toes = -Heel * MathF.Max(0, 1 - u * 5) + Toe * MathF.Pow(MathF.Max(0, (u - 0.55f) / 0.45f), 1.5f);
            return (new(Aside, Up, Ahead + reach - 2 * reach * u), toes);
        }
        float s = (t - Stance) / (1 - Stance), s2 = s * s, s3 = s2 * s;
        // leaves and lands with the speed of the ground
        float speed = -stride * (1 - Stance);
        float z = (2 * s3 - 3 * s2 + 1) * -reach + (s3 - 2 * s2 + s) * speed + (3 * s2 - 2 * s3) * reach + (s3 - s2) * speed;
        float arc = MathF.Sin(MathF.PI * s), early = arc * (1 - s) * 1.6f;
        float down = s < 0.3f ? Toe * (1 - s) + Kick * 5 * s : Blend.Lerp(Toe * 0.7f + Kick * 1.5f, -Heel, (s - 0.3f) / 0.6f);
        return (new(Aside, Up + Lift * arc + Kick * early, Ahead + z), down);
    }
}
