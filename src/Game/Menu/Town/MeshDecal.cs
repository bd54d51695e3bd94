using Nightward.Engine;

namespace Nightward.Game;

/// A mark on a surface.
public sealed class MeshDecal : Component;
