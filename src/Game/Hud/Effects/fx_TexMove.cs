using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Moves the picture of an effect and the map that bends it.</summary>
public sealed class fx_TexMove : Component
{
    /// <summary>Time runs through `MoveCurve`.</summary>
    public bool bCurve;
    public Curve MoveCurve = new();
    /// <summary>`Continum` goes on from where the picture is; otherwise its place follows the effect's time.</summary>
    public bool MainTexMove, bMainTexContinum;
    public Vector2 MainTexPos;
    public float MainTexSpeedX = 1, MainTexSpeedY = 1;
    public float UVoffSetValue;
    public bool UVoffSetMove, bUVoffSetContinum;
    public Vector2 UVoffSetPos;
    public float UVoffSetSpeedX = 1, UVoffSetSpeedY = 1;

    Material? myMyl;
    Effect? effect;
    float CurveEndTimeMul;

    public override void Shown() => Init();

    public void Init()
    {
        effect = Get<Effect>();
        myMyl = effect ? Get<fx_MtlBase>()?.GetMtl() : null;
        if (myMyl is null) return;
        CurveEndTimeMul = effect!.StartLifetime > 0 ? 1 / effect.StartLifetime : 1;
        if (bMainTexContinum) myMyl.SetOffset("_MainTex", MainTexPos);
        if (bUVoffSetContinum) myMyl.SetOffset("_OffSetMap", UVoffSetPos);
    }

    public override void Step()
    {
        if (myMyl is null || !effect) return;
        float time = bCurve ? MoveCurve.At(effect.Time * CurveEndTimeMul) : effect.Time;
        if (MainTexMove) Move("_MainTex", bMainTexContinum, MainTexPos, new(MainTexSpeedX, MainTexSpeedY), time);
        myMyl.Set("_OffSetValue", UVoffSetValue);
        if (UVoffSetMove) Move("_OffSetMap", bUVoffSetContinum, UVoffSetPos, new(UVoffSetSpeedX, UVoffSetSpeedY), time);
    }

    void Move(string map, bool goesOn, Vector2 start, Vector2 speed, float time) =>
        myMyl!.SetOffset(map, goesOn ? myMyl.GetOffset(map) + speed * Clock.RealDelta : start + speed * time);

    public override void Hidden()
    {
        myMyl?.Set("_OffSetValue", 0);
        myMyl?.SetOffset("_MainTex", Vector2.Zero);
        myMyl?.SetOffset("_OffSetMap", Vector2.Zero);
    }
}
