using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Counts the hits of the timing game.</summary>
public sealed partial class MiniGame_Timing : Component
{
    public enum REWARD { Money, Bolt, GreenStar }

    const int RareStar = 3;

    /// <summary>The group of spots that is live, and the hits of this stage.</summary>
    [NotAuthored] public int MiniGame_Timing_Num, MiniGame_Timing_Complete;

    public void Init() => MiniGame_Timing_Num = MiniGame_Timing_Complete = 0;
    public void SetMiniGame_TimingNum(int num) => MiniGame_Timing_Num = num;
    public int GetMiniGame_TimingNum() => MiniGame_Timing_Num;
    public void AddMiniGame_Timing_Complete() => MiniGame_Timing_Complete++;

    /// <summary>The star is the only prize, and a mission has none.</summary>
    public void GetReward(REWARD reward, int totalCompleteNum, int rewardCount)
    {
        var manager = Manager.Instance;
        if (reward == REWARD.GreenStar && MiniGame_Timing_Complete >= totalCompleteNum && !manager.StageMission) manager.AddStar(RareStar);
    }
}
