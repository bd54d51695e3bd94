using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What rises from the ground: masses with their fronts, walls, climbs and obstacles.</summary>
sealed partial class SceneryGround
{
    void Mass(StageBox box)
    {
        var color = pen.Pick(theme.Masses);
        foreach (var (left, right) in Pieces(box.Left, box.Right, 4))
        {
            pen.On(MapCombineCheck.strRoadName, (left + right) / 2, box.Top);
            Paving(left, right, box.Top, theme.MassStyle == "container" ? SceneryPen.Times(color, 0.9f) : theme.Pave);
        }
        if (theme.MassStyle == "container") Containers(box);
        else Block(box, color);
        pen.On(MapCombineCheck.strWallName, box.Left + 0.1f, box.Bottom);
        pen.Side(box.Left, box.Bottom, box.Top, Front, Back, -1, SceneryPen.Times(color, 0.4f), SceneryPen.Times(color, 0.8f));
        pen.On(MapCombineCheck.strWallName, box.Right - 0.1f, box.Bottom);
        pen.Side(box.Right, box.Bottom, box.Top, Front, Back, 1, SceneryPen.Times(color, 0.4f), SceneryPen.Times(color, 0.8f));
    }

    /// <summary>No lamp stands before a front: it keeps a little light of its own, so that it isn't a black slab.</summary>
    const float FrontGlow = 0.25f, BoxGlow = 0.1f;

    /// <summary>A low house seen from its street side.</summary>
    void Block(StageBox box, Color color)
    {
        // a whole house of them would be wallpaper: there they take turns with its windows
        bool tall = box.Top - box.Bottom > 1.5f * Info.FloorHeight;
        foreach (var (left, right) in Pieces(box.Left, box.Right, 3))
        {
            pen.On(MapCombineCheck.strWallName, (left + right) / 2, box.Bottom);
            float open = Opening(box, left, right), middle = (left + right) / 2;
            if (float.IsNaN(open)) Masonry(left, right, box.Bottom, box.Top);
            else
            {
                Masonry(left, middle - Room / 2, box.Bottom, box.Top);
                Masonry(middle + Room / 2, right, box.Bottom, box.Top);
                Masonry(middle - Room / 2, middle + Room / 2, box.Bottom, open);
                Masonry(middle - Room / 2, middle + Room / 2, open + Info.FloorHeight, box.Top);
                Cellar(middle, open, color);
            }
            pen.Hidden = true;
            SceneryWalls.Bricks(pen, left, right, box.Bottom + 0.2f, box.Top - 0.15f, Front, SceneryPen.Times(color, 0.85f), 0.55f);
            pen.Hidden = false;
            if (open != box.Bottom) pen.Box(left, right, box.Bottom, box.Bottom + 0.16f, Front - 0.03f, Front + 0.02f, SceneryPen.Times(theme.Kerb, 0.5f), 0.01f);
            pen.Box(left, right, box.Top - 0.09f, box.Top + 0.003f, Front - 0.06f, Front + 0.05f, SceneryPen.Times(theme.Kerb, 0.95f), 0.01f);
            if (right - left < 1.2f) continue;
            for (float y = box.Bottom; y < box.Top - 1; y += Info.FloorHeight)
            {
                if (y == open || View((left + right) / 2, y, right - left)) continue;
                pen.Hidden = (!tall || (int)MathF.Round(left / 3 + y / Info.FloorHeight) % 2 == 0) && Line(left, right, y, !tall);
                if (theme.Houses.Any(h => h.Windows > 0))
                    SceneryWalls.Window(pen, theme, (left + right) / 2, y + 0.8f, 0.5f, 0.42f, Front, SceneryPen.Times(color, 1.1f), pen.Chance(0.5f));
                foreach (float x in new[] { left + 0.18f * (right - left), right - 0.18f * (right - left) }) Fit(x, y, (right - left) * 0.3f);
                pen.Hidden = false;
            }
        }

        void Masonry(float left, float right, float low, float high)
        {
            if (high - low < 0.02f) return;
            pen.Panel(left, right, low, high, Front, Shade(low), Shade(high), FrontGlow);
            fronts.Face(left, right, MathF.Max(low, box.Bottom + 0.16f), MathF.Min(high, box.Top - 0.09f), Front - 0.002f, SceneryPen.Times(color, 0.72f), FrontGlow);
        }

        Color Shade(float y) => SceneryPen.Times(color, float.Lerp(0.42f, 0.75f, (y - box.Bottom) / (box.Top - box.Bottom)));
    }

    /// <summary>How wide a front opens, and how deep one looks in.</summary>
    const float Room = 1.2f, RoomDeep = 0.8f;

    /// <summary>Its lamp is weaker than the street's.</summary>
    static readonly Color Dim = SceneryPen.Times(Color.White, 0.6f);

    /// <summary>How many fronts are open, and how many could have been.</summary>
    int opened, closed;

    /// <summary>The floor on which a piece of a front opens into a room, every third; none otherwise.</summary>
    float Opening(StageBox box, float left, float right)
    {
        if (theme.Bays.Count == 0 || right - left < Room + 0.6f || closed++ % 3 != 1) return float.NaN;
        int floors = (int)((box.Top - box.Bottom + 0.01f) / Info.FloorHeight);
        if (floors == 0) return float.NaN;
        // where he walks above it, it is the highest that is seen best
        float floor = box.Bottom + (floors - 1 - opened % Math.Min(floors, 2)) * Info.FloorHeight, middle = (left + right) / 2;
        return plan.Boxes.Any(b => b.What == StageBox.Kind.Wall && b.Left < middle + Room && shape.Until(b) > middle - Room && b.Bottom < floor + 1 && b.Top > floor + 0.5f)
            ? float.NaN : floor;
    }

    void Cellar(float x, float floor, Color color)
    {
        var (frame, room) = theme.Bays[opened++ % theme.Bays.Count];
        pen.Put(frame, new(x, floor, Front), tint: SceneryPen.Times(color, 0.7f));
        pen.Put(room, new(x, floor, Front), tint: Dim, deep: RoomDeep);
    }

    /// <summary>What fronts have been lined with, and where.</summary>
    readonly List<(string Face, Vector2 At)> lined = [];

    /// <summary>What is farthest from its like: a front has another one than its neighbours, beside it as above it.</summary>
    string NextFace(Vector2 at)
    {
        string next = theme.Faces.MaxBy(face => lined.Where(l => l.Face == face).Select(l => Vector2.Distance(l.At, at)).DefaultIfEmpty(float.MaxValue).Min())!;
        lined.Add((next, at));
        return next;
    }

    /// <summary>Between flat pillars, what the neighbourhood keeps at its walls.</summary>
    bool Line(float left, float right, float floor, bool pillars)
    {
        if (theme.Faces.Count == 0) return false;
        const float Least = 1.2f, Pillar = 0.09f;
        int count = Math.Max((int)((right - left) / Least), 1);
        float wide = (right - left) / count;
        for (int i = 0; i < count; i++)
        {
            float x = left + i * wide;
            // there the house that closes the street stands before it
            if (plan.Boxes.Any(b => b.What == StageBox.Kind.Wall && b.Left < x + wide && shape.Until(b) > x && b.Bottom < floor + 1 && b.Top > floor + 0.5f)) continue;
            if (pillars) pen.Box(x - Pillar / 2, x + Pillar / 2, floor + 0.16f, floor + Info.FloorHeight - 0.09f, Front - 0.03f, Front, SceneryPen.Times(theme.Kerb, 0.42f));
            pen.Put(NextFace(new(x + wide / 2, floor)), new(x + wide / 2, floor + 0.06f, Front - 0.004f));
        }
        return true;
    }

    bool View(float x, float floor, float wide)
    {
        if (theme.Views.Count == 0 || pen.View(theme, x, wide) is not { } view) return false;
        pen.Remember(view.Mesh, x);
        pen.Put(view.Mesh, new(x, floor + view.Height, Front - SceneryWalls.Relief));
        return true;
    }

    /// <summary>What hangs on the houses here hangs on a front, too, if there is room for it between the windows.</summary>
    void Fit(float x, float floor, float room)
    {
        var fitting = theme.Walls.Where(t => Meshes.Find(t.Mesh) is { } m
            && m.High.X - m.Low.X < room && t.Height + m.Low.Y > 0.18f && t.Height + m.High.Y < Info.FloorHeight - 0.12f).ToList();
        if (fitting.Count == 0 || !pen.Chance(0.75f)) return;
        var thing = pen.Pick(fitting);
        pen.Put(thing.Mesh, new(x, floor + thing.Height, Front + thing.Depth - Back));
    }

    /// <summary>Freight containers side by side.</summary>
    void Containers(StageBox box)
    {
        foreach (var (left, right) in Pieces(box.Left, box.Right, 2.8f))
        {
            var color = pen.Pick(theme.Masses);
            float l = left + 0.02f, r = right - 0.02f;
            pen.On(MapCombineCheck.strWallName, (left + right) / 2, box.Bottom);
            pen.Panel(left, right, box.Bottom, box.Top, Front + 0.03f, SceneryPen.Times(color, 0.12f), SceneryPen.Times(color, 0.3f));
            for (float x = l; x < r - 0.01f; x += 0.16f)
            {
                float next = MathF.Min(x + 0.16f, r);
                pen.Panel(x, x + (next - x) * 0.55f, box.Bottom + 0.08f, box.Top - 0.08f,
                    Front - 0.01f, SceneryPen.Times(color, 0.5f), SceneryPen.Times(color, 0.95f), BoxGlow);
                pen.Panel(x + (next - x) * 0.55f, next, box.Bottom + 0.08f, box.Top - 0.08f,
                    Front + 0.01f, SceneryPen.Times(color, 0.35f), SceneryPen.Times(color, 0.65f), BoxGlow);
            }
            foreach (float y in new[] { box.Bottom + 0.05f, box.Top - 0.05f })
                pen.Box(l, r, y - 0.05f, y + 0.052f, Front - 0.04f, Front + 0.03f, SceneryPen.Times(color, y > box.Bottom + 0.5f ? 1.1f : 0.6f), 0.01f);
            foreach (float x in new[] { l + 0.04f, r - 0.04f })
                pen.Box(x - 0.04f, x + 0.04f, box.Bottom, box.Top, Front - 0.045f, Front + 0.03f, SceneryPen.Times(color, 0.9f), 0.01f);
            End(l, r, box.Bottom, box.Top, color);
            float mark = pen.Between(l + 0.4f, r - 0.7f);
            for (int i = 0; i < 4; i++)
                pen.Panel(mark + i * 0.09f, mark + i * 0.09f + 0.06f, box.Top - 0.36f, box.Top - 0.24f, Front - 0.013f, new(0.7f, 0.72f, 0.78f));
        }
    }

    /// <summary>How many containers have something on their front.</summary>
    int marked;

    /// <summary>By turns its doors with their rods, the large mark of a line, and a plate where it was mended.</summary>
    void End(float l, float r, float low, float top, Color color)
    {
        const float Z = Front - 0.016f, Beside = 1;
        float middle = (l + r) / 2, high = top - low, y = (low + top) / 2;
        if (r - l < 1.5f || high < 0.7f) return;
        int turn = marked++;
        switch (turn % 3)
        {
            case 1:
                pen.Panel(middle - 0.62f, middle + 0.62f, low + 0.13f, top - 0.13f, Z, SceneryPen.Times(color, 0.42f), SceneryPen.Times(color, 0.74f));
                pen.Panel(middle - 0.012f, middle + 0.012f, low + 0.13f, top - 0.13f, Z - 0.004f, SceneryPen.Times(color, 0.2f));
                foreach (float x in new[] { -0.46f, -0.17f, 0.17f, 0.46f })
                {
                    pen.Panel(middle + x - 0.016f, middle + x + 0.016f, low + 0.1f, top - 0.1f, Z - 0.012f, SceneryPen.Times(color, 0.75f), SceneryPen.Times(color, 1.15f));
                    pen.Panel(middle + x - 0.016f, middle + x + 0.1f, y - 0.1f, y - 0.07f, Z - 0.016f, SceneryPen.Times(color, 0.95f));
                }
                if (r - middle > Beside + 0.3f) Mark(middle + Beside, 0.55f);
                break;
            case 0:
                Mark(middle - 0.35f, 0.85f);
                break;
            default:
                var rust = Color.Blend(color, new(0.3f, 0.16f, 0.1f), 0.55f);
                pen.Panel(middle - 0.9f, middle - 0.42f, low + 0.16f, low + 0.16f + high * 0.42f, Z, SceneryPen.Times(color, 0.4f), SceneryPen.Times(color, 0.7f), BoxGlow);
                foreach (float x in new[] { 0.75f, 0.82f, 1 })
                    pen.Corners(new(middle + x, top - 0.14f - high * (x - 0.4f), Z), new(middle + x + 0.02f, top - 0.14f - high * (x - 0.4f), Z), new(middle + x + 0.06f, top - 0.12f, Z),
                        new(middle + x - 0.03f, top - 0.12f, Z), -Vector3.UnitZ, SceneryPen.Times(rust, 0.6f), SceneryPen.Times(rust, 0.85f), 0);
                Mark(middle + 0.15f, 0.8f);
                break;
        }

        // whoever lives in a container has the upper part of its wall
        void Mark(float x, float size)
        {
            if (theme.Faces.Count > 0) pen.Put(theme.Faces[turn % theme.Faces.Count], new(x, low + high * 0.42f, Z - 0.004f), scale: size * high / Info.FloorHeight, tint: Color.Blend(color, Stencil, 0.5f));
        }
    }

    /// <summary>What was once white on a container.</summary>
    static readonly Color Stencil = new(0.66f, 0.68f, 0.66f);

    /// <summary>Between rooms a wall is cut open: dim inside, bright at its edge.</summary>
    void Wall(StageBox box)
    {
        float right = shape.Until(box);
        bool end = right > box.Right;
        Color color = SceneryPen.Times(theme.Under, end ? 0.55f : 0.8f);
        float foot = box.Bottom, head = box.Top;
        // between two upper floors it reaches from one to the other and leaves their edges to be seen
        foreach (var slab in plan.Boxes.Where(b => b.What == StageBox.Kind.Floor && b.Top > 1 && b.Left <= box.Left && b.Right >= box.Right))
        {
            if (slab.Bottom <= box.Bottom + 0.2f && slab.Top > box.Bottom) foot = slab.Top;
            if (slab.Bottom <= box.Top + 0.05f && slab.Top > box.Top) head = slab.Top - Thick;
        }
        for (float y = foot; y < head; y += Info.FloorHeight)
        {
            float top = MathF.Min(y + Info.FloorHeight, head);
            pen.On(MapCombineCheck.strWallName, box.Left, y + 0.1f);
            pen.Panel(box.Left, right, y, top, Front - 0.02f, SceneryPen.Times(color, 0.6f), SceneryPen.Times(color, 0.75f), FrontGlow);
            pen.Side(box.Left, y, top, Front - 0.02f, Back, -1, SceneryPen.Times(theme.Kerb, 0.55f), SceneryPen.Times(theme.Kerb, 0.75f));
            pen.Side(right, y, top, Front - 0.02f, Back, 1, SceneryPen.Times(theme.Kerb, 0.55f), SceneryPen.Times(theme.Kerb, 0.75f));
            if (!end)
            {
                fronts.Face(box.Left + 0.05f, right, y + 0.14f, top - 0.08f, Front - 0.024f, SceneryPen.Times(color, 0.85f), FrontGlow);
                pen.Box(box.Left - 0.02f, right + 0.02f, y, y + 0.14f, Front - 0.06f, Front, SceneryPen.Times(theme.Kerb, 0.45f));
                pen.Box(box.Left - 0.02f, right + 0.02f, top - 0.08f, top, Front - 0.06f, Front, SceneryPen.Times(theme.Kerb, 0.55f));
            }
            pen.Box(box.Left - 0.02f, box.Left + 0.05f, y, top, Front - 0.05f, Front + 0.05f, SceneryPen.Times(theme.Kerb, 0.8f), 0.01f);
        }
        if (end) Blind(box.Left + 0.15f, right, box.Top);
    }

    /// <summary>The side of the house that closes the street: bricks, windows, and what hangs on the other houses.</summary>
    void Blind(float left, float right, float top)
    {
        for (float y = 0; y < top - 1; y += Info.FloorHeight)
        {
            pen.On(MapCombineCheck.strWallName, left, y + 0.1f);
            pen.Panel(left, right, y, y + Info.FloorHeight, Front - 0.022f,
                SceneryPen.Times(theme.Under, y == 0 ? 0.5f : 0.78f), SceneryPen.Times(theme.Under, 0.85f), FrontGlow);
            fronts.Face(left, right, y, y + Info.FloorHeight, Front - 0.024f, SceneryPen.Times(theme.Under, 0.85f), FrontGlow);
            pen.Hidden = true;
            SceneryWalls.Bricks(pen, left + 0.1f, right, y + 0.1f, y + 1.4f, Front - 0.022f, SceneryPen.Times(theme.Under, 1.1f), 0.5f);
            pen.Hidden = false;
            for (float x = left + 0.8f; x < right; x += 1.3f)
                if (pen.Chance(0.7f))
                    SceneryWalls.Window(pen, theme, x, y + 0.85f, 0.44f, 0.52f, Front - 0.022f, SceneryPen.Times(theme.Kerb, 0.6f), pen.Chance(0.35f));
                else Fit(x, y, 0.9f);
        }
    }

    /// <summary>Rungs in a warning colour: here one can climb. The wall steps back below its edge by no more than they stand out: who comes up before them passes the edge, too.</summary>
    void Climb(StageBox box)
    {
        const float Recess = 0.06f;
        float x = (box.Left + box.Right) / 2;
        pen.On(MapCombineCheck.strObjName, x, box.Bottom);
        // the side that is open is the one from which the rungs stand out
        bool open = !plan.Boxes.Any(b => b.What == StageBox.Kind.Mass && MathF.Abs(b.Right - box.Left) < 0.05f && b.Top >= box.Top - 0.1f);
        float left = open ? box.Left + Recess : box.Left, right = open ? box.Right : box.Right - Recess;
        pen.Panel(left, right, box.Bottom, box.Top, Front - 0.005f, SceneryPen.Times(theme.Under, 0.5f), theme.Under);
        pen.Side(left, box.Bottom, box.Top, Front, Back, -1, SceneryPen.Times(theme.Under, 0.5f), theme.Kerb);
        pen.Side(right, box.Bottom, box.Top, Front, Back, 1, SceneryPen.Times(theme.Under, 0.5f), theme.Kerb);
        pen.Top(box.Left, box.Right, box.Top, Front, Back, theme.Kerb, SceneryPen.Times(theme.Kerb, 0.6f));
        float edge = open ? left : right, way = open ? -1 : 1;
        for (float y = box.Bottom + 0.16f; y < box.Top - 0.05f; y += 0.17f)
        {
            pen.Tube(new(edge + way * 0.05f, y, -0.28f), new(edge + way * 0.05f, y, 0.28f), 0.017f, theme.Mark);
            pen.Box(MathF.Min(edge, edge + way * 0.06f), MathF.Max(edge, edge + way * 0.06f),
                y - 0.012f, y + 0.012f, -0.3f, -0.26f, SceneryPen.Times(theme.Mark, 0.8f));
        }
        pen.Box(box.Left - 0.01f, box.Right + 0.01f, box.Top - 0.05f, box.Top + 0.005f,
            Front - 0.03f, Front + 0.04f, SceneryPen.Times(theme.Mark, 0.9f), 0.008f);
        for (float y = box.Bottom + 0.2f; y < box.Top - 0.15f; y += 0.3f)
            pen.Corners(new(left + 0.02f, y, Front - 0.01f), new(right - 0.02f, y + 0.07f, Front - 0.01f),
                new(right - 0.02f, y + 0.15f, Front - 0.01f), new(left + 0.02f, y + 0.08f, Front - 0.01f), -Vector3.UnitZ,
                SceneryPen.Times(theme.Mark, 0.55f), SceneryPen.Times(theme.Mark, 0.65f), 0);
    }

    void Obstacle(StageBox box)
    {
        pen.On(MapCombineCheck.strObjName, (box.Left + box.Right) / 2, box.Bottom + 0.05f);
        float width = box.Right - box.Left, height = box.Top - box.Bottom;
        bool stands = plan.Boxes.Any(b =>
            b.What != StageBox.Kind.Obstacle && b.Left <= box.Left + 0.1f && b.Right >= box.Right - 0.1f && MathF.Abs(b.Top - box.Bottom) < 0.06f);
        bool hangs = !stands && !plan.Boxes.Any(b =>
                b != box && b.What == StageBox.Kind.Obstacle && b.Left < box.Right && b.Right > box.Left && MathF.Abs(b.Top - box.Bottom) < 0.06f);
        if (hangs)
        {
            Hanging(box, width);
            return;
        }
        if (stands) pen.Shade(new((box.Left + box.Right) / 2, box.Bottom, 0), width, 0.76f);
        int across = Math.Max((int)MathF.Round(width / MathF.Max(height, 0.3f)), 1), up = Math.Max((int)MathF.Round(height / 0.42f), 1);
        for (int i = 0; i < across; i++)
            for (int k = 0; k < up; k++)
                SceneryWalls.Crate(pen, box.Left + width * i / across, box.Left + width * (i + 1) / across, box.Bottom + height * k / up,
                    box.Bottom + height * (k + 1) / up, pen.Vary(pen.Pick(theme.Blocks), 0.1f), theme.BlockStyle);
    }

    /// <summary>To duck under: a load on cables, its lower edge marked.</summary>
    void Hanging(StageBox box, float width)
    {
        const float Near = -0.55f, Far = 0.9f;
        var color = pen.Pick(theme.Masses);
        pen.Box(box.Left, box.Right, box.Bottom + 0.06f, box.Top, Near, Far, SceneryPen.Times(color, 0.85f), 0.015f);
        for (float x = box.Left + 0.05f; x < box.Right - 0.08f; x += 0.13f)
            pen.Panel(x, x + 0.06f, box.Bottom + 0.12f, box.Top - 0.05f, Near - 0.008f, SceneryPen.Times(color, 0.6f), SceneryPen.Times(color, 1.15f));
        pen.Box(box.Left - 0.01f, box.Right + 0.01f, box.Bottom, box.Bottom + 0.07f, Near - 0.02f, Far, theme.Mark, 0.008f);
        for (float x = box.Left + 0.05f; x < box.Right - 0.1f; x += 0.2f)
            pen.Corners(new(x, box.Bottom + 0.005f, Near - 0.022f), new(x + 0.07f, box.Bottom + 0.005f, Near - 0.022f),
                new(x + 0.11f, box.Bottom + 0.065f, Near - 0.022f), new(x + 0.04f, box.Bottom + 0.065f, Near - 0.022f),
                -Vector3.UnitZ, new(0.07f, 0.07f, 0.1f), new(0.07f, 0.07f, 0.1f), 0);
        foreach (float x in new[] { box.Left + width * 0.15f, box.Right - width * 0.15f })
        {
            pen.Tube(new(x, box.Top, 0.1f), new(x, box.Top + 8, 0.1f), 0.011f, new(0.2f, 0.22f, 0.29f), 5);
            pen.Tube(new(x, box.Top, 0.1f), new(x, box.Top + 0.1f, 0.1f), 0.03f, theme.Mark, 7);
        }
    }
}
