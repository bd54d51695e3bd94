using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What passes dark before the viewer, at the lower edge of the picture: it hides no more than the kerb, and neither a hole nor a cable that shows the way.</summary>
sealed class SceneryNear(StagePlan plan, SceneryTheme theme, SceneryPen pen)
{
    /// <summary>Between two of them; how much their nearness makes them larger; how close they come to where a way is shown.</summary>
    const float Apart = 0.7f, Larger = 1.33f, Beside = 0.3f;

    readonly SceneryOutline shape = new(plan);
    readonly List<Vector2> taken = [];

    /// <summary>No black, which would look like a hole in the picture, but the air's own colour far down in the dark.</summary>
    internal static Color Shade(StagePlan plan, SceneryTheme theme)
    {
        var air = new Atmosphere();
        theme.SetAir(air);
        var fog = plan.FogColor == Color.White ? air.Fog : plan.FogColor;
        return new(fog.R * fog.R * 0.06f, fog.G * fog.G * 0.06f, fog.B * fog.B * 0.06f, 0.6f);
    }

    internal void Draw()
    {
        foreach (var (gate, lever, _) in plan.Cables) Keep(gate, lever);
        foreach (var (gate, key) in plan.Trails) Keep(new(gate.Object.Position.X, gate.Object.Position.Y), key);
        foreach (var thing in theme.Near)
            for (float x = plan.Left - 2 + pen.Next() * thing.Every; x < plan.Right + 3; x += thing.Every * pen.Between(0.7f, 1.4f))
            {
                float scale = pen.Between(0.9f, 1.1f);
                if (Meshes.Find(thing.Mesh) is not { } mesh || !Take(x + mesh.Low.X * scale * Larger, x + mesh.High.X * scale * Larger)) continue;
                pen.On(MapCombineCheck.strNearObj, x, 0);
                pen.Put(thing.Mesh, new(x, thing.Height, thing.Depth), 0, scale);
            }
    }

    /// <summary>The cable lies on the kerb of the gate's floor.</summary>
    void Keep(Vector2 gate, Vector2 other)
    {
        if (gate.Y < 1) taken.Add(new(MathF.Min(gate.X, other.X) - Beside, MathF.Max(gate.X, other.X) + Beside));
    }

    bool Take(float left, float right)
    {
        if (taken.Exists(t => t.X < right && t.Y > left)) return false;
        for (float x = left - Beside; x < right + Beside; x += 0.1f)
            if (MathF.Abs(shape.FloorBelow(x, 0.05f)) > 0.05f) return false;
        taken.Add(new(left - Apart, right + Apart));
        return true;
    }
}
