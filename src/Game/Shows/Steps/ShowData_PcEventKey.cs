using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Does something to the gunner.
public sealed partial class ShowData_PcEventKey
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public EnumList.SHOWPCENTKEY EventKey;
    public EnumList.TARGETTPYE TargetType;
    public float StartTime, EndTime;
    public bool EndTimeMax;
    public string Txt = "";
    public int Value;
    public Vector3[] v3_Value = new Vector3[2];
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
    public bool BaseAnimation;
}
