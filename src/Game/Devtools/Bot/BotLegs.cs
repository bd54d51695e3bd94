using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.StageWays;

namespace Nightward.Game;

/// <summary>Takes the bot along a road. Here he has ground under his feet.</summary>
sealed partial class BotLegs(BotKeys keys, BotRoads roads, BotTraps traps, BotRecord record)
{
    const float Rethink = 0.5f, TryTime = 3, Brink = 0.25f, Arrived = 0.15f;

    StageWays? ways;
    Way? way;
    int here = -1;
    BotGoal planned;
    float delta, still, sincePlan, trying;
    bool moved, leads;

    internal Vector2 At { get; private set; }

    /// <summary>What he stands on, or stood on last.</summary>
    internal Place Ground { get; private set; }

    internal bool Crouches => Gunner.MainState is UNITACTION.sit_idle or UNITACTION.sit_move;

    internal string Doing => !leads ? ", and knows no way there" : way is { } next ? $", by {next.By} at {Num.Text(next.X, "F1")}" : "";

    static UnitPlayer Gunner => Manager.Instance.Gunner;

    /// <summary>Nearer than this he doesn't get in turns of this length.</summary>
    float Beside => MathF.Max(0.04f, Gunner.MoveSpeed * Clock.Delta * 0.6f);

    internal void Feel(float delta)
    {
        this.delta = delta;
        var now = new Vector2(Gunner.Tm.Position.X, Gunner.Tm.Position.Y);
        // jumps alone lead nowhere
        float gone = MathF.Abs(now.X - At.X) + (Gunner.isJump() ? 0 : MathF.Abs(now.Y - At.Y));
        if (gone > 0.15f * delta || !moved && !IsUnderWay) still = 0;
        // only what he has tried can fail
        else if (Gunner.isClimb_Front_LR() || keys.Holds(BotKeys.Up) || !Hangs && (keys.Holds(BotKeys.Left) || keys.Holds(BotKeys.Right))) still += delta;
        At = now;
        sincePlan += delta;
        moved = false;
        if (IsUnderWay) return;
        if (roads.Find(roads.Inside, At) is >= 0 and var under) Ground = roads.Inside.Places[under];
        Land();
    }

    /// <summary>True when he is there. A point is only there to be touched, so he tries on until he is given another goal.</summary>
    internal bool Travel(BotGoal goal, StageWays map)
    {
        int now = roads.Find(map, At);
        if (now < 0) return false;
        if (map != ways || now != here || sincePlan > Rethink || Vector2.Distance(goal.At, planned.At) > 1)
        {
            var road = roads.To(goal, map, At);
            if (road?.First != way) trying = 0;
            (ways, here, planned, sincePlan, way, leads) = (map, now, goal, 0, road?.First, road is not null);
        }
        var place = map.Places[here];
        if (way is { } next) Follow(next, place, map.Places[next.To]);
        else if (!leads || roads.PlatformOf(place) is { } platform && BotRoads.Away(platform, place, 0) > Arrived) return false;
        else if (goal.IsTouched) Touch(goal.At, place);
        else return IsAgainstWall(place.Into(goal.At.X, 0.05f)) || GoTo(place.Into(goal.At.X, 0.05f));
        return false;
    }

    /// <summary>One step in a fight: never over an edge, into a trap or against a wall. False when there is no room.</summary>
    internal bool StepTo(float x)
    {
        int side = x < At.X ? -1 : 1;
        float next = At.X + side * Brink;
        if (Ground.Platform >= 0 || !Ground.Holds(next) || traps.Hurts(next, At.Y) && !traps.Hurts(At.X, At.Y) || Ahead(side, Brink + 0.1f)) return false;
        if (traps.BadCoin(At.X, At.Y, side, Gunner.Size.X + Brink) is not null) return false;
        keys.Press(BotKeys.Toward(side));
        return true;
    }

    /// <summary>True when he is there. Doors in the way are opened, crates pushed as far as they go, and traps waited for.</summary>
    internal bool GoTo(float x)
    {
        aim = x;
        if (MathF.Abs(x - At.X) < Beside) return true;
        int side = x < At.X ? -1 : 1;
        if (traps.Bars(At.X, At.Y, side, Gunner.MoveSpeed)) return false;
        moved = true;
        Approach(x);
        if (traps.BadCoin(At.X, At.Y, side, Gunner.Size.X + 0.002f + Gunner.MoveSpeed * delta) is { } coin)
        {
            // taken in the first moment of a jump, it does no harm
            (leg, aim) = (null, coin);
            keys.Tap(BotKeys.Jump);
        }
        else if (still > 0.05f && Ahead(side, 0.4f) is { } obstacle && obstacle.GetAbove<LifeObj>() is { } door)
        {
            if (!door.isOpen()) keys.Tap(BotKeys.Hammer);
        }
        else if (still > (Gunner.MainState == UNITACTION.push ? 0.5f : 0.05f) || traps.IsHurdle(At.X, At.Y, side) && Ground.Holds(At.X + side))
            keys.Tap(BotKeys.Jump);
        return false;
    }

    /// <summary>Calls the companion to this place, and takes her ladder when it stands.</summary>
    void TakeHerLadder(float x)
    {
        foreach (var ladder in World.All<CreateTree>())
        {
            Vector3 foot = ladder.Object.Position;
            if (MathF.Abs(foot.X - x) > 0.25f || MathF.Abs(foot.Y - At.Y) > 0.2f || ladder.bCreate && ladder.createTime < 2) continue;
            if (GoTo(foot.X) && ladder.bCreate) keys.Press(BotKeys.Up);
            return;
        }
        if (GoTo(x) && Manager.Instance.bBtnD_Active) keys.Tap(BotKeys.Companion);
    }

    /// <summary>For a whole frame, or for one of its turns where that would take him too far.</summary>
    void Approach(float x)
    {
        var side = BotKeys.Toward(x - At.X);
        if (Clock.RealDelta < Clock.FrameDelta && MathF.Abs(x - At.X) < Gunner.MoveSpeed * delta * 0.7f) keys.Nudge(side);
        else keys.Press(side);
    }

    bool IsAgainstWall(float x) => MathF.Abs(x - At.X) < Brink && Ahead(x < At.X ? -1 : 1, Brink);

    SceneObject? Ahead(int side, float far) =>
        Rays.Cast(new(At.X, At.Y + 0.3f, 0), new(side, 0, 0), far, Info.CollType_Bg, out var hit) ? hit.Object : null;

    void Touch(Vector2 point, Place place)
    {
        float x = place.Into(point.X, 0.03f);
        if ((GoTo(x) || MathF.Abs(x - At.X) < 0.08f) && (point.Y > At.Y + 0.45f || MathF.Abs(point.X - x) > 0.15f))
        {
            keys.Tap(BotKeys.Jump);
            reach = point;
        }
    }

    void Follow(Way next, Place from, Place to)
    {
        var (ride, awaited) = (roads.PlatformOf(from), roads.PlatformOf(to));
        int side = MathF.Sign(to.Into(next.X) - next.X);
        if (ride && (next.By == By.Platform || BotRoads.Away(ride, from, 0) > Arrived || BotRoads.Away(ride, from, 0.3f) > Arrived * 2))
        {
            // ready at the side where he gets off
            float x = from.Into(next.By == By.Platform ? from.Middle : next.X, 0.25f) - from.Middle + ride.Object.Position.X;
            if (MathF.Abs(x - At.X) > 0.1f) keys.Press(BotKeys.Toward(x - At.X));
            return;
        }
        if (awaited && (BotRoads.Away(awaited, to, 0.4f) > Arrived * 2 || BotRoads.Away(awaited, to, 0.8f) > Arrived * 2
            || next.By != By.Jump && BotRoads.Away(awaited, to, 0) > Arrived))
        {
            GoTo(from.Into(to.Holds(next.X) ? At.X < to.Middle ? to.Left - Brink : to.Right + Brink : next.X, Brink));
            return;
        }
        float edge = from.Into(next.X, 0), far = MathF.Abs(edge - At.X);
        if (far < 0.5f)
        {
            leg = new(next, from, to);
            if (next.By != By.Companion && !traps.Bars(At.X, At.Y, side, Gunner.MoveSpeed) && (trying += delta) > TryTime) Fail();
        }
        switch (next.By)
        {
            case By.Walk or By.Drop:
                GoTo(next.By == By.Drop ? next.X : to.Into(next.X));
                break;
            case By.Companion:
                TakeHerLadder(next.X);
                break;
            case By.Wall:
                GoTo(next.X);
                if (far < 0.06f + Beside || MathF.Abs(next.X - At.X) < 0.35f) keys.Tap(BotKeys.Jump);
                break;
            default:
                bool step = next.By == By.Jump && to.Y > from.Y && MathF.Abs(to.Into(edge, 0) - edge) < 0.05f;
                if (GoTo(edge) || far < (step ? 0.3f : Beside)) keys.Tap(BotKeys.Jump);
                break;
        }
    }

    /// <summary>Another road is tried next time, if there is one.</summary>
    void Fail()
    {
        if (way is not { } failed) return;
        record.Note($"fails by {failed.By} at {Num.Text(failed.X, "F1")}");
        roads.Fail(ways!, failed);
        (trying, sincePlan) = (0, Rethink);
    }
}
