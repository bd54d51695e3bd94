using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// Plays stages with the keys that a player has, by what he sees: takes the stars, goes to the end, does what hints ask, shoots and hammers who stands in his way. Called before each frame.
public sealed class Bot
{
    const float HammerReach = 0.4f, GunReach = 2.2f, Beside = 0.05f, Sight = 12, Patience = 25, Helpless = 4, Stopped = 0.8f, Vain = 4, Elsewhere = 1.5f;

    readonly List<Key> held = [], wanted = [];
    readonly HashSet<Component> givenUp = [];

    // the stage
    string scene = "";
    StageWays? ways;
    Component? goal;
    StageWays.Way? way;
    float goalTime, stuck;
    UnitZombie? target;
    float health, vain;
    Vector3 place;

    static UnitPlayer Gunner => Manager.Instance.sc_Player;

    static bool Crouches => Gunner.MainState is UNITACTION.sit_idle or UNITACTION.sit_move;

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

    /// Where he is and what he is after, for whoever wonders why he gets no farther.
    public override string ToString() =>
        $"at {Num.Text(place.X, "F1")} {Num.Text(place.Y, "F1")}, {Gunner.MainState}, on his way to {(goal is { } there && there ? $"{there.GetType().Name} at {Num.Text(there.Object.Position.X, "F1")}" : "the end")}{(way is { } next ? $" by {next.By} at {Num.Text(next.X, "F1")}" : "")}";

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
        stuck = moved > 0.2f * delta ? 0 : stuck + delta;
        place = now;
        if (Gunner.isClimb() || Gunner.GetMoveLerpActive()) Climb();
        else if (!Crouches && Enemy() is { } zombie && Weapon(Distance(zombie)) is { } weapon && IsHurt(zombie, delta))
        {
            stuck = 0;
            Press(weapon);
            // over a shield, at the head behind it
            if (vain > Stopped && zombie.Object.Find("Shield")) Tap(Key.Space);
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

    float Distance(Component thing) => MathF.Abs(thing.Object.Position.X - place.X);

    // ---- where to

    void Travel(float delta)
    {
        goalTime += delta;
        if (goal is { } old && (!old || IsDone(old) || goalTime > Patience))
        {
            givenUp.Add(old);
            goal = null;
            stuck = 0;
        }
        int here = Gunner.isJump() ? -1 : ways!.Under(new(place.X, place.Y));
        if (here >= 0) Choose(here);
        if (way is { } next) Follow(next);
        else if (goal is { } there) Take(there);
        else GoTo(float.MaxValue);
    }

    static bool IsDone(Component goal) => goal is Trigger_EventKey lever ? lever.EventKeyNum[0].Get_Bool() : !goal.Object.Active;

    /// The nearest star in sight, a switch when he gets no farther, else the end, which lies to the right.
    void Choose(int here)
    {
        if (!goal && (NearestStar() ?? (stuck > Helpless ? NearestSwitch() : null)) is { } found)
        {
            goal = found;
            goalTime = 0;
        }
        var road = goal is { } there ? ways!.Route(here, i => ways.Touches(i, new(there.Object.Position.X, there.Object.Position.Y))) : ways!.Route(here, i => ways.Places[i].Right >= ways.End);
        way = road.Count > 0 ? road[0] : null;
    }

    [Living] Component? NearestStar() => Nearest(World.All<Star>(), star => !star.Hide && !star.IsOff && !star.Npc && !star.bFollow);

    Component? NearestSwitch() => Nearest(World.All<Trigger_EventKey>(), lever => lever.Type == TRIGGERITEMKEY.Switch && !IsDone(lever));

    Component? Nearest<T>(IEnumerable<T> all, Func<T, bool> counts) where T : Component
    {
        T? nearest = null;
        float least = Sight;
        foreach (T one in all)
        {
            float far = Distance(one);
            if (far >= least || givenUp.Contains(one) || !counts(one)) continue;
            (nearest, least) = (one, far);
        }
        return nearest;
    }

    void Take(Component goal)
    {
        Vector3 at = goal.Object.Position;
        if (goal is Trigger_EventKey)
        {
            // a second blow would turn it back
            if (GoTo(at.X) && goalTime % 2 < 0.1f) Press(Key.L);
            return;
        }
        GoTo(at.X);
        if (at.Y > place.Y + 0.45f && MathF.Abs(at.X - place.X) < 0.3f) Tap(Key.Space);
    }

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
            case StageWays.By.Ladder:
                if (GoTo(next.X)) Tap(Key.Space);
                break;
            case StageWays.By.Bar:
                // off the edge towards it, or up from below
                float edge = next.X > from.Right ? from.Right : next.X < from.Left ? from.Left : next.X;
                GoTo(next.X);
                if (MathF.Abs(place.X - edge) < 0.12f && !Gunner.isJump()) Tap(Key.Space);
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
        // what he pushes may push something else
        if (Gunner.MainState == UNITACTION.push && stuck < Helpless) return false;
        if (stuck > 1.5f && stuck % 2 > 1) Press(Key.L);
        else if (stuck > 0.05f) Tap(Key.Space);
        return false;
    }

    void Climb()
    {
        StageWays.Place? to = way is { } next ? ways!.Places[next.To] : null;
        if (Gunner.isClimb_LR())
        {
            Press(Key.W);
            Press(Gunner.Dir == DIR.Left ? Key.A : Key.D);
        }
        else if (way?.By == StageWays.By.Ladder && place.Y < to?.Y + 0.05f && stuck < 0.5f) Press(Key.W);
        else
        {
            float x = to is { } there ? Into(there) : goal ? goal.Object.Position.X : float.MaxValue;
            Press(x < place.X ? Key.A : Key.D);
            if (!Gunner.GetMoveLerpActive()) Tap(Key.Space);
        }
    }

    // ---- who

    /// False for a moment when nothing hurts him: shots go over his head, or a shield stops them. Another place may help.
    bool IsHurt(UnitZombie zombie, float delta)
    {
        float left = zombie.CurrentHp.GetHp();
        if (zombie != target || left != health) vain = 0;
        (target, health) = (zombie, left);
        vain += delta;
        if (vain > Vain + Elsewhere) vain = 0;
        return vain < Vain;
    }

    /// The nearest one that the gun can hit.
    static UnitZombie? Enemy()
    {
        UnitZombie? nearest = null;
        Vector3 eye = Gunner.Tm.Position + new Vector3(0, 0.35f, 0);
        float least = GunReach;
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            Vector3 to = zombie.Tm.Position - Gunner.Tm.Position;
            float far = MathF.Abs(to.X);
            if (zombie.MainState != UNITACTION.death && MathF.Abs(to.Y) < 0.4f && far < least && !Rays.Cast(eye, new(MathF.Sign(to.X), 0, 0), far, Info.CollType_Bg, out _)) (nearest, least) = (zombie, far);
        }
        return nearest;
    }

    /// The key of what suits the distance; none while he has not been given any weapon.
    static Key? Weapon(float distance)
    {
        if (Manager.Instance.Display is not { } display) return null;
        bool hammer = display.GetCtlBtn_Active(BTNLIST.btn_Hammer), first = display.GetCtlBtn_Active(BTNLIST.btn_GunAttack0_AutoDir), second = display.GetCtlBtn_Active(BTNLIST.btn_GunAttack1_AutoDir);
        if (first && IsLoaded(0)) return Key.J;
        if (second && IsLoaded(1)) return Key.K;
        // it hardly hurts, but stuns and loads
        if (hammer && distance < HammerReach) return Key.L;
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
