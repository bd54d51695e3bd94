namespace Nightward.Engine.Sounds;

/// <summary>Something that a whole sound or instrument runs through, piece by piece, with a memory of what came before.</summary>
abstract class Pedal
{
    public abstract void Play(Span<float> left, Span<float> right);
}
