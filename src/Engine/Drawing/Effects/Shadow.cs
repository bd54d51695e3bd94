using System.Numerics;

namespace Nightward.Engine;

/// <summary>A soft dark spot on the floor below its object: wider and fainter the higher that is.</summary>
public sealed class Shadow : Renderer
{
    const float Start = 0.15f, Farthest = 1.6f, Above = 0.006f, Long = 0.8f, Ankle = 0.12f;

    static readonly int mark = Marks.Find("glow"), cast = Marks.Find("ray");

    string floors = "";
    int layers;
    SceneObject? hips;
    SceneObject[] feet = [];
    bool sought;

    /// <summary>Half the size of the spot.</summary>
    public float Width = 0.34f, Depth = 0.4f;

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
            if (Object.Find("Rig L Foot") is { } left && Object.Find("Rig R Foot") is { } right) feet = [left, right];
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
        bool isSunny = Atmosphere.Now.Sun.A > 0 && feet.Length > 0;
        LooseQuads.Add(at, new(Width * grow, 0, 0), new(0, 0, Depth * grow), mark, new Color(0, 0, 0, Tint.A * (1 - height) * (isSunny ? 0.6f : 1)), 0);
        if (!isSunny) return;
        foreach (var foot in feet) AddCast(foot, at.Y, grow);
    }

    /// <summary>In the sun each leg throws a shadow of its own, which begins where the foot stands.</summary>
    void AddCast(SceneObject foot, float floor, float grow)
    {
        var at = foot.Position;
        var color = new Color(0.05f, 0.02f, 0.1f, Tint.A * (1 - Math.Clamp((at.Y - floor) / grow - Ankle, 0, 1)));
        at.Y = floor;
        var way = Atmosphere.Now.ToSun(at);
        Vector3 away = Vector3.Normalize(new(-way.X, 0, -way.Z)), aside = new Vector3(-away.Z, 0, away.X) * (Width * grow);
        LooseQuads.Add(at, new(Width * 0.5f * grow, 0, 0), new(0, 0, Width * 0.7f * grow), mark, color, 0);
        LooseQuads.Add(at + away * (Long * 0.9f * grow), aside, away * (Long * grow), cast, color.WithAlpha(color.A * 0.75f), 0);
    }
}
