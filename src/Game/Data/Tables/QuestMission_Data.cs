namespace Nightward.Game;

/// <summary>A mission: what to do, how often, and what it pays.</summary>
public sealed class QuestMission_Data
{
    public int Quest, TargetLv, RewardType, RewardItemCount, TargetCount;
}
