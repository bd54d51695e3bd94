using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Wide openings in the houses' walls, with a darker hall behind and one light in it: what gives a long wall its depth. They are built as the neighbourhood divides its walls.</summary>
sealed class SceneryPassages(SceneryTheme theme, SceneryPen pen, SceneryOutline shape)
{
    /// <summary>Its middle, half its width, its floor and its highest point, and which of the place's doors is at its end.</summary>
    internal readonly record struct Passage(float X, float Half, float Low, float Top, int Way);

    /// <summary>So wide are a passage and its pillars from their middle, and so far it is to the next.</summary>
    const float Half = 0.92f, Pillar = 0.15f, Apart = 5.2f;

    static readonly float[] cracked = [0, 0.62f, 0.42f, 0.9f, 0.66f, 1, 0.74f, 0.92f, 0.46f, 0.58f, 0];

    /// <summary>How an opening ends above: how much of it that takes, of how many pieces it is, and how far up it is there, from its left end (-1) to its right one (1).</summary>
    static readonly Dictionary<string, (float Rise, int Parts, Func<float, float> Up)> heads = new()
    {
        ["round"] = (0.36f, 22, t => MathF.Sqrt(MathF.Max(1 - t * t, 0))),
        ["braced"] = (0.36f, 10, t => MathF.Min((1 - MathF.Abs(t)) / 0.3f, 1) * 0.5f + 0.5f),
        ["square"] = (0.06f, 10, t => MathF.Min((1 - MathF.Abs(t)) / 0.06f, 1)),
        ["hazard"] = (0.16f, 10, t => MathF.Min((1 - MathF.Abs(t)) / 0.18f, 1)),
        ["gable"] = (0.34f, 10, t => 1 - MathF.Abs(t)),
        ["torn"] = (0.42f, 10, t => cracked[Math.Clamp((int)MathF.Round(MathF.Acos(-t) / MathF.PI * (cracked.Length - 1)), 0, cracked.Length - 1)])
    };

    internal static readonly string[] Kinds = [.. heads.Keys];

    readonly List<Passage> all = [];
    readonly (float Rise, int Parts, Func<float, float> Up) head = heads[theme.Way];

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
            all.Add(new(x, Half, low, high, NextWay(x)));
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

    /// <summary>By turns, and none beside or above its like as long as there is another.</summary>
    int NextWay(float x)
    {
        foreach (float near in new[] { 1.5f, 0.5f })
            for (int i = all.Count; i < all.Count + theme.Ways.Count; i++)
                if (!all.Exists(p => p.Way == i % theme.Ways.Count && MathF.Abs(p.X - x) < Apart * near)) return i % theme.Ways.Count;
        return all.Count % theme.Ways.Count;
    }

    /// <summary>The wall above and beside a passage, as far as this floor has it.</summary>
    internal void Wall(Passage p, float low, float high, float z, Color dark, Color light)
    {
        for (int i = 0; i < head.Parts; i++)
        {
            Vector2 a = Arch(p, i), b = Arch(p, i + 1);
            if (MathF.Min(a.Y, b.Y) > high - 0.005f) continue;
            pen.Corners(new(a.X, Math.Clamp(a.Y, low, high), z), new(b.X, Math.Clamp(b.Y, low, high), z), new(b.X, high, z), new(a.X, high, z), -Vector3.UnitZ, dark, light, 0);
        }
    }

    /// <summary>From its left spring to its right one.</summary>
    Vector2 Arch(Passage p, int i, float wider = 0)
    {
        float rise = head.Rise * (p.Top - p.Low), t = -MathF.Cos(i * MathF.PI / head.Parts);
        return new(p.X + t * (p.Half + wider), p.Top - rise + head.Up(t) * rise + wider * MathF.Min(head.Up(t) * 3, 1));
    }

    /// <summary>Pillars and an arch that stand forward, and the hall behind. What is dangerous is striped, and snow lies on what is out of doors.</summary>
    void Frame(Passage p, float z, Color stone)
    {
        const float Band = 0.1f, Forward = 0.1f, Snow = 0.045f;
        float spring = Arch(p, 0).Y;
        Color[] stripes = theme.Burns ? [SceneryPen.Times(theme.Heat, 0.5f), SceneryPen.Times(theme.Heat, 0.2f)]
            : theme.Way == "hazard" ? [SceneryPen.Times(theme.Mark, 0.62f), new(0.07f, 0.08f, 0.1f)] : [stone];
        foreach (int way in new[] { -1, 1 })
        {
            float x = p.X + way * (p.Half + Pillar / 2), left = x - Pillar / 2, right = x + Pillar / 2;
            pen.Box(left, right, p.Low, spring, z - Forward, z, stone, 0.015f);
            pen.Box(left - 0.03f, right + 0.03f, p.Low, p.Low + 0.14f, z - Forward - 0.03f, z, SceneryPen.Times(stone, 0.7f), 0.01f);
            if (stripes.Length == 1) pen.Box(left - 0.03f, right + 0.03f, spring - 0.05f, spring + 0.03f, z - Forward - 0.03f, z, SceneryPen.Times(stone, 1.2f), 0.01f);
            else if (!theme.Burns)
                for (float y = p.Low + 0.16f; y + 0.1f < spring; y += 0.2f)
                    for (int i = 0; i < 2; i++)
                        pen.Corners(new(left, y + i * 0.1f, z - Forward - 0.004f), new(right, y + i * 0.1f, z - Forward - 0.004f), new(right, MathF.Min(y + i * 0.1f + 0.1f, spring), z - Forward - 0.004f),
                            new(left, MathF.Min(y + i * 0.1f + 0.1f, spring), z - Forward - 0.004f), -Vector3.UnitZ, stripes[i], stripes[i], 0);
        }
        for (int i = 0; i < head.Parts; i++)
        {
            float light = 0.85f + 0.3f * i / head.Parts;
            Color color = stripes[i % stripes.Length];
            Ring(0, Band, SceneryPen.Times(color, light * 0.8f), SceneryPen.Times(color, light * 1.15f), theme.Burns ? 0.5f : 0);
            if (theme.Edge == "snow" && i > 0 && i < head.Parts - 1) Ring(Band, Band + Snow, new(0.5f, 0.56f, 0.68f), new(0.72f, 0.78f, 0.9f), 0);

            void Ring(float from, float to, Color low, Color high, float glow) =>
                pen.Corners(new(Arch(p, i, from), z - 0.05f), new(Arch(p, i + 1, from), z - 0.05f), new(Arch(p, i + 1, to), z - 0.05f), new(Arch(p, i, to), z - 0.05f), -Vector3.UnitZ, low, high, glow);
        }
    }

    internal void Draw(Passage p, float z, Color wall, Color trim)
    {
        pen.On(MapCombineCheck.strWallName, p.X, p.Low + 0.1f);
        Frame(p, z, Color.Blend(wall, trim, 0.45f));
        Hall(p, z, wall);
    }

    /// <summary>Farther back, in another colour of the place and darker than the wall, with one of its doors at the end, behind which somebody has left the light on. One thing of the street stands before it.</summary>
    void Hall(Passage p, float z, Color wall)
    {
        // in a street the mist would lie farther back
        const float Least = 1.28f, Largest = 1.4f, Aside = 0.22f;
        float deep = theme.BaysApart > 0 ? 0.5f : 0.85f, back = z + deep, left = p.X - p.Half, right = p.X + p.Half, high = p.Top - p.Low;
        int turn = all.IndexOf(p), way = turn % 2 == 0 ? 1 : -1;
        Color stone = Color.Blend(theme.Masses[turn % theme.Masses.Length], wall, 0.3f), dark = SceneryPen.Times(stone, 0.42f), floor = SceneryPen.Times(theme.Pave, 0.55f),
            light = p.Way == 1 ? theme.Window : theme.Lamp;
        // it comes from far, and has more of its colour for it
        light = Color.Blend(light, new(light.R * light.R, light.G * light.G, light.B * light.B), 0.6f);
        pen.Panel(left, right, p.Low, p.Top + 0.15f, back, SceneryPen.Times(dark, 1.4f), SceneryPen.Times(dark, 0.6f));
        pen.Top(left, right, p.Low + 0.004f, z - 0.02f, back, floor, SceneryPen.Times(floor, 0.7f));
        pen.Side(left, p.Low, p.Top + 0.1f, z, back, 1, dark, SceneryPen.Times(dark, 0.5f));
        pen.Side(right, p.Low, p.Top + 0.1f, z, back, -1, dark, SceneryPen.Times(dark, 0.5f));
        float x = p.X + way * Aside, size = Math.Clamp(high / Least, 1, Largest);
        pen.Put(theme.Ways[p.Way], new(x, p.Low, back - 0.02f), scale: size, tint: SceneryPen.Times(light, 0.72f));
        pen.To.Paint = SceneryPen.Times(light, 0.55f);
        pen.To.Halo(new(x, p.Low + 0.5f * size, back - 0.1f), high * 0.7f, 0.4f);
        Shadow(p.X - way * 0.5f, p, z + deep / 2, turn, SceneryPen.Times(stone, 0.5f));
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
}
