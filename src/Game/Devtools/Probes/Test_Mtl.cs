using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks an object on which a material is tried out. It does nothing.</summary>
[Agreed]
public sealed class Test_Mtl : Component;
