namespace Nightward.Game;

/// <summary>A line of the stage ranking.</summary>
public sealed class Rank_Data
{
    public int Rank;
    public string Nickname = "", Score = "";
    public int CostumeNum, CostumeBagNum;
}
