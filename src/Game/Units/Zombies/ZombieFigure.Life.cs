using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What it does of itself, as long as the unit only stands there.</summary>
sealed partial class ZombieFigure
{
    const string Rests = "idle01", Grabs = "reach01";

    /// <summary>What the common ones do who stand there.</summary>
    static readonly string[] twitches = ["twitch_head", "twitch_nod", "twitch_arm", "twitch_shiver"];

    /// <summary>What a boss does who only stands, and how long he stands still before each of them.</summary>
    static readonly (string Clip, float Pause)[] fidgets = [("fidget_stamp", 0.12f), ("fidget_heave", 0.05f), ("fidget_back", 0.1f), ("fidget_heave", 0.16f)];

    /// <summary>What is laid over a boss at ease: it gives way to whatever he does.</summary>
    string laid = "";
    float untilTwitch;
    int twitch;

    /// <summary>The gunner is at hand: between two blows at him it doesn't just stand there.</summary>
    bool Reaches
    {
        get
        {
            const float Near = 0.9f;
            var gunner = Manager.Instance.sc_Player;
            return gunner && !unit.bBoss && unit.MainState != UNITACTION.sleep && gunner.MainState != UNITACTION.death && gunner.FloorNum == unit.FloorNum
                && (gunner.UnitPos.X - unit.UnitPos.X) * unit.GetUse_Dir(unit.Dir, false) is > 0 and < Near;
        }
    }

    /// <summary>Its hands are on the gunner, until it draws back for a blow.</summary>
    internal bool HoldsHim => Reaches && !unit.IsAboutToStrike && unit.MainState is UNITACTION.idle or UNITACTION.run or UNITACTION.attack
        && unit.GetDist(Manager.Instance.sc_Player!.UnitPos.X) < unit.Size.Y * Embrace;

    /// <summary>Who is awake keeps his eyes on the gunner, and one of the common dead who waits jerks now and then, each in his own time.
    /// The chance of the game has no part in it.</summary>
    void ShowLife()
    {
        const float Least = 0.7f, Most = 3.4f, Eyes = 0.3f, Golden = 0.618034f;
        if (!acts || acts.sc_Ani is not { } animator || !animator) return;
        var gunner = Manager.Instance.sc_Player;
        bool reaches = Reaches, watches = gunner && (unit.bBoss ? unit.MainState is not (UNITACTION.death or UNITACTION.sleep) : unit.MainState == UNITACTION.idle && !reaches);
        animator.Watches = watches ? gunner!.Tm.Position + new Vector3(0, Eyes, 0) : null;
        if (unit.bBoss)
        {
            Fidget(animator);
            return;
        }
        acts.StandIn(Rests, reaches ? Grabs : shuffles ? "run01" : Rests);
        if (!IsCommon || unit.bAttack || unit.MainState is not (UNITACTION.idle or UNITACTION.sleep) || animator.Playing() != Rests) return;
        untilTwitch -= Clock.Delta;
        if (untilTwitch > 0 || animator.IsJolted) return;
        float chance = animator.Phase * 14 + ++twitch * Golden;
        chance -= MathF.Floor(chance);
        untilTwitch = Blend.Lerp(Least, Most, chance);
        animator.Jolt(twitches[(int)(chance * 97) % twitches.Length]);
    }

    /// <summary>No boss just stands there: he stamps, heaves a breath, shifts his weight and measures his man, until he does something else.</summary>
    void Fidget(FigureAnimator animator)
    {
        if (!animator.IsJolted) laid = "";
        else if (laid.Length > 0 && !IsAtEase)
        {
            laid = "";
            // his feet that turn have taken its place
            if (turn is not { Turns: true }) animator.Calm();
        }
        if (!Stands || animator.IsJolted) return;
        untilTwitch -= Clock.Delta;
        if (untilTwitch > 0) return;
        (string clip, untilTwitch) = fidgets[twitch++ % fidgets.Length];
        Lay(clip);
    }

    void Lay(string clip)
    {
        laid = clip;
        acts!.Jolt(clip);
    }

    string Plays => acts && acts.sc_Ani ? acts.sc_Ani.Playing() : "";

    /// <summary>Also after a blow, until his next one.</summary>
    bool Stands => unit.MainState is UNITACTION.idle or UNITACTION.attack && acts!.Rests(Rests);

    /// <summary>He only stands or walks.</summary>
    bool IsAtEase => Stands || !unit.bAttack && Plays is Rests or "run01";

    /// <summary>He has nothing else to do, and a fidget can wait.</summary>
    bool TakesIt => acts!.sc_Ani && IsAtEase && (!acts.sc_Ani!.IsJolted || laid is not ("" or Shields or Reels));
}
