namespace Nightward.Game;

/// A source of videos that loads one ahead and reports by notices.
public interface IUnitNetwork
{
    bool IsLoaded { get; }

    void Load();

    /// The listener hears OnAdOpening, OnAdRewarded if the video is watched, and OnAdClosed.
    void Show(AdsHelper listener);
}
