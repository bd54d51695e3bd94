using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Finds the places for what passes close before the viewer: one or two to a picture, never where the stage has something to show at the picture's edge.</summary>
sealed class SceneryNear(StagePlan plan, SceneryTheme theme, Pattern pattern)
{
    /// <summary>Between two of them, and from one to what it must not hide.</summary>
    const float Apart = 2.6f, Beside = 0.2f, Step = 0.5f;

    /// <summary>From a floor down to the picture's lower edge.</summary>
    const float Below = 0.95f;

    const int Floors = 6;

    static readonly Color dried = new(0.95f, 0.42f, 0.4f);

    readonly SceneryOutline shape = new(plan);

    internal void Draw(SceneObject root)
    {
        if (theme.Near.Count == 0) return;
        var layer = new SceneObject("Near", root).Add<NearLayer>();
        if (plan.Hell) layer.Shade = dried;
        int turn = 0;
        for (float x = plan.Left + pattern.Unit() * theme.Near[0].Every; x < plan.Right; x += Step)
            // by turns, and where the one is too wide perhaps the next isn't
            for (int i = 0; i < theme.Near.Count; i++)
            {
                var thing = theme.Near[(turn + i) % theme.Near.Count];
                var mesh = Meshes.Find(thing.Mesh)!;
                int floors = 0;
                for (int floor = 0; floor < Floors; floor++)
                    if (IsFree(x, mesh, floor * Info.FloorHeight)) floors |= 1 << floor;
                if (floors == 0) continue;
                layer.Add(thing.Mesh, x, floors);
                turn += i + 1;
                x += MathF.Max(thing.Every * (0.8f + 0.4f * pattern.Unit()), Apart) - Step;
                break;
            }
    }

    /// <summary>It goes by faster than the street, and so hides only what is close to its own place.</summary>
    bool IsFree(float x, MeshData mesh, float ground)
    {
        float half = MathF.Max(-mesh.Low.X, mesh.High.X) + NearLayer.Sweep + Beside, left = x - half, right = x + half;
        float edge = ground - Below;
        // nobody looks at it from a floor that isn't there
        if (MathF.Abs(shape.FloorBelow(x, ground + Step) - ground) > Step) return false;
        if (!shape.IsFree(left, right, edge + mesh.Low.Y, edge + mesh.High.Y)) return false;
        if (plan.Cables.Exists(c => MathF.Abs(c.Gate.Y - ground) < 0.5f && Meets(c.Gate.X, c.Lever.X))
            || plan.Trails.Exists(t => MathF.Abs(t.Gate.Object.Position.Y - ground) < 0.5f && Meets(t.Gate.Object.Position.X, t.Key.X))) return false;
        for (float at = left; at < right; at += 0.2f)
            if (MathF.Abs(shape.FloorBelow(at, ground + 0.3f) - ground) > 0.35f) return false;
        return true;

        bool Meets(float a, float b) => MathF.Min(a, b) < right && MathF.Max(a, b) > left;
    }
}
