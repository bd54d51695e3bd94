using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>How a zombie is seen, while the unit stands as the rules want it. Each effect only tells its own part of that, and `Join` writes the sum to the figure.</summary>
[Runs(Step = RunsAttribute.Attached)]
sealed partial class ZombieFigure : Component
{
    /// <summary>The offset is one in the world.</summary>
    readonly record struct Look(Vector3 Offset, Vector3 Scale, Quaternion Turn, Color Tint)
    {
        internal static readonly Look Plain = new(default, Vector3.One, Quaternion.Identity, Color.White);

        public static Look operator +(in Look a, in Look b) => new(a.Offset + b.Offset, a.Scale * b.Scale, a.Turn * b.Turn, a.Tint * b.Tint);
    }

    UnitZombie unit = null!;
    Figure? body;
    UnitAnimation? acts;
    SlowTurn? turn;
    /// <summary>As its template has it, and as it came this time.</summary>
    Look authored, own;

    /// <summary>From the neck to the top of what is on its head; 0 for who has none.</summary>
    internal float Crown => body ? body.Crown : 0;

    /// <summary>Where its body is seen, from where a shot has met it.</summary>
    internal Vector3 Aside => aside with { X = aside.X + standsOff };

    /// <summary>Whether this place is seen in its figure, or will be in a moment.</summary>
    internal bool Covers(Vector3 place)
    {
        const float Margin = 0.2f;
        return MathF.Abs(SeenX - place.X) < unit.Size.X / 2 + Margin && place.Y > unit.UnitPos.Y - Margin && place.Y < unit.UnitPos.Y + unit.Size.Y + Margin;
    }

    bool IsDead => unit.MainState == UNITACTION.death;
    bool IsOneOfMany => !unit.bBoss && !unit.bTree;

    /// <summary>Somebody may see it; a boss is filmed wherever he is.</summary>
    bool IsSeen
    {
        get
        {
            const float InView = 6;
            return unit.bBoss || !Manager.Instance.sc_Player || MathF.Abs(unit.UnitPos.X - Manager.Instance.sc_Player.UnitPos.X) < InView;
        }
    }

    public override void Created()
    {
        unit = Get<UnitZombie>()!;
        body = Object.GetBelow<Figure>();
        acts = unit.sc_UnitAnimation;
        turn = SlowTurn.Of(Object, Object.GetBelow<FigureAnimator>());
        authored = unit.tm_Chr ? Look.Plain with { Scale = unit.tm_Chr.LocalScale, Turn = unit.tm_Chr.LocalRotation } : Look.Plain;
        HitFlash.Of(Object);
        Prepare();
    }

    /// <summary>It comes out of its pool.</summary>
    internal void Appear()
    {
        (aside, pushed, recoil, standsOff, standsBack, side, shuffles, laid) = (default, 0, 0, 0, 0, 0, false, "");
        (end, endTime) = (null, 0);
        if (body) (body.Dark, body.Glare, body.Veil, body.Charred, body.Crumbled, body.Plain) = (false, 0, 0, 0, 0, IsOneOfMany ? 1 : 0);
        Dress();
        TakeBuild();
        Write(own);
        KeepFaceClear();
    }

    public override void Hidden()
    {
        turn?.Follow(false);
        HideThreat();
        // how it went must not be seen on whoever it is next
        Write(authored);
    }

    public override void Step()
    {
        if (!IsSeen) return;
        Glow();
        if (unit.bTree) return;
        ShowLife();
        if (threat && !unit.IsAboutToStrike) HideThreat();
        if (unit.IsAsleep && !unit.bBoss) return;
        Join();
        KeepFaceClear();
        LiftStars();
    }

    void Join()
    {
        turn?.Follow(!IsDead && !unit.isJump() && !unit.isClimb());
        // most of the time it only stands somewhere else
        var look = Look.Plain with { Offset = InCrowd() + BesideOthers() + Struck() };
        if (IsDead) look += LastBlow() + Swelling();
        if (turn is not null) look += Turning();
        Write(look + Lit() + own);
    }

    void Write(in Look look)
    {
        if (body) body.Tint = look.Tint;
        if (!unit.tm_Chr) return;
        unit.tm_Chr.Position = unit.Tm.Position + look.Offset;
        unit.tm_Chr.LocalRotation = look.Turn;
        unit.tm_Chr.LocalScale = look.Scale;
    }

    Look Turning() => turn is null ? Look.Plain : Look.Plain with { Offset = new(turn.Behind, 0, 0), Turn = turn.Left };

    /// <summary>Who stands behind others is darker and sinks into the place, and who strikes is the brightest, except for a boss, whose colours are strong enough: a crowd is made of bodies.</summary>
    Look Lit()
    {
        const float Darkest = 1.67f, Brighter = 0.3f;
        if (!body || unit.bBoss) return Look.Plain;
        float light = 1 - Darkest * body.Veil + Brighter * body.Glare;
        return Look.Plain with { Tint = new(light, MathF.Pow(light, 0.8f), MathF.Pow(light, 0.7f)) };
    }

    /// <summary>Eyes flare up before a blow. Bullets throw him as he lived, all else puts him out at once; and who is about to go off burns until then.</summary>
    void Glow()
    {
        const float GlareTime = 0.05f;
        if (!body) return;
        bool bursts = IsDead && unit.BurstReach > 0;
        body.Dark = IsDead && !bursts && (!unit.IsThrown || end == flattened || end == burnt || end == charred || end == shocked);
        body.Glare = IsDead && !bursts ? 0 : Approach(body.Glare, bursts || unit.IsAboutToStrike ? 1 : 0, GlareTime);
    }

    /// <summary>The stars of who is dazed turn over his head, however a blow has bent him.</summary>
    void LiftStars()
    {
        const float Over = 0.1f;
        if (unit.go_fx_Stun is { } stars && stars && stars.On && body && unit.GetTm(BIP.Head) is { } head && head) stars.Position = head.Position + new Vector3(0, Crown + Over, 0);
    }

    /// <summary>No speech bubble hangs before a boss's face, the hat that makes him, and what he swings: wherever he bends.</summary>
    void KeepFaceClear()
    {
        const float Chin = 0.49f, Bare = 0.95f, Wide = 1.1f;
        if (!unit.bBoss) return;
        var clear = Get<KeepClear>() is { } known ? known : Object.Add<KeepClear>();
        Vector3 neck = body && unit.GetTm(BIP.Head) is { } head && head ? Object.ToLocal(head.Position) + new Vector3(0, Crown, 0) : new(0.2f, 0, 0);
        float low = Chin * unit.Size.Y, high = MathF.Max(Bare * unit.Size.Y, neck.Y);
        (clear.Middle, clear.Size) = (new(neck.X, (low + high) / 2), new(Wide, high - low));
    }

    static float Approach(float now, float goal, float time)
    {
        if (now == goal) return goal;
        float next = goal + (now - goal) * MathF.Exp(-Clock.Delta / time);
        return MathF.Abs(next - goal) < 0.001f ? goal : next;
    }
}
