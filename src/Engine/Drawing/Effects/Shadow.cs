using System.Numerics;

namespace Nightward.Engine;

/// <summary>A soft dark spot on the floor below its object: wider and fainter the higher that is. Who walks past a lamp or fire throws a
/// shadow that stretches away from it, and swings round as he passes.</summary>
public sealed class Shadow : Renderer
{
    const float Start = 0.15f, Farthest = 1.6f, Above = 0.006f, Long = 0.8f, Ankle = 0.12f;

    /// <summary>Of a lamp's shadow: how tall a body is for it, how low a light counts, how far it reaches, also towards the viewer, how fast it turns and how dark it is.</summary>
    const float Tall = 0.62f, Lowest = 0.3f, Longest = 1.4f, Forward = 0.24f, Follow = 9, Deep = 1.2f;

    static readonly int mark = Marks.Find("glow"), cast = Marks.Find("ray");

    string floors = "";
    int layers;
    SceneObject? hips;
    readonly SceneObject[] feet = new SceneObject[2];
    bool sought, walks;
    /// <summary>How far along x the light beside him throws his shadow, and how dark that is.</summary>
    float thrown, dark, level;

    /// <summary>Half the size of the spot.</summary>
    public float Width = 0.34f, Depth = 0.4f;

    /// <summary>Of a thing that stands on its whole foot: as dark at its edge as in the middle, and soft only beyond.</summary>
    public bool Firm;

    /// <summary>Names of the layers whose boxes are floors. Without any, its object stands on one.</summary>
    [Authored]
    public string Floors
    {
        get => floors;
        set
        {
            floors = value;
            layers = Layers.Mask(value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        }
    }

    internal override void AddQuads()
    {
        if (!sought)
        {
            (hips, sought) = (Object.Find("Rig Pelvis"), true);
            if (Object.Find("Rig L Foot") is { } left && Object.Find("Rig R Foot") is { } right) (feet[0], feet[1], walks) = (left, right, true);
        }
        var at = Object.Position;
        // who lies on the ground lies beside his place, and some stand behind theirs, where the floor may have no box
        float deep = hips ? hips.Position.Z : at.Z;
        if (hips) at.X = hips.Position.X;
        float height = 0;
        if (layers != 0)
        {
            if (!Rays.Cast(at + new Vector3(0, Start, 0), -Vector3.UnitY, Farthest, layers, out var hit)) return;
            height = Math.Max(hit.Distance - Start, 0) / Farthest;
            at.Y = hit.Point.Y;
        }
        float grow = Object.Scale.Y * (1 + height);
        (at.Y, at.Z) = (at.Y + Above, deep);
        bool isSunny = Atmosphere.Now.Sun.A > 0 && walks;
        if (!isSunny && walks) Turn(at, grow);
        if (Firm)
        {
            const float Rim = 0.03f, Dark = 0.7f;
            LooseQuads.Add(at + new Vector3(0, Above, 0), new(Width * grow, 0, 0), new(0, 0, Depth * grow), mark, new Color(0, 0, 0, Dark * Tint.A * (1 - height)), 0, Rim);
            return;
        }
        LooseQuads.Add(at, new(Width * grow, 0, 0), new(0, 0, Depth * grow), mark, new Color(0, 0, 0, Tint.A * (1 - height) * (isSunny ? 0.6f : 1 - 0.3f * dark)), 0);
        if (isSunny)
        {
            var way = Atmosphere.Now.ToSun(at);
            Vector3 away = Vector3.Normalize(new(-way.X, 0, -way.Z));
            foreach (var foot in feet) AddCast(foot, at.Y, grow, away, Long * grow, 0.75f);
        }
        else if (dark > 0.02f)
        {
            Vector3 away = new(thrown, 0, -Forward * grow);
            float length = away.Length();
            foreach (var foot in feet) AddCast(foot, at.Y, grow, away / length, length / 2, dark * (1 - height));
        }
    }

    /// <summary>The lower a lamp and the farther off, the longer the shadow. It comes after a light that moves or flashes up, and ends where the floor does.</summary>
    void Turn(Vector3 at, float grow)
    {
        var (way, color) = Lights.Beside(Object.Position, Tall * grow);
        float wanted = Math.Clamp(-way.X / MathF.Max(way.Y, Lowest) * Tall, -Longest, Longest) * grow;
        if (layers != 0)
            for (int i = 0; i < 2 && !Rays.Cast(at + new Vector3(wanted, Start, 0), -Vector3.UnitY, 2 * Start, layers, out _); i++) wanted *= 0.4f;
        // on another floor it would still lie as on the last one, over the edge
        float share = MathF.Abs(at.Y - level) > Start ? 1 : MathF.Min((float)Clock.Delta * Follow, 1);
        level = at.Y;
        thrown += (wanted - thrown) * share;
        dark += (Deep * color.W * MathF.Min(new Vector2(way.X, way.Y).Length(), 1) - dark) * share;
    }

    /// <summary>Each leg throws a shadow of its own, which begins where the foot stands.</summary>
    void AddCast(SceneObject foot, float floor, float grow, Vector3 away, float half, float strength)
    {
        var at = foot.Position;
        var color = new Color(0.05f, 0.02f, 0.1f, Tint.A * (1 - Math.Clamp((at.Y - floor) / grow - Ankle, 0, 1)));
        at.Y = floor;
        Vector3 aside = new Vector3(-away.Z, 0, away.X) * (Width * grow);
        LooseQuads.Add(at, new(Width * 0.5f * grow, 0, 0), new(0, 0, Width * 0.7f * grow), mark, color.WithAlpha(color.A * MathF.Min(strength / 0.75f, 1)), 0);
        LooseQuads.Add(at + away * (half * 0.9f), aside, away * half, cast, color.WithAlpha(color.A * strength), 0);
    }
}
