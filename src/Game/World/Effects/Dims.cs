using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What lies about gives up some of its light while the dead are near: they are what one has to see then. Before a boss
/// it keeps that, unless it is known that he needs none: there is little of it, and he looks for it.</summary>
public sealed class Dims : Component
{
    /// <summary>So fast comes back what he needs at once.</summary>
    const float Speed = 4;

    /// <summary>What is left of it in a fight, and of its size.</summary>
    public float Left = 0.6f, Size = 1;
    /// <summary>The gunner who lacks what this has for him sees it as it is.</summary>
    public Trigger_PutShow? Gives;

    readonly List<Model> models = [];
    float now;
    Vector3 place, size;

    public override void LateStep()
    {
        if (models.Count == 0)
        {
            Object.AllBelow(models);
            (place, size) = (Object.LocalPosition, Object.LocalScale);
        }
        bool wanted = IsWanted();
        float to = wanted || !Gives && FightFocus.IsBossAbout ? 0 : MathF.Min(ShaderGlobals.GetFloat(ShaderGlobals.Recede), 1);
        if (to == now) return;
        float step = Clock.Delta * (wanted ? Speed : 1 / FightFocus.Fade);
        now = Math.Clamp(to, now - step, now + step);
        float light = 1 - (1 - Left) * now;
        foreach (var model in models) model.Tint = new(light, light, light, model.Tint.A);
        if (Size == 1) return;
        // it stays on the ground, or in the middle of its place
        float left = 1 - (1 - Size) * now;
        Object.LocalPosition = place with { Y = place.Y * left };
        Object.LocalScale = size * left;
    }

    bool IsWanted() => Gives is { } gives && Manager.Instance.sc_Player is { } gunner && gunner && !gives.WaitsFor(gunner);
}
