using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Slides a panel between two places in real time.</summary>
public sealed class Menu_TweenPos : Component
{
    public enum TWEENDIR { Start, End }
    /// <summary>Return slides back by itself.</summary>
    public enum TYPE { Return, OnePlay }

    public TWEENDIR Dir = TWEENDIR.End;
    public TYPE Type = TYPE.OnePlay;
    public Vector3 StartPos, EndPos;
    /// <summary>0 at the start, 1 at the end.</summary>
    [NotAuthored] public float TweenTime;
    public float MoveTime = 1, ReturnDelay = 3;
    [NotAuthored] public float moveTime_Mul, ReadyTime, EndTime;
    /// <summary>Slides to the end by itself whenever it is shown.</summary>
    public bool OnShow;
    public bool CurveMove;
    public Curve? curve_MoveValue;
    public SceneObject? Tm;
    [NotAuthored] public bool bTween;

    public override void Created()
    {
        moveTime_Mul = 1 / MoveTime;
        if (!Tm) Tm = Object;
    }

    public override void Shown()
    {
        Tm!.LocalPosition = StartPos;
        if (OnShow) OnTween(TWEENDIR.End, true, 0);
    }

    /// <summary>From where the panel is: an order on the way turns it round.</summary>
    public void OnTween(TWEENDIR dir, float delay) => OnTween(dir, false, delay);

    public void OnTween(TWEENDIR dir, bool timeReset, float delay)
    {
        ReadyTime = delay;
        EndTime = 0;
        Dir = dir;
        if (timeReset) TweenTime = 0;
        bTween = true;
    }

    public void Read() { }

    public override void Step()
    {
        if (Type == TYPE.Return) run_Return();
        if (bTween) run_Tween();
    }

    void run_Return()
    {
        EndTime += Clock.RealDelta;
        if (EndTime > ReturnDelay) OnTween(TWEENDIR.Start, 0);
    }

    void run_Tween()
    {
        if (ReadyTime > 0)
        {
            ReadyTime -= Clock.RealDelta;
            return;
        }
        bool forth = Dir == TWEENDIR.End;
        TweenTime += Clock.RealDelta * moveTime_Mul * (forth ? 1 : -1);
        Tm!.LocalPosition = Blend.Lerp(StartPos, EndPos, CurveMove && curve_MoveValue is { } curve ? curve.At(TweenTime) : TweenTime);
        if (forth ? TweenTime < 1 : TweenTime > 0) return;
        TweenTime = forth ? 1 : 0;
        bTween = false;
    }
}
