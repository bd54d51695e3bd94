namespace Nightward.Game;

/// <summary>A source of videos by the name of their place in the game.</summary>
public interface IPlacementNetwork
{
    bool IsReady(string placement);

    /// <summary>The result is true for a finished video, false for one that failed or was skipped.</summary>
    void Show(string placement, Action<bool> result);
}
