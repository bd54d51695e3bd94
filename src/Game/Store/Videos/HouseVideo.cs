using Nightward.Engine;

namespace Nightward.Game;

/// What the game shows in place of an advertisement: a few seconds of the town with a tip. It comes only when the player asks for a video.
public sealed class HouseVideo : SystemWindow, IUnitNetwork, IPlacementNetwork
{
    public float Seconds = 5;
    /// They take turns.
    public SceneObject[] go_Tip = null!;
    public Sprite img_Progress = null!;
    public Label Label_Seconds = null!;

    Action<bool>? ended;
    float shown;
    int tip = -1;

    public bool IsLoaded { get; private set; }

    public void Load() => IsLoaded = true;

    public bool IsReady(string placement) => placement == AdsHelper.rewarded_video_id;

    public void Show(AdsHelper listener)
    {
        IsLoaded = false;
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
        if (shown < Seconds) ShowProgress();
        else End(true);
    }

    void ShowProgress()
    {
        img_Progress.Fill = shown / Seconds;
        Label_Seconds.Text = Num.Text((int)MathF.Ceiling(Seconds - shown));
    }

    /// The second half of a double click on the button that asked for the video cancels nothing.
    public void btn_Cancel()
    {
        if (shown > 0.4f) End(false);
    }

    void End(bool watched)
    {
        if (Close()) ended?.Invoke(watched);
    }
}
