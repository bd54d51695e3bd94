namespace Nightward.Game;

/// A source of videos by the name of their place in the game.
public interface IPlacementNetwork
{
    bool IsReady(string placement);

    /// The result is true for a finished video, false for one that failed or was skipped.
    void Show(string placement, Action<bool> result);
}
