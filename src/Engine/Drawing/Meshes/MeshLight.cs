using System.Numerics;

namespace Nightward.Engine;

/// <summary>A light that comes with a mesh: a lamp shines wherever it is put, and lays a pool on the ground so far below it.</summary>
public readonly record struct MeshLight(Vector3 At, Color Color, float Reach, float Flicker, bool OnBodies = false, float High = 0);
