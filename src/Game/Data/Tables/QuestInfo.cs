namespace Nightward.Game;

/// <summary>A daily quest and its reward.</summary>
public sealed class QuestInfo
{
    public int Version, Quest, QuestTextNum, MoneyType, Compensation, TargetCount;
}
