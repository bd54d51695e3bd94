using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Does something to the game or the stage.
public sealed partial class ShowData_EventKey
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public EnumList.SHOWEVENTKEY EventKey;
    public EnumList.TARGETTPYE TargetType;
    public float StartTime, EndTime;
    public bool EndTimeMax;
    public int Value1, Value2, Value3;
    public Vector3 v3_Value;
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
}
