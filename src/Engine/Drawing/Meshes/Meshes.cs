namespace Nightward.Engine;

/// <summary>The rigid meshes of all .mesh files below content/, by name.</summary>
public static class Meshes
{
    static readonly Dictionary<string, MeshData?> built = [];
    static Dictionary<string, MeshRecipe>? recipes;

    /// <summary>The mesh, or none. A mistake in its recipe is thrown as ContentError.</summary>
    public static MeshData? Find(string name)
    {
        if (built.TryGetValue(name, out var mesh)) return mesh;
        recipes ??= Read();
        built[name] = null;   // what uses itself in a circle finds nothing
        if (recipes.TryGetValue(name, out var recipe)) built[name] = mesh = recipe.Build();
        return mesh;
    }

    public static bool Exists(string name) => (recipes ??= Read()).ContainsKey(name);

    public static IEnumerable<string> Names => (recipes ??= Read()).Keys;

    /// <summary>Keeps the recipes only.</summary>
    internal static void Slim() => built.Clear();

    /// <summary>Keeps what models show, not what larger ones were put together from.</summary>
    internal static void Slim(HashSet<MeshData> shown)
    {
        foreach (var (name, mesh) in built)
            if (mesh is not null && !shown.Contains(mesh)) built.Remove(name);
    }

    /// <summary>Reads changed files anew.</summary>
    public static void Forget()
    {
        recipes = null;
        built.Clear();
    }

    static Dictionary<string, MeshRecipe> Read()
    {
        var found = new Dictionary<string, MeshRecipe>();
        foreach (string path in Directory.GetFiles(Content.Folder, "*.mesh", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string file = Path.GetRelativePath(Content.Folder, path).Replace('\\', '/');
            string[] text = File.ReadAllLines(path);
            int[] heads = [.. Enumerable.Range(0, text.Length).Where(i => text[i].AsSpan().TrimStart() is ['m', 'e', 's', 'h', ' ' or '\t', ..]), text.Length];
            foreach (var lost in ContentLine.Read(file, 1, text[..heads[0]])) throw lost.Error("write \"mesh\" and its name first");
            foreach (var (start, end) in heads.Zip(heads[1..]))
            {
                var head = ContentLine.Read(file, start + 1, [text[start]]).Single();
                string name = head.Text("name");
                float round = head.Value("round", 0);
                bool toy = head.Text("toy", "no") == "yes";
                head.End();
                if (found.TryGetValue(name, out var other)) throw head.Error($"\"{name}\" exists already in content/{other.Head.File}:{other.Head.Number}");
                found[name] = new MeshRecipe(name, round, toy, head, string.Join('\n', text[(start + 1)..end]));
            }
        }
        return found;
    }
}
