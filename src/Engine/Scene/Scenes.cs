namespace Nightward.Engine;

/// <summary>Scenes are loaded by name: from content/scenes/, or by the maker that owns the name's beginning.</summary>
public static class Scenes
{
    static readonly List<(string Prefix, Action<string> Make)> makers = [];
    static string? asked;

    public static string Current { get; private set; } = "";

    /// <summary>A change was asked for and comes at the end of the frame.</summary>
    public static bool IsAsked => asked is not null;

    /// <summary>Also true while the old scene is taken down: services that are gone then must not be created anew.</summary>
    public static bool IsChanging { get; private set; }

    /// <summary>The old scene is gone and the new one not yet there.</summary>
    internal static event Action? Emptied;

    public static void AddMaker(string prefix, Action<string> make)
    {
        makers.RemoveAll(m => m.Prefix == prefix);
        makers.Add((prefix, make));
    }

    /// <summary>Returns at once; the old scene runs to the end of the frame.</summary>
    public static void Load(string name) => asked = name;

    /// <summary>Brings an authored tree into the current scene. What is to be kept stands beside it, so that it survives the scene.</summary>
    public static SceneObject Add(string path)
    {
        var tree = Markup.LoadTree(path);
        using var building = World.Build();
        tree.ReleaseKept();
        tree.Enter(null);
        return tree;
    }

    internal static void ChangeIfAsked()
    {
        if (asked is not null) Change(asked);
    }

    static void Change(string name)
    {
        asked = null;
        IsChanging = true;
        World.Clear(false);
        IsChanging = false;
        Emptied?.Invoke();
        Current = name;
        Clock.LongestTurn = Clock.LongestFrame;
        try
        {
            using var building = World.Build();
            if (makers.Find(m => name.StartsWith(m.Prefix, StringComparison.Ordinal)).Make is { } make) make(name);
            else Add("scenes/" + name);
        }
        catch (ContentError error) { Log.Error(error.Message); }
        catch (Exception error) { Log.Error(error, $"scene {name}"); }
    }

    internal static void Reset()
    {
        asked = null;
        Current = "";
    }
}
