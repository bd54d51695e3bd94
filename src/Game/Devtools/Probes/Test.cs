using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks an object that is only there to be tried out. It does nothing.</summary>
public sealed class Test : Component;
