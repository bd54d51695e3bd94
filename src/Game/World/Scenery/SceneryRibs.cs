using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What divides a long wall into bays wherever it is still plain: each neighbourhood builds it otherwise.</summary>
sealed class SceneryRibs(SceneryTheme theme, SceneryPen pen, SceneryHouses houses, SceneryOutline shape)
{
    internal static readonly string[] Kinds = ["none", "timbers", "pilasters", "arches", "pipes", "girders", "panels"];

    /// <summary>A bay is about as wide as a window with wall on both sides.</summary>
    const float Bay = 1.15f;

    internal void Draw()
    {
        if (theme.Ribs == Kinds[0]) return;
        foreach (var front in houses.Fronts)
        {
            int cells = Math.Max((int)((front.Right - front.Left) / Bay), 1);
            float wide = (front.Right - front.Left) / cells;
            // above the highest floor nobody looks at more than the next one
            float highest = MathF.Min(front.Top, shape.Top(front.Left, front.Right) + 1.5f * Info.FloorHeight);
            for (float low = 0; low + 1.3f < highest; low += Info.FloorHeight)
            {
                pen.On(MapCombineCheck.strWallName, (front.Left + front.Right) / 2, low + 0.1f);
                for (int i = 0; i < cells; i++)
                {
                    float x = front.Left + i * wide;
                    if (i > 0 && IsPlain(x - 0.07f, x + 0.07f, low + 0.2f, low + 1.3f)) Rib(x, low, front);
                    if (IsPlain(x + 0.15f, x + wide - 0.15f, low + 1.22f, low + 1.4f)) Head(x, x + wide, low, front);
                    if (IsPlain(x + 0.1f, x + wide - 0.1f, low + 0.2f, low + 0.5f)) Foot(x, x + wide, low, front);
                }
            }
        }
    }

    bool IsPlain(float left, float right, float low, float high) => houses.IsPlain(new(left, low, 0), new(right, high, 0));

    void Rib(float x, float low, SceneryHouses.Front front)
    {
        float z = front.Z, top = low + Info.FloorHeight - 0.035f;
        Color trim = SceneryPen.Times(front.Trim, 0.62f), wall = SceneryPen.Times(front.Color, 0.82f);
        switch (theme.Ribs)
        {
            case "timbers":
                pen.Panel(x - 0.05f, x + 0.05f, low + 0.17f, top, z - 0.03f, SceneryPen.Times(trim, 0.8f), trim);
                foreach (int way in new[] { -1, 1 })
                    pen.Corners(new(x + way * 0.04f, top - 0.34f, z - 0.026f), new(x + way * 0.04f, top - 0.25f, z - 0.026f), new(x + way * 0.3f, top, z - 0.026f),
                        new(x + way * 0.38f, top, z - 0.026f), -Vector3.UnitZ, SceneryPen.Times(trim, 0.8f), trim, 0);
                break;
            case "pilasters" or "arches":
                pen.Panel(x - 0.07f, x + 0.07f, low + 0.17f, top, z - 0.03f, SceneryPen.Times(wall, 0.9f), SceneryPen.Times(wall, 1.3f));
                pen.Panel(x + 0.07f, x + 0.1f, low + 0.17f, top, z - 0.014f, SceneryPen.Times(wall, 0.5f), SceneryPen.Times(wall, 0.6f));
                float neck = theme.Ribs == "arches" ? low + 1.08f : top - 0.1f;
                pen.Box(x - 0.1f, x + 0.1f, neck, neck + 0.06f, z - 0.06f, z, trim);
                pen.Box(x - 0.1f, x + 0.1f, low + 0.1f, low + 0.24f, z - 0.06f, z, SceneryPen.Times(trim, 0.8f));
                break;
            case "pipes":
                Color metal = Color.Blend(wall, new(0.2f, 0.24f, 0.3f), 0.6f);
                pen.Tube(new(x - 0.035f, low, z - 0.05f), new(x - 0.035f, low + Info.FloorHeight, z - 0.05f), 0.03f, metal, 5);
                pen.Tube(new(x + 0.035f, low, z - 0.04f), new(x + 0.035f, low + Info.FloorHeight, z - 0.04f), 0.018f, SceneryPen.Times(metal, 1.2f), 4);
                pen.Box(x - 0.085f, x + 0.075f, low + 0.66f, low + 0.7f, z - 0.085f, z, SceneryPen.Times(metal, 0.7f));
                break;
            case "girders":
                pen.Panel(x - 0.06f, x + 0.06f, low, top, z - 0.04f, SceneryPen.Times(trim, 0.7f), SceneryPen.Times(trim, 0.95f));
                pen.Panel(x - 0.028f, x + 0.028f, low, top, z - 0.044f, SceneryPen.Times(trim, 0.45f), SceneryPen.Times(trim, 0.55f));
                for (int i = 0; i < 3; i++) pen.Box(x - 0.06f, x + 0.06f, low + 0.3f + i * 0.4f, low + 0.335f + i * 0.4f, z - 0.05f, z - 0.03f, trim);
                break;
            case "panels":
                pen.Panel(x - 0.035f, x + 0.035f, low + 0.17f, top, z - 0.02f, wall, SceneryPen.Times(wall, 1.4f));
                break;
        }
    }

    /// <summary>What goes from rib to rib above the windows.</summary>
    void Head(float left, float right, float low, SceneryHouses.Front front)
    {
        if (theme.Ribs != "arches") return;
        const int Parts = 12;
        float z = front.Z - 0.022f, foot = low + 1.14f, high = 0.24f, half = (right - left) / 2 - 0.07f, middle = (left + right) / 2;
        var stone = SceneryPen.Times(front.Color, 1.02f);
        for (int i = 0; i < Parts; i++)
        {
            Vector3 from = At(i, 0), to = At(i + 1, 0);
            pen.Corners(from, to, At(i + 1, 0.07f), At(i, 0.07f), -Vector3.UnitZ, SceneryPen.Times(stone, i / 2 % 2 == 0 ? 0.88f : 1), SceneryPen.Times(stone, i / 2 % 2 == 0 ? 1 : 1.12f), 0);
        }

        Vector3 At(int i, float rise)
        {
            float turn = MathF.PI * (1 - i / (float)Parts);
            return new(middle + (half + rise * 0.5f) * MathF.Cos(turn), foot + (high + rise) * MathF.Sin(turn), z);
        }
    }

    /// <summary>Coffers below the windows of a room.</summary>
    void Foot(float left, float right, float low, SceneryHouses.Front front)
    {
        if (theme.Ribs != "panels") return;
        // in the wall's own colour: a rail of another would look like a ledge
        float z = front.Z - 0.016f;
        pen.Panel(left + 0.08f, right - 0.08f, low + 0.21f, low + 0.47f, z, SceneryPen.Times(front.Color, 0.98f), SceneryPen.Times(front.Color, 1.1f));
        pen.Panel(left + 0.11f, right - 0.11f, low + 0.23f, low + 0.44f, z - 0.002f, SceneryPen.Times(front.Color, 0.66f), SceneryPen.Times(front.Color, 0.74f));
    }
}
