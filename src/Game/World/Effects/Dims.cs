using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What lies about gives up some of its light while the dead are near: they are what one has to see then.</summary>
public sealed class Dims : Component
{
    /// <summary>What is left of it in a fight.</summary>
    public float Left = 0.6f;

    readonly List<Model> models = [];
    float now = 1;

    public override void LateStep()
    {
        if (models.Count == 0) Object.AllBelow(models);
        float light = 1 - (1 - Left) * MathF.Min(ShaderGlobals.GetFloat(FightFocus.Recede), 1);
        if (light == now) return;
        now = light;
        foreach (var model in models) model.Tint = new(light, light, light, model.Tint.A);
    }
}
