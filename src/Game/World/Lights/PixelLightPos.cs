using Nightward.Engine;

namespace Nightward.Game;

/// A lamp of a stage or of the menu world. It swells and fades like a flame.
public sealed class PixelLightPos : Component
{
    /// The colour of a lamp whose author names none; a theme may have another.
    internal static readonly Color Sodium = new(1, 0.69f, 0.376f);

    public SceneObject? tm_LightPos;
    public float LightPower = 1;
    public float AddSize;
    public bool bPlus = true;
    public float AddSizeMax = 1;
    public int LightSize = 10;

    /// That of a sodium lamp unless the author chooses another.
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
