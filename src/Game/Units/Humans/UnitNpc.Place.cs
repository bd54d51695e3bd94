using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Where a companion is seen in a fight: never in somebody else's figure, and of less weight than the gunner. Its unit stays where it is.</summary>
public sealed partial class UnitNpc
{
    const float Back = 0.3f, BehindGiants = 0.62f;
    /// <summary>From the gunner's middle to its own: a clear step, or where there is no room for that, a body's width. And from a boss's by his breadth.</summary>
    const float ClearStep = 0.78f, Width = 0.4f, BossRoom = 0.3f, Enough = 0.75f, Shoulders = 0.44f;
    /// <summary>With less between the gunner and a boss nobody stands there, and no figure goes farther from its place.</summary>
    const float Hurries = 2.4f, Duel = 1.9f, Farthest = 1.8f, Beyond = 9, Arena = 5;

    /// <summary>So near before the gunner it would stand in his shots. Whoever turns for less than a moment, back and forth, doesn't send it round him.</summary>
    const float BeforeHim = 1.1f, Moment = 0.8f;

    /// <summary>The side to which he fights, and for how long he has looked to the other one.</summary>
    int front = 1;
    float turned, seenAt;
    bool stands;
    /// <summary>How much of its figure is in the gunner's, and how much that has darkened it.</summary>
    float close, shaded;
    Figure? figure;
    Figure? Body => figure ? figure : tm_Chr ? figure = tm_Chr!.GetBelow<Figure>() : null;

    /// <summary>Before the first row of the dead, and for how long at least it stays there.</summary>
    const float BeforeThem = -0.66f, StaysThere = 0.9f;
    float hidden;

    /// <summary>Behind the gunner and the lanes of the dead, who are the ones to be seen, and behind a boss's back as well. Only whom the common dead would hide steps out before them.</summary>
    private protected override float StandsBack => IsInSomebody ? BehindGiants : hidden > 0 ? BeforeThem : Back;

    void run_Hidden()
    {
        hidden -= Clock.Delta;
        Vector3 seen = SeenAt;
        foreach (var zombie in Manager.Instance.ZombieList)
            if (!zombie.bBoss && zombie.isLife() && zombie.Object.Active && zombie.Figure.Covers(seen)) hidden = StaysThere;
    }

    /// <summary>It walks there, but is not seen to leap at him.</summary>
    private protected override float StepsAside => SkillNpc && isJump() ? Beyond : IsInSomebody ? Hurries : 1;

    /// <summary>In the gunner's figure or a boss's.</summary>
    bool IsInSomebody => close > 0 || MeetsBoss(UnitPos.X + aside);

    /// <summary>Right behind the gunner it would give him a second head, and in a boss nobody could tell the two apart, so where it stops its figure
    /// keeps a clear step off him and off a boss, out from between them, and in a fight behind his back. Whom he only passes by stays.
    /// A looter comes after him with a gun, which would lie across his back.</summary>
    private protected override float StandsAside(UNITACTION state)
    {
        if (state != UNITACTION.idle && !stands && !SkillNpc && !(bEnemy && state is UNITACTION.run or UNITACTION.attack) || Manager.Instance.sc_Player is not { } gunner || !gunner) return 0;
        NoteFront(gunner);
        if (SkillNpc && state == UNITACTION.jump) return seenAt - UnitPos.X;
        float goal = Aside(gunner, ClearStep) ?? Aside(gunner, Width) ?? 0;
        seenAt = UnitPos.X + goal;
        return goal;
    }

    /// <summary>None when there is no place so far from him.</summary>
    float? Aside(UnitPlayer gunner, float room)
    {
        // the called one has no way to go: she moves only when she must
        if (SkillNpc && seenAt != UnitPos.X && MathF.Abs(seenAt - UnitPos.X) <= Farthest && FreePlace(gunner, seenAt, room * Enough, 1) == seenAt) return seenAt - UnitPos.X;
        float here = UnitPos.X, left = FreePlace(gunner, here, room, -1), right = FreePlace(gunner, here, room, 1);
        if (left == here) return 0;
        if ((gunner.MainState == UNITACTION.run || gunner.isJump()) && (danger ? IsFree(here + asideGoal) : !MeetsBoss(here + asideGoal))) return asideGoal;
        bool goesRight = right + left - 2 * here <= asideGoal;
        float there = goesRight ? right : left, other = goesRight ? left : right;
        return CanStand(there) ? there - here : CanStand(other) ? other - here : null;

        bool IsFree(float x) => FreePlace(gunner, x, Width, 1) == x;

        bool CanStand(float x) => MathF.Abs(x - here) <= Farthest && WayTo(UnitPos with { X = x }) == x;
    }

    /// <summary>Until it has stepped out of the gunner's figure, its own is one tone calmer than his.</summary>
    void run_Shade()
    {
        const float Touches = 0.35f, Free = 0.6f, Calm = 0.42f, Darkens = 6;
        if (bEnemy || Manager.Instance.sc_Player is not { } gunner || !gunner) return;
        float away = MathF.Abs(gunner.UnitPos.X - UnitPos.X - aside);
        close = IsLevel(gunner) ? Math.Clamp((Free - away) / (Free - Touches), 0, 1) : 0;
        float step = Darkens * Clock.Delta, before = shaded;
        shaded = Math.Clamp(close, shaded - step, shaded + step);
        if (shaded == before || !tm_Chr) return;
        float light = 1 - Calm * shaded;
        if (Body is { } seen && seen) seen.Tint = new(light, light, MathF.Sqrt(light));
    }

    internal Vector3 SeenAt => GetPosition() + new Vector3(aside, 0, 0);

    /// <summary>Who is called is seen beside him from the first moment.</summary>
    void AppearAside()
    {
        (turned, aside, asideGoal, seenAt, danger) = (0, 0, 0, UnitPos.X, NearestDanger());
        if (Manager.Instance.sc_Player is { } gunner && gunner) front = SideOf(gunner);
        aside = asideGoal = StandsAside(UNITACTION.idle);
    }

    void NoteFront(UnitPlayer gunner)
    {
        int side = SideOf(gunner);
        turned = side == front ? 0 : turned + Clock.Delta;
        if (turned > Moment) front = side;
    }

    /// <summary>Before a boss he may run away from him for a while.</summary>
    int SideOf(UnitPlayer gunner)
    {
        foreach (var zombie in Manager.Instance.ZombieList)
            if (IsGiant(zombie) && MathF.Abs(zombie.UnitPos.X - gunner.UnitPos.X) < Arena) return zombie.UnitPos.X < gunner.UnitPos.X ? -1 : 1;
        return gunner.Dir == DIR.Left ? -1 : 1;
    }

    /// <summary>From `x` on the first place on this side where it stands in nobody.</summary>
    float FreePlace(UnitPlayer gunner, float x, float room, int side)
    {
        float from, his = gunner.UnitPos.X;
        // the foot of his ladder stays free, too
        bool beside = IsLevel(gunner) || gunner.isClimb_Front(), before = danger && (x - his) * front is > 0 and < BeforeHim;
        do
        {
            from = x;
            if (beside) x = Past(x, his - (before && front < 0 ? Beyond : room), his + (before && front > 0 ? Beyond : room), side);
            foreach (var zombie in Manager.Instance.ZombieList)
            {
                if (!IsGiant(zombie)) continue;
                float at = zombie.UnitPos.X, off = RoomOf(zombie), low = at - off, high = at + off;
                if (beside && MathF.Abs(at - his) < Duel) (low, high) = (MathF.Min(low, his - room), MathF.Max(high, his + room));
                x = Past(x, low, high, side);
            }
            // of two friends the later one makes room
            foreach (var friend in bEnemy ? Manager.Instance.sc_NpcEnemyList : Manager.Instance.sc_NpcList)
            {
                if (friend == this) break;
                if (friend.Object.Active && IsLevel(friend)) x = Past(x, friend.SeenAt.X - Shoulders, friend.SeenAt.X + Shoulders, side);
            }
        }
        while (x != from);
        return x;
    }

    static float Past(float x, float low, float high, int side) => x <= low || x >= high ? x : side < 0 ? low : high;

    bool IsLevel(UnitBase unit) => MathF.Abs(unit.UnitPos.Y - UnitPos.Y) <= Size.Y;

    bool IsGiant(UnitZombie zombie) => zombie.bBoss && zombie.isLife() && zombie.Object.Active && IsLevel(zombie);

    static float RoomOf(UnitZombie boss) => boss.Size.X / 2 + BossRoom;

    bool MeetsBoss(float x)
    {
        foreach (var zombie in Manager.Instance.ZombieList)
            if (IsGiant(zombie) && MathF.Abs(zombie.UnitPos.X - x) < RoomOf(zombie)) return true;
        return false;
    }
}
