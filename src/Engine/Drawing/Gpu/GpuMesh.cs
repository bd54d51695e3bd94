/*
 * Vertices and corner numbers are uploaded once into two buffers, and a vertex array remembers
 * both together with the layout, so that Draw has to bind only that. There are two layouts: the
 * plain Vertex, and a skinned one that begins with the same Vertex and adds bones and weights. For
 * a skinned mesh PointsOf first works out which way each point moves outwards, and SkinnedVertex
 * packs this into spare bytes. Whoever makes a mesh has to unload it.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Vertices and triangles on the graphics device.</summary>
sealed unsafe class GpuMesh
{
    /// <summary>
    /// The places at which a shader finds its inputs; both constructors and the shaders have to
    /// agree on them.
    /// </summary>
    internal const int At = 0, Normal = 2, Color = 3, Bones = 6, Weights = 7;

    readonly uint array, vertices, triangles;
    readonly int count;

    internal GpuMesh(ReadOnlySpan<Vertex> points, ReadOnlySpan<ushort> corners)
    {
        array = Rlgl.LoadVertexArray();
        // Bound before anything else, because it records the attributes and the buffer of corners
        // that are set while it is bound.
        Rlgl.EnableVertexArray(array);
        // The attributes below refer to the buffer bound at that moment, so this upload has to
        // precede them.
        fixed (Vertex* p = points) vertices = Rlgl.LoadVertexBuffer(p, points.Length * sizeof(Vertex), false);
        Attribute(At, 3, Rlgl.FLOAT, false, sizeof(Vertex), 0);
        Attribute(Normal, 4, 0x1400, true, sizeof(Vertex), 12);
        Attribute(Color, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Vertex), 16);
        // Corners are 16-bit numbers, so one mesh can reach no more than 65536 vertices.
        fixed (ushort* c = corners) triangles = Rlgl.LoadVertexBufferElement(c, corners.Length * sizeof(ushort), false);
        count = corners.Length;
        Rlgl.DisableVertexArray();
    }

    internal GpuMesh(SkinnedMesh mesh) : this(PointsOf(mesh), mesh.Triangles) { }

    GpuMesh(SkinnedVertex[] points, ushort[] corners)
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (SkinnedVertex* p = points) vertices = Rlgl.LoadVertexBuffer(p, points.Length * sizeof(SkinnedVertex), false);
        Attribute(At, 3, Rlgl.FLOAT, false, sizeof(SkinnedVertex), 0);
        Attribute(Normal, 4, 0x1400, true, sizeof(SkinnedVertex), 12);
        Attribute(Color, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(SkinnedVertex), 16);
        // Bones are numbers to look up and stay whole, while the weights below are scaled from
        // 0–255 to 0–1. They start at byte 20, right after the Vertex.
        Attribute(Bones, 4, Rlgl.UNSIGNED_BYTE, false, sizeof(SkinnedVertex), 20);
        Attribute(Weights, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(SkinnedVertex), 24);
        fixed (ushort* c = corners) triangles = Rlgl.LoadVertexBufferElement(c, corners.Length * sizeof(ushort), false);
        count = corners.Length;
        Rlgl.DisableVertexArray();
    }

    static SkinnedVertex[] PointsOf(SkinnedMesh mesh)
    {
        // a hard edge has a vertex for each of its sides, and all of them move outwards together, or its rim would have gaps
        var outwards = new Dictionary<Vector3, Vector3>(mesh.VertexCount);
        // Normals are summed by position: at a cube's corner (1,0,0), (0,1,0) and (0,0,1) become
        // (1,1,1) for all three vertices. Only positions that are exactly equal are joined.
        for (int i = 0; i < mesh.VertexCount; i++) CollectionsMarshal.GetValueRefOrAddDefault(outwards, mesh.Positions[i], out _) += mesh.Normals[i];
        var points = new SkinnedVertex[mesh.VertexCount];
        for (int i = 0; i < points.Length; i++) points[i] = new(mesh, i, outwards[mesh.Positions[i]]);
        return points;
    }

    /// <summary>
    /// All three points coincide, so the triangle has no area and paints no pixel, yet it has the
    /// full skinned layout.
    /// </summary>
    internal static GpuMesh SkinnedSpeck() => new(new SkinnedVertex[3], [0, 1, 2]);

    /// <summary>A triangle that covers the whole picture.</summary>
    internal static GpuMesh Screen() =>
        new([new(new(-1, -1, 0), default, Engine.Color.White), new(new(3, -1, 0), default, Engine.Color.White),
            new(new(-1, 3, 0), default, Engine.Color.White)], [0, 1, 2]);

    internal void Draw()
    {
        Rlgl.EnableVertexArray(array);
        // The count is that of corners, three for each triangle; null means from the start of the
        // bound buffer.
        Rlgl.DrawVertexArrayElements(0, count, null);
    }

    internal void Unload()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(triangles);
    }

    static void Attribute(uint place, int size, int type, bool unit, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(place, size, type, unit, stride, offset);
        Rlgl.EnableVertexAttribute(place);
    }

    /// <summary>
    /// The byte offsets given to the attributes hold only while the fields lie in this order.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct SkinnedVertex
    {
        readonly Vertex vertex;
        readonly uint bones, weights;

        /// <summary>The second weight tells the first, and there is no third: the other three places hold the way outwards.</summary>
        internal SkinnedVertex(SkinnedMesh mesh, int i, Vector3 outwards)
        {
            vertex = new(mesh.Positions[i], mesh.Normals[i], 0, mesh.Colors[4 * i], mesh.Colors[4 * i + 1], mesh.Colors[4 * i + 2], mesh.Colors[4 * i + 3]);
            // One byte for each bone, the first lowest: bones 1, 2, 0, 0 give 0x0201.
            for (int k = 0; k < 4; k++) bones |= (uint)mesh.BoneIndices[4 * i + k] << 8 * k;
            // Brings a direction from -1..1 to 0..255: (0,1,0) becomes 127, 255, 127 once cut to
            // whole numbers. The lower limit avoids a division by zero where normals cancel out.
            outwards = (outwards / MathF.Max(outwards.Length(), 1e-6f) + Vector3.One) * 127.5f;
            // The weight sits in the second byte, between X and Y of the way outwards; a shader
            // has to unpack them in this order.
            weights = (uint)outwards.X | (uint)mesh.BoneWeights[i] << 8 | (uint)outwards.Y << 16 | (uint)outwards.Z << 24;
        }
    }
}
