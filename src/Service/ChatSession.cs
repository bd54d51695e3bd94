namespace Nightward.Service;

/// <summary>One player's stay in a chat channel. The number 0 stands for no session.</summary>
public readonly record struct ChatSession(uint Id, string Nickname);
