using Nightward.Engine;

namespace Nightward.Game;

/// Marks an object on which a material is tried out. It does nothing.
public sealed class Test_Mtl : Component;
