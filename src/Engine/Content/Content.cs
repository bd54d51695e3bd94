using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Nightward.Engine;

/// <summary>Everything that authors write, found by its path below content/ without extension.</summary>
public static class Content
{
    static readonly Dictionary<string, Type> types = new();
    static readonly Dictionary<string, Func<string, DataAsset?>> assetKinds = [];
    static readonly Dictionary<string, DataAsset?> assets = [];
    static readonly Dictionary<string, SceneObject?> templates = [];
    static string? folder;

    /// <summary>Looks at each component of a tree when all of it is read, and tells what doesn't fit together.</summary>
    public static Action<Component>? Examine { get; set; }

    /// <summary>Set while all of it is looked through: what the game gets by with is a mistake, too.</summary>
    public static bool IsChecked { get; set; }

    static Content()
    {
        AddTypes(typeof(Content).Assembly);
        AddKind("figures", FigureBody.Load);
        AddKind("clips", MotionFile.Load);
    }

    public static string Folder
    {
        get => folder ??= FindFolder();
        set => folder = value;
    }

    /// <summary>Makes the components and data assets of an assembly known to authors.</summary>
    public static void AddTypes(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract && (typeof(Component).IsAssignableFrom(type) || typeof(DataAsset).IsAssignableFrom(type))) types[type.Name] = type;
    }

    /// <summary>Assets below a folder that have a form of their own, such as the timelines in shows/.</summary>
    public static void AddKind(string topFolder, Func<string, DataAsset?> load) => assetKinds[topFolder] = load;

    public static bool FindType(string name, [NotNullWhen(true)] out Type? type) => types.TryGetValue(name, out type);

    internal static string HintType(string name) => Spelling.Hint(name, types.Keys);

    /// <summary>What an asset's path may have meant: a file beside it, or another part of the same file.</summary>
    public static string HintAsset(string path)
    {
        string above = Path.GetDirectoryName(path)?.Replace('\\', '/') ?? "";
        if (assets.TryGetValue(above, out var holder) && holder is null) return Spelling.Broken;
        return Spelling.Hint(Path.GetFileName(path), Directory.Exists(PathOf(above)) ? Names(above, ".*") : holder?.Parts ?? []);
    }

    /// <summary>Reads all lines of a file, or whatever it is made of, though some are wrong. The last mistake is thrown, those before it are logged.</summary>
    public static void ReadEach<T>(IEnumerable<T> lines, Action<T> read)
    {
        ContentError? last = null;
        foreach (var line in lines)
            try { read(line); }
            catch (ContentError error)
            {
                if (last is not null) Log.Error(last.Message);
                last = error;
            }
        if (last is not null) throw last;
    }

    /// <summary>Told of each text that a field of this name gets: why it names nothing, or none.</summary>
    public static Func<string, string, string?>? Misnamed { get; set; }

    /// <summary>Tells of a mistake that the game gets by with, if somebody is looking for those.</summary>
    public static void Doubt(ContentError mistake)
    {
        if (IsChecked) Log.Error(mistake.Message);
    }

    public static string PathOf(string name) => Path.Combine(Folder, name);

    public static bool Exists(string name) => File.Exists(PathOf(name));

    /// <summary>The files of a folder with this extension, without it and in order.</summary>
    public static IEnumerable<string> Names(string folder, string extension) => Directory.Exists(PathOf(folder))
        ? Directory.GetFiles(PathOf(folder), "*" + extension).Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal) : [];

    /// <summary>The shared asset; a missing one gives none and a log line.</summary>
    public static T? Asset<T>(string path) where T : DataAsset => Asset<T>(path, logsMissing: true);

    /// <summary>For loaders, which can tell the line that names a missing one.</summary>
    internal static T? Asset<T>(string path, bool logsMissing) where T : DataAsset
    {
        if (!assets.TryGetValue(path, out var asset))
        {
            try
            {
                asset = assetKinds.TryGetValue(path.Split('/')[0], out var load) ? load(path) : Markup.LoadAsset(path);
                if (asset is not null) asset.Name = path;
                else if (logsMissing) Log.Error($"no asset \"{path}\"{HintAsset(path)}");
                else return null;
            }
            catch (ContentError error) { Log.Error(error.Message); }
            assets[path] = asset;
        }
        if (asset is null or T) return asset as T;
        Log.Error($"asset \"{path}\" is a {asset.GetType().Name}, not a {typeof(T).Name}");
        return null;
    }

    /// <summary>A tree outside the world that only serves to be copied; a missing one gives none and a log line.</summary>
    [Living]
    public static SceneObject? Template(string path)
    {
        if (templates.TryGetValue(path, out var template)) return template;
        try
        {
            if (Exists(path + ".xml")) template = Markup.LoadTree(path);
            else Log.Error($"no template \"{path}\"");
        }
        catch (ContentError error) { Log.Error(error.Message); }
        return templates[path] = template;
    }

    /// <summary>Brings an authored tree into the world for a look at it: only wanted components come
    /// along, so that no code of the others runs. Throws ContentError.</summary>
    public static SceneObject Preview(string path, SceneObject parent, Func<Component, bool> wanted)
    {
        var tree = Markup.LoadTree(path, parent.Layer, isPart: true);
        tree.Keep(wanted);
        tree.On = true;
        tree.Enter(parent);
        return tree;
    }

    /// <summary>Forgets what was worked out for a past scene, but not how those move who outlive it, such as the pools' zombies.</summary>
    internal static void Slim()
    {
        Meshes.Slim();
        List<Figure> living = [];
        foreach (var root in World.Roots) root.AllBelow(living);
        HashSet<FigureBody?> needed = [.. living.Select(figure => figure.Shared)];
        foreach (var asset in assets.Values)
            if (asset is FigureBody body && !needed.Contains(body)) body.Slim();
    }

    /// <summary>Forgets what was loaded, so that changed files are read anew.</summary>
    public static void Forget()
    {
        assets.Clear();
        templates.Clear();
        InputAction.Forget();
        Stuff.Forget();
        Meshes.Forget();
        EffectRecipe.Forget();
        Artworks.Forget();
    }

    static string FindFolder()
    {
        for (var d = new DirectoryInfo(AppContext.BaseDirectory); d != null; d = d.Parent)
            if (Directory.Exists(Path.Combine(d.FullName, "content"))) return Path.Combine(d.FullName, "content");
        throw new DirectoryNotFoundException("the folder content/ is missing beside the program");
    }
}
