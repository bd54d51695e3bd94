namespace Nightward.Game;

/// How a stand-in for the store or for the videos behaves.
public enum StandIn { Works, Fails, Late, Unavailable }
