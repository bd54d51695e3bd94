using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What there is to do in a stage, by the things that it holds.</summary>
sealed partial class BotErrands
{
    /// <summary>A carrier may stand where he can't go, as in the stage's end.</summary>
    const float InSight = 3.3f;

    /// <summary>The cubes come from a pool: one that has gone may lie somewhere else later.</summary>
    readonly HashSet<Item_Cube> finds = [];

    void NoticeFinds()
    {
        finds.RemoveWhere(cube => !cube.Object.Active);
        foreach (var cube in World.All<Item_Cube>())
            if (cube is { Type: Item_Cube.TYPE.Down, bMove: false, Object.Active: true } && Manager.Instance.GetEmpty(0, cube.IconType) && finds.Add(cube))
            {
                var place = BotGoal.Under(cube.Tm.Position);
                open.Add(new("the find", () => place, () => !cube.Object.Active) { IsVisit = true });
            }
    }

    BotErrand? ErrandFor(Component thing) => thing switch
    {
        Star { IsOff: false } star when star.Get<ZombiePoint>() is { } home =>
            new("the star's carrier", () => Carrier(home) is { } carrier ? BotGoal.Under(carrier.UnitPos, InSight) : Under(home), () => Has(star)),
        Star { IsOff: false } star when star.Get<NpcPoint>() => new("the star's owner", () => Under(star), () => Has(star)) { IsVisit = true },
        Star { IsOff: false, Hide: false } star => new("the star", () => new(Under(star).At, IsTouched: true), () => !star.Object.On || star.IsOff),
        Trigger_EventKey { Type: TRIGGERITEMKEY.Switch } lever => new("the switch", () => Under(lever), Turned(lever)) { IsStruck = true },
        Trigger_EventKey { UnitType: UNITTYPE.Player } area => Visit(area, () => !area.bState || Shuts(area) && area.EventKeyNum[0].Get_Bool(), Opens(area), Shuts(area)),
        Trigger_PutShow { UnitType: UNITTYPE.Player } area => Visit(area, () => false, Opens(area) || Times(area.Show, true), Shuts(area)),
        Trigger_PutShow { UnitType: UNITTYPE.Npc } area when HandsOver(area.Show) =>
            new("the human's goal", () => Beyond(area), () => BotEscort.Ward() is { } ward && area.GetAreaEnter(ward.Tm.Position.X, ward.Tm.Position.Y))
            { IsDue = () => BotEscort.Ward() is { } ward && ward.sc_Star },
        MiniGame_Timing_Obj spot => new("the timing spot", () => Under(spot), () => spot.bState) { IsDue = () => BotTiming.IsLive(spot) },
        _ => null
    };

    static BotErrand Visit(TriggerBase area, Func<bool> isOver, bool matters, bool isFight)
    {
        var goal = BotGoal.Under(area.Tm.Position, area.Coll_TriggerArea ? area.Coll_TriggerArea.Size.X / 2 : 0.3f);
        return new("the place", () => goal, () => isOver() || IsIn(Manager.Instance.GetPlayerPos()))
        { IsVisit = true, IsFight = isFight, IsLastResort = !matters && !isFight };

        bool IsIn(Vector3 at) => MathF.Abs(at.X - goal.At.X) < goal.Half - 0.05f && at.Y - goal.At.Y is > -0.1f and < 0.8f;
    }

    /// <summary>The show that gives the timing game's prize comes after all spots.</summary>
    static BotErrand PrizeAt(Trigger_PutShow area, List<MiniGame_Timing_Obj> spots) =>
        new("the prize", () => Under(area), () => false)
        { IsVisit = true, IsDue = () => Manager.Instance.GetMiniGameActive(MINIGAME_TYPE.Timing) && !spots.Exists(BotTiming.IsLive) };

    /// <summary>One that opens a gate may turn a light on or off as well.</summary>
    Func<bool> Turned(Trigger_EventKey lever) => (Array.Find(lever.EventKeyNum, key => roads.Locks(key.EventKeyNum)) ?? lever.EventKeyNum[0]).Get_Bool;

    bool Opens(TriggerBase area) => area.EventKeyNum.Where((key, i) => area.EventKeyValue[i] && roads.Locks(key.EventKeyNum)).Any();

    bool Shuts(TriggerBase area) => area.EventKeyNum.Any(key => roads.Marks.Traps.Exists(trap => trap.Shut == key.EventKeyNum));

    static bool Times(Info_ShowInfo? show, bool on) => show is not null && show.EventKey.Exists(step =>
        on ? step is { EventKey: SHOWEVENTKEY.MiniGame_Timing, Value1: not 0 } : step.EventKey == SHOWEVENTKEY.MiniGame_Timing_Reward);

    static bool HandsOver(Info_ShowInfo? show) =>
        show is not null && show.NpcEventKey.Exists(step => step is { EventKey: SHOWNPCEVENTKEY.Npc_StarAction, Value: 1 });

    static bool Has(Star star) => star.IsOff || Manager.Instance.GetStageTmpStar(star.StarNum);

    static BotGoal Under(Component thing) => BotGoal.Under(thing is UnitBase unit ? unit.UnitPos : thing.Object.Position);

    static UnitZombie? Carrier(ZombiePoint home) => Manager.Instance.ZombieList.Find(zombie => zombie.Home == home && zombie.MainState != UNITACTION.death);

    /// <summary>Who follows keeps his distance, so he has to be led through.</summary>
    static BotGoal Beyond(TriggerBase area)
    {
        Vector3 place = area.Tm.Position;
        float lead = BotEscort.Ward() is { } ward ? MathF.Sign(place.X - ward.Tm.Position.X) * ward.FollowDist : 0;
        return BotGoal.Under(place with { X = place.X + lead }, MathF.Abs(lead) + 0.3f);
    }
}
