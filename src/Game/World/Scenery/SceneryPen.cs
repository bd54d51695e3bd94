using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Gathers the shapes of a stage's scenery: one mesh for each kind, block and floor. Everything is drawn in world coordinates.</summary>
sealed class SceneryPen(MapCombineCheck map, int seed, SceneryShade? shade = null)
{
    readonly Dictionary<(string Kind, int Block, int Floor), MeshBuilder> sheets = [];
    readonly Pattern pattern = new(seed);
    readonly List<(string Mesh, float X)> seen = [];
    (string Kind, int Block, int Floor) place;
    Vector3 origin;   // of the object that will carry what is drawn now

    internal MeshBuilder To { get; private set; } = null!;

    /// <summary>Takes its chances, but draws nothing.</summary>
    internal bool Hidden;

    /// <summary>What follows belongs to this kind of scenery and to the block around x.</summary>
    internal MeshBuilder On(string kind, float x, float y)
    {
        place = (kind, MapCombineCheck.GetParentNum(new(x, 0, 0)), Info.GetFloorNum(y));
        if (!sheets.TryGetValue(place, out var sheet)) sheets[place] = sheet = new(new MeshData(kind + place.Block));
        if (sheet.Mesh.Body.Room < 8000 || sheet.Mesh.Glow.Room < 2000)
        {
            Hang(place, sheet);
            sheets[place] = sheet = new(new MeshData(kind + place.Block));
        }
        origin = new(0, place.Floor * Info.FloorHeight, 0);
        sheet.Place = Matrix4x4.CreateTranslation(-origin);
        sheet.Glow = 0;
        return To = sheet;
    }

    internal void Finish()
    {
        foreach (var (at, sheet) in sheets) Hang(at, sheet);
        sheets.Clear();
    }

    void Hang((string Kind, int Block, int Floor) at, MeshBuilder sheet)
    {
        if (sheet.Mesh.Close(true).IsEmpty) return;
        var o = new SceneObject(sheet.Mesh.Name, map.GetParent(at.Kind, at.Block))
        {
            Tag = MapCombine.Whole,
            Position = new(0, at.Floor * Info.FloorHeight, 0)
        };
        var model = o.Add<Model>();
        model.Data = sheet.Mesh;
        model.Material = MapCombine.MaterialOf(at.Kind);
    }

    // ---- chance

    internal float Next() => pattern.Unit();
    internal float Between(float a, float b) => a + (b - a) * Next();
    internal float Between(Vector2 range) => Between(range.X, range.Y);
    internal bool Chance(float chance) => Next() < chance;
    internal T Pick<T>(IReadOnlyList<T> list) => list[pattern.Below(list.Count)];

    /// <summary>What is to be seen in a stretch of wall so wide, if anything.</summary>
    internal SceneryTheme.Thing? View(SceneryTheme theme, float x, float wide)
    {
        float chance = Next();
        foreach (var view in theme.Views)
        {
            chance -= wide / view.Every;
            if (chance <= 0 && IsNew(view.Mesh, x)) return view;
        }
        return null;
    }

    /// <summary>Whoever comes by hasn't seen it for three pictures.</summary>
    internal bool IsNew(string mesh, float x, float apart = 27) => !seen.Exists(s => s.Mesh == mesh && MathF.Abs(s.X - x) < apart);

    internal void Remember(string mesh, float x) => seen.Add((mesh, x));

    // ---- colours

    internal static Color Times(Color c, float by) => new(c.R * by, c.G * by, c.B * by);
    internal Color Vary(Color c, float by) => Times(c, 1 + by * (Next() * 2 - 1));

    // ---- shapes

    /// <summary>A flat piece that faces the viewer, its colour changing from below to above.</summary>
    internal void Panel(float left, float right, float bottom, float top, float z, Color low, Color high, float glow = 0) =>
        Corners(new(left, bottom, z), new(right, bottom, z), new(right, top, z), new(left, top, z), -Vector3.UnitZ, low, high, glow);

    internal void Panel(float left, float right, float bottom, float top, float z, Color color, float glow = 0) =>
        Panel(left, right, bottom, top, z, color, color, glow);

    /// <summary>A flat piece that faces the viewer, of any outline without dents, each corner in its own colour.</summary>
    internal void Patch(ReadOnlySpan<Vector2> outline, ReadOnlySpan<Color> colors, float z, float glow)
    {
        var part = To.Mesh.Body;
        Span<int> corners = stackalloc int[outline.Length];
        for (int i = 0; i < corners.Length; i++) corners[i] = part.Add(new(new Vector3(outline[i], z) - origin, -Vector3.UnitZ, colors[i], glow));
        Vector2 way = outline[1] - outline[0], next = outline[2] - outline[0];
        bool turned = way.X * next.Y < way.Y * next.X;
        for (int i = 2; i < corners.Length; i++)
            if (turned) part.Triangle(corners[0], corners[i - 1], corners[i]);
            else part.Triangle(corners[0], corners[i], corners[i - 1]);
    }

    /// <summary>Looks up: its colour changes from front to back.</summary>
    internal void Top(float left, float right, float y, float front, float back, Color near, Color far) =>
        Corners(new(left, y, front), new(right, y, front), new(right, y, back), new(left, y, back), Vector3.UnitY, near, far, 0);

    /// <summary>Looks left (-1) or right (1).</summary>
    internal void Side(float x, float bottom, float top, float front, float back, int way, Color low, Color high) =>
        Corners(new(x, bottom, front), new(x, bottom, back), new(x, top, back), new(x, top, front), new(way, 0, 0), low, high, 0);

    internal void Corners(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Color low, Color high, float glow)
    {
        if (Hidden) return;
        if (glow == 0 && normal.Z < -0.9f && OnHouses(a.Z) && shade!.Reaches(MathF.Min(a.X, d.X), MathF.Max(b.X, c.X), MathF.Min(a.Y, b.Y), MathF.Max(c.Y, d.Y)))
        {
            Shaded(a, b, c, d, normal, low, high);
            return;
        }
        var part = To.Mesh.Body;
        int i = part.Add(new(a - origin, normal, low, glow)), j = part.Add(new(b - origin, normal, low, glow));
        int k = part.Add(new(c - origin, normal, high, glow)), l = part.Add(new(d - origin, normal, high, glow));
        if (Vector3.Dot(Vector3.Cross(b - a, c - a), normal) < 0) part.Quad(i, l, k, j);
        else part.Quad(i, j, k, l);
    }

    /// <summary>Neither before them, where lamps do the shading, nor in the lanes between.</summary>
    bool OnHouses(float z) => shade is not null && z > SceneryGround.Back - 0.12f && z < SceneryGround.Back + 0.12f;

    /// <summary>In pieces small enough for the shade of a floor to fall off softly.</summary>
    void Shaded(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Color low, Color high)
    {
        var part = To.Mesh.Body;
        int columns = Math.Max((int)MathF.Ceiling((b.X - a.X) / 0.5f), 1), rows = Math.Max((int)MathF.Ceiling((d.Y - a.Y) / 0.24f), 1);
        Span<int> below = stackalloc int[columns + 1], row = stackalloc int[columns + 1];
        for (int r = 0; r <= rows; r++)
        {
            float v = r / (float)rows;
            for (int k = 0; k <= columns; k++)
            {
                float u = k / (float)columns;
                Vector3 at = Vector3.Lerp(Vector3.Lerp(a, b, u), Vector3.Lerp(d, c, u), v);
                row[k] = part.Add(new(at - origin, normal, Color.Blend(low, high, v) * shade!.At(at.X, at.Y)));
            }
            if (r > 0)
                for (int k = 0; k < columns; k++)
                {
                    if (Vector3.Dot(Vector3.Cross(b - a, c - a), normal) < 0) part.Quad(below[k], row[k], row[k + 1], below[k + 1]);
                    else part.Quad(below[k], below[k + 1], row[k + 1], row[k]);
                }
            row.CopyTo(below);
        }
    }

    internal void Box(float left, float right, float bottom, float top, float front, float back, Color color, float bevel = 0)
    {
        if (Hidden) return;
        To.Paint = OnHouses(front) ? Times(color, shade!.At((left + right) / 2, (bottom + top) / 2)) : color;
        To.Box(new((left + right) / 2, (bottom + top) / 2, (front + back) / 2), new(right - left, top - bottom, back - front), bevel);
    }

    internal void Tube(Vector3 a, Vector3 b, float radius, Color color, int sides = 6)
    {
        To.Paint = color;
        To.Tube(a, b, radius, radius, sides, true, false);
    }

    /// <summary>Light that rises from a line on the ground, here more and there less, and ends softly at so high.</summary>
    internal void Rise(float left, float right, float y, float z, float high, Color color)
    {
        const float Step = 0.7f, Middle = 0.35f, Left = 0.32f;
        var glow = To.Mesh.Glow;
        int parts = Math.Max((int)MathF.Ceiling((right - left) / Step), 2), last = 0;
        for (int i = 0; i <= parts; i++)
        {
            float x = float.Lerp(left, right, (float)i / parts), bright = i == 0 || i == parts ? 0 : Between(0.45f, 1), top = high * Between(0.75f, 1);
            int low = Add(y, bright);
            Add(y + top * Middle, bright * Left);
            Add(y + top, 0);
            for (int r = 0; i > 0 && r < 2; r++) glow.Quad(last + r, low + r, low + r + 1, last + r + 1);
            last = low;

            int Add(float at, float strength) => glow.Add(new(new Vector3(x, at, z) - origin, -Vector3.UnitZ, Times(color, strength), 1));
        }
    }

    /// <summary>Corners across a strip, each in its own colour, joined to the row before, whose place they take, unless they are the first. What shines of it pulses by `breath`.</summary>
    internal void Row(Span<int> row, bool first, ReadOnlySpan<Vector3> at, Vector3 normal, ReadOnlySpan<Color> colors, ReadOnlySpan<float> glow, float breath)
    {
        var part = To.Mesh.Body;
        Span<int> next = stackalloc int[row.Length];
        for (int i = 0; i < next.Length; i++) next[i] = part.Add(new(at[i] - origin, normal, colors[i], glow[i], -breath));
        for (int i = 1; i < next.Length && !first; i++) part.Quad(row[i - 1], row[i], next[i], next[i - 1]);
        next.CopyTo(row);
    }

    /// <summary>A spark that rises from there, fades and comes again: the picture moves it, so it costs no effect.</summary>
    internal void Ember(Vector3 at, float size, Color color)
    {
        var glow = To.Mesh.Glow;
        // its own time is where others have the way they face
        Vector3 own = new(Next(), Next(), 0);
        int a = Add(-1, 0), b = Add(0, -1), c = Add(1, 0), d = Add(0, 1);
        glow.Quad(a, b, c, d);

        int Add(float x, float y) => glow.Add(new(at + new Vector3(x, y, 0) * size - origin, own, color, 1, -1));
    }

    /// <summary>Light that lies on a surface, brightest in the middle, and may pulse. Half its width and half its length are given.</summary>
    internal void Pool(Vector3 at, Vector3 aside, Vector3 along, Color color, float breath = 0)
    {
        const int Corners = 10;
        var glow = To.Mesh.Glow;
        var normal = Vector3.Normalize(Vector3.Cross(along, aside));
        int middle = glow.Add(new(at - origin, normal, color, 1, -breath)), first = 0, last = 0;
        for (int i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            int next = glow.Add(new(at + aside * cos + along * sin - origin, normal, Times(color, 0), 1));
            if (i == 0) first = next;
            else glow.Triangle(middle, last, next);
            last = next;
        }
        glow.Triangle(middle, last, first);
    }

    /// <summary>Soft and dark on the ground, around what stands there with feet so wide and deep, as it is around a figure's.</summary>
    internal void Shade(Vector3 at, float wide, float deep, float strength = 1)
    {
        const int Corners = 12;
        const float Above = 0.012f, Soft = 0.18f, More = 0.25f, Most = 0.75f, Near = SceneryGround.Front + 0.16f, Far = SceneryGround.Back + 0.45f;
        if (Hidden || at.Z is < Near or > Far) return;
        // a long thing has round ends
        float round = MathF.Min(wide, deep) / 2, soft = Soft + More * MathF.Min(round, 0.4f), dark = Most * strength;
        var part = To.Mesh.Glow;
        int middle = Add(Vector3.Zero, dark);
        Span<int> last = stackalloc int[3], next = stackalloc int[3];
        for (int i = 0; i <= Corners; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Corners);
            Vector3 way = new(cos, 0, sin), end = new(MathF.Sign(cos) * (wide / 2 - round), 0, MathF.Sign(sin) * (deep / 2 - round));
            next[0] = Add(end + way * round, dark);
            next[1] = Add(end + way * (round + 0.45f * soft), 0.4f * dark);
            next[2] = Add(end + way * (round + soft), 0);
            if (i > 0)
            {
                part.Triangle(middle, last[0], next[0]);
                for (int r = 0; r < 2; r++) part.Quad(last[r], last[r + 1], next[r + 1], next[r]);
            }
            next.CopyTo(last);
        }

        // beyond its edges there is no floor for it to lie on
        int Add(Vector3 p, float shade) => part.Add(new(new Vector3(at.X + p.X, at.Y + Above, Math.Clamp(at.Z + p.Z, Near, Far)) - origin,
            Vector3.UnitY, new(0, 0, 0), 1 - shade));
    }

    /// <summary>The shade around each of the feet of a mesh, if it stands on that floor: the lower it is, the fainter. One for a whole row of things would be a black bar.</summary>
    internal void Shade(MeshData mesh, in Matrix4x4 place, float floor)
    {
        const float Lift = 0.05f, Flat = 0.08f, Tall = 0.4f;
        float high = (mesh.High.Y - mesh.Low.Y) * place.M22;
        if (high < Flat) return;
        foreach (var (from, to) in mesh.Feet())
        {
            Vector3 middle = Vector3.Transform((from + to) / 2, place), half = (to - from) / 2;
            if (MathF.Abs(middle.Y - floor) > Lift) continue;
            Shade(middle with { Y = floor }, 2 * (MathF.Abs(place.M11) * half.X + MathF.Abs(place.M31) * half.Z), 2 * (MathF.Abs(place.M13) * half.X + MathF.Abs(place.M33) * half.Z),
                MathF.Min(high / Tall, 1));
        }
    }

    /// <summary>An authored mesh that stands on a floor.</summary>
    internal void Stand(string mesh, Vector3 at, float floor, float turn = 0, float scale = 1)
    {
        if (Hidden || Meshes.Find(mesh) is not { } data) return;
        Put(data, at, turn, scale);
        Shade(data, Place(at, turn, new(scale)), floor);
    }

    static Matrix4x4 Place(Vector3 at, float turn, Vector3 scale) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Turn.Degrees(0, turn, 0)) * Matrix4x4.CreateTranslation(at);

    /// <summary>An authored mesh from content/meshes.</summary>
    internal void Put(string mesh, Vector3 at, float turn = 0, float scale = 1, Color? tint = null, float deep = 1, float wide = 1)
    {
        if (Meshes.Find(mesh) is { } data) Put(data, at, turn, scale, tint, deep, wide);
    }

    internal void Put(MeshData mesh, Vector3 at, float turn = 0, float scale = 1, Color? tint = null, float deep = 1, float wide = 1)
    {
        if (Hidden) return;
        To.Place = Place(at - origin, turn, new(scale * wide, scale, scale * deep));
        To.Paint = tint ?? Color.White;
        To.Add(mesh);
        To.Place = Matrix4x4.CreateTranslation(-origin);
    }
}
