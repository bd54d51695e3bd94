namespace Nightward.Engine;

/// A rigid mesh by its name in the recipes of content/figures.
public sealed class Model : Renderer
{
    string mesh = "";

    [Authored]
    public string Mesh
    {
        get => mesh;
        set => mesh = value;
    }
}
