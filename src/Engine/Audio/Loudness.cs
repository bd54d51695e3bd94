namespace Nightward.Engine.Sounds;

/// <summary>How loud a sound is to the ear, in dB below full scale: treble counts more than bass.</summary>
static class Loudness
{
    /// <summary>The loudest moment: a tenth of a second, which is about what the ear adds up.</summary>
    public static float Peak(ReadOnlySpan<float> left, ReadOnlySpan<float> right) => Measure(left, right, 0.1f, loudest: true);

    /// <summary>A long piece as a whole, its quiet passages left out.</summary>
    public static float Whole(ReadOnlySpan<float> left, ReadOnlySpan<float> right) => Measure(left, right, 0.4f, loudest: false);

    static float Measure(ReadOnlySpan<float> left, ReadOnlySpan<float> right, float window, bool loudest)
    {
        const int Hop = 480;
        int hops = (int)(window * Clip.Rate) / Hop;
        var energies = new double[left.Length / Hop + 1];
        Add(left, energies, Hop);
        Add(right, energies, Hop);

        double highest = 0, sum = 0;
        int counted = 0;
        for (int i = 0; i < energies.Length; i += loudest ? 1 : hops)
        {
            double energy = 0;
            for (int n = i; n < Math.Min(i + hops, energies.Length); n++) energy += energies[n];
            energy /= hops * Hop;
            highest = Math.Max(highest, energy);
            if (energy < 1e-6) continue;
            sum += energy;
            counted++;
        }
        double result = loudest || counted == 0 ? highest : sum / counted;
        return -0.7f + 10 * (float)Math.Log10(result + 1e-12);
    }

    static void Add(ReadOnlySpan<float> side, double[] energies, int hop)
    {
        Filter shelf = default, low = default;
        shelf.Set(38, 0.5f);
        low.Set(2200, 0.7f);
        for (int i = 0; i < side.Length; i++)
        {
            float x = shelf.Next(FilterKind.HighPass, side[i]);
            // 4 dB more above 2 kHz, as the head gathers it
            float heard = x + 0.58f * low.Next(FilterKind.HighPass, x);
            energies[i / hop] += heard * heard;
        }
    }
}
