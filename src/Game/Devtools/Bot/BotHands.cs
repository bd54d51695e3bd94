namespace Nightward.Game;

/// What the bot plays with.
public enum BotHands { Keys, Mouse, Thumbs }
