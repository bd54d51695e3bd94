namespace Nightward.Engine;

/// <summary>One file of a tree under construction: names are looked up in it first. It is asked only when the whole tree stands, and walks it once.</summary>
sealed class MarkupFile(string file)
{
    readonly Dictionary<string, SceneObject> firstOfName = [];
    readonly List<Component> components = [];
    bool isListed;

    internal readonly string File = file;
    internal SceneObject Root = null!;

    internal SceneObject? Find(SceneObject near, string name)
    {
        List();
        if (!firstOfName.TryGetValue(name, out var first)) return Root.Name == name ? Root : null;
        return near == Root ? first : near.Find(name) ?? (Root.Name == name ? Root : first);
    }

    internal IEnumerable<string> Names
    {
        get
        {
            List();
            return firstOfName.Keys;
        }
    }

    /// <summary>None when there are several.</summary>
    internal Component? Only(Type type)
    {
        List();
        Component? only = null;
        foreach (var component in components)
        {
            if (!type.IsInstanceOfType(component)) continue;
            if (only is not null) return null;
            only = component;
        }
        return only;
    }

    void List()
    {
        if (!isListed) List(Root);
        isListed = true;
    }

    void List(SceneObject o)
    {
        if (o != Root) firstOfName.TryAdd(o.Name, o);
        components.AddRange(o.Components);
        for (int i = 0; i < o.ChildCount; i++) List(o.Child(i));
    }
}
