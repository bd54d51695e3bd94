using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Starts another show.</summary>
[Reads("plays the show of this name", "TargetType who plays it")]
public sealed class ShowData_NextShow : ShowStep
{
    public Info_ShowInfo? Info_Show;
}
