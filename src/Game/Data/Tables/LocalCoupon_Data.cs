namespace Nightward.Game;

/// A cash coupon and the days on which it can be claimed.
public sealed class LocalCoupon_Data
{
    public int CashCount, TimeCheckNum, Date_Start, Date_End;
    public string Korea = "", English = "";
}
