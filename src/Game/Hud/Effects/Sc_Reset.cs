using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Starts the tweens of its object again.</summary>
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
        if (sc_scale) sc_scale.Play();
        if (sc_Rot) sc_Rot.Play();
        if (sc_Alpha) sc_Alpha.Play();
        if (sc_Pos) sc_Pos.Play();
        if (sc_Color) sc_Color.Play();
    }

    void Init()
    {
        if (bInit) return;
        bInit = true;
        (sc_scale, sc_Rot, sc_Alpha, sc_Pos, sc_Color) = (Get<TweenScale>(), Get<TweenTurn>(), Get<TweenAlpha>(), Get<TweenPosition>(), Get<TweenColor>());
    }
}
