namespace Nightward.Engine;

/// Anything that is drawn in the world with a material.
public abstract class Renderer : Component
{
    /// Multiplied with the colours of what is drawn; its alpha fades it.
    public Color Tint = Color.White;

    /// Laid over the lit colours by its alpha: a flash when hit. A figure in the world keeps its light and shade under it.
    public Color Flash = Color.Clear;

    /// Shared with others, or a copy of its own. None: the lit scenery material.
    public Material? Material;

    /// In the painter's list.
    internal int Place = -1;

    internal virtual void AddLights() { }

    /// Gives its loose quads to the picture, when all lights are known.
    internal virtual void AddQuads() { }
}
