using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What is put into a street when its houses stand: lamps where the stage has light, ladders and bars, signs, and things that people left.</summary>
sealed class SceneryFittings(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryHouses houses)
{
    const float Leaning = 0.85f, Bench = 0.6f, Shaded = 0.2f;
    /// <summary>Where the ceiling is higher above a lamp, it stands on a post.</summary>
    const float Hall = 2;
    /// <summary>Rungs and bars are the way on: they are seen where no lamp reaches.</summary>
    const float GripGlow = 0.3f;
    /// <summary>How thick a lamp's post is where it stands.</summary>
    const float Foot = 0.08f;

    static readonly Color Iron = new(0.16f, 0.19f, 0.27f), Steel = new(0.46f, 0.52f, 0.62f);

    static readonly string[] Pictures = ["neon_fish", "neon_cup", "neon_anchor", "neon_glass", "neon_moon", "neon_noodles"];

    readonly SceneryOutline shape = new(plan);
    /// <summary>The colour of the lamp that is being hung.</summary>
    Color lit;

    internal void Draw()
    {
        foreach (var (end, way) in plan.Ends) Finish(end.X + way * 0.3f, shape.FloorBelow(end.X + way * 0.3f, end.Y + 0.3f), way);
        for (int i = 0; i < plan.Lamps.Count; i++)
        {
            lit = plan.LampColors[i];
            Lamp(plan.Lamps[i].X, plan.Lamps[i].Y);
        }
        lit = theme.Lamp;
        FillDarkness();
        foreach (var ladder in plan.Ladders) Ladder(ladder.X, ladder.Y, ladder.Z);
        foreach (var bar in plan.Bars) Bar(bar.X, bar.Y, bar.Z);
        if (theme.Neon.Length > 0) Signs();
        Stories();
        Scatter(theme.Feet, OnFloor);
        Shades();
        Scatter(theme.Walls, OnWall);
        Looks();
        Hangs();
        Wires();
    }

    /// <summary>Every stage ends under the same lit arch, so that one sees the end coming.</summary>
    void Finish(float x, float floor, int way)
    {
        houses.Take(x, floor + 1.1f, 1.2f, 0.6f);
        houses.TakeFloor(x, floor);
        pen.On(MapCombineCheck.strObjName, x, floor);
        const float Z = 0.45f, Half = 0.5f;
        foreach (int side in new[] { -1, 1 }) pen.Shade(new(x + side * Half, floor, Z), Foot, Foot);
        pen.Put(way < 0 ? "stage_end_left" : "stage_end", new(x, floor, Z));
    }

    /// <summary>Where the stage's author has put no lamp for a long stretch of a floor, the town has one of its own.</summary>
    void FillDarkness()
    {
        const float Stretch = 3.3f;
        for (float floor = 0; floor < 6 * Info.FloorHeight; floor += Info.FloorHeight)
        {
            float last = plan.Left - Stretch;
            for (float x = plan.Left; x < plan.Right; x += 0.4f)
            {
                float y = MathF.Min(floor + 1.32f, shape.CeilingAbove(x, floor + 0.3f) - 0.2f);
                if (plan.Lamps.Any(l => MathF.Abs(l.X - x) < Stretch && MathF.Abs(l.Y - y) < 0.8f)) last = x;
                // a lantern's post would stand before what is there to be seen
                if (theme.LampStyle == "lantern" && shape.OpenUntil(x) is not null) continue;
                if (x - last < Stretch || y < floor + 0.8f || !IsStreet(x, floor) || shape.HasWall(x - 0.5f, x + 0.5f)
                    || !shape.IsFree(x - 0.4f, x + 0.4f, floor, y)) continue;
                // where a pole stands already, its lanterns give the light
                if (IsTaken(x, y, floor)) pen.On(MapCombineCheck.strObjName, x, floor);
                else Lamp(x, y);
                pen.To.Paint = theme.Lamp;
                pen.To.Light(new(x, y, -0.3f), SceneryPen.Times(theme.Lamp, theme.Power), 3.6f, high: y - floor);
                last = x + Stretch;
            }
        }
    }

    /// <summary>A post needs room down to the ground, a lamp that hangs only for itself.</summary>
    bool IsTaken(float x, float y, float floor) => theme.LampStyle != "hang" && shape.CeilingAbove(x, y) - y >= Hall
        ? shape.HasPost(x - 0.12f, x + 0.36f, floor - 0.05f, y + 0.3f)
        : shape.HasPost(x - 0.14f, x + 0.14f, y - 0.1f, y + 0.2f);

    void Lamp(float x, float y)
    {
        houses.Take(x, y, 0.5f, 0.4f);
        float floor = shape.FloorBelow(x, y), ceiling = shape.CeilingAbove(x, y);
        const float Z = 0.55f;
        pen.On(MapCombineCheck.strObjName, x, floor);
        var plot = houses.At(x);
        if (ceiling - y < Hall) Warm(x, y);
        if (theme.LampStyle == "lantern")
        {
            Lantern(x, y, floor, ceiling);
            return;
        }
        bool low = ceiling - y < 0.5f || theme.LampStyle == "hang";
        if (!low && !plot.IsGap && !houses.Passages.IsOpen(x, y + 0.14f) && plot.Top > y + 0.1f && (floor > 1 || pen.Chance(0.4f)))
        {
            pen.Tube(new(x, y + 0.14f, SceneryGround.Back), new(x, y + 0.14f, Z), 0.014f, Iron, 5);
            pen.Tube(new(x, y + 0.14f, Z), new(x, y + 0.05f, Z), 0.012f, Iron, 5);
            Shade(x, y, Z, 0.11f);
        }
        // no street lamp stands in a ship's hold
        else if (low || ceiling - y < Hall)
        {
            // a floor is drawn thinner than it is
            pen.Tube(new(x, MathF.Min(ceiling + 0.15f, y + 3), Z), new(x, y + 0.06f, Z), 0.008f, Iron, 4);
            Shade(x, y, Z, 0.13f);
        }
        else
        {
            // its foot stands on the same floor as whoever walks there
            float foot = theme.LampShade == "globe" && IsFloor(x, floor) ? x : IsFloor(x + 0.3f, floor) ? x + 0.3f : x - 0.3f;
            houses.TakeFloor(foot, floor);
            pen.Shade(new(foot, floor, Z + 0.15f), Foot, Foot);
            if (theme.LampShade != "dish")
            {
                Post(x, y, foot, floor, Z + 0.15f);
                Shade(x, y, foot == x ? Z + 0.15f : Z, 0.14f);
                Pool(x, y, floor, Z);
                return;
            }
            pen.Tube(new(foot, floor, Z + 0.15f), new(foot, y + 0.1f, Z + 0.15f), 0.024f, Iron, 8);
            pen.Tube(new(foot, floor, Z + 0.15f), new(foot, floor + 0.16f, Z + 0.15f), 0.048f, Iron, 8);
            pen.Tube(new(foot, y + 0.1f, Z + 0.15f), new(x, y + 0.16f, Z), 0.018f, Iron, 6);
            Shade(x, y + 0.02f, Z, 0.14f);
        }
        if (floor > y - 2.4f) Pool(x, y, floor, Z);
    }

    /// <summary>Under a roof a lamp lays its own colour on the wall behind it, or a cellar would be of one colour.</summary>
    void Warm(float x, float y)
    {
        const float Deep = 0.5f, Wide = 1.7f, High = 0.9f, Strength = 0.24f;
        pen.Pool(new(x, y - 0.2f, Deep), new(Wide, 0, 0), new(0, High, 0), SceneryPen.Times(new(lit.R, lit.G * 0.8f, lit.B * 0.5f), Strength));
    }

    /// <summary>On a chain under a roof, else on a crooked post.</summary>
    void Lantern(float x, float y, float floor, float ceiling)
    {
        const float Z = 0.7f;
        pen.Put("storm_lantern", new(x, y, Z));
        if (ceiling - y < 0.8f) pen.Tube(new(x, ceiling + 0.15f, Z), new(x, y + 0.1f, Z), 0.008f, Iron, 4);
        else
        {
            Color wood = new(0.3f, 0.22f, 0.17f);
            pen.Shade(new(x + 0.26f, floor, Z), Foot, Foot);
            pen.Tube(new(x + 0.26f, floor, Z), new(x + 0.21f, y + 0.24f, Z), 0.026f, wood);
            pen.Tube(new(x + 0.3f, y + 0.14f, Z), new(x - 0.05f, y + 0.17f, Z), 0.018f, wood);
        }
        pen.To.Paint = lit;
        pen.To.Halo(new(x, y, Z - 0.15f), 0.45f, 0.4f);
    }

    /// <summary>Red wood with a beam in the market, cast iron that carries its globe along the tram.</summary>
    void Post(float x, float y, float foot, float floor, float z)
    {
        if (foot == x)
        {
            Color green = new(0.12f, 0.25f, 0.24f);
            pen.Tube(new(x, floor, z), new(x, y - 0.08f, z), 0.024f, green, 8);
            pen.Tube(new(x, floor, z), new(x, floor + 0.24f, z), 0.05f, green, 8);
            pen.Tube(new(x - 0.15f, y - 0.2f, z), new(x + 0.15f, y - 0.2f, z), 0.012f, green, 5);
            pen.Tube(new(x, y - 0.12f, z), new(x, y - 0.07f, z), 0.05f, green, 8);
            return;
        }
        Color red = new(0.42f, 0.13f, 0.12f);
        float way = MathF.Sign(x - foot);
        pen.Tube(new(foot, floor, z), new(foot, y + 0.36f, z), 0.028f, red, 6);
        pen.Tube(new(foot - way * 0.14f, y + 0.26f, z), new(x + way * 0.1f, y + 0.26f, z), 0.022f, red, 5);
        pen.Tube(new(foot, y + 0.02f, z), new(foot + way * 0.2f, y + 0.25f, z), 0.014f, red, 5);
        pen.Tube(new(x, y + 0.26f, z), new(x, y + 0.1f, z - 0.15f), 0.006f, Iron, 3);
    }

    void Shade(float x, float y, float z, float wide)
    {
        if (theme.LampShade != "dish")
        {
            pen.To.Paint = theme.LampShade == "paper" ? Color.Blend(lit, new(0.95f, 0.2f, 0.12f), 0.5f) : Color.Blend(lit, Color.White, 0.35f);
            pen.To.Glow = theme.LampShade == "paper" ? 0.8f : 0.95f;
            if (theme.LampShade == "paper")
                pen.To.Lathe(new(x, y - 0.09f, z), [new(wide * 0.4f, 0), new(wide * 0.8f, 0.04f), new(wide * 0.9f, 0.09f), new(wide * 0.8f, 0.14f), new(wide * 0.4f, 0.18f)], 10);
            else if (theme.LampShade == "globe") pen.To.Ball(new(x, y, z), new(wide * 0.62f), 10, 7);
            else pen.Box(x - wide * 2, x + wide * 2, y - 0.02f, y + 0.015f, z - 0.03f, z + 0.03f, pen.To.Paint);
            pen.To.Glow = 0;
            float half = theme.LampShade == "tube" ? wide * 2.2f : wide * 0.42f, top = theme.LampShade == "globe" ? y + wide * 0.56f : theme.LampShade == "paper" ? y + 0.08f : y + 0.015f;
            pen.Box(x - half, x + half, top, top + 0.03f, z - 0.05f, z + 0.05f, Iron);
            if (theme.LampShade == "paper") pen.Box(x - half, x + half, y - 0.11f, y - 0.085f, z - 0.05f, z + 0.05f, Iron);
            pen.To.Paint = lit;
            pen.To.Halo(new(x, y, z - 0.15f), 0.5f, 0.42f);
            return;
        }
        pen.To.Paint = Iron;
        pen.To.Lathe(new(x, y, z), [new(wide, 0), new(wide * 0.85f, 0.035f), new(wide * 0.3f, 0.09f), new(0, 0.13f)], 12);
        pen.To.Paint = lit;
        pen.To.Glow = 1;
        pen.To.Ball(new(x, y + 0.005f, z), new(wide * 0.55f, 0.035f, wide * 0.55f), 8, 6);
        pen.To.Glow = 0;
        pen.To.Paint = lit;
        pen.To.Halo(new(x, y, z - 0.15f), 0.5f, 0.42f);
    }

    /// <summary>The cone in the wet air, and where it meets the ground.</summary>
    void Pool(float x, float y, float floor, float z)
    {
        pen.To.Paint = lit;
        // before the open sky a full cone would add up to white
        pen.To.Beam(new(x, y, z), new(x, floor, z), 0.16f, MathF.Min(1.5f, 0.5f + (y - floor) * 0.75f), houses.At(x).IsGap ? 0.24f : 0.45f);
    }

    void Ladder(float x, float bottom, float top)
    {
        pen.On(MapCombineCheck.strObjName, x, bottom);
        const float Z = 0.55f, Half = 0.13f;
        foreach (int side in new[] { -1, 1 })
        {
            pen.Tube(new(x + side * Half, bottom, Z), new(x + side * Half, top, Z), 0.019f, Steel, 7);
            pen.Tube(new(x + side * Half, top - 0.05f, Z), new(x + side * Half, top - 0.05f, SceneryGround.Back), 0.012f, Steel, 5);
        }
        pen.To.Glow = GripGlow;
        for (float y = bottom + 0.1f; y < top; y += 0.125f) pen.Tube(new(x - Half, y, Z), new(x + Half, y, Z), 0.013f, SceneryPen.Times(theme.Mark, 0.85f), 5);
        pen.To.Glow = 0;
    }

    void Bar(float left, float right, float y)
    {
        pen.On(MapCombineCheck.strObjName, (left + right) / 2, y - 0.5f);
        pen.To.Glow = GripGlow;
        pen.Tube(new(left, y, 0.1f), new(right, y, 0.1f), 0.022f, SceneryPen.Times(theme.Mark, 0.9f), 7);
        pen.To.Glow = 0;
        // dark tape, for a wall that has the bar's colour
        for (float x = left + 0.1f; x < right - 0.15f; x += 0.3f) pen.Tube(new(x, y, 0.1f), new(x + 0.12f, y, 0.1f), 0.026f, Iron, 7);
        int count = Math.Max((int)((right - left) / 1.5f), 1);
        for (int i = 0; i <= count; i++)
        {
            float x = left + (right - left) * i / count;
            pen.Tube(new(x, y, 0.1f), new(x, y + 0.12f, SceneryGround.Back), 0.014f, Steel, 5);
            // in the country no wall holds it
            if (theme.Houses.Count == 0)
                pen.Tube(new(x, shape.FloorBelow(x, y), SceneryGround.Back),
                    new(x, y + 0.16f, SceneryGround.Back), 0.025f, SceneryPen.Times(theme.Slab, 0.62f));
        }
    }

    /// <summary>One thing in every so many units, by chance a little to the left or right. Two that follow each other in the theme take turns: what one quarter has, the next one hasn't.</summary>
    void Scatter(List<SceneryTheme.Thing> things, Action<SceneryTheme.Thing, float> put)
    {
        for (int i = 0; i < things.Count; i++)
            for (float x = plan.Left - 3 + pen.Next() * things[i].Every; x < plan.Right + 3; x += things[i].Every * pen.Between(0.6f, 1.4f))
                put(things[Math.Min(i - i % 2 + shape.Quarter(x) % 2, things.Count - 1)], x);
    }

    /// <summary>Where a wall is plain for long, somebody has left something to look at; each floor begins with another.</summary>
    void Stories()
    {
        const float Every = 8, Wall = 0.84f;
        var all = theme.Stories;
        if (all.Count == 0) return;
        int next = (int)(pen.Next() * all.Count);
        for (float floor = 0; floor < 6 * Info.FloorHeight; floor += Info.FloorHeight)
            for (float x = plan.Left + pen.Between(2, Every); x < plan.Right; x += 0.4f)
            {
                for (int i = 0; i < all.Count && !pen.IsNew(all[next], x); i++) next = (next + 1) % all.Count;
                if (!pen.IsNew(all[next], x) || Meshes.Find(all[next]) is not { } mesh || !Stands(mesh, new(x, floor, Wall))) continue;
                pen.Stand(all[next], new(x, floor, Wall), floor);
                pen.Remember(all[next], x);
                x += Every * pen.Between(0.8f, 1.2f);
            }
    }

    /// <summary>What would still be bare wall for half a picture gets something that takes a second look, and a lamp of its own.</summary>
    void Looks()
    {
        const float Every = 4.5f, Again = 18, High = 0.8f, Room = 0.1f;
        string[] all = theme.Looks.Count > 0 ? [.. theme.Looks]
            : [.. Meshes.Names.Where(n => n.StartsWith("look_", StringComparison.Ordinal) && n is not ("look_frame" or "look_bars")).Order(StringComparer.Ordinal)];
        int next = (int)(pen.Next() * all.Length);
        for (float floor = 0; floor < 6 * Info.FloorHeight; floor += Info.FloorHeight)
            for (float x = plan.Left; x < plan.Right; x += 0.3f)
            {
                // the next one, or another that has room there
                int found = -1;
                for (int i = 0; i < all.Length && found < 0; i++)
                    if (Hung(all[(next + i) % all.Length], x, floor)) found = (next + i) % all.Length;
                if (found < 0) continue;
                next = (found + 1) % all.Length;
                x += Every * pen.Between(0.9f, 1.2f);
            }

        bool Hung(string look, float x, float floor)
        {
            if (floor > shape.Top(x, x) + Info.FloorHeight + 0.1f || !pen.IsNew(look, x, Again) || Meshes.Find(look) is not { } mesh) return false;
            Vector3 at = new(x, floor + High, SceneryGround.Back), low = at + mesh.Low - new Vector3(Room, Room, 0), high = at + mesh.High + new Vector3(Room, Room, 0);
            int wall = houses.Fronts.FindIndex(f => f.Left < low.X && f.Right > high.X && f.Top > high.Y + 0.3f);
            if (wall < 0 || !houses.IsPlain(low, high) || shape.HasWall(low.X, high.X) || shape.IsSolid(x, at.Y) || !shape.IsFree(low.X, high.X, low.Y, high.Y)
                || shape.HasBrink(low, high) || shape.HasProp(low, high)) return false;
            var front = houses.Fronts[wall];
            houses.Cover(low, high);
            pen.On(MapCombineCheck.strWallName, x, floor + 0.1f);
            pen.Put(look, at with { Z = front.Z }, tint: Color.Blend(SceneryPen.Times(front.Color, 1.5f), Color.White, 0.25f));
            pen.Put("wall_spot", new(x, high.Y, front.Z), tint: theme.Lamp);
            pen.Remember(look, x);
            return true;
        }
    }

    /// <summary>Behind bars and ladders, and wherever else nobody can stand, a wall has neither doors nor windows: there the place's pipes, nets or cables go on from floor to floor.</summary>
    void Hangs()
    {
        const float Half = 0.5f, Foot = 0.25f, Head = 1.35f, Ladder = 0.3f, Every = 1.7f, Near = 1.5f;
        if (theme.Hangs.Count == 0) return;
        foreach (var front in houses.Fronts)
            for (float low = 0; low + Info.FloorHeight < front.Top && low < shape.Top(front.Left, front.Right) + 1.5f * Info.FloorHeight; low += Info.FloorHeight)
                for (float x = front.Left + Half + 0.1f; x < front.Right - Half - 0.1f; x += 0.15f)
                {
                    Vector3 start = new(x - Half, low + Foot, SceneryGround.Back - 0.1f), end = new(x + Half, low + Head, SceneryGround.Back);
                    bool climbed = plan.Bars.Exists(b => b.X < end.X + Near && b.Y > start.X - Near && b.Z > low && b.Z < low + 2 * Info.FloorHeight)
                        || plan.Ladders.Exists(l => MathF.Abs(l.X - x) < Near && l.Y < end.Y && l.Z > start.Y);
                    if (IsFloor(x, low) && !climbed || !houses.IsPlain(start, end) || shape.IsSolid(x, low + 0.7f) || shape.HasWall(start.X, end.X) || shape.HasBrink(start, end) || shape.HasProp(start, end)
                        || plan.Ladders.Exists(l => MathF.Abs(l.X - x) < Half + Ladder && l.Y < end.Y && l.Z > start.Y)) continue;
                    pen.On(MapCombineCheck.strWallName, x, low + 0.1f);
                    // the same all the way down, and another beside it
                    pen.Put(theme.Hangs[(int)MathF.Abs(x / Every) % theme.Hangs.Count], new(x, low, front.Z - SceneryWalls.Relief), tint: Color.Blend(SceneryPen.Times(front.Color, 1.6f), Color.White, 0.1f));
                    houses.Cover(start, end);
                    x += Every - 0.15f;
                }
    }

    /// <summary>Whether there is plain wall, and ground without anything on it; then it's taken.</summary>
    bool Stands(MeshData mesh, Vector3 at)
    {
        Vector3 low = at + mesh.Low, high = at + mesh.High;
        float wide = high.X - low.X, middle = (low.X + high.X) / 2;
        if (houses.At(low.X) is not { IsGap: false } plot || plot.Right < high.X || plot.Top < high.Y + 0.2f
            || !IsStreet(middle, at.Y) || !IsFloor(low.X, at.Y) || !IsFloor(high.X, at.Y) || !shape.IsFree(low.X, high.X, at.Y, high.Y)
            || shape.HasProp(low, high) || shape.HasBrink(low, high) || shape.HasWall(low.X, high.X)
            || plan.Bare.Any(b => b.Left <= high.X && b.Right >= low.X && MathF.Abs(b.Top - at.Y) < 0.05f)
            || !houses.IsPlain(low, high) || !houses.TakeFloor(middle, at.Y, wide)) return false;
        houses.Cover(low - new Vector3(0.1f), high + new Vector3(0.1f));
        pen.On(MapCombineCheck.strObjName, middle, at.Y);
        return true;
    }

    void OnFloor(SceneryTheme.Thing thing, float x)
    {
        float floor = theme.StreetStyle == "turf" ? shape.Soil(x) : pen.Chance(0.3f) ? shape.Top(x, x) : 0;
        // what leans needs a wall
        if (thing.Depth > Leaning && houses.At(x).IsGap) return;
        if (Meshes.Find(thing.Mesh) is not { } mesh) return;
        float wide = mesh.High.X - mesh.Low.X;
        if (!houses.TakeFloor(x, floor, wide) || !IsStreet(x, floor) || !shape.IsFree(x - 0.3f, x + 0.3f, floor, floor + 1)) return;
        Vector3 at = new(x, floor + thing.Height, thing.Depth);
        // turned, a bench looks aslant
        float turn = pen.Between(-12, 12) * (wide > Bench ? 0 : 1);
        // neither it nor the shade around its feet lies in the air
        float reach = wide / 2 + Shaded;
        if (shape.HasProp(at + mesh.Low, at + mesh.High) || !IsFloor(x - reach, floor) || !IsFloor(x + reach, floor)) return;
        // nothing bridges a hole
        if (!IsFloor(x - wide / 4, floor) || !IsFloor(x + wide / 4, floor)) return;
        // a prop that is a floor's look may be less deep than it: what stands behind it would float
        if (plan.Bare.Any(b => b.Left <= x && b.Right >= x && MathF.Abs(b.Top - floor) < 0.05f)) return;
        if (thing.Depth > Leaning) houses.Cover(at + mesh.Low, at + mesh.High);
        pen.On(MapCombineCheck.strObjName, x, floor);
        pen.Stand(thing.Mesh, at, floor, turn);
    }

    /// <summary>What the stage's author has put there stands on its floor as well.</summary>
    void Shades()
    {
        foreach (var prop in plan.Props)
        {
            if (!prop || !prop.Object.Parent || !prop.Object.Parent.Get<MapCombine>() || Meshes.Find(prop.Mesh) is not { } mesh) continue;
            var at = prop.Object.Position;
            float floor = shape.FloorBelow(at.X, at.Y + 0.05f);
            pen.On(MapCombineCheck.strObjName, at.X, floor);
            pen.Shade(mesh, prop.Object.Matrix, floor);
        }
    }

    bool IsFloor(float x, float floor) => MathF.Abs(shape.FloorBelow(x, floor + 0.05f) - floor) < 0.05f;

    bool IsStreet(float x, float floor) =>
        IsFloor(x, floor) && !shape.IsSolid(x - 0.3f, floor + 0.2f) && !shape.IsSolid(x + 0.3f, floor + 0.2f);

    void OnWall(SceneryTheme.Thing thing, float x)
    {
        int floors = 1 + (int)(shape.Top(x, x) / Info.FloorHeight + 0.1f);
        float floor = (int)(pen.Next() * floors) * Info.FloorHeight;
        var plot = houses.At(x);
        if (plot.IsGap || plot.Top < floor + thing.Height + 0.3f || !shape.IsFree(x - 0.25f, x + 0.25f, floor, floor + 1.3f)
            || shape.IsSolid(x, floor + 0.3f)) return;
        if (Meshes.Find(thing.Mesh) is not { } mesh || !houses.Take(x, floor + thing.Height, mesh.High.X - mesh.Low.X, mesh.High.Y - mesh.Low.Y)) return;
        Vector3 at = new(x, floor + thing.Height, thing.Depth);
        if (shape.HasBrink(at + mesh.Low, at + mesh.High) || shape.HasProp(at + mesh.Low, at + mesh.High)) return;
        pen.On(MapCombineCheck.strWallName, x, floor);
        pen.Put(thing.Mesh, at);
    }

    /// <summary>Pictures in neon, which every language can read.</summary>
    void Signs()
    {
        const float Wide = 0.66f, High = 0.5f;
        int next = (int)(pen.Next() * Pictures.Length);
        for (float x = plan.Left + pen.Between(2, 5); x < plan.Right + 2; x += 0.3f)
        {
            var plot = houses.At(x);
            float floor = shape.Top(x, x), y = floor + 1.2f, z = SceneryGround.Back - 0.16f;
            if (plot.IsGap || plot.Top < y + 0.5f || x - plot.Left < Wide || plot.Right - x < Wide
                || !shape.IsFree(x - 0.5f, x + 0.5f, y - 0.3f, y + 0.4f) || shape.IsSolid(x, y)) continue;
            if (!houses.Take(x, y, Wide, High)) continue;
            var color = pen.Pick(theme.Neon);
            pen.On(MapCombineCheck.strObjName, x, floor + 0.1f);
            pen.Box(x - Wide / 2, x + Wide / 2, y - High / 2, y + High / 2, z, z + 0.1f, new(0.08f, 0.09f, 0.14f), 0.03f);
            pen.Put(Pictures[next++ % Pictures.Length], new(x, y, z - 0.02f), tint: color);
            pen.To.Paint = color;
            pen.To.Halo(new(x, y, z - 0.1f), 0.9f, 0.3f);
            pen.To.Light(new(x, y - 0.2f, z - 0.6f), SceneryPen.Times(color, 0.8f), 2.2f, pen.Chance(0.3f) ? 0.7f : 0.05f);
            x += theme.NeonEvery * pen.Between(0.7f, 1.3f);
        }
    }

    /// <summary>Cables that hang from house to house above everybody's head.</summary>
    void Wires()
    {
        for (float x = plan.Left; x < plan.Right; x += theme.Bulbs.Length > 0 ? pen.Between(2.5f, 4.5f) : pen.Between(4, 9))
        {
            float end = x + pen.Between(2.5f, 4.5f), y = shape.Top(x, end) + pen.Between(1.55f, 2.1f),
                sag = pen.Between(0.15f, 0.4f), z = pen.Between(0.65f, 0.85f);
            // both ends need a wall to hold them
            y = MathF.Min(y, MathF.Min(houses.At(x).Top, houses.At(end).Top) - 0.2f);
            if (shape.HasWall(x, end) || houses.At(x).IsGap || houses.At(end).IsGap || houses.Passages.IsOpen(x, y) || houses.Passages.IsOpen(end, y) || y < shape.Top(x, end) + 1.3f) continue;
            pen.On(MapCombineCheck.strObjName, (x + end) / 2, y);
            Vector3 last = default;
            for (int i = 0; i <= 8; i++)
            {
                float t = i / 8f;
                Vector3 p = new(x + (end - x) * t, y - sag * 4 * t * (1 - t), i is 0 or 8 ? SceneryGround.Back : z);
                if (i is 0 or 8) pen.Box(p.X - 0.025f, p.X + 0.025f, y - 0.035f, y + 0.035f, p.Z - 0.04f, p.Z + 0.1f, Steel, 0.008f);
                if (i > 0) pen.Tube(last, p, 0.007f, new(0.07f, 0.08f, 0.12f), 3);
                if (i is > 0 and < 8 && theme.Bulbs.Length > 0) Bulb(p - new Vector3(0, 0.045f, 0), theme.Bulbs[i % theme.Bulbs.Length]);
                last = p;
            }
        }
    }

    void Bulb(Vector3 at, Color color)
    {
        pen.To.Paint = color;
        pen.To.Glow = 1;
        pen.To.Ball(at, new(0.03f, 0.038f, 0.03f), 7, 5);
        pen.To.Glow = 0;
        pen.To.Halo(at - new Vector3(0, 0, 0.08f), 0.2f, 0.4f);
    }
}
