namespace Nightward.Game;

/// The gifts of one attendance day.
public sealed class Attendance_Data
{
    public int RedStoneCount, CashCount, Card3Count, Card5Count, Cash_Card_Count, Bag;
}
