namespace Nightward.Engine.Sounds;

/// <summary>Keeps every sample below the ceiling: gives way at once and comes back within a tenth of a second.</summary>
struct Limiter()
{
    public const float Ceiling = 0.95f;
    const float Back = 1 / (0.08f * Clip.Rate);

    float gain = 1;

    public void Play(ref float left, ref float right)
    {
        gain += (1 - gain) * Back;
        float peak = Math.Max(MathF.Abs(left), MathF.Abs(right));
        if (peak * gain > Ceiling) gain = Ceiling / peak;
        left *= gain;
        right *= gain;
    }
}
