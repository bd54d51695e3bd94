using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.StageWays;

namespace Nightward.Game;

/// <summary>The bot's map: the cheapest road to a goal, with the gates as they stand now.</summary>
sealed class BotRoads
{
    /// <summary>In units of walking.</summary>
    const float TrapToll = 8, FailureToll = 6;

    /// <summary>For a ladder of the companion, whom he has yet to meet: her lesson may lie on the way there.</summary>
    internal const float Unmet = 1000;

    readonly BotTraps traps;
    readonly StagePlan plan;
    readonly List<PlatformWay> platforms;
    readonly List<(int Key, StageBox Box)> closed;
    readonly List<(int Shut, int Open, StageBox Box)> waiting;
    readonly Dictionary<(By, float, float), int> failures = [];

    internal BotRoads(BotTraps traps, List<PlatformWay> platforms)
    {
        this.traps = traps;
        this.platforms = platforms;
        (plan, Marks) = Stages.Survey(Scenes.Current);
        Open = new(plan, Marks);
        closed = [.. Marks.Locks.Select(gate => (gate.Key, gate.Box))];
        waiting = [.. Marks.Traps];
        Survey();
    }

    /// <summary>One step of a road, and what the whole of it costs. No way is left when the goal is reached from here.</summary>
    internal readonly record struct Road(Way? First, float Cost, Vector2 End);

    internal StageMarks Marks { get; }

    /// <summary>With all gates open; as they are; and as they are for one who must not step into an end yet.</summary>
    internal StageWays Open { get; }
    internal StageWays Out { get; private set; } = null!;
    internal StageWays Inside { get; private set; } = null!;

    internal bool Locks(int key) => closed.Exists(gate => gate.Key == key);

    /// <summary>True when something has opened, or shut.</summary>
    internal bool Refresh()
    {
        var shut = waiting.FindAll(static gate => Manager.Instance.GetEventKey(gate.Shut) > 0);
        closed.AddRange(shut.Select(gate => (gate.Open, gate.Box)));
        waiting.RemoveAll(shut.Contains);
        if (closed.RemoveAll(static gate => Manager.Instance.GetEventKey(gate.Key) > 0) + shut.Count == 0) return false;
        Survey();
        return true;
    }

    /// <summary>The platform that stops at a place, if it is such a stop.</summary>
    internal PlatformWay? PlatformOf(Place place) => place.Platform < 0 ? null : platforms[place.Platform];

    /// <summary>Where he stands: on a platform, the stop that it is nearer to.</summary>
    internal int Find(StageWays ways, Vector2 at)
    {
        int found = -1;
        float least = float.MaxValue;
        for (int i = 0; i < ways.Places.Count; i++)
        {
            var p = ways.Places[i];
            float far = MathF.Abs(at.X - Math.Clamp(at.X, p.Left, p.Right)) * 4 + (at.Y < p.Y - 0.1f ? 10 : 0) + MathF.Abs(at.Y - p.Y);
            if (PlatformOf(p) is { } platform) far = Carries(platform, at) ? Away(platform, p, 0) - 1000 : float.MaxValue;
            if (far < least) (found, least) = (i, far);
        }
        return found;
    }

    /// <summary>How far a platform is from a stop in so many seconds.</summary>
    internal static float Away(PlatformWay platform, Place stop, float seconds) => Vector3.Distance(platform.PlaceIn(seconds), new(stop.Middle, stop.Y, 0));

    internal void Fail(StageWays ways, Way way) => failures[Name(ways, way)] = failures.GetValueOrDefault(Name(ways, way)) + 1;

    internal Road? To(BotGoal goal, StageWays ways, Vector2 from)
    {
        Road? best = null;
        var done = new HashSet<Way>();
        var open = new PriorityQueue<(Way Last, Way First), float>();
        int start = Find(ways, from);
        if (start < 0) return null;
        Arrive(start, from.X, 0, null);
        while (open.TryDequeue(out var road, out float cost) && !(cost >= best?.Cost))
            if (done.Add(road.Last)) Arrive(road.Last.To, ways.Places[road.Last.To].Into(road.Last.X), cost, road.First);
        return best;

        void Arrive(int at, float x, float cost, Way? first)
        {
            var place = ways.Places[at];
            if (goal.Effort(ways, at) is { } effort && cost + effort + Walk(place, x, goal.At.X) is var all && !(all >= best?.Cost))
                best = new(first, all, new(place.Into(goal.At.X), place.Y));
            foreach (var way in ways.From(at))
                if (!done.Contains(way)) open.Enqueue((way, first ?? way), cost + Walk(place, x, way.X) + Toll(ways, way));
        }
    }

    static bool Carries(PlatformWay platform, Vector2 at) =>
        MathF.Abs(platform.Object.Position.Y - at.Y) < 0.12f && platform.Object.Find("Slab")!.Get<Box>() is { } slab
            && at.X > slab.WorldLow.X - 0.08f && at.X < slab.WorldHigh.X + 0.08f;

    static (By, float, float) Name(StageWays ways, Way way) => (way.By, way.X, ways.Places[way.From].Y * 100 + ways.Places[way.To].Y);

    float Walk(Place place, float from, float to) => MathF.Abs(to - from) + traps.Length(from, to, place.Y) * TrapToll;

    float Toll(StageWays ways, Way way)
    {
        var (from, to) = (ways.Places[way.From], ways.Places[way.To]);
        float up = MathF.Max(to.Y - from.Y, 0), across = MathF.Abs(to.Into(way.X) - way.X);
        return failures.GetValueOrDefault(Name(ways, way)) * FailureToll + way.By switch
        {
            // it won't be there any more when he comes
            By.Bar or By.Ladder or By.Wall when to.Platform >= 0 => 50,
            By.Bar => across * 2 + 1,
            By.Companion => BotArms.Has(EnumList.BTNLIST.btn_D) ? 8 : Unmet,
            By.Platform => across + up + 4,
            // a long jump may go wrong
            By.Jump => across * 2 + 0.3f + MathF.Max(from.Y - to.Y, 0),
            _ => across + up * 1.5f + 0.2f
        };
    }

    void Survey()
    {
        var gates = closed.ConvertAll(gate => gate.Box);
        Out = new(plan, Marks, gates);
        Inside = new(plan, Marks, [.. gates, .. Marks.Exits]);
    }
}
