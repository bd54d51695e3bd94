using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Wide openings in the houses' walls, with a darker hall behind and one light in it: what gives a long wall its depth. They are built as the neighbourhood divides its walls.</summary>
sealed class SceneryPassages(SceneryTheme theme, SceneryPen pen, SceneryOutline shape)
{
    /// <summary>Its middle, half its width, its floor and its highest point.</summary>
    internal readonly record struct Passage(float X, float Half, float Low, float Top);

    /// <summary>So wide are a passage and its pillars from their middle, and so far it is to the next.</summary>
    const float Half = 0.92f, Pillar = 0.15f, Apart = 5.2f;

    /// <summary>How much of it is the arch.</summary>
    const float Rise = 0.36f;

    const int Parts = 10;

    readonly List<Passage> all = [];
    readonly bool isArched = theme.Ribs is not ("timbers" or "girders");

    /// <summary>The wall is open there.</summary>
    internal bool IsOpen(float x, float y) => all.Exists(p => MathF.Abs(p.X - x) < p.Half && y > p.Low && y < p.Top);

    /// <summary>Those that open a stretch of a house's wall between two heights.</summary>
    internal IEnumerable<Passage> Between(float left, float right, float low, float high) =>
        all.Where(p => p.X > left && p.X < right && p.Low < high - 0.05f && p.Top > low + 0.05f);

    /// <summary>Opens a floor of a house where it is walked on and nothing stands or hangs before it; up into the next floor where there is none to walk on.</summary>
    internal void Open(SceneryHouses houses, float left, float right, float low, float top)
    {
        const float Step = 0.2f, Edge = 0.12f, Least = 1.28f, Most = 2.12f;
        if (top < low + Info.FloorHeight - 0.01f) return;
        for (float x = left + Half + Pillar + Edge; x < right - Half - Pillar - Edge; x += Step)
        {
            if (all.Exists(p => MathF.Abs(p.X - x) < Apart && MathF.Abs(p.Low - low) < 0.1f)) continue;
            float from = x - Half - Pillar, to = x + Half + Pillar;
            if (!Fits(low + Least)) continue;
            float high = top > low + Most + 0.4f && shape.CeilingAbove(from, low + 0.3f) > low + Most + 0.3f && shape.CeilingAbove(x, low + 0.3f) > low + Most + 0.3f
                && shape.CeilingAbove(to, low + 0.3f) > low + Most + 0.3f && Fits(low + Most) ? low + Most : low + Least;
            all.Add(new(x, Half, low, high));
            houses.Cover(new(from, low, 0), new(to, high + 0.1f, 0));
            houses.TakeFloor(x, low, Half * 1.8f);

            bool Fits(float high)
            {
                Vector3 start = new(from, low, 0.3f), end = new(to, high, SceneryGround.Back + 1);
                for (float at = from; at <= to; at += (to - from) / 4)
                    if (MathF.Abs(shape.FloorBelow(at, low + 0.2f) - low) > 0.05f || shape.IsSolid(at, low + 0.3f)) return false;
                return shape.IsFree(from, to, low, high) && !shape.HasWall(from, to) && !shape.IsBeyond(from, to) && !shape.HasBrink(start, end)
                    && !shape.HasProp(start, end) && !shape.HasProp(start with { Y = low + 0.7f }, end) && houses.IsPlain(start, end);
            }
        }
    }

    /// <summary>The wall above and beside a passage, as far as this floor has it.</summary>
    internal void Wall(Passage p, float low, float high, float z, Color dark, Color light)
    {
        for (int i = 0; i < Parts; i++)
        {
            Vector2 a = Arch(p, i), b = Arch(p, i + 1);
            if (MathF.Min(a.Y, b.Y) > high - 0.005f) continue;
            pen.Corners(new(a.X, Math.Clamp(a.Y, low, high), z), new(b.X, Math.Clamp(b.Y, low, high), z), new(b.X, high, z), new(a.X, high, z), -Vector3.UnitZ, dark, light, 0);
        }
    }

    /// <summary>From its left spring to its right one.</summary>
    static Vector2 Arch(Passage p, int i, bool arched, float wider = 0)
    {
        float rise = Rise * (p.Top - p.Low), t = -MathF.Cos(i * MathF.PI / Parts);
        float up = arched ? MathF.Sqrt(MathF.Max(1 - t * t, 0)) : MathF.Min((1 - MathF.Abs(t)) / 0.3f, 1) * 0.5f + 0.5f;
        return new(p.X + t * (p.Half + wider), p.Top - rise + up * (rise + wider));
    }

    Vector2 Arch(Passage p, int i, float wider = 0) => Arch(p, i, isArched, wider);

    /// <summary>Pillars and an arch that stand forward, and the hall behind.</summary>
    internal void Draw(Passage p, float z, Color wall, Color trim)
    {
        const float Band = 0.1f, Forward = 0.1f;
        pen.On(MapCombineCheck.strWallName, p.X, p.Low + 0.1f);
        float spring = p.Top - Rise * (p.Top - p.Low) + (isArched ? 0 : Rise * (p.Top - p.Low) * 0.5f);
        Color stone = Color.Blend(wall, trim, 0.45f);
        foreach (int way in new[] { -1, 1 })
        {
            float x = p.X + way * (p.Half + Pillar / 2);
            pen.Box(x - Pillar / 2, x + Pillar / 2, p.Low, spring, z - Forward, z, stone, 0.015f);
            pen.Box(x - Pillar / 2 - 0.03f, x + Pillar / 2 + 0.03f, p.Low, p.Low + 0.14f, z - Forward - 0.03f, z, SceneryPen.Times(stone, 0.7f), 0.01f);
            pen.Box(x - Pillar / 2 - 0.03f, x + Pillar / 2 + 0.03f, spring - 0.05f, spring + 0.03f, z - Forward - 0.03f, z, SceneryPen.Times(stone, 1.2f), 0.01f);
        }
        for (int i = 0; i < Parts; i++)
        {
            Vector2 a = Arch(p, i), b = Arch(p, i + 1), c = Arch(p, i + 1, Band), d = Arch(p, i, Band);
            float light = 0.85f + 0.3f * i / Parts;
            pen.Corners(new(a, z - 0.05f), new(b, z - 0.05f), new(c, z - 0.05f), new(d, z - 0.05f), -Vector3.UnitZ, SceneryPen.Times(stone, light * 0.8f), SceneryPen.Times(stone, light * 1.15f), 0);
        }
        Hall(p, z, wall);
    }

    /// <summary>Farther back, in another colour of the place and darker than the wall, with a light at its end: a doorway, a window, or stairs that somebody has left lit. One thing of the street stands before it.</summary>
    void Hall(Passage p, float z, Color wall)
    {
        // in a street the mist would lie farther back
        float deep = theme.BaysApart > 0 ? 0.5f : 0.85f, back = z + deep, left = p.X - p.Half, right = p.X + p.Half, high = p.Top - p.Low;
        int turn = all.IndexOf(p), kind = (turn + Info.GetFloorNum(p.Low + 0.1f)) % 3;
        Color stone = Color.Blend(theme.Masses[turn % theme.Masses.Length], wall, 0.3f), dark = SceneryPen.Times(stone, 0.42f), floor = SceneryPen.Times(theme.Pave, 0.55f),
            light = kind == 1 ? theme.Window : theme.Lamp;
        // it comes from far, and has more of its colour for it
        light = Color.Blend(light, new(light.R * light.R, light.G * light.G, light.B * light.B), 0.6f);
        pen.Panel(left, right, p.Low, p.Top + 0.15f, back, SceneryPen.Times(dark, 1.4f), SceneryPen.Times(dark, 0.6f));
        pen.Top(left, right, p.Low + 0.004f, z - 0.02f, back, floor, SceneryPen.Times(floor, 0.7f));
        pen.Side(left, p.Low, p.Top + 0.1f, z, back, 1, dark, SceneryPen.Times(dark, 0.5f));
        pen.Side(right, p.Low, p.Top + 0.1f, z, back, -1, dark, SceneryPen.Times(dark, 0.5f));
        Passage next = kind switch
        {
            0 => new(p.X + 0.3f, 0.36f, p.Low, p.Low + high * 0.74f),
            1 => new(p.X - 0.24f, 0.4f, p.Low + high * 0.3f, p.Low + high * 0.8f),
            _ => new(p.X - 0.2f, 0.48f, p.Low, p.Low + high * 0.78f)
        };
        float middle = (next.Low + next.Top) / 2;
        Fill(next with { Half = next.Half + 0.07f, Top = next.Top + 0.07f, Low = kind == 1 ? next.Low - 0.07f : next.Low }, back - 0.01f, SceneryPen.Times(stone, 0.6f), SceneryPen.Times(stone, 0.85f), 0);
        Fill(next, back - 0.02f, SceneryPen.Times(light, 0.62f), SceneryPen.Times(light, 0.26f), 0.7f);
        switch (kind)
        {
            case 0:
                // one door behind the other
                Passage last = next with { X = next.X + 0.05f, Half = next.Half * 0.52f, Top = next.Low + (next.Top - next.Low) * 0.68f };
                Fill(last with { Half = last.Half + 0.05f, Top = last.Top + 0.05f }, back - 0.025f, SceneryPen.Times(light, 0.16f), SceneryPen.Times(light, 0.1f), 0.5f);
                Fill(last, back - 0.03f, SceneryPen.Times(light, 0.9f), SceneryPen.Times(light, 0.55f), 0.8f);
                break;
            case 1:
                pen.Put(theme.Sill, new(next.X + 0.12f, next.Low, back - 0.03f), scale: 1.6f, tint: SceneryPen.Times(light, 0.12f));
                pen.Panel(next.X - 0.014f, next.X + 0.014f, next.Low, next.Top, back - 0.04f, dark);
                pen.Panel(next.X - next.Half, next.X + next.Half, middle + 0.08f, middle + 0.108f, back - 0.04f, dark);
                break;
            default:
                for (int i = 0; i < 5; i++)
                    pen.Panel(next.X - next.Half + i * 0.19f, next.X + next.Half, next.Low + i * high * 0.09f, next.Low + (i + 1) * high * 0.09f, back - 0.03f - 0.001f * i, SceneryPen.Times(stone, 0.3f), SceneryPen.Times(stone, 0.55f));
                break;
        }
        pen.To.Paint = SceneryPen.Times(light, 0.55f);
        pen.To.Halo(new(next.X, middle, back - 0.1f), high * 0.7f, 0.4f);
        Shadow(p.X + (kind == 0 ? -0.36f : 0.42f), p, z + deep / 2, turn, SceneryPen.Times(stone, 0.5f));
    }

    /// <summary>What stands at the houses there stands in the hall as well, dark before its light.</summary>
    void Shadow(float x, Passage p, float z, int turn, Color tint)
    {
        const float Wide = 0.8f, High = 1.1f;
        for (int i = 0; i < theme.Feet.Count; i++)
        {
            var thing = theme.Feet[(turn + i) % theme.Feet.Count];
            if (Meshes.Find(thing.Mesh) is not { } mesh || mesh.High.X - mesh.Low.X > Wide || mesh.High.Y - mesh.Low.Y > High || mesh.High.Y < 0.4f || thing.Height > 0) continue;
            pen.Put(thing.Mesh, new(x, p.Low, z), tint: tint);
            return;
        }
    }

    void Fill(Passage p, float z, Color low, Color high, float glow)
    {
        for (int i = 0; i < Parts; i++)
        {
            Vector2 a = Arch(p, i), b = Arch(p, i + 1);
            pen.Corners(new(a.X, p.Low, z), new(b.X, p.Low, z), new(b, z), new(a, z), -Vector3.UnitZ, low, high, glow);
        }
    }
}
