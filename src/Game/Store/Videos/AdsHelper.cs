using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows a video and tells, once, whether it was watched. Two networks take turns.</summary>
public sealed class AdsHelper : Component
{
    public enum ADTYPE { PlacementAd, UnitAd }

    public const string rewarded_video_id = "rewardedVideo", rewarded_video_Skip5_id = "Sec5", rewarded_video_Skip15_id = "Sec15";

    static AdsHelper? instance_;

    /// <summary>Stands in for both networks.</summary>
    public HouseVideo? sc_HouseVideo;
    public SceneObject? go_NoVideo;

    [NotAuthored] public IUnitNetwork? sc_UnitAd_VideoAd;
    [NotAuthored] public IPlacementNetwork? Placements;
    /// <summary>Who serves the next request.</summary>
    [NotAuthored] public ADTYPE AdType = ADTYPE.UnitAd;

    /// <summary>Who asks next, and who asked for the video that runs.</summary>
    Delegate_Void_SetInt? dg_RewardEvent, watcher;
    bool bUnitAd_Load, bUnitAd_Reward;
    int UnitAd_RewardStateNum = -1;

    public static AdsHelper Instance => Services.Get(ref instance_, "6_Ads");

    public static bool HasPass => Data_Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.AdPass) == 1;

    static bool TestMode => Session.Developer || BackEnd_Manager.Instance.GetServerMode() != BackEnd_Manager.ServerMode_MainServer;

    /// <summary>A video is on the screen; its result will come.</summary>
    public bool Showing { get; private set; }

    /// <summary>A video, or the reward in its place, can be had now.</summary>
    public bool Ready => HasPass || TestMode || AdType == ADTYPE.UnitAd && UnitLoaded || Placements?.IsReady(rewarded_video_id) == true;

    bool UnitLoaded => sc_UnitAd_VideoAd is { IsLoaded: true };

    public override void Started()
    {
        Placements = sc_HouseVideo;
        sc_UnitAd_VideoAd = sc_HouseVideo;
        LoadAd();
    }

    public override void Step()
    {
        if (bUnitAd_Reward)
        {
            bUnitAd_Reward = false;
            Answer(UnitAd_RewardStateNum);
        }
        if (!bUnitAd_Load) return;
        bUnitAd_Load = false;
        LoadAd();
    }

    /// <summary>Told 1 for a watched video, -1 otherwise. A running video keeps the one who asked for it.</summary>
    public void SetRewardEvent(Delegate_Void_SetInt _event) => dg_RewardEvent = _event;

    public void LoadAd() => sc_UnitAd_VideoAd?.Load();

    /// <summary>0 asks for a whole video, 1 and 2 for short ones. With the ad pass the reward comes at once; with no video, or one running, -1 does.</summary>
    public void ShowRewardedAd(int _skip)
    {
        if (Showing || HasPass)
        {
            dg_RewardEvent?.Invoke(Showing ? -1 : 1);
            return;
        }
        if (AdType == ADTYPE.UnitAd && !UnitLoaded)
        {
            Log.Info("Ad is Not Loaded");
            LoadAd();
        }
        else if (AdType == ADTYPE.UnitAd && _skip <= 0)
        {
            bUnitAd_Load = bUnitAd_Reward = false;
            (Showing, watcher, AdType) = (true, dg_RewardEvent, ADTYPE.PlacementAd);
            sc_UnitAd_VideoAd!.Show(this);
            return;
        }
        ShowPlacement(_skip switch { 1 => rewarded_video_Skip5_id, 2 => rewarded_video_Skip15_id, _ => rewarded_video_id });
    }

    void ShowPlacement(string placement)
    {
        if (TestMode)
        {
            AdType = ADTYPE.UnitAd;
            bUnitAd_Load |= !UnitLoaded;
            dg_RewardEvent?.Invoke(1);
        }
        else if (Placements?.IsReady(placement) == true)
        {
            (Showing, watcher, AdType) = (true, dg_RewardEvent, ADTYPE.UnitAd);
            Placements.Show(placement, HandleShowResult);
        }
        else
        {
            // the short ones are not of the player's asking
            if (placement == rewarded_video_id && go_NoVideo) go_NoVideo.Replay();
            dg_RewardEvent?.Invoke(-1);
        }
    }

    public void HandleShowResult(bool finished) => Answer(finished ? 1 : -1);

    public void OnAdOpening()
    {
        Log.Info(nameof(OnAdOpening));
        UnitAd_RewardStateNum = -1;
    }

    public void OnAdRewarded()
    {
        Log.Info(nameof(OnAdRewarded));
        (bUnitAd_Reward, UnitAd_RewardStateNum) = (true, 1);
    }

    public void OnAdClosed()
    {
        Log.Info(nameof(OnAdClosed));
        bUnitAd_Load = bUnitAd_Reward = true;
    }

    /// <summary>A video that is rewarded in one frame and closed in a later one still pays only once.</summary>
    void Answer(int state)
    {
        if (!Showing) return;
        Showing = false;
        watcher?.Invoke(state);
    }
}
