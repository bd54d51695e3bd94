namespace Nightward.Game;

/// A daily quest and its reward.
public sealed class QuestInfo
{
    public int Version, Quest, QuestTextNum, MoneyType, Compensation, TargetCount;
}
