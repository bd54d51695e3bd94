using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The town behind the houses, row by row into the fog, and what lies at anchor.</summary>
sealed partial class SceneryFar(StagePlan plan, SceneryTheme theme, SceneryPen pen)
{
    /// <summary>Roofs of a row that climbs a slope, one above the other and each farther away: from every floor one looks over some of them.</summary>
    const float Climb = 1.15f, Behind = 0.7f, Lowest = 0.66f;

    /// <summary>What lies in haze has its colour from there and not from the lamps of the street: it shines by itself, and is painted so much darker for it. By this value the shader knows what sinks back in a fight.</summary>
    const float Dusk = 0.9f, Dim = 0.61f;

    /// <summary>How bright that is which looks away from the moon.</summary>
    const float Turned = 0.58f;

    /// <summary>And how bright what looks at it; how far a wall sinks into the haze of its lane.</summary>
    const float Lit = 1.2f, Sunk = 0.3f;

    /// <summary>How much of the colours of the street's own houses is left there.</summary>
    const float Paint = 0.6f;

    Color haze, edge;

    /// <summary>The light of the lanes between two rows, in which the farther one stands.</summary>
    Color glimmer;
    bool snow;

    internal void Draw()
    {
        var air = new Atmosphere();
        theme.SetAir(air);
        if (plan.Hell) SceneryHell.SetAir(air, theme);
        snow = air.Snow > 0;
        haze = SceneryPen.Times(plan.FogColor == Color.White ? air.Fog : plan.FogColor, Dim);
        // before a burning sky a town is a dark shape in its place's other colour
        if (plan.Hell) haze = Color.Blend(haze, SceneryPen.Times(theme.Cold, 0.4f), 0.6f);
        glimmer = SceneryPen.Times(Color.Blend(haze, SceneryPen.Times(theme.Window, Dim), 0.16f), snow ? 0.93f : 1.25f);
        if (air.Dusk.A > 0) glimmer = Color.Blend(haze, SceneryPen.Times(air.Dusk, Dim), plan.Hell ? 0.2f : 0.45f);
        edge = SceneryPen.Times(Color.Blend(haze, SceneryPen.Times(snow ? theme.Kerb : air.Rim, Dim), snow ? 0.66f : 0.4f), snow ? 1.15f : 1);
        float high = plan.Boxes.Count > 0 ? plan.Boxes.Where(b => b.What != StageBox.Kind.Wall).Max(b => b.Top) * 0.5f : 0, hidden = 0;
        foreach (var row in theme.Fars)
        {
            if (row.Shape is "house" or "gable" or "eaves" or "shed")
            {
                Town(row, high, hidden);
                hidden += Climb;
                continue;
            }
            // the farther away, the more of it the viewer sees
            float wider = row.Depth * 0.4f;
            for (float x = plan.Left - 4 - wider; x < plan.Right + 4 + wider;)
            {
                float wide = pen.Between(row.Wide), top = pen.Between(row.Tall) + high;
                pen.On(MapCombineCheck.strBgBack, x + wide / 2, 0);
                if (row.Shape == "hill") Hill(row, x, x + wide, top);
                else if (row.Shape == "tree") Tree(row, x + wide / 2, wide, top);
                else Front(row, x, x + wide, -4, top, row.Depth + pen.Between(0, 0.5f), row.Color, SceneryPen.Times(row.Color, 0.8f), 0);
                x += wide * (row.Shape == "hill" ? 0.6f : row.Shape == "wall" ? 1 : pen.Between(0.95f, 1.6f));
            }
        }
        foreach (var thing in theme.Afloat)
        {
            // a whole row isn't turned round, or its last tent would stand beside its neighbour's like one
            bool isRow = Meshes.Find(thing.Mesh) is { } mesh && mesh.High.X - mesh.Low.X > thing.Every * 0.7f && thing.Every > 8;
            for (float x = plan.Left - 4 + pen.Next() * thing.Every; x < plan.Right + 6; x += thing.Every * pen.Between(0.8f, 1.25f))
            {
                pen.On(MapCombineCheck.strBgBack, x, 0);
                pen.Put(plan.Hell ? SceneryHell.Look(thing.Mesh) : thing.Mesh, new(x, thing.Height, thing.Depth), pen.Chance(0.5f) && !isRow ? 180 : 0, pen.Between(0.9f, 1.1f));
            }
        }
    }

    void Town(SceneryTheme.Far row, float high, float hidden)
    {
        float wider = row.Depth * 0.4f, dip = 0.32f / (1 + high);
        for (int step = 0; step < 7; step++)
        {
            float roofs = Lowest + hidden + step * Climb;
            for (float x = plan.Left - 4 - wider; x < plan.Right + 4 + wider;)
            {
                float wide = pen.Between(row.Wide), left = x, right = x + wide, middle = x + wide / 2;
                // a roof that stood in its neighbour's would cross it with its edge
                x += wide + pen.Between(0.05f, 0.3f);
                // the sky comes down between its hills, but who stands high has roofs before him everywhere
                float crest = (high + row.Tall.Y) * (1 - dip + dip * MathF.Sin(middle * 0.42f + row.Depth));
                if (step > 0 && roofs > crest) continue;
                pen.On(MapCombineCheck.strBgBack, middle, 0);
                float top = roofs + pen.Between(-0.35f, 0.4f), z = row.Depth + step * Behind + pen.Between(0, 0.4f);
                float far = Math.Clamp(0.16f * (z - row.Depth) + 0.06f * (row.Depth - 4), 0, 0.75f);
                // plaster and brick of this town, as far as the night leaves them
                var wall = theme.Houses.Count > 0 ? Color.Blend(row.Color, pen.Pick(pen.Pick(theme.Houses).Paint), Paint * (1 - far)) : row.Color;
                var color = pen.Vary(Color.Blend(SceneryPen.Times(wall, Dim * (snow ? 0.8f : 1)), haze, far), 0.12f);
                // the nearest stand on the ground, and sink into the haze that lies there
                float lane = MathF.Max(roofs - Climb - 0.2f, -0.15f), corner = right - wide * (0.2f + 0.16f * MathF.Abs(MathF.Sin(9 * left)));
                var lit = SceneryPen.Times(color, Lit);
                // a wall keeps an edge down to where it stands
                var foot = Color.Blend(lit, lane < 0 ? haze : glimmer, Sunk);
                pen.Panel(left, right, lane - (step == 0 ? 3 : 1.5f), lane, z, foot, Dusk);
                Front(row, left, right, lane, top, z, lit, foot, Dusk);
                if (step == 0 && lane < 0) Foot(left, x, lit);
                // it stands at an angle: one side is turned away from the moon
                pen.Panel(corner, right, lane, top, z - 0.005f, SceneryPen.Times(foot, 0.72f), SceneryPen.Times(color, Turned), Dusk);
                Roof(row.Shape, new(left, right, corner, top, z, color, Color.Blend(edge, haze, MathF.Min(far * 1.1f, 0.85f))));
                if (roofs + Climb > crest) Crown(pen.Between(left + wide * 0.25f, right - wide * 0.25f), top, z, color);
            }
        }
    }

    /// <summary>A wall with its windows: dark under the roof, and lighter where it sinks into the haze of the lanes.</summary>
    void Front(SceneryTheme.Far row, float left, float right, float bottom, float top, float z, Color high, Color low, float glow)
    {
        pen.Panel(left, right, bottom, top, z, low, high, glow);
        float step = 0.42f + row.Depth * 0.02f, size = step * 0.45f, home = pen.Between(0, 6);
        // the nearer, the more of them are at home: lights lead the eye from roof to roof. They are lit in groups, as rooms are
        float dark = MathF.Cos(MathF.PI * (z < 6.5f ? MathF.Max(row.Lit, 0.6f) : row.Lit));
        for (float y = top - step * 0.8f; y > MathF.Max(bottom + size * 0.8f, -0.8f); y -= step * 1.25f)
            for (float x = left + step * 0.6f; x < right - step * 0.5f; x += step)
            {
                bool lit = MathF.Sin(home + 2.1f * x + 1.3f * y) > dark;
                if (!lit && !pen.Chance(0.5f)) continue;
                var light = pen.Chance(0.75f) || plan.Hell ? theme.Window : new Color(0.55f, 0.8f, 0.95f);
                pen.Panel(x - size / 2, x + size / 2, y - size * 0.6f, y + size * 0.6f, z - 0.01f,
                    lit ? Shine(light, z) : SceneryPen.Times(high, 0.75f), lit ? 0.8f : glow);
                if (z > 7) continue;
                pen.Panel(x - size * 0.62f, x + size * 0.62f, y - size * 0.6f - 0.03f, y - size * 0.6f, z - 0.02f, SceneryPen.Times(edge, snow ? 1.15f : 0.9f), glow);
                if (!lit) continue;
                // near enough to see the bars, and that somebody has drawn a curtain
                var frame = SceneryPen.Times(light, 0.3f);
                pen.Panel(x - 0.009f, x + 0.009f, y - size * 0.6f, y + size * 0.6f, z - 0.02f, frame);
                pen.Panel(x - size / 2, x + size / 2, y + size * 0.1f, y + size * 0.1f + 0.016f, z - 0.02f, frame);
                if (pen.Chance(0.3f))
                    pen.Panel(x - size / 2, pen.Chance(0.5f) ? x + size / 2 : x, y + size * 0.1f,
                        y + size * 0.6f, z - 0.015f, SceneryPen.Times(light, 0.45f), 0.5f);
            }
    }

    static Color Shine(Color light, float z) => SceneryPen.Times(light, MathF.Max(0.93f - z * 0.055f, 0.28f));

    /// <summary>Where the town begins, behind the open ground of the street: a low wall without a hole, so that nobody sees where that ground ends,
    /// and before it by turns a hedge or a bank of snow, what was stacked there, or the posts of a garden.</summary>
    void Foot(float left, float right, Color color)
    {
        const float Z = SceneryGround.Back + 1.9f, High = 0.27f, Post = 0.1f;
        Color low = SceneryPen.Times(color, 0.5f), high = SceneryPen.Times(color, 0.74f), light = SceneryPen.Times(edge, 1.1f);
        float cap = snow ? 0.07f : 0.035f;
        pen.Panel(left, right, -0.02f, High, Z, low, high, Dusk);
        pen.Panel(left, right, High, High + cap, Z - 0.01f, edge, light, Dusk);
        Drift(left, right, Z - 0.25f);
        float choice = pen.Next();
        if (choice < 0.5f) Bank(left - 0.15f, right + 0.1f, Z - 0.1f, pen.Between(0.3f, 0.46f));
        else if (choice < 0.75f) Stack(pen.Between(left, MathF.Max(right - 1, left)), Z - 0.1f);
        else
            for (float x = left; x < right - Post; x += 0.62f)
            {
                pen.Panel(x, x + Post, -0.02f, High + 0.16f, Z - 0.02f, low, high, Dusk);
                pen.Panel(x - 0.025f, x + Post + 0.025f, High + 0.16f, High + 0.16f + cap, Z - 0.03f, edge, light, Dusk);
            }
    }

    /// <summary>The ground rises a little toward that wall, here more than there, or it would end there in a straight line. It has the ground's colour and light, so that nobody sees where it begins.</summary>
    void Drift(float left, float right, float z)
    {
        const float Step = 0.35f;
        var ground = SceneryPen.Times(theme.Pave, 0.5f);
        // as the ground's, but so that one knows which of its sides is seen
        Vector3 up = new(0, 1, -0.02f);
        for (float x = left; x < right; x += Step)
        {
            float end = MathF.Min(x + Step, right);
            pen.Corners(new(x, -0.01f, z), new(end, -0.01f, z), new(end, Rise(end), z), new(x, Rise(x), z), up, ground, ground, 0);
        }

        static float Rise(float x) => 0.14f + 0.06f * MathF.Sin(1.9f * x) + 0.035f * MathF.Sin(4.3f * x + 1);
    }

    /// <summary>Snow that was shovelled aside, or a hedge: round lumps, each lighter on top.</summary>
    void Bank(float left, float right, float z, float high)
    {
        const int Pieces = 8;
        Color leaves = plan.Hell ? SceneryPen.Times(edge, 0.5f) : Color.Blend(haze, new(0.1f, 0.2f, 0.1f), 0.5f), low = snow ? SceneryPen.Times(edge, 0.72f) : SceneryPen.Times(leaves, 0.55f), top = snow ? SceneryPen.Times(edge, 1.2f) : SceneryPen.Times(leaves, 1.25f);
        float lumps = snow ? 1.5f : 3.5f, start = pen.Between(0, 3);
        for (int i = 0; i < Pieces; i++)
        {
            float a = (float)i / Pieces, b = (float)(i + 1) / Pieces;
            pen.Corners(new(left + (right - left) * a, -0.02f, z), new(left + (right - left) * b, -0.02f, z), new(left + (right - left) * b, Crest(b), z), new(left + (right - left) * a, Crest(a), z),
                -Vector3.UnitZ, low, top, Dusk);
        }

        float Crest(float along) => high * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(along, 0, 1)) + 0.0001f, 0.35f) * (0.84f + 0.16f * MathF.Abs(MathF.Sin(start + along * lumps * MathF.PI)));
    }

    /// <summary>Two crates, or a third on them.</summary>
    void Stack(float x, float z)
    {
        const float Size = 0.3f, Frame = 0.035f;
        var wood = Color.Blend(SceneryPen.Times(pen.Pick(theme.Blocks), Dim), haze, plan.Hell ? 0.7f : 0.35f);
        ReadOnlySpan<Vector2> places = [new(0, 0), new(0.34f, 0), new(0.13f, Size)];
        foreach (var at in places[..(pen.Chance(0.5f) ? 2 : 3)])
        {
            float left = x + at.X, low = at.Y - 0.02f;
            pen.Panel(left, left + Size, low, low + Size, z, SceneryPen.Times(wood, 0.7f), wood, Dusk);
            pen.Panel(left + Frame, left + Size - Frame, low + Frame, low + Size - Frame, z - 0.005f, SceneryPen.Times(wood, 0.45f), SceneryPen.Times(wood, 0.7f), Dusk);
            if (snow) pen.Panel(left - 0.01f, left + Size + 0.01f, low + Size - 0.02f, low + Size + 0.04f, z - 0.01f, edge, SceneryPen.Times(edge, 1.15f), Dusk);
        }
    }

    void Hill(SceneryTheme.Far row, float left, float right, float top)
    {
        const int Steps = 18;
        float z = row.Depth + pen.Between(0, 0.5f);
        for (int i = 0; i < Steps; i++)
        {
            float a = Along(i), b = Along(i + 1);
            pen.Corners(new(left + (right - left) * a, -4, z), new(left + (right - left) * b, -4, z),
                new(left + (right - left) * b, Crest(b), z), new(left + (right - left) * a, Crest(a), z),
                -Vector3.UnitZ, SceneryPen.Times(row.Color, 0.7f), SceneryPen.Times(row.Color, Blend.Lerp(1.2f, Turned, a)), 0);
        }

        // closer where it is steep
        float Along(int i) => 0.5f - 0.5f * MathF.Cos(i * MathF.PI / Steps);

        // broad, or the sky between two of them would be a wedge
        float Crest(float along) => top * MathF.Pow(MathF.Max(MathF.Sin(along * MathF.PI), 0), 0.4f);
    }

    void Tree(SceneryTheme.Far row, float x, float wide, float top)
    {
        float z = row.Depth + pen.Between(0, 0.6f);
        var color = pen.Vary(row.Color, 0.15f);
        pen.Tube(new(x, -3, z), new(x, top * 0.6f, z), 0.07f + row.Depth * 0.01f, SceneryPen.Times(color, 0.6f), 5);
        for (int i = 0; i < 8; i++)
        {
            pen.To.Paint = pen.Vary(color, 0.12f);
            pen.To.Disc(new(x + pen.Between(-0.24f, 0.24f) * wide, top - wide * pen.Between(0.2f, 0.5f), z + pen.Between(-0.1f, 0.2f)),
                new(wide * 0.24f, wide * 0.2f), round: 0.9f);
        }
    }
}
