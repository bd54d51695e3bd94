using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Does something to the game or the stage.</summary>
public sealed class ShowData_EventKey : ShowStep
{
    public EnumList.SHOWEVENTKEY EventKey;
    public int Value1, Value2, Value3;
    public Vector3 v3_Value;
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
}
