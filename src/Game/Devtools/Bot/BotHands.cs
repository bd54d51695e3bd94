namespace Nightward.Game;

/// <summary>What the bot plays with. A finger does all that a mouse can, but one thing at a time.</summary>
public enum BotHands { Keys, Mouse, Finger, Thumbs }
