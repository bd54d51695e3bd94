using System.Numerics;

namespace Nightward.Engine;

/// A living body: a skinned mesh from content/figures and its bones, which are scene objects below this one. It looks along its +z.
public sealed class Figure : Renderer
{
    string body = "";

    /// Name of the file below content/figures. The bones exist as soon as it is set.
    [Authored]
    public string Body
    {
        get => body;
        set => body = value;
    }

    /// None when the body is missing.
    public SkinnedMesh? Mesh { get; private set; }

    /// Where each bone takes the vertices that it holds, from the figure's own space into the world. Wants room for Mesh.BoneCount.
    public void WriteMatrices(Span<Matrix4x4> into) { }

    public SceneObject? Bone(string name) => Object.Find(name);
}
