using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The world below: the ground under a street is cut open, and a room lies there in nearly every picture, with something dark between them;
/// under a pier it is the sea. All of it is in sight above the bar of keys, and none of it as bright as the street.</summary>
sealed class SceneryBuried(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryGround ground)
{
    const float Margin = 0.06f, Apart = 0.1f, Gap = 0.07f;

    /// <summary>So far down from the kerb reaches what the bar of keys never covers.</summary>
    const float Bar = 0.33f;

    /// <summary>So large, a room ends above that bar, floor and all; it may be a little wider for it.</summary>
    const float Lower = 0.66f, Wide = 1.14f;

    /// <summary>Sods hang lower than a kerb, and nearer to the viewer.</summary>
    const float UnderTurf = 0.9f, Higher = 0.02f;

    /// <summary>So far down from the street a kerb and a sod hide what is behind them.</summary>
    const float Kerb = 0.152f, Sod = 0.075f;

    /// <summary>How low in a room its floor ends. Nothing of it goes on below.</summary>
    const float Floor = -0.485f;

    /// <summary>Rooms are no closer than this, and small things no closer to their like.</summary>
    const float Nearest = 3.8f, Again = 12;

    static readonly string[] Bones = ["buried_skull", "buried_teeth", "buried_coffin", "buried_dog", "buried_cleaver", "buried_fish", "buried_horse"];

    internal readonly List<(float Left, float Right, string Mesh)> Places = [];

    readonly SceneryOutline shape = new(plan);
    readonly SceneryCut cut = new(theme, pen, plan.Seed);
    readonly bool pier = theme.StreetStyle == "planks" && theme.Below is "sea" or "fair";

    /// <summary>A room's light stays behind that of the street. In hell something else burns there.</summary>
    readonly Color cellar = plan.Hell ? new(1, 0.56f, 0.42f) : SceneryPen.Times(Color.White, 0.85f);

    /// <summary>Those that the stage still has to show. No other chapter has them.</summary>
    readonly List<string> rooms = [];

    internal void Draw()
    {
        if (theme.Buried.Count == 0) return;
        Deal();
        if (pier)
        {
            StageBox[] piers = [.. plan.Boxes.Where(b => b.What == StageBox.Kind.Floor && b.Top - b.Bottom > 0.6f && !plan.Bare.Contains(b)).OrderBy(b => b.Left)];
            foreach (var box in piers) Water(box);
            foreach (var (a, b) in piers.Zip(piers.Skip(1)))
                if (a.Top == b.Top && b.Left > a.Right + 0.05f && b.Left < a.Right + Widest) Hole(a.Right, b.Left, a.Top);
        }
        // each place has its own things: only water carries what comes from elsewhere, and in hell lies what is left of man and beast
        string[] common = theme.StreetStyle == "planks" ? [.. Meshes.Names.Where(n => n.StartsWith("pier_under_")).Order()] : plan.Hell ? Bones : [];
        if (theme.StreetStyle == "turf")
            foreach (var box in plan.Boxes.Where(b => b.What == StageBox.Kind.Mass && b.Top - b.Bottom > 1.3f && !plan.Bare.Contains(b))) Steep(box);
        // they last from the first street to the last
        float open = 0, next = plan.Left;
        for (float x = plan.Left; x < plan.Right; x++)
            if (Street(x, x + 1) is not null) open++;
        float every = MathF.Max(open / Math.Max(rooms.Count, 1), Nearest);
        for (float x = plan.Left + pen.Next(); x < plan.Right;)
            if (x >= next && rooms.Count > 0 && Bury(theme.Buried[0] with { Mesh = rooms[^1] }, x, true))
            {
                rooms.RemoveAt(rooms.Count - 1);
                next = x + every * pen.Between(0.85f, 1.05f);
                x = Places[^1].Right + pen.Between(0.35f, 0.8f);
            }
            else if (Other(x) is { } thing && Bury(thing, x, false))
            {
                pen.Remember(thing.Mesh, x);
                x = Places[^1].Right + pen.Between(0.35f, 0.8f);
            }
            else x += 0.25f;
        if (theme.MassStyle == "container")
            foreach (var box in plan.Boxes.Where(b => b.What == StageBox.Kind.Mass && b.Top - b.Bottom > 0.8f && !plan.Bare.Contains(b))) Stowaways(box);

        SceneryTheme.Thing? Other(float x) =>
            common.Length > 0 && pen.Chance(0.3f) && pen.Pick(common) is var other && pen.IsNew(other, x, Again) ? theme.Buried[0] with { Mesh = other } : Own(theme.Buried, x);
    }

    /// <summary>The rooms of a chapter lie in a row, and each stage goes on where the one before it has ended: so one comes back only after all others. In hell it begins half a row farther on, with others than in the same street before.</summary>
    void Deal()
    {
        string[] row = [.. Meshes.Names.Where(n => n.StartsWith($"below_{theme.Below}_", StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
        int count = Math.Min(theme.Share, row.Length), first = (Stages.NumberOf(plan.Name) ?? 0) * count + (plan.Hell ? row.Length / 2 : 0);
        // the last one is taken first
        for (int i = count - 1; i >= 0; i--) rooms.Add(row[(first + i) % row.Length]);
    }

    /// <summary>Who walks on containers sees into some of them: there live those who found no room below.</summary>
    void Stowaways(StageBox box)
    {
        for (float x = box.Left + 1.4f; x < box.Right - 0.8f && rooms.Count > 0; x += 2.8f)
            if (!shape.IsSolid(x, box.Top + 0.2f))
            {
                pen.On(MapCombineCheck.strWallName, x, box.Top);
                if (Meshes.Find(rooms[^1]) is { } mesh) Room(mesh, new(x, box.Top - 0.02f, SceneryGround.Front - 0.05f), Lower, box.Top - 0.12f, true);
                rooms.RemoveAt(rooms.Count - 1);
            }
    }

    /// <summary>Where raised ground ends, its front is half of the picture for who stands at its foot: there somebody lives at the height of his eyes, in a larger room than those below.</summary>
    void Steep(StageBox box)
    {
        const float Scale = 1.05f, Down = 0.4f, Ceiling = 0.14f, Beside = 0.35f, Next = 1.1f;
        foreach (int way in new[] { -1, 1 })
        {
            float end = way < 0 ? box.Left : box.Right, foot = box.Top - Info.FloorHeight;
            if (end < plan.Left || end > plan.Right || shape.IsSolid(end + way * 0.4f, foot + 0.5f) || shape.FloorBelow(end + way * 0.4f, box.Top - 0.3f) < foot - 0.1f) continue;
            float x = end - way * Beside;
            if (rooms.Count == 0 || Meshes.Find(rooms[^1]) is not { } mesh) return;
            var (low, high) = SceneryCut.Reach(mesh, Scale * Wide);
            x -= way < 0 ? low : high;
            if (x + low < box.Left || x + high > box.Right) continue;
            rooms.RemoveAt(rooms.Count - 1);
            pen.On(MapCombineCheck.strWallName, x, foot);
            float at = box.Top - Down;
            Room(mesh, new(x, at, SceneryGround.Front - 0.11f), Scale, at - Ceiling * Scale);
            // and beside it lies what the ground has kept
            if (theme.Buried.Count == 0 || Own(theme.Buried, x) is not { } thing || Meshes.Find(thing.Mesh) is not { } kept) continue;
            float size = 0.5f / (kept.High.Y - kept.Low.Y), half = (kept.High.X - kept.Low.X) / 2 * size + Margin, middle = x + (way < 0 ? high + Next + half : low - Next - half);
            if (middle - half < box.Left || middle + half > box.Right) continue;
            Hollow(middle - half, middle + half, foot + 0.4f, foot + 1, SceneryGround.Front - 0.1f);
            pen.Put(kept, new(middle - (kept.High.X + kept.Low.X) / 2 * size, foot + 0.7f - (kept.High.Y + kept.Low.Y) / 2 * size, SceneryGround.Front - 0.11f), scale: size, tint: Tint());
            pen.Remember(thing.Mesh, middle);
        }
    }

    /// <summary>So wide a gap between two piers still belongs to both.</summary>
    const float Widest = 3;

    /// <summary>The sea under a pier, where light comes in and at the bottom.</summary>
    readonly Color lit = plan.Hell ? new(0.32f, 0.1f, 0.07f) : new(0.09f, 0.3f, 0.4f);
    Color Dark => SceneryPen.Times(lit, 0.2f);

    /// <summary>Where planks are missing one looks down under the pier: a beam at the far side, its shadow, posts, and the water that is to the left and right of it. What stands in there stands on a beam between two posts.</summary>
    void Hole(float left, float right, float top)
    {
        // so far behind the front of the pier that who falls in is before it; from the viewer's height its water line meets that of the front
        const float Far = SceneryGround.Back + 0.22f, Line = 0.68f, Deep = 1.6f, Aside = 0.6f, Thick = 0.13f;
        Color wood = SceneryPen.Times(theme.Kerb, 0.42f), shadow = SceneryPen.Times(lit, 0.22f);
        pen.On(MapCombineCheck.strWallName, (left + right) / 2, top);
        pen.Box(left - Aside, right + Aside, top - Thick, top - 0.004f, Far, Far + 0.18f, wood);
        pen.Panel(left - Aside, right + Aside, top - Line, top - Thick, Far + 0.01f, lit, shadow, 0.5f);
        pen.Panel(left - Aside, right + Aside, top - Deep, top - Line, Far + 0.01f, Dark, lit, 0.5f);
        foreach (float x in new[] { left + 0.06f, right - 0.06f })
        {
            pen.Tube(new(x, top - 0.02f, Far - 0.3f), new(x, top - Deep, Far - 0.3f), 0.07f, wood, 8);
            pen.Tube(new(x, top - 0.5f, Far - 0.3f), new(x, top - 0.55f, Far - 0.3f), 0.08f, new(0.2f, 0.22f, 0.28f), 8);
        }
        foreach (var box in plan.Bare.Where(b => b.Left < right && b.Right > left && b.Top < top - 0.1f && b.Top > top - 1))
        {
            pen.Box(left - 0.1f, right + 0.1f, box.Top - 0.12f, box.Top - 0.002f, -0.36f, 0.36f, SceneryPen.Times(theme.Kerb, 0.6f), 0.012f);
            foreach (float x in new[] { left, right }) pen.Tube(new(x, top - 0.1f, -0.1f), new(x, top - Deep, -0.1f), 0.07f, SceneryPen.Times(theme.Kerb, 0.5f), 8);
        }
    }

    /// <summary>Lit from above, where it comes in between the posts, and dark at the bottom.</summary>
    void Water(StageBox box)
    {
        const float Line = 0.24f, Deep = 1, Z = SceneryGround.Front + 0.012f;
        for (float left = box.Left; left < box.Right; left += 4)
        {
            float right = MathF.Min(left + 4, box.Right);
            pen.On(MapCombineCheck.strWallName, (left + right) / 2, box.Top);
            pen.Panel(left, right, box.Top - Deep, box.Top - Line, Z, Dark, lit, 0.5f);
            // the swell catches what light there is
            for (float x = left; x < right - 0.1f; x += pen.Between(0.3f, 0.7f))
                pen.Panel(x, MathF.Min(x + pen.Between(0.15f, 0.45f), right), box.Top - Line - 0.01f, box.Top - Line + 0.008f, Z - 0.001f, SceneryPen.Times(lit, 1.9f), SceneryPen.Times(lit, 1.4f), 0.5f);
        }
    }

    /// <summary>Each as often as the theme says, but for those that were there just now.</summary>
    SceneryTheme.Thing? Own(List<SceneryTheme.Thing> all, float x)
    {
        SceneryTheme.Thing[] from = [.. all.Where(t => pen.IsNew(t.Mesh, x, Again))];
        if (from.Length == 0) return null;
        float choice = pen.Next() * from.Sum(t => 1 / t.Every);
        int i = 0;
        while (i < from.Length - 1 && (choice -= 1 / from[i].Every) > 0) i++;
        return from[i];
    }

    bool Bury(SceneryTheme.Thing thing, float from, bool isRoom)
    {
        if (Meshes.Find(thing.Mesh) is not { } mesh) return false;
        bool turf = theme.StreetStyle == "turf", isCut = isRoom && !pier;
        float scale = isRoom ? turf ? Lower * UnderTurf : Lower : MathF.Min(pen.Between(1.15f, 1.35f), (Bar - 0.05f) / (mesh.High.Y - mesh.Low.Y)), wide = isRoom ? Wide : 1;
        var (low, high) = isCut ? SceneryCut.Reach(mesh, scale * wide) : (mesh.Low.X * scale * wide - Margin, mesh.High.X * scale * wide + Margin);
        float left = from, right = from + high - low, x = left - low;
        if (Places.Exists(p => p.Left < right + Apart && p.Right > left - Apart) || ground.Drains.Exists(d => d > left - Apart && d < right + Apart) || Street(left, right) is not { } street) return false;
        Places.Add((left, right, thing.Mesh));
        float top = street.Top + thing.Height, z = SceneryGround.Front;
        float at = top + (isRoom ? turf ? Gap + Higher : Gap : MathF.Max(-0.05f - mesh.High.Y * scale, 0)), bottom = at + mesh.Low.Y * scale - Margin;
        pen.On(MapCombineCheck.strWallName, x, street.Top);
        if (theme.StreetStyle == "planks") z -= 0.22f;
        else if (isRoom) z -= turf ? 0.1f : theme.Base == "sheet" ? 0.05f : 0.012f;
        else if (turf) Hollow(left, right, bottom, top, z -= 0.1f);
        else Breach(left, right, bottom, top, z -= theme.Base == "sheet" ? 0.05f : 0.004f);
        if (isCut)
        {
            Room(mesh, new(x, at, z - 0.01f), scale, street.Top - (turf ? Sod : theme.Edge.Length > 0 ? MathF.Max(Kerb, SceneryFloor.High(theme.Edge)) : Kerb));
            if (turf && !shape.IsSolid(x, street.Top + Info.FloorHeight + 0.3f)) Fringe(left, right, street.Top - Sod, z - 0.05f);
        }
        else pen.Put(mesh, new(x, at, z - 0.01f), scale: scale, tint: isRoom ? cellar : Tint(), wide: wide);
        return true;
    }

    /// <summary>The sod above hangs over a room as it does over the stones beside it.</summary>
    void Fringe(float left, float right, float y, float z)
    {
        Color dark = SceneryPen.Times(theme.Pave, 0.7f);
        for (float x = left + 0.02f; x < right; x += pen.Between(0.07f, 0.11f))
            pen.Patch([new(x - 0.07f, y + 0.01f), new(x + pen.Between(-0.03f, 0.03f), y - pen.Between(0.03f, 0.09f)), new(x + 0.07f, y + 0.01f)], [dark, dark, dark], z, 0);
    }

    void Room(MeshData mesh, Vector3 at, float scale, float ceiling, bool isSteel = false) => cut.Draw(mesh, at, scale, Wide, at.Y + Floor * scale, ceiling, cellar, isSteel);

    /// <summary>The ground whose front shows between two x, and nothing else before it.</summary>
    StageBox? Street(float left, float right)
    {
        foreach (var b in plan.Boxes)
            if (b.Left < left && b.Right > right && IsGround(b)
                && !shape.IsSolid(left, b.Top + 0.2f) && !shape.IsSolid(right, b.Top + 0.2f)
                && !shape.HasProp(new(left, b.Top - 0.5f, SceneryGround.Front - 0.6f), new(right, b.Top, SceneryGround.Front - 0.45f))) return b;
        return null;
    }

    bool IsGround(StageBox box) => !plan.Bare.Contains(box) && box.Top - box.Bottom > 0.6f
        && (box.What == StageBox.Kind.Floor || box.What == StageBox.Kind.Mass && theme.StreetStyle == "turf");

    /// <summary>In its own colours as much as in that of the ground around it, and a little lighter: it is there to be found.</summary>
    Color Tint()
    {
        var c = theme.Under;
        float most = MathF.Max(c.R, MathF.Max(c.G, c.B));
        return SceneryPen.Times(Color.Blend(Color.White, SceneryPen.Times(c, 1 / most), 0.45f), 0.6f + 0.7f * most);
    }

    /// <summary>Earth where stones have fallen out, row by row.</summary>
    void Breach(float left, float right, float bottom, float top, float z)
    {
        const float Edge = 0.014f;
        float row = ground.Row, y = top;
        int rows = Math.Max((int)MathF.Round((top - bottom) / row), 1);
        for (int i = 1; i <= rows; i++, y -= row)
        {
            // narrower above and below
            float edge = i == 1 || i == rows ? 0.05f : -0.03f, from = left + edge + pen.Between(-0.03f, 0.05f), to = right - edge - pen.Between(-0.03f, 0.05f);
            pen.Panel(from, to, y - row, y, z, Earth(Deep(y - row)), Earth(Deep(y)));
            if (i == rows) pen.Panel(from, to, y - row, y - row + Edge, z - 0.001f, SceneryPen.Times(theme.Under, 0.9f));
        }

        // the stones above throw their shade on it
        float Deep(float at) => 0.5f + 0.3f * MathF.Min((top - at) / (top - bottom), 1);
    }

    /// <summary>A hole between the rocks.</summary>
    void Hollow(float left, float right, float bottom, float top, float z)
    {
        const int Corners = 11;
        Vector2 middle = new((left + right) / 2, (bottom + top) / 2), half = new((right - left) / 2, (top - bottom) / 2);
        Span<Vector2> outline = stackalloc Vector2[Corners];
        for (int i = 0; i < Corners; i++)
        {
            (float sin, float cos) = MathF.SinCos(-i * MathF.Tau / Corners);
            outline[i] = middle + half * new Vector2(cos, sin) * pen.Between(1, 1.2f);
        }
        pen.To.Paint = Earth(0.72f);
        pen.To.Plate(new(0, 0, z), outline, 0.004f);
    }

    Color Earth(float light) => Color.Blend(SceneryPen.Times(theme.Under, light), new(0.38f * light, 0.27f * light, 0.2f * light), 0.45f);
}
