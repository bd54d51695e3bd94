namespace Nightward.Game;

/// <summary>How a stand-in for the store or for the videos behaves.</summary>
public enum StandIn { Works, Fails, Late, Unavailable }
