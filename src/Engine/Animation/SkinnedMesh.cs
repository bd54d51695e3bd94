using System.Numerics;

namespace Nightward.Engine;

/// <summary>A low-poly body whose vertices follow bones. Shared by all figures of one look; drawing uploads it once.</summary>
public sealed class SkinnedMesh
{
    /// <summary>No body has more bones, the figure's own object included.</summary>
    public const int MostBones = 40;

    /// <summary>A shining eye: the bone that holds it, its middle in the figure's own space, and its radius.</summary>
    internal readonly record struct Eye(int Bone, Vector3 At, float Radius, Color Color);

    (Vector3, Vector3)? bounds;

    /// <summary>The name of the body below content/figures.</summary>
    public required string Name { get; init; }

    /// <summary>In the figure's own space: +x its right hand, +y up, +z the way it looks.</summary>
    public required Vector3[] Positions { get; init; }
    public required Vector3[] Normals { get; init; }

    /// <summary>Four bytes a vertex: red, green, blue, and how much of the colour shines by itself (0 lit by lamps only, 255 glowing eyes).</summary>
    public required byte[] Colors { get; init; }

    /// <summary>Four places a vertex: its two bones, how sharp its shine is (255 a mirror), and whether it is metal (255) or flesh (0).</summary>
    public required byte[] BoneIndices { get; init; }

    /// <summary>How much the second bone holds each vertex, of 255; the first one has the rest.</summary>
    public required byte[] BoneWeights { get; init; }

    /// <summary>Three vertices a triangle; Cross(b - a, c - a) leads out of the body.</summary>
    public required ushort[] Triangles { get; init; }

    public required string[] BoneNames { get; init; }

    /// <summary>From the figure's own space into each bone's space, as the body was built.</summary>
    public required Matrix4x4[] InverseBinds { get; init; }

    internal Eye[] Eyes { get; init; } = [];

    /// <summary>How far the farthest vertex lies from the feet.</summary>
    public required float Reach { get; init; }

    /// <summary>The corners of the box around the body as it was built.</summary>
    public (Vector3 Low, Vector3 High) Bounds => bounds ??= (Positions.Aggregate(Vector3.Min), Positions.Aggregate(Vector3.Max));

    public int VertexCount => Positions.Length;
    public int BoneCount => BoneNames.Length;
}
