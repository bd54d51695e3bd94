namespace Nightward.Engine;

/// A rigid mesh by its name in the recipes of content/figures, or one that code has built.
public sealed class Model : Renderer
{
    string mesh = "";
    MeshData? data;
    bool found;

    [Authored]
    public string Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            data = null;
            found = false;
        }
    }

    /// None when there is no such mesh.
    public MeshData? Data
    {
        get
        {
            if (!found) Find();
            return data;
        }
        set
        {
            data = value;
            mesh = value?.Name ?? "";
            found = true;
        }
    }

    void Find()
    {
        found = true;
        if (mesh.Length == 0) return;
        try
        {
            data = Meshes.Find(mesh);
            if (data is null) Log.Error($"no mesh \"{mesh}\"");
        }
        catch (ContentError error) { Log.Error(error.Message); }
    }
}
