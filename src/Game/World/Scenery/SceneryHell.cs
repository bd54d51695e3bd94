using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What hell makes of any theme: a burning sky without rain, black walls in one cold light, ground that cracks, fires.</summary>
static class SceneryHell
{
    static readonly Color Fire = new(0.9f, 0.3f, 0.02f), Black = new(0.05f, 0.04f, 0.06f);

    /// <summary>For a theme in which nothing at all is cold.</summary>
    static readonly Color Steel = new(0.4f, 0.55f, 0.7f);

    /// <summary>The moon, and what else shines by itself on the horizon.</summary>
    internal static readonly Color Moon = new(1, 0.42f, 0.14f);

    /// <summary>What follows the gunner there in place of moonlight.</summary>
    internal static readonly Color Embers = new(0.46f, 0.36f, 0.28f);

    /// <summary>On Finn alone, whose red jacket would be lost before red ground.</summary>
    static readonly Color Cool = new(0.46f, 0.72f, 1.05f);

    /// <summary>What looks out on the town, or shines by itself, may have another look there: a mesh of its name with "_hell" behind it.</summary>
    internal static string Look(string mesh) => Meshes.Exists(mesh + "_hell") ? mesh + "_hell" : mesh;

    /// <summary>The one cold colour against all that fire, as bright as can be: that of the theme's own night, or of whatever is coldest there.</summary>
    static Color Cold(SceneryTheme theme)
    {
        const float Enough = 0.25f;
        var air = new Atmosphere();
        theme.SetAir(air);
        var found = air.Fog;
        if (Coldness(found) < Enough)
            found = theme.Houses.SelectMany(h => h.Paint).Concat(theme.Masses).Concat([air.Above, air.Rim, theme.Pave]).MaxBy(Coldness);
        if (Coldness(found) < Enough / 2) found = Steel;
        float most = MathF.Max(found.G, found.B);
        return new(found.R * found.R / most / most, found.G * found.G / most / most, found.B * found.B / most / most);
    }

    static float Coldness(Color color) => 1 - color.R / MathF.Max(MathF.Max(color.G, color.B), 0.01f);

    /// <summary>What has burnt is black, with a little of the cold in it, so that whoever is lit stands out before it.</summary>
    static Color Soot(Color color, Color cold)
    {
        float grey = 0.3f * color.R + 0.5f * color.G + 0.2f * color.B;
        return Color.Blend(color, SceneryPen.Times(Color.Blend(Color.White, cold, 0.45f), grey * 0.9f), 0.65f);
    }

    internal static void Recolour(StagePlan plan, SceneryTheme theme)
    {
        var cold = theme.Cold = Cold(theme);
        (plan.MainColor, plan.FogColor) = (SceneryPen.Times(cold, 0.13f), new(0.78f, 0.28f, 0.12f));
        (theme.Lamp, theme.Window, theme.Moon) = (new(1, 0.5f, 0.24f), new(1, 0.42f, 0.12f), Moon);
        if (theme.Sea is not null) theme.Sea = SceneryPen.Times(cold, 0.16f);
        if (theme.Heights is not null) (theme.Heights, theme.Morning) = (Fire, null);
        theme.Neon = [];
        theme.Feet.RemoveAll(thing => thing.Mesh == "snow_drift");
        theme.Walls.RemoveAll(thing => thing.Mesh == "icicles");
        // what grew close together has burnt down, and leaves room for fires
        const float Close = 2.5f, Thinned = 4;
        for (int i = 0; i < theme.Feet.Count; i++)
            if (theme.Feet[i].Every < Close) theme.Feet[i] = theme.Feet[i] with { Every = theme.Feet[i].Every * Thinned };
        if (theme.Bulbs.Length > 0) theme.Bulbs = [Fire];
        (theme.Under, theme.Slab) = (Soot(theme.Under, cold), Soot(theme.Slab, cold));
        (theme.Pave, theme.Kerb) = (Soot(theme.Pave, cold), Soot(theme.Kerb, cold));
        // a wall is darker than the floor before it, and both are than Finn
        const float Wall = 0.7f;
        for (int i = 0; i < theme.Houses.Count; i++)
            theme.Houses[i] = theme.Houses[i] with { Paint = [.. theme.Houses[i].Paint.Select(c => SceneryPen.Times(Soot(c, cold), Wall))], Trim = Soot(theme.Houses[i].Trim, cold) };
        for (int i = 0; i < theme.Fars.Count; i++) theme.Fars[i] = theme.Fars[i] with { Color = Soot(theme.Fars[i].Color, cold) };
        foreach (var things in new[] { theme.Views, theme.Caves })
            for (int i = 0; i < things.Count; i++) things[i] = things[i] with { Mesh = Look(things[i].Mesh) };
    }

    /// <summary>All that is everywhere is cold, all that burns is warm; and the air before a wall is lighter than who walks there.</summary>
    internal static void SetAir(Atmosphere air, SceneryTheme theme)
    {
        (air.Above, air.Below) = (SceneryPen.Times(Color.Blend(theme.Cold, Color.White, 0.3f), 0.46f), SceneryPen.Times(theme.Cold, 0.2f));
        air.Rim = SceneryPen.Times(theme.Cold, 0.7f);
        air.Own = Cool;
        (air.FogFrom, air.FogThickness, air.Mist) = (MathF.Min(air.FogFrom, 0.5f), MathF.Max(air.FogThickness, 0.1f), MathF.Min(air.Mist, 0.5f));
        (air.Rain, air.Snow, air.Wet, air.Glow, air.Vignette) = (0, 0, 0, 1.25f, 0.45f);
    }

    internal static void Draw(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryGround ground, SceneryHouses houses, MapCombineCheck map)
    {
        foreach (var cover in plan.Dark)
            foreach (var model in cover.MeshRender) model.Mesh = Look(model.Mesh);
        Cracks(plan, pen, ground);
        new SceneryFires(plan, theme, pen, houses, map).Draw();
    }

    internal static void Cracks(StagePlan plan, SceneryPen pen, SceneryGround ground)
    {
        var shape = new SceneryOutline(plan);
        foreach (var box in plan.Boxes)
        {
            if (box.What is not (StageBox.Kind.Floor or StageBox.Kind.Mass) || plan.Bare.Contains(box)) continue;
            if (box.What == StageBox.Kind.Floor && ground.Depth(box) > 0.2f) Close(pen, box);
            for (float x = box.Left + pen.Between(0.4f, 1.2f); x < box.Right - 0.4f; x += pen.Between(0.7f, 3.4f))
                if (!shape.IsSolid(x, box.Top + 0.2f)) Crack(pen, x, box.Top, MathF.Min(ground.Depth(box), 0.9f), SceneryGround.Edge(box) - 0.012f);
        }
    }

    /// <summary>Between two stones of a kerb the burning sky would show.</summary>
    static void Close(SceneryPen pen, StageBox box)
    {
        const float Piece = 4;
        for (float x = box.Left; x < box.Right; x += Piece)
        {
            float end = MathF.Min(x + Piece, box.Right);
            pen.On(MapCombineCheck.strRoadName, (x + end) / 2, box.Top);
            pen.Panel(x, end, box.Top - 0.17f, box.Top - 0.006f, SceneryGround.Front + 0.11f, Black);
        }
    }

    /// <summary>Across the floor towards the viewer, where it is widest, and down its front; some run out on the way.</summary>
    static void Crack(SceneryPen pen, float x, float y, float deep, float edge)
    {
        // seen from the side, a floor makes each bend sharper
        const float Flat = 0.45f;
        pen.On(MapCombineCheck.strObjName, x, y);
        float widest = pen.Chance(0.3f) ? pen.Between(0.05f, 0.085f) : pen.Between(0.012f, 0.045f), start = pen.Between(-0.5f, 0.8f);
        Vector2 at = new(x, 0);
        // how far it has come: over the floor, then down
        float across = start - edge, whole = across + deep * (pen.Chance(0.6f) ? 1 : pen.Between(0.15f, 0.7f));
        Run(at, widest, whole, 2);
        pen.To.Paint = Fire;
        pen.To.Halo(new(x, y - 0.1f, edge - 0.1f), 0.3f + widest * 6, 0.1f + widest * 4);

        void Run(Vector2 from, float wide, float until, int branches)
        {
            float first = from.Y, lean = pen.Between(-0.5f, 0.5f), last = branches == 2 ? 0 : wide;
            while (from.Y < until - 0.001f)
            {
                float step = MathF.Min(pen.Between(0.07f, 0.2f), until - from.Y);
                // a piece ends at the edge, as it can't be bent
                if (from.Y < across - 0.001f && from.Y + step > across) step = across - from.Y;
                Vector2 to = from + new Vector2((pen.Between(-0.75f, 0.75f) + lean) * step * (from.Y < across - 0.001f ? Flat : 1), step);
                float done = (to.Y - first) / (until - first), next = wide * pen.Between(0.55f, 1.3f) * MathF.Min(1 - done, branches == 2 ? done * 4 : 1);
                Piece(from, to, last, next);
                if (branches > 0 && done < 0.75f && pen.Chance(0.22f)) Run(to, next * 0.6f, MathF.Min(to.Y + pen.Between(0.15f, 0.4f), across + deep), branches - 2);
                (from, last) = (to, next);
            }
        }

        void Piece(Vector2 from, Vector2 to, float last, float next)
        {
            const float Charred = 2.1f, Lift = 0.004f;
            bool down = from.Y > across - 0.001f;
            var normal = down ? -Vector3.UnitZ : Vector3.UnitY;
            Strip(Charred, Lift, Black, Black, 0);
            Strip(1, 2 * Lift, Heat(last), Heat(next), 0.55f);

            void Strip(float wider, float lift, Color low, Color high, float glow) =>
                pen.Corners(At(from, -last * wider, lift), At(from, last * wider, lift), At(to, next * wider, lift), At(to, -next * wider, lift), normal, low, high, glow);
        }

        Vector3 At(Vector2 p, float aside, float lift) =>
            p.Y > across + 0.0005f ? new(p.X + aside, y - (p.Y - across), edge - lift) : new(p.X + aside, y + lift, start - p.Y);
    }

    /// <summary>The wider a crack, the brighter what is in it.</summary>
    static Color Heat(float wide) => Color.Blend(new(0.75f, 0.12f, 0.02f), new(1, 0.44f, 0.07f), Math.Clamp(wide / 0.035f, 0, 1));
}
