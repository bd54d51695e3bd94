using System.Numerics;

namespace Nightward.Engine;

/// <summary>Anything that is drawn in the world with a material.</summary>
public abstract class Renderer : Component
{
    /// <summary>Multiplied with the colours of what is drawn; its alpha fades it.</summary>
    public Color Tint = Color.White;

    /// <summary>Laid over the lit colours by its alpha: a flash when hit. A figure in the world shows it most along its edges.</summary>
    public Color Flash = Color.Clear;

    /// <summary>Where a figure was hit, from its own place: the flash burns round there, and elsewhere only on the very edge. Without a height it burns all over.</summary>
    [NotAuthored] public Vector2 FlashAt;

    /// <summary>Shared with others, or a copy of its own. None: the lit scenery material.</summary>
    public Material? Material;

    /// <summary>In the painter's list.</summary>
    internal int Place = -1;

    /// <summary>Higher than that of whatever was shown before it.</summary>
    internal uint ShownAs;

    internal virtual void AddLights() { }

    /// <summary>Gives its loose quads to the picture, when all lights are known.</summary>
    internal virtual void AddQuads() { }
}
