using System.Numerics;

namespace Nightward.Game;

/// <summary>Where the gunner can get to in a stage, judged by its boxes: stretches to stand on, and the ways between them.</summary>
sealed partial class StageWays
{
    /// <summary>What a jump clears, up and across, with something to spare.</summary>
    const float JumpHeight = 0.6f, JumpWidth = 0.8f;

    /// <summary>Room that a crouching and a standing gunner needs.</summary>
    const float Crouch = 0.19f, Stand = 0.5f;

    /// <summary>A stop of a platform has that platform's number.</summary>
    internal readonly record struct Place(float Left, float Right, float Y, int Platform = -1)
    {
        internal float Middle => (Left + Right) / 2;

        internal bool Holds(float x) => x >= Left && x <= Right;

        /// <summary>The nearest x that lies well inside.</summary>
        internal float Into(float x, float margin = 0.15f) => Right - Left <= 2 * margin ? Middle : Math.Clamp(x, Left + margin, Right - margin);
    }

    internal enum By { Walk, Jump, Drop, Wall, Ladder, Bar, Platform, Companion }

    /// <summary>From one place to another. At this x it begins, or what is climbed is caught.</summary>
    internal readonly record struct Way(int From, int To, By By, float X);

    readonly StagePlan plan;
    readonly List<StageBox> solid;
    readonly List<Place> places = [];
    readonly List<Way> ways = [];
    readonly ILookup<int, Way> leaving;

    /// <summary>Gates count as open, except these.</summary>
    internal StageWays(StagePlan plan, StageMarks marks, IEnumerable<StageBox>? closed = null)
    {
        this.plan = plan;
        solid = [.. plan.Boxes, .. closed ?? []];
        foreach (var box in plan.Boxes) AddTop(box);
        Join();
        for (int i = 0; i < marks.Platforms.Count; i++)
        {
            var (from, to) = marks.Platforms[i];
            places.Add(new(from.Left, from.Right, from.Top, i));
            places.Add(new(to.Left, to.Right, to.Top, i));
            ways.Add(new(places.Count - 2, places.Count - 1, By.Platform, places[^2].Middle));
            ways.Add(new(places.Count - 1, places.Count - 2, By.Platform, places[^1].Middle));
        }
        for (int a = 0; a < places.Count; a++)
            for (int b = 0; b < places.Count; b++)
                if (a != b && (places[a].Platform < 0 || places[a].Platform != places[b].Platform))
                    foreach (var (by, x) in Between(places[a], places[b])) ways.Add(new(a, b, by, x));
        foreach (var at in marks.Ledges)
            if (Under(at) is >= 0 and var foot && places.FindIndex(p => p.Y == at.Y + Info.FloorHeight && Near(p, at.X, 0.5f)) is >= 0 and var head)
                ways.Add(new(foot, head, By.Companion, at.X));
        leaving = ways.ToLookup(way => way.From);
    }

    internal IReadOnlyList<Place> Places => places;

    internal IEnumerable<Way> From(int place) => leaving[place];

    /// <summary>The stretch under a point, or -1.</summary>
    internal int Under(Vector2 at, float reach = 0.05f)
    {
        int found = -1;
        for (int i = 0; i < places.Count; i++)
            if (at.X >= places[i].Left - 0.05f && at.X <= places[i].Right + 0.05f && places[i].Y <= at.Y + 0.05f && places[i].Y >= at.Y - reach
                && (found < 0 || places[i].Y > places[found].Y)) found = i;
        return found;
    }

    /// <summary>All stretches that can be reached from one, or from which it can be reached.</summary>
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

    /// <summary>Whether a thing can be touched from a stretch: standing, or jumping beside or above it.</summary>
    internal bool Touches(int place, Vector2 at)
    {
        var p = places[place];
        if (at.X <= p.Left - 0.6f || at.X >= p.Right + 0.6f || at.Y <= p.Y - 0.1f || at.Y >= p.Y + Stand + JumpHeight
            || at.X < plan.Left - 0.1f || at.X > plan.Right + 0.1f) return false;
        // up, then across: neither through a ceiling nor through a wall
        float x = p.Into(at.X, 0.02f), y = Math.Max(at.Y, p.Y + 0.05f);
        return Clear(x, x, p.Y + 0.01f, y) && Clear(x, at.X, y, y);
    }

    /// <summary>Whether a thing over a stretch is just out of reach of who runs through it.</summary>
    internal bool Teases(int place, Vector2 at) =>
        places[place] is var p && at.Y - p.Y is > 0.455f and < 0.795f && Near(p, at.X, 0.2f) && Touches(place, at);

    /// <summary>Whether an area over a floor can be entered from a stretch.</summary>
    internal bool Enters(int place, float left, float right, float y) =>
        places[place] is var p && p.Right > left && p.Left < right && p.Y > y - 0.2f && p.Y < y + 1;

    /// <summary>The free parts of a box's top.</summary>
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

    /// <summary>Neighbours of one height are one stretch.</summary>
    void Join()
    {
        places.Sort((a, b) => (a.Y, a.Left).CompareTo((b.Y, b.Left)));
        for (int i = 1; i < places.Count; i++)
        {
            var (a, b) = (places[i - 1], places[i]);
            if (a.Y != b.Y || b.Left > a.Right + 0.01f) continue;
            places[i - 1] = a with { Right = Math.Max(a.Right, b.Right) };
            places.RemoveAt(i--);
        }
    }

    /// <summary>Nothing solid between two x, in whichever order, and two heights.</summary>
    bool Clear(float x, float otherX, float bottom, float top)
    {
        float left = Math.Min(x, otherX), right = Math.Max(x, otherX);
        foreach (var box in solid)
            if (box.Left < right && box.Right > left && box.Bottom < top && box.Top > bottom) return false;
        return true;
    }
}
