using Nightward.Engine;

namespace Nightward.Game;

/// Starts the tweens of its object again.
public sealed class Sc_Reset : Component
{
    [NotAuthored] public bool bInit;
    [NotAuthored] public TweenScale? sc_scale;
    [NotAuthored] public TweenTurn? sc_Rot;
    [NotAuthored] public TweenAlpha? sc_Alpha;
    [NotAuthored] public TweenPosition? sc_Pos;
    [NotAuthored] public TweenColor? sc_Color;

    public override void Shown() => OnReset();

    public void OnReset()
    {
        Init();
        sc_scale?.Play();
        sc_Rot?.Play();
        sc_Alpha?.Play();
        sc_Pos?.Play();
        sc_Color?.Play();
    }

    void Init()
    {
        if (bInit) return;
        bInit = true;
        (sc_scale, sc_Rot, sc_Alpha, sc_Pos, sc_Color) = (Get<TweenScale>(), Get<TweenTurn>(), Get<TweenAlpha>(), Get<TweenPosition>(), Get<TweenColor>());
    }
}
