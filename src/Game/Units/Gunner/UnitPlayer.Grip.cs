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

    /// <summary>The nearest of those whose hands are on him.</summary>
    UnitZombie? Grabber()
    {
        UnitZombie? nearest = null;
        foreach (var zombie in Manager.Instance.ZombieList)
            if (zombie.Grabs && (!nearest || zombie.GetDist(UnitPos.X) < nearest!.GetDist(UnitPos.X))) nearest = zombie;
        return nearest;
    }
}
