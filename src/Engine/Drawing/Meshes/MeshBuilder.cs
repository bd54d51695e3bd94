using System.Numerics;
using System.Runtime.CompilerServices;

namespace Nightward.Engine;

/// <summary>Builds meshes from simple shapes. What is set here, place, paint, glow, sway, holds for the shapes that follow.</summary>
public sealed class MeshBuilder(MeshData mesh)
{
    /// <summary>So far may an outline be from the curve that it stands for: half a point of the picture.</summary>
    const float Off = 0.0022f;

    Matrix4x4 place = Matrix4x4.Identity, normals = Matrix4x4.Identity;
    bool mirrored;

    public MeshData Mesh { get; } = mesh;

    public Color Paint { get; set; } = Color.White;

    /// <summary>What the paint goes over to, from the height `Head` down to 0.</summary>
    public Color? Foot { get; set; }
    public float Head { get; set; }

    /// <summary>How much of the colour shines by itself, 0 to 1.</summary>
    public float Glow { get; set; }

    /// <summary>Balls are lit as if they were as deep as they are wide, however flat they lie on a wall.</summary>
    public bool IsToy { get; set; }

    /// <summary>How far the wind moves what is one unit above the height `SwayFrom`.</summary>
    public float Sway { get; set; }
    public float SwayFrom { get; set; }

    /// <summary>Where the shapes go.</summary>
    public Matrix4x4 Place
    {
        get => place;
        set
        {
            place = value;
            mirrored = value.GetDeterminant() < 0;
            normals = Matrix4x4.Invert(value, out var inverse) ? Matrix4x4.Transpose(inverse) : value;
        }
    }

    public void Box(Vector3 center, Vector3 size, float bevel = 0)
    {
        Vector3 h = size / 2;
        bevel = MathF.Min(bevel, MathF.Min(h.X, MathF.Min(h.Y, h.Z)) * 0.9f);
        if (bevel <= 0)
        {
            for (int axis = 0; axis < 3; axis++)
                for (int side = -1; side <= 1; side += 2) Face(center, h, axis, side, 0);
            return;
        }
        for (int axis = 0; axis < 3; axis++)
            for (int side = -1; side <= 1; side += 2) Face(center, h, axis, side, bevel);
        for (int axis = 0; axis < 3; axis++)
            for (int a = -1; a <= 1; a += 2)
                for (int b = -1; b <= 1; b += 2) Edge(center, h, axis, a, b, bevel);
        for (int i = 0; i < 8; i++) Corner(center, h, new((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2 & 1) * 2 - 1), bevel);
    }

    /// <summary>A limb between two balls' middles, with a radius at each end.</summary>
    public void Tube(Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides = 10, bool smooth = true, bool caps = true)
    {
        Vector3 along = to - from;
        if (along.LengthSquared() < 1e-12f) return;
        Vector3 y = Vector3.Normalize(along), x = Vector3.Normalize(Vector3.Cross(y, MathF.Abs(y.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX)),
            z = Vector3.Cross(x, y);
        if (smooth) sides = Sides(sides, MathF.Max(fromRadius, toRadius), y);
        float slope = (fromRadius - toRadius) / along.Length();
        for (int i = 0; i < sides; i++)
        {
            Vector3 a = Around(x, z, i, sides), b = Around(x, z, i + 1, sides), middle = Around(x, z, i + 0.5f, sides);
            Vector3 na = Vector3.Normalize((smooth ? a : middle) + y * slope), nb = Vector3.Normalize((smooth ? b : middle) + y * slope);
            Quad(from + a * fromRadius, na, to + a * toRadius, na, to + b * toRadius, nb, from + b * fromRadius, nb);
            if (caps && fromRadius > 0) Triangle(from, from + a * fromRadius, from + b * fromRadius, -y);
            if (caps && toRadius > 0) Triangle(to, to + a * toRadius, to + b * toRadius, y);
        }
    }

    /// <summary>A tube that bends softly through its points, and grows thinner or thicker on its way.</summary>
    public void Hose(ReadOnlySpan<Vector2> points, float fromRadius, float toRadius, int sides = 10)
    {
        const int Pieces = 4;
        int last = (points.Length - 1) * Pieces;
        sides = Sides(sides, MathF.Max(fromRadius, toRadius), Vector3.UnitY);
        for (int i = 0; i < last; i++)
        {
            var (from, aside, thick) = At(points, i);
            var (to, next, thin) = At(points, i + 1);
            for (int s = 0; s < sides; s++)
            {
                Vector3 a = Around(aside, Vector3.UnitZ, s, sides), b = Around(aside, Vector3.UnitZ, s + 1, sides), c = Around(next, Vector3.UnitZ, s + 1, sides), d = Around(next, Vector3.UnitZ, s, sides);
                Quad(from + a * thick, a, to + d * thin, d, to + c * thin, c, from + b * thick, b);
            }
        }

        (Vector3 Middle, Vector3 Aside, float Radius) At(ReadOnlySpan<Vector2> points, int i)
        {
            int k = Math.Min(i / Pieces, points.Length - 2);
            float t = i / (float)Pieces - k;
            Vector2 b = points[k], c = points[k + 1], a = k > 0 ? points[k - 1] : 2 * b - c, d = k + 2 < points.Length ? points[k + 2] : 2 * c - b;
            Vector2 at = 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t),
                way = Vector2.Normalize(c - a + 2 * (2 * a - 5 * b + 4 * c - d) * t + 3 * (3 * b - a - 3 * c + d) * t * t);
            return (new(at, 0), new(way.Y, -way.X, 0), float.Lerp(fromRadius, toRadius, i / (float)last));
        }
    }

    public void Ball(Vector3 center, Vector3 radii, int sides = 12, int rings = 8, bool smooth = true)
    {
        // what its back doesn't need makes its shine round
        if (IsToy && MathF.Min(radii.X, radii.Y) > 0.25f) (sides, rings) = (Math.Max(sides, 28), Math.Max(rings, 18));
        if (smooth)
        {
            // from before, its rings make its outline
            float radius = MathF.Max(radii.X, radii.Y);
            int needed = Sides(sides, radius, Vector3.UnitZ);
            if (needed > sides) (sides, rings) = (Math.Max(sides, needed * 3 / 4), Math.Max(rings, (needed + 1) / 2));
            else if (needed < sides) (sides, rings) = (needed, Math.Max(needed * 2 / 3, 3));
        }
        Vector3 lit = IsToy ? radii with { Z = MathF.Max(radii.Z, 0.75f * MathF.Min(radii.X, radii.Y)) } : radii;
        for (int r = 0; r < rings; r++)
            for (int s = 0; s < sides; s++)
            {
                Vector3 a = OnBall(r, s, rings, sides), b = OnBall(r + 1, s, rings, sides),
                    c = OnBall(r + 1, s + 1, rings, sides), d = OnBall(r, s + 1, rings, sides);
                Vector3 flat = Vector3.Normalize((a + b + c + d) / radii);
                Vector3 N(Vector3 p) => smooth ? Vector3.Normalize(p / lit) : flat;
                Quad(center + a * radii, N(a), center + b * radii, N(b), center + c * radii, N(c), center + d * radii, N(d));
            }
    }

    /// <summary>A flat round thing: what a ball without depth would look like, with a tenth of its corners. It is lit as if it were so `round`.</summary>
    public void Disc(Vector3 center, Vector2 radii, int sides = 12, float round = 0)
    {
        Span<Vector2> outline = stackalloc Vector2[Math.Max(Sides(sides, MathF.Max(radii.X, radii.Y), Vector3.UnitZ), 3)];
        for (int i = 0; i < outline.Length; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + 0.5f) / outline.Length * MathF.Tau);
            outline[i] = radii * new Vector2(cos, sin);
        }
        Plate(center, outline, 0, round);
    }

    /// <summary>A profile of (radius, height) points turned about the upright axis. Where it bends only a little, it is round there too.</summary>
    public void Lathe(Vector3 center, ReadOnlySpan<Vector2> profile, int sides = 12, bool smooth = true)
    {
        const float Bend = 0.8f;
        float widest = 0;
        foreach (var p in profile) widest = MathF.Max(widest, p.X);
        if (smooth) sides = Sides(sides, widest, Vector3.UnitY);
        for (int i = 0; i + 1 < profile.Length; i++)
        {
            Vector2 low = profile[i], high = profile[i + 1], n = Out(profile, i), nl = n, nh = n;
            if (n == default) continue;
            if (smooth)
            {
                if (i > 0 && Out(profile, i - 1) is var before && Vector2.Dot(before, n) > Bend) nl = Vector2.Normalize(before + n);
                if (i + 2 < profile.Length && Out(profile, i + 1) is var after && Vector2.Dot(after, n) > Bend) nh = Vector2.Normalize(after + n);
            }
            for (int s = 0; s < sides; s++)
            {
                Vector3 a = Around(Vector3.UnitX, Vector3.UnitZ, s, sides), b = Around(Vector3.UnitX, Vector3.UnitZ, s + 1, sides),
                    m = Around(Vector3.UnitX, Vector3.UnitZ, s + 0.5f, sides), la = smooth ? a : m, lb = smooth ? b : m;
                Quad(center + a * low.X + Vector3.UnitY * low.Y, la * nl.X + Vector3.UnitY * nl.Y, center + a * high.X + Vector3.UnitY * high.Y, la * nh.X + Vector3.UnitY * nh.Y,
                    center + b * high.X + Vector3.UnitY * high.Y, lb * nh.X + Vector3.UnitY * nh.Y, center + b * low.X + Vector3.UnitY * low.Y, lb * nl.X + Vector3.UnitY * nl.Y);
            }
        }

        static Vector2 Out(ReadOnlySpan<Vector2> profile, int i)
        {
            Vector2 way = profile[i + 1] - profile[i];
            return way.LengthSquared() < 1e-12f ? default : Vector2.Normalize(new(way.Y, -way.X));
        }
    }

    /// <summary>An outline in x and y, in either sense, made `depth` thick around the middle's z.</summary>
    public void Plate(Vector3 center, ReadOnlySpan<Vector2> outline, float depth, float round = 0)
    {
        var points = Outline.Rounded(outline, Off / Largest);
        Vector2 low = points[0], high = points[0];
        foreach (var p in points) (low, high) = (Vector2.Min(low, p), Vector2.Max(high, p));
        if (Outline.Area(points) < 0) Array.Reverse(points);
        Vector3 half = new(0, 0, depth / 2);
        Vector3 P(int i) => center + new Vector3(points[i % points.Length], 0);
        foreach (var (a, b, c) in Outline.Triangles(points))
        {
            if (round > 0) Triangle(P(a) - half, Swell(a), P(b) - half, Swell(b), P(c) - half, Swell(c));
            else Triangle(P(a) - half, P(b) - half, P(c) - half, -Vector3.UnitZ);
            Triangle(P(a) + half, P(b) + half, P(c) + half, Vector3.UnitZ);
        }
        if (depth <= 0) return;
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 way = P(i + 1) - P(i), n = Vector3.Normalize(new Vector3(way.Y, -way.X, 0));
            Quad(P(i) - half, n, P(i + 1) - half, n, P(i + 1) + half, n, P(i) + half, n);
        }

        Vector3 Swell(int i) => Vector3.Normalize(new((2 * points[i] - low - high) / Vector2.Max(high - low, new(1e-5f)) * round, -1));
    }

    /// <summary>A plate like a cushion: its front bends back towards the outline. Seen from its front only, and so with fewer corners than a flat one.</summary>
    public void Cushion(ReadOnlySpan<Vector2> outline, float depth)
    {
        var points = Outline.Rounded(outline, Off / Largest);
        Vector2 low = points[0], high = points[0];
        foreach (var p in points) (low, high) = (Vector2.Min(low, p), Vector2.Max(high, p));
        if (Outline.Area(points) < 0) Array.Reverse(points);
        float width = Outline.Inset(points, 0.3f * MathF.Min(high.X - low.X, high.Y - low.Y), out var inner), down = MathF.Min(0.6f * width, 0.7f * depth);
        int count = points.Length;
        foreach (var (a, b, c) in Outline.Triangles(inner)) Triangle(Top(a), Swell(a), Top(b), Swell(b), Top(c), Swell(c));
        for (int i = 0; i < count; i++)
        {
            int k = (i + 1) % count;
            Vector3 ni = Edge(i), nk = Edge(k);
            if (width > 0) Quad(Rim(i, down), ni, Rim(k, down), nk, Top(k), Swell(k), Top(i), Swell(i));
            if (depth > 0) Quad(Rim(i, down), ni, Rim(k, down), nk, Rim(k, depth), nk, Rim(i, depth), ni);
        }

        Vector3 Top(int i) => new(inner[i], -depth / 2);
        Vector3 Rim(int i, float back) => new(points[i], back - depth / 2);
        Vector3 Swell(int i) => Vector3.Normalize(new((2 * inner[i] - low - high) / Vector2.Max(high - low, new(1e-5f)) * 0.45f, -1));
        Vector3 Edge(int i) => Vector3.Normalize(new(Outline.Outward(points, i), -0.5f));
    }

    /// <summary>A flat line through points in x and y with round ends and corners: signs and digits.</summary>
    public void Stroke(ReadOnlySpan<Vector2> points, float width, float depth)
    {
        // a thin line's end is a few points of the picture wide
        int sides = width < 0.016f ? 4 : width < 0.03f ? 6 : Sides(10, width / 2, Vector3.UnitZ);
        Span<Vector2> round = stackalloc Vector2[sides];
        for (int i = 0; i < points.Length; i++)
        {
            for (int k = 0; k < sides; k++)
            {
                (float sin, float cos) = MathF.SinCos((k + 0.5f) / sides * MathF.Tau);
                round[k] = points[i] + new Vector2(cos, sin) * (width / 2);
            }
            Plate(Vector3.Zero, round, depth);
            if (i == 0 || points[i] == points[i - 1]) continue;
            Vector2 from = points[i - 1], to = points[i], way = Vector2.Normalize(to - from), side = new Vector2(-way.Y, way.X) * (width / 2);
            Plate(Vector3.Zero, [from - side, to - side, to + side, from + side], depth);
        }
    }

    /// <summary>A pipe bent into a circle around the z axis.</summary>
    public void Ring(Vector3 center, float radius, float thickness, int sides = 16, int around = 6)
    {
        sides = Sides(sides, radius + thickness, Vector3.UnitZ);
        for (int s = 0; s < sides; s++)
            for (int r = 0; r < around; r++)
            {
                Vector3 N(float i, float k)
                {
                    Vector3 o = Around(Vector3.UnitX, Vector3.UnitY, i, sides);
                    (float sin, float cos) = MathF.SinCos(k / around * MathF.Tau);
                    return o * cos + Vector3.UnitZ * sin;
                }
                Vector3 P(float i, float k) => center + Around(Vector3.UnitX, Vector3.UnitY, i, sides) * radius + N(i, k) * thickness;
                Quad(P(s, r), N(s, r), P(s, r + 1), N(s, r + 1), P(s + 1, r + 1), N(s + 1, r + 1), P(s + 1, r), N(s + 1, r));
            }
    }

    /// <summary>Four corners with one normal, whose side away from the body follows from it.</summary>
    public void Flat(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal) => Quad(a, normal, b, normal, c, normal, d, normal);

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 normal) => Triangle(a, normal, b, normal, c, normal);

    void Triangle(Vector3 a, Vector3 na, Vector3 b, Vector3 nb, Vector3 c, Vector3 nc)
    {
        var part = Mesh.Body;
        int i = Add(a, na), j = Add(b, nb), k = Add(c, nc);
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), na) < 0 != mirrored) part.Triangle(i, k, j);
        else part.Triangle(i, j, k);
    }

    /// <summary>A soft cone of light in the air, from a lamp down: bright along its middle, fading to its sides and end.</summary>
    public void Beam(Vector3 from, Vector3 to, float fromWidth, float toWidth, float strength = 1)
    {
        Vector3 along = Vector3.Normalize(to - from), side = new(-along.Y, along.X, 0);
        const int Rows = 6, Columns = 8;
        Span<int> corners = stackalloc int[(Rows + 1) * (Columns + 1)];
        for (int r = 0; r <= Rows; r++)
            for (int c = 0; c <= Columns; c++)
            {
                float t = r / (float)Rows, u = c / (float)Columns * 2 - 1, fade = (1 - t) * (1 - t) * (1 - u * u) * (1 - u * u);
                corners[r * (Columns + 1) + c] =
                    Shine(Vector3.Lerp(from, to, t) + side * (u * 0.5f * (fromWidth + (toWidth - fromWidth) * t)), fade * strength);
            }
        for (int r = 0; r < Rows; r++)
            for (int c = 0; c < Columns; c++)
            {
                int i = r * (Columns + 1) + c;
                Mesh.Glow.Quad(corners[i], corners[i + 1], corners[i + Columns + 2], corners[i + Columns + 1]);
            }
    }

    /// <summary>A soft line of light on an edge, of another strength from place to place.</summary>
    public void Gleam(Vector3 from, Vector3 to, float width, Func<Vector3, float> strength)
    {
        const float Step = 0.15f;
        const int Rows = 4;
        Vector3 way = to - from, side = Vector3.Normalize(new(-way.Y, way.X, 0)) * (width / 2);
        int parts = Math.Max((int)MathF.Ceiling(way.Length() / Step), 2);
        Span<int> last = stackalloc int[Rows + 1], next = stackalloc int[Rows + 1];
        for (int i = 0; i <= parts; i++)
        {
            Vector3 at = Vector3.Lerp(from, to, (float)i / parts);
            float bright = i == 0 || i == parts ? 0 : strength(at);
            for (int r = 0; r <= Rows; r++)
            {
                float u = 2f * r / Rows - 1, fade = 1 - MathF.Abs(u);
                next[r] = Shine(at + side * u, bright * fade * fade);
            }
            for (int r = 0; i > 0 && r < Rows; r++) Mesh.Glow.Quad(last[r], last[r + 1], next[r + 1], next[r]);
            next.CopyTo(last);
        }
    }

    /// <summary>A round glow that faces the viewer.</summary>
    public void Halo(Vector3 center, float radius, float strength = 1)
    {
        const int Rings = 4;
        const float Small = 0.3f;
        // a bulb's is round with fewer
        int sides = radius < Small ? 10 : 16;
        // one that is there already may be taken, so they needn't follow each other
        Span<int> corners = stackalloc int[Rings * sides];
        int middle = Shine(center, strength);
        for (int r = 1; r <= Rings; r++)
            for (int s = 0; s < sides; s++)
            {
                float t = r / (float)Rings;
                corners[(r - 1) * sides + s] = Shine(center + Around(Vector3.UnitX, Vector3.UnitY, s, sides) * radius * t, strength * MathF.Pow(1 - t, 2.5f));
            }
        for (int r = 0; r < Rings; r++)
            for (int s = 0; s < sides; s++)
            {
                int next = (s + 1) % sides, outer = r * sides, inner = outer - sides;
                if (r == 0) Mesh.Glow.Triangle(middle, corners[s], corners[next]);
                else Mesh.Glow.Quad(corners[inner + s], corners[outer + s], corners[outer + next], corners[inner + next]);
            }
    }

    public void Light(Vector3 at, Color color, float reach, float flicker = 0, float high = 0) =>
        Mesh.Lights.Add(new(Vector3.Transform(at, place), color, reach * ScaleOf(place), flicker, High: high * ScaleOf(place)));

    /// <summary>Only bodies beside it take this light: what is around it has its own glow painted on.</summary>
    public void LightOnBodies(Vector3 at, Color color, float reach, float flicker) =>
        Mesh.Lights.Add(new(Vector3.Transform(at, place), color, reach * ScaleOf(place), flicker, OnBodies: true));

    public void Arc(Vector3 from, Vector3 to, float rise) =>
        Mesh.Arcs.Add(new(Vector3.Transform(from, place), Vector3.Transform(to, place), rise * ScaleOf(place), Paint));

    public void Mark(string name, Vector3 from, Vector3 to, float half, float cover, float shine) =>
        Mesh.Marks.Add(new(name, Vector3.Transform(from, place), Vector3.Transform(to, place), half * ScaleOf(place), Paint.WithAlpha(cover)) { Shine = shine });

    /// <summary>Melts another mesh into this one, its colours multiplied by the paint.</summary>
    public void Add(MeshData other)
    {
        Copy(other.Body, Mesh.Body);
        Copy(other.Glow, Mesh.Glow);
        foreach (var a in other.Arcs) Mesh.Arcs.Add(new(Vector3.Transform(a.From, place), Vector3.Transform(a.To, place), a.Rise * ScaleOf(place), a.Color * Paint));
        foreach (var m in other.Marks)
            Mesh.Marks.Add(m with { From = Vector3.Transform(m.From, place), To = Vector3.Transform(m.To, place), Half = m.Half * ScaleOf(place), Color = m.Color * Paint });
        foreach (var l in other.Lights) Mesh.Lights.Add(l with { At = Vector3.Transform(l.At, place), Color = l.Color * Paint, Reach = l.Reach * ScaleOf(place) });
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Copy(MeshPart from, MeshPart to)
    {
        var places = new int[from.VertexCount];
        for (int i = 0; i < places.Length; i++)
        {
            var v = from.VertexSpan[i];
            places[i] = to.Add(new(Vector3.Transform(v.At, place), Turned(v.Normal), v.Color * Paint, v.Glow / 255f, v.Sway));
        }
        var corners = from.TriangleSpan;
        for (int i = 0; i < corners.Length; i += 3)
        {
            int a = places[corners[i]], b = places[corners[i + 1]], c = places[corners[i + 2]];
            if (mirrored) to.Triangle(a, c, b);
            else to.Triangle(a, b, c);
        }
    }

    void Quad(Vector3 a, Vector3 na, Vector3 b, Vector3 nb, Vector3 c, Vector3 nc, Vector3 d, Vector3 nd)
    {
        int i = Add(a, na), j = Add(b, nb), k = Add(c, nc), l = Add(d, nd);
        bool inward = Vector3.Dot(Vector3.Cross(c - a, d - b), na + nb + nc + nd) < 0;
        if (inward != mirrored) Mesh.Body.Quad(i, l, k, j);
        else Mesh.Body.Quad(i, j, k, l);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    int Add(Vector3 at, Vector3 normal)
    {
        at = Vector3.Transform(at, place);
        return Mesh.Body.Add(new(at, Turned(normal), Foot is { } foot ? Fade(foot, at.Y / Head) : Paint, Glow, Sway == 0 ? 0 : Sway * MathF.Max(at.Y - SwayFrom, 0)));
    }

    Color Fade(Color foot, float up)
    {
        up = Math.Clamp(up, 0, 1);
        return new(float.Lerp(foot.R, Paint.R, up), float.Lerp(foot.G, Paint.G, up), float.Lerp(foot.B, Paint.B, up));
    }

    int Shine(Vector3 at, float strength) =>
        Mesh.Glow.Add(new(Vector3.Transform(at, place), -Vector3.UnitZ, new Color(Paint.R * strength, Paint.G * strength, Paint.B * strength), 1));

    Vector3 Turned(Vector3 normal)
    {
        normal = Vector3.TransformNormal(normal, normals);
        float length = normal.Length();
        return length > 0 ? normal / length : normal;
    }

    void Face(Vector3 center, Vector3 h, int axis, int side, float bevel)
    {
        Vector3 n = Unit(axis) * side, u = Unit((axis + 1) % 3), v = Unit((axis + 2) % 3);
        Vector3 m = center + n * Dot(h, axis), du = u * (Dot(h, (axis + 1) % 3) - bevel), dv = v * (Dot(h, (axis + 2) % 3) - bevel);
        Flat(m - du - dv, m + du - dv, m + du + dv, m - du + dv, n);
    }

    void Edge(Vector3 center, Vector3 h, int axis, int a, int b, float bevel)
    {
        int i = (axis + 1) % 3, k = (axis + 2) % 3;
        Vector3 u = Unit(i) * a, v = Unit(k) * b, along = Unit(axis) * (Dot(h, axis) - bevel);
        Vector3 p = center + u * Dot(h, i) + v * (Dot(h, k) - bevel), q = center + u * (Dot(h, i) - bevel) + v * Dot(h, k);
        Flat(p - along, p + along, q + along, q - along, Vector3.Normalize(u + v));
    }

    void Corner(Vector3 center, Vector3 h, Vector3 s, float bevel)
    {
        Vector3 inner = center + s * (h - new Vector3(bevel));
        Triangle(inner + new Vector3(s.X * bevel, 0, 0), inner + new Vector3(0, s.Y * bevel, 0), inner + new Vector3(0, 0, s.Z * bevel), Vector3.Normalize(s));
    }

    /// <summary>How many corners a round shape has: its author's word, but where it is large in the picture so many that none can be seen, and no more than that where it is tiny.
    /// Who writes six or fewer has meant them to be seen.</summary>
    int Sides(int told, float radius, Vector3 axis)
    {
        // a circle that lies is seen from a little above, and so as a flat one
        const int Meant = 6, Most = 48;
        const float Lying = 0.27f, Tiny = 0.04f;
        var way = Vector3.TransformNormal(axis, place);
        float open = MathF.Max(MathF.Abs(way.Z) / MathF.Max(way.Length(), 1e-6f), Lying);
        float size = radius * Largest;
        int needed = Math.Min((int)MathF.Ceiling(MathF.PI / MathF.Acos(1 - MathF.Min(Off / MathF.Max(size * open, 0.001f), 0.5f))), Most);
        if (size < Tiny) return Math.Min(told, Math.Max(needed, Meant));
        return told > Meant ? Math.Max(told, needed) : told;
    }

    /// <summary>How much larger than it was made a thing becomes, at most.</summary>
    float Largest => MathF.Max(new Vector3(place.M11, place.M12, place.M13).Length(), MathF.Max(new Vector3(place.M21, place.M22, place.M23).Length(), 1e-3f));

    static float ScaleOf(in Matrix4x4 m) => MathF.Pow(MathF.Abs(m.GetDeterminant()), 1 / 3f);
    static float Dot(Vector3 v, int axis) => axis == 0 ? v.X : axis == 1 ? v.Y : v.Z;
    static Vector3 Unit(int axis) => axis == 0 ? Vector3.UnitX : axis == 1 ? Vector3.UnitY : Vector3.UnitZ;

    static Vector3 Around(Vector3 x, Vector3 z, float i, int sides)
    {
        (float sin, float cos) = MathF.SinCos(i / sides * MathF.Tau);
        return x * cos + z * sin;
    }

    static Vector3 OnBall(int ring, int side, int rings, int sides)
    {
        (float up, float down) = MathF.SinCos((ring / (float)rings - 0.5f) * MathF.PI);
        return Around(Vector3.UnitX, Vector3.UnitZ, side, sides) * down + Vector3.UnitY * up;
    }
}
