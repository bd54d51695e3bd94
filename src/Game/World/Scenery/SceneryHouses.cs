using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The row of houses behind the street, with a way through between them here and there.</summary>
sealed class SceneryHouses(SceneryTheme theme, SceneryPen pen, SceneryOutline shape)
{
    internal readonly record struct Plot(float Left, float Right, float Top, bool IsGap);

    const float Z = SceneryGround.Back, LongestGap = 4;

    /// <summary>From left to right without holes.</summary>
    internal readonly List<Plot> Plots = [];

    /// <summary>A house's wall toward the street.</summary>
    internal readonly record struct Front(float Left, float Right, float Top, float Z, Color Color);

    internal readonly List<Front> Fronts = [];

    /// <summary>Windows, doors, signs: left, bottom, right and top.</summary>
    readonly List<Vector4> taken = [];

    /// <summary>Where the wall of the one house is that stands between two x and reaches so high, if any.</summary>
    internal float? FrontAt(float left, float right, float top)
    {
        foreach (var f in Fronts)
            if (f.Left < left && f.Right > right && f.Top > top) return f.Z;
        return null;
    }

    /// <summary>Claims a place on the walls; false when something is there already.</summary>
    internal bool Take(float x, float y, float wide, float high)
    {
        Vector4 place = new(x - wide / 2, y - high / 2, x + wide / 2, y + high / 2);
        foreach (var t in taken)
            if (t.X < place.Z && t.Z > place.X && t.Y < place.W && t.W > place.Y) return false;
        taken.Add(place);
        return true;
    }

    /// <summary>No window, door or sign is there.</summary>
    internal bool IsPlain(Vector3 low, Vector3 high) => !taken.Exists(t => t.X < high.X && t.Z > low.X && t.Y < high.Y && t.W > low.Y);

    /// <summary>What leans on the walls hides them, and whatever is there already.</summary>
    internal void Cover(Vector3 low, Vector3 high) => taken.Add(new(low.X, low.Y, high.X, high.Y));

    internal void Draw()
    {
        if (theme.Houses.Count == 0)
        {
            Plots.Add(new(shape.Left, shape.Right, 0, true));
            return;
        }
        float x = shape.Left;
        bool gapAllowed = false;
        while (x < shape.Right)
        {
            float wide = pen.Between(theme.GapWide);
            if (shape.OpenUntil(x) is { } end)
            {
                wide = MathF.Min(end - x, LongestGap) + 0.001f;
                Gap(x, x + wide);
                gapAllowed = false;
            }
            else if (gapAllowed && shape.Top(x - 0.3f, x + wide + 0.3f) < 0.5f && !shape.HasWall(x, x + wide)
                && shape.IsFree(x, x + wide, 0, 9) && pen.Chance(theme.GapChance))
            {
                Gap(x, x + wide);
                gapAllowed = false;
            }
            else
            {
                var house = pen.Pick(theme.Houses);
                wide = pen.Between(house.Wide);
                // the last house before an open stretch reaches up to it
                if (shape.NextOpen(x) - x is var room && room < wide + 1.2f) wide = room + 0.001f;
                House(house, x, x + wide);
                gapAllowed = true;
            }
            x += wide;
        }
    }

    /// <summary>Place, floor and half the width.</summary>
    readonly List<Vector3> standing = [];

    /// <summary>Claims a place at the foot of the houses, so that things don't stand inside each other.</summary>
    internal bool TakeFloor(float x, float floor, float wide = 0)
    {
        float half = MathF.Max(wide, 0.55f) / 2;
        foreach (var s in standing)
            if (MathF.Abs(s.X - x) < s.Z + half && MathF.Abs(s.Y - floor) < 0.5f) return false;
        standing.Add(new(x, floor, half));
        return true;
    }

    internal Plot At(float x)
    {
        foreach (var plot in Plots)
            if (x >= plot.Left && x < plot.Right) return plot;
        return default;
    }

    void House(SceneryTheme.House house, float left, float right)
    {
        float top = MathF.Max(shape.Top(left, right) + 1.35f, Info.FloorHeight) + pen.Between(house.Tall),
            z = Z + pen.Between(0, 0.1f), middle = (left + right) / 2;
        var color = Painted(house, middle);
        Plots.Add(new(left, right, top, false));
        Fronts.Add(new(left, right, top, z, color));
        int floors = (int)MathF.Ceiling(top / Info.FloorHeight);
        for (int f = 0; f < floors; f++)
        {
            float low = f * Info.FloorHeight, high = MathF.Min(low + Info.FloorHeight, top);
            pen.On(MapCombineCheck.strWallName, middle, low + 0.1f);
            // darkest where it meets the floor
            float bottom = f == 0 ? low - 0.05f : low, from = left;
            Sight(left, right, low, high, z);
            Passages.Open(this, left, right, low, top);
            var holes = Bays(left, right, low, high).Select(b => (b.X, Half: Bay / 2, b.Frame, b.Room, Passage: default(SceneryPassages.Passage)))
                .Concat(Passages.Between(left, right, low, high).Select(p => (p.X, p.Half, "", "", p))).OrderBy(h => h.X);
            foreach (var (x, half, frame, room, passage) in holes)
            {
                Wall(from, x - half);
                if (frame.Length == 0) Passages.Wall(passage, low, high, z, SceneryPen.Times(color, 0.88f), SceneryPen.Times(color, 1.04f));
                else
                {
                    pen.Put(frame, new(x, low, z), tint: color);
                    pen.Put(room, new(x, low, z), tint: theme.RoomTint, deep: hasRooms ? 1 : theme.BayDeep);
                }
                from = x + half;
            }
            Wall(from, right);
            if (high - low > 1.1f && (!hasRooms || !IsWalked(middle, low))) Openings(house, left, right, low, f, z, color);

            void Wall(float a, float b)
            {
                pen.Panel(a, b, bottom, low + 0.35f, z, SceneryPen.Times(color, f == 0 ? 0.38f : 0.75f), SceneryPen.Times(color, 0.88f));
                pen.Panel(a, b, low + 0.35f, high, z, SceneryPen.Times(color, 0.88f), SceneryPen.Times(color, 1.04f));
                Surface(house, a, b, low, high, z, color);
                if (f == 0 && house.Style != "tile") pen.Box(a, b, -0.05f, 0.17f, z - 0.04f, z + 0.02f, SceneryPen.Times(house.Trim, 0.5f), 0.012f);
                if (hasRooms && IsWalked(middle, low)) View((a + b) / 2, a, b, low, b - a, z);
            }
            Boards(house.Trim, left, right, bottom, high, z);
            if (f == 0) continue;
            from = left;
            foreach (var p in Passages.Between(left, right, low - 0.1f, low + 0.1f).Where(p => p.Low < low - 0.2f).OrderBy(p => p.X))
            {
                Ledge(SceneryPen.Times(house.Trim, 0.8f), from, p.X - p.Half, low, z);
                from = p.X + p.Half;
            }
            Ledge(SceneryPen.Times(house.Trim, 0.8f), from, right, low, z);
        }
        foreach (var p in Passages.Between(left, right, 0, top)) Passages.Draw(p, z, color, house.Trim);
        pen.On(MapCombineCheck.strWallName, middle, 0);
        pen.Side(left, 0, top, z, z + 3, -1, SceneryPen.Times(color, 0.3f), SceneryPen.Times(color, 0.6f));
        pen.Side(right, 0, top, z, z + 3, 1, SceneryPen.Times(color, 0.3f), SceneryPen.Times(color, 0.6f));
        Roof(house, left, right, top, z, color);
        if (house.Style is "brick" or "plaster") Pipe(left + 0.1f, top - 0.1f, z);
    }

    /// <summary>A quarter has a colour that most of its houses take: here they look warm, in the next one cool.</summary>
    Color Painted(SceneryTheme.House house, float x)
    {
        const float Most = 0.7f;
        int quarter = shape.Quarter(x);
        float choice = pen.Next();
        var paint = house.Paint[(choice < Most ? quarter : (int)(choice * 100)) % house.Paint.Length];
        return pen.Vary(paint * (quarter % 2 == 0 ? new Color(0.9f, 1, 1.12f) : new Color(1.16f, 1.03f, 0.88f)), 0.07f);
    }

    internal readonly SceneryPassages Passages = new(theme, pen, shape);

    /// <summary>Where something large hangs already.</summary>
    readonly List<Vector2> sights = [];

    /// <summary>Before doors and windows take the wall, one of the place's own large things gets the middle of it, and a lamp if there is none. None is seen twice in half a stage.</summary>
    void Sight(float left, float right, float low, float high, float z)
    {
        const float Apart = 11, Again = 40, Edge = 0.15f, Lowest = 0.25f, Aside = 0.3f;
        float middle = (left + right) / 2;
        if (high - low < Info.FloorHeight - 0.01f || low > shape.Top(left, right) + 0.1f || sights.Exists(s => MathF.Abs(s.X - middle) < Apart && MathF.Abs(s.Y - low) < 2 * Info.FloorHeight)) return;
        foreach (string name in theme.Sights)
        {
            if (!pen.IsNew(name, middle, Again) || Meshes.Find(name) is not { } mesh) continue;
            float half = (mesh.High.X - mesh.Low.X) / 2 + Edge;
            for (float aside = 0; MathF.Abs(aside) + half < (right - left) / 2; aside = aside > 0 ? -aside : Aside - aside)
            {
                float x = middle + aside;
                Vector3 start = new(x - half, low + Lowest, Z - 0.1f), end = new(x + half, high - Edge, Z);
                if (!shape.IsFree(start.X, end.X, low, high - Edge) || shape.HasWall(start.X, end.X) || shape.HasBrink(start, end) || shape.IsBeyond(start.X, end.X)
                    || shape.HasProp(start with { Z = Aside }, end) || !IsPlain(start, end)) continue;
                Cover(start, end);
                TakeFloor(x, low, half * 1.8f);
                sights.Add(new(x, low));
                pen.Remember(name, x);
                pen.Put(name, new(x, low, z - SceneryWalls.Relief));
                if (!shape.HasLamp(x, low + mesh.High.Y)) pen.Put("wall_spot", new(x, low + mesh.High.Y, z), tint: theme.Lamp);
                return;
            }
        }
    }

    /// <summary>Its walls open into rooms, and have no doors and windows.</summary>
    readonly bool hasRooms = theme.Bays.Count > 0 && theme.BaysApart == 0;

    /// <summary>How wide a wall opens.</summary>
    const float Bay = 1.2f;

    /// <summary>Where it has opened already, and on which floor.</summary>
    readonly List<Vector2> rooms = [];

    /// <summary>Where it opens on a floor, from left to right, and what is there to be seen.</summary>
    List<(float X, string Frame, string Room)> Bays(float left, float right, float low, float high)
    {
        const float Least = 2.2f, Apart = 3.6f, Edge = 0.1f;
        var places = new List<(float, string, string)>();
        if (theme.Bays.Count == 0 || high - low < Info.FloorHeight - 0.01f) return places;
        int count = Math.Max((int)((right - left) / Least), 1);
        for (int i = 0; i < count; i++)
        {
            float x = left + (i + 0.5f) * (right - left) / count, from = x - Bay / 2 - Edge, to = x + Bay / 2 + Edge;
            if (from > left && to < right && IsWalked(x, low) && shape.IsFree(from, to, low, high - Edge) && !shape.HasWall(from, to)
                && !shape.HasProp(new(from, low, 0.3f), new(to, high, Z + 1))
                && !rooms.Exists(r => r.Y == low && x - r.X < MathF.Max(Apart, theme.BaysApart))
                && Take(x, (low + high) / 2, Bay, high - low))
            {
                // by turns, and never the same above each other
                var (frame, room) = theme.Bays[(rooms.Count(r => r.Y == low) + Info.GetFloorNum(low + Edge)) % theme.Bays.Count];
                rooms.Add(new(x, low));
                // nobody stands a cupboard before it
                TakeFloor(x, low, Bay * 0.8f);
                places.Add((x, frame, room));
            }
        }
        return places;
    }

    /// <summary>At both corners, so that each house ends where its colour does.</summary>
    void Boards(Color trim, float left, float right, float low, float high, float z)
    {
        const float Wide = 0.075f, Thick = 0.035f;
        foreach (float x in new[] { left, right - Wide })
        {
            pen.Panel(x, x + Wide, low, high, z - Thick, SceneryPen.Times(trim, 0.6f), SceneryPen.Times(trim, 0.75f));
            pen.Side(x == left ? x + Wide : x, low, high, z - Thick, z, x == left ? 1 : -1, SceneryPen.Times(trim, 0.3f), SceneryPen.Times(trim, 0.4f));
        }
    }

    /// <summary>Between two floors. Its front takes the shade of what hangs above as the wall does.</summary>
    void Ledge(Color color, float left, float right, float y, float z)
    {
        const float Thick = 0.05f;
        pen.Panel(left, right, y - 0.035f, y + 0.03f, z - Thick, SceneryPen.Times(color, 0.85f), color);
        pen.Top(left, right, y + 0.03f, z - Thick, z, SceneryPen.Times(color, 0.7f), SceneryPen.Times(color, 0.5f));
    }

    void Surface(SceneryTheme.House house, float left, float right, float low, float high, float z, Color color)
    {
        switch (house.Style)
        {
            case "brick":
                SceneryWalls.Bricks(pen, left + 0.05f, right - 0.05f, low + 0.08f, high - 0.08f, z, SceneryPen.Times(color, 1.25f), 0.8f);
                break;
            case "plaster":
                SceneryWalls.Bricks(pen, left + 0.05f, right - 0.05f, low + 0.08f, high - 0.08f, z, new(0.52f, 0.3f, 0.26f), 0.3f);
                break;
            case "metal":
                for (float x = left + 0.04f; x < right - 0.05f; x += 0.12f)
                    pen.Panel(x, x + 0.05f, low, high, z - 0.008f, SceneryPen.Times(color, low == 0 ? 0.5f : 0.9f), SceneryPen.Times(color, 1.22f));
                break;
            case "wood":
                for (float y = low + 0.02f; y < high - 0.02f; y += 0.13f)
                {
                    var plank = pen.Vary(color, 0.1f);
                    pen.Panel(left, right, y + 0.014f, MathF.Min(y + 0.13f, high), z - 0.006f, SceneryPen.Times(plank, 0.78f), SceneryPen.Times(plank, 1.1f));
                }
                break;
            case "tile":
                pen.Panel(left, right, low, MathF.Min(low + 0.5f, high), z - 0.003f, SceneryPen.Times(house.Trim, 0.88f));
                for (float y = low; y < high - 0.01f; y += 0.1f)
                    for (float x = left; x < right - 0.02f; x += 0.2f)
                    {
                        if (!pen.Chance(0.55f)) continue;
                        var tile = pen.Vary(y - low < 0.5f ? house.Trim : color, 0.09f);
                        pen.Panel(x + 0.005f, MathF.Min(x + 0.195f, right), y + 0.005f,
                            MathF.Min(y + 0.095f, high), z - 0.005f, tile, SceneryPen.Times(tile, 1.08f));
                    }
                pen.Panel(left, right, low + 0.5f, low + 0.53f, z - 0.01f, SceneryPen.Times(house.Trim, 0.6f));
                break;
            case "stone":
                for (float y = low, row = 0; y < high - 0.05f; y += 0.22f, row++)
                    for (float x = left - row % 2 * 0.24f; x < right; x += 0.48f)
                    {
                        float a = MathF.Max(x + 0.008f, left), b = MathF.Min(x + 0.472f, right);
                        if (b - a < 0.05f || !pen.Chance(0.7f)) continue;
                        var stone = pen.Vary(color, 0.12f);
                        pen.Panel(a, b, y + 0.008f, MathF.Min(y + 0.212f, high), z - 0.01f, SceneryPen.Times(stone, 0.85f), SceneryPen.Times(stone, 1.08f));
                    }
                break;
        }
    }

    bool IsWalked(float x, float low) => low == 0 || shape.FloorBelow(x, low + 0.2f) > low - 0.1f;

    /// <summary>It keeps away from the house's edges, and from whatever is there already.</summary>
    bool View(float x, float left, float right, float low, float wide, float z)
    {
        const float Edge = 0.1f, Aside = 0.3f;
        // higher up nobody comes to look
        if (theme.Views.Count == 0 || low > shape.Top(left, right) + 0.1f || pen.View(theme, x, wide) is not { } view || Meshes.Find(view.Mesh) is not { } mesh) return false;
        float half = (mesh.High.X - mesh.Low.X) / 2, from = left + Edge + half, to = right - Edge - half;
        if (from > to) return false;
        Vector3 at = new(Math.Clamp(x, from, to), low + view.Height, z - SceneryWalls.Relief), start = at + mesh.Low, end = at + mesh.High;
        if (!shape.IsFree(start.X, end.X, low, low + 1.3f) || shape.HasWall(start.X - Edge, end.X + Edge) || shape.HasBrink(start, end)
            || shape.HasProp(start with { Z = Aside }, end) || !Take(at.X, at.Y + (mesh.Low.Y + mesh.High.Y) / 2, half * 2, mesh.High.Y - mesh.Low.Y)) return false;
        // nobody stands a cupboard before it
        TakeFloor(at.X, low, half * 1.4f);
        pen.Remember(view.Mesh, at.X);
        pen.Put(view.Mesh, at);
        return true;
    }

    void Openings(SceneryTheme.House house, float left, float right, float low, int floor, float z, Color color)
    {
        int cells = Math.Max((int)((right - left) / 1.15f), 1);
        float wide = (right - left) / cells;
        int door = (int)(pen.Next() * cells);
        for (int i = 0; i < cells; i++)
        {
            float x = left + (i + 0.5f) * wide;
            if (!shape.IsFree(x - 0.35f, x + 0.35f, low, low + 1.2f) || shape.HasWall(x - 0.4f, x + 0.4f)) continue;
            if (rooms.Exists(r => r.Y == low && MathF.Abs(r.X - x) < (Bay + wide) / 2)) continue;
            if (!(i == door && IsWalked(x, low)) && View(x, left, right, low, wide, z)) continue;
            // a lamp is lost before a bright window
            bool lit = pen.Chance(house.Lit) && !shape.HasLamp(x, low + 0.83f);
            bool walked = IsWalked(x, low);
            if ((sights.Exists(s => s.Y == low) || Passages.Between(left, right, low, low + 1).Any()) && !IsPlain(new(x - 0.35f, low, 0), new(x + 0.35f, low + 1.1f, 0))) continue;
            if (i == door && walked)
            {
                float half = house.Door != "door" ? MathF.Max(wide * 0.375f, 0.35f) : 0.35f;
                Cover(new(x - half, low, 0), new(x + half, low + 1.05f, 0));
                if (house.Door == "door") TakeFloor(x, low);
                var paint = pen.Vary(pen.Pick(theme.Masses), 0.15f);
                if (house.Door != "door" && wide > 0.9f)
                    SceneryWalls.Shutter(pen, theme, x, low, z, wide * 0.75f, SceneryPen.Times(paint, 0.8f), house.Trim, house.Door);
                else SceneryWalls.Door(pen, theme, x, low, z, paint, house.Trim, lit);
            }
            else if (pen.Chance(house.Windows) && Take(x, low + 0.83f, 0.64f, 0.76f))
                SceneryWalls.Window(pen, theme, x, low + 0.83f, pen.Between(0.4f, 0.5f), pen.Between(0.48f, 0.56f), z, house.Trim, lit);
        }
    }

    void Roof(SceneryTheme.House house, float left, float right, float top, float z, Color color)
    {
        pen.On(MapCombineCheck.strWallName, (left + right) / 2, top - 0.1f);
        pen.Box(left - 0.04f, right + 0.04f, top - 0.06f, top + 0.06f, z - 0.12f, z + 0.3f, SceneryPen.Times(house.Trim, 0.95f), 0.015f);
        pen.Box(left, right, top - 0.15f, top - 0.06f, z - 0.05f, z + 0.1f, SceneryPen.Times(color, 0.7f), 0.01f);
        Eaves(SceneryPen.Times(house.Trim, 0.75f), left, right, top - 0.06f, z);
        // who stands higher would see the chimneys float
        pen.Top(left, right, top + 0.05f, z + 0.28f, z + 3, SceneryPen.Times(house.Trim, 0.6f), SceneryPen.Times(house.Trim, 0.35f));
        foreach (var thing in theme.Roofs)
            if (pen.Chance((right - left) / thing.Every))
                pen.Put(thing.Mesh, new(pen.Between(left + 0.4f, right - 0.4f), top + 0.05f, z + pen.Between(0.4f, 1.2f)));
    }

    /// <summary>Plain, on brackets, or with a row of teeth: never as next door.</summary>
    void Eaves(Color color, float left, float right, float y, float z)
    {
        bool brackets = Plots.Count % 3 == 1;
        if (Plots.Count % 3 == 0) return;
        float step = brackets ? 0.42f : 0.14f, wide = brackets ? 0.07f : 0.08f, high = brackets ? 0.2f : 0.07f;
        int count = (int)((right - left - 0.1f) / step);
        for (int i = 0; i < count; i++)
        {
            float x = (left + right - count * step) / 2 + (i + 0.5f) * step;
            pen.Box(x - wide / 2, x + wide / 2, y - high, y, z - 0.11f, z, color, 0.01f);
        }
    }

    void Pipe(float x, float top, float z)
    {
        pen.On(MapCombineCheck.strWallName, x, 0.1f);
        Color metal = new(0.3f, 0.34f, 0.43f);
        pen.Tube(new(x, 0.06f, z - 0.06f), new(x, top, z - 0.06f), 0.028f, metal, 7);
        for (float y = 0.3f; y < top; y += 0.75f) pen.Tube(new(x, y, z - 0.06f), new(x, y + 0.035f, z - 0.06f), 0.038f, SceneryPen.Times(metal, 1.2f), 7);
    }

    /// <summary>The edge of the quay: a kerb, and a rope from post to post.</summary>
    void Quay(float left, float right)
    {
        const float Edge = Z + 0.3f, High = 0.34f;
        pen.On(MapCombineCheck.strObjName, (left + right) / 2, 0.1f);
        pen.Box(left, right, -0.1f, 0.04f, Edge - 0.06f, Edge + 0.12f, SceneryPen.Times(theme.Kerb, 0.7f), 0.012f);
        int count = Math.Max((int)MathF.Round((right - left) / 1.3f), 1);
        float step = (right - left) / count;
        for (int i = 0; i < count; i++)
        {
            float x = left + i * step;
            var wood = SceneryPen.Times(pen.Vary(theme.Kerb, 0.15f), 0.7f);
            pen.Tube(new(x, 0, Edge), new(x + pen.Between(-0.015f, 0.015f), High + pen.Between(0.04f, 0.12f), Edge), 0.042f, wood, 7);
            Vector3 Rope(float t) => new(x + step * t, High - 0.5f * t * (1 - t), Edge);
            for (int k = 0; k < 6; k++) pen.Tube(Rope(k / 6f), Rope((k + 1) / 6f), 0.011f, theme.Kerb, 4);
        }
    }

    /// <summary>A dark lane, closed by a fence; by the sea, a view of it.</summary>
    void Gap(float left, float right)
    {
        Plots.Add(new(left, right, 0, true));
        if (theme.Sea is not null)
        {
            Quay(left, right);
            return;
        }
        float middle = (left + right) / 2, z = Z + 0.5f;
        pen.On(MapCombineCheck.strRoadName, middle, 0);
        pen.Top(left, right, -0.01f, Z, Z + 3, SceneryPen.Times(theme.Pave, 0.7f), SceneryPen.Times(theme.Pave, 0.4f));
        pen.On(MapCombineCheck.strObjName, middle, 0.1f);
        if (theme.FenceStyle == "none") return;
        Color iron = new(0.14f, 0.17f, 0.25f);
        for (float x = left + 0.05f; x < right; x += 0.12f)
        {
            pen.Tube(new(x, 0, z), new(x, 0.92f, z), 0.01f, iron, 4);
            pen.To.Tube(new(x, 0.92f, z), new(x, 1, z), 0.018f, 0, 4);
        }
        foreach (float y in new[] { 0.12f, 0.8f }) pen.Box(left, right, y, y + 0.03f, z - 0.012f, z + 0.012f, iron);
    }
}
