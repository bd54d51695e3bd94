using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What units stand on, bump into and climb: here streets and upper floors.</summary>
sealed partial class SceneryGround(StagePlan plan, SceneryTheme theme, SceneryPen pen)
{
    /// <summary>How far ground reaches toward the viewer, and back to the houses.</summary>
    internal const float Front = -0.85f, Back = 1;

    readonly SceneryOutline shape = new(plan);
    readonly SceneryFoundation foundation = new(theme, pen, plan.Seed);
    readonly SceneryFoundation fronts = new(theme, pen, plan.Seed + 1);
    readonly SceneryFloor floor = new(theme, pen, plan.Seed);

    /// <summary>Where a foundation has one.</summary>
    internal readonly List<float> Drains = [];

    /// <summary>How high the stones of a foundation are.</summary>
    internal float Row => !IsMasonry ? SceneryFoundation.Row(theme.Base) : Brick;

    float Brick => theme.StreetStyle == "stone" ? 0.2f : 0.115f;
    bool IsMasonry => theme.Base == "masonry";

    /// <summary>How far down the front of a floor reaches, below which is air: a quay stands on posts.</summary>
    internal float Depth(StageBox box) => IsSlab(box) ? Thick : box.What == StageBox.Kind.Floor && theme.StreetStyle == "planks" ? 0.32f : box.Top - box.Bottom;

    /// <summary>How near that front is.</summary>
    internal static float Edge(StageBox box) => IsSlab(box) ? Front + 0.1f : Front - 0.05f;

    static bool IsSlab(StageBox box) => box.What == StageBox.Kind.Floor && box.Top - box.Bottom <= 0.6f;

    /// <summary>What flies up where a shot meets it.</summary>
    internal string Struck(StageBox box) => box.What switch
    {
        StageBox.Kind.Floor => IsSlab(box) ? Struck(theme.SlabStyle, theme.SlabLaid) : Struck(theme.StreetStyle, theme.Laid),
        StageBox.Kind.Mass when theme.StreetStyle == "turf" => Struck("turf", ""),
        StageBox.Kind.Mass => Struck(theme.MassStyle, ""),
        StageBox.Kind.Obstacle => Struck(theme.BlockStyle, ""),
        _ => Struck("", "")
    };

    static string Struck(string built, string laid) => (built, laid) switch
    {
        ("turf", _) => "fx_strike_soil",
        (_, "snow") => "fx_strike_snow",
        (_, "boards" or "mats") or ("planks" or "wood" or "crate", "") => "fx_strike_wood",
        (_, "grating" or "plates") or ("steel" or "container" or "barrel", "") => "fx_strike_metal",
        _ => "fx_weapon0_hit"
    };

    internal void Draw()
    {
        var country = new SceneryCountry(plan, theme, pen);
        country.Groves();
        foreach (var box in plan.Boxes.Where(b => !plan.Bare.Contains(b)))
        {
            if (theme.StreetStyle == "turf" && country.Draw(box)) continue;
            switch (box.What)
            {
                case StageBox.Kind.Floor when IsSlab(box): Slab(box); break;
                case StageBox.Kind.Floor: Street(box); break;
                case StageBox.Kind.Mass: Mass(box); break;
                case StageBox.Kind.Wall: Wall(box); break;
                case StageBox.Kind.Climb: Climb(box); break;
                case StageBox.Kind.Obstacle: Obstacle(box); break;
            }
        }
    }

    /// <summary>In pieces that each belong to one block.</summary>
    static IEnumerable<(float Left, float Right)> Pieces(float left, float right, float length)
    {
        int count = Math.Max((int)MathF.Round((right - left) / length), 1);
        for (int i = 0; i < count; i++) yield return (left + (right - left) * i / count, left + (right - left) * (i + 1) / count);
    }

    void Street(StageBox box)
    {
        foreach (var (left, right) in Pieces(box.Left, box.Right, 4))
        {
            pen.On(MapCombineCheck.strRoadName, (left + right) / 2, box.Top);
            Paving(left, right, box.Top, theme.Pave);
            Curb(left, right, box.Top);
            if (theme.Edge.Length > 0)
            {
                float high = SceneryFloor.High(theme.Edge);
                floor.Edge(theme.Edge, left, right, box.Top, high, Front - 0.05f, theme.Kerb);
                if (high < 0.16f) pen.Panel(left, right, box.Top - 0.17f, box.Top - high, Front - 0.01f, SceneryPen.Times(theme.Under, 0.45f), SceneryPen.Times(theme.Under, 0.15f));
            }
            pen.On(MapCombineCheck.strWallName, (left + right) / 2, box.Top);
            Foundation(left, right, box.Top - 0.16f, box.Top - 1.7f);
        }
        Brink(box, box.Left, 1, Front - 0.06f);
        Brink(box, box.Right, -1, Front - 0.06f);
    }

    void Paving(float left, float right, float y, Color color)
    {
        if (theme.Laid.Length > 0) floor.Draw(theme.Laid, left, right, y, Front, Back + 0.4f, color);
        // chance goes on all the same, so that no house moves when the floor is another
        pen.Hidden = theme.Laid.Length > 0;
        Stones(left, right, y, color);
        pen.Hidden = false;
    }

    void Stones(float left, float right, float y, Color color)
    {
        bool planks = theme.StreetStyle == "planks";
        // dark joints show between the stones
        pen.Top(left, right, y - 0.004f, Front, Back + 0.4f, SceneryPen.Times(color, 0.5f), SceneryPen.Times(color, 0.35f));
        for (float x = left; x < right - 0.02f;)
        {
            float next = MathF.Min(x + (planks ? pen.Between(0.14f, 0.2f) : pen.Between(0.45f, 0.8f)), right), z = Front;
            if (right - next < 0.12f) next = right;
            while (z < Back + 0.3f)
            {
                float far = planks ? Back + 0.4f : MathF.Min(z + pen.Between(0.4f, 0.7f), Back + 0.4f);
                var stone = pen.Vary(color, 0.12f);
                pen.Top(x + 0.008f, next - 0.008f, y, z + 0.008f, far - 0.008f, stone, SceneryPen.Times(stone, 1 - 0.35f * (far - Front) / 2.2f));
                z = far;
            }
            x = next;
        }
    }

    void Curb(float left, float right, float y)
    {
        pen.Hidden = theme.Edge.Length > 0;
        for (float x = left; x < right - 0.02f;)
        {
            float next = MathF.Min(x + pen.Between(0.8f, 1.3f), right);
            if (right - next < 0.3f) next = right;
            pen.Box(x + 0.006f, next - 0.006f, y - 0.15f, y + 0.004f, Front - 0.05f, Front + 0.1f, pen.Vary(theme.Kerb, 0.1f), 0.012f);
            x = next;
        }
        pen.Hidden = false;
    }

    /// <summary>The cut through the ground below a street, sinking into the dark.</summary>
    void Foundation(float left, float right, float top, float bottom)
    {
        var color = theme.Under;
        Color dark = SceneryPen.Times(color, 0.12f);
        pen.Panel(left, right, bottom, top, Front + 0.02f, dark, SceneryPen.Times(color, 0.5f));
        if (theme.StreetStyle == "planks")
        {
            Piles(left, right, top, bottom);
            return;
        }
        float row = Brick, length = theme.StreetStyle == "stone" ? 0.42f : 0.3f;
        int i = 0;
        for (float y = top; y > bottom + 0.4f; y -= row, i++)
        {
            float shade = MathF.Pow(Math.Clamp((y - bottom) / (top - bottom), 0, 1), SceneryFoundation.Sinks);
            for (float x = left; x < right - 0.01f;)
            {
                float next = MathF.Min(x + (x == left && i % 2 == 1 ? length / 2 : length) * pen.Between(0.92f, 1.08f), right);
                if (right - next < 0.06f) next = right;
                var brick = SceneryPen.Times(pen.Vary(color, 0.2f), shade);
                // chance goes on all the same, so that no house moves when the ground is built otherwise
                if (IsMasonry && y > top - SceneryFoundation.InSight) pen.Panel(x + 0.007f, next - 0.007f, y - row + 0.012f, y, Front, SceneryPen.Times(brick, 0.8f), brick);
                x = next;
            }
        }
        if (!IsMasonry) foundation.Draw(left, right, top, bottom);
        if (pen.Chance(0.4f)) Drain(pen.Between(left + 0.5f, right - 0.5f), top - 0.35f);
        // what lies below is in plain sight, without a pipe across it; chance goes on all the same
        if (pen.Chance(0.45f)) pen.Next();
    }

    void Drain(float x, float y)
    {
        Drains.Add(x);
        pen.Box(x - 0.17f, x + 0.17f, y - 0.1f, y + 0.1f, Front - 0.02f, Front + 0.02f, new(0.22f, 0.25f, 0.32f), 0.01f);
        for (int i = -3; i <= 3; i++)
            pen.Panel(x + i * 0.042f - 0.012f, x + i * 0.042f + 0.012f, y - 0.075f, y + 0.075f, Front - 0.025f, new(0.03f, 0.03f, 0.05f));
    }

    /// <summary>Posts in black water under a quay.</summary>
    void Piles(float left, float right, float top, float bottom)
    {
        pen.Box(left, right, top - 0.16f, top, Front - 0.02f, Front + 0.1f, SceneryPen.Times(theme.Kerb, 0.55f), 0.01f);
        for (float x = left + 0.5f; x < right; x += 1.333f)
        {
            var color = SceneryPen.Times(pen.Vary(theme.Kerb, 0.15f), 0.5f);
            pen.Tube(new(x, top, Front - 0.1f), new(x + pen.Between(-0.02f, 0.02f), bottom, Front - 0.1f), 0.085f, color, 8);
            pen.Tube(new(x, top - 0.24f, Front - 0.1f), new(x, top - 0.29f, Front - 0.1f), 0.095f, new(0.2f, 0.22f, 0.28f), 8);
        }
        for (int i = 0; i < 5; i++)
        {
            float x = pen.Between(left, right - 0.8f), y = top - pen.Between(0.55f, 0.95f);
            pen.Panel(x, x + pen.Between(0.3f, 0.8f), y, y + 0.012f, Front - 0.3f, SceneryPen.Times(theme.Lamp, pen.Between(0.12f, 0.3f)), 0.3f);
        }
    }

    /// <summary>How thick an upper floor is drawn.</summary>
    const float Thick = 0.13f;

    void Slab(StageBox box)
    {
        foreach (var (left, right) in Pieces(box.Left, box.Right, 4))
        {
            pen.On(MapCombineCheck.strRoadName, (left + right) / 2, box.Top);
            var color = theme.Slab;
            if (theme.SlabLaid.Length > 0) floor.Draw(theme.SlabLaid, left, right, box.Top, Front + 0.15f, Back, color);
            pen.Hidden = theme.SlabLaid.Length > 0;
            if (theme.SlabStyle == "wood") Stones(left, right, box.Top, color);
            else
            {
                pen.Top(left, right, box.Top, Front + 0.15f, Back, color, SceneryPen.Times(color, 0.6f));
                for (float x = left + 0.2f; x < right; x += 0.4f)
                    pen.Top(x, x + 0.012f, box.Top + 0.002f, Front + 0.15f, Back, SceneryPen.Times(color, 0.55f), SceneryPen.Times(color, 0.4f));
            }
            pen.Hidden = false;
            pen.On(MapCombineCheck.strWallName, (left + right) / 2, box.Top);
            pen.Corners(new(left, box.Top - Thick, Front + 0.15f), new(right, box.Top - Thick, Front + 0.15f), new(right, box.Top - Thick, Back),
                new(left, box.Top - Thick, Back), -Vector3.UnitY, SceneryPen.Times(color, 0.4f), SceneryPen.Times(color, 0.25f), 0);
            // its edge is what the player reads the floor by
            if (theme.SlabEdge.Length > 0) floor.Edge(theme.SlabEdge, left, right, box.Top, Thick, Front + 0.1f, SceneryPen.Times(color, 1.25f));
            else pen.Box(left, right, box.Top - Thick, box.Top + 0.003f, Front + 0.1f, Front + 0.17f, SceneryPen.Times(color, 1.25f), 0.008f);
            for (float x = left + 0.3f; x < right; x += 0.8f)
            {
                pen.Box(x - 0.03f, x + 0.03f, box.Top - Thick - 0.07f, box.Top - Thick, Front + 0.2f, Back, SceneryPen.Times(color, 0.6f));
                if (theme.SlabEdge.Length == 0) pen.Panel(x - 0.008f, x + 0.008f, box.Top - Thick * 0.62f, box.Top - Thick * 0.38f, Front + 0.098f, SceneryPen.Times(color, 0.7f));
            }
        }
        pen.Side(box.Left, box.Top - Thick, box.Top, Front + 0.15f, Back, -1, SceneryPen.Times(theme.Slab, 0.6f), theme.Slab);
        pen.Side(box.Right, box.Top - Thick, box.Top, Front + 0.15f, Back, 1, SceneryPen.Times(theme.Slab, 0.6f), theme.Slab);
        Rail(box);
        Struts(box);
        Brink(box, box.Left, 1, Front + 0.09f);
        Brink(box, box.Right, -1, Front + 0.09f);
    }

    /// <summary>Where a floor ends in the air it is painted: against a house's wall a gap is easily missed.</summary>
    void Brink(StageBox box, float x, int inward, float near)
    {
        if (plan.Boxes.Any(b => b.Left < x - inward * 0.05f && b.Right > x - inward * 0.05f && b.Bottom < box.Top && b.Top > box.Top - 0.05f)) return;
        float left = MathF.Min(x - inward * 0.005f, x + inward * 0.11f), step = (Back - near) / 7;
        pen.On(MapCombineCheck.strRoadName, x, box.Top);
        for (int i = 0; i < 7; i++)
        {
            pen.To.Glow = i % 2 == 0 ? 0.3f : 0;
            pen.Box(left, left + 0.115f, box.Top - 0.135f, box.Top + 0.008f, near + i * step,
                near + (i + 1) * step, i % 2 == 0 ? theme.Mark : new(0.07f, 0.07f, 0.1f));
        }
        pen.To.Glow = 0;
    }

    /// <summary>Behind those who walk there.</summary>
    void Rail(StageBox box)
    {
        if (theme.SlabStyle == "stone") return;
        Color color = SceneryPen.Times(theme.Slab, 0.75f);
        const float Z = Back - 0.12f, High = 0.4f;
        foreach (var (left, right) in Pieces(box.Left + 0.03f, box.Right - 0.03f, 4))
        {
            pen.On(MapCombineCheck.strObjName, (left + right) / 2, box.Top);
            pen.Tube(new(left, box.Top + High, Z), new(right, box.Top + High, Z), 0.014f, SceneryPen.Times(color, 1.2f));
            pen.Tube(new(left, box.Top + 0.06f, Z), new(right, box.Top + 0.06f, Z), 0.009f, color, 4);
            int count = (int)MathF.Ceiling((right - left) / 0.13f);
            for (int i = 0; i <= count; i++)
            {
                float x = left + (right - left) * i / count;
                pen.Tube(new(x, box.Top, Z), new(x, box.Top + High, Z), i % 6 == 0 ? 0.014f : 0.006f, color, 4);
            }
        }
    }

    /// <summary>What carries a slab: brackets on the house, or posts where there is none.</summary>
    void Struts(StageBox box)
    {
        Color color = SceneryPen.Times(theme.Slab, 0.7f);
        pen.On(MapCombineCheck.strObjName, (box.Left + box.Right) / 2, box.Top);
        for (float x = box.Left + 0.12f; x < box.Right; x +=
            MathF.Max((box.Right - box.Left - 0.24f) / MathF.Max(MathF.Round((box.Right - box.Left) / 2.2f), 1), 0.5f))
        {
            // what hangs higher would need posts through whatever is below
            float floor = shape.FloorBelow(x, box.Top - 0.3f);
            bool wall = theme.Houses.Count > 0 && shape.OpenUntil(x) is null, free = !wall && floor > box.Top - 1.2f * Info.FloorHeight;
            if (!wall && !free) continue;
            // between its ends no post stands before what there is to see, such as a crane's load
            if (free && x > box.Left + 0.5f && x < box.Right - 0.5f && shape.HasProp(new(x - 0.3f, floor, Back), new(x + 0.3f, box.Top, Back + 0.8f))) continue;
            if (wall)
            {
                brackets.Add(new(x, box.Top - Thick));
                continue;
            }
            pen.Tube(new(x, box.Top - Thick, Front + 0.4f), new(x, box.Top - Thick - 0.62f, Back - 0.02f), 0.018f, color);
            pen.Tube(new(x, box.Top - Thick, Back - 0.05f), new(x, floor, Back - 0.05f), 0.028f, color);
        }
    }

    /// <summary>Where slabs lie on houses, at their underside.</summary>
    readonly List<Vector2> brackets = [];

    /// <summary>They come once the houses' walls are built: each ends there on a plate, and steps aside for windows, doors and passages, or stays away.</summary>
    internal void Brackets(SceneryHouses houses)
    {
        const float High = 0.36f, Half = 0.045f, Beside = 0.06f, Reach = 0.75f;
        Color color = SceneryPen.Times(theme.Slab, 0.7f);
        foreach (var at in brackets)
            foreach (float aside in new[] { 0, 0.25f, -0.25f, 0.5f, -0.5f })
            {
                float x = at.X + aside, foot = at.Y - High;
                Vector3 low = new(x - Beside, foot - Beside, Back - 0.3f), high = new(x + Beside, at.Y - 0.05f, Back);
                if (houses.FrontAt(low.X, high.X, at.Y) is not { } wall || !houses.IsPlain(low, high) || shape.IsSolid(x, foot) || shape.HasProp(low, high)
                    || shape.FloorBelow(x, at.Y + Thick) < at.Y) continue;
                pen.On(MapCombineCheck.strObjName, x, at.Y + Thick);
                pen.Box(x - Half, x + Half, foot - 0.02f, foot + 0.14f, wall - 0.035f, wall + 0.01f, SceneryPen.Times(color, 0.8f), 0.008f);
                pen.Tube(new(x, at.Y, wall - Reach), new(x, foot + 0.06f, wall - 0.03f), 0.022f, color);
                pen.Tube(new(x, at.Y, wall - 0.04f), new(x, foot + 0.04f, wall - 0.04f), 0.022f, color);
                break;
            }
    }
}
