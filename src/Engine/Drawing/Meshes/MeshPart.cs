using System.Numerics;

namespace Nightward.Engine;

/// Vertices and triangles of one way of drawing. `Cross(b - a, c - a)` of a triangle leads out of the body.
public sealed class MeshPart
{
    const int Most = 65535;   // what a triangle's corner can name

    readonly List<Vertex> vertices = [];
    readonly List<ushort> triangles = [];
    Dictionary<Vertex, int>? known = [];

    public int VertexCount => vertices.Count;
    public IReadOnlyList<Vertex> Vertices => vertices;
    public IReadOnlyList<ushort> Triangles => triangles;

    /// How many more vertices fit.
    public int Room => Most - vertices.Count;

    /// Equal vertices are kept once.
    public int Add(Vertex v)
    {
        known ??= [];
        if (known.TryGetValue(v, out int same)) return same;
        known[v] = vertices.Count;
        if (vertices.Count == Most) throw new InvalidOperationException("a mesh has more than 65535 vertices");
        vertices.Add(v);
        return vertices.Count - 1;
    }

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

    internal void Close() => known = null;

    /// Puts the triangles nearest to the viewer of a side view first: what lies behind them is never lit for nothing.
    internal void SortByDepth()
    {
        int count = triangles.Count / 3;
        var depths = new float[count];
        var order = new int[count];
        for (int i = 0; i < count; i++)
        {
            order[i] = i;
            depths[i] = vertices[triangles[3 * i]].At.Z + vertices[triangles[3 * i + 1]].At.Z + vertices[triangles[3 * i + 2]].At.Z;
        }
        Array.Sort(depths, order);
        var sorted = new List<ushort>(triangles.Count);
        foreach (int i in order) sorted.AddRange([triangles[3 * i], triangles[3 * i + 1], triangles[3 * i + 2]]);
        triangles.Clear();
        triangles.AddRange(sorted);
    }

    public void Bounds(ref Vector3 low, ref Vector3 high)
    {
        foreach (var v in vertices)
        {
            low = Vector3.Min(low, v.At);
            high = Vector3.Max(high, v.At);
        }
    }

    internal ReadOnlySpan<Vertex> VertexSpan => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(vertices);
    internal ReadOnlySpan<ushort> TriangleSpan => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(triangles);
}
