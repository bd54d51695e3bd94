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
            List<ContentLine>? lines = null;
            foreach (var line in ContentLine.Read(Path.GetRelativePath(Content.Folder, path).Replace('\\', '/')))
            {
                if (line.Word != "mesh")
                {
                    (lines ?? throw line.Error("write \"mesh\" and its name first")).Add(line);
                    continue;
                }
                string name = line.Text("name");
                float round = line.Value("round", 0);
                bool toy = line.Text("toy", "no") == "yes";
                line.End();
                if (found.TryGetValue(name, out var other)) throw line.Error($"\"{name}\" exists already in content/{other.Head.File}:{other.Head.Number}");
                found[name] = new MeshRecipe(name, round, toy, line, lines = []);
            }
        }
        return found;
    }
}
