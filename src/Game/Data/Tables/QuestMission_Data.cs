namespace Nightward.Game;

/// A mission: what to do, how often, and what it pays.
public sealed class QuestMission_Data
{
    public int Quest, TargetLv, RewardType, RewardItemCount, TargetCount;
}
