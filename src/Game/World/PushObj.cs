using Nightward.Engine;

namespace Nightward.Game;

/// A box that the gunner pushes.
public sealed partial class PushObj : Component;
