using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lets an effect appear and dissolve by a curve over the life of its particles.</summary>
public sealed class fx_AlphaValue : Component
{
    public float DelayTime, StartAlphaValue, EndAlphaValue = 1;
    public Curve Curve = new();

    Material? material;
    Effect? effect;
    float CurveEndTimeMul;

    public override void Shown()
    {
        material = Get<fx_MtlBase>()?.GetMtl();
        effect = Get<Effect>();
        CurveEndTimeMul = effect is { StartLifetime: > 0 } ? 1 / effect.StartLifetime : 1;
    }

    public override void Step()
    {
        if (material is null || !effect) return;
        float time = Math.Max(effect.Time - DelayTime, 0);
        material.Set("_AlphaValaueBase", StartAlphaValue);
        material.Set("_AlphaValaue", EndAlphaValue * Curve.At(time * CurveEndTimeMul));
    }

    public override void Hidden()
    {
        material?.Set("_AlphaValaueBase", 0);
        material?.Set("_AlphaValaue", 0);
    }
}
