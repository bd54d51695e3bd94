using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The town behind the houses, row by row into the fog, what lies at anchor, and black shapes that pass close before the viewer.</summary>
sealed class SceneryFar(StagePlan plan, SceneryTheme theme, SceneryPen pen)
{
    internal void Draw()
    {
        foreach (var row in theme.Fars)
        {
            // the farther away, the more of it the viewer sees
            float wider = row.Depth * 0.4f, high = plan.Boxes.Count > 0 ? plan.Boxes.Where(b => b.What != StageBox.Kind.Wall).Max(b => b.Top) : 0;
            for (float x = plan.Left - 4 - wider; x < plan.Right + 4 + wider;)
            {
                float wide = pen.Between(row.Wide), top = pen.Between(row.Tall) + high * 0.5f;
                pen.On(MapCombineCheck.strBgBack, x + wide / 2, 0);
                if (row.Shape == "hill") Hill(row, x, x + wide, top);
                else if (row.Shape == "tree") Tree(row, x + wide / 2, wide, top);
                else House(row, x, x + wide, top);
                x += wide * (row.Shape == "hill" ? 0.6f : pen.Between(0.95f, row.Shape == "house" ? 1.15f : 1.6f));
            }
        }
        foreach (var thing in theme.Afloat)
            for (float x = plan.Left - 4 + pen.Next() * thing.Every; x < plan.Right + 6; x += thing.Every * pen.Between(0.8f, 1.25f))
            {
                pen.On(MapCombineCheck.strBgBack, x, 0);
                pen.Put(thing.Mesh, new(x, thing.Height, thing.Depth), pen.Chance(0.5f) ? 180 : 0, pen.Between(0.9f, 1.1f));
            }
        foreach (var thing in theme.Near)
            for (float x = plan.Left - 2 + pen.Next() * thing.Every; x < plan.Right + 3; x += thing.Every * pen.Between(0.7f, 1.4f))
            {
                pen.On(MapCombineCheck.strNearObj, x, 0);
                pen.Put(thing.Mesh, new(x, thing.Height, thing.Depth), 0, pen.Between(0.85f, 1.15f), new Color(0.05f, 0.06f, 0.09f));
            }
    }

    void House(SceneryTheme.Far row, float left, float right, float top)
    {
        float z = row.Depth + pen.Between(0, 0.5f);
        var color = pen.Vary(row.Color, 0.1f);
        pen.Panel(left, right, -4, top, z, SceneryPen.Times(color, 0.8f), color);
        pen.Side(left, -4, top, z, z + 1.5f, -1, SceneryPen.Times(color, 0.5f), SceneryPen.Times(color, 0.7f));
        pen.Side(right, -4, top, z, z + 1.5f, 1, SceneryPen.Times(color, 0.5f), SceneryPen.Times(color, 0.7f));
        float step = 0.42f + row.Depth * 0.02f, size = step * 0.45f;
        for (float y = -0.6f; y < top - step; y += step * 1.25f)
            for (float x = left + step * 0.6f; x < right - step * 0.5f; x += step)
            {
                bool lit = pen.Chance(row.Lit);
                if (!lit && !pen.Chance(0.5f)) continue;
                var light = pen.Chance(0.75f) ? theme.Window : new Color(0.55f, 0.8f, 0.95f);
                pen.Panel(x - size / 2, x + size / 2, y - size * 0.6f, y + size * 0.6f, z - 0.01f, lit
                    ? SceneryPen.Times(light, 0.62f)
                    : SceneryPen.Times(color, 0.6f), lit ? 0.8f : 0);
                if (!lit || row.Depth > 6) continue;
                // near enough to see the bars, and that somebody has drawn a curtain
                var frame = SceneryPen.Times(light, 0.3f);
                pen.Panel(x - 0.009f, x + 0.009f, y - size * 0.6f, y + size * 0.6f, z - 0.02f, frame);
                pen.Panel(x - size / 2, x + size / 2, y + size * 0.1f, y + size * 0.1f + 0.016f, z - 0.02f, frame);
                if (pen.Chance(0.5f))
                    pen.Panel(x - size / 2, pen.Chance(0.5f) ? x + size / 2 : x, y + size * 0.1f,
                        y + size * 0.6f, z - 0.015f, SceneryPen.Times(light, 0.45f), 0.5f);
            }
        float middle = pen.Between(left + (right - left) * 0.25f, right - (right - left) * 0.25f);
        switch ((int)(pen.Next() * 5))
        {
            case 0:   // a water tank on legs
                pen.Box(middle - 0.22f, middle + 0.22f, top + 0.3f, top + 0.75f, z, z + 0.4f, SceneryPen.Times(color, 0.9f), 0.05f);
                pen.To.Lathe(new(middle, top + 0.75f, z + 0.2f), [new(0.3f, 0), new(0, 0.2f)], 8);
                foreach (float leg in new[] { -0.17f, 0.17f })
                    pen.Box(middle + leg - 0.02f, middle + leg + 0.02f, top, top + 0.3f, z + 0.1f, z + 0.15f, SceneryPen.Times(color, 0.7f));
                break;
            case 1:
                pen.Box(middle - 0.35f, middle + 0.3f, top, top + 0.4f, z + 0.1f, z + 0.8f, SceneryPen.Times(color, 0.95f));
                break;
            case 2:   // a mast with its red light
                pen.Box(middle - 0.015f, middle + 0.015f, top, top + 1.1f, z + 0.1f, z + 0.13f, SceneryPen.Times(color, 0.8f));
                pen.Panel(middle - 0.035f, middle + 0.035f, top + 1.08f, top + 1.15f, z + 0.08f, new(0.95f, 0.25f, 0.2f), 1);
                pen.To.Paint = new(0.8f, 0.15f, 0.1f);
                pen.To.Halo(new(middle, top + 1.1f, z), 0.35f, 0.5f);
                break;
            case 3:
                pen.Corners(new(left, top, z), new(right, top, z), new(right - (right - left) * 0.25f, top + 0.5f, z + 0.3f),
                    new(left + (right - left) * 0.25f, top + 0.5f, z + 0.3f), -Vector3.UnitZ, color, SceneryPen.Times(color, 0.8f), 0);
                break;
        }
    }

    void Hill(SceneryTheme.Far row, float left, float right, float top)
    {
        const int Steps = 10;
        float z = row.Depth + pen.Between(0, 0.5f);
        for (int i = 0; i < Steps; i++)
        {
            float a = i / (float)Steps, b = (i + 1) / (float)Steps;
            pen.Corners(new(left + (right - left) * a, -4, z), new(left + (right - left) * b, -4, z),
                new(left + (right - left) * b, top * MathF.Sin(b * MathF.PI), z), new(left + (right - left) * a, top * MathF.Sin(a * MathF.PI), z),
                -Vector3.UnitZ, SceneryPen.Times(row.Color, 0.7f), row.Color, 0);
        }
    }

    void Tree(SceneryTheme.Far row, float x, float wide, float top)
    {
        float z = row.Depth + pen.Between(0, 0.6f);
        var color = pen.Vary(row.Color, 0.15f);
        pen.Tube(new(x, -3, z), new(x, top * 0.6f, z), 0.07f + row.Depth * 0.01f, SceneryPen.Times(color, 0.6f), 5);
        for (int i = 0; i < 8; i++)
        {
            pen.To.Paint = pen.Vary(color, 0.12f);
            pen.To.Ball(new(x + pen.Between(-0.24f, 0.24f) * wide, top - wide * pen.Between(0.2f, 0.5f), z + pen.Between(-0.1f, 0.2f)),
                new(wide * 0.24f, wide * 0.2f, 0.2f), 9, 6, false);
        }
    }
}
