using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// Plays stages with the keys that a player has, by what he sees: takes the stars, goes to the end, does what hints ask, shoots and hammers who stands in his way. Called before each frame.
public sealed class Bot
{
    const float HammerReach = 0.4f, GunReach = 2.2f, Beside = 0.05f, Patience = 25;

    readonly List<Key> held = [], wanted = [];
    readonly HashSet<Star> givenUp = [];

    // the stage
    string scene = "";
    StageWays? ways;
    Star? goal;
    StageWays.Way? way;
    float goalTime, stuck;
    Vector3 place;

    static UnitPlayer Gunner => Manager.Instance.sc_Player;

    public void Play(float delta)
    {
        wanted.Clear();
        if (HintKey() is { } key) Tap(key);
        else if (Manager.Instance.isGamePlay() && Gunner.MainState is not (UNITACTION.UpdateOff or UNITACTION.stop or UNITACTION.death)) Decide(delta);
        UseKeys();
    }

    /// Lets go of all keys.
    public void Rest()
    {
        wanted.Clear();
        UseKeys();
    }

    void UseKeys()
    {
        for (int i = held.Count - 1; i >= 0; i--)
        {
            if (wanted.Contains(held[i])) continue;
            Input.Feed.KeyUp(held[i]);
            held.RemoveAt(i);
        }
        foreach (Key k in wanted)
        {
            if (held.Contains(k)) continue;
            Input.Feed.KeyDown(k);
            held.Add(k);
        }
    }

    void Decide(float delta)
    {
        if (scene != Scenes.Current) Enter();
        Vector3 now = Gunner.Tm.Position;
        // jumps alone lead nowhere
        float moved = MathF.Abs(now.X - place.X) + (Gunner.isJump() ? 0 : MathF.Abs(now.Y - place.Y));
        stuck = moved > 0.005f ? 0 : stuck + delta;
        place = now;
        if (Gunner.isClimb() || Gunner.GetMoveLerpActive()) Climb();
        else if (Enemy() is { } distance && Weapon(distance) is { } weapon)
        {
            stuck = 0;
            Press(weapon);
        }
        else Travel(delta);
    }

    void Enter()
    {
        scene = Scenes.Current;
        ways = Stages.Ways(scene);
        givenUp.Clear();
        goal = null;
        way = null;
    }

    // ---- where to

    void Travel(float delta)
    {
        goalTime += delta;
        if (goal is { } old && (!old || !old.Object.Active || goalTime > Patience))
        {
            givenUp.Add(old);
            goal = null;
        }
        int here = Gunner.isJump() ? -1 : ways!.Under(new(place.X, place.Y));
        if (here >= 0) Choose(here);
        if (way is { } next) Follow(next);
        else if (goal is { } star)
        {
            GoTo(star.Object.Position.X);
            if (star.Object.Position.Y > place.Y + 0.45f && MathF.Abs(star.Object.Position.X - place.X) < 0.3f) Tap(Key.Space);
        }
        else GoTo(float.MaxValue);
    }

    /// The nearest star in sight, else the end, which lies to the right.
    void Choose(int here)
    {
        if (goal is null && NearestStar() is { } found)
        {
            goal = found;
            goalTime = 0;
        }
        var road = goal is { } star ? ways!.Route(here, i => ways.Touches(i, new(star.Object.Position.X, star.Object.Position.Y))) : ways!.Route(here, i => ways.Places[i].Right >= ways.End);
        way = road.Count > 0 ? road[0] : null;
    }

    Star? NearestStar()
    {
        Star? nearest = null;
        foreach (var star in World.All<Star>())
            if (!star.Hide && !star.IsOff && !star.Npc && !star.bFollow && !givenUp.Contains(star) && Distance(star) < (nearest is null ? 12 : Distance(nearest))) nearest = star;
        return nearest;
    }

    float Distance(Star star) => MathF.Abs(star.Object.Position.X - place.X);

    // ---- how

    void Follow(StageWays.Way next)
    {
        var from = ways!.Places[next.From];
        var to = ways.Places[next.To];
        float into = Into(to);
        if (Gunner.isJump() && place.Y > to.Y - 0.05f && next.By != StageWays.By.Drop)
        {
            GoTo(into);
            return;
        }
        switch (next.By)
        {
            case StageWays.By.Steps when to.Left >= from.Right || to.Right <= from.Left:
                GoTo(into);
                bool gap = to.Left > from.Right + 0.05f || to.Right < from.Left - 0.05f;
                if (gap && MathF.Abs(place.X - next.X) < 0.15f && !Gunner.isJump()) Tap(Key.Space);
                break;
            case StageWays.By.Steps when to.Y > from.Y + 0.02f:
                // up beside its edge, then over it
                if (Gunner.isJump()) GoTo(into);
                else if (GoTo(next.X)) Tap(Key.Space);
                break;
            case StageWays.By.Ladder or StageWays.By.Bar:
                if (GoTo(next.X)) Tap(Key.Space);
                break;
            default:
                GoTo(next.X);
                break;
        }
    }

    /// The nearest x that lies well inside.
    float Into(StageWays.Place to) => to.Right - to.Left < 0.3f ? (to.Left + to.Right) / 2 : Math.Clamp(place.X, to.Left + 0.15f, to.Right - 0.15f);

    /// True when he is there. What lies in the way is jumped over, or else opened.
    bool GoTo(float x)
    {
        float far = x - place.X;
        if (MathF.Abs(far) < Beside) return true;
        Press(far > 0 ? Key.D : Key.A);
        if (stuck > 1.5f && stuck % 2 > 1) Press(Key.L);
        else if (stuck > 0.05f) Tap(Key.Space);
        return false;
    }

    void Climb()
    {
        var to = way is { } next ? ways!.Places[next.To] : default;
        if (Gunner.isClimb_LR())
        {
            Press(Key.W);
            Press(Gunner.Dir == DIR.Left ? Key.A : Key.D);
        }
        else if (way?.By == StageWays.By.Ladder && place.Y < to.Y + 0.05f && stuck < 0.5f) Press(Key.W);
        else
        {
            Press(Into(to) < place.X ? Key.A : Key.D);
            if (!Gunner.GetMoveLerpActive()) Tap(Key.Space);
        }
    }

    // ---- who

    /// How far the nearest one is that the gun can hit.
    static float? Enemy()
    {
        Vector3 eye = Gunner.Tm.Position + new Vector3(0, 0.35f, 0);
        float least = GunReach;
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            Vector3 to = zombie.Tm.Position - Gunner.Tm.Position;
            float far = MathF.Abs(to.X);
            if (zombie.MainState != UNITACTION.death && MathF.Abs(to.Y) < 0.4f && far < least && !Rays.Cast(eye, new(MathF.Sign(to.X), 0, 0), far, Info.CollType_Bg, out _)) least = far;
        }
        return least < GunReach ? least : null;
    }

    /// The key of what suits the distance; none while he has not been given any weapon.
    static Key? Weapon(float distance)
    {
        if (Manager.Instance.Display is not { } display) return null;
        bool hammer = display.GetCtlBtn_Active(BTNLIST.btn_Hammer), first = display.GetCtlBtn_Active(BTNLIST.btn_GunAttack0_AutoDir), second = display.GetCtlBtn_Active(BTNLIST.btn_GunAttack1_AutoDir);
        if (hammer && distance < HammerReach) return Key.L;
        if (first && IsLoaded(0)) return Key.J;
        if (second && IsLoaded(1)) return Key.K;
        return first ? Key.J : second ? Key.K : null;
    }

    static bool IsLoaded(int slot) => Gunner.GunNum[slot] is >= 0 and var gun && Gunner.CurrentBulletCount[gun] > 0 && !Gunner.GunBulletRechargeState[slot];

    /// The key that a hint waits for.
    static Key? HintKey()
    {
        if (Manager.Instance.sc_Tuto is not { } tuto || !tuto) return null;
        foreach (var hint in tuto.go_TutoList)
            if (hint.Active && hint.GetBelow<KeyHint>() is { } key) return key.Key;
        return null;
    }

    void Press(Key key)
    {
        if (!wanted.Contains(key)) wanted.Add(key);
    }

    /// Again and again.
    void Tap(Key key)
    {
        if (!held.Contains(key)) Press(key);
    }
}
