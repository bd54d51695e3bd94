using System.Numerics;

namespace Nightward.Engine;

/// <summary>What a file in content/figures says, with everything that it takes over from the
/// body that it is like. Lengths count hundredths of a unit.</summary>
sealed class FigureRecipe
{
    internal sealed record Bone(string Name, string Parent, Vector3 At, Vector3? Tip, Vector3 Turn, ContentLine Line);
    internal sealed record Part(string Name, List<ContentLine> Shapes)
    {
        public float Width = 1, Depth = 1;
    }

    const float Largest = 20;

    static readonly string[] words =
        ["like", "size", "open", "clips", "colour", "with", "bone", "node", "both", "move", "part", "drop", "grow", "skull", "limb", "tube", "ball", "box", "slab", "stain"];

    internal readonly List<Bone> Bones = [];
    internal readonly List<Part> Parts = [];
    internal readonly Dictionary<string, Color> Colors = [];
    internal readonly Dictionary<string, Stuff> Stuffs = [];
    internal readonly List<string> Clips = [];
    /// <summary>Whole other bodies: worn when they share bones, else held by one bone.</summary>
    internal readonly List<(FigureRecipe Body, string Bone, ContentLine Line)> Worn = [];
    internal float Size = 1, Open, HeadOpen;

    /// <summary>How wide, high and deep the head is with all that is on it, by how much more at its top than at its chin, and how it hangs on its neck.</summary>
    internal (Vector3 Factors, float Taper, Quaternion Turn) Skull = (Vector3.One, 0, Quaternion.Identity);

    internal static FigureRecipe Read(string name)
    {
        var lines = ContentLine.Read($"figures/{name}.figure").ToList();
        var recipe = new FigureRecipe();
        Part? part = null;
        foreach (var line in lines)
        {
            bool both = line.Word == "both";
            string word = both ? line.Text("command") : line.Word;
            switch (word)
            {
                case "like":
                    if (line != lines[0]) throw line.Error("\"like\" must be the first line");
                    string other = line.Text("name of a body");
                    if (other == name || !Content.Exists($"figures/{other}.figure")) throw line.Error($"no body \"{other}\"{HintBody(other)}");
                    recipe = Read(other);
                    break;
                case "size":
                    recipe.Size = line.Value("size");
                    if (recipe.Size > Largest) line.Doubt($"{Num.Text(recipe.Size)} times a person's size is no body");
                    break;
                case "open":
                    recipe.Open = line.Value("degrees");
                    recipe.HeadOpen = line.TryValue(out float head) ? head : recipe.Open;
                    break;
                case "clips":
                    recipe.Clips.Clear();
                    while (line.Left > 0)
                    {
                        string clips = line.Text("file of clips");
                        if (!Content.Exists($"clips/{clips}.clip")) line.Doubt($"no file of clips \"{clips}\"{Spelling.Hint(clips, Content.Names("clips", ".clip"))}");
                        recipe.Clips.Add(clips);
                    }
                    break;
                case "colour":
                    string colour = line.Text("name"), hex = line.Text("colour");
                    if (!Color.TryParse(hex, out var value)) throw line.Error($"\"{hex}\" is no colour of six or eight hexadecimal digits");
                    recipe.Colors[colour] = value.WithAlpha(line.Value("glow", 0));
                    if (!recipe.Stuffs.ContainsKey(colour) || line.Has("of")) recipe.Stuffs[colour] = Stuff.Of(line, colour);
                    break;
                case "with":
                    string worn = line.Text("name of a body");
                    if (worn == name || !Content.Exists($"figures/{worn}.figure")) throw line.Error($"no body \"{worn}\"{HintBody(worn)}");
                    recipe.Worn.Add((Read(worn), line.Skip("in") ? line.Text("bone") : "", line));
                    break;
                case "bone" or "node": recipe.AddBone(line, word == "bone", both); break;
                case "move":
                    string moved = line.Text("bone");
                    var by = line.Point("place");
                    recipe.Move(line, moved, by);
                    if (both) recipe.Move(line, OtherSide(moved), by with { X = -by.X });
                    break;
                case "part":
                    string title = line.Text("name");
                    recipe.Parts.RemoveAll(p => p.Name == title);
                    recipe.Parts.Add(part = new(title, []));
                    break;
                case "drop":
                    while (line.Left > 0)
                    {
                        string dropped = line.Text("part");
                        if (recipe.Parts.RemoveAll(p => p.Name == dropped) == 0) throw line.Error($"no part \"{dropped}\"{recipe.HintPart(dropped)}");
                    }
                    break;
                case "grow":
                    string grown = line.Text("part");
                    int at = recipe.Parts.FindIndex(p => p.Name == grown);
                    if (at < 0) throw line.Error($"no part \"{grown}\"{recipe.HintPart(grown)}");
                    float width = line.Value("factor"), depth = line.TryValue(out float d) ? d : width;
                    recipe.Parts[at] = recipe.Parts[at] with { Width = width, Depth = depth };
                    break;
                case "skull":
                    recipe.Skull = (line.Point("factors"), line.Value("taper", 0), Turn.Degrees(line.Point("turn", default)));
                    break;
                case "limb" or "tube" or "ball" or "box" or "slab" or "stain":
                    (part ?? throw line.Error("a shape must stand below a \"part\"")).Shapes.Add(line);
                    continue;
                default: throw line.Error($"unknown word \"{word}\"{Spelling.Hint(word, words)}");
            }
            line.End();
        }
        if (Content.IsChecked) recipe.FindUnusedColours(lines);
        return recipe;
    }

    /// <summary>A new colour that nothing has, called nearly like another, was to change that one.</summary>
    void FindUnusedColours(List<ContentLine> lines)
    {
        var used = Parts.SelectMany(part => part.Shapes).Select(shape => shape.Ahead).ToHashSet();
        foreach (var line in lines.Where(line => line.Word == "colour"))
        {
            line.Rewind();
            string name = line.Text("name");
            if (!used.Contains(name) && Spelling.Hint(name, used) is { Length: > 0 } hint) line.Doubt($"nothing has the colour \"{name}\"{hint}");
        }
    }

    static string HintBody(string name) => Spelling.Hint(name, Content.Names("figures", ".figure"));

    string HintPart(string name) => Spelling.Hint(name, Parts.Select(part => part.Name));

    internal static string OtherSide(string name) =>
        name.StartsWith("R.", StringComparison.Ordinal) ? "L." + name[2..]
        : name.StartsWith("L.", StringComparison.Ordinal) ? "R." + name[2..]
        : name.Contains("Rig R ") ? name.Replace("Rig R ", "Rig L ") : name.Replace("Rig L ", "Rig R ");

    internal string NoBone(string written) => $"no bone \"{written}\"{Spelling.Hint(written, Bones.Select(bone => Skeleton.ShortName(bone.Name)))}";

    internal int Find(string written)
    {
        int exact = Bones.FindIndex(b => b.Name == written);
        return exact >= 0 ? exact : Bones.FindIndex(b => b.Name == Skeleton.FullName(written));
    }

    void AddBone(ContentLine line, bool ofTheRig, bool both)
    {
        string name = line.Text("name"), parent = line.Skip("in") ? line.Text("bone") : "";
        var at = line.Point("place");
        Vector3? tip = !line.Has("tip") ? null : line.Point("tip", default);
        var turn = line.Point("turn", default);
        Add(name, parent, at, tip, turn);
        if (both) Add(OtherSide(name), OtherSide(parent), Mirror(at), tip is { } t ? Mirror(t) : null, turn with { Y = -turn.Y, Z = -turn.Z });

        void Add(string name, string parent, Vector3 at, Vector3? tip, Vector3 turn)
        {
            if (parent.Length > 0 && Find(parent) < 0) throw line.Error(NoBone(parent));
            if (parent.Length > 0) parent = Bones[Find(parent)].Name;
            var bone = new Bone(ofTheRig ? Skeleton.FullName(name) : name, parent, at, tip, turn, line);
            int old = Bones.FindIndex(b => b.Name == bone.Name);
            if (old >= 0) Bones[old] = bone;
            else Bones.Add(bone);
        }
    }

    static Vector3 Mirror(Vector3 v) => v with { X = -v.X };

    /// <summary>Takes everything that hangs on the bone along.</summary>
    void Move(ContentLine line, string written, Vector3 by)
    {
        int first = Find(written);
        if (first < 0) throw line.Error(NoBone(written));
        var moved = new HashSet<string> { Bones[first].Name };
        for (int i = 0; i < Bones.Count; i++)
            if (moved.Contains(Bones[i].Name) || moved.Contains(Bones[i].Parent))
            {
                moved.Add(Bones[i].Name);
                Bones[i] = Bones[i] with { At = Bones[i].At + by, Tip = Bones[i].Tip + by };
            }
    }
}
