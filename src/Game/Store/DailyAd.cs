namespace Nightward.Game;

/// What a video pays for once on each of the server's days. A slot is one of `Info.AD_…`.
public static class DailyAd
{
    static DateTime Now => Manager.Instance.ServerTime;

    static int Today => Info.GetTime_TotalNum(Now.Year, Now.DayOfYear, Now.Hour);

    /// Until the day's last second, as "7:05:09".
    public static string TimeLeft => $"{Info.GetTimeCheck_Hour(Now.Hour) - Now.Hour}:{59 - Now.Minute:00}:{59 - Now.Second:00}";

    public static bool IsDue(int slot) => Data_Manager.Instance.AdTime[slot] != Today;

    public static void Show(Delegate_Void_SetInt watched)
    {
        AdsHelper.Instance.SetRewardEvent(watched);
        AdsHelper.Instance.ShowRewardedAd(0);
    }

    public static void Use(int slot)
    {
        Data_Manager.Instance.AdTime[slot] = Today;
        Data_Manager.Instance.Save_AdTime();
    }
}
