using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A mark on a surface.</summary>
[Agreed]
public sealed class MeshDecal : Component;
