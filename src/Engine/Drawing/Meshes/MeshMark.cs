using System.Numerics;

namespace Nightward.Engine;

/// <summary>A mark of particles that belongs to a mesh, flat towards the viewer: its front is at `To`, and it is twice `Half` wide.</summary>
public readonly record struct MeshMark(string Name, Vector3 From, Vector3 To, float Half, Color Color)
{
    internal int Number { get; } = Engine.Marks.Find(Name);

    /// <summary>Of its light, how much only brightens what is behind.</summary>
    public float Shine { get; init; }
}
