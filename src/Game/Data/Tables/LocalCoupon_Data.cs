namespace Nightward.Game;

/// <summary>A cash coupon and the days on which it can be claimed.</summary>
public sealed class LocalCoupon_Data
{
    public int CashCount, TimeCheckNum, Date_Start, Date_End;
    public string Korea = "", English = "";
}
