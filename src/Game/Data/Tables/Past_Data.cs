namespace Nightward.Game;

/// <summary>The running series of replayed stages: its five stages with their stars, and the totals.</summary>
public sealed class Past_Data
{
    public int MaxStage;
    public int[] StageInfo = new int[5], StageNum = new int[5], StageStarType = new int[5];
    public int Star_Nor, Star_Rare, CompleteCount, CompleteTime, CompleteStage;
}
