namespace Nightward.Engine.Sounds;

/// <summary>One line of a layer: a source adds to what the lines above have made, everything else changes it.</summary>
abstract class Step
{
    public abstract void Apply(Span<float> sound, in Tone tone);
}
