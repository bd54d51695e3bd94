using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Things that houses are made of: bricks, windows, doors. Also crates.</summary>
static class SceneryWalls
{
    /// <summary>How far bricks and stones stand out from a wall.</summary>
    internal const float Relief = 0.012f;

    static readonly Color Glass = new(0.11f, 0.15f, 0.24f);

    /// <summary>Patches of bare brick, the more the higher `share` is.</summary>
    internal static void Bricks(SceneryPen pen, float left, float right, float bottom, float top, float z, Color color, float share)
    {
        const float Row = 0.085f, Long = 0.235f;
        if (right - left < Long || top - bottom < Row) return;
        int patches = Math.Max((int)((right - left) * (top - bottom) * share * 0.9f), share > 0.2f ? 1 : 0);
        for (int p = 0; p < patches; p++)
        {
            float middle = pen.Between(left, right), y = pen.Between(bottom, top);
            int rows = 2 + (int)(pen.Next() * 4);
            for (int r = 0; r < rows; r++, y += Row)
            {
                if (y + Row > top) break;
                float half = pen.Between(0.18f, 0.62f);
                float x = MathF.Floor((middle - half) / Long) * Long + (r % 2 == 0 ? 0 : Long / 2), end = middle + half;
                for (; x < end; x += Long)
                {
                    float a = MathF.Max(x, left), b = MathF.Min(x + Long - 0.013f, right);
                    if (b - a < 0.05f) continue;
                    var brick = pen.Vary(color, 0.22f);
                    pen.Panel(a, b, y, y + Row - 0.013f, z - 0.012f, SceneryPen.Times(brick, 0.82f), brick);
                    pen.Panel(a + 0.01f, b + 0.012f, y - 0.012f, y, z - 0.006f, SceneryPen.Times(color, 0.3f));
                }
            }
        }
    }

    internal static void Window(SceneryPen pen, SceneryTheme theme, float x, float y, float wide, float high, float z, Color frame, bool lit)
    {
        float l = x - wide / 2, r = x + wide / 2, b = y - high / 2, t = y + high / 2;
        pen.Box(l - 0.045f, r + 0.045f, b - 0.045f, t + 0.05f, z - 0.035f, z + 0.02f, SceneryPen.Times(frame, 0.8f), 0.01f);
        if (lit)
        {
            var light = pen.Vary(theme.Window, 0.12f);
            pen.Panel(l, r, b, t, z - 0.037f, SceneryPen.Times(light, 0.62f), SceneryPen.Times(light, 0.92f), 0.85f);
            Behind(pen, theme, l, r, b, t, z - 0.039f, light);
            pen.To.Paint = SceneryPen.Times(light, 0.5f);
            if (!pen.Hidden) pen.To.Halo(new(x, y, z - 0.08f), MathF.Max(wide, high) * 1.5f * theme.Shine, 0.3f * theme.Shine);
        }
        else
        {
            pen.Panel(l, r, b, t, z - 0.037f, SceneryPen.Times(Glass, 0.7f), Glass);
            // the sky in the pane
            pen.Corners(new(l, b + high * 0.35f, z - 0.039f), new(l + wide * 0.45f, t, z - 0.039f), new(l + wide * 0.2f, t, z - 0.039f),
                new(l, b + high * 0.7f, z - 0.039f), -Vector3.UnitZ, new(0.17f, 0.22f, 0.33f), new(0.2f, 0.26f, 0.39f), 0);
        }
        pen.Box(x - 0.011f, x + 0.011f, b, t, z - 0.055f, z - 0.03f, SceneryPen.Times(frame, 0.6f));
        pen.Box(l, r, y + high * 0.12f, y + high * 0.12f + 0.02f, z - 0.055f, z - 0.03f, SceneryPen.Times(frame, 0.6f));
        pen.Box(l - 0.07f, r + 0.07f, b - 0.085f, b - 0.035f, z - 0.09f, z + 0.02f, SceneryPen.Times(frame, 1.15f), 0.01f);
        if (!lit && pen.Chance(0.25f)) Boards(pen, l, r, b, t, z - 0.06f);
    }

    /// <summary>Curtains, and now and then somebody who stands there or what the district has on its sills, dark before the light.</summary>
    static void Behind(SceneryPen pen, SceneryTheme theme, float l, float r, float b, float t, float z, Color light)
    {
        var dark = SceneryPen.Times(light, 0.32f);
        float chance = pen.Next(), wide = r - l, high = t - b;
        if (chance < 0.45f)
        {
            pen.Panel(l, l + wide * 0.22f, b, t, z, SceneryPen.Times(light, 0.45f), SceneryPen.Times(light, 0.6f), 0.4f);
            pen.Panel(r - wide * 0.22f, r, b, t, z, SceneryPen.Times(light, 0.45f), SceneryPen.Times(light, 0.6f), 0.4f);
        }
        else if (chance < 0.7f) pen.Panel(l, r, t - high * pen.Between(0.2f, 0.55f), t, z, SceneryPen.Times(light, 0.42f), SceneryPen.Times(light, 0.5f), 0.5f);
        if (chance is > 0.3f and < 0.42f)
        {
            float x = l + wide * pen.Between(0.35f, 0.65f);
            pen.Put("window_neighbour", new(x, b, z - 0.001f), tint: dark);
        }
        else if (chance > 0.75f) pen.Put(theme.Sill, new(l + wide * 0.28f, b, z - 0.001f), tint: dark);
    }

    internal static void Boards(SceneryPen pen, float l, float r, float b, float t, float z)
    {
        for (int i = 0; i < 3; i++)
        {
            float y = b + (t - b) * (0.2f + 0.3f * i), lean = pen.Between(-0.06f, 0.06f);
            var wood = pen.Vary(new(0.4f, 0.3f, 0.21f), 0.2f);
            Vector3 A(float x, float up, float deep) => new(x, y + up + (x < (l + r) / 2 ? lean : -lean), z - deep);
            pen.Corners(A(l - 0.06f, -0.035f, 0.01f), A(r + 0.06f, -0.035f, 0.01f), A(r + 0.06f, 0.035f, 0.01f),
                A(l - 0.06f, 0.035f, 0.01f), -Vector3.UnitZ, SceneryPen.Times(wood, 0.75f), wood, 0);
            pen.Corners(A(l - 0.06f, -0.05f, 0.004f), A(r + 0.06f, -0.05f, 0.004f), A(r + 0.06f, -0.035f, 0.004f),
                A(l - 0.06f, -0.035f, 0.004f), -Vector3.UnitZ, new(0.05f, 0.05f, 0.07f), new(0.05f, 0.05f, 0.07f), 0);
        }
    }

    internal static void Door(SceneryPen pen, SceneryTheme theme, float x, float floor, float z, Color color, Color trim, bool lit)
    {
        const float Half = 0.23f, High = 0.82f;
        pen.Box(x - Half - 0.06f, x + Half + 0.06f, floor, floor + High + 0.06f, z - 0.04f, z + 0.02f, SceneryPen.Times(trim, 0.85f), 0.012f);
        pen.Panel(x - Half, x + Half, floor + 0.02f, floor + High, z - 0.043f, SceneryPen.Times(color, 0.65f), color);
        foreach (var (b, t) in new[] { (0.08f, 0.3f), (0.34f, 0.42f) })
            pen.Panel(x - Half + 0.06f, x + Half - 0.06f, floor + b, floor + t, z - 0.045f, SceneryPen.Times(color, 0.5f), SceneryPen.Times(color, 0.62f));
        if (lit)
        {
            pen.Panel(x - Half + 0.07f, x + Half - 0.07f, floor + 0.5f, floor + 0.72f, z - 0.046f, SceneryPen.Times(theme.Window, 0.75f), theme.Window, 0.85f);
            pen.To.Paint = SceneryPen.Times(theme.Window, 0.45f);
            pen.To.Halo(new(x, floor + 0.6f, z - 0.1f), 0.5f, 0.3f);
        }
        else pen.Panel(x - Half + 0.07f, x + Half - 0.07f, floor + 0.5f, floor + 0.72f, z - 0.046f, SceneryPen.Times(Glass, 0.7f), Glass);
        pen.Box(x + Half - 0.07f, x + Half - 0.03f, floor + 0.4f, floor + 0.43f, z - 0.07f, z - 0.04f, new(0.75f, 0.68f, 0.45f));
        pen.Box(x - Half - 0.1f, x + Half + 0.1f, floor, floor + 0.035f, z - 0.2f, z, SceneryPen.Times(trim, 0.8f), 0.01f);
    }

    /// <summary>What a shop is closed with: a shutter that runs up, half open now and then, painted boards, or a grille before the dark shop.</summary>
    internal static void Shutter(SceneryPen pen, SceneryTheme theme, float x, float floor, float z, float wide, Color color, Color trim, string kind)
    {
        float l = x - wide / 2, r = x + wide / 2, top = floor + 0.92f, low = kind == "shutter" && pen.Chance(0.25f) ? floor + 0.3f : floor + 0.02f;
        pen.Box(l - 0.05f, r + 0.05f, floor, top + 0.12f, z - 0.035f, z + 0.02f, SceneryPen.Times(trim, 0.7f), 0.01f);
        pen.Panel(l, r, floor, top, z - 0.037f, new(0.05f, 0.06f, 0.09f));
        if (low > floor + 0.1f) pen.Panel(l, r, floor, low, z - 0.038f, SceneryPen.Times(theme.Window, 0.5f), SceneryPen.Times(theme.Window, 0.25f), 0.6f);
        if (kind == "boards") ShopBoards(pen, theme, l, r, floor + 0.02f, top, z, color);
        else if (kind == "grille") Grille(pen, theme, l, r, floor + 0.02f, top, z, trim);
        else for (float y = low; y < top - 0.01f; y += 0.06f)
        {
            pen.Panel(l, r, y, MathF.Min(y + 0.045f, top), z - 0.05f, SceneryPen.Times(color, 0.75f), color);
            pen.Panel(l, r, y - 0.015f, y, z - 0.045f, SceneryPen.Times(color, 0.35f));
        }
        pen.Box(l - 0.06f, r + 0.06f, top, top + 0.13f, z - 0.1f, z, SceneryPen.Times(color, 1.1f), 0.015f);
    }

    /// <summary>Upright, each with its lucky paper, and held by a bar.</summary>
    static void ShopBoards(SceneryPen pen, SceneryTheme theme, float l, float r, float b, float t, float z, Color color)
    {
        int count = Math.Max((int)((r - l) / 0.24f), 3);
        float wide = (r - l) / count;
        for (int i = 0; i < count; i++)
        {
            float left = l + i * wide, middle = left + wide / 2;
            var wood = pen.Vary(color, 0.14f);
            pen.Panel(left + 0.006f, left + wide - 0.006f, b, t, z - 0.05f, SceneryPen.Times(wood, 0.7f), wood);
            if (i % 2 == 1) pen.Corners(new(middle, t - 0.4f, z - 0.053f), new(middle + 0.075f, t - 0.3f, z - 0.053f), new(middle, t - 0.2f, z - 0.053f),
                new(middle - 0.075f, t - 0.3f, z - 0.053f), -Vector3.UnitZ, SceneryPen.Times(theme.Mark, 0.45f), SceneryPen.Times(theme.Mark, 0.6f), 0);
        }
        pen.Box(l - 0.03f, r + 0.03f, b + 0.3f, b + 0.35f, z - 0.075f, z - 0.05f, SceneryPen.Times(color, 0.5f));
    }

    /// <summary>Lozenges of iron, and behind them one lamp that burns all night.</summary>
    static void Grille(SceneryPen pen, SceneryTheme theme, float l, float r, float b, float t, float z, Color trim)
    {
        pen.Panel(l, r, b, t, z - 0.038f, SceneryPen.Times(theme.Window, 0.12f), SceneryPen.Times(theme.Window, 0.34f), 0.6f);
        for (float shelf = b + 0.28f; shelf < t - 0.2f; shelf += 0.26f) pen.Panel(l, r, shelf, shelf + 0.025f, z - 0.039f, SceneryPen.Times(theme.Window, 0.08f));
        var iron = SceneryPen.Times(trim, 0.55f);
        int count = Math.Max((int)MathF.Round((r - l) / 0.16f), 3);
        float step = (r - l) / count, thick = 0.012f;
        for (int i = 0; i <= count; i++) pen.Panel(l + i * step - thick, l + i * step + thick, b, t, z - 0.05f, iron);
        for (int i = 0; i < count; i++)
            for (int row = 0; row < 3; row++)
            {
                float left = l + i * step, low = b + (t - b) * row / 3, high = b + (t - b) * (row + 1) / 3;
                bool up = (i + row) % 2 == 0;
                pen.Corners(new(left, up ? low : high - 0.02f, z - 0.049f), new(left + step, up ? high - 0.02f : low, z - 0.049f),
                    new(left + step, up ? high : low + 0.02f, z - 0.049f), new(left, up ? low + 0.02f : high, z - 0.049f), -Vector3.UnitZ, iron, iron, 0);
            }
    }

    /// <summary>"crate", "stone" or "barrel".</summary>
    internal static void Crate(SceneryPen pen, float left, float right, float bottom, float top, Color color, string style)
    {
        const float Front = -0.36f, Deep = 0.4f;
        float g = 0.006f;
        if (style == "stone")
        {
            pen.Box(left + g, right - g, bottom, top, Front, Deep, color, 0.025f);
            pen.Panel(left + 0.04f, right - 0.04f, top - (top - bottom) * 0.45f, top - (top - bottom) * 0.25f, Front - 0.002f, SceneryPen.Times(color, 0.8f));
            return;
        }
        if (style == "barrel")
        {
            float x = (left + right) / 2, radius = (right - left) / 2 - g;
            pen.To.Paint = color;
            pen.To.Lathe(new(x, bottom, 0),
                [new(radius * 0.94f, 0), new(radius, 0.03f), new(radius * 0.95f, (top - bottom) * 0.33f),
                    new(radius, (top - bottom) * 0.36f), new(radius * 0.95f, (top - bottom) * 0.4f),
                new(radius * 0.95f, (top - bottom) * 0.66f), new(radius, (top - bottom) * 0.7f), new(radius * 0.95f, (top - bottom) * 0.74f),
                new(radius * 0.97f, top - bottom), new(radius * 0.85f, top - bottom), new(0, top - bottom - 0.02f)], 14);
            return;
        }
        float w = MathF.Min(0.05f, (top - bottom) * 0.18f);
        pen.Box(left + g + 0.02f, right - g - 0.02f, bottom + 0.01f, top - 0.01f, Front + 0.02f, Deep, SceneryPen.Times(color, 0.5f));
        int planks = Math.Max((int)((right - left) / 0.1f), 2);
        for (int i = 0; i < planks; i++)
        {
            float a = left + 0.03f + (right - left - 0.06f) * i / planks, b = left + 0.03f + (right - left - 0.06f) * (i + 1) / planks;
            var wood = pen.Vary(color, 0.12f);
            pen.Panel(a + 0.004f, b - 0.004f, bottom + w, top - w, Front + 0.017f, SceneryPen.Times(wood, 0.5f), SceneryPen.Times(wood, 0.7f));
        }
        pen.Box(left + g, right - g, bottom, bottom + w, Front, Deep + 0.01f, SceneryPen.Times(color, 0.9f), 0.008f);
        pen.Box(left + g, right - g, top - w, top, Front, Deep + 0.01f, SceneryPen.Times(color, 1.1f), 0.008f);
        pen.Box(left + g, left + g + w, bottom + w, top - w, Front, Deep + 0.01f, color, 0.008f);
        pen.Box(right - g - w, right - g, bottom + w, top - w, Front, Deep + 0.01f, color, 0.008f);
        pen.Top(left + 0.05f, right - 0.05f, top + 0.001f, Front + 0.05f, Deep - 0.05f, SceneryPen.Times(color, 0.8f), SceneryPen.Times(color, 0.6f));
    }
}
