using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The roofs of the town, over which one looks from every floor.</summary>
sealed partial class SceneryFar
{
    /// <summary>Of a town with gables: many turn their long side to the street, and some houses are grander.</summary>
    static readonly string[] gabled = ["gable", "hip", "steps", "hip", "tower", "gable"];

    /// <summary>A house up to its roof. From its corner on it is turned away from the moon; light is what an edge catches of the sky.</summary>
    readonly record struct House(float Left, float Right, float Corner, float Top, float Z, Color Color, Color Light)
    {
        internal float Wide => Right - Left;
        internal float Middle => (Left + Right) / 2;
        internal Color Shade => SceneryPen.Times(Light, 0.66f);
    }

    /// <summary>How thick a roof is at its edge, and how bright that: it may carry snow.</summary>
    float Brim => snow ? 0.13f : 0.035f;
    Color Bright(in House house) => SceneryPen.Times(house.Light, snow ? 1.28f : 1.1f);

    void Roof(string shape, in House house)
    {
        // what juts out throws its shadow on the wall
        pen.Panel(house.Left, house.Right, house.Top - 0.17f, house.Top, house.Z - 0.012f, SceneryPen.Times(house.Color, 0.62f), SceneryPen.Times(house.Color, 0.42f), Dusk);
        switch (shape == "gable" ? pen.Pick(gabled) : shape)
        {
            case "gable": Gables(house); break;
            case "steps": Steps(house); break;
            case "tower": Tower(house); break;
            case "hip": Hip(house); break;
            case "eaves": Eaves(house); break;
            case "shed": Teeth(house); break;
            default: Flat(house); break;
        }
    }

    void Gables(in House house)
    {
        var (left, _, _, top, z, color, _) = house;
        float wide = house.Wide;
        Color bright = Bright(house), shade = house.Shade;
        int count = Math.Max((int)(wide / 1.1f), 1);
        for (int i = 0; i < count; i++)
        {
            float a = left + wide * i / count, b = left + wide * (i + 1) / count, ridge = top + (b - a) * pen.Between(0.45f, 0.68f);
            Under(new(a, top), new((a + b) / 2, ridge), top, z, color);
            Under(new((a + b) / 2, ridge), new(b, top), top, z, SceneryPen.Times(color, Turned));
            Pitch(new(a - 0.05f, top - 0.05f), new((a + b) / 2, ridge), Brim, z - 0.02f, bright);
            Pitch(new(b + 0.05f, top - 0.05f), new((a + b) / 2, ridge), Brim, z - 0.02f, shade);
            pen.Panel((a + b) / 2 - 0.07f, (a + b) / 2 + 0.07f, top + 0.08f, top + 0.28f, z - 0.01f,
                pen.Chance(0.4f) ? Shine(theme.Window, z) : SceneryPen.Times(color, 0.7f), 0.8f);
        }
    }

    void Steps(in House house)
    {
        const int Count = 4;
        const float Tread = 0.17f;
        var (left, right, corner, top, z, color, _) = house;
        float narrow = house.Wide / 2 / (Count + 0.6f), middle = house.Middle;
        for (int i = 0; i < Count; i++)
        {
            float a = left + narrow * i, b = right - narrow * i, low = top + Tread * i, bend = MathF.Min(corner, b);
            pen.Panel(a, bend, low, low + Tread, z, color, Dusk);
            pen.Panel(bend, b, low, low + Tread, z, SceneryPen.Times(color, Turned), Dusk);
            // the next step covers what of its snow lies behind it
            pen.Panel(a - 0.03f, b + 0.03f, low + Tread - Brim * 0.3f, low + Tread + Brim * 0.4f, z + 0.01f, house.Shade, Bright(house), Dusk);
        }
        pen.Panel(middle - 0.09f, middle + 0.09f, top + 0.16f, top + 0.42f, z - 0.01f, pen.Chance(0.6f) ? Shine(theme.Window, z) : SceneryPen.Times(color, 0.6f), 0.8f);
    }

    void Tower(in House house)
    {
        const float Half = 0.3f, Tall = 0.55f, Spire = 0.75f;
        var (left, right, corner, top, z, color, light) = house;
        float at = left + Half + 0.05f;
        Slates(left - 0.08f, corner, right + 0.08f, left + 0.24f, MathF.Max(corner - 0.08f, left + 0.44f), top - 0.04f, 0.42f, z, light, SceneryPen.Times(light, 0.84f));
        // round: brightest where it looks at the moon
        pen.Panel(at - Half, at - 0.08f, top - 0.6f, top + Tall, z - 0.04f, SceneryPen.Times(color, 1.1f), Dusk);
        pen.Panel(at - 0.08f, at + 0.14f, top - 0.6f, top + Tall, z - 0.04f, SceneryPen.Times(color, 0.88f), Dusk);
        pen.Panel(at + 0.14f, at + Half, top - 0.6f, top + Tall, z - 0.04f, SceneryPen.Times(color, Turned), Dusk);
        pen.Panel(at - 0.11f, at + 0.05f, top + 0.1f, top + 0.38f, z - 0.05f, pen.Chance(0.7f) ? Shine(theme.Window, z) : SceneryPen.Times(color, 0.5f), 0.8f);
        Vector2 tip = new(at, top + Tall + Spire);
        Under(new(at - Half - 0.07f, top + Tall), tip, top + Tall, z - 0.05f, Bright(house));
        Under(tip, new(at + Half + 0.07f, top + Tall), top + Tall, z - 0.05f, house.Shade);
    }

    void Hip(in House house)
    {
        const float Rise = 0.5f;
        var (left, right, corner, top, z, color, light) = house;
        Color bright = Bright(house);
        float from = left + 0.24f, to = MathF.Max(corner - 0.08f, from + 0.2f);
        Slates(left - 0.08f, corner, right + 0.08f, from, to, top - 0.04f, Rise, z, snow ? light : SceneryPen.Times(color, 0.7f), snow ? SceneryPen.Times(light, 0.84f) : color);
        if (snow) pen.Panel(left - 0.1f, corner, top - 0.08f, top, z - 0.03f, light, bright, Dusk);
        if (house.Wide > 1.5f && z < 9) Dormer(pen.Between(from + 0.12f, to - 0.12f), top + 0.06f, z - 0.03f, color, bright, house.Shade);
        Chimney(pen.Between(from, to), top + Rise - 0.18f, z + 0.02f, color, bright);
    }

    /// <summary>Moonlight lies on all of it, so that its edge is one and no ribbon in the air.</summary>
    void Eaves(in House house)
    {
        var (left, right, corner, top, z, color, light) = house;
        float wide = house.Wide, middle = house.Middle;
        Color slate = Color.Blend(color, light, 0.45f), rim = SceneryPen.Times(slate, 1.3f), turned = SceneryPen.Times(rim, 0.7f);
        Slates(left - 0.2f, corner, right + 0.2f, left + wide * 0.2f, right - wide * 0.2f, top + 0.02f, 0.36f, z, SceneryPen.Times(slate, 0.8f), SceneryPen.Times(slate, 1.12f));
        Slope(new(left - 0.24f, top + 0.1f), new(left + 0.06f, top), 0.06f, z - 0.03f, rim);
        Slope(new(left + 0.06f, top), new(corner, top), 0.06f, z - 0.03f, rim);
        Slope(new(corner, top), new(right - 0.06f, top), 0.06f, z - 0.03f, turned);
        Slope(new(right - 0.06f, top), new(right + 0.24f, top + 0.1f), 0.06f, z - 0.03f, turned);
        Slope(new(left + wide * 0.2f - 0.08f, top + 0.43f), new(middle, top + 0.38f), 0.05f, z, rim);
        Slope(new(middle, top + 0.38f), new(right - wide * 0.2f + 0.08f, top + 0.43f), 0.05f, z, rim);
    }

    /// <summary>Of a works: steep on one side, again and again.</summary>
    void Teeth(in House house)
    {
        const float High = 0.5f;
        var (left, _, _, top, z, color, light) = house;
        float wide = house.Wide;
        int count = Math.Max((int)(wide / 1.1f), 2);
        for (int i = 0; i < count; i++)
        {
            float a = left + wide * i / count, b = left + wide * (i + 1) / count;
            Under(new(a, top + High), new(b, top), top, z, SceneryPen.Times(color, 0.66f));
            Pitch(new(b, top), new(a, top + High), Brim * 0.6f, z - 0.02f, light);
        }
    }

    /// <summary>Snow lies there in a heap, a bare edge is straight.</summary>
    void Flat(in House house)
    {
        var (left, right, corner, top, z, color, light) = house;
        Color bright = Bright(house);
        float heap = snow ? 0.16f : 0;
        pen.Corners(new(left - 0.05f, top - Brim * 0.6f, z - 0.03f), new(right + 0.05f, top - Brim * 0.6f, z - 0.03f), new(right + 0.05f - heap, top + Brim * 0.4f, z - 0.03f),
            new(left - 0.05f + heap, top + Brim * 0.4f, z - 0.03f), -Vector3.UnitZ, SceneryPen.Times(light, snow ? 0.8f : 1), bright, Dusk);
        if (snow && house.Wide > 1.4f) Chimney(pen.Between(left + 0.3f, corner - 0.1f), top, z + 0.02f, color, bright);
    }

    /// <summary>A roof seen at an angle: its long side as far as the corner, and the dark one behind it.</summary>
    void Slates(float left, float corner, float right, float from, float to, float y, float high, float z, Color low, Color top)
    {
        Vector3 ridge = new(to, y + high, z + 0.1f), bend = new(corner, y, z - 0.02f);
        pen.Corners(new(left, y, z - 0.02f), bend, ridge, new(from, y + high, z + 0.1f), -Vector3.UnitZ, low, top, Dusk);
        pen.Corners(bend, new(right, y, z), ridge + new Vector3(0.01f, 0, 0), ridge, -Vector3.UnitZ, SceneryPen.Times(low, Turned), SceneryPen.Times(top, Turned), Dusk);
    }

    /// <summary>Somebody lives under the roof.</summary>
    void Dormer(float x, float y, float z, Color color, Color light, Color shade)
    {
        const float Half = 0.13f, High = 0.2f;
        bool lit = pen.Chance(0.5f);
        pen.Panel(x - Half, x + Half, y, y + High, z, SceneryPen.Times(color, 0.6f), Dusk);
        pen.Panel(x - 0.07f, x + 0.07f, y + 0.04f, y + High - 0.02f, z - 0.005f, lit ? Shine(theme.Window, z) : SceneryPen.Times(color, 0.4f), lit ? 0.8f : Dusk);
        Vector2 ridge = new(x, y + High + 0.13f);
        Under(new(x - Half, y + High), ridge, y + High, z, SceneryPen.Times(color, 0.6f));
        Under(ridge, new(x + Half, y + High), y + High, z, SceneryPen.Times(color, 0.6f));
        Pitch(new(x - Half - 0.05f, y + High - 0.03f), ridge, snow ? 0.06f : 0.03f, z - 0.01f, light);
        Pitch(new(x + Half + 0.05f, y + High - 0.03f), ridge, snow ? 0.06f : 0.03f, z - 0.01f, shade);
    }

    /// <summary>Two of its sides, and what lies on it.</summary>
    void Chimney(float x, float y, float z, Color color, Color light)
    {
        float high = y + pen.Between(0.34f, 0.5f);
        pen.Panel(x - 0.09f, x + 0.03f, y, high, z, color, SceneryPen.Times(color, Lit), Dusk);
        pen.Panel(x + 0.03f, x + 0.1f, y, high, z, SceneryPen.Times(color, Turned), Dusk);
        pen.Panel(x - 0.12f, x + 0.13f, high, high + (snow ? 0.06f : 0.03f), z - 0.01f, light, Dusk);
        if (z > 8 || !pen.Chance(0.4f)) return;
        // somebody has a fire
        pen.To.Paint = SceneryPen.Times(edge, 1.2f);
        for (int i = 0; i < 4; i++) pen.To.Halo(new(x + 0.05f * i * i, high + 0.12f + 0.17f * i, z), 0.13f + 0.05f * i, 0.34f - 0.07f * i);
    }

    /// <summary>One side of a gable: what lies on it is thick at the ridge and thin at the eaves.</summary>
    void Pitch(Vector2 eaves, Vector2 ridge, float thick, float z, Color color) =>
        pen.Corners(new(eaves.X, eaves.Y, z), new(ridge.X, ridge.Y - thick, z), new(ridge.X, ridge.Y + thick * 0.6f, z), new(eaves.X, eaves.Y + thick * 0.9f, z),
            -Vector3.UnitZ, color, color, Dusk);

    /// <summary>A strip between two points, so thick.</summary>
    void Slope(Vector2 a, Vector2 b, float thick, float z, Color color) =>
        pen.Corners(new(a.X, a.Y - thick, z), new(b.X, b.Y - thick, z), new(b, z), new(a, z), -Vector3.UnitZ, color, color, Dusk);

    /// <summary>All that lies under such a strip, down to the top of the wall.</summary>
    void Under(Vector2 a, Vector2 b, float wall, float z, Color color) =>
        pen.Corners(new(a.X, wall - 0.02f, z), new(b.X, wall - 0.02f, z), new(b, z), new(a, z), -Vector3.UnitZ, color, color, Dusk);

    /// <summary>What stands out against the sky on the last roofs.</summary>
    void Crown(float x, float top, float z, Color color)
    {
        pen.To.Glow = Dusk;
        switch ((int)(pen.Next() * 5))
        {
            case 0:   // a water tank on legs
                pen.Box(x - 0.22f, x + 0.22f, top + 0.3f, top + 0.75f, z, z + 0.4f, color);
                pen.To.Lathe(new(x, top + 0.75f, z + 0.2f), [new(0.3f, 0), new(0, 0.2f)], 8);
                foreach (float leg in new[] { -0.17f, 0.17f }) pen.Box(x + leg - 0.02f, x + leg + 0.02f, top, top + 0.3f, z + 0.1f, z + 0.15f, color);
                break;
            case 1:   // chimneys
                foreach (float aside in new[] { -0.18f, 0.16f })
                    pen.Box(x + aside - 0.07f, x + aside + 0.07f, top, top + 0.62f + aside * 0.5f, z + 0.1f, z + 0.3f, color);
                break;
            case 2:   // a mast with its red light
                pen.Box(x - 0.015f, x + 0.015f, top, top + 1.1f, z + 0.1f, z + 0.13f, color);
                pen.Panel(x - 0.035f, x + 0.035f, top + 1.08f, top + 1.15f, z + 0.08f, new(0.95f, 0.25f, 0.2f), 1);
                pen.To.Paint = new(0.8f, 0.15f, 0.1f);
                pen.To.Halo(new(x, top + 1.1f, z), 0.35f, 0.5f);
                break;
        }
        pen.To.Glow = 0;
    }
}
