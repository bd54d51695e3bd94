using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Moves its object along a curve each time it is shown.</summary>
[Agreed]
public sealed class BezierMove : Component
{
    public EnumList.AXISTYPE Type = EnumList.AXISTYPE.World;
    public Vector3 StartPos, Start_BezierDir, EndPos, End_BezierDir;
    /// <summary>In seconds.</summary>
    public float Duration = 1;
    [NotAuthored] public float MoveTime, TimeMul;
    [NotAuthored] public bool bMove;

    public SceneObject Tm => Object;

    public override void Started() => TimeMul = 1 / Duration;

    public override void Shown()
    {
        bMove = true;
        MoveTime = 0;
        if (Type == EnumList.AXISTYPE.Local) Tm.LocalPosition = Vector3.Zero;
        else StartPos = Tm.Position;
    }

    public override void Step()
    {
        if (!bMove) return;
        MoveTime += Clock.Delta * TimeMul;
        Vector2 at = Info.GetBezier_Dir(Flat(StartPos), Flat(Start_BezierDir), Flat(EndPos), Flat(End_BezierDir), Math.Clamp(MoveTime, 0, 1));
        if (Type == EnumList.AXISTYPE.Local) Tm.LocalPosition = new(at, 0);
        else Tm.Position = new(at, 0);
        if (MoveTime > 1) bMove = false;
    }

    static Vector2 Flat(Vector3 v) => new(v.X, v.Y);
}
