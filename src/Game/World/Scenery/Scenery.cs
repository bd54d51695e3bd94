using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Dresses the bare boxes of a stage by its theme: streets, houses, lamps, the town behind, and what passes close by.</summary>
public static class Scenery
{
    public static bool HasTheme(string name) => Content.Exists($"scenery/{name}.theme");

    public static void Dress(StagePlan plan, MapCombineCheck map)
    {
        for (var parts = DressByParts(plan, map); parts.MoveNext();) { }
    }

    /// <summary>A frame between two parts, for whoever mustn't hold up the picture.</summary>
    internal static IEnumerator<Wait> DressByParts(StagePlan plan, MapCombineCheck map)
    {
        if (plan.Theme.Length == 0)
        {
            BareScenery.Dress(plan, map);
            map.Check(plan.LastBlock);
            yield break;
        }
        var theme = SceneryTheme.Read(plan.Theme);
        if (plan.Hell) SceneryHell.Recolour(plan, theme);
        for (int i = 0; i < plan.Lamps.Count; i++) plan.LampColors[i] = Lit(plan.LampColors[i]);
        var pen = new SceneryPen(map, plan.Seed * 7919 + SeedOf(plan.Name), new SceneryShade(plan));
        var shape = new SceneryOutline(plan);
        yield return Wait.Frame;
        var ground = new SceneryGround(plan, theme, pen);
        ground.Draw();
        for (int i = 0; i < plan.Surfaces.Count; i++) plan.Surfaces[i].Struck = ground.Struck(plan.Boxes[i]);
        yield return Wait.Frame;
        var houses = new SceneryHouses(theme, pen, shape);
        houses.Draw();
        yield return Wait.Frame;
        new SceneryFittings(plan, theme, pen, houses).Draw();
        ground.Brackets(houses);
        yield return Wait.Frame;
        new SceneryFar(plan, theme, pen).Draw();
        new SceneryBuried(plan, theme, pen, ground).Draw();
        new SceneryNear(plan, theme, new(plan.Seed * 31 + SeedOf(plan.Name))).Draw(map.Object);
        yield return Wait.Frame;
        new SceneryGuides(plan, theme, map.Object).Draw();
        if (plan.Hell) SceneryHell.Draw(plan, theme, pen, ground, houses, map);
        pen.Finish();
        yield return Wait.Frame;
        map.Check(plan.LastBlock);
        HangAir(plan, theme, map.Object);
        if (theme.Gate.Length > 0) Refit(map.Object, theme.Gate);
        for (int i = 0; i < plan.Lamps.Count; i++)
        {
            plan.Lamps[i] = plan.Lamps[i] with { W = plan.Lamps[i].Y - shape.FloorBelow(plan.Lamps[i].X, plan.Lamps[i].Y) };
            plan.LampColors[i] = SceneryPen.Times(plan.LampColors[i], theme.Power);
        }
        var lamps = new List<PixelLightPos>();
        map.Object.AllBelow(lamps);
        foreach (var lamp in lamps)
        {
            lamp.Color = Lit(lamp.Color);
            lamp.LightPower *= theme.Power;
            var at = lamp.Object.Position;
            lamp.High = at.Y - shape.FloorBelow(at.X, at.Y);
        }

        // a lamp whose author names no colour has that of its neighbourhood
        Color Lit(Color color) => plan.Hell || color == PixelLightPos.Sodium ? theme.Lamp : color;
    }

    /// <summary>Gates and levers are built as their neighbourhood is; bars, lamps and grips are the same everywhere.</summary>
    static void Refit(SceneObject root, string kind)
    {
        var models = new List<Model>();
        root.AllBelow(models);
        foreach (var model in models)
            if (model.Mesh is "gate_posts" or "lever_box") model.Mesh += kind;
    }

    /// <summary>What is drawn by it is the same at each visit.</summary>
    internal static int SeedOf(string stage) => stage.Aggregate(17, (h, c) => unchecked(h * 31 + c)) & 0xffff;

    static void HangAir(StagePlan plan, SceneryTheme theme, SceneObject root)
    {
        var air = new SceneObject("Atmosphere", root).Add<Atmosphere>();
        theme.SetAir(air);
        if (plan.Hell) SceneryHell.SetAir(air, theme);
        // in hell the fires do most of it
        ShaderGlobals.Set(FightFocus.Backlight, theme.Backlight.WithAlpha(theme.Backlight.A * (plan.Hell ? 0.5f : 1)));
        // a stage without colours of its own has those of the theme
        if (plan.FogColor == Color.White) (plan.MainColor, plan.FogColor) = (air.Sky, air.Fog);
        air.Fog = plan.FogColor;
        air.Ground = Info.CollType_Bg;
        var colors = root.GetBelow<IngameBgColor>();
        if (!colors) colors = new SceneObject("IngameBgColor", root).Add<IngameBgColor>();
        (colors.MainColor, colors.FogColor) = (plan.MainColor, plan.FogColor);
        var sky = new MeshBuilder(new MeshData("Sky"));
        sky.Flat(new(plan.Left - 40, -30, 60), new(plan.Right + 40, -30, 60), new(plan.Right + 40, 50, 60), new(plan.Left - 40, 50, 60), -Vector3.UnitZ);
        var model = colors.Object.Add<Model>();
        model.Data = sky.Mesh.Close();
        model.Material = new Material { Shader = "sky", Color = plan.MainColor };
        model.Material.Set("_FogColor", plan.FogColor);
        var pass = Pass(plan, theme);
        if (theme.Skyline.Length > 0) HangSkyline(plan, theme, root, pass);
        if (theme.Heights is { } lights)
        {
            model.Material.Look = "HEIGHTS";
            model.Material.Set("_Land", new Vector4(theme.Peaks, theme.Clouds, theme.Morning is null ? 0 : 1, theme.Morning ?? 0));
            model.Material.Set("_Lights", new Color(lights.R, lights.G, lights.B, plan.Tower));
            model.Material.Set("_WayEnds", plan.Right);
            model.Material.Set("_Halo", new Vector4(theme.SkylineMoon, theme.SkylineMoonSize, 0));
            model.Material.Set("_Pass", pass);
            model.Material.Set("_Moon", theme.Moon);
        }
        if (theme.Sea is not { } sea) return;
        model.Material.Look = "SEA";
        model.Material.Set("_Sea", sea);
        model.Material.Set("_Moon", theme.Moon.WithAlpha(theme.MoonOut ? 1 : 0));
        model.Material.Set("_MoonAt", new Vector4(plan.MoonAt, 0, 0));
        model.Material.Set("_Coast", theme.Coast ? 1 : 0);
    }

    /// <summary>The middle of the stage, and how fast the horizon passes.</summary>
    static Vector4 Pass(StagePlan plan, SceneryTheme theme)
    {
        // a short stage sees a part of it, and nothing races by
        const float Shortest = 33;
        float middle = (plan.Left + plan.Right) / 2;
        return new(middle, theme.SkylineAside / MathF.Max(plan.Right - middle, Shortest), 0, 0);
    }

    /// <summary>It has its place in the picture, not in the stage: the object only has to be large enough to be always in sight.</summary>
    static void HangSkyline(StagePlan plan, SceneryTheme theme, SceneObject root, Vector4 pass)
    {
        var far = new SceneObject("Skyline", root) { Position = new(pass.X, 0, 55), LocalScale = new(60, 60, 0.01f) }.Add<Model>();
        far.Mesh = theme.Skyline;
        far.Material = new Material { Shader = "skyline", Look = theme.Sea is not null ? "SEA" : theme.Heights is not null && theme.Clouds > 0 ? "CLOUDS" : "" };
        far.Material.Set("_FogColor", plan.Hell ? SceneryHell.Distance(plan, theme) : plan.FogColor);
        far.Material.Set("_Land", new Vector4(0, theme.Clouds, 0, 0));
        far.Material.Set("_Pass", pass);
        if (plan.Hell) far.Tint = SceneryHell.Moon;
    }
}
