namespace Nightward.Game;

/// <summary>The special condition under which a stage is played as a mission.</summary>
public sealed class StageMissionInfo
{
    public int Type, TargetCount;
}
