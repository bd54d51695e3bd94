using Nightward.Engine;

namespace Nightward.Game;

/// Starts another show.
public sealed class ShowData_NextShow : ShowStep
{
    public Info_ShowInfo? Info_Show;
}
