using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Who springs at the gunner is seen to meet him: it stops at his body, falls back half a step and springs again from there, on whichever side of him its unit has landed.
/// When he shoots at the unit, the figure slips round behind him to where it is.</summary>
public sealed partial class UnitZombie
{
    const float MostHeld = MostAside + 0.16f;

    /// <summary>On which side of him it stays to be seen, to the right, 1, or to the left, -1; 0 for wherever it is.</summary>
    int meets;
    /// <summary>Its figure looks the other way than its unit, which is on his other side.</summary>
    bool mirrored;
    /// <summary>It is kept there just now, or on its way round him.</summary>
    bool held, slips;

    /// <summary>Where its blow is seen to go.</summary>
    DIR SeenDir => !mirrored ? Dir : Dir == DIR.Left ? DIR.Right : DIR.Left;

    /// <summary>Keeps the figure at the gunner's body, if it has sprung at him.</summary>
    bool MeetsHim()
    {
        const float Near = 0.9f, Body = 0.34f, Back = 0.45f, Least = 0.17f, Springs = 0.02f, Recoils = 0.09f;
        var gunner = Manager.Instance.sc_Player;
        float away = gunner ? UnitPos.X - gunner!.Tm.Position.X : Near;
        bool springs = bAttackDash || AttackHitLoopTime > 0;
        bool free = !gunner || turn is not null || throws || Size.Y <= Low || MathF.Abs(away) >= Near || isJump() || MathF.Abs(gunner.Tm.Position.Y - UnitPos.Y) > 0.3f * Size.Y
            || gunner.bDamageFly || MainState is not (UNITACTION.idle or UNITACTION.run or UNITACTION.attack);
        if (meets == 0 && !free && bAttackDash && away != 0) meets = MathF.Sign(away + aside.X);
        bool shotAt = !free && !springs && away * meets < 0 && (gunner!.MainState == UNITACTION.run || (gunner.bAttack || gunner.bHammer) && GetUse_Dir(gunner.Dir, false) * away > 0);
        if (free || shotAt || -away * meets > MostHeld - Least)
        {
            slips |= meets * away < 0;
            meets = 0;
        }
        Mirror(meets != 0 && GetUse_Dir(Dir, false) == meets);
        float room = springs ? Body : Back;
        held = meets != 0 && (mirrored || away * meets < room);
        if (!held) return false;
        float seen = Approach(away + aside.X, MathF.Max(room, away * meets) * meets, springs ? Springs : Recoils);
        aside.X = Math.Clamp(seen - away, -MostHeld, MostHeld);
        return true;
    }

    void Mirror(bool other)
    {
        if (other == mirrored || !tm_Chr) return;
        mirrored = other;
        tm_Chr.LocalRotation = other ? Turn.Degrees(0, 180, 0) * stance : stance;
    }
}
