using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What hell makes of any theme: a red sky without rain, light from below, ground that cracks and burns, embers in the air.</summary>
static class SceneryHell
{
    static readonly Color Fire = new(0.9f, 0.3f, 0.02f);

    /// <summary>The moon, and what else shines by itself on the horizon.</summary>
    internal static readonly Color Moon = new(1, 0.42f, 0.14f);

    /// <summary>What follows the gunner there in place of moonlight.</summary>
    internal static readonly Color Embers = new(0.46f, 0.36f, 0.28f);

    /// <summary>On Finn alone, whose red jacket would be lost before red ground.</summary>
    static readonly Color Cool = new(0.46f, 0.72f, 1.05f);

    /// <summary>What looks out on the town, or shines by itself, may have another look there: a mesh of its name with "_hell" behind it.</summary>
    internal static string Look(string mesh) => Meshes.Exists(mesh + "_hell") ? mesh + "_hell" : mesh;

    /// <summary>Nothing that the fire lights is blue or green.</summary>
    static Color Scorch(Color color)
    {
        float grey = 0.3f * color.R + 0.5f * color.G + 0.2f * color.B;
        return Color.Blend(color, new(grey * 1.25f, grey * 0.72f, grey * 0.7f), 0.75f);
    }

    /// <summary>On the houses behind him: brown where they were blue, but not red, or he would be lost before them.</summary>
    static Color Soot(Color color)
    {
        float grey = 0.3f * color.R + 0.5f * color.G + 0.2f * color.B;
        return Color.Blend(color, new(grey * 1.02f, grey * 0.9f, grey * 0.78f), color.B > color.R ? 0.85f : 0.35f);
    }

    internal static void Recolour(StagePlan plan, SceneryTheme theme)
    {
        (plan.MainColor, plan.FogColor) = (new(0.13f, 0.01f, 0.02f), new(0.66f, 0.14f, 0.06f));
        (theme.Lamp, theme.Window, theme.Moon) = (new(1, 0.27f, 0.18f), new(1, 0.3f, 0.1f), Moon);
        if (theme.Sea is not null) theme.Sea = new(0.26f, 0.02f, 0.02f);
        if (theme.Heights is not null) (theme.Heights, theme.Morning) = (Fire, null);
        theme.Neon = [];
        theme.Feet.RemoveAll(thing => thing.Mesh == "snow_drift");
        theme.Walls.RemoveAll(thing => thing.Mesh == "icicles");
        if (theme.Bulbs.Length > 0) theme.Bulbs = [Fire];
        (theme.Under, theme.Slab) = (Scorch(theme.Under), Soot(theme.Slab));
        theme.Masses = [.. theme.Masses.Select(Scorch)];
        for (int i = 0; i < theme.Houses.Count; i++)
            theme.Houses[i] = theme.Houses[i] with { Paint = [.. theme.Houses[i].Paint.Select(Soot)], Trim = Soot(theme.Houses[i].Trim) };
        for (int i = 0; i < theme.Fars.Count; i++) theme.Fars[i] = theme.Fars[i] with { Color = Scorch(theme.Fars[i].Color) };
        foreach (var things in new[] { theme.Views, theme.Caves })
            for (int i = 0; i < things.Count; i++) things[i] = things[i] with { Mesh = Look(things[i].Mesh) };
    }

    internal static void SetAir(Atmosphere air)
    {
        (air.Above, air.Below, air.Rim) = (new(0.42f, 0.15f, 0.17f), new(0.5f, 0.15f, 0.07f), new(1, 0.45f, 0.25f));
        air.Own = Cool;
        (air.Rain, air.Snow, air.Wet, air.Glow, air.Vignette) = (0, 0, 0, 1.25f, 0.55f);
    }

    internal static void Draw(StagePlan plan, SceneryPen pen, SceneryGround ground, MapCombineCheck map)
    {
        foreach (var cover in plan.Dark)
            foreach (var model in cover.MeshRender) model.Mesh = Look(model.Mesh);
        var shape = new SceneryOutline(plan);
        foreach (var box in plan.Boxes)
        {
            if (box.What is not (StageBox.Kind.Floor or StageBox.Kind.Mass) || plan.Bare.Contains(box)) continue;
            for (float x = box.Left + pen.Between(0.4f, 0.9f); x < box.Right - 0.4f; x += pen.Between(0.9f, 1.9f))
                if (!shape.IsSolid(x, box.Top + 0.2f)) Crack(pen, x, box.Top, MathF.Min(ground.Depth(box), 0.9f), SceneryGround.Edge(box) - 0.01f);
            for (float x = box.Left + MathF.Min(1.5f, (box.Right - box.Left) / 2); x < box.Right; x += pen.Between(3, 4.5f))
                if (!shape.IsSolid(x, box.Top + 0.2f)) Burn(pen, map, new(x, box.Top, 0.75f));
        }
    }

    /// <summary>Across the floor towards the viewer, and down its front.</summary>
    static void Crack(SceneryPen pen, float x, float y, float deep, float edge)
    {
        pen.On(MapCombineCheck.strObjName, x, y);
        pen.To.Glow = 0.8f;
        pen.To.Paint = Fire;
        Vector3 at = new(x, y, pen.Between(0, 0.8f));
        for (float radius = 0.004f; at.Y > y - deep;)
        {
            bool across = at.Z > edge;
            Vector3 next =
                at + new Vector3(pen.Between(-0.13f, 0.13f), across ? 0 : -pen.Between(0.08f, 0.16f), across ? MathF.Max(-0.3f, edge - at.Z - 0.001f) : 0);
            next.Y = MathF.Max(next.Y, y - deep);
            float wider = across ? radius + 0.004f : radius * 0.75f;
            pen.To.Tube(at, next, radius, wider, 4);
            (at, radius) = (next, wider);
        }
        pen.To.Glow = 0;
        pen.To.Halo(new(x, y - 0.1f, edge - 0.1f), 0.55f, 0.22f);
    }

    static void Burn(SceneryPen pen, MapCombineCheck map, Vector3 at)
    {
        pen.On(MapCombineCheck.strObjName, at.X, at.Y);
        pen.Put("hell_coals", at);
        var effect = new SceneObject("Hellfire", map.GetParent(MapCombineCheck.strBgName, MapCombineCheck.GetParentNum(at))) { Position = at }.Add<Effect>();
        (effect.Recipe, effect.HideAtEnd) = ("fx_hellfire", false);
    }
}
