using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Where the bot goes by himself: to stars and switches in a sensible order, to whoever keeps a gate shut, and at last to the end.</summary>
sealed partial class BotErrands
{
    /// <summary>Seconds of walking that he allows himself beyond what the road should take, and between two looks at his list.</summary>
    const float Patience = 30, Rethink = 1, Behind = 6, Close = 8, Dawdle = 20;

    readonly BotRoads roads;
    readonly BotLegs legs;
    readonly BotKeys keys;
    readonly BotRecord record;
    readonly List<BotErrand> open = [];
    readonly HashSet<BotErrand> known = [];
    readonly List<BotGoal> ends;
    BotErrand? errand;
    BotGoal? goal;
    StageWays map;
    float timeLeft, sinceChoice = Rethink, idle;

    internal BotErrands(List<Component> things, BotRoads roads, BotLegs legs, BotKeys keys, BotRecord record)
    {
        (this.roads, this.legs, this.keys, this.record, map) = (roads, legs, keys, record, roads.Inside);
        ends = roads.Marks.Ends.ConvertAll(end => new BotGoal(new((end.Left + end.Right) / 2, end.Y), (end.Right - end.Left) / 2));
        foreach (var thing in things)
        {
            if (thing is Trigger_PutShow area && Times(area.Show, false)) open.Add(PrizeAt(area, [.. things.OfType<MiniGame_Timing_Obj>()]));
            else if (ErrandFor(thing) is { } found) open.Add(found);
        }
        // who is put into the middle of a stage doesn't walk back
        Vector2 at = Manager.Instance.GetPlayerPos_Vector2();
        if (Vector2.Distance(at, roads.Marks.Start) < Behind) return;
        float left = ToEnd(at);
        open = open.ConvertAll(e => !e.IsFight && roads.To(e.Goal(), roads.Open, at) is { } road && ToEnd(road.End) > left + Behind ? e with { IsLastResort = true } : e);
    }

    /// <summary>He picks up the items that the dead leave; never in a chase.</summary>
    internal bool WantsFinds { get; init; }

    internal string Doing => errand is not null ? $"going to {errand}"
        : goal is not { } there ? "with nothing to do"
        : map == roads.Out ? $"going to the end at {there}" : $"the way to the end is shut; going to {there}";

    /// <summary>What he should have done, and hasn't.</summary>
    internal IEnumerable<BotErrand> Left => open.Where(e => !e.IsLastResort && !e.IsVisit && e.IsDue() && !e.IsDone());

    /// <summary>Also what gets done by the way.</summary>
    internal void Watch()
    {
        if (open.RemoveAll(static e => e.IsDone()) > 0) record.Gain();
        bool opened = roads.Refresh();
        if (opened) idle = 0;
        if (opened || errand is not null && (!open.Contains(errand) || !errand.IsDue())) (errand, sinceChoice) = (null, Rethink);
    }

    internal void Pursue(float delta)
    {
        if ((sinceChoice += delta) >= Rethink) Choose();
        if (errand is null)
        {
            idle = goal is not { } there || legs.Travel(there, map) ? idle + delta : idle;
            return;
        }
        if (!errand.IsLastResort) idle = 0;
        bool isThere = legs.Travel(errand.Goal(), roads.Inside);
        if (isThere && errand.IsStruck) keys.Tap(BotKeys.Hammer);
        if ((timeLeft -= delta) < 0) record.GiveUp(errand.ToString());
        if (isThere && errand.IsVisit || timeLeft < 0) open.Remove(errand);
    }

    void Choose()
    {
        sinceChoice = 0;
        if (WantsFinds) NoticeFinds();
        var end = Nearest(ends, roads.Out);
        var prey = Manager.Instance.ZombieList.FindAll(zombie => zombie.MainState is not (UNITACTION.death or UNITACTION.sleep));
        var boss = Nearest(prey.FindAll(zombie => zombie.bBoss && (end is null || zombie.bPlayerFind)).ConvertAll(Under), roads.Inside);
        // a gate that stays shut has to be opened from somewhere else, or by somebody's death
        bool searches = end is null && idle > Dawdle;
        var next = boss is not null ? null : Best(false) ?? (searches ? Best(true) : null);
        if (next?.Errand != errand)
        {
            errand = next?.Errand;
            timeLeft = Patience + (next?.Cost ?? 0) * 1.5f;
            if (errand is not null) record.Note($"goes to {errand}");
        }
        if (errand is not null) return;
        if (boss is null && end is not null) (goal, map) = (end, roads.Out);
        else (goal, map) = (boss ?? Nearest(prey.ConvertAll(Under), roads.Inside, searches ? float.MaxValue : Close) ?? BeforeGate(), roads.Inside);
    }

    /// <summary>The first of a short tour past all that he can get to now, and on to the end.</summary>
    (BotErrand Errand, float Cost)? Best(bool lastResort)
    {
        bool isNews = open.Exists(e => e.IsDue() && !known.Contains(e));
        if (errand?.IsLastResort == lastResort && !isNews && roads.To(errand.Goal(), roads.Inside, legs.At) is { } same) return (errand, same.Cost);
        known.UnionWith(open.Where(e => e.IsDue()));
        var stops = new List<(BotErrand Errand, BotRoads.Road Road)>();
        foreach (var one in open)
            if (one.IsLastResort == lastResort && one.IsDue() && roads.To(one.Goal(), roads.Inside, legs.At) is { Cost: < BotRoads.Unmet } road) stops.Add((one, road));
        if (stops.Count == 0) return null;
        var (first, there) = lastResort ? stops.MinBy(stop => stop.Road.Cost)
            : stops[BotTour.First(stops.Count, i => stops[i].Road.Cost, Between, i => ToEnd(stops[i].Road.End))];
        return (first, there.Cost);

        float? Between(int from, int to) => roads.To(stops[to].Errand.Goal(), roads.Inside, stops[from].Road.End)?.Cost;
    }

    float ToEnd(Vector2 from) => ends.Count == 0 ? 0 : ends.Min(end => roads.To(end, roads.Open, from)?.Cost ?? 0);

    BotGoal? Nearest(List<BotGoal> goals, StageWays ways, float most = float.MaxValue)
    {
        BotGoal? nearest = null;
        foreach (var one in goals)
            if (roads.To(one, ways, legs.At) is { } road && road.Cost < most) (nearest, most) = (one, road.Cost);
        return nearest;
    }

    /// <summary>Where he waits for a gate that opens by itself: as near to the end as he can get.</summary>
    BotGoal? BeforeGate() => roads.Marks.Locks.Where(gate => roads.Locks(gate.Key))
        .SelectMany(gate => new[] { gate.Box.Left - 1.5f, gate.Box.Right + 1.5f }.Select(x => new BotGoal(new(x, gate.Box.Bottom + 0.05f), 1.5f)))
        .Where(side => roads.To(side, roads.Inside, legs.At) is not null).OrderBy(side => ToEnd(side.At)).Cast<BotGoal?>().FirstOrDefault();
}
