using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Does something to a zombie.</summary>
public sealed class ShowData_ZombieEventKey : ShowStep
{
    public EnumList.SHOWZOMBIEEVENTKEY EventKey;
    public int Value, Value2;
    public Curve? Cuve0;
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
    public bool BaseAnimation;
}
