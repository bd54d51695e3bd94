using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Who stands in a fight without a gun is seen to take part in it. The human itself turns nowhere, and nothing misses it for that.</summary>
public sealed partial class UnitNpc
{
    const string Ready = "alert01", Ducks = "duck01", Cheers = "pose_cheer", Walks = "walk", Runs = "run01";
    /// <summary>What is nearer to its place is reached without a step.</summary>
    const float Strolls = 0.05f;
    const float ShotReach = 3, DuckTime = 0.4f, CheerTime = 1.8f, Fade = 0.1f;

    /// <summary>The nearest one, until it is dead.</summary>
    UnitZombie? danger;
    float ducks, cheers;
    bool looksBack;

    /// <summary>Only bodies with the clips of a bystander do.</summary>
    void TakePart()
    {
        stands = false;
        if (!tm_Chr || !sc_UnitAnimation || sc_UnitAnimation.sc_Ani is not { } animator || !animator) return;
        string now = animator.Playing();
        if (!animator.Has(Ready))
        {
            Stroll(animator, now);
            return;
        }
        stands = MainState is UNITACTION.idle or UNITACTION.sleep && now is Rests or Ready or Ducks or Cheers or Walks or Runs;
        bool fell = danger && danger!.MainState == UNITACTION.death;
        danger = NearestDanger();
        if (fell && !danger) cheers = CheerTime;
        ducks = IsInTheWay() ? DuckTime : ducks - Clock.Delta;
        cheers -= Clock.Delta;
        float way = asideGoal - aside;
        bool walks = stands && MathF.Abs(way) > Strolls, isBehind = danger && (danger!.UnitPos.X - UnitPos.X - aside) * Tm.Right.X < 0;
        LookBack(stands && (walks ? way * Tm.Right.X < 0 : isBehind));
        if (!stands) return;
        string wanted = walks ? IsInSomebody ? Runs : Walks : ducks > 0 ? Ducks : danger ? Ready : cheers > 0 ? Cheers : Rests;
        if (wanted != now) animator.Play(wanted, 0, Fade);
    }

    /// <summary>Whoever steps aside on the spot does it on his feet.</summary>
    void Stroll(FigureAnimator animator, string now)
    {
        float way = asideGoal - aside;
        bool walks = MainState == UNITACTION.idle && now is Rests or Walks && MathF.Abs(way) > Strolls;
        // who shoots steps backwards
        LookBack(walks && !isAttack() && way * Tm.Right.X < 0);
        if (MainState == UNITACTION.idle && now == (walks ? Rests : Walks)) animator.Play(walks ? Walks : Rests, 0, Fade);
    }

    /// <summary>Of a blow, or of the gunner's shots.</summary>
    bool IsInTheWay()
    {
        if (danger && danger!.isAttack() && MathF.Abs(danger.UnitPos.X - UnitPos.X) < 1.5f * danger.Size.Y) return true;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || !gunner.isAttack() || MathF.Abs(gunner.UnitPos.Y - UnitPos.Y) > SameHeight) return false;
        float ahead = gunner.Dir == DIR.Left ? gunner.UnitPos.X - UnitPos.X : UnitPos.X - gunner.UnitPos.X;
        return ahead is > 0 and < ShotReach;
    }

    void LookBack(bool state)
    {
        if (state == looksBack || !tm_Chr) return;
        looksBack = state;
        tm_Chr.LocalRotation = Turn.Degrees(0, state ? 180 : 0, 0);
    }

    void StopTakingPart()
    {
        LookBack(false);
        danger = null;
        ducks = cheers = 0;
    }
}
