using Nightward.Engine;

namespace Nightward.Game;

/// Marks an object that is only there to be tried out. It does nothing.
public sealed class Test : Component;
