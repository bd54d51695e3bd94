using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The line from the gun to where it aims, and the pivot that carries the aim along with the gun.</summary>
[Agreed]
public sealed class Ik_Line : Component
{
    public enum TYPE { Arc, Line, Bazier }

    /// <summary>The line is drawn for `Detail` only.</summary>
    public EnumList.CTLTYPE CtlType = EnumList.CTLTYPE.Detail;
    /// <summary>The pivot follows the gun.</summary>
    public bool Active = true;
    public Line? sc_LineRenderer;
    public SceneObject tm_LookAt_Attach = null!, tm_LookAt_Dir = null!, tm_LookAt_Point = null!;
    public TYPE Type = TYPE.Line;
    public float Length = 1;
    [NotAuthored] public bool bLine;
    [NotAuthored] public EnumList.DIR LineDir;
    [NotAuthored] public SceneObject? tm_LineStartPoint;
    [NotAuthored] public Hit RayHit3D;

    public override void LateStep()
    {
        if (Active) tm_LookAt_Dir.Position = tm_LookAt_Attach.Position;
    }

    public void LookAt_Easy_Update(Vector3 pos) => tm_LookAt_Dir.LookAt(pos);

    public void SetLineType(TYPE type, float length) => (Type, Length) = (type, length);

    public void LineActive(bool state)
    {
        bLine = state;
        if (sc_LineRenderer) sc_LineRenderer.Enabled = state;
    }

    public void SetLineStartPoint(SceneObject tm) => tm_LineStartPoint = tm;

    /// <summary>Up to the first thing in the way.</summary>
    public void run_CrateLine()
    {
        if (CtlType != EnumList.CTLTYPE.Detail || !bLine || !tm_LineStartPoint || Type != TYPE.Line || !sc_LineRenderer) return;
        Vector3 start = tm_LineStartPoint.Position, dir = tm_LookAt_Point.Position - tm_LookAt_Dir.Position;
        dir = dir == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(dir);
        if (LineDir == EnumList.DIR.Left) dir.X = -1;
        bool hits = Rays.Cast(start, dir, Length, Info.CollType_CreateLine, out RayHit3D);
        sc_LineRenderer.SetPoints(start with { Z = 0 }, hits ? RayHit3D.Point with { Z = 0 } : start + dir * Length);
    }
}
