using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>Vertices and triangles of one way of drawing. `Cross(b - a, c - a)` of a triangle leads out of the body.
/// A stage is built once, before the runtime would have found out what to optimise: so it is told.</summary>
public sealed class MeshPart
{
    const int Most = 65535;   // what a triangle's corner can name
    const int Remembered = 2048;

    readonly List<Vertex> vertices = [];
    readonly List<ushort> triangles = [];
    /// <summary>By its hash, the place after the last such vertex. Equal ones come soon after each other, so few need be kept in mind.</summary>
    ushort[]? lately;
    int given;

    /// <summary>Also when only the device still has them.</summary>
    public int VertexCount => given + vertices.Count;
    public IReadOnlyList<Vertex> Vertices => vertices;
    public IReadOnlyList<ushort> Triangles => triangles;

    /// <summary>How many more vertices fit.</summary>
    public int Room => Most - vertices.Count;

    /// <summary>Neighbours share their equal vertices.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public int Add(Vertex v)
    {
        ref ushort after = ref (lately ??= new ushort[Remembered])[v.Hash % Remembered];
        if (after > 0 && vertices[after - 1] == v) return after - 1;
        if (vertices.Count == Most) throw new InvalidOperationException("a mesh has more than 65535 vertices");
        vertices.Add(v);
        after = (ushort)vertices.Count;
        return after - 1;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Triangle(int a, int b, int c)
    {
        if (a == b || b == c || c == a) return;
        triangles.Add((ushort)a);
        triangles.Add((ushort)b);
        triangles.Add((ushort)c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Leaves out the triangles that face away from the viewer by more than `unseen`, and the vertices that only they had.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal void LeaveOutBacks(float unseen)
    {
        var points = CollectionsMarshal.AsSpan(vertices);
        var corners = CollectionsMarshal.AsSpan(triangles);
        var room = ArrayPool<ushort>.Shared.Rent(points.Length);
        // first whether it is still needed, then its new place
        var places = room.AsSpan(0, points.Length);
        places.Clear();
        int left = 0;
        for (int i = 0; i < corners.Length; i += 3)
        {
            ushort a = corners[i], b = corners[i + 1], c = corners[i + 2];
            Vector3 from = points[a].At, way = Vector3.Cross(points[b].At - from, points[c].At - from);
            if (way.Z > 0 && way.Z * way.Z > unseen * unseen * way.LengthSquared()) continue;
            places[a] = places[b] = places[c] = 1;
            (corners[left], corners[left + 1], corners[left + 2]) = (a, b, c);
            left += 3;
        }
        int kept = 0;
        for (int i = 0; i < points.Length; i++)
        {
            if (places[i] == 0) continue;
            points[kept] = points[i];
            places[i] = (ushort)kept++;
        }
        foreach (ref ushort corner in corners[..left]) corner = places[corner];
        CollectionsMarshal.SetCount(triangles, left);
        CollectionsMarshal.SetCount(vertices, kept);
        lately = null;
        ArrayPool<ushort>.Shared.Return(room);
    }

    internal void Repaint(Func<Vertex, Vertex> painted)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices)) vertex = painted(vertex);
        lately = null;
    }

    internal void Close()
    {
        lately = null;
        vertices.TrimExcess();
        triangles.TrimExcess();
    }

    /// <summary>What the device has needn't be kept here as well.</summary>
    internal void Give()
    {
        given = VertexCount;
        vertices.Clear();
        triangles.Clear();
        vertices.TrimExcess();
        triangles.TrimExcess();
    }

    /// <summary>Puts the triangles nearest to the viewer of a side view first: what lies behind them is never lit for nothing.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal void SortByDepth()
    {
        int count = triangles.Count / 3;
        var points = VertexSpan;
        var corners = CollectionsMarshal.AsSpan(triangles);
        var room = ArrayPool<(uint Depth, ushort A, ushort B, ushort C)>.Shared.Rent(2 * count);
        Span<(uint Depth, ushort A, ushort B, ushort C)> from = room.AsSpan(0, count), to = room.AsSpan(count, count);
        for (int i = 0; i < count; i++)
        {
            ushort a = corners[3 * i], b = corners[3 * i + 1], c = corners[3 * i + 2];
            int bits = BitConverter.SingleToInt32Bits(points[a].At.Z + points[b].At.Z + points[c].At.Z);
            // whole numbers in the order of the depths, to be sorted byte by byte
            from[i] = ((uint)(bits < 0 ? ~bits : bits | int.MinValue), a, b, c);
        }
        Span<int> next = stackalloc int[257];
        for (int shift = 0; shift < 32; shift += 8)
        {
            next.Clear();
            foreach (var triangle in from) next[(byte)(triangle.Depth >> shift) + 1]++;
            for (int i = 1; i < next.Length; i++) next[i] += next[i - 1];
            foreach (var triangle in from) to[next[(byte)(triangle.Depth >> shift)]++] = triangle;
            var sorted = to;
            to = from;
            from = sorted;
        }
        for (int i = 0; i < count; i++) (_, corners[3 * i], corners[3 * i + 1], corners[3 * i + 2]) = from[i];
        ArrayPool<(uint, ushort, ushort, ushort)>.Shared.Return(room);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Bounds(ref Vector3 low, ref Vector3 high)
    {
        Vector3 least = low, most = high;
        foreach (ref readonly var v in VertexSpan)
        {
            least = Vector3.MinNative(least, v.At);
            most = Vector3.MaxNative(most, v.At);
        }
        (low, high) = (least, most);
    }

    internal ReadOnlySpan<Vertex> VertexSpan => CollectionsMarshal.AsSpan(vertices);
    internal ReadOnlySpan<ushort> TriangleSpan => CollectionsMarshal.AsSpan(triangles);
}
