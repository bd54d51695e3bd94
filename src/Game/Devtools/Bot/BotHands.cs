namespace Nightward.Game;

/// <summary>What the bot plays with.</summary>
public enum BotHands { Keys, Mouse, Thumbs }
