using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What burns, glows and smokes along the back of a street in hell: a few kinds for each theme, where there is room and each can be.</summary>
sealed class SceneryFires(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryHouses houses, MapCombineCheck map)
{
    enum Place { Anywhere, Ground, Wood, Ceiling }

    /// <summary>A mesh, where it can be, and the effect that comes out of it, if any, at a height.</summary>
    readonly record struct Fire(string Mesh, Place Place, string Effect = "", float Height = 0);

    static readonly Dictionary<string, Fire> fires = new()
    {
        ["logs"] = new("hell_coals", Place.Wood, "fx_hellfire"),
        ["barrel"] = new("hell_barrel", Place.Anywhere, "fx_hellfire", 0.27f),
        ["boat"] = new("hell_boat", Place.Ground, "fx_hellfire", 0.14f),
        ["rift"] = new("hell_rift", Place.Ground, "fx_hellrift"),
        ["vent"] = new("hell_vent", Place.Ground, "fx_hellsmoke", 0.2f),
        ["chains"] = new("hell_chains", Place.Ceiling),
        ["bones"] = new("hell_bones", Place.Anywhere),
        ["thorns"] = new("hell_thorns", Place.Anywhere)
    };

    internal static readonly string[] Names = [.. fires.Keys];

    const float Deep = 0.72f;

    readonly SceneryOutline shape = new(plan);

    internal void Draw()
    {
        string last = "";
        foreach (var box in plan.Boxes)
        {
            if (box.What is not (StageBox.Kind.Floor or StageBox.Kind.Mass) || plan.Bare.Contains(box)) continue;
            for (float x = box.Left + pen.Between(0.5f, 2.5f); x < box.Right - 0.3f;)
            {
                string next = pen.Pick(theme.Fires);
                if (next != last && Put(fires[next], box, x)) (last, x) = (next, x + pen.Between(1.8f, 5.5f));
                else x += pen.Between(0.2f, 0.5f);
            }
        }
    }

    bool Put(Fire fire, StageBox box, float x)
    {
        bool slab = box.What == StageBox.Kind.Floor && box.Top - box.Bottom <= 0.6f;
        if (slab && (fire.Place == Place.Ground || fire.Place == Place.Wood && theme.SlabStyle != "wood")) return false;
        if (Meshes.Find(fire.Mesh) is not { } mesh) return false;
        Vector3 at = new(x, box.Top, Deep);
        if (fire.Place == Place.Ceiling)
        {
            at.Y = shape.CeilingAbove(x, box.Top + 0.3f);
            if (at.Y - box.Top is < 0.9f or > 2.2f || shape.CeilingAbove(x - 0.3f, box.Top + 0.3f) != at.Y || shape.CeilingAbove(x + 0.3f, box.Top + 0.3f) != at.Y) return false;
        }
        if (!(fire.Place == Place.Ceiling ? HasAir(at + mesh.Low, at + mesh.High) : HasRoom(box.Top, at + mesh.Low, at + mesh.High))) return false;
        pen.On(MapCombineCheck.strObjName, x, box.Top);
        pen.Stand(fire.Mesh, at, box.Top, fire.Place == Place.Ceiling ? 0 : pen.Between(-10, 10), pen.Between(0.85f, 1.15f));
        if (fire.Effect.Length == 0) return true;
        at.Y += fire.Height;
        var effect = new SceneObject("Hellfire", map.GetParent(MapCombineCheck.strBgName, MapCombineCheck.GetParentNum(at))) { Position = at }.Add<Effect>();
        (effect.Recipe, effect.HideAtEnd) = (fire.Effect, false);
        return true;
    }

    /// <summary>Level ground below all of it, nothing of the stage or the street there, and nothing that hangs low above.</summary>
    bool HasRoom(float floor, Vector3 low, Vector3 high)
    {
        const float Beside = 0.1f, Head = 1, Behind = 0.4f;
        for (float x = low.X - Beside; x <= high.X + Beside; x += 0.1f)
            if (MathF.Abs(shape.FloorBelow(x, floor + 0.05f) - floor) > 0.02f || shape.IsSolid(x, floor + 0.2f)) return false;
        if (plan.Boxes.Exists(b => b.What == StageBox.Kind.Obstacle && b.Left < high.X + Beside && b.Right > low.X - Beside && b.Bottom < floor + Head && b.Top > floor)) return false;
        // a hedge or a field may be close behind it
        return shape.IsFree(low.X, high.X, floor, floor + Head) && !shape.HasProp(low with { Y = floor }, high with { Z = high.Z - Behind })
            && houses.TakeFloor((low.X + high.X) / 2, floor, high.X - low.X);
    }

    /// <summary>Below a ceiling only what hangs there, too, is in the way.</summary>
    bool HasAir(Vector3 low, Vector3 high) =>
        !shape.HasLamp((low.X + high.X) / 2, high.Y - 0.4f) && shape.IsFree(low.X, high.X, low.Y, high.Y) && !shape.HasProp(low, high);
}
