using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Does something to the gunner.</summary>
public sealed class ShowData_PcEventKey : ShowStep
{
    public EnumList.SHOWPCENTKEY EventKey;
    public string Txt = "";
    public int Value;
    public Vector3[] v3_Value = new Vector3[2];
    public Info_ShowInfo? Show;
    public EnumList.UNITACTION UnitAction;
    public bool BaseAnimation;
}
