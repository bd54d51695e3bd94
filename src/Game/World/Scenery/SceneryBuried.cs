using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What lies below a street where stones of its foundation are missing, and what hangs from a pier. It is for who looks twice:
/// few, dark, in the colours of the ground, and close under the kerb, above the bar of keys. Only a cellar has light of its own.</summary>
sealed class SceneryBuried(StagePlan plan, SceneryTheme theme, SceneryPen pen, SceneryGround ground)
{
    const float Margin = 0.06f, Apart = 0.2f, Gap = 0.05f;

    /// <summary>So far down from the kerb reaches what the bar of keys never covers.</summary>
    const float Room = 0.37f;

    /// <summary>A cellar goes on behind that bar: so large, all that counts in it is above.</summary>
    const float Lower = 0.86f;

    /// <summary>Its light stays behind that of the street.</summary>
    static readonly Color Cellar = SceneryPen.Times(Color.White, 0.42f);

    static readonly string[] Bones = ["buried_skull", "buried_teeth", "buried_coffin", "buried_dog", "buried_cleaver", "buried_fish", "buried_horse"];

    /// <summary>From left to right of each thing.</summary>
    internal readonly List<Vector2> Places = [];

    readonly SceneryOutline shape = new(plan);

    internal void Draw()
    {
        if (theme.Buried.Count == 0) return;
        // at even distances, two in a view: they are no rival to what happens above
        float rarely = theme.Buried.Sum(t => 1 / t.Every) * 0.6f;
        // each place has its own things: only water carries what comes from elsewhere, and in hell lies what is left of man and beast
        string[] common = theme.StreetStyle == "planks" ? [.. Meshes.Names.Where(n => n.StartsWith("pier_under_")).Order()] : plan.Hell ? Bones : [];
        SceneryTheme.Thing[] cellars = [.. theme.Buried.Where(IsCellar)], things = [.. theme.Buried.Where(t => !IsCellar(t))];
        bool lit = false;
        for (float x = plan.Left + pen.Next() / rarely; x < plan.Right;)
            if (Other(x) is { } thing && Bury(thing, x))
            {
                pen.Remember(thing.Mesh, x);
                lit = IsCellar(thing);
                x += pen.Between(0.8f, 1.2f) / rarely;
            }
            else x += 0.5f;

        // a light, then something dark
        SceneryTheme.Thing? Other(float x)
        {
            if (!lit && Own(cellars, x) is { } cellar) return cellar;
            if (common.Length > 0 && things.Length > 0 && pen.Chance(0.2f) && pen.Pick(common) is var other && pen.IsNew(other, x)) return things[0] with { Mesh = other };
            return Own(things, x);
        }
    }

    static bool IsCellar(SceneryTheme.Thing thing) => thing.Mesh.StartsWith("cellar_");

    /// <summary>Each as often as the theme says, but for those that were there just now.</summary>
    SceneryTheme.Thing? Own(SceneryTheme.Thing[] all, float x)
    {
        SceneryTheme.Thing[] from = [.. all.Where(t => pen.IsNew(t.Mesh, x))];
        if (from.Length == 0) return null;
        float choice = pen.Next() * from.Sum(t => 1 / t.Every);
        int i = 0;
        while (i < from.Length - 1 && (choice -= 1 / from[i].Every) > 0) i++;
        return from[i];
    }

    bool Bury(SceneryTheme.Thing thing, float x)
    {
        if (Meshes.Find(thing.Mesh) is not { } mesh) return false;
        bool cellar = IsCellar(thing);
        float scale = cellar ? Lower : MathF.Min(pen.Between(1.15f, 1.35f), (Room - Gap) / (mesh.High.Y - mesh.Low.Y)), left = x + mesh.Low.X * scale - Margin, right = x + mesh.High.X * scale + Margin;
        if (Places.Exists(p => p.X < right + Apart && p.Y > left - Apart) || ground.Drains.Exists(d => d > left - Apart && d < right + Apart)
            || Street(left, right) is not { } street) return false;
        Places.Add(new(left, right));
        float top = street.Top + thing.Height, z = SceneryGround.Front;
        float at = top + (cellar ? Gap : MathF.Max(-Gap - mesh.High.Y * scale, 0)), bottom = at + mesh.Low.Y * scale - Margin;
        pen.On(MapCombineCheck.strWallName, x, street.Top);
        if (theme.StreetStyle == "planks") z -= 0.22f;
        else if (theme.StreetStyle == "turf") Hollow(left, right, bottom, top, z -= 0.1f);
        else Breach(left, right, bottom, top, z -= 0.004f);
        pen.Put(thing.Mesh, new(x, at, z - 0.01f), scale: scale, tint: cellar ? Cellar : Tint());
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
