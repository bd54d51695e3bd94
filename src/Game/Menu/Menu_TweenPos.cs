using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Slides a panel in and out.
public sealed partial class Menu_TweenPos : Component
{
    public enum TWEENDIR { Start, End }
    public enum TYPE { Return, OnePlay }

    public TWEENDIR Dir = TWEENDIR.End;
    public TYPE Type = TYPE.OnePlay;
    public Vector3 StartPos, EndPos;
    public float MoveTime = 1, ReturnDelay = 3;
    public bool CurveMove;
    public Curve? curve_MoveValue;
    public SceneObject? Tm;

    public void OnTween(TWEENDIR dir, float delay) => OnTween(dir, false, delay);
    public void OnTween(TWEENDIR dir, bool timeReset, float delay) { }
}
