using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Moves an object of a cutscene.
public sealed partial class ShowData_Cutscene
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public EnumList.SHOWECUTSCENE EventKey;
    public EnumList.TARGETTPYE TargetType;
    public float StartTime, EndTime;
    public bool EndTimeMax;
    public Vector3 v3_value1, v3_value2;
    public Info_ShowInfo? Show;
}
