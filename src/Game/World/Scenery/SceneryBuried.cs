using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The world below: the ground under a street is cut open, and a room lies there in nearly every picture, with something dark between them;
/// under a pier it is the sea. All of it is in sight above the bar of keys, and none of it as bright as the street.</summary>
sealed class SceneryBuried(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryGround ground)
{
    const float Margin = 0.06f, Apart = 0.1f, Gap = 0.07f;

    /// <summary>So far down from the kerb reaches what the bar of keys never covers.</summary>
    const float Room = 0.33f;

    /// <summary>So large, a room ends above that bar, floor and all; it may be a little wider for it.</summary>
    const float Lower = 0.66f, Wide = 1.14f;

    /// <summary>Sods hang lower than a kerb, and nearer to the viewer.</summary>
    const float UnderTurf = 0.9f, Higher = 0.02f;

    /// <summary>How low in a room its floor ends. Nothing of it goes on below.</summary>
    const float Floor = -0.485f;

    /// <summary>How far its vault goes on to each side.</summary>
    const float Aside = 0.75f;

    /// <summary>Rooms are no closer than this, and small things haven't been seen for two pictures.</summary>
    const float Nearest = 3.8f, Again = 15;

    static readonly string[] Bones = ["buried_skull", "buried_teeth", "buried_coffin", "buried_dog", "buried_cleaver", "buried_fish", "buried_horse"];

    internal readonly List<(float Left, float Right, string Mesh)> Places = [];

    readonly SceneryOutline shape = new(plan);
    readonly bool pier = theme.StreetStyle == "planks" && theme.Below is "sea" or "fair";

    /// <summary>A room's light stays behind that of the street. In hell something else burns there.</summary>
    readonly Color cellar = plan.Hell ? new(1, 0.56f, 0.42f) : SceneryPen.Times(Color.White, 0.85f);

    /// <summary>Those of this chapter that the stage hasn't shown yet. No other chapter has them.</summary>
    readonly List<string> rooms = [];

    internal void Draw()
    {
        if (theme.Buried.Count == 0) return;
        foreach (string room in Meshes.Names.Where(n => n.StartsWith($"below_{theme.Below}_", StringComparison.Ordinal)).Order(StringComparer.Ordinal))
            rooms.Insert((int)(pen.Next() * (rooms.Count + 1)), room);
        if (pier)
            foreach (var box in plan.Boxes.Where(b => b.What == StageBox.Kind.Floor && b.Top - b.Bottom > 0.6f && !plan.Bare.Contains(b))) Water(box);
        // each place has its own things: only water carries what comes from elsewhere, and in hell lies what is left of man and beast
        string[] common = theme.StreetStyle == "planks" ? [.. Meshes.Names.Where(n => n.StartsWith("pier_under_")).Order()] : plan.Hell ? Bones : [];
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
                x = Places[^1].Right + pen.Between(0.25f, 0.6f);
            }
            else if (Other(x) is { } thing && Bury(thing, x, false))
            {
                pen.Remember(thing.Mesh, x);
                x = Places[^1].Right + pen.Between(0.25f, 0.6f);
            }
            else x += 0.25f;
        if (theme.MassStyle == "container")
            foreach (var box in plan.Boxes.Where(b => b.What == StageBox.Kind.Mass && b.Top - b.Bottom > 0.8f && !plan.Bare.Contains(b))) Stowaways(box);

        SceneryTheme.Thing? Other(float x) =>
            common.Length > 0 && pen.Chance(0.3f) && pen.Pick(common) is var other && pen.IsNew(other, x, Again) ? theme.Buried[0] with { Mesh = other } : Own(theme.Buried, x);
    }

    /// <summary>Who walks on containers sees into some of them: there live those who found no room below.</summary>
    void Stowaways(StageBox box)
    {
        for (float x = box.Left + 1.4f; x < box.Right - 0.8f && rooms.Count > 0; x += 2.8f)
            if (!shape.IsSolid(x, box.Top + 0.2f))
            {
                pen.On(MapCombineCheck.strWallName, x, box.Top);
                Cellar(rooms[^1], new(x, box.Top - 0.02f, SceneryGround.Front - 0.05f), Lower);
                rooms.RemoveAt(rooms.Count - 1);
            }
    }

    /// <summary>Lit from above, where it comes in between the posts, and dark at the bottom.</summary>
    void Water(StageBox box)
    {
        const float Line = 0.24f, Deep = 1, Z = SceneryGround.Front + 0.012f;
        Color high = plan.Hell ? new(0.5f, 0.15f, 0.06f) : new(0.09f, 0.3f, 0.4f), low = SceneryPen.Times(high, 0.2f);
        for (float left = box.Left; left < box.Right; left += 4)
        {
            float right = MathF.Min(left + 4, box.Right);
            pen.On(MapCombineCheck.strWallName, (left + right) / 2, box.Top);
            pen.Panel(left, right, box.Top - Deep, box.Top - Line, Z, low, high, 0.5f);
            // the swell catches what light there is
            for (float x = left; x < right - 0.1f; x += pen.Between(0.3f, 0.7f))
                pen.Panel(x, MathF.Min(x + pen.Between(0.15f, 0.45f), right), box.Top - Line - 0.01f, box.Top - Line + 0.008f, Z - 0.001f, SceneryPen.Times(high, 1.9f), SceneryPen.Times(high, 1.4f), 0.5f);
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
        bool turf = theme.StreetStyle == "turf";
        float scale = isRoom ? turf ? Lower * UnderTurf : Lower : MathF.Min(pen.Between(1.15f, 1.35f), (Room - 0.05f) / (mesh.High.Y - mesh.Low.Y)), wide = isRoom ? Wide : 1;
        float half = (mesh.High.X - mesh.Low.X) * scale * wide / 2 + Margin, aside = isRoom && !pier ? Aside : 0, left = from, right;
        // a room lies in a long vault, as long as the ground allows
        for (; ; aside -= Aside / 3)
        {
            right = left + 2 * (half + aside);
            if (!Places.Exists(p => p.Left < right + Apart && p.Right > left - Apart) && !ground.Drains.Exists(d => d > left - Apart && d < right + Apart) && Street(left, right) is not null) break;
            if (aside < Aside / 6) return false;
        }
        if (Street(left, right) is not { } street) return false;
        float x = (left + right) / 2 - (mesh.Low.X + mesh.High.X) / 2 * scale * wide;
        Places.Add((left, right, thing.Mesh));
        float top = street.Top + thing.Height, z = SceneryGround.Front;
        float at = top + (isRoom ? turf ? Gap + Higher : Gap : MathF.Max(-0.05f - mesh.High.Y * scale, 0)), bottom = isRoom ? at + Floor * scale + ground.Row * 0.4f : at + mesh.Low.Y * scale - Margin;
        pen.On(MapCombineCheck.strWallName, x, street.Top);
        if (theme.StreetStyle == "planks") z -= 0.22f;
        else if (isRoom) z -= turf ? 0.1f : theme.Base == "sheet" ? 0.05f : 0.012f;
        else if (turf) Hollow(left, right, bottom, top, z -= 0.1f);
        else Breach(left, right, bottom, top, z -= theme.Base == "sheet" ? 0.05f : 0.004f);
        if (isRoom && !pier)
        {
            Vault(left, right, new(x, at, z - 0.01f), scale, mesh);
            Cellar(thing.Mesh, new(x, at, z - 0.01f), scale, right - left);
        }
        else pen.Put(thing.Mesh, new(x, at, z - 0.01f), scale: scale, tint: isRoom ? cellar : Tint(), wide: wide);
        return true;
    }

    /// <summary>The wall behind a room goes on to both sides in its own colour, and the room's light falls off along it, up to a post at each end.</summary>
    void Vault(float left, float right, Vector3 at, float scale, MeshData mesh)
    {
        const float Head = -0.075f, Behind = 0.0006f, Post = 0.06f, Glow = 0.25f;
        const float Aside = 0.3f, Back = -0.0135f, Bright = 0.4f;
        // the brightest of what shines at its back is its wall; without any it is as the earth around it
        Vertex edge = default;
        foreach (var v in mesh.Body.Vertices)
            if (v.Glow > 0 && MathF.Abs(v.At.X) > Aside && v.At.Z > Back && v.R + v.G + v.B > edge.R + edge.G + edge.B) edge = v;
        Color wall = edge.Glow > 0 ? new(edge.R / 255f * cellar.R, edge.G / 255f * cellar.G, edge.B / 255f * cellar.B) : Earth(1);
        wall = SceneryPen.Times(wall, Bright / MathF.Max(MathF.Max(wall.R, wall.G), MathF.Max(wall.B, 0.05f)));
        Color stone = SceneryPen.Times(theme.Under, 1.1f);
        float middle = (left + right) / 2, bottom = at.Y + Floor * scale, top = at.Y + Head * scale, z = at.Z + edge.At.Z * scale + Behind;
        pen.Fade(left, middle, bottom, top, z, SceneryPen.Times(wall, 0.42f), wall, Glow);
        pen.Fade(middle, right, bottom, top, z, wall, SceneryPen.Times(wall, 0.42f), Glow);
        foreach (float x in new[] { left, right - Post }) pen.Panel(x, x + Post, bottom, top, at.Z - 0.03f, SceneryPen.Times(stone, 0.7f), stone, 0.1f);
    }

    /// <summary>A room ends at its floor, and stands on a thin sill in the ground that goes on below it.</summary>
    void Cellar(string mesh, Vector3 at, float scale, float sill = 0)
    {
        const float Thick = 0.02f;
        pen.To.Floor = Floor;
        pen.Put(mesh, at, scale: scale, tint: cellar, wide: Wide);
        pen.To.Floor = float.MinValue;
        if (Meshes.Find(mesh) is not { } data) return;
        float middle = at.X + (data.Low.X + data.High.X) / 2 * scale * Wide, half = MathF.Max((data.High.X - data.Low.X) * scale * Wide, sill) / 2, left = middle - half, right = middle + half, y = at.Y + Floor * scale;
        pen.Panel(left, right, y - Thick, y, at.Z - 0.05f, SceneryPen.Times(theme.Under, 0.8f), SceneryPen.Times(theme.Under, 1.5f), 0.2f);
    }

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

    /// <summary>Darker than the ground around it, and more in its colour than in its own.</summary>
    Color Tint()
    {
        var c = theme.Under;
        float most = MathF.Max(c.R, MathF.Max(c.G, c.B));
        return SceneryPen.Times(Color.Blend(Color.White, SceneryPen.Times(c, 1 / most), 0.65f), 0.42f + 0.7f * most);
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
