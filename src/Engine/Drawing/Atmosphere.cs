using System.Numerics;

namespace Nightward.Engine;

/// <summary>The light, air and weather of a scene. The one shown last counts; without one it is a plain night.</summary>
public sealed class Atmosphere : Component
{
    static readonly List<Atmosphere> shown = [];
    static readonly Atmosphere plain = new();

    /// <summary>Light from above and from below that is everywhere.</summary>
    public Color Above = new(0.30f, 0.36f, 0.56f), Below = new(0.13f, 0.14f, 0.22f);

    /// <summary>The light on edges and tops that lifts things from the dark.</summary>
    public Color Rim = new(0.42f, 0.52f, 0.80f);

    /// <summary>Where everything shines in his colours: the light that whoever has an outline has to himself. Clear for none.</summary>
    public Color Own = Color.Clear;

    /// <summary>A low sun where the atmosphere's object stands: it lights one side of everything and draws shadows out on the ground. Clear for none.</summary>
    public Color Sun = Color.Clear;

    /// <summary>What distance turns into, from FogFrom on, the faster the thicker it is.</summary>
    public Color Fog = new(0.31f, 0.37f, 0.54f);
    public float FogFrom = 0.6f, FogThickness = 0.16f;

    /// <summary>Mist that lies on the ground, up to this height.</summary>
    public float Mist;

    /// <summary>The sky's colour at the top of the picture. At the horizon it is that of the fog.</summary>
    public Color Sky = new(0.13f, 0.17f, 0.27f);

    /// <summary>The night's other colour, which lies low over the horizon and in the haze of what is far. Clear for none.</summary>
    public Color Dusk = Color.Clear;

    /// <summary>0 to 1: how much it rains or snows, how wet the ground is.</summary>
    public float Rain, Snow, Wet;

    /// <summary>The layers of the boxes on which rain falls; 0 for none.</summary>
    [NotAuthored] public int Ground;

    /// <summary>How far the wind bends what can sway, and the rain.</summary>
    public float Wind = 0.3f;

    /// <summary>The finish of the picture.</summary>
    public float Glow = 1, Vignette = 0.35f, Grain = 0.02f, Exposure = 1;

    /// <summary>What the place throws back at the shadow side of a body. Clear for the colour of the air.</summary>
    [NotAuthored] public Color Thrown = Color.Clear;

    /// <summary>The hue of the place, as bright everywhere: what a body's shadow side is tinted with.</summary>
    internal Color Shade
    {
        get
        {
            const float Bright = 0.8f, Deep = 1.7f, Grey = 0.5f, Most = 1.5f;
            var hue = Thrown.A > 0 ? Thrown : new(Fog.R + 0.5f * Above.R, Fog.G + 0.5f * Above.G, Fog.B + 0.5f * Above.B);
            float grey = Grey * MathF.Min(hue.R, MathF.Min(hue.G, hue.B));
            float r = MathF.Pow(hue.R - grey, Deep), g = MathF.Pow(hue.G - grey, Deep), b = MathF.Pow(hue.B - grey, Deep);
            float all = Bright / MathF.Max(0.35f * r + 0.45f * g + 0.2f * b, 0.001f);
            return new(MathF.Min(r * all, Most), MathF.Min(g * all, Most), MathF.Min(b * all, Most));
        }
    }

    /// <summary>From a place towards the sun. It stands far behind everything, but lights as from the side, or nobody would see what is lit.</summary>
    internal Vector3 ToSun(Vector3 from)
    {
        var way = Object.Position - from;
        return Vector3.Normalize(way with { Z = way.Z * SunDepth });
    }

    internal const float SunDepth = 0.07f;

    internal static Atmosphere Now => shown.Count > 0 ? shown[^1] : plain;

    public override void Shown() => shown.Add(this);
    public override void Hidden() => shown.Remove(this);
}
