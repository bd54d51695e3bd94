using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What hell makes of any theme: ground that cracks, fires, a horizon that burns; and against them one cold colour of the place's own,
/// in which its walls, its distance and the height of its sky lie, without rain.</summary>
static class SceneryHell
{
    static readonly Color Fire = new(0.9f, 0.3f, 0.02f), Black = new(0.05f, 0.04f, 0.06f);

    /// <summary>The moon, and what else shines by itself on the horizon.</summary>
    internal static readonly Color Moon = new(1, 0.42f, 0.14f);

    /// <summary>What follows the gunner there in place of moonlight.</summary>
    internal static readonly Color Embers = new(0.46f, 0.36f, 0.28f);

    static readonly Color Ember = new(0.62f, 0.17f, 0.16f);

    /// <summary>What is left of a strong colour after dark.</summary>
    static readonly Color Night = new(0.88f, 0.96f, 1.12f);

    /// <summary>In the middle of a crack, and along its sides.</summary>
    static readonly Color Molten = new(1, 0.86f, 0.4f), Cinder = new(0.13f, 0.1f, 0.11f);

    /// <summary>On Finn alone, whose red jacket would be lost before red ground.</summary>
    static readonly Color Cool = new(0.55f, 0.95f, 1.4f);

    /// <summary>What looks out on the town, or shines by itself, may have another look there: a mesh of its name with "_hell" behind it.</summary>
    internal static string Look(string mesh) => Meshes.Exists(mesh + "_hell") ? mesh + "_hell" : mesh;

    /// <summary>What has burnt is dark, with a little of one colour in it, so that whoever is lit stands out before it.</summary>
    static Color Burnt(Color color, Color by, float share) =>
        Color.Blend(color, SceneryPen.Times(Color.Blend(Color.White, by, share), MathF.Min(Grey(color), Brightest)), 0.82f);

    const float Brightest = 0.42f, Darkest = 0.26f;

    static float Grey(Color color) => 0.3f * color.R + 0.5f * color.G + 0.2f * color.B;

    /// <summary>Added to a wall of another colour, a fire's light has to be purer than the fire.</summary>
    static Color Light(Color heat) => new(heat.R * heat.R, heat.G * heat.G, heat.B * heat.B);

    /// <summary>A yellow fire is no brighter than a red one.</summary>
    static Color Even(Color color, float grey) => SceneryPen.Times(color, MathF.Min(grey / Grey(color), 1));

    static Color Floor(Color color, Color cold) => SceneryPen.Times(Burnt(color, cold, 0.6f), 0.9f);

    /// <summary>What burns on the horizon is full of embers, and keeps but a little of the other colour.</summary>
    static Color Smoked(Color cold) => Color.Blend(cold, Ember, 0.74f);

    /// <summary>What stands before the burning horizon: in the other colour, or all behind him would be one red veil.</summary>
    internal static Color Distance(StagePlan plan, SceneryTheme theme) => Color.Blend(plan.FogColor, Even(theme.Cold, 0.2f), 0.75f);

    /// <summary>Walls and floors are as far from fire as their place's other colour can be: red is left to the sky, to what burns and to who is alive.
    /// One that is strong already is only half as pure then, or it would be paint and no night.</summary>
    static Color Deep(Color cold)
    {
        const float Pale = 0.5f, Strong = 0.58f, Most = 0.62f;
        float lowest = MathF.Min(cold.R, MathF.Min(cold.G, cold.B)), least = lowest * 0.75f;
        float strong = Math.Clamp((1 - lowest / MathF.Max(cold.R, MathF.Max(cold.G, cold.B)) - Pale) / (Strong - Pale), 0, 1);
        Color deep = Even(new((cold.R - least) * 0.75f, cold.G - least, cold.B - least), Darkest);
        return Color.Blend(deep, Even(Night, Grey(deep)), Most * strong);
    }

    internal static void Recolour(StagePlan plan, SceneryTheme theme)
    {
        Color sky = Color.Blend(Smoked(theme.Cold), Light(theme.Heat), 0.2f), heat = theme.Heat;
        var cold = theme.Cold = Deep(theme.Cold);
        // only the horizon burns: above it the night is of the other colour
        (plan.MainColor, plan.FogColor) = (Even(cold, 0.13f), Even(heat, 0.35f));
        // what still hangs there burns paler than the fires, or a house would have but one colour
        (theme.Lamp, theme.Window, theme.Moon) = (Color.Blend(heat, new(1, 0.85f, 0.55f), 0.6f), Color.Blend(heat, new(1, 0.5f, 0.15f), 0.4f), Moon);
        theme.RoomTint = Color.Blend(heat, Color.White, 0.15f);
        if (theme.BaysApart > 0) (theme.RoomTint, theme.BayDeep) = (SceneryPen.Times(theme.RoomTint, 0.6f), 0.25f);
        // over open water not even that does
        if (theme.Sea is not null) (plan.MainColor, plan.FogColor, theme.Sea) = (Even(cold, 0.045f), Even(cold, 0.13f), Even(cold, 0.03f));
        if (theme.Heights is not null) (theme.Heights, theme.Morning) = (Even(cold, 0.25f), null);
        theme.Neon = [];
        // the place's passages glow, and what has moved in there is seen before its doors: each place's own, or hell would be the same everywhere
        theme.Burns = true;
        if (theme.Way == "square") theme.Way = "torn";
        theme.Ways.Insert(0, theme.Mouth);
        // the burning sky comes in by every window
        theme.Shine = 1.4f;
        theme.Feet.RemoveAll(thing => thing.Mesh == "snow_drift");
        theme.Walls.RemoveAll(thing => thing.Mesh == "icicles");
        // what grew close together has burnt down, and leaves room for fires
        const float Close = 2.5f, Thinned = 4;
        for (int i = 0; i < theme.Feet.Count; i++)
            if (theme.Feet[i].Every < Close) theme.Feet[i] = theme.Feet[i] with { Every = theme.Feet[i].Every * Thinned };
        if (theme.Bulbs.Length > 0) theme.Bulbs = [Fire];
        // cracks and fires tell that the ground is hot; itself it is dark and cool, or a red jacket would be lost before it
        (theme.Under, theme.Slab) = (Burnt(theme.Under, cold, 0.3f), Floor(theme.Slab, cold));
        (theme.Pave, theme.Kerb) = (Floor(theme.Pave, cold), Floor(theme.Kerb, cold));
        theme.Masses = [.. theme.Masses.Select(c => Color.Blend(c, Floor(c, cold), 0.65f))];
        // a wall is darker than the floor before it, and both are than Finn
        const float Wall = 1.5f;
        for (int i = 0; i < theme.Houses.Count; i++)
            theme.Houses[i] = theme.Houses[i] with { Lit = 1, Paint = [.. theme.Houses[i].Paint.Select(c => SceneryPen.Times(Burnt(c, cold, 0.9f), Wall))], Trim = Burnt(theme.Houses[i].Trim, cold, 0.9f) };
        for (int i = 0; i < theme.Fars.Count; i++) theme.Fars[i] = theme.Fars[i] with { Color = Burnt(theme.Fars[i].Color, i == 0 ? cold : sky, 0.9f) };
        foreach (var things in new[] { theme.Views, theme.Caves })
            for (int i = 0; i < things.Count; i++) things[i] = things[i] with { Mesh = Look(things[i].Mesh) };
    }

    /// <summary>The fires light the shadow side of whoever walks there; edges and all else lie in the other colour.</summary>
    internal static void SetAir(Atmosphere air, SceneryTheme theme)
    {
        (air.Above, air.Below) = (SceneryPen.Times(Color.Blend(theme.Cold, Color.White, 0.5f), 0.95f), SceneryPen.Times(Color.Blend(theme.Cold, Color.White, 0.25f), 1.6f));
        air.Rim = SceneryPen.Times(theme.Cold, 0.9f / MathF.Max(theme.Cold.R, MathF.Max(theme.Cold.G, theme.Cold.B)));
        (air.Own, air.Thrown) = (Cool, theme.Heat);
        (air.FogFrom, air.FogThickness, air.Mist) = (1, Math.Clamp(air.FogThickness, 0.03f, 0.08f), MathF.Min(air.Mist, 0.3f));
        air.Dusk = Color.Blend(theme.Heat, new(1, 0.75f, 0.3f), 0.3f);
        (air.Rain, air.Snow, air.Wet, air.Glow, air.Vignette, air.Exposure) = (0, 0, 0, 1.25f, 0.35f, 1.06f);
    }

    internal static void Draw(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryGround ground, SceneryHouses houses, MapCombineCheck map)
    {
        var models = new List<Model>();
        map.Object.AllBelow(models);
        foreach (var model in models)
            if (Look(model.Mesh) is var look && look != model.Mesh) model.Mesh = look;
        Cracks(plan, theme, pen, ground);
        Smoulder(plan, theme, pen, houses);
        new SceneryFires(plan, theme, pen, houses, map).Draw();
    }

    internal static void Cracks(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryGround ground)
    {
        var shape = new SceneryOutline(plan);
        foreach (var box in plan.Boxes)
        {
            if (box.What is not (StageBox.Kind.Floor or StageBox.Kind.Mass) || plan.Bare.Contains(box)) continue;
            if (box.What == StageBox.Kind.Floor && ground.Depth(box) > 0.2f) Close(pen, box);
            for (float x = box.Left + pen.Between(0.4f, 1.2f); x < box.Right - 0.4f; x += pen.Between(0.6f, 2.5f))
                if (!shape.IsSolid(x, box.Top + 0.2f)) Crack(pen, theme.Heat, x, box.Top, MathF.Min(ground.Depth(box), 0.9f), SceneryGround.Edge(box) - 0.012f);
        }
    }

    /// <summary>Where the floor meets what is behind it, it glows, and lights that from below.</summary>
    static void Smoulder(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryHouses houses)
    {
        const float Far = SceneryGround.Back - 0.03f, High = 1.15f, Indoors = 0.6f;
        Color glow = SceneryPen.Times(Light(theme.Heat), 0.5f), onWall = SceneryPen.Times(Light(theme.Heat), 0.5f);
        foreach (var box in plan.Boxes)
        {
            if (box.What is not (StageBox.Kind.Floor or StageBox.Kind.Mass) || plan.Bare.Contains(box)) continue;
            for (float x = box.Left; x < box.Right; x += MapCombineCheck.BlockSize)
            {
                float end = MathF.Min(x + MapCombineCheck.BlockSize, box.Right);
                pen.On(MapCombineCheck.strObjName, (x + end) / 2, box.Top);
                bool wall = !houses.At((x + end) / 2).IsGap;
                // water doesn't smoulder
                pen.Rise(x, end, box.Top, Far, wall || theme.Sea is not null ? Indoors : High, wall ? onWall : glow);
            }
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

    /// <summary>Across the floor towards the viewer, where it is widest, and down its front; some run out on the way. Only a thin line in their middle is hot,
    /// between ashes: bright as fire is what can hurt him.</summary>
    static void Crack(SceneryPen pen, Color heat, float x, float y, float deep, float edge)
    {
        // seen from the side, a floor makes each bend sharper
        const float Flat = 0.45f, Breath = 0.4f, Lift = 0.008f, Kerb = 0.12f, Out = 0.03f;
        pen.On(MapCombineCheck.strObjName, x, y);
        float widest = pen.Chance(0.4f) ? pen.Between(0.05f, 0.09f) : pen.Between(0.015f, 0.045f), start = pen.Between(-0.5f, 0.8f);
        Vector2 at = new(x, 0);
        Color core = Color.Blend(heat, Molten, 0.65f), rim = SceneryPen.Times(Color.Blend(heat, Ember, 0.4f), 0.6f), glow = Light(Color.Blend(heat, Ember, 0.3f));
        // how far it has come: over the floor, then down
        float across = start - edge, bend = x, whole = across + deep * (pen.Chance(0.6f) ? 1 : pen.Between(0.15f, 0.7f));
        Run(at, widest, whole, 2);
        // it lights the stones around it, and those below the edge
        pen.Pool(new((x + bend) / 2, y + 0.012f, edge + across / 2), new(0.3f + widest * 5, 0, 0), new(0, 0, across / 2), SceneryPen.Times(glow, 0.3f + widest * 3.2f), Breath);
        pen.Pool(new(bend, y - deep * 0.4f, edge - 0.02f), new(0.2f + widest * 3, 0, 0), new(0, deep * 0.45f, 0), SceneryPen.Times(glow, 0.14f + widest * 2.2f), Breath);
        if (widest <= 0.03f) return;
        pen.To.LightOnBodies(new(x, y, -0.2f), Light(heat), 0.3f + widest * 5, 0.25f);
        for (int i = 0; i < 3; i++) pen.Ember(new(pen.Between(x, bend) + pen.Between(-0.06f, 0.06f), y, pen.Between(edge, start)), pen.Between(0.009f, 0.016f), core);

        void Run(Vector2 from, float wide, float until, int branches)
        {
            float first = from.Y, lean = pen.Between(-0.5f, 0.5f);
            Span<int> row = stackalloc int[5];
            Row(row, true, from, branches == 2 ? 0 : wide);
            while (from.Y < until - 0.001f)
            {
                float step = MathF.Min(pen.Between(0.07f, 0.2f), until - from.Y);
                // a piece ends at the edge, as it can't be bent
                if (from.Y < across - 0.001f && from.Y + step > across) step = across - from.Y;
                Vector2 to = from + new Vector2((pen.Between(-0.75f, 0.75f) + lean) * step * (from.Y < across - 0.001f ? Flat : 1), step);
                float done = (to.Y - first) / (until - first), next = wide * pen.Between(0.55f, 1.3f) * MathF.Min(1 - done, branches == 2 ? done * 4 : 1);
                Row(row, false, to, next);
                if (branches == 2 && from.Y < across) bend = to.X;
                if (branches > 0 && done < 0.75f && pen.Chance(0.22f)) Run(to, next * 0.6f, MathF.Min(to.Y + pen.Between(0.15f, 0.4f), across + deep), branches - 2);
                from = to;
            }
        }

        // ashes, embers, what is hot in the middle, and the same again
        void Row(Span<int> row, bool first, Vector2 p, float wide)
        {
            const float Ashes = 1.9f, Embers = 0.55f;
            bool down = p.Y > across + 0.0005f, nearKerb = across - p.Y < Kerb;
            var normal = down ? -Vector3.UnitZ : Vector3.UnitY;
            // the wider it is, the hotter; down the front it closes, and is red
            float hot = Math.Clamp(wide / 0.04f, 0, 1);
            Color middle = Color.Blend(rim, down ? Color.Blend(heat, Fire, 0.5f) : core, hot);
            if (down) wide *= 0.6f;
            pen.Row(row, first, [At(-Ashes), At(-Embers), At(0), At(Embers), At(Ashes)], normal, [Cinder, rim, middle, rim, Cinder], [0, 0.3f, 0.4f + 0.6f * hot, 0.3f, 0], Breath);

            // a kerb stands out a little, above and before the rest
            Vector3 At(float aside) => new(p.X + aside * wide, down ? y - (p.Y - across) : y + (nearKerb ? Out : Lift), down ? edge - Out : start - p.Y - (nearKerb ? Out : 0));
        }
    }
}
