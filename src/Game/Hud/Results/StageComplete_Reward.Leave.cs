using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The way from the boxes to the menu, now and then through a video.</summary>
public sealed partial class StageComplete_Reward
{
    const int FirstVideoScene = 7, StagesBetweenVideos = 3;
    const float LongestVideo = 90;

    bool left;

    IEnumerator<Wait> IE_Close(float _delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        if (Event_Close != null)
        {
            Event_Close();
            yield break;
        }
        Game.SceneObjectActive(go_FadeOut, true, 0.5f);
        Run(IE_GoMenu(1.2f));
    }

    IEnumerator<Wait> IE_GoMenu(float _delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        Game.SetCurrentStageNum(Game.GetCurrentStageNum() + 1);
        Data.Save_BaseInfo();
        if (IsVideoDue)
        {
            Game.Ads_StageEndNum_Init();
            AdsHelper.Instance.SetRewardEvent(EventState_AdStageEnd);
            AdsHelper.Instance.ShowRewardedAd(1);
            if (AdsHelper.Instance.Showing) yield return Manager.WaitForSecondsIgnoreTimeScale(LongestVideo);
        }
        EventState_AdStageEnd(1);
    }

    static bool IsVideoDue =>
        Game.GetAds_StageEnd() && Menu.GetPlayStageSceneNum(Game.GetMaxStageNum(0), 0) > FirstVideoScene && Game.GetAds_StageEndNum() > StagesBetweenVideos;

    /// <summary>Whatever became of the video, the menu comes, once.</summary>
    public void EventState_AdStageEnd(int _state)
    {
        if (left) return;
        left = true;
        Game.btn_GoMenu();
    }
}
