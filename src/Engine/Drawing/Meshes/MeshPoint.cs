using System.Numerics;

namespace Nightward.Engine;

/// A named place on a mesh: where a gun's shots leave it, where something hangs.
public readonly record struct MeshPoint(string Name, Vector3 At);
