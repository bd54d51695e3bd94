using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Where the ground is cut open and someone lives in it: a hollow with an edge of its neighbourhood's stuff. The light is around who lives there, and
/// its ends lie in the dark.</summary>
sealed class SceneryCut(SceneryTheme theme, SceneryPen pen, int seed)
{
    /// <summary>What lies farther back in a room is its wall.</summary>
    const float Wall = -0.0135f;

    /// <summary>How much wall is seen beside what stands in a room, how narrow a hollow is at least, and how thick its edge.</summary>
    const float Beside = 0.14f, Least = 0.84f, Rim = 0.085f;

    /// <summary>What is nearer than everything in a room.</summary>
    const float Near = 0.03f;

    /// <summary>Here a hollow's outline has its corners, closer where it turns.</summary>
    static readonly float[] Columns = [-1, -0.96f, -0.85f, -0.66f, -0.4f, -0.13f, 0.13f, 0.4f, 0.66f, 0.85f, 0.96f, 1];

    enum Edge { Vault, Breach, Pipe, Torn, Earth, Rock }

    readonly Pattern chance = new(seed);
    readonly float[] high = new float[Columns.Length], low = new float[Columns.Length];

    /// <summary>The outline, from its left end over the roof and back along the floor, and which way is out at each corner.</summary>
    readonly List<Vector2> loop = [], ways = [];
    Edge edge;
    float middle, half, floor, ceiling, front;
    Color light, ground;

    /// <summary>How far what stands in a room reaches to both sides, its wall and the edge around it included.</summary>
    internal static (float Left, float Right) Reach(MeshData mesh, float across)
    {
        float left = float.MaxValue, right = float.MinValue;
        foreach (var v in mesh.Body.Vertices)
            if (v.At.Z < Wall) (left, right) = (MathF.Min(left, v.At.X), MathF.Max(right, v.At.X));
        if (left > right) (left, right) = (mesh.Low.X, mesh.High.X);
        float middle = (left + right) / 2 * across, half = MathF.Max((right - left) / 2 * across + Beside, Least / 2) + Rim;
        return (middle - half, middle + half);
    }

    /// <summary>A room whose place is `at`, between a floor and what hides its ceiling.</summary>
    internal void Draw(MeshData mesh, Vector3 at, float scale, float wide, float bottom, float top, Color tint, bool isSteel = false)
    {
        var (left, right) = Reach(mesh, scale * wide);
        (middle, half, floor, ceiling, front) = (at.X + (left + right) / 2, (right - left) / 2 - Rim, bottom, top, at.Z - Near);
        ground = SceneryPen.Times(theme.Under, 0.8f);
        edge = isSteel ? Edge.Torn : Pick();
        light = LightOf(mesh, tint);
        Shape();
        Behind(at.Z + 0.008f);
        pen.Put(Inside(mesh, at, scale, wide), at, scale: scale, tint: tint, wide: wide);
        Around();
        // it comes out of the hollow, and lies on the ground beside it
        pen.Pool(new(middle, (floor + ceiling) / 2, front - 0.01f), new(half * 1.9f, 0, 0), new(0, (ceiling - floor) * 1.3f, 0), SceneryPen.Times(light, 0.36f));
    }

    Edge Pick()
    {
        bool other = chance.Unit() < 0.5f;
        if (theme.StreetStyle == "turf") return other ? Edge.Rock : Edge.Earth;
        return theme.Base switch
        {
            "sheet" => other ? Edge.Torn : Edge.Pipe,
            "cast" => other ? Edge.Breach : Edge.Pipe,
            "tiles" => other ? Edge.Pipe : Edge.Vault,
            "cobble" => other ? Edge.Earth : Edge.Vault,
            _ => other ? Edge.Breach : Edge.Vault
        };
    }

    /// <summary>The brightest of what shines at a room's back.</summary>
    static Color LightOf(MeshData mesh, Color tint)
    {
        Vertex most = default;
        foreach (var v in mesh.Body.Vertices)
            if (v.Glow > 0 && v.At.Z > Wall && v.R + v.G + v.B > most.R + most.G + most.B) most = v;
        var color = most.Glow > 0 ? most.Color : new(0.5f, 0.36f, 0.24f);
        return SceneryPen.Times(color * tint, 0.6f / MathF.Max(MathF.Max(color.R, color.G), color.B));
    }

    float Between(float a, float b) => a + (b - a) * chance.Unit();

    /// <summary>How far its roof comes down and its floor rises towards the ends, and how rough both are.</summary>
    void Shape()
    {
        var (down, up, rough, square) = edge switch
        {
            Edge.Vault => (0.75f, 0, 0, 3),
            Edge.Pipe => (0.48f, 0.44f, 0, 7),
            Edge.Breach => (0.45f, 0.15f, 0.12f, 5),
            Edge.Torn => (0.4f, 0.25f, 0.14f, 4),
            Edge.Earth => (0.6f, 0.3f, 0.12f, 3),
            _ => (0.5f, 0.15f, 0.16f, 3.5f)
        };
        float tall = ceiling - floor;
        loop.Clear();
        for (int i = 0; i < Columns.Length; i++)
        {
            float bend = 1 - MathF.Sqrt(1 - MathF.Pow(MathF.Abs(Columns[i]), square));
            high[i] = ceiling - tall * (down * bend + Between(0, rough));
            low[i] = MathF.Min(floor + tall * (up * bend + Between(0, rough) * MathF.Abs(Columns[i])), high[i] - 0.1f * tall);
            loop.Add(new(X(i), high[i]));
        }
        for (int i = Columns.Length - 1; i >= 0; i--) loop.Add(new(X(i), low[i]));
        ways.Clear();
        for (int i = 0; i < loop.Count; i++)
        {
            Vector2 along = loop[(i + 1) % loop.Count] - loop[(i + loop.Count - 1) % loop.Count];
            ways.Add(Vector2.Normalize(new(-along.Y, along.X)));
        }
    }

    float X(int column) => middle + half * Columns[column];

    /// <summary>Between which heights it is open at x.</summary>
    (float Low, float High) Open(float x)
    {
        float u = Math.Clamp((x - middle) / half, -1, 1);
        int i = 1;
        while (i < Columns.Length - 1 && Columns[i] < u) i++;
        float t = (u - Columns[i - 1]) / (Columns[i] - Columns[i - 1]);
        return (float.Lerp(low[i - 1], low[i], t), float.Lerp(high[i - 1], high[i], t));
    }

    /// <summary>1 in the middle, and the less the nearer to an end.</summary>
    float Light(float x, float least)
    {
        return float.Lerp(1, least, Blend.Soft((MathF.Abs(x - middle) / half - 0.3f) / 0.7f));
    }

    /// <summary>Earth, where a room has no wall of its own.</summary>
    void Behind(float z)
    {
        for (int i = 1; i < Columns.Length; i++)
        {
            Color from = Dim(X(i - 1)), to = Dim(X(i));
            pen.Patch([new(X(i - 1), low[i - 1]), new(X(i), low[i]), new(X(i), high[i]), new(X(i - 1), high[i - 1])], [from, to, to, from], z, 0.3f);
        }

        Color Dim(float x) => SceneryPen.Times(light, 0.5f * Light(x, 0.12f));
    }

    /// <summary>What of a room is seen through its opening, in the room's own measures.</summary>
    MeshData Inside(MeshData mesh, Vector3 at, float scale, float wide)
    {
        const float Broad = 0.16f;
        var seen = new MeshData(mesh.Name);
        var (points, corners) = (mesh.Body.Vertices, mesh.Body.Triangles);
        List<Vertex> piece = [], rest = [];
        for (int i = 0; i < corners.Count; i += 3)
        {
            Vertex a = points[corners[i]], b = points[corners[i + 1]], c = points[corners[i + 2]];
            Vector3 way = Vector3.Cross(b.At - a.At, c.At - a.At);
            if (way.Z > -0.2f * way.Length()) continue;
            float from = MathF.Min(a.At.X, MathF.Min(b.At.X, c.At.X)), to = MathF.Max(a.At.X, MathF.Max(b.At.X, c.At.X));
            if (to - from < Broad)
            {
                if (from > Own(0) && to < Own(Columns.Length - 1)) Add([a, b, c]);
                continue;
            }
            for (int k = 1; k < Columns.Length; k++)
            {
                if (to <= Own(k - 1) || from >= Own(k)) continue;
                (piece, rest) = (Cut([a, b, c], Own(k - 1), 1), piece);
                piece = Cut(piece, Own(k), -1);
                if (piece.Count > 2) Add(piece);
            }
        }
        foreach (var v in mesh.Glow.Vertices) seen.Glow.Add(v);
        for (int i = 0; i < mesh.Glow.Triangles.Count; i += 3) seen.Glow.Triangle(mesh.Glow.Triangles[i], mesh.Glow.Triangles[i + 1], mesh.Glow.Triangles[i + 2]);
        seen.Lights.AddRange(mesh.Lights);
        return seen;

        float Own(int column) => (X(column) - at.X) / (scale * wide);

        void Add(List<Vertex> outline)
        {
            int first = Place(outline[0]), last = Place(outline[1]);
            for (int i = 2; i < outline.Count; i++)
            {
                int next = Place(outline[i]);
                seen.Body.Triangle(first, last, next);
                last = next;
            }
        }

        int Place(Vertex v)
        {
            float x = at.X + v.At.X * scale * wide;
            var (least, most) = Open(x);
            var place = v.At with { Y = Math.Clamp(v.At.Y, (least - at.Y) / scale, (most - at.Y) / scale) };
            return seen.Body.Add(new(place, v.Normal, SceneryPen.Times(v.Color, Light(x, v.At.Z < Wall ? 0.5f : 0.12f)), v.Glow / 255f, v.Sway));
        }
    }

    /// <summary>What of a flat piece lies to the right (1) or left (-1) of x.</summary>
    static List<Vertex> Cut(List<Vertex> outline, float x, int side)
    {
        List<Vertex> kept = [];
        for (int i = 0; i < outline.Count; i++)
        {
            Vertex a = outline[i], b = outline[(i + 1) % outline.Count];
            float from = (a.At.X - x) * side, to = (b.At.X - x) * side;
            if (from >= 0) kept.Add(a);
            if (from * to >= 0) continue;
            float t = from / (from - to);
            kept.Add(new(Vector3.Lerp(a.At, b.At, t) with { X = x }, a.Normal, Color.Blend(a.Color, b.Color, t), float.Lerp(a.Glow, b.Glow, t) / 255f, a.Sway));
        }
        return kept;
    }

    // ---- the edge

    /// <summary>Dark earth all around, lit where the room's light falls on it, and what holds it.</summary>
    void Around()
    {
        const float Lip = 0.016f;
        int count = loop.Count;
        Span<Vector2> lip = stackalloc Vector2[count], end = stackalloc Vector2[count];
        float rough = edge is Edge.Vault or Edge.Pipe ? 0 : 0.45f;
        for (int i = 0; i < count; i++)
        {
            lip[i] = Below(loop[i] + ways[i] * Lip);
            end[i] = Below(loop[i] + ways[i] * Rim * Between(1 - rough, 1 + rough));
        }
        for (int i = 0; i < count; i++)
        {
            int k = (i + 1) % count;
            Color dark = SceneryPen.Times(ground, 0.34f), outer = SceneryPen.Times(ground, 0.62f);
            pen.Patch([loop[i], loop[k], lip[k], lip[i]], [Lit(loop[i]), Lit(loop[k]), dark, dark], front, 0.2f);
            pen.Patch([lip[i], lip[k], end[k], end[i]], [dark, dark, outer, outer], front, 0);
        }
        switch (edge)
        {
            case Edge.Vault: Collar(0.12f, 0.062f, 0.05f, 0.05f); break;
            case Edge.Pipe: Collar(0.08f, 0.045f, 0, 0); Bolts(); break;
            case Edge.Rock: Collar(0.27f, 0.1f, 0.4f, 0.015f); break;
            case Edge.Earth: Collar(0.13f, 0.07f, 0.5f, 0.04f, 0.45f); Hang(5, new(0.2f, 0.14f, 0.11f)); break;
            case Edge.Breach: Collar(0.17f, 0.075f, 0.35f, 0.02f, 0.2f); break;
            default: Teeth(); break;
        }
    }

    Color Lit(Vector2 at) => Color.Blend(SceneryPen.Times(ground, 0.5f), light, 0.75f * Light(at.X, 0));

    /// <summary>Nothing of it reaches over what hides its ceiling.</summary>
    Vector2 Below(Vector2 at) => at with { Y = MathF.Min(at.Y, ceiling) };

    /// <summary>Stones along the edge, so long and thick, more or less alike, with joints between them; some may be missing.</summary>
    void Collar(float length, float thick, float unlike, float joint, float missing = 0)
    {
        float all = 0;
        for (int i = 0; i < loop.Count; i++) all += Vector2.Distance(loop[i], loop[(i + 1) % loop.Count]);
        int count = (int)MathF.Round(all / length);
        for (int i = 0; i < count; i++)
        {
            float from = (i + joint + Between(0, unlike) * 0.1f) / count, to = (i + 1 - joint - Between(0, unlike) * 0.1f) / count, tone = joint > 0 ? Between(0.8f, 1.1f) : 0.9f;
            if (chance.Unit() < missing) continue;
            var (a, out1) = At(from);
            var (b, out2) = At(to);
            a -= out1 * Between(0, unlike) * 0.03f;
            b -= out2 * Between(0, unlike) * 0.03f;
            Vector2 c = Below(b + out2 * thick * Between(1 - unlike, 1 + unlike / 2)), d = Below(a + out1 * thick * Between(1 - unlike, 1 + unlike / 2));
            Color stone = SceneryPen.Times(ground, tone), shade = SceneryPen.Times(stone, 0.72f);
            pen.Patch([a, b, c, d], [Color.Blend(shade, light, 0.5f * Light(a.X, 0)), Color.Blend(shade, light, 0.5f * Light(b.X, 0)), stone, stone], front - 0.003f, 0.1f);
        }

        (Vector2 Place, Vector2 Way) At(float part)
        {
            float left = part * all;
            for (int i = 0; ; i++)
            {
                int a = i % loop.Count, b = (i + 1) % loop.Count;
                float step = Vector2.Distance(loop[a], loop[b]), t = step > 0 ? MathF.Min(left / step, 1) : 0;
                if (left <= step || i > 2 * loop.Count) return (Vector2.Lerp(loop[a], loop[b], t), Vector2.Normalize(Vector2.Lerp(ways[a], ways[b], t)));
                left -= step;
            }
        }
    }

    void Bolts()
    {
        foreach (int i in new[] { 1, 3, 8, 10, 13, 15, 20, 22 })
        {
            Vector2 at = loop[i] + ways[i] * 0.024f;
            if (at.Y < ceiling - 0.01f) pen.Panel(at.X - 0.008f, at.X + 0.008f, at.Y - 0.008f, at.Y + 0.008f, front - 0.006f, SceneryPen.Times(ground, 0.45f), SceneryPen.Times(ground, 1.5f));
        }
    }

    /// <summary>Roots come through the roof, the longest at the dark ends.</summary>
    void Hang(int count, Color color)
    {
        for (int i = 0; i < count; i++)
        {
            float u = (i % 2 == 0 ? -1 : 1) * Between(0.5f, 0.88f), x = middle + half * u, thick = Between(0.007f, 0.013f);
            var (least, most) = Open(x);
            float length = (most - least) * Between(0.35f, 0.7f), bend = Between(-0.03f, 0.03f);
            Vector2 knee = new(x + bend, most - length * 0.5f), tip = new(x + bend * 0.4f, most - length);
            Color dark = SceneryPen.Times(color, 0.6f);
            pen.Patch([new(x - thick, most + 0.02f), new(knee.X - thick * 0.7f, knee.Y), new(knee.X + thick * 0.7f, knee.Y), new(x + thick, most + 0.02f)], [dark, color, color, dark], front - 0.002f, 0.1f);
            pen.Patch([new(knee.X - thick * 0.7f, knee.Y), tip, new(knee.X + thick * 0.7f, knee.Y)], [color, color, color], front - 0.002f, 0.1f);
        }
    }

    /// <summary>Steel that was torn open, and bent towards the viewer.</summary>
    void Teeth()
    {
        for (int i = 0; i < loop.Count; i++)
        {
            Vector2 a = loop[i], b = loop[(i + 1) % loop.Count];
            if (Vector2.Distance(a, b) < 0.05f) continue;
            Vector2 way = ways[i], tip = Vector2.Lerp(a, b, Between(0.2f, 0.8f)) + way * Between(0.05f, 0.09f);
            Color steel = SceneryPen.Times(ground, Between(0.9f, 1.25f));
            pen.Patch([a, b, Below(tip)], [SceneryPen.Times(steel, 0.6f), SceneryPen.Times(steel, 0.6f), steel], front - 0.004f, 0.1f);
        }
    }
}
