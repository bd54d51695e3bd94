namespace Nightward.Game;

/// <summary>A challenge round: the levels of its two plays and their rewards.</summary>
public sealed class QuestChallengeInfo
{
    public int Lv_0, Lv_1;
    public int Reward_0, Reward_1, Reward_2, Reward_3;
}
