using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The world below: the ground under a street is cut open, and room after room lies there, with something dark between them;
/// under a pier it is the sea. All of it is in sight above the bar of keys, and none of it as bright as the street.</summary>
sealed class SceneryBuried(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryGround ground)
{
    const float Margin = 0.06f, Apart = 0.1f, Gap = 0.05f;

    /// <summary>So far down from the kerb reaches what the bar of keys never covers.</summary>
    const float Room = 0.37f;

    /// <summary>A cellar goes on behind that bar: so large, all that counts in it is above.</summary>
    const float Lower = 0.78f;

    /// <summary>Whoever comes by hasn't seen it for two pictures.</summary>
    const float Again = 15;

    /// <summary>So many rooms a stage shares with others, beside its own.</summary>
    const int Shared = 6;

    static readonly string[] Bones = ["buried_skull", "buried_teeth", "buried_coffin", "buried_dog", "buried_cleaver", "buried_fish", "buried_horse"];

    /// <summary>From left to right of each thing.</summary>
    internal readonly List<Vector2> Places = [];

    readonly SceneryOutline shape = new(plan);
    readonly bool pier = theme.StreetStyle == "planks" && !theme.Buried.Exists(IsCellar);

    /// <summary>A room's light stays behind that of the street. In hell something else burns there.</summary>
    readonly Color cellar = plan.Hell ? new(1, 0.56f, 0.42f) : SceneryPen.Times(Color.White, 0.85f);

    internal void Draw()
    {
        if (theme.Buried.Count == 0) return;
        if (pier)
            foreach (var box in plan.Boxes.Where(b => b.What == StageBox.Kind.Floor && b.Top - b.Bottom > 0.6f && !plan.Bare.Contains(b))) Water(box);
        if (theme.MassStyle == "container")
            foreach (var box in plan.Boxes.Where(b => b.What == StageBox.Kind.Mass && b.Top - b.Bottom > 0.8f && !plan.Bare.Contains(b))) Stowaways(box);
        // each place has its own things: only water carries what comes from elsewhere, and in hell lies what is left of man and beast
        string[] common = theme.StreetStyle == "planks" ? [.. Meshes.Names.Where(n => n.StartsWith("pier_under_")).Order()] : plan.Hell ? Bones : [];
        SceneryTheme.Thing[] things = [.. theme.Buried.Where(t => !IsCellar(t))], cellars = [.. theme.Buried.Where(IsCellar), .. Kit(pier ? "deep_sea_" : theme.StreetStyle == "turf" ? "deep_land_" : "deep_town_")];
        bool lit = false;
        for (float x = plan.Left + pen.Next(); x < plan.Right;)
            if (Other(x) is { } thing && Bury(thing, x))
            {
                pen.Remember(thing.Mesh, x);
                lit = IsCellar(thing);
                x = Places[^1].Y + pen.Between(0.25f, 0.6f);
            }
            else x += 0.25f;

        // a light, then something dark
        SceneryTheme.Thing? Other(float x)
        {
            if (lit && common.Length > 0 && things.Length > 0 && pen.Chance(0.3f) && pen.Pick(common) is var other && pen.IsNew(other, x, Again)) return things[0] with { Mesh = other };
            return (lit ? Own(things, x) : null) ?? Own(cellars, x);
        }
    }

    /// <summary>The rooms of town, land or sea that this stage has: the next one has others.</summary>
    IEnumerable<SceneryTheme.Thing> Kit(string kind, int count = Shared)
    {
        string[] all = [.. Meshes.Names.Where(n => n.StartsWith(kind, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
        _ = int.TryParse(plan.Name[(plan.Name.LastIndexOf('_') + 1)..], out int number);
        return Enumerable.Range(number * Shared, Math.Min(count, all.Length)).Select(i => theme.Buried[0] with { Mesh = all[i % all.Length], Every = 5 });
    }

    /// <summary>Who walks on containers sees into some of them.</summary>
    void Stowaways(StageBox box)
    {
        SceneryTheme.Thing[] rooms = [.. Kit("deep_town_", 2 * Shared)];
        for (float x = box.Left + 1.4f; x < box.Right - 0.8f; x += 2.8f)
            if (!shape.IsSolid(x, box.Top + 0.2f) && Own(rooms, x) is { } room)
            {
                pen.On(MapCombineCheck.strWallName, x, box.Top);
                pen.Put(room.Mesh, new(x, box.Top - 0.14f, SceneryGround.Front - 0.05f), scale: Lower, tint: cellar);
                pen.Remember(room.Mesh, x);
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

    static bool IsCellar(SceneryTheme.Thing thing) => thing.Mesh.StartsWith("cellar_", StringComparison.Ordinal) || thing.Mesh.StartsWith("deep_", StringComparison.Ordinal);

    /// <summary>Each as often as the theme says, but for those that were there just now.</summary>
    SceneryTheme.Thing? Own(SceneryTheme.Thing[] all, float x)
    {
        SceneryTheme.Thing[] from = [.. all.Where(t => pen.IsNew(t.Mesh, x, Again))];
        if (from.Length == 0) return null;
        float choice = pen.Next() * from.Sum(t => 1 / t.Every);
        int i = 0;
        while (i < from.Length - 1 && (choice -= 1 / from[i].Every) > 0) i++;
        return from[i];
    }

    bool Bury(SceneryTheme.Thing thing, float from)
    {
        if (Meshes.Find(thing.Mesh) is not { } mesh) return false;
        bool isCellar = IsCellar(thing);
        float scale = isCellar ? Lower : MathF.Min(pen.Between(1.15f, 1.35f), (Room - Gap) / (mesh.High.Y - mesh.Low.Y));
        float x = from + Margin - mesh.Low.X * scale, left = from, right = x + mesh.High.X * scale + Margin;
        if (Places.Exists(p => p.X < right + Apart && p.Y > left - Apart) || ground.Drains.Exists(d => d > left - Apart && d < right + Apart)
            || Street(left, right) is not { } street) return false;
        Places.Add(new(left, right));
        float top = street.Top + thing.Height, z = SceneryGround.Front;
        float at = top + (isCellar ? Gap : MathF.Max(-Gap - mesh.High.Y * scale, 0)), bottom = at + mesh.Low.Y * scale - Margin;
        pen.On(MapCombineCheck.strWallName, x, street.Top);
        if (theme.StreetStyle == "planks") z -= 0.22f;
        else if (theme.StreetStyle == "turf") Hollow(left, right, bottom, top, z -= 0.1f);
        else Breach(left, right, bottom, top, z -= theme.Base == "sheet" ? 0.05f : 0.004f);
        pen.Put(thing.Mesh, new(x, at, z - 0.01f), scale: scale, tint: isCellar ? cellar : Tint());
        return true;
    }

    /// <summary>The ground whose front shows between two x, and nothing else before it.</summary>
    StageBox? Street(float left, float right) => plan.Boxes.FirstOrDefault(b =>
        b.Left < left && b.Right > right && !plan.Bare.Contains(b) && b.Top - b.Bottom > 0.6f
        && (b.What == StageBox.Kind.Floor || b.What == StageBox.Kind.Mass && theme.StreetStyle == "turf")
        && !shape.IsSolid(left, b.Top + 0.2f) && !shape.IsSolid(right, b.Top + 0.2f)
        && !shape.HasProp(new(left, b.Top - 0.5f, SceneryGround.Front - 0.6f), new(right, b.Top, SceneryGround.Front - 0.45f)));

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
