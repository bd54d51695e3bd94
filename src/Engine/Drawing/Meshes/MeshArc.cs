using System.Numerics;

namespace Nightward.Engine;

/// <summary>Current that leaps from one point of a mesh to another, `Rise` high in the middle.</summary>
public readonly record struct MeshArc(Vector3 From, Vector3 To, float Rise, Color Color);
