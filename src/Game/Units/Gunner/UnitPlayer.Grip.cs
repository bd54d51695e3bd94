using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What he does between two blows, his own and theirs: the hammer stays in his hands where the last blow has left it, and then he takes his gun again;
/// who is grabbed at leans away and pushes back. All of it is only seen.</summary>
public partial class UnitPlayer
{
    /// <summary>He has struck since he took the hammer, and it ended up over his head: the next blow comes down from there.</summary>
    bool hasStruck, holdsHigh;
    EQUIPWEAPON lastGun = EQUIPWEAPON.Gun_0;
    float spared;
    /// <summary>Seconds until he is shoved again, and whether he gives way to that now.</summary>
    float untilShove;
    bool struggles;

    /// <summary>Somebody was nearer than his gun is long.</summary>
    bool givesWay;

    /// <summary>The blow under way comes from below.</summary>
    internal bool StrikesUp => holdsHigh;

    /// <summary>One blow comes down, and the next one up.</summary>
    string NextBlow()
    {
        holdsHigh = hasStruck && !holdsHigh && MainState == UNITACTION.idle;
        hasStruck = true;
        return holdsHigh ? "idle_hammeratk02" : "idle_hammeratk01";
    }

    void run_Grip()
    {
        const float Moment = 0.12f;
        var held = sc_ItemAttach!.Equip;
        if (held is EQUIPWEAPON.Gun_0 or EQUIPWEAPON.Gun_1) (lastGun, hasStruck, holdsHigh) = (held, false, false);
        spared = bHammer || MainState == UNITACTION.stop ? 0 : spared + Clock.Delta;
        if (hasStruck && spared > Moment) SetWeaponEquip(lastGun);
    }

    void run_Struggle(bool fights)
    {
        const float Beat = 0.62f;
        if (!sc_UnitAnimation || sc_UnitAnimation.sc_Ani is not { } animator || !animator) return;
        struggles &= animator.IsJolted;
        untilShove -= Clock.Delta;
        if (!fights || bAttack || bHammer || bDamageFly || MainState != UNITACTION.idle)
        {
            if (struggles) sc_UnitAnimation.Calm();
            struggles = false;
            return;
        }
        if (animator.IsJolted && !(struggles && untilShove <= 0) || Grabber() is not { } grabber) return;
        sc_UnitAnimation.Jolt((grabber.UnitPos.X > UnitPos.X) == (Dir == DIR.Right) ? "pressed_front" : "pressed_back");
        (struggles, untilShove) = (true, Beat);
    }

    /// <summary>As long as his gun is level after a shot, it is to end before who stands there and not in his head: how far he draws back for that, unless there is a wall.</summary>
    float RoomForGun()
    {
        const float Gun = 0.54f, Most = 0.16f, Back = 0.16f;
        if (Type != UNITTYPE.Player || !sc_UnitAnimation || sc_UnitAnimation!.sc_Ani is not { } animator || !animator || !animator.Playing().StartsWith("attack_gun", StringComparison.Ordinal)) return 0;
        float lacks = 0;
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            float ahead = (zombie.UnitPos.X + zombie.Figure.Aside.X - UnitPos.X) * Facing;
            if (zombie.isLife() && ahead > 0 && MathF.Abs(zombie.UnitPos.Y - UnitPos.Y) < SameHeight / 2) lacks = MathF.Max(lacks, Gun - ahead);
        }
        lacks = MathF.Min(lacks, Most);
        if (lacks > 0 && Rays.Cast(UnitPos + new Vector3(0, Size.Y / 2, 0), new(-Facing, 0, 0), Back + lacks, Info.CollType_Bg, out var wall)) lacks = MathF.Max(wall.Distance - Back, 0);
        return -Facing * lacks;
    }

    /// <summary>The nearest of those whose hands are on him.</summary>
    UnitZombie? Grabber()
    {
        UnitZombie? nearest = null;
        foreach (var zombie in Manager.Instance.ZombieList)
            if (zombie.Figure.HoldsHim && (!nearest || zombie.GetDist(UnitPos.X) < nearest!.GetDist(UnitPos.X))) nearest = zombie;
        return nearest;
    }
}
