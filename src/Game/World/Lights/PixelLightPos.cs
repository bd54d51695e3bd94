using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A lamp of a stage or of the menu world. It swells and fades like a flame.</summary>
public sealed class PixelLightPos : Component
{
    /// <summary>The colour of a lamp whose author names none; a theme may have another.</summary>
    internal static readonly Color Sodium = new(1, 0.69f, 0.376f);

    public SceneObject? tm_LightPos;
    public float LightPower = 1;
    public float AddSize;
    public bool bPlus = true;
    public float AddSizeMax = 1;
    public int LightSize = 10;

    /// <summary>How high it hangs over the ground on which its pool lies; 0 for none.</summary>
    [NotAuthored] public float High;

    /// <summary>That of a sodium lamp unless the author chooses another.</summary>
    public Color Color = Sodium;

    public override void Shown()
    {
        AddSize = 0;
        bPlus = true;
        AddSizeMax = LightSize * 0.1f;
        if (!tm_LightPos) tm_LightPos = Object;
    }

    public override void Step()
    {
        AddSize += Clock.Delta * (bPlus ? 3 : -1);
        if (bPlus ? AddSize > AddSizeMax : AddSize < 0) bPlus = !bPlus;
    }

    public float GetLightSize() => LightSize + AddSize;
}
