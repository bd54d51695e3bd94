using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// The line from the gun to where it aims.
public sealed partial class Ik_Line : Component
{
    public enum TYPE { Arc, Line, Bazier }

    public EnumList.CTLTYPE CtlType = EnumList.CTLTYPE.Detail;
    public bool Active = true;
    public Line? sc_LineRenderer;
    public SceneObject tm_LookAt_Attach = null!, tm_LookAt_Dir = null!, tm_LookAt_Point = null!;
    public TYPE Type = TYPE.Line;
    public float Length = 1;
    [NotAuthored] public bool bLine;
    [NotAuthored] public EnumList.DIR LineDir;
    [NotAuthored] public SceneObject? tm_LineStartPoint;

    public void LookAt_Easy_Update(Vector3 pos) { }
    public void SetLineType(TYPE type, float length) => (Type, Length) = (type, length);
    public void LineActive(bool state) { }
    public void SetLineStartPoint(SceneObject tm) => tm_LineStartPoint = tm;
    public void run_CrateLine() { }
}
