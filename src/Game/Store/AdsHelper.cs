using Nightward.Engine;

namespace Nightward.Game;

/// Shows a video and tells whether it was watched.
public sealed partial class AdsHelper : Component
{
    public const int AD_MONEY = 0, AD_CASH = 1, AD_REDSTONE = 2, AD_KEY = 3, AD_SKILLRESET = 4, AD_RUNECHANGE = 5, AD_KEYCOUNT = 6,
        AD_ITEMUPGRADERESET = 7, AD_GACHA_WEAPON = 8, AD_GACHA_ARMOR = 9, AD_GACHA_RUNE = 10, AD_GETITEM_ALL = 11;

    static AdsHelper? instance_;

    [NotAuthored] public Delegate_Void_SetInt? dg_RewardEvent;

    public static AdsHelper Instance => Services.Get(ref instance_, "6_Ads");

    /// Told 1 for a watched video, -1 otherwise.
    public void SetRewardEvent(Delegate_Void_SetInt _event) => dg_RewardEvent = _event;

    /// A video is on the screen; its result will come.
    public bool Showing { get; private set; }

    /// A video, or the reward in its place, can be had now.
    public bool Ready => Data_Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.AdPass) == 1
        || Session.Developer || BackEnd_Manager.Instance.GetServerMode() != BackEnd_Manager.ServerMode_MainServer;

    /// With the ad pass and in test modes the reward comes at once. Without a video nothing happens.
    public void ShowRewardedAd(int _skip)
    {
        if (Ready) dg_RewardEvent?.Invoke(1);
    }
}
