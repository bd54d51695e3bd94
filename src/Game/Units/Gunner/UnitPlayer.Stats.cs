using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Skill_Manager;

namespace Nightward.Game;

/// <summary>What equipment, skills, runes and costumes make of the gunner.
/// A pass begins with StatMul_Init, sets guns, hammer and armour in this order and ends with StatMul_Update.</summary>
public partial class UnitPlayer
{
    const int HealthRow = 499, GunRow2 = 12, RechargeColumn = 4;
    const float FastestRecharge = 0.2f, MostDefence = 0.5f;

    public void StatMul_Init()
    {
        KeepHealthShare();
        Array.Clear(PowerMul);
        GunNum.AsSpan().Fill(-1);
        // a costume warms whoever wears it, whatever is below
        HpMul = Data_Manager.Instance.Costume_Ability[Costume_Manager.Ability_Hp];
        Hammer_PowerMul = 0;
        HammerAdd_Power_Min.Init();
        HammerAdd_Power_Max.Init();
    }

    public void SetGunStat(int _weaponBtnNum, int[] _itemInfo)
    {
        int b = _weaponBtnNum, type = _itemInfo[Info.ITEMINFO_ItemType], gun = _itemInfo[Info.ITEMINFO_ItemNum];
        GunNum[b] = gun;
        AttackType[b] = _itemInfo[Info.ITEMINFO_AttackType];
        Vector2 power = ZItem.GetGunPower_Base(gun, _itemInfo[Info.ITEMINFO_Grade], _itemInfo[Info.ITEMINFO_ItemLv] + GetSkillBonus_ItemLv(type, gun, true),
            _itemInfo[Info.ITEMINFO_UserLvUp], UpgradeSteps(_itemInfo));
        Power_Min[b].SetInt((int)power.X);
        Power_Max[b].SetInt((int)power.Y);

        float[] costume = Data_Manager.Instance.Costume_Ability;
        PowerMul[b] += Skill(SKILL.Gun_Power, gun) + Skill(SKILL.Gun_Power2, gun) + RuneTotal(Info.RuneNum_Attack) + costume[1];
        PowerMul[b] += gun switch
        {
            Info.GUNNUM_SMG => costume[2],
            Info.GUNNUM_SHOTGUN => costume[3],
            Info.GUNNUM_LAZER => costume[4],
            _ => 0
        };
        PowerMul[b] += (GetSkillBonus_ItemPower(type, gun, true) + Upgrade(Bag_Upgrade_New.TYPE.Gun)) * 0.01f;

        GunDelay[b] = ZItem.GetGunSpeed(gun, GetTotalLv(GetSkillNum(SKILL.Gun_Speed, gun)));
        GunWeakPoint_Power[b] = Skill(SKILL.Gun_WeakPointPower, gun);
        GunStun[b] = ZItem.GetGunStun(gun);
        SetRecharge(b, gun);
        ShotCount = OnMission(Info.StageMission_BulletMul) ? Manager.Instance.StageMission_TargetCount : 1;
        Magazine = CurrentMagazine = 1;

        DoubleAttackValue[b] = Percent(Skill(SKILL.DoubleAttack, gun));
        ShadowPowerValue[b] = gun == Info.GUNNUM_SMG
            ? GetSKillValue(SKILL.Bullet_Fire, (int)SKILL.Bullet_ShadowPower_1, GetTotalLv((int)SKILL.Bullet_ShadowPower_1)) + 1
            : 0;
        ThreeAttackValue[b] = gun == Info.GUNNUM_SHOTGUN ? Percent(Skill(SKILL.Bullet_ThreeAttack, 0)) : 0;
        SlowAttackValue[b] = gun == Info.GUNNUM_LAZER ? Percent(Skill(SKILL.Bullet_Slow, 0)) : 0;
        DoublePowerValue[b] = Percent(RuneTotal(Info.RuneNum_DoublePower));
        float jump = GetJumpshot(gun);
        JumpShot[b] = jump > 0;
        if (jump > 0) JumpShotPower[b] = jump;

        if (Type != UNITTYPE.Player) return;
        Manager.Instance.Bullet_Init(b, BulletCount[gun], CurrentBulletCount[gun]);
        Icons?.SetBulletAmount_Init(b, BulletCount[gun]);
        Manager.Instance.Magazine_Update(0, 0);
    }

    /// <summary>A magazine that was filling goes on from there, in whichever hand it is now: equipment is also looked through in the middle of a stage.</summary>
    void SetRecharge(int slot, int gun)
    {
        EndRecharge(slot);
        GunBulletRechargeLock[slot] = OnMission(Info.StageMission_NoAutuRecharge);
        if (GunBulletRechargeLock[slot]) return;
        float time = MathF.Max(Skill(SKILL.Gun_Bullet_AutoCharge, gun), FastestRecharge);
        GunBulletRechargeTimeMul[slot] = 1 / time;
        GunBulletRecharge[slot] = (int)time;
        GunBulletRechargeTimeEnd[slot] = 1f / Math.Max((int)Data_Manager.GetDataValue(GunRow2 + gun, RechargeColumn), 1);
        bool isFilling = CurrentBulletCount[gun] < 1 || CurrentBulletCount_Recharge[gun] < BulletCount[gun];
        if (!isFilling || BulletCount[gun] < 1) return;
        OnRecharge(slot);
        GunBulletRechargeTime[slot] = (float)CurrentBulletCount[gun] / BulletCount[gun];
    }

    /// <summary>The factor of a shot in the air; 0 for a gun without one.</summary>
    public float GetJumpshot(int _gunNum)
    {
        SKILL skill = _gunNum switch
        {
            Info.GUNNUM_SMG => SKILL.JumpShot_Smg,
            Info.GUNNUM_SHOTGUN => SKILL.JumpShot_Shotgun,
            Info.GUNNUM_LAZER => SKILL.JumpShot_Laser,
            _ => SKILL.None
        };
        int level = skill == SKILL.None ? 0 : GetTotalLv((int)skill);
        return level <= 0 ? 0 : GetSKillValue(skill, (int)skill, level);
    }

    /// <summary>Full magazines for all guns.</summary>
    public void SetGunStat_Bullet()
    {
        for (int gun = 0; gun < GunKinds; gun++) BulletCount[gun] = CurrentBulletCount[gun] = CurrentBulletCount_Recharge[gun] = MagazineSize(gun);
    }

    /// <summary>After a change of gear. Nothing is loaded, and bullets are lost only where they have no room any more; a gun that he has put away keeps its own.</summary>
    public void FitMagazines()
    {
        foreach (int gun in GunNum)
        {
            if (gun < 0) continue;
            bool isFilling = CurrentBulletCount_Recharge[gun] < BulletCount[gun];
            BulletCount[gun] = MagazineSize(gun);
            CurrentBulletCount[gun] = Math.Min(CurrentBulletCount[gun], BulletCount[gun]);
            if (!isFilling) CurrentBulletCount_Recharge[gun] = BulletCount[gun];
        }
    }

    static int MagazineSize(int gun) => ZItem.GetGunBulletCount(gun, GetTotalLv(GetSkillNum(SKILL.Gun_Bullet, gun)));

    /// <summary>The hammer adds its power to the gun of its own number.</summary>
    public void SetHammerStat(int[] _itemInfo)
    {
        Hammer_PowerMul = 0;
        if (_itemInfo[Info.ITEMINFO_ItemType] == -1)
        {
            HammerDoorPower = 1;
            HammerNum = -1;
            HammerType = HAMMERTYPE.None;
            return;
        }
        HammerNum = _itemInfo[Info.ITEMINFO_ItemNum];
        Hammer_PowerMul = GetSKillValue(SKILL.Hammer_Power, HammerNum, GetTotalLv((int)SKILL.Hammer_Power)) + 1 + RuneTotal(Info.RuneNum_Attack)
            + Upgrade(Bag_Upgrade_New.TYPE.Hammer) * 0.01f;
        if (GunNum.AsSpan().Contains(HammerNum))
        {
            Vector2 power = ZItem.GetHammerPower_Base(HammerNum, _itemInfo[Info.ITEMINFO_Grade],
                _itemInfo[Info.ITEMINFO_ItemLv] + GetSkillBonus_ItemLv((int)EQUIPWEAPON.Hammer, HammerNum, true),
                _itemInfo[Info.ITEMINFO_UserLvUp], UpgradeSteps(_itemInfo));
            HammerAdd_Power_Min.SetInt((int)power.X);
            HammerAdd_Power_Max.SetInt((int)power.Y);
            float bonus = GetSkillBonus_ItemPower((int)EQUIPWEAPON.Hammer, HammerNum, true);
            if (bonus > 0)
            {
                HammerAdd_Power_Min.SetMul_float(1 + bonus * 0.01f);
                HammerAdd_Power_Max.SetMul_float(1 + bonus * 0.01f);
            }
        }
        HammerPower_Min = 1;
        HammerPower_Max = 5;
        HammerDelay = HammerExtent = HammerStun = 1;
        HammerEtcPower = 0;
        HammerDoorPower = ZItem.GetHammerDoorPower(_itemInfo[Info.ITEMINFO_ItemType]);
        HammerType = HAMMERTYPE.Base;
        if (Type == UNITTYPE.Player) Icons?.SetHammerGunLoad_Init(false);
    }

    /// <summary>The gunner in his shirt.</summary>
    public void Armor_Init()
    {
        Hp = (int)Data_Manager.GetDataValue(HealthRow, 0);
        RestoreHp();
        Def = 0;
        DefPercent = 1 - MathF.Min(RuneTotal(Info.RuneNum_Def) + Skill(SKILL.Def, 0), MostDefence);
    }

    /// <summary>Puts on one piece. `_ability`: it belongs to a whole set.</summary>
    public virtual void SetArmorStat(int[] _itemInfo, bool _ability)
    {
        int type = _itemInfo[Info.ITEMINFO_ItemType];
        if (type < 0) return;
        int number = _itemInfo[Info.ITEMINFO_ItemNum];
        if (_ability)
        {
            float strength = 1 + GetSkillBonus_SetStat(type, number, true) * 0.01f;
            HpMul += strength * (_itemInfo[Info.ITEMINFO_Ability_Hp] * 0.01f);
            int slot = Array.IndexOf(GunNum, number);
            if (slot >= 0) PowerMul[slot] += strength * (_itemInfo[Info.ITEMINFO_Ability_Power] * 0.01f);
        }
        HpMul += (GetSkillBonus_ItemPower(type, number, true) + Upgrade((Bag_Upgrade_New.TYPE)(type - 1))) * 0.01f;
        float hp = ZItem.GetArmorHp_Base(type, number, _itemInfo[Info.ITEMINFO_Grade],
            _itemInfo[Info.ITEMINFO_ItemLv] + GetSkillBonus_ItemLv(type, number, true),
            _itemInfo[Info.ITEMINFO_UserLvUp], UpgradeSteps(_itemInfo));
        DodgePercent = Whole(Skill(SKILL.Dodge, 0));
        Hp += (int)((RuneTotal(Info.RuneNum_Hp) + 1) * (hp * (Skill(SKILL.Hp, 0) + 1)));
        AutoHeal = 0;
        AutoGunReloadValue = 0;
        RestoreHp();
        Manager.Instance.Hp_Init(Hp);
        ArmorType = ARMORTYPE.Base;
    }

    /// <summary>Whoever opens his bag in a fight isn't healed by that.</summary>
    void RestoreHp()
    {
        if (!Manager.Instance.isGamePlay()) CurrentHp = Hp;
    }

    /// <summary>Applies what the pass has gathered, once.</summary>
    public void StatMul_Update()
    {
        for (int slot = 0; slot < Slots; slot++)
        {
            Power_Min[slot].SetMul_float(PowerMul[slot] + 1);
            Power_Max[slot].SetMul_float(PowerMul[slot] + 1);
            if (HammerNum < 0 || HammerNum != GunNum[slot]) continue;
            // the second of two guns alike gains by the hammer's strength twice
            HammerAdd_Power_Min.SetMul_float(Hammer_PowerMul);
            HammerAdd_Power_Max.SetMul_float(Hammer_PowerMul);
            Power_Min[slot].AddCount(HammerAdd_Power_Min);
            Power_Max[slot].AddCount(HammerAdd_Power_Max);
        }
        Hp = (int)(Hp * (HpMul + 1));
        if (!Manager.Instance.isGamePlay()) healthShare = 1;
        if (h_CurrentHp > 0) CurrentHp = Math.Max((int)Math.Round(healthShare * Hp), 1);
        healthWhenDressed = h_CurrentHp;
    }

    /// <summary>The share is kept exactly as long as nothing hurts or heals him, so that changing to and fro costs and gives nothing.</summary>
    void KeepHealthShare()
    {
        if (h_CurrentHp != healthWhenDressed) healthShare = (double)h_CurrentHp / Math.Max(Hp, 1);
    }

    /// <summary>How often a consumable can be used. The mine follows the laser gun, so this comes after StatMul_Update.</summary>
    public virtual void SetItemStat(int[] _info)
    {
        if (Consumable.Of((EnumList.ETC_ITEMTYPE)_info[Info.ITEMINFO_ItemNum]) is not { } item) return;
        item.Left(this) = item.Uses;
        if (item == Consumable.Bandage) (ItemTime, EtcItem) = (2, 0);
        else if (item == Consumable.Mine) SetMinePower();
    }

    void SetMinePower()
    {
        EtcItem_Mine_PowerMin.Init();
        EtcItem_Mine_PowerMax.Init();
        int slot = Array.IndexOf(GunNum, Info.GUNNUM_LAZER);
        if (slot < 0) return;
        EtcItem_Mine_PowerMin.Set(Power_Min[slot]);
        EtcItem_Mine_PowerMax.Set(Power_Max[slot]);
        EtcItem_Mine_PowerMin.SetMul(10);
        EtcItem_Mine_PowerMax.SetMul(10);
    }

    public void SetRuneStat()
    {
        Rune_Heal_Hit = Whole(RuneTotal(Info.RuneNum_Heal_Hit));
        Rune_Heal_Deat = Whole(RuneTotal(Info.RuneNum_Heal_Death));
    }

    /// <summary>What a skill is worth at the player's level; gun skills by the gun's number.</summary>
    static float Skill(SKILL kind, int gun)
    {
        int number = GetSkillNum(kind, gun);
        return GetSKillValue(kind, number, GetTotalLv(number));
    }

    static float RuneTotal(int rune) => Rune_Manager.Instance.GetRuneTotalValue(rune);

    static float Upgrade(Bag_Upgrade_New.TYPE kind) => Data_Manager.Instance.GetItemUpgradeInfo_Total(kind);

    /// <summary>The whole part; a sum of floats may lie a breath below it.</summary>
    static int Whole(float value) => (int)(value + 0.001f);

    static int Percent(float part) => Whole(100 * part);

    static int[] UpgradeSteps(int[] item) => item[Info.ITEMINFO_UpValue0..(Info.ITEMINFO_UpValue5 + 1)];
}
