using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The front of the ground below a street that isn't built of bricks or blocks: each neighbourhood has its own.</summary>
sealed class SceneryFoundation(SceneryTheme theme, SceneryPen pen, int seed)
{
    const float Joint = 0.007f;

    /// <summary>So far down the picture reaches for who stands above; below that it is only dark.</summary>
    internal const float InSight = 0.8f;

    /// <summary>How fast the ground sinks into the dark. What lies in it is small, and has to be found above the bar of keys.</summary>
    internal const float Sinks = 0.45f;

    readonly Pattern chance = new(seed);
    float top, bottom, deepest, z, glow;
    Color paint;

    /// <summary>How high a row of it is.</summary>
    internal static float Row(string style) => style == "tiles" ? 0.19f : 0.17f;

    internal void Draw(float left, float right, float head, float foot)
    {
        (top, bottom, deepest, z, paint, glow) = (head, foot, MathF.Max(foot + 0.4f, head - InSight), SceneryGround.Front, theme.Under, 0);
        Build(left, right);
    }

    /// <summary>Above the ground the same stuff closes what one can't walk through: lit, and down to its foot.</summary>
    internal void Face(float left, float right, float foot, float head, float front, Color color, float light)
    {
        (top, bottom, deepest, z, paint, glow) = (head, foot, foot + 0.03f, front, color, light);
        if (right - left > 0.1f && head - foot > 0.1f) Build(left, right);
    }

    void Build(float left, float right)
    {
        switch (theme.Base)
        {
            case "masonry": Masonry(left, right); break;
            case "tiles": Tiles(left, right); break;
            case "cast": Cast(left, right); break;
            case "sheet": Sheet(left, right); break;
            default: Cobble(left, right); break;
        }
    }

    /// <summary>It sinks into the dark.</summary>
    float Light(float y) => glow > 0 ? 0.62f + 0.38f * Math.Clamp((y - bottom) / (top - bottom), 0, 1) : MathF.Pow(Math.Clamp((y - bottom) / (top - bottom), 0, 1), Sinks);
    float Between(float a, float b) => a + (b - a) * chance.Unit();
    Color Shade(float y, float by = 1) => SceneryPen.Times(paint, by * Light(y));

    /// <summary>Courses of brick or of blocks; where one is missing, plaster still holds.</summary>
    void Masonry(float left, float right)
    {
        bool blocks = theme.StreetStyle == "stone";
        float row = blocks ? 0.2f : 0.115f, wide = blocks ? 0.42f : 0.3f;
        int i = 0;
        for (float y = top; y > deepest; y -= row, i++)
            for (float x = left - i % 2 * wide / 2; x < right - 0.03f; x += wide)
            {
                if (chance.Unit() < 0.3f) continue;
                float tone = Between(0.9f, 1.2f), low = MathF.Max(y - row + 0.012f, bottom);
                Panel(MathF.Max(x, left) + Joint, MathF.Min(x + wide, right) - Joint, low, y, z - 0.002f, Shade(low, tone * 0.88f), Shade(y, tone));
            }
    }

    void Panel(float left, float right, float low, float high, float at, Color dark, Color light) => pen.Panel(left, right, low, high, at, dark, light, glow);
    void Panel(float left, float right, float low, float high, float at, Color color) => pen.Panel(left, right, low, high, at, color, glow);

    /// <summary>Glazed, with a frieze in the kerb's colour, and some have come off.</summary>
    void Tiles(float left, float right)
    {
        float row = Row("tiles"), wide = (right - left) / MathF.Max(MathF.Round((right - left) / row), 1);
        Color frieze = Color.Blend(paint, theme.Kerb, glow > 0 ? 0.12f : 0.4f);
        int i = 0;
        for (float y = top; y > deepest; y -= row, i++)
            for (float x = left; x < right - 0.01f; x += wide)
            {
                if (chance.Unit() < 0.03f) continue;
                var tile = SceneryPen.Times(i == 1 ? frieze : paint, Light(y) * Between(1, 1.16f));
                Panel(x + Joint, x + wide - Joint, MathF.Max(y - row, bottom) + 2 * Joint, y, z, SceneryPen.Times(tile, 0.78f), SceneryPen.Times(tile, 1.08f));
            }
    }

    /// <summary>Concrete in two pours, with the holes of its formwork and what ran down it.</summary>
    void Cast(float left, float right)
    {
        const float High = 0.56f;
        float wide = (right - left) / MathF.Max(MathF.Round((right - left) / 1.33f), 1);
        for (float y = top; y > deepest; y -= High)
            for (float x = left; x < right - 0.01f; x += wide)
            {
                float tone = Between(0.95f, 1.12f), low = MathF.Max(y - High + 0.014f, bottom);
                Panel(x + Joint, x + wide - Joint, low, y, z, Shade(low, tone), Shade(y, tone));
                Panel(x + Joint, x + wide - Joint, y - 0.02f, y, z - 0.002f, Shade(y, tone * 1.2f));
                for (int i = 0; i < 4; i++)
                {
                    float hole = x + wide * (i % 2 == 0 ? 0.2f : 0.8f), at = y - High * (i < 2 ? 0.25f : 0.75f);
                    Panel(hole - 0.016f, hole + 0.016f, at - 0.016f, at + 0.016f, z - 0.002f, Shade(at, 0.4f));
                }
                float stain = x + Between(0.25f, 0.7f) * wide, run = Between(0.2f, 0.5f);
                pen.Corners(new(stain + 0.03f, y - run, z - 0.001f), new(stain + 0.05f, y - run, z - 0.001f), new(stain + Between(0.1f, 0.2f), y - 0.02f, z - 0.001f),
                    new(stain, y - 0.02f, z - 0.001f), -Vector3.UnitZ, Shade(y - run, tone * 0.9f), Shade(y, tone * 0.72f), glow);
            }
    }

    /// <summary>Steel driven into the ground, rusty further down, and a beam that holds it together.</summary>
    void Sheet(float left, float right)
    {
        float wide = (right - left) / MathF.Max(MathF.Round((right - left) / 0.33f), 1), beam = top - 0.13f, low = glow > 0 ? bottom : bottom + 0.3f;
        Color rust = Color.Blend(SceneryPen.Times(paint, 0.4f), new(0.2f, 0.1f, 0.06f), 0.5f);
        for (float x = left; x < right - 0.01f; x += wide)
        {
            float tone = Between(0.92f, 1.08f);
            Strip(0, 0.4f, 1.2f);
            Strip(0.4f, 0.52f, 0.5f);
            Strip(0.52f, 0.88f, 0.75f);
            Strip(0.88f, 1, 0.95f);
            Panel(x + wide * 0.2f - 0.015f, x + wide * 0.2f + 0.015f, beam - 0.015f, beam + 0.015f, z - 0.045f, SceneryPen.Times(paint, 1.9f));

            void Strip(float from, float to, float by) =>
                Panel(x + from * wide, x + to * wide, low, top, z, SceneryPen.Times(rust, 0.5f * by * tone), SceneryPen.Times(paint, by * tone));
        }
        pen.Box(left, right, beam - 0.045f, beam + 0.045f, z - 0.04f, z, SceneryPen.Times(paint, 1.25f));
    }

    /// <summary>Stones from the fields, as they came.</summary>
    void Cobble(float left, float right)
    {
        float row = Row("cobble");
        for (float y = top; y > deepest; y -= row)
            for (float x = left; x < right - 0.01f;)
            {
                float next = MathF.Min(x + Between(0.15f, 0.36f), right);
                if (right - next < 0.1f) next = right;
                float tone = Between(0.78f, 1.22f);
                pen.Corners(new(x + Off(), y - row + Off(), z), new(next - Off(), y - row + Off(), z), new(next - Off(), y - Off(), z),
                    new(x + Off(), y - Off(), z), -Vector3.UnitZ, Shade(y - row / 2, tone * 0.72f), Shade(y, tone * 1.08f), glow);
                x = next;
            }

        float Off() => Between(0.004f, 0.04f);
    }
}
