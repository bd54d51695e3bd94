namespace Nightward.Engine;

/// One file of a tree under construction: names are looked up in it first.
sealed class MarkupFile(string file)
{
    internal readonly string File = file;
    internal SceneObject Root = null!;

    internal SceneObject? Find(SceneObject near, string name)
    {
        if (near.Find(name) is { } below) return below;
        return Root.Name == name ? Root : Root.Find(name);
    }
}
