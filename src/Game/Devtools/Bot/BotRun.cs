using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bot in one play of a stage: what comes first when several things ask for him.</summary>
sealed class BotRun
{
    const float Chased = 1;

    readonly BotNerves nerves;
    readonly BotRecord record;
    readonly BotTraps traps;
    readonly BotLegs legs;
    readonly BotFoes foes;
    readonly BotArms arms;
    readonly BotItems items;
    readonly BotDodge dodge;
    readonly BotTiming timing;
    readonly BotEscort escort = new();
    readonly BotErrands errands;
    readonly List<Pursuer> pursuers;

    internal BotRun(MapCombineCheck map, BotKeys keys, BotNerves nerves, BotRecord record)
    {
        Map = map;
        (this.nerves, this.record) = (nerves, record);
        // also those that sleep in far blocks
        var things = new List<Component>();
        map.Object.AllBelow(things);
        pursuers = [.. things.OfType<Pursuer>()];
        traps = new([.. things.OfType<Trigger_Damage>()], [.. things.OfType<Money>()]);
        var roads = new BotRoads(traps, [.. things.OfType<PlatformWay>()]);
        legs = new(keys, roads, traps, record);
        foes = new(nerves, record);
        arms = new(keys, foes, nerves);
        items = new(keys, foes, nerves);
        dodge = new(keys, legs, foes, nerves);
        timing = new(keys, [.. things.OfType<MiniGame_Timing_Obj>()]);
        errands = new(things, roads, legs, keys, record) { WantsFinds = nerves.IsHuman && pursuers.Count == 0 };
    }

    internal MapCombineCheck Map { get; }

    internal IEnumerable<BotErrand> Left => errands.Left;

    internal void Decide(float delta)
    {
        nerves.Step(delta);
        legs.Feel(delta);
        foes.Look(delta);
        if (foes.Seen.Count > 0) record.Fight(delta);
        errands.Watch();
        if (legs.IsUnderWay) legs.GoOn();
        else if (IsChased() || !dodge.Evade(delta) && !HoldsHisGround(delta)) errands.Pursue(delta);
        // a shot would make him let go
        if (!legs.NeedsHands) arms.Fight();
        items.Use(delta);
        timing.Play();
    }

    bool IsChased() => pursuers.Exists(machine =>
        machine.Object.Position is var nose && machine.Key.Get_Bool() && nose.X < machine.Until && legs.At.X - nose.X is > 0 and < Chased);

    bool HoldsHisGround(float delta)
    {
        if (traps.Hurts(legs.At.X, legs.At.Y) || timing.IsClose || legs.Crouches) return false;
        if (foes.Target is { } foe && arms.CanFight)
        {
            if (foe.GetDist(legs.At.X) > arms.Reach) legs.StepTo(foe.Tm.Position.X);
            return true;
        }
        return escort.Waits(legs, delta);
    }

    public override string ToString() => $"{Manager.Instance.Gunner.MainState}, {errands.Doing}{legs.Doing}";
}
