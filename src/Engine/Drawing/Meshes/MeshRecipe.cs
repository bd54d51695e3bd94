using System.Numerics;
using System.Text;

namespace Nightward.Engine;

/// <summary>Builds one mesh from its lines in a .mesh file. The fronts of its plates are lit as if they were so `round`; a `toy` has light and shade painted on.</summary>
sealed class MeshRecipe(string name, float round, bool toy, ContentLine head, string text)
{
    const int MostRepeats = 2000;

    static readonly string[] words = "paint wind box tube ball lathe plate stroke ring beam halo light arc mark use repeat group mirror end".Split(' ');

    /// <summary>All recipes stay in memory: so they are kept as they were written, and read when their mesh is built.</summary>
    readonly byte[] text = Encoding.UTF8.GetBytes(text);

    MeshBuilder builder = null!;
    List<ContentLine> lines = [];
    Random random = null!;
    Color paint;
    float vary;

    internal ContentLine Head => head;

    internal MeshData Build()
    {
        builder = new(new MeshData(name)) { IsToy = toy };
        random = new Random(StableHash(name));
        (paint, vary) = (Color.White, 0);
        lines = [.. ContentLine.Read(head.File, head.Number + 1, Encoding.UTF8.GetString(text).Split('\n'))];
        Run(0, lines.Count, Matrix4x4.Identity);
        if (toy) MeshForm.Paint(builder.Mesh);
        var made = builder.Mesh.Close();
        (builder, lines) = (null!, []);   // or the recipe would keep the mesh alive
        return made;
    }

    /// <summary>`string.GetHashCode` differs from run to run.</summary>
    internal static int StableHash(string text)
    {
        uint hash = 2166136261;
        foreach (char c in text) hash = (hash ^ c) * 16777619;
        return (int)(hash & 0x7fffffff);
    }

    void Run(int from, int to, Matrix4x4 place)
    {
        for (int i = from; i < to; i++)
        {
            var line = lines[i];
            if (line.Word is "repeat" or "group" or "mirror")
            {
                int end = EndOf(i, to);
                Repeat(line, i + 1, end, place);
                i = end;
                continue;
            }
            builder.Place = place;
            Shape(line);
            line.End();
        }
    }

    int EndOf(int start, int to)
    {
        int depth = 0;
        for (int i = start; i < to; i++)
        {
            if (lines[i].Word is "repeat" or "group" or "mirror") depth++;
            else if (lines[i].Word == "end" && --depth == 0) return i;
        }
        throw lines[start].Error($"\"{lines[start].Word}\" has no \"end\"");
    }

    void Repeat(ContentLine line, int from, int to, Matrix4x4 place)
    {
        line.Rewind();
        if (line.Word == "mirror")
        {
            line.End();
            Run(from, to, place);
            Run(from, to, Matrix4x4.CreateScale(-1, 1, 1) * place);
            return;
        }
        int count = line.Word == "repeat" ? (int)line.Value("count") : 1;
        Vector3 step = line.Point("place");
        Vector3 at = line.Point("at", Vector3.Zero), turn = line.Point("turn", Vector3.Zero),
            scale = line.Point("scale", Vector3.One), jitter = line.Point("jitter", Vector3.Zero);
        Vector2 sizes = line.Range("sizes", Vector2.One);
        var choice = line.Text("mix", "no") == "yes" ? Shapes(from, to) : [];
        int last = -1;
        line.End();
        if (count > MostRepeats) throw line.Error($"{count} times is more than {MostRepeats}");
        for (int n = 0; n < count; n++)
        {
            int steps = line.Word == "repeat" ? n : 1;
            Vector3 p = at + step * steps + jitter * new Vector3(Spread(), Spread(), Spread());
            float size = sizes.X == sizes.Y ? sizes.X : sizes.X + (sizes.Y - sizes.X) * (float)random.NextDouble();
            var there = Matrix4x4.CreateScale(scale * size) * Matrix4x4.CreateFromQuaternion(Turn.Degrees(turn * steps)) * Matrix4x4.CreateTranslation(p) * place;
            if (choice.Count == 0)
            {
                Run(from, to, there);
                continue;
            }
            // never the same twice running
            last = last < 0 ? random.Next(choice.Count) : (last + 1 + random.Next(Math.Max(choice.Count - 1, 1))) % choice.Count;
            Run(choice[last].From, choice[last].To, there);
        }
    }

    /// <summary>Where each line or block between two lines begins and ends.</summary>
    List<(int From, int To)> Shapes(int from, int to)
    {
        var found = new List<(int, int)>();
        for (int i = from, next; i < to; i = next)
        {
            next = 1 + (lines[i].Word is "repeat" or "group" or "mirror" ? EndOf(i, to) : i);
            found.Add((i, next));
        }
        return found;
    }

    float Spread() => (float)random.NextDouble() * 2 - 1;

    void Shape(ContentLine line)
    {
        line.Rewind();
        float shade = 1 + vary * Spread();
        builder.Paint = new(paint.R * shade, paint.G * shade, paint.B * shade);
        switch (line.Word)
        {
            case "paint":
                paint = line.Color("colour");
                builder.Glow = line.Value("glow", 0);
                vary = line.Value("vary", 0);
                builder.Foot = line.Has("foot") ? line.Color("foot", paint) : null;
                builder.Head = line.Value("head", 1);
                break;
            case "wind":
                builder.Sway = line.Value("strength");
                builder.SwayFrom = line.Value("from", 0);
                break;
            case "box":
            {
                Vector3 at = line.Point("middle"), size = line.Point("size");
                Turned(line, at);
                builder.Box(Vector3.Zero, size, line.Value("bevel", 0));
                break;
            }
            case "tube":
            {
                Vector3 a = line.Point("start"), b = line.Point("end");
                float r = line.Value("radius");
                builder.Tube(a, b, r, line.Next() ?? r, (int)line.Value("sides", 8), line.Text("smooth", "yes") != "no");
                break;
            }
            case "hose":
            {
                Vector3 at = line.Point("middle");
                float from = line.Value("radius"), to = line.Value("radius at the end");
                Turned(line, at);
                builder.Hose(Points(line, 2), from, to, (int)line.Value("sides", 10));
                break;
            }
            case "ball":
            {
                Vector3 at = line.Point("middle");
                float x = line.Value("radius"), y = line.Next() ?? x, z = line.Next() ?? x;
                Turned(line, at);
                int sides = (int)line.Value("sides", 12);
                if (z <= 0.006f) builder.Disc(new(0, 0, -z), new(x, y), sides);
                else builder.Ball(Vector3.Zero, new(x, y, z), sides, Math.Max(sides * 2 / 3, 3), line.Text("smooth", "yes") != "no");
                break;
            }
            case "lathe":
            {
                Vector3 at = line.Point("middle");
                Turned(line, at);
                var profile = Points(line, 2);
                builder.Lathe(Vector3.Zero, profile, (int)line.Value("sides", 12), line.Text("smooth", "yes") != "no");
                break;
            }
            case "plate":
            {
                Vector3 at = line.Point("middle");
                float depth = line.Value("depth");
                Turned(line, at);
                if (toy) builder.Cushion(Points(line, 3), depth);
                else builder.Plate(Vector3.Zero, Points(line, 3), depth, round);
                break;
            }
            case "stroke":
            {
                Vector3 at = line.Point("middle");
                float width = line.Value("width"), depth = line.Value("depth");
                Turned(line, at);
                builder.Stroke(Points(line, 2), width, depth);
                break;
            }
            case "ring":
            {
                Vector3 at = line.Point("middle");
                Turned(line, at);
                builder.Ring(Vector3.Zero, line.Value("radius"), line.Value("thickness"), (int)line.Value("sides", 16));
                break;
            }
            case "beam":
                builder.Beam(line.Point("start"), line.Point("end"), line.Value("width"), line.Value("end width"), line.Value("strength", 0.25f));
                break;
            case "halo":
                builder.Halo(line.Point("middle"), line.Value("radius"), line.Value("strength", 0.5f));
                break;
            case "light":
                builder.Light(line.Point("place"), builder.Paint * Strength(line.Value("power", 1)), line.Value("reach"), line.Value("flicker", 0));
                break;
            case "arc":
                builder.Arc(line.Point("start"), line.Point("end"), line.Value("rise"));
                break;
            case "mark":
                string mark = line.Text("name");
                if (Marks.Find(mark) < 0) throw line.Error($"no mark \"{mark}\"{Spelling.Choices(mark, Marks.Names)}");
                builder.Mark(mark, line.Point("start"), line.Point("end"), line.Value("width") / 2, line.Value("cover", 1), line.Value("shine", 0));
                break;
            case "use":
            {
                string other = line.Text("mesh");
                if (other == name) throw line.Error($"\"{name}\" uses itself");
                Vector3 at = line.Left > 0 ? line.Point("place") : Vector3.Zero;
                Turned(line, at);
                builder.Paint = line.Color("tint", Color.White);
                var used = Meshes.Find(other) ?? throw line.Error($"no mesh \"{other}\"{Spelling.Hint(other, Meshes.Names)}");
                if (toy && used.IsToy) throw line.Error($"\"{other}\" is a toy itself, and would be shaded twice");
                builder.Mesh.IsToy |= used.IsToy;
                builder.Add(used);
                break;
            }
            default: throw line.Error($"unknown shape \"{line.Word}\"{Spelling.Hint(line.Word, words)}");
        }
    }

    static Color Strength(float power) => new(power, power, power);

    /// <summary>Puts what follows at this place, turned and scaled as the line says.</summary>
    void Turned(ContentLine line, Vector3 at)
    {
        Vector3 turn = line.Point("turn", Vector3.Zero), scale = line.Point("scale", Vector3.One);
        builder.Place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Turn.Degrees(turn)) * Matrix4x4.CreateTranslation(at) * builder.Place;
    }

    static Vector2[] Points(ContentLine line, int least)
    {
        if (line.Left % 2 != 0 || line.Left / 2 < least) throw line.Error($"\"{line.Word}\" needs {least} or more pairs of numbers");
        var points = new Vector2[line.Left / 2];
        for (int i = 0; i < points.Length; i++) points[i] = new(line.Value("x"), line.Value("y"));
        return points;
    }
}
