using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Something that the machine tells the player later, even when the game is closed.</summary>
public sealed record LocalNotification
{
    public enum ICON { Bell, Clock, Event, Heart, Message, Star }

    public const string AppIcon = "app_icon";

    public int Id { get; init; } = Rng.Int(0, int.MaxValue);
    /// <summary>Seconds from now.</summary>
    public required int Delay { get; init; }
    public required string Title { get; init; }
    public required string Text { get; init; }
    public string Ticker { get; init; } = "";
    public bool Sound { get; init; }
    public bool Vibration { get; init; }
    public bool Light { get; init; }
    public ICON SmallIcon { get; init; }
    public Color Color { get; init; }
    /// <summary>Empty: none.</summary>
    public string LargeIcon { get; init; } = "";
}
