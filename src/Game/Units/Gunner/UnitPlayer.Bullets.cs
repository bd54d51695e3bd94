using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Magazines. Bullets are counted by gun kind, so two slots with the same gun share one; recharging goes by slot.</summary>
public partial class UnitPlayer
{
    const float BoostTime = 5, GaugeShake = 30;

    static readonly Color rechargingGauge = new(1, 0, 0), boostedGauge = new(1, 0, 1), rechargingCount = new(0.6f, 0.66f, 0.78f);

    /// <summary>Takes the bullets of a shot. False when there are none.</summary>
    public bool Bullet_Update(int _weaponBtnNum, int _gunNum, int _useCount)
    {
        int count = CurrentBulletCount[_gunNum];
        if (count < 1)
        {
            OnRecharge(_weaponBtnNum);
            return false;
        }
        if (OnMission(Info.StageMission_BulletMul) && isJump() && JumpShot[_weaponBtnNum]
            && count < _useCount * Manager.Instance.StageMission_TargetCount) return false;
        if (Speech_UiNum < 0)
        {
            Icons?.ShowIconBulletCount(Tm, Size.Y, _weaponBtnNum, count);
            if (HammerType == HAMMERTYPE.Bullet) Icons?.SetHammerGunLoad(HammerBulletAmount);
        }
        count = Math.Max(count - _useCount, 0);
        CurrentBulletCount[_gunNum] = count;
        if (count == 0) OnRecharge(_weaponBtnNum);
        if (GunDelay[_weaponBtnNum] > 0.5f) Icons?.ShowIconGunLoad(Tm, Size.Y, _weaponBtnNum, count, GunDelay[_weaponBtnNum]);
        if (Type == UNITTYPE.Player) ShowBullets(_weaponBtnNum, true);
        return true;
    }

    internal static bool OnMission(int type) => Manager.Instance.StageMission && Manager.Instance.StageMission_Type == type;

    void ShowBullets(int slot, bool fx)
    {
        int gun = GunNum[slot];
        Manager.Instance.Bullet_Update(slot, BulletCount[gun], CurrentBulletCount[gun], fx);
    }

    /// <summary>Also while the other slot refills the magazine that both share.</summary>
    internal bool IsRecharging(int slot)
    {
        for (int other = 0; other < Slots; other++)
            if (GunBulletRechargeState[other] && GunNum[other] == GunNum[slot]) return true;
        return false;
    }

    public void OnRecharge(int _weaponBtnNum)
    {
        if (IsRecharging(_weaponBtnNum) || OnMission(Info.StageMission_NoAutuRecharge)) return;
        GunBulletRechargeState[_weaponBtnNum] = true;
        TintGauge(_weaponBtnNum, rechargingGauge);
        ShakeGauge(_weaponBtnNum, 0.3f);
        GunBulletRechargeTime[_weaponBtnNum] = 0;
        Handle("recharge");
    }

    public void GunRecharge_Init()
    {
        for (int slot = 0; slot < Slots; slot++) EndRecharge(slot);
    }

    void EndRecharge(int slot)
    {
        GunBulletRechargeState[slot] = false;
        GunBulletRechargeTime[slot] = 0;
        TintGauge(slot, Skill_Etc_SpeedMul ? boostedGauge : Color.White);
    }

    /// <summary>Fills the empty magazine bullet by bullet.</summary>
    public void run_New_GunRecharge()
    {
        for (int slot = 0; slot < Slots; slot++)
        {
            if (!GunBulletRechargeState[slot] || GunNum[slot] < 0) continue;
            int gun = GunNum[slot];
            GunBulletRechargeTime[slot] += Clock.Delta * GunBulletRechargeTimeMul[slot];
            bool full = GunBulletRechargeTime[slot] >= 1;
            int count = full ? BulletCount[gun] : (int)Blend.Lerp(0, BulletCount[gun], GunBulletRechargeTime[slot]);
            CurrentBulletCount_Recharge[gun] = count;
            if (CurrentBulletCount[gun] != count)
            {
                CurrentBulletCount[gun] = count;
                Display?.Bullet_Update(slot, BulletCount[gun], count, true);
            }
            if (full) EndRecharge(slot);
        }
    }

    /// <summary>Puts bullets into the magazine.</summary>
    public void GunReload_Count(int _weaponBtnNum, int _count, bool _fx)
    {
        int gun = GunNum[_weaponBtnNum];
        if (gun < 0) return;
        CurrentBulletCount[gun] = Math.Min(CurrentBulletCount[gun] + Math.Max(_count, 0), BulletCount[gun]);
        ShowBullets(_weaponBtnNum, _fx);
    }

    public void GunReload_Percent(int _weaponBtnNum, float _percent, bool _fx)
    {
        if (GunNum[_weaponBtnNum] < 0) return;
        GunReload_Count(_weaponBtnNum, Math.Max((int)(_percent * 0.0101f * BulletCount[GunNum[_weaponBtnNum]]), 1), _fx);
    }

    /// <summary>The hammer's bullets have arrived.</summary>
    public void Event_GunReload_0() => Event_GunReload(0);
    public void Event_GunReload_1() => Event_GunReload(1);

    void Event_GunReload(int slot)
    {
        if (GunNum[slot] >= 0) GunReload_Count(slot, Math.Max((int)(BulletCount[GunNum[slot]] * EventGunReloadValue), 1), true);
    }

    /// <summary>The magazine item: faster shots for a while.</summary>
    public void OnAttackSpeedMul()
    {
        Skill_Etc_SpeedMulTime = 0;
        SetBoost(true);
    }

    public void run_AttackSpeedMul()
    {
        if (!Skill_Etc_SpeedMul) return;
        Skill_Etc_SpeedMulTime += Clock.Delta;
        if (Skill_Etc_SpeedMulTime > BoostTime) SetBoost(false);
    }

    void SetBoost(bool state)
    {
        Skill_Etc_SpeedMul = state;
        for (int slot = 0; slot < Slots; slot++)
            if (!GunBulletRechargeState[slot]) TintGauge(slot, state ? boostedGauge : Color.White);
    }

    void TintGauge(int slot, Color color)
    {
        if (Type != UNITTYPE.Player || Display is not { } display || slot >= display.img_BulletEnergy.Length) return;
        display.img_BulletEnergy[slot].Tint = color;
        // these bullets can't be fired before the magazine is full
        display.Label_BulletAmount[slot].Tint = GunBulletRechargeState[slot] ? rechargingCount : Color.White;
    }

    void ShakeGauge(int slot, float time)
    {
        if (Type == UNITTYPE.Player && Display is { } display && slot < display.Shake_Bullet.Length) display.Shake_Bullet[slot].OnShake(time, GaugeShake);
    }
}
