using Nightward.Engine;

namespace Nightward.Game;

/// Does something to a human.
public sealed partial class ShowData_NpcEventKey
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public EnumList.SHOWNPCEVENTKEY EventKey;
    public EnumList.TARGETTPYE TargetType;
    public float StartTime, EndTime;
    public bool EndTimeMax;
    public int Value, Value2;
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
    public bool BaseAnimation;
}
