using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keeps an effect going while the game stands still.</summary>
[Agreed]
public sealed class RealTimeFx : Component
{
    const float Standstill = 0.01f;

    /// <summary>The object's own unless told otherwise.</summary>
    public Effect? fx_;
    [NotAuthored] public bool bInit;

    readonly List<Effect> all = [];

    public override void Shown()
    {
        if (!fx_)
        {
            fx_ = Get<Effect>();
            bInit = true;
        }
        all.Clear();
        if (fx_) fx_.Object.AllBelow(all);
    }

    public override void Step()
    {
        if (Clock.Scale >= Standstill) return;
        foreach (var effect in all)
            if (effect && effect.Object.Active) effect.Advance(Clock.RealDelta);
    }
}
