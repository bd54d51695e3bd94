using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What passes dark before the viewer, at the lower edge of the picture: it hides no more than the kerb, and neither a hole nor a cable that shows the way.</summary>
sealed class SceneryNear(StagePlan plan, SceneryTheme theme, SceneryPen pen)
{
    /// <summary>Between two of them; how much their nearness makes them larger; how close they come to where a way is shown, and how far one sees from it.</summary>
    const float Apart = 0.7f, Larger = 1.33f, Beside = 0.3f, Sight = 3.4f;

    /// <summary>Where the air burns, its shapes stay dark.</summary>
    const float Brightest = 0.012f;

    readonly SceneryOutline shape = new(plan);
    readonly List<Vector3> taken = [];

    /// <summary>No black, which would look like a hole in the picture, but the air's own colour far down in the dark.</summary>
    internal static Color Shade(StagePlan plan, SceneryTheme theme)
    {
        var air = new Atmosphere();
        theme.SetAir(air);
        var fog = plan.FogColor == Color.White ? air.Fog : plan.FogColor;
        var (r, g, b) = (fog.R * fog.R, fog.G * fog.G, fog.B * fog.B);
        float dark = MathF.Min(0.045f, Brightest / MathF.Max(r, MathF.Max(g, MathF.Max(b, 0.01f))));
        return new(r * dark, g * dark, b * dark, 0.92f);
    }

    internal void Draw()
    {
        foreach (var (gate, lever, _) in plan.Cables) Keep(gate, lever);
        foreach (var (gate, key) in plan.Trails) Keep(new(gate.Object.Position.X, gate.Object.Position.Y), key);
        foreach (var thing in theme.Near)
            for (float x = plan.Left - 2 + pen.Next() * thing.Every; x < plan.Right + 3; x += thing.Every * pen.Between(0.7f, 1.4f))
            {
                float scale = pen.Between(0.9f, 1.1f);
                if (Meshes.Find(thing.Mesh) is not { } mesh) continue;
                float left = x + mesh.Low.X * scale * Larger, right = x + mesh.High.X * scale * Larger;
                foreach (float ground in plan.Boxes.Where(b => IsGround(b) && b.Left < left && b.Right > right).Select(b => b.Top).Distinct())
                {
                    if (!Take(left, right, ground)) continue;
                    pen.On(MapCombineCheck.strNearObj, x, ground);
                    pen.Put(thing.Mesh, new(x, ground + thing.Height, thing.Depth), 0, scale);
                }
            }
    }

    static bool IsGround(StageBox box) => box.What == StageBox.Kind.Mass || box.What == StageBox.Kind.Floor && box.Top < 1;

    /// <summary>The cable lies on the kerb of the gate's floor.</summary>
    void Keep(Vector2 gate, Vector2 other) =>
        taken.Add(new(MathF.Min(gate.X, other.X) - Beside, MathF.Max(gate.X, other.X) + Beside, gate.Y));

    bool Take(float left, float right, float ground)
    {
        if (taken.Exists(t => t.X < right && t.Y > left && MathF.Abs(t.Z - ground) < 0.5f)) return false;
        for (float x = left - Beside; x < right + Beside; x += 0.1f)
            if (MathF.Abs(shape.FloorBelow(x, ground + 0.05f) - ground) > 0.05f || shape.IsSolid(x, ground + 0.2f)) return false;
        // who stands lower would see it hang in the air
        for (float x = left - Sight; ground > 1 && x < right + Sight; x += 0.4f)
            if (plan.Boxes.Exists(b => b.Left < x && b.Right > x && b.Top < ground - 0.5f && b.Top > ground - 3.2f && !shape.IsSolid(x, b.Top + 0.2f))) return false;
        taken.Add(new(left - Apart, right + Apart, ground));
        return true;
    }
}
