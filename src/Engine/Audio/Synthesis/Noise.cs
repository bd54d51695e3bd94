/*
 * Adds random noise to a layer, drawn from a Dice seeded by the tone, so the same seed gives the
 * same noise. White uses each draw as it comes, while the other colours run it through leaky sums
 * that favour low frequencies.
 */
namespace Nightward.Engine.Sounds;

enum NoiseColour { White, Pink, Brown }

/// <summary>Noise: white hisses, pink rushes, brown rumbles.</summary>
sealed class Noise(NoiseColour colour, float gain) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        var dice = new Dice(tone.Seed);
        float low = 0, middle = 0, high = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float white = dice.Swing();
            switch (colour)
            {
                case NoiseColour.White:
                    sound[i] += gain * white;
                    break;
                case NoiseColour.Pink:
                    // Sums of long, middle and short memory overlap, so the level falls more
                    // gently towards the highs than a single sum would make it.
                    low = 0.99765f * low + white * 0.0990460f;
                    middle = 0.96300f * middle + white * 0.2965164f;
                    high = 0.57000f * high + white * 1.0526913f;
                    sound[i] += gain * 0.3f * (low + middle + high + white * 0.1848f);
                    break;
                default:
                    // Keeps 99.5% of itself at each sample, a memory of about 200 samples (1 /
                    // 0.005), so quick changes mostly cancel out.
                    low = 0.995f * low + white * 0.1f;
                    sound[i] += gain * 1.6f * low;
                    break;
            }
        }
    }
}
