/*
 * Collects points, their bones and paints, and triangles that index them, while a body is put
 * together. Sculptor fills a Shape through Add, Triangle and Quad; Split, Mirrored and Held then
 * derive new shapes and leave this one as it was, whereas Stain repaints it in place. Points,
 * Holds and Paints run in parallel, so they may only grow together.
 */
using System.Numerics;

namespace Nightward.Engine;

/// <summary>One piece of a body under construction: points in the figure's own space, each held by up to two bones.</summary>
sealed class Shape
{
    internal struct Hold
    {
        /// <summary>
        /// Both are used as indices when a shape is mirrored or moved to another body, so B must
        /// name a valid bone even if its share is 0.
        /// </summary>
        public int A, B;
        public float ShareOfB;
    }

    internal readonly List<Vector3> Points = [];
    internal readonly List<Hold> Holds = [];
    internal readonly List<Paint> Paints = [];
    internal readonly List<int> Triangles = [];

    /// <summary>
    /// Returns the index of the new point, which callers use for triangles.
    /// </summary>
    internal int Add(Vector3 point, Hold hold, Paint paint)
    {
        Points.Add(point);
        Holds.Add(hold);
        Paints.Add(paint);
        return Points.Count - 1;
    }

    internal void Triangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    /// <summary>
    /// The corners must follow each other around the edge; the cut runs from a to c.
    /// </summary>
    internal void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Every triangle gets corners of its own, so that edges stay sharp.</summary>
    internal Shape Split()
    {
        var split = new Shape();
        // The indices become 0, 1, 2 and so on: a quad of 4 points and 6 indices ends with 6
        // points.
        foreach (int i in Triangles) split.Triangles.Add(split.Add(Points[i], Holds[i], Paints[i]));
        return split;
    }

    /// <summary>Gives the points within an egg another paint, fading towards its edge.</summary>
    internal void Stain(Vector3 center, Vector3 radii, Paint paint, float strong)
    {
        // Full strength reaches halfway out, then falls in a straight line: 0.5 of it at three
        // quarters of the way, nothing at the edge.
        for (int i = 0; i < Points.Count; i++)
            Paints[i] = Paint.Blend(Paints[i], paint, strong * Math.Clamp(2 * (1 - ((Points[i] - center) / radii).Length()), 0, 1));
    }

    internal Shape Mirrored(int[] otherSide)
    {
        var mirrored = new Shape();
        for (int i = 0; i < Points.Count; i++)
        {
            var hold = Holds[i];
            hold.A = otherSide[hold.A];
            hold.B = otherSide[hold.B];
            mirrored.Add(Points[i] with { X = -Points[i].X }, hold, Paints[i]);
        }
        // Negating x turns each triangle inside out, so two corners are swapped to make it face
        // outward again.
        for (int i = 0; i < Triangles.Count; i += 3) mirrored.Triangle(Triangles[i], Triangles[i + 2], Triangles[i + 1]);
        return mirrored;
    }

    /// <summary>The same shape on another body, held by its bones.</summary>
    internal Shape Held(int[] bones, Vector3 place, Quaternion turn)
    {
        var held = new Shape();
        for (int i = 0; i < Points.Count; i++)
            held.Add(place + Vector3.Transform(Points[i], turn),
                new() { A = bones[Holds[i].A], B = bones[Holds[i].B], ShareOfB = Holds[i].ShareOfB }, Paints[i]);
        // The points keep their order and a rotation keeps the facing, so the indices can be taken
        // over unchanged.
        held.Triangles.AddRange(Triangles);
        return held;
    }

    /// <summary>
    /// Sums the unnormalized cross products, so larger triangles count for more. Points shared by
    /// triangles get smooth shading, those from Split stay flat. Where the sum is almost zero, up
    /// is used instead of dividing by it.
    /// </summary>
    internal Vector3[] Normals()
    {
        var normals = new Vector3[Points.Count];
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            int a = Triangles[i], b = Triangles[i + 1], c = Triangles[i + 2];
            var normal = Vector3.Cross(Points[b] - Points[a], Points[c] - Points[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        for (int i = 0; i < normals.Length; i++) normals[i] = normals[i].LengthSquared() > 1e-12f ? Vector3.Normalize(normals[i]) : Vector3.UnitY;
        return normals;
    }
}
