namespace Nightward.Game;

/// The special condition under which a stage is played as a mission.
public sealed class StageMissionInfo
{
    public int Type, TargetCount;
}
