using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Ground outside the town: turf over rock, caves under it, trestles under the boardwalks, and groves.</summary>
sealed class SceneryCountry(StagePlan plan, SceneryTheme theme, SceneryPen pen)
{
    const float Front = SceneryGround.Front, Back = SceneryGround.Back, Edge = Back + 0.5f, Sod = 0.07f, InView = 5;

    /// <summary>A cave's thing as deep as this is a part of its wall: what is low may stand before it.</summary>
    const float Wall = 0.93f, Low = 1;

    readonly SceneryOutline shape = new(plan);
    readonly SceneryFloor floor = new(theme, pen, plan.Seed);

    /// <summary>What stands in caves: left, right, its place's height and its own.</summary>
    readonly List<Vector4> taken = [];
    readonly List<(string Mesh, float X)> furnished = [];

    /// <summary>False for a box that is built as in town.</summary>
    internal bool Draw(StageBox box)
    {
        switch (box.What)
        {
            case StageBox.Kind.Floor when box.Top - box.Bottom > 0.6f: Land(box.Left, box.Right, box.Top - 1.9f, box.Top); return true;
            case StageBox.Kind.Floor: Trestle(box); return false;
            case StageBox.Kind.Wall: Land(box.Left, shape.Until(box), box.Bottom, box.Top); return true;
            case StageBox.Kind.Mass:
                Land(box.Left, box.Right, box.Bottom, box.Top);
                Cave(box);
                return true;
            case StageBox.Kind.Obstacle when MathF.Abs(shape.FloorBelow((box.Left + box.Right) / 2, box.Bottom) - box.Bottom) < 0.06f:
                Land(box.Left, box.Right, box.Bottom, box.Top, -0.3f, 0.5f);
                return true;
            default: return false;
        }
    }

    /// <summary>Trees and bushes on the highest ground, but not where the view is to be free.</summary>
    internal void Groves()
    {
        foreach (var thing in theme.Groves)
            for (float x = shape.Left + pen.Next() * thing.Every; x < shape.Right; x += thing.Every * pen.Between(0.5f, 1.5f))
            {
                float y = shape.Soil(x);
                if (shape.OpenUntil(x) is not null || y < 0 || shape.IsSolid(x, y + 0.2f) || shape.Soil(x - 0.4f) != y || shape.Soil(x + 0.4f) != y) continue;
                pen.On(MapCombineCheck.strObjName, x, y);
                pen.Stand(thing.Mesh, new(x, y + thing.Height, thing.Depth + pen.Between(-0.08f, 0.08f)), y, pen.Between(-15, 15), pen.Between(0.8f, 1.2f));
            }
    }

    void Land(float left, float right, float bottom, float top, float front = Front, float back = Edge)
    {
        // above a cave's mouth the rock hangs over; elsewhere somebody may stand close beside it
        Rock(left, right, bottom, top, front, 1, IsMouth(left, -1, bottom), IsMouth(right, 1, bottom));
        foreach (int way in new[] { -1, 1 })
        {
            float x = way < 0 ? left : right;
            pen.On(MapCombineCheck.strWallName, x, bottom);
            pen.Side(x, bottom, top, front, back, way, SceneryPen.Times(theme.Under, 0.45f), SceneryPen.Times(theme.Under, 0.9f));
        }
        for (float x = left; x < right - 0.01f; x += 0.5f)
            if (!shape.IsSolid(x, top + 0.2f) || !shape.IsSolid(x + 0.5f, top + 0.2f)) Turf(x, MathF.Min(x + 0.5f, right), top, front, back);
    }

    /// <summary>Whether one walks out there from under a roof of rock into the open.</summary>
    bool IsMouth(float x, int way, float roof)
    {
        float floor = shape.FloorBelow(x + way * 0.3f, roof);
        return roof - floor is > 1 and < 3 && !shape.IsSolid(x + way * 0.3f, roof + 0.3f) && !shape.IsSolid(x + way * 0.3f, floor + 0.3f);
    }

    /// <summary>Grass on both sides of a trodden path, and a ragged sod that hangs over the edge.</summary>
    void Turf(float left, float right, float y, float front, float back)
    {
        pen.On(MapCombineCheck.strRoadName, left, y);
        // nothing grows under a roof of rock; but feet carry earth in and stones out, so that neither ends in a line
        float middle = (left + right) / 2, carried = Carried(middle, y);
        Color paved = SceneryPen.Times(theme.Under, 1.2f), trodden = Color.Blend(theme.Kerb, paved, IsRoofed(middle, y) ? 1 - carried : carried);
        Vector3 Verge(float x, float z) => new(x, y + 0.003f, z + 0.07f * MathF.Sin(x * 2.3f + z * 9) + 0.04f * MathF.Sin(x * 5.1f));
        void Path()
        {
            if (back - front > 1)
                pen.Corners(Verge(left, -0.34f), Verge(right, -0.34f), Verge(right, 0.36f), Verge(left, 0.36f), Vector3.UnitY, trodden, SceneryPen.Times(trodden, 0.8f), 0);
        }
        if (IsRoofed(middle, y))
        {
            var stone = Color.Blend(pen.Vary(theme.Under, 0.08f), theme.Pave, carried);
            pen.Top(left, right, y, front - 0.1f, back, SceneryPen.Times(stone, 1.15f), SceneryPen.Times(stone, 0.7f));
            pen.Panel(left, right, y - Sod, y, front - 0.1f, stone, SceneryPen.Times(stone, 1.3f));
            if (carried > 0) Path();
            if (theme.Laid.Length > 0) floor.Draw(theme.Laid, left, right, y + 0.009f, front, back, trodden);
            foreach (int way in new[] { -1, 1 })
                if (!IsRoofed(middle + way * (right - left), y)) Creep(way < 0 ? left : right, -way, y, front - 0.1f, back);
            // a few blades get light there
            for (float x = left; x < right && carried > 0; x += 0.07f / carried)
                Blade(x + pen.Between(0, 0.1f), y, pen.Chance(0.5f) ? pen.Between(front, front + 0.3f) : pen.Between(0.5f, back), 0.013f, pen.Between(0.03f, 0.09f), pen.Vary(theme.Pave, 0.2f));
            return;
        }
        var grass = Color.Blend(theme.Pave, theme.Under, carried);
        pen.Top(left, right, y, front, back, grass, SceneryPen.Times(grass, 0.6f));
        Path();
        if (back - front > 1 && theme.Laid.Length > 0) floor.Draw(theme.Laid, left, right, y + 0.009f, -0.3f, 0.34f, trodden);
        pen.Panel(left, right, y - Sod, y, front - 0.1f, SceneryPen.Times(grass, 0.7f), grass);
        pen.Top(left, right, y, front - 0.1f, front, grass, grass);
        for (float x = left; x < right - 0.05f; x += 0.1f)
        {
            var green = pen.Vary(theme.Pave, 0.2f);
            Blade(x + 0.05f, y - Sod, front - 0.1f, 0.07f, -pen.Between(0.03f, 0.13f), SceneryPen.Times(theme.Pave, 0.7f));
            Blade(x + pen.Between(0, 0.1f), y, pen.Between(front, front + 0.4f), 0.012f, pen.Between(0.03f, 0.08f), SceneryPen.Times(green, 1.3f));
            Blade(x + pen.Between(0, 0.1f), y, pen.Between(0.5f, back), 0.016f, pen.Between(0.05f, 0.16f), green);
        }
    }

    bool IsRoofed(float x, float y) => shape.IsSolid(x, y + Info.FloorHeight + 0.3f);

    /// <summary>How much lies there of the ground beyond the mouth of a cave: half of it at the mouth itself.</summary>
    float Carried(float x, float y)
    {
        const float Far = 2.4f, Step = 0.3f;
        for (float away = Step; away < Far; away += Step)
            if (IsRoofed(x - away, y) != IsRoofed(x, y) || IsRoofed(x + away, y) != IsRoofed(x, y)) return 0.5f * (1 - away / Far);
        return 0;
    }

    /// <summary>Grass and trodden earth reach in under a roof of rock, here farther and there less.</summary>
    void Creep(float x, int way, float y, float front, float back)
    {
        const float Wide = 0.09f, Path = 0.35f;
        int count = (int)((back - front) / Wide);
        // as pale as it is at the mouth
        Color grass = Color.Blend(theme.Pave, theme.Under, 0.45f), trodden = Color.Blend(theme.Kerb, theme.Under, 0.45f);
        for (int i = 0; i < count; i++)
        {
            float z = front + (back - front) * i / count, end = front + (back - front) * (i + 1) / count, far = Far(i);
            var color = SceneryPen.Times(MathF.Abs((z + end) / 2) < Path ? trodden : grass, 1 - 0.3f * i / count);
            Vector3 near = new(x, y + 0.016f, z), back0 = new(x, y + 0.016f, end);
            pen.Corners(near, near + new Vector3(way * far, 0, 0), back0 + new Vector3(way * Far(i + 1), 0, 0), back0, Vector3.UnitY, color, color, 0);
        }
        // the sod's edge runs out with it
        Vector3 sod = new(x, y - Sod, front - 0.004f), tip = new(x + way * Far(0), y, front - 0.004f), up = new(0, 0.016f, 0);
        pen.Corners(sod, tip, tip + up, sod + new Vector3(0, Sod, 0) + up, -Vector3.UnitZ, SceneryPen.Times(grass, 0.7f), grass, 0);

        float Far(int i) => 0.34f + 0.2f * MathF.Sin(i * 0.8f + x) + 0.09f * MathF.Sin(i * 2.3f);
    }

    void Blade(float x, float y, float z, float half, float high, Color color)
    {
        Vector3 tip = new(x + pen.Between(-0.03f, 0.03f), y + high, z);
        pen.Corners(new(x - half, y, z), new(x + half, y, z), tip + new Vector3(0.002f, 0, 0), tip, -Vector3.UnitZ, color, color, 0);
    }

    /// <summary>Rows of uneven stones, darker the deeper they lie.</summary>
    void Rock(float left, float right, float bottom, float top, float z, float light, bool leftEnds = false, bool rightEnds = false)
    {
        for (float x = left; x < right; x += 4)
        {
            pen.On(MapCombineCheck.strWallName, x, bottom);
            pen.Panel(x, MathF.Min(x + 4, right), bottom, top, z + 0.01f,
                SceneryPen.Times(theme.Under, 0.25f * light), SceneryPen.Times(theme.Under, 0.45f * light));
        }
        for (float y = top, low; y > bottom + 0.01f; y = low)
        {
            low = y - pen.Between(0.24f, 0.46f);
            if (low < bottom + 0.12f) low = bottom;
            for (float x = left, next; x < right - 0.01f; x = next)
            {
                next = x + pen.Between(0.35f, 1);
                if (next > right - 0.2f) next = right;
                pen.On(MapCombineCheck.strWallName, x, bottom);
                pen.To.Paint = SceneryPen.Times(pen.Vary(Layer(x, y, top - y), 0.16f), light * MathF.Max(1 - 0.3f * (top - y), 0.6f));
                Stone(x - (leftEnds && x == left ? Out(y) : 0), next + (rightEnds && next == right ? Out(y) : 0), MathF.Max(low - pen.Between(0, 0.12f), bottom), y, z - pen.Between(0, 0.06f));
            }
        }
    }

    /// <summary>Rock lies in waves, each layer with a colour of its own: what one walks on was once at its bottom. Moss comes down from the sods.</summary>
    Color Layer(float x, float y, float deep)
    {
        const float Thick = 0.62f, Moss = 0.7f;
        float at = (y + 0.26f * MathF.Sin(x * 0.5f) + 0.08f * MathF.Sin(x * 1.7f)) / Thick;
        var stone = ((int)MathF.Floor(at) & 3) switch
        {
            1 => Color.Blend(theme.Under, theme.Kerb, 0.42f),
            3 => Color.Blend(SceneryPen.Times(theme.Under, 0.86f), theme.Pave, 0.2f),
            _ => theme.Under
        };
        return deep < Moss ? Color.Blend(stone, theme.Pave, 0.4f * (1 - deep / Moss) * (0.5f + 0.5f * MathF.Sin(x * 2.1f))) : stone;
    }

    /// <summary>How far a row of stones stands out where the rock ends in the open.</summary>
    static float Out(float y) => 0.2f + 0.14f * MathF.Sin(y * 5.3f) + 0.06f * MathF.Sin(y * 17);

    void Stone(float left, float right, float bottom, float top, float z)
    {
        float Cut() => pen.Between(0.1f, 0.42f) * MathF.Min(right - left, top - bottom);
        pen.To.Plate(new(0, 0, z), [new(left + Cut(), bottom), new(right - Cut(), bottom), new(right, bottom + Cut()), new(right - 0.02f, top - Cut()),
            new(right - Cut(), top - 0.01f), new(left + Cut(), top - 0.01f), new(left, top - Cut()), new(left + 0.02f, bottom + Cut())], 0.04f);
    }

    /// <summary>Where one can walk under raised ground, rock closes the back and drips from the roof.</summary>
    void Cave(StageBox box)
    {
        float floor = MathF.Max(MathF.Min(shape.FloorBelow(box.Left + 0.4f, box.Bottom), shape.FloorBelow(box.Right - 0.4f, box.Bottom)), 0);
        if (box.Bottom - floor < 1) return;
        Rock(box.Left - Mouth(box.Left, -1, floor, box.Bottom), box.Right + Mouth(box.Right, 1, floor, box.Bottom), floor, box.Bottom + 0.4f, Back + 0.1f, 0.5f,
            IsMouth(box.Left, -1, box.Bottom), IsMouth(box.Right, 1, box.Bottom));
        for (float x = box.Left + 0.2f; x < box.Right - 0.2f; x += pen.Between(0.15f, 0.7f))
        {
            pen.On(MapCombineCheck.strWallName, x, floor);
            pen.To.Paint = SceneryPen.Times(pen.Vary(theme.Under, 0.15f), 0.6f);
            pen.To.Tube(new(x, box.Bottom + 0.02f, Front + 0.1f),
                new(x, box.Bottom - pen.Between(0.08f, 0.26f), Front + 0.1f), pen.Between(0.04f, 0.09f), 0, 5);
        }
        foreach (var thing in theme.Caves.Where(thing => thing.Depth < Wall))
            for (float x = box.Left + (0.3f + 0.7f * pen.Next()) * thing.Every; x < box.Right - 0.8f; x += thing.Every * pen.Between(0.7f, 1.3f))
                Furnish(thing, x, box.Bottom);
        // no stretch of bare rock as wide as the largest of them is left between two
        var wide = theme.Caves.Where(thing => thing.Depth < Wall && Meshes.Find(thing.Mesh) is { } mesh && mesh.High.Y > 0.9f && mesh.High.X - mesh.Low.X > 0.8f).ToArray();
        for (float x = box.Left + 0.9f; x < box.Right - 0.9f; x += 0.3f)
            foreach (var thing in wide.OrderByDescending(thing => Apart(thing.Mesh, x)))
                if (Apart(thing.Mesh, x) > InView && Furnish(thing, x, box.Bottom)) break;
        // and what is still bare gets a wall with a shape in it
        var walls = theme.Caves.Where(thing => thing.Depth >= Wall).ToArray();
        for (float x = box.Left + 0.3f; x < box.Right - 0.3f; x += 0.1f)
            foreach (var thing in walls.Where(thing => Apart(thing.Mesh, x) > thing.Every && Fits(thing.Mesh, x)).OrderByDescending(thing => Apart(thing.Mesh, x)))
                if (Furnish(thing, x, box.Bottom)) break;

        bool Fits(string mesh, float x) => Meshes.Find(mesh) is { } data && x + data.Low.X > box.Left + 0.1f && x + data.High.X < box.Right - 0.1f;
    }

    float Apart(string mesh, float x) => furnished.Where(f => f.Mesh == mesh).Select(f => MathF.Abs(f.X - x)).DefaultIfEmpty(float.MaxValue).Min();

    /// <summary>What lies below its own place hangs from the roof, all else stands at the back.</summary>
    bool Furnish(SceneryTheme.Thing thing, float x, float roof)
    {
        if (Meshes.Find(thing.Mesh) is not { } mesh) return false;
        float floor = shape.FloorBelow(x, roof - 0.2f);
        Vector3 at = new(x, thing.Height + (mesh.High.Y < 0.1f ? roof : floor), thing.Depth), low = at + mesh.Low, high = at + mesh.High;
        if (roof - floor < 1 || high.Y > roof + 0.1f || shape.FloorBelow(low.X, roof - 0.2f) != floor || shape.FloorBelow(high.X, roof - 0.2f) != floor
            || !shape.IsFree(low.X, high.X, floor, roof) || shape.HasProp(low, high)
            || taken.Exists(t => t.X < high.X && t.Y > low.X && t.Z == at.Y && (thing.Depth < Wall || t.W > Low))) return false;
        taken.Add(new(low.X, high.X, at.Y, mesh.High.Y));
        furnished.Add((thing.Mesh, x));
        pen.On(MapCombineCheck.strObjName, x, floor);
        pen.Stand(thing.Mesh, at, floor);
        return true;
    }

    /// <summary>Towards open air the back of a cave ends in boulders that lie farther out the
    /// lower they are. Else it goes on for so far, behind a shaft.</summary>
    float Mouth(float x, int way, float floor, float roof)
    {
        if (shape.IsSolid(x + way * 1.2f, roof + 0.3f)) return 0.9f;
        for (float y = floor, high; y < roof; y += high * 0.8f)
        {
            high = pen.Between(0.3f, 0.5f);
            float end = x + way * (0.15f + 0.8f * (1 - (y - floor) / (roof - floor)) * pen.Between(0.8f, 1.1f));
            pen.On(MapCombineCheck.strWallName, x, floor);
            pen.To.Paint = SceneryPen.Times(pen.Vary(theme.Under, 0.16f), 0.5f);
            pen.To.Ball(new((x + end) / 2, y + high / 2, Back + 0.3f), new(MathF.Abs(end - x) / 2 + 0.1f, high * 0.7f, 0.2f), 7, 5, false);
        }
        return 0;
    }

    void Trestle(StageBox box)
    {
        if (theme.SlabStyle == "steel") return;
        const float Z = Back - 0.04f;
        var wood = SceneryPen.Times(theme.Slab, 0.62f);
        int count = Math.Max((int)MathF.Round((box.Right - box.Left - 0.24f) / 2.2f), 1);
        float step = (box.Right - box.Left - 0.24f) / count;
        for (int i = 0; i <= count; i++)
        {
            float x = box.Left + 0.12f + i * step, foot = MathF.Max(shape.FloorBelow(x, box.Bottom), -2);
            pen.On(MapCombineCheck.strObjName, x, box.Top);
            pen.Box(x - 0.04f, x + 0.04f, foot, box.Top, Z, Z + 0.08f, wood);
            if (i > 0) pen.Tube(new(x, box.Bottom - 0.45f, Z), new(x - MathF.Min(step, 0.6f), box.Bottom + 0.15f, Z), 0.022f, wood, 4);
            if (i < count) pen.Tube(new(x, box.Bottom - 0.45f, Z), new(x + MathF.Min(step, 0.6f), box.Bottom + 0.15f, Z), 0.022f, wood, 4);
        }
    }
}
