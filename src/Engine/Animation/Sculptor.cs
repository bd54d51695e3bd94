/*
 * Builds surfaces as Shape objects in three ways: Limb sweeps an oval along rings, Ball stacks
 * rows of points from bottom to top, and Slab gives a flat outline thickness and bevelled edges.
 * Each lays its points down in loops of equal size, so point k of the next loop lies exactly one
 * loop size further on, and triangles are found by that arithmetic alone. Corners are ordered so
 * that Cross(b - a, c - a) leads outward, which Shape.Normals and Painter.Fill depend on. Nothing
 * is kept between calls.
 */
using System.Numerics;

namespace Nightward.Engine;

/// <summary>Makes the shapes that bodies are put together from.</summary>
static class Sculptor
{
    /// <summary>A place on a limb: where it is, how wide and deep the limb is there, and how far along the bones.</summary>
    internal record struct Ring(Vector3 Center, float Width, float Depth, float Along);

    /// <summary>A tube through the rings, closed with round ends.</summary>
    internal static Shape Limb(List<Ring> rings, Func<Ring, Shape.Hold> holdAt, Paint from, Paint to, int sides, float roundStart, float roundEnd)
    {
        // Needs at least two rings, and neighbours with different centers: both ends are closed by
        // looking at the ring next to them, and a step of zero length would normalize to NaN.
        var shape = new Shape();
        rings = Refine(rings);
        // One axis serves the whole limb, so point k faces the same way in each ring and the tube
        // doesn't twist between them.
        var side = SideOf(rings);
        for (int i = 0; i < rings.Count; i++)
        {
            var ring = rings[i];
            // Rings that Refine added are asked about too, so holdAt has to answer for values of
            // Along between the given ones.
            var hold = holdAt(ring);
            // Measured from the ring before to the ring after, so that a ring at a bend stands
            // halfway between both directions; the end rings use themselves in place of the
            // missing neighbour.
            var along = Vector3.Normalize(rings[Math.Min(i + 1, rings.Count - 1)].Center - rings[Math.Max(i - 1, 0)].Center);
            var wide = Vector3.Normalize(side - Vector3.Dot(side, along) * along);
            var deep = Vector3.Cross(along, wide);
            for (int k = 0; k < sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (k + 0.5f) / sides);
                // The paint goes by the number of the ring, not by length: the third of five rings
                // is blended at 0.5, wherever it lies.
                shape.Add(ring.Center + wide * (cos * ring.Width) + deep * (sin * ring.Depth), hold, Paint.Blend(from, to, i / (rings.Count - 1f)));
            }
            if (i == 0) continue;
            for (int k = 0; k < sides; k++)
            {
                // The remainder joins the last side to the first without doubled points: with 8
                // sides, k = 7 gives (7 + 1) % 8 = 0.
                int a = (i - 1) * sides + k, b = (i - 1) * sides + (k + 1) % sides;
                shape.Quad(a, b, b + sides, a + sides);
            }
        }
        Close(shape, rings[0], rings[1], 0, sides, roundStart, from, true);
        Close(shape, rings[^1], rings[^2], (rings.Count - 1) * sides, sides, roundEnd, to, false);
        return shape;
    }

    /// <summary>An axis that the limb never runs along: the rings are laid out by it.</summary>
    static Vector3 SideOf(List<Ring> rings)
    {
        float x = 0, z = 0;
        for (int i = 1; i < rings.Count; i++)
        {
            var way = Vector3.Abs(Vector3.Normalize(rings[i].Center - rings[i - 1].Center));
            (x, z) = (MathF.Max(x, way.X), MathF.Max(z, way.Z));
        }
        // An arm stretched sideways has x = 1 and z = 0 and is laid out by Z. An upright leg has
        // both near 0 and gets X, so its Width runs along x and its Depth along z.
        return x > 0.8f && z < x ? Vector3.UnitZ : Vector3.UnitX;
    }

    /// <summary>
    /// Closes an end with a fan around one new point, held like the first point of the ring. A
    /// round of 0 leaves the end flat, 1 pushes the point out by the smaller half-thickness. Seen
    /// from outside, the ring runs the other way round at the start than at the end, hence the two
    /// corner orders.
    /// </summary>
    static void Close(Shape shape, Ring ring, Ring neighbour, int first, int sides, float round, Paint paint, bool start)
    {
        var outward = Vector3.Normalize(ring.Center - neighbour.Center) * (round * MathF.Min(ring.Width, ring.Depth));
        int pole = shape.Add(ring.Center + outward, shape.Holds[first], paint);
        for (int k = 0; k < sides; k++)
        {
            int a = first + k, b = first + (k + 1) % sides;
            if (start) shape.Triangle(pole, b, a);
            else shape.Triangle(pole, a, b);
        }
    }

    /// <summary>Adds rings between distant ones, on a curve through all of them.</summary>
    static List<Ring> Refine(List<Ring> rings)
    {
        var fine = new List<Ring> { rings[0] };
        for (int i = 1; i < rings.Count; i++)
        {
            // At the first and last span the missing neighbour is replaced by the span's own end.
            Ring a = rings[i - 1], b = rings[i], before = rings[Math.Max(i - 2, 0)], after = rings[Math.Min(i + 1, rings.Count - 1)];
            float length = Vector3.Distance(a.Center, b.Center), thick = (a.Width + b.Width + a.Depth + b.Depth) / 4;
            // Pieces are about as long as the limb's mean half-thickness. Rings 0.3 apart with
            // widths and depths of 0.1 give 0.3 / 0.11 = 2.7, so 3 pieces and two new rings.
            int pieces = Math.Clamp((int)MathF.Round(length / (thick * 1.1f)), 1, 3);
            for (int k = 1; k < pieces; k++)
            {
                float t = (float)k / pieces;
                fine.Add(new(Curve(before.Center, a.Center, b.Center, after.Center, t),
                    Curve(before.Width, a.Width, b.Width, after.Width, t),
                    Curve(before.Depth, a.Depth, b.Depth, after.Depth, t), a.Along + (b.Along - a.Along) * t));
            }
            fine.Add(b);
        }
        return fine;
    }

    static Vector3 Curve(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t) =>
        new(Curve(before.X, a.X, b.X, after.X, t), Curve(before.Y, a.Y, b.Y, after.Y, t), Curve(before.Z, a.Z, b.Z, after.Z, t));

    /// <summary>
    /// A cubic that meets a at t = 0 and b at t = 1, with slopes taken from the neighbours. A slope
    /// against the step from a to b becomes 0, or the limb would swell past its peak: for before 0,
    /// a 3, b 1 the slope at a would be +0.5 though the curve must fall, so it starts level.
    /// </summary>
    static float Curve(float before, float a, float b, float after, float t)
    {
        float slopeA = (b - before) / 2, slopeB = (after - a) / 2, t2 = t * t, t3 = t2 * t;
        if (slopeA * (b - a) <= 0) slopeA = 0;
        if (slopeB * (b - a) <= 0) slopeB = 0;
        return (2 * t3 - 3 * t2 + 1) * a + (t3 - 2 * t2 + t) * slopeA + (3 * t2 - 2 * t3) * b + (t3 - t2) * slopeB;
    }

    /// <summary>An egg: square below 1 makes it boxier, taper widens its top, bottom and top (-1 to 1) cut it off.</summary>
    internal static Shape Ball(Vector3 center, Vector3 radii, Quaternion turn, Shape.Hold hold, Paint paint,
        int sides, float square, float taper, float bottom, float top, bool open)
    {
        var shape = new Shape();
        // With 8 sides there are 5 bands and so 6 rows of points; fewer than 3 bands are never
        // made.
        int rows = Math.Max(3, sides * 5 / 8);
        // The cuts are turned into angles before Bend is applied, so they are heights only while
        // square is 1: a bottom of -0.5 with square 0.5 ends at -0.71.
        float from = MathF.Asin(Math.Clamp(bottom, -1, 1)), to = MathF.Asin(Math.Clamp(top, -1, 1));
        for (int r = 0; r <= rows; r++)
        {
            var (up, wide) = MathF.SinCos(from + (to - from) * r / rows);
            for (int k = 0; k < sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (k + 0.5f) / sides);
                var p = new Vector3(Bend(cos, square) * Bend(wide, square), Bend(up, square), Bend(sin, square) * Bend(wide, square));
                // Depends on the height within the egg: a taper of 0.2 makes the top 1.2 times as
                // wide and the bottom 0.8 times.
                float grow = 1 + taper * p.Y;
                shape.Add(center + Vector3.Transform(p * radii * new Vector3(grow, 1, grow), turn), hold, paint);
            }
            if (r == 0) continue;
            for (int k = 0; k < sides; k++)
            {
                int a = (r - 1) * sides + k, b = (r - 1) * sides + (k + 1) % sides;
                shape.Quad(a, a + sides, b + sides, b);
            }
        }
        // An uncut end needs no lid, because its row has already shrunk to a single place.
        if (bottom > -1 && !open) Lid(shape, 0, sides, true);
        if (top < 1 && !open) Lid(shape, rows * sides, sides, false);
        return shape;
    }

    /// <summary>
    /// Keeps the sign, since a fractional power of a negative number is NaN. A power of 0.5 lifts
    /// 0.5 to 0.71, which pushes points towards the corners of a box.
    /// </summary>
    static float Bend(float v, float power) => power == 1 ? v : MathF.CopySign(MathF.Pow(MathF.Abs(v), power), v);

    static void Lid(Shape shape, int first, int sides, bool below)
    {
        var middle = Vector3.Zero;
        for (int k = 0; k < sides; k++) middle += shape.Points[first + k] / sides;
        int pole = shape.Add(middle, shape.Holds[first], shape.Paints[first]);
        for (int k = 0; k < sides; k++)
        {
            int a = first + k, b = first + (k + 1) % sides;
            if (below) shape.Triangle(pole, a, b);
            else shape.Triangle(pole, b, a);
        }
    }

    /// <summary>An outline in the (z, y) plane, as thick as the width along x, with its edges cut off by the bevel.</summary>
    internal static Shape Slab(Vector3 center, Vector2[] outline, float width, float bevel, Quaternion turn, Shape.Hold hold, Paint paint)
    {
        // Shrink and the corner orders below need one direction of travel. The array is turned
        // round in place, so the caller sees its own outline reversed.
        if (Outline.Area(outline) < 0) Array.Reverse(outline);
        var inner = Shrink(outline, bevel);
        var shape = new Shape();
        int n = outline.Length;
        void Loop(Vector2[] points, float x)
        {
            foreach (var p in points) shape.Add(center + Vector3.Transform(new Vector3(x, p.Y, p.X), turn), hold, paint);
        }
        float half = width / 2;
        // Four loops from one face to the other: width 0.1 and bevel 0.02 put them at -0.05,
        // -0.03, 0.03 and 0.05. A bevel beyond half the width would make the middle two change
        // places.
        Loop(inner, -half);
        Loop(outline, -half + bevel);
        Loop(outline, half - bevel);
        Loop(inner, half);
        for (int ring = 0; ring < 3; ring++)
            for (int k = 0; k < n; k++)
            {
                int a = ring * n + k, b = ring * n + (k + 1) % n;
                shape.Quad(a, a + n, b + n, b);
            }
        // The same triangles cover both faces; the far one, whose points start at 3 * n, swaps two
        // corners to face the other way.
        foreach (var (a, b, c) in Outline.Triangles(inner))
        {
            shape.Triangle(a, b, c);
            shape.Triangle(3 * n + a, 3 * n + c, 3 * n + b);
        }
        return shape.Split();
    }

    /// <summary>
    /// Moves each corner inward so that both its edges shift by the given distance: at a right
    /// angle the divisor is 1 and a bevel of 0.1 moves the corner by (0.1, 0.1). The floor of 0.4
    /// keeps sharp tips from shooting far across the outline.
    /// </summary>
    static Vector2[] Shrink(Vector2[] p, float by)
    {
        var inner = new Vector2[p.Length];
        for (int i = 0; i < p.Length; i++)
        {
            var before = Vector2.Normalize(p[i] - p[(i + p.Length - 1) % p.Length]);
            var after = Vector2.Normalize(p[(i + 1) % p.Length] - p[i]);
            Vector2 a = new(-before.Y, before.X), b = new(-after.Y, after.X);
            var inward = a + b;
            inner[i] = p[i] + inward * (by / MathF.Max(0.4f, Vector2.Dot(inward, a)));
        }
        return inner;
    }
}
