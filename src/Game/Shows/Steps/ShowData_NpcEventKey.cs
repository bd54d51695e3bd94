using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Does something to a human.</summary>
public sealed class ShowData_NpcEventKey : ShowStep
{
    public EnumList.SHOWNPCEVENTKEY EventKey;
    public int Value, Value2;
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
    public bool BaseAnimation;
}
