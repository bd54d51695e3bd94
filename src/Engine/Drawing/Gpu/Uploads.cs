namespace Nightward.Engine;

/// <summary>Meshes that lie on the graphics device, so that a new scene and a closed window can forget them.</summary>
static class Uploads
{
    static readonly HashSet<MeshData> meshes = [];

    internal static GpuMesh Keep(GpuMesh made, MeshData owner)
    {
        meshes.Add(owner);
        return made;
    }

    internal static void Drop(MeshData owner)
    {
        owner.Unload();
        meshes.Remove(owner);
    }

    internal static void Forget()
    {
        foreach (var mesh in meshes) mesh.Unload();
        meshes.Clear();
    }
}
