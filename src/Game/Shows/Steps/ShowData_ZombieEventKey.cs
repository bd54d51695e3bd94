using Nightward.Engine;

namespace Nightward.Game;

/// Does something to a zombie.
public sealed partial class ShowData_ZombieEventKey
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public EnumList.SHOWZOMBIEEVENTKEY EventKey;
    public EnumList.TARGETTPYE TargetType;
    public float StartTime, EndTime;
    public bool EndTimeMax;
    public int Value, Value2;
    public Curve? Cuve0;
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
    public bool BaseAnimation;
}
