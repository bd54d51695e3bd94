using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How loud the music is, or the effects, wherever the player can choose it.</summary>
public sealed class Volume : Component
{
    public bool OfEffects;
    public Sprite Amount = null!;

    int Loudness
    {
        get => OfEffects ? Sound.Instance.EffectStep : Sound.Instance.BgmStep;
        set
        {
            if (OfEffects) Sound.Instance.EffectStep = value;
            else Sound.Instance.BgmStep = value;
            Shown();
        }
    }

    public override void Shown() => Amount.Fill = (float)Loudness / Sound.VolumeSteps;

    public void btn_Less() => Loudness--;

    public void btn_More() => Loudness++;
}
