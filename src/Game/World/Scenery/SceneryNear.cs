using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Finds the places for what passes close before the viewer: one or two to a picture, never where the stage has something to show at the picture's edge.</summary>
sealed class SceneryNear(StagePlan plan, SceneryTheme theme, Pattern pattern)
{
    /// <summary>Between two at the same edge, between one that stands and one that hangs, and from one to what it must not hide.</summary>
    const float Apart = 2.6f, Across = 0.8f, Beside = 0.2f, Step = 0.5f;

    /// <summary>From a floor down to the picture's lower edge, and up to the other.</summary>
    const float Below = 0.95f, Above = 1.95f;

    const float Cords = 0.7f, Tall = 1.2f;

    const int Floors = 6;

    static readonly Color dried = new(0.95f, 0.42f, 0.4f);

    readonly SceneryOutline shape = new(plan);

    internal void Draw(SceneObject root)
    {
        if (theme.Near.Count == 0) return;
        var air = new Atmosphere();
        theme.SetAir(air);
        if (plan.Hell) SceneryHell.SetAir(air, theme);
        var layer = new SceneObject("Near", root).Add<NearLayer>();
        layer.Light = air.Rim;
        if (plan.Hell) layer.Shade = dried;
        var taken = new List<float>();
        foreach (bool hangs in new[] { false, true })
        {
            SceneryTheme.Thing[] things = [.. theme.Near.Where(t => NearLayer.Hangs(Meshes.Find(t.Mesh)!) == hangs)];
            if (things.Length == 0) continue;
            int standing = taken.Count, turn = 0;
            for (float x = plan.Left + pattern.Unit() * things[0].Every; x < plan.Right; x += Step)
            {
                if (taken.Take(standing).Any(t => MathF.Abs(t - x) < Across)) continue;
                // by turns, and where the one is too wide perhaps the next isn't
                for (int i = 0; i < things.Length; i++)
                {
                    var thing = things[(turn + i) % things.Length];
                    var mesh = Meshes.Find(thing.Mesh)!;
                    int floors = 0;
                    for (int floor = 0; floor < Floors; floor++)
                        if (IsFree(x, mesh, floor * Info.FloorHeight)) floors |= 1 << floor;
                    if (floors == 0) continue;
                    taken.Add(x);
                    layer.Add(thing.Mesh, x, floors);
                    turn += i + 1;
                    x += MathF.Max(thing.Every * (0.8f + 0.4f * pattern.Unit()), Apart) - Step;
                    break;
                }
            }
        }
    }

    /// <summary>It goes by faster than the street, and so hides only what is close to its own place.</summary>
    bool IsFree(float x, MeshData mesh, float ground)
    {
        bool hangs = NearLayer.Hangs(mesh);
        float half = MathF.Max(-mesh.Low.X, mesh.High.X);
        // of what hangs only the cords are wide
        if (hangs) half = MathF.Min(half, Cords);
        half += NearLayer.Sweep + Beside;
        float left = x - half, right = x + half;
        float edge = hangs ? ground + Above : ground - Below;
        // nobody looks at it from a floor that isn't there
        if (MathF.Abs(shape.FloorBelow(x, ground + Step) - ground) > Step) return false;
        if (!shape.IsFree(left, right, edge + mesh.Low.Y, edge + mesh.High.Y)) return false;
        // what the stage itself has built so high is the better sight
        if (hangs && shape.HasPost(left, right, ground + Tall, ground + Above)) return false;
        if (!hangs && (plan.Cables.Exists(c => MathF.Abs(c.Gate.Y - ground) < 0.5f && Meets(c.Gate.X, c.Lever.X))
            || plan.Trails.Exists(t => MathF.Abs(t.Gate.Object.Position.Y - ground) < 0.5f && Meets(t.Gate.Object.Position.X, t.Key.X)))) return false;
        // on a floor above somebody may walk, and there is something to take
        float head = hangs ? Info.FloorHeight + 0.3f : 0.3f;
        for (float at = left; at < right; at += 0.2f)
            if (MathF.Abs(shape.FloorBelow(at, ground + head) - ground) > 0.35f) return false;
        return true;

        bool Meets(float a, float b) => MathF.Min(a, b) < right && MathF.Max(a, b) > left;
    }
}
