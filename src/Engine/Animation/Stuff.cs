namespace Nightward.Engine;

/// <summary>What something is made of: how sharp its shine is, and whether it mirrors like metal (1) or blood shows through it (-1).
/// Both are numbers, so that a stain goes over from one stuff to the other.</summary>
readonly record struct Stuff(float Shine, float Nature)
{
    const string File = "stuffs.list";

    static readonly Dictionary<string, Stuff> kinds = new()
    {
        ["cloth"] = default, ["firm"] = new(0.15f, 0), ["skin"] = new(0.3f, -1), ["hair"] = new(0.35f, 0), ["leather"] = new(0.5f, 0),
        ["glaze"] = new(0.9f, 0), ["rust"] = new(0.2f, 0.35f), ["metal"] = new(1, 1),
    };

    static Dictionary<string, Stuff>? byColour;

    /// <summary>A colour's own "of=" goes before its name.</summary>
    internal static Stuff Of(ContentLine colour, string name)
    {
        Load();
        if (!colour.Has("of")) return byColour!.GetValueOrDefault(name);
        string kind = colour.Text("of", "");
        return kinds.TryGetValue(kind, out var stuff) ? stuff : throw colour.Error($"no stuff \"{kind}\"{Spelling.Choices(kind, kinds.Keys)}");
    }

    internal static void Load() => byColour ??= Read();

    static Dictionary<string, Stuff> Read()
    {
        var read = new Dictionary<string, Stuff>();
        if (!Content.Exists(File)) return read;
        foreach (var line in ContentLine.Read(File))
        {
            if (kinds.TryGetValue(line.Word, out var stuff))
                while (line.Left > 0) read[line.Text("colour")] = stuff;
            else Log.Error(line.Error($"no stuff \"{line.Word}\"{Spelling.Choices(line.Word, kinds.Keys)}").Message);
        }
        return read;
    }

    internal static void Forget() => byColour = null;

    internal static Stuff Blend(Stuff a, Stuff b, float t) => new(float.Lerp(a.Shine, b.Shine, t), float.Lerp(a.Nature, b.Nature, t));
}
