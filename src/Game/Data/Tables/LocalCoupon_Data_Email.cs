namespace Nightward.Game;

/// <summary>A gift in the mail window: from the design table, or sent by the operators.</summary>
public sealed class LocalCoupon_Data_Email
{
    public int ItemNum, Count, TimeCheckNum, Loop_Date_Start, Loop_Date_End, Loop, SendTime, DeathTime;
    public string Korea = "", English = "";
}
