using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Moves an object of a cutscene.</summary>
public sealed class ShowData_Cutscene : ShowStep
{
    public EnumList.SHOWECUTSCENE EventKey;
    public Vector3 v3_value1, v3_value2;
    public Info_ShowInfo? Show;
}
