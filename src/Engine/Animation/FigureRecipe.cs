using System.Numerics;

namespace Nightward.Engine;

/// What a file in content/figures says, with everything that it takes over from the body that it is like. Lengths count hundredths of a unit.
sealed class FigureRecipe
{
    internal sealed record Bone(string Name, string Parent, Vector3 At, Vector3? Tip, Vector3 Turn, TextLine Line);
    internal sealed record Part(string Name, List<TextLine> Shapes)
    {
        public float Width = 1, Depth = 1;
    }

    internal readonly List<Bone> Bones = [];
    internal readonly List<Part> Parts = [];
    internal readonly Dictionary<string, Color> Colors = [];
    internal readonly List<string> Clips = [];
    /// Whole other bodies: worn when they share bones, else held by one bone.
    internal readonly List<(FigureRecipe Body, string Bone, TextLine Line)> Worn = [];
    internal float Size = 1, Open, HeadOpen;

    internal static FigureRecipe Read(string name)
    {
        var lines = TextLine.Read($"figures/{name}.figure");
        var recipe = new FigureRecipe();
        Part? part = null;
        foreach (var line in lines)
        {
            bool both = line.Again().Skip("both");
            string word = line.Word("a command");
            switch (word)
            {
                case "like":
                    if (line != lines[0]) throw line.Error("\"like\" must be the first line");
                    string other = line.Word("the name of a body");
                    if (other == name || !Content.Exists($"figures/{other}.figure")) throw line.Error($"no body \"{other}\"");
                    recipe = Read(other);
                    break;
                case "size": recipe.Size = line.Float("the size"); break;
                case "open":
                    recipe.Open = line.Float("degrees");
                    recipe.HeadOpen = line.TryFloat(out float head) ? head : recipe.Open;
                    break;
                case "clips":
                    recipe.Clips.Clear();
                    while (line.More) recipe.Clips.Add(line.Word("a file of clips"));
                    break;
                case "colour":
                    string colour = line.Word("a name"), hex = line.Word("a colour");
                    if (!Color.TryParse(hex, out var value)) throw line.Error($"\"{hex}\" is no colour of six or eight hexadecimal digits");
                    recipe.Colors[colour] = value.WithAlpha(line.Option("glow", 0));
                    break;
                case "with":
                    string worn = line.Word("the name of a body");
                    if (worn == name || !Content.Exists($"figures/{worn}.figure")) throw line.Error($"no body \"{worn}\"");
                    recipe.Worn.Add((Read(worn), line.Skip("in") ? line.Word("a bone") : "", line));
                    break;
                case "undress": recipe.Worn.Clear(); break;
                case "bone" or "node": recipe.AddBone(line, word == "bone", both); break;
                case "move":
                    string moved = line.Word("a bone");
                    var by = Vector(line);
                    recipe.Move(line, moved, by);
                    if (both) recipe.Move(line, OtherSide(moved), by with { X = -by.X });
                    break;
                case "part":
                    string title = line.Word("a name");
                    recipe.Parts.RemoveAll(p => p.Name == title);
                    recipe.Parts.Add(part = new(title, []));
                    break;
                case "drop":
                    while (line.More)
                    {
                        string dropped = line.Word("a part");
                        if (recipe.Parts.RemoveAll(p => p.Name == dropped) == 0) throw line.Error($"no part \"{dropped}\"");
                    }
                    break;
                case "grow":
                    string grown = line.Word("a part");
                    int at = recipe.Parts.FindIndex(p => p.Name == grown);
                    if (at < 0) throw line.Error($"no part \"{grown}\"");
                    float width = line.Float("a factor"), depth = line.TryFloat(out float d) ? d : width;
                    recipe.Parts[at] = recipe.Parts[at] with { Width = width, Depth = depth };
                    break;
                case "limb" or "tube" or "ball" or "box" or "slab":
                    (part ?? throw line.Error("a shape must stand below a \"part\"")).Shapes.Add(line);
                    continue;
                default: throw line.Error($"unknown word \"{word}\"");
            }
            line.End();
        }
        return recipe;
    }

    internal static string OtherSide(string name) =>
        name.StartsWith("R.", StringComparison.Ordinal) ? "L." + name[2..]
        : name.StartsWith("L.", StringComparison.Ordinal) ? "R." + name[2..]
        : name.Contains("Rig R ") ? name.Replace("Rig R ", "Rig L ") : name.Replace("Rig L ", "Rig R ");

    internal static Vector3 Vector(TextLine line) => new(line.Float("x"), line.Float("y"), line.Float("z"));

    internal static Vector3 Vector(TextLine line, string option, Vector3 otherwise)
    {
        if (line.Option(option) is not { } text) return otherwise;
        try { return (Vector3)Values.Parse(typeof(Vector3), text); }
        catch (FormatException error) { throw line.Error($"{option}: {error.Message}"); }
    }

    internal int Find(string written)
    {
        int exact = Bones.FindIndex(b => b.Name == written);
        return exact >= 0 ? exact : Bones.FindIndex(b => b.Name == Skeleton.FullName(written));
    }

    void AddBone(TextLine line, bool ofTheRig, bool both)
    {
        string name = line.Word("a name"), parent = line.Skip("in") ? line.Word("a bone") : "";
        var at = Vector(line);
        Vector3? tip = line.Option("tip") is null ? null : Vector(line, "tip", default);
        var turn = Vector(line, "turn", default);
        Add(name, parent, at, tip, turn);
        if (both) Add(OtherSide(name), OtherSide(parent), Mirror(at), tip is { } t ? Mirror(t) : null, turn with { Y = -turn.Y, Z = -turn.Z });

        void Add(string name, string parent, Vector3 at, Vector3? tip, Vector3 turn)
        {
            if (parent.Length > 0 && Find(parent) < 0) throw line.Error($"no bone \"{parent}\"");
            if (parent.Length > 0) parent = Bones[Find(parent)].Name;
            var bone = new Bone(ofTheRig ? Skeleton.FullName(name) : name, parent, at, tip, turn, line);
            int old = Bones.FindIndex(b => b.Name == bone.Name);
            if (old >= 0) Bones[old] = bone;
            else Bones.Add(bone);
        }
    }

    static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    /// Takes everything that hangs on the bone along.
    void Move(TextLine line, string written, Vector3 by)
    {
        int first = Find(written);
        if (first < 0) throw line.Error($"no bone \"{written}\"");
        var moved = new HashSet<string> { Bones[first].Name };
        for (int i = 0; i < Bones.Count; i++)
            if (moved.Contains(Bones[i].Name) || moved.Contains(Bones[i].Parent))
            {
                moved.Add(Bones[i].Name);
                Bones[i] = Bones[i] with { At = Bones[i].At + by, Tip = Bones[i].Tip + by };
            }
    }
}
