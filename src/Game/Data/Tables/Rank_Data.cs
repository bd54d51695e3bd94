namespace Nightward.Game;

/// A line of the stage ranking.
public sealed class Rank_Data
{
    public int Rank;
    public string Nickname = "", Score = "";
    public int CostumeNum, CostumeBagNum;
}
