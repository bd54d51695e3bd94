using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the game shows in place of an advertisement: a few seconds of the town with a tip. It comes only when the player asks for a video.</summary>
public sealed class HouseVideo : SystemWindow, IUnitNetwork, IPlacementNetwork
{
    public float Seconds = 5;
    /// <summary>One that fails breaks off half-way; a late one stands still for so many seconds before it runs.</summary>
    public StandIn Conduct;
    public float LateSeconds = 10;
    /// <summary>They take turns.</summary>
    public SceneObject[] go_Tip = null!;
    public Sprite img_Progress = null!;
    public Label Label_Seconds = null!;

    Action<bool>? ended;
    float shown;
    int tip = -1;
    bool loaded;

    public bool IsLoaded => loaded && Conduct != StandIn.Unavailable;

    float Played => Conduct == StandIn.Late ? MathF.Max(shown - LateSeconds, 0) : shown;

    public void Load() => loaded = true;

    public bool IsReady(string placement) => placement == AdsHelper.rewarded_video_id && Conduct != StandIn.Unavailable;

    public void Show(AdsHelper listener)
    {
        loaded = false;
        listener.OnAdOpening();
        Play(watched =>
        {
            if (watched) listener.OnAdRewarded();
            listener.OnAdClosed();
        });
    }

    public void Show(string placement, Action<bool> result) => Play(result);

    void Play(Action<bool> result)
    {
        (ended, shown) = (result, 0);
        tip = (tip < 0 ? Manager.Instance.GetCurrentTime_Second() : tip + 1) % go_Tip.Length;
        Info.SceneObjectArray_Active(tip, go_Tip);
        ShowProgress();
        Open();
    }

    public override void Step()
    {
        shown += Clock.RealDelta;
        if (Conduct == StandIn.Fails && Played > Seconds / 2) End(false);
        else if (Played < Seconds) ShowProgress();
        else End(true);
    }

    void ShowProgress()
    {
        img_Progress.Fill = Played / Seconds;
        Label_Seconds.Text = Num.Text((int)MathF.Ceiling(Seconds - Played));
    }

    /// <summary>The second half of a double click on the button that asked for the video cancels nothing.</summary>
    public void btn_Cancel()
    {
        if (shown > 0.4f) End(false);
    }

    void End(bool watched)
    {
        if (Close()) ended?.Invoke(watched);
    }
}
