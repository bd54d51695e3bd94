using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Those that are full of gas swell when they die, and go off.</summary>
public sealed partial class UnitZombie
{
    const float BurstStun = 0.5f, BurstThrow = 2, BurstHeight = 0.6f, BurstPush = 3;

    /// <summary>How far it reaches when it goes off; 0 for those that don't.</summary>
    public float BurstReach;

    bool isBurst;

    /// <summary>It lights itself.</summary>
    public void OnIgnite() => DamageKill();

    /// <summary>Called by the clip. Its kind is hurt by it as much as people.</summary>
    public void OnBurst()
    {
        if (isBurst || BurstReach <= 0) return;
        isBurst = true;
        Vector3 place = Tm.Position;
        var area = new Vector4(place.X - BurstReach, place.Y - 0.3f, place.X + BurstReach, place.Y + 1);
        (bNoDamageCheck, TargetDamageType, TargetDamageType_Value) = (true, UNITACTION.DamageFly, new(BurstThrow, BurstHeight));
        StrikeAll(area, Manager.Instance.sc_Player && Manager.Instance.GetPlayerPosX() < place.X ? DIR.Left : DIR.Right);
        // whoever dies of it leaves the list, and may go off in turn
        foreach (var other in Manager.Instance.ZombieList.ToArray())
        {
            if (other == this || !Info.GetBoxColl(area, other.GetCollBoxSize())) continue;
            other.ZombieDamage(place.X, Hp, BurstStun, IconList.TYPE.Damage, false);
            other.OnDamageMove(place.X, BurstPush, false, false);
        }
        Manager.Instance.OnCameraShake(CAMERASHAKE.strong, true);
    }
}
