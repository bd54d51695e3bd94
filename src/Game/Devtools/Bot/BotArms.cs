using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Which weapon for whom: the quick gun for one, the one that goes through rows for many, the hammer for shields and for who is too close.</summary>
sealed class BotArms(BotKeys keys, BotFoes foes, BotNerves nerves)
{
    const float HammerReach = 0.45f, ShieldReach = 0.58f, Close = 0.9f, Row = 2.5f, Stopped = 2.5f;

    static UnitPlayer Gunner => Manager.Instance.Gunner;

    static bool HasHammer => Has(BTNLIST.btn_Hammer) && Gunner.HammerType != HAMMERTYPE.None;

    /// <summary>A gun can fire at once.</summary>
    internal static bool IsLoaded => IsReady(0) || IsReady(1);

    /// <summary>Without bullets to come he had better run: the hammer only makes room.</summary>
    internal bool CanFight => IsLoaded || Recharges(0) || Recharges(1);

    /// <summary>How near he has to be to his target.</summary>
    internal float Reach => foes.Target is { } foe && BotFoes.ShieldsHimself(foe) && HasHammer && !Gunner.bHammer ? ShieldReach - 0.05f
        : IsLoaded ? MathF.Max(ReachOf(0), ReachOf(1)) - 0.2f : float.MaxValue;

    internal static bool Has(BTNLIST button) => Manager.Instance.Display is { } display && display.GetCtlBtn_Active(button);

    internal void Fight()
    {
        if (foes.Target is not { } foe || nerves.Lapses) return;
        float far = foe.GetDist(Gunner.Tm.Position.X);
        bool shield = BotFoes.ShieldsHimself(foe);
        if (HasHammer && !Gunner.bHammer && !Gunner.isJump() && (shield ? far < ShieldReach : !foe.bTree && foes.Within(HammerReach) >= (IsLoaded ? 2 : 1)))
        {
            keys.Tap(BotKeys.Hammer);
            return;
        }
        bool waits = shield && HasHammer && foes.Unhurt < Stopped;
        if (!waits && Slot(far) is { } slot) keys.Press(BotKeys.Gun(slot));
        // at the head behind it
        if (shield && !waits) keys.Tap(BotKeys.Jump);
    }

    int? Slot(float far)
    {
        bool first = ReachOf(0) > far, second = ReachOf(1) > far;
        if (!first || !second) return first ? 0 : second ? 1 : null;
        return Worth(1) > Worth(0) ? 1 : 0;
    }

    /// <summary>Damage a second. Heavy guns go through whole rows, and push back who is close.</summary>
    float Worth(int slot)
    {
        float power = (Gunner.Power_Min[slot].GetHp() + (float)Gunner.Power_Max[slot].GetHp()) / Gunner.GunDelay[slot];
        if (Gunner.GunNum[slot] <= Info.GUNNUM_SMG) return power;
        return power * (Math.Max(foes.Within(Row), 1) + (foes.Target is { bBoss: false } ? foes.Within(Close) : 0));
    }

    static float ReachOf(int slot) => IsReady(slot) ? ZItem.GetGunDist(Gunner.GunNum[slot]) : 0;

    static bool Carries(int slot) => Gunner.GunNum[slot] >= 0 && Has(slot == 0 ? BTNLIST.btn_GunAttack0_AutoDir : BTNLIST.btn_GunAttack1_AutoDir);

    static bool Recharges(int slot) => Carries(slot) && Gunner.GunBulletRechargeState[slot];

    static bool IsReady(int slot) => Carries(slot) && !Gunner.GunBulletRechargeState[slot] && Gunner.CurrentBulletCount[Gunner.GunNum[slot]] > 0;
}
