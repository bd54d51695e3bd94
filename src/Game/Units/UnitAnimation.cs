using Nightward.Engine;

namespace Nightward.Game;

/// Plays a unit's clips by name.
public sealed partial class UnitAnimation : Component;
