using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// Where the bot goes by himself: to stars and switches in a sensible order, to whoever keeps a gate shut, and at last to the end.
sealed partial class BotErrands
{
    /// Seconds of walking that he allows himself beyond what the road should take, and between two looks at his list.
    const float Patience = 30, Rethink = 1, Behind = 6, Dawdle = 3;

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
        open = open.ConvertAll(e => roads.To(e.Goal(), roads.Open, at) is { } road && ToEnd(road.End) > left + Behind ? e with { IsLastResort = true } : e);
    }

    internal string Doing => errand is not null ? $"going to {errand}" : goal is not { } there ? "with nothing to do" : map == roads.Out ? $"going to the end at {there}" : $"the way to the end is shut; going to {there}";

    /// Also what gets done by the way.
    internal void Watch()
    {
        if (open.RemoveAll(static e => e.IsDone()) > 0) record.Gain();
        if (roads.Refresh() || errand is not null && (!open.Contains(errand) || !errand.IsDue())) (errand, sinceChoice) = (null, Rethink);
    }

    internal void Pursue(float delta)
    {
        if ((sinceChoice += delta) >= Rethink) Choose();
        if (errand is null)
        {
            idle = map == roads.Out ? 0 : idle + delta;
            if (goal is { } there) legs.Travel(there, map);
            return;
        }
        idle = 0;
        bool isThere = legs.Travel(errand.Goal(), roads.Inside);
        if (isThere && errand.IsStruck) keys.Tap(BotKeys.Hammer);
        if ((timeLeft -= delta) < 0) record.GiveUp(errand.ToString());
        if (isThere && errand.IsVisit || timeLeft < 0) open.Remove(errand);
    }

    void Choose()
    {
        sinceChoice = 0;
        var end = Nearest(ends, roads.Out);
        var prey = Manager.Instance.ZombieList.FindAll(zombie => zombie.MainState is not (UNITACTION.death or UNITACTION.sleep) && (end is null || zombie.bBoss && zombie.bPlayerFind));
        var boss = Nearest(prey.FindAll(zombie => zombie.bBoss).ConvertAll(Under), roads.Inside);
        var next = boss is not null ? null : Best(false) ?? (end is null && (idle > Dawdle || errand is { IsLastResort: true }) ? Best(true) : null);
        if (next?.Errand != errand)
        {
            errand = next?.Errand;
            timeLeft = Patience + (next?.Cost ?? 0) * 1.5f;
            if (errand is not null) record.Note($"goes to {errand}");
        }
        if (errand is not null) return;
        if (boss is null && end is not null) (goal, map) = (end, roads.Out);
        else (goal, map) = (boss ?? Nearest(prey.ConvertAll(Under), roads.Inside) ?? BeforeGate(), roads.Inside);
    }

    /// The first of a short tour past all that he can get to now, and on to the end.
    (BotErrand Errand, float Cost)? Best(bool lastResort)
    {
        bool isNews = open.Exists(e => e.IsDue() && !known.Contains(e));
        if (errand?.IsLastResort == lastResort && !isNews && roads.To(errand.Goal(), roads.Inside, legs.At) is { } same) return (errand, same.Cost);
        known.UnionWith(open.Where(e => e.IsDue()));
        var stops = new List<(BotErrand Errand, BotRoads.Road Road)>();
        foreach (var one in open)
            if (one.IsLastResort == lastResort && one.IsDue() && roads.To(one.Goal(), roads.Inside, legs.At) is { } road) stops.Add((one, road));
        if (stops.Count == 0) return null;
        var (first, there) = lastResort ? stops.MinBy(stop => stop.Road.Cost) : stops[BotTour.First(stops.Count, i => stops[i].Road.Cost, Between, i => ToEnd(stops[i].Road.End))];
        return (first, there.Cost);

        float? Between(int from, int to) => roads.To(stops[to].Errand.Goal(), roads.Inside, stops[from].Road.End)?.Cost;
    }

    float ToEnd(Vector2 from) => ends.Count == 0 ? 0 : ends.Min(end => roads.To(end, roads.Open, from)?.Cost ?? 0);

    BotGoal? Nearest(List<BotGoal> goals, StageWays ways) =>
        goals.Select(one => (Goal: (BotGoal?)one, roads.To(one, ways, legs.At)?.Cost)).Where(one => one.Cost is not null).OrderBy(one => one.Cost).FirstOrDefault().Goal;

    /// Where he waits for a gate that opens by itself.
    BotGoal? BeforeGate() =>
        Nearest([.. roads.Marks.Locks.Where(gate => roads.Locks(gate.Key)).Select(gate => new BotGoal(new(gate.Box.Left + (legs.At.X < gate.Box.Left ? -1.5f : 1.7f), gate.Box.Bottom + 0.05f), 1.5f))], roads.Inside);
}
