using System.Numerics;

namespace Nightward.Game;

/// Where the gunner can get to in a stage, judged by its boxes: stretches to stand on, and the ways between them.
sealed class StageWays
{
    /// What a jump clears, up and across, with something to spare.
    const float JumpHeight = 0.6f, JumpWidth = 0.8f;

    /// Room that a crouching and a standing gunner needs.
    const float Crouch = 0.19f, Stand = 0.5f;

    internal readonly record struct Place(float Left, float Right, float Y);

    internal enum By { Steps, Drop, Wall, Ladder, Bar, Platform, Companion }

    /// From one place to another. At this x it begins.
    internal readonly record struct Way(int From, int To, By By, float X);

    readonly StagePlan plan;
    readonly List<StageBox> solid;
    readonly List<Place> places = [];
    readonly List<Way> ways = [];

    /// Gates count as open, except these.
    internal StageWays(StagePlan plan, StageMarks marks, IEnumerable<StageBox>? closed = null)
    {
        this.plan = plan;
        End = marks.Ends.Count > 0 ? marks.Ends.Max(e => e.Left) : plan.Right;
        solid = [.. plan.Boxes, .. closed ?? []];
        foreach (var box in plan.Boxes) AddTop(box);
        foreach (var (from, to) in marks.Platforms)
        {
            places.Add(new(from.Left, from.Right, from.Top));
            places.Add(new(to.Left, to.Right, to.Top));
            ways.Add(new(places.Count - 2, places.Count - 1, By.Platform, (from.Left + from.Right) / 2));
            ways.Add(new(places.Count - 1, places.Count - 2, By.Platform, (to.Left + to.Right) / 2));
        }
        Join();
        for (int a = 0; a < places.Count; a++)
            for (int b = 0; b < places.Count; b++)
                if (a != b && WayBetween(places[a], places[b]) is var (by, x)) ways.Add(new(a, b, by, x));
        foreach (var at in marks.Ledges)
            if (Under(at) is >= 0 and var foot && places.FindIndex(p => p.Y == at.Y + Info.FloorHeight && Near(p, at.X, 0.5f)) is >= 0 and var head)
                ways.Add(new(foot, head, By.Companion, at.X));
    }

    internal IReadOnlyList<Place> Places => places;

    /// Where the stage is over, at its left side.
    internal float End { get; }

    /// The stretch under a point, or -1.
    internal int Under(Vector2 at, float reach = 0.05f)
    {
        int found = -1;
        for (int i = 0; i < places.Count; i++)
            if (at.X >= places[i].Left - 0.05f && at.X <= places[i].Right + 0.05f && places[i].Y <= at.Y + 0.05f && places[i].Y >= at.Y - reach
                && (found < 0 || places[i].Y > places[found].Y)) found = i;
        return found;
    }

    /// All stretches that can be reached from one, or from which it can be reached.
    internal HashSet<int> Reach(IEnumerable<int> from, bool backward = false)
    {
        var reached = new HashSet<int>(from);
        var open = new Queue<int>(reached);
        while (open.TryDequeue(out int at))
            foreach (var way in ways)
            {
                int next = backward ? way.From : way.To;
                if ((backward ? way.To : way.From) == at && reached.Add(next)) open.Enqueue(next);
            }
        return reached;
    }

    /// The ways to the nearest of these places, few first; none when the start is one of them or when nothing leads there.
    internal List<Way> Route(int from, Func<int, bool> isGoal)
    {
        var road = new List<Way>();
        var came = new Dictionary<int, Way>();
        var open = new Queue<int>([from]);
        while (open.TryDequeue(out int at))
        {
            if (isGoal(at))
            {
                for (; at != from; at = came[at].From) road.Insert(0, came[at]);
                return road;
            }
            foreach (var way in ways)
                if (way.From == at && way.To != from && came.TryAdd(way.To, way)) open.Enqueue(way.To);
        }
        return road;
    }

    /// Whether a thing can be touched from a stretch: standing, or jumping beside or above it.
    internal bool Touches(int place, Vector2 at)
    {
        var p = places[place];
        if (at.X <= p.Left - 0.6f || at.X >= p.Right + 0.6f || at.Y <= p.Y - 0.1f || at.Y >= p.Y + Stand + JumpHeight || at.X < plan.Left - 0.1f || at.X > plan.Right + 0.1f) return false;
        // up, then across: neither through a ceiling nor through a wall
        float x = Math.Clamp(at.X, p.Left + 0.02f, p.Right - 0.02f), y = Math.Max(at.Y, p.Y + 0.05f);
        return Clear(x, x, p.Y + 0.01f, y) && Clear(Math.Min(x, at.X), Math.Max(x, at.X), y, y);
    }

    /// Whether an area over a floor can be entered from a stretch.
    internal bool Enters(int place, float left, float right, float y) =>
        places[place] is var p && p.Right > left && p.Left < right && p.Y > y - 0.2f && p.Y < y + 1;

    /// The free parts of a box's top.
    void AddTop(StageBox box)
    {
        var free = new List<(float Left, float Right)> { (Math.Max(box.Left, plan.Left), Math.Min(box.Right, plan.Right)) };
        foreach (var other in solid)
        {
            if (other.Bottom >= box.Top + Crouch || other.Top <= box.Top + 0.01f) continue;
            for (int i = free.Count - 1; i >= 0; i--)
            {
                var (left, right) = free[i];
                if (other.Right <= left || other.Left >= right) continue;
                free.RemoveAt(i);
                if (other.Left > left) free.Add((left, other.Left));
                if (other.Right < right) free.Add((other.Right, right));
            }
        }
        foreach (var (left, right) in free)
            if (right - left > 0.05f) places.Add(new(left, right, box.Top));
    }

    /// Neighbours of one height are one stretch.
    void Join()
    {
        for (int i = 0; i < places.Count; i++)
            for (int k = places.Count - 1; k > i; k--)
            {
                var (a, b) = (places[i], places[k]);
                if (a.Y != b.Y || a.Left > b.Right + 0.01f || b.Left > a.Right + 0.01f || ways.Any(w => w.From == k || w.To == k || w.From == i)) continue;
                places[i] = new(Math.Min(a.Left, b.Left), Math.Max(a.Right, b.Right), a.Y);
                places.RemoveAt(k);
                for (int w = 0; w < ways.Count; w++) ways[w] = ways[w] with { From = ways[w].From - (ways[w].From > k ? 1 : 0), To = ways[w].To - (ways[w].To > k ? 1 : 0) };
                i = -1;
                break;
            }
    }

    (By By, float X)? WayBetween(Place a, Place b) =>
        Steps(a, b) is { } edge ? (By.Steps, edge)
        : Drops(a, b) is { } fall ? (By.Drop, fall)
        : Climbs(a, b) is { } wall ? (By.Wall, wall)
        : Hangs(a, b);

    /// Walking, stepping or jumping over.
    float? Steps(Place a, Place b)
    {
        float up = b.Y - a.Y, gap = Math.Max(b.Left - a.Right, a.Left - b.Right);
        if (up > JumpHeight || gap > JumpWidth) return null;
        if (gap >= -0.01f)
        {
            float high = Math.Max(a.Y, b.Y);
            return Clear(Math.Min(a.Right, b.Right) - 0.05f, Math.Max(a.Left, b.Left) + 0.05f, high + 0.01f, high + Crouch) ? a.Right < b.Right ? a.Right : a.Left : null;
        }
        if (MathF.Abs(up) < 0.02f) return Math.Clamp((b.Left + b.Right) / 2, a.Left, a.Right);
        // one above the other: up beside an edge
        if (up <= 0) return null;
        if (b.Left > a.Left + 0.15f && Clear(b.Left - 0.15f, b.Left, a.Y + 0.01f, b.Y + Stand)) return b.Left - 0.1f;
        if (b.Right < a.Right - 0.15f && Clear(b.Right, b.Right + 0.15f, a.Y + 0.01f, b.Y + Stand)) return b.Right + 0.1f;
        return null;
    }

    /// Off an edge, onto the first thing below.
    float? Drops(Place a, Place b)
    {
        if (b.Y >= a.Y) return null;
        return Falls(a.Left - 0.15f) ? a.Left - 0.15f : Falls(a.Right + 0.15f) ? a.Right + 0.15f : null;

        bool Falls(float x) =>
            x > plan.Left && x < plan.Right && x > b.Left && x < b.Right
            && Clear(x - 0.05f, x + 0.05f, b.Y + 0.01f, a.Y + Stand) && !places.Any(p => p.Y < a.Y && p.Y > b.Y && x > p.Left && x < p.Right);
    }

    float? Climbs(Place a, Place b)
    {
        foreach (var wall in plan.Boxes)
        {
            if (wall.What != StageBox.Kind.Climb || MathF.Abs(b.Y - wall.Top) > 0.01f || a.Y < wall.Bottom - 0.1f || a.Y >= wall.Top) continue;
            // from the left side, then from the right one
            if (a.Right > wall.Left - 0.5f && a.Left < wall.Left - 0.2f && b.Left < wall.Left + 0.35f && b.Right > wall.Left + 0.2f
                && Clear(wall.Left - 0.4f, wall.Left - 0.02f, a.Y + 0.05f, wall.Top + Stand)) return wall.Left;
            if (a.Left < wall.Right + 0.5f && a.Right > wall.Right + 0.2f && b.Right > wall.Right - 0.35f && b.Left < wall.Right - 0.2f
                && Clear(wall.Right + 0.02f, wall.Right + 0.4f, a.Y + 0.05f, wall.Top + Stand)) return wall.Right;
        }
        return null;
    }

    /// Along ladders and bars.
    (By, float)? Hangs(Place a, Place b)
    {
        foreach (var ladder in plan.Ladders)
            if (Near(a, ladder.X, 0.1f) && a.Y > ladder.Y - JumpHeight && a.Y < ladder.Z && Near(b, ladder.X, 0.5f) && b.Y < ladder.Z - 0.3f && b.Y > ladder.Y - 0.1f
                && Clear(ladder.X - 0.05f, ladder.X + 0.05f, Math.Min(a.Y, b.Y) + 0.05f, Math.Max(a.Y, b.Y) + Crouch)) return (By.Ladder, ladder.X);
        foreach (var bar in plan.Bars)
        {
            float feet = bar.Z - 0.55f;
            bool grabs = a.Right > bar.X - JumpWidth && a.Left < bar.Y + JumpWidth && a.Y > feet - JumpHeight && a.Y < feet + 0.3f && Clear(bar.X, bar.Y, feet + 0.1f, bar.Z - 0.1f);
            if (grabs && (Near(b, bar.X, JumpWidth) || Near(b, bar.Y, JumpWidth)) && b.Y < feet + JumpHeight) return (By.Bar, Math.Clamp((a.Left + a.Right) / 2, bar.X, bar.Y));
        }
        return null;
    }

    static bool Near(Place p, float x, float reach) => x > p.Left - reach && x < p.Right + reach;

    bool Clear(float left, float right, float bottom, float top)
    {
        foreach (var box in solid)
            if (box.Left < right && box.Right > left && box.Bottom < top && box.Top > bottom) return false;
        return true;
    }
}
