/*
 * Filters a sound one sample at a time. Set works out the coefficients and must come before the
 * first Next, which moves the two state values on; Set leaves those alone, so it can be called
 * again in mid-sound.
 */
namespace Nightward.Engine.Sounds;

enum FilterKind { LowPass, HighPass, BandPass, Peak }

/// <summary>One state-variable filter of 12 dB an octave; its frequency may move while it runs.</summary>
struct Filter
{
    float g, k, a1, a2, a3, lift, first, second;

    public void Set(float frequency, float q, float gain = 0)
    {
        g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, Clip.Rate * 0.45f) / Clip.Rate);
        float amplitude = MathF.Pow(10, gain / 40);
        k = 1 / (q * amplitude);
        // At the centre frequency band is x / k, so Peak yields x times amplitude squared: 6 dB
        // gives 1.41 squared, about 2, and 0 dB makes lift 0 and changes nothing.
        lift = k * (amplitude * amplitude - 1);
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    public float Next(FilterKind kind, float x)
    {
        float v3 = x - second, band = a1 * first + a2 * v3, low = second + a2 * first + a3 * v3;
        first = 2 * band - first;
        second = 2 * low - second;
        return kind switch
        {
            FilterKind.LowPass => low,
            FilterKind.HighPass => x - k * band - low,
            FilterKind.BandPass => k * band,
            _ => x + lift * band,
        };
    }
}
