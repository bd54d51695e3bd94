using Nightward.Engine;

namespace Nightward.Game;

/// Something that the machine tells the player later, even when the game is closed.
public sealed record LocalNotification
{
    public enum ICON { Bell, Clock, Event, Heart, Message, Star }

    public const string AppIcon = "app_icon";

    public int Id { get; init; } = Rng.Int(0, int.MaxValue);
    /// Seconds from now.
    public required int Delay { get; init; }
    public required string Title { get; init; }
    public required string Text { get; init; }
    public string Ticker { get; init; } = "";
    public bool Sound { get; init; }
    public bool Vibration { get; init; }
    public bool Light { get; init; }
    public ICON SmallIcon { get; init; }
    public Color Color { get; init; }
    /// Empty: none.
    public string LargeIcon { get; init; } = "";
}
