namespace Nightward.Game;

/// <summary>The gifts of one attendance day.</summary>
public sealed class Attendance_Data
{
    public int RedStoneCount, CashCount, Card3Count, Card5Count, Cash_Card_Count, Bag;
}
