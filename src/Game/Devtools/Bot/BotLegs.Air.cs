using System.Numerics;
using static Nightward.Game.EnumList;
using static Nightward.Game.StageWays;

namespace Nightward.Game;

/// <summary>In the air, and on walls, ladders and bars: what he set out to do when he left the ground is done to its end.</summary>
sealed partial class BotLegs
{
    readonly record struct Leg(Way Way, Place From, Place To);

    // why he left the ground: for a way, for something to touch, or else on his walk to somewhere
    Leg? leg;
    Vector2? reach;
    float? aim;
    bool flew, hung;

    internal bool IsUnderWay => Gunner.isJump() || Hangs;

    /// <summary>On his knees he can't shoot.</summary>
    internal bool NeedsHands => Hangs || Crouches || leg?.Way.By is By.Wall or By.Ladder or By.Bar or By.Companion;

    static bool Hangs => Gunner.isClimb() || Gunner.GetMoveLerpActive();

    internal void GoOn()
    {
        flew = true;
        hung |= Hangs;
        if (Gunner.isClimb_LR() || Gunner.GetMoveLerpActive() && keys.Holds(BotKeys.Up) && !Gunner.isClimb_Front()) ClimbWall();
        else if (Gunner.isClimb_Front_LR()) Swing();
        else if (Gunner.isClimb_Front()) ClimbLadder();
        else Steer(Course());
    }

    void Land()
    {
        if (flew && leg is { } tried && tried.Way == way && (MathF.Abs(At.Y - tried.To.Y) > 0.3f || MathF.Abs(tried.To.Into(At.X, 0) - At.X) > 0.15f)) Fail();
        (leg, reach, aim, flew, hung) = (null, null, null, false, false);
    }

    float Course()
    {
        if (leg is var (next, from, to))
            return next.By switch
            {
                By.Drop => next.X,
                By.Wall => to.Into(next.X),
                By.Ladder or By.Companion when !hung => next.X,
                By.Bar when !hung => next.X,
                // up beside an edge, and only then over it
                By.Jump when to.Y > from.Y && At.Y < to.Y - 0.2f && from.Holds(to.Into(next.X)) => next.X,
                _ => to.Into(At.X)
            };
        if (reach is { } point && !Gunner.GetPlayerEnter(point.X, point.Y) && Gunner.MainState == UNITACTION.jump && Gunner.JumpTime < 0.5f) return point.X;
        reach = null;
        if (Ground.Platform >= 0) return At.X;
        return At.Y > Ground.Y - 0.05f && Ground.Holds(At.X) ? Ground.Into(aim ?? At.X, 0.05f) : Rescue();
    }

    /// <summary>The nearest ground that he can still land on.</summary>
    float Rescue()
    {
        float best = At.X, least = float.MaxValue;
        foreach (var place in roads.Inside.Places)
        {
            float x = place.Into(At.X), far = MathF.Abs(x - At.X), below = At.Y - place.Y;
            if (place.Platform < 0 && below > -0.05f && far < 0.5f + below * 0.4f && far + below < least) (best, least) = (x, far + below);
        }
        return best;
    }

    void Steer(float x)
    {
        if (MathF.Abs(x - At.X) >= Beside) Approach(x);
    }

    void ClimbWall()
    {
        if (leg?.Way.By == By.Drop && Gunner.MainState != UNITACTION.climb_end && !Gunner.GetMoveLerpActive())
        {
            LetGo();
            return;
        }
        keys.Press(BotKeys.Up);
        keys.Press(Gunner.Dir == DIR.Left ? BotKeys.Left : BotKeys.Right);
    }

    void ClimbLadder()
    {
        float height = leg?.To.Y ?? float.MinValue, x = leg?.To.Into(At.X, 0.3f) ?? At.X;
        if (At.Y < height + 0.05f && still < 0.1f + 2 * delta) keys.Press(BotKeys.Up);
        else if (height < At.Y - 0.6f && MathF.Abs(x - At.X) < 0.3f) LetGo();
        else HopOff(x);
    }

    void Swing()
    {
        Vector2 ends = Gunner.sc_Trigger_climb!.Length;
        float x = leg?.To.Into(At.X) ?? At.X, along = Math.Clamp(x, ends.X, ends.Y);
        if (MathF.Abs(along - At.X) > Beside) Steer(along);
        else if (along == x && !(leg?.To.Y > At.Y)) LetGo();
        else HopOff(x);
    }

    /// <summary>The side has to be held before the jump.</summary>
    void HopOff(float x)
    {
        var side = BotKeys.Toward(x - At.X);
        keys.Press(side);
        if (keys.Leads(side) && !Gunner.GetMoveLerpActive()) keys.Tap(BotKeys.Jump);
    }

    /// <summary>Not every kind of controls has a button for it, but a shot does it with all.</summary>
    void LetGo() => keys.Tap(still < 0.2f ? BotKeys.Down : BotKeys.Gun(0));
}
