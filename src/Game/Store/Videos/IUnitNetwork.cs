namespace Nightward.Game;

/// <summary>A source of videos that loads one ahead and reports by notices.</summary>
public interface IUnitNetwork
{
    bool IsLoaded { get; }

    void Load();

    /// <summary>The listener hears OnAdOpening, OnAdRewarded if the video is watched, and OnAdClosed.</summary>
    void Show(AdsHelper listener);
}
