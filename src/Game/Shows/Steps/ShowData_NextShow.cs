using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Starts another show.</summary>
public sealed class ShowData_NextShow : ShowStep
{
    public Info_ShowInfo? Info_Show;
}
