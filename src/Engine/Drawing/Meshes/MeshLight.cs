using System.Numerics;

namespace Nightward.Engine;

/// A light that comes with a mesh: a lamp shines wherever it is put.
public readonly record struct MeshLight(Vector3 At, Color Color, float Reach, float Flicker);
