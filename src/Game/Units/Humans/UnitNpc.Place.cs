using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Where a companion is seen in a fight: never in somebody else's figure, and of less weight than the gunner. Its unit stays where it is.</summary>
public sealed partial class UnitNpc
{
    const float Back = 0.3f, BehindGiants = 0.62f;
    /// <summary>From the gunner's middle to its own, and from a boss's by his breadth.</summary>
    const float Room = 0.36f, BossRoom = 0.2f;
    /// <summary>With less between the gunner and a boss nobody stands there, and no figure goes farther from its place.</summary>
    const float Duel = 1.7f, Farthest = 1.5f, Beyond = 9;

    /// <summary>So near before the gunner it would stand in his shots. Whoever turns for less than a moment, back and forth, doesn't send it round him.</summary>
    const float BeforeHim = 1.1f, Moment = 0.8f;

    /// <summary>The side to which he fights, and for how long he has looked to the other one.</summary>
    int front = 1;
    float turned;
    bool stands;

    /// <summary>Behind the gunner and the lanes of the dead, who are the ones to be seen, and behind a boss's back as well.</summary>
    private protected override float StandsBack => MeetsBoss(UnitPos.X + aside) ? BehindGiants : Back;

    /// <summary>It walks there.</summary>
    private protected override float StepsAside => 0.85f;

    /// <summary>Right behind the gunner it would give him a second head, and in a boss nobody could tell the two apart, so where it stops its figure
    /// keeps a body's width away from both, out from between them, and in a fight behind his back. Whom he only passes by stays.</summary>
    private protected override float StandsAside(UNITACTION state)
    {
        if (state != UNITACTION.idle && !stands || bEnemy || Manager.Instance.sc_Player is not { } gunner || !gunner) return 0;
        NoteFront(gunner);
        float here = UnitPos.X, left = FreePlace(gunner, -1), right = FreePlace(gunner, 1);
        if (left == here) return 0;
        if ((gunner.MainState == UNITACTION.run || gunner.isJump()) && !MeetsBoss(here + asideGoal)) return asideGoal;
        bool goesRight = right + left - 2 * here <= asideGoal;
        float there = goesRight ? right : left, other = goesRight ? left : right;
        return CanStand(there) ? there - here : CanStand(other) ? other - here : 0;

        bool CanStand(float x) => MathF.Abs(x - here) <= Farthest && WayTo(UnitPos with { X = x }) == x;
    }

    void NoteFront(UnitPlayer gunner)
    {
        int side = gunner.Dir == DIR.Left ? -1 : 1;
        turned = side == front ? 0 : turned + Clock.Delta;
        if (turned > Moment) front = side;
    }

    /// <summary>The first place on this side where it stands in nobody.</summary>
    float FreePlace(UnitPlayer gunner, int side)
    {
        float x = UnitPos.X, from, his = gunner.UnitPos.X;
        bool beside = IsLevel(gunner), before = danger && (x - his) * front is > 0 and < BeforeHim;
        do
        {
            from = x;
            if (beside) x = Past(x, his - (before && front < 0 ? Beyond : Room), his + (before && front > 0 ? Beyond : Room), side);
            foreach (var zombie in Manager.Instance.ZombieList)
            {
                if (!IsGiant(zombie)) continue;
                float at = zombie.UnitPos.X, room = RoomOf(zombie), low = at - room, high = at + room;
                if (beside && MathF.Abs(at - his) < Duel) (low, high) = (MathF.Min(low, his - Room), MathF.Max(high, his + Room));
                x = Past(x, low, high, side);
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
