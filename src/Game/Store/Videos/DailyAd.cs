namespace Nightward.Game;

/// <summary>What a video pays for once on each of the server's days. A slot is one of `Info.AD_…`.</summary>
public static class DailyAd
{
    public static bool IsDue(int slot) => !Manager.Instance.IsPaid(Data_Manager.Instance.AdTime[slot]);

    public static void Show(Delegate_Void_SetInt watched)
    {
        AdsHelper.Instance.SetRewardEvent(watched);
        AdsHelper.Instance.ShowRewardedAd(0);
    }

    public static void Use(int slot)
    {
        Data_Manager.Instance.AdTime[slot] = Manager.Instance.Today;
        Data_Manager.Instance.Save_AdTime();
    }
}
