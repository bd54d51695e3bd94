using Nightward.Engine;

namespace Nightward.Game;

/// A front wall that units climb.
public sealed partial class Trigger_climb : Component;
