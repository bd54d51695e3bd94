using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What a human can do, and where its strength comes from.</summary>
public sealed class UnitNpcInfo : Component
{
    const int UpgradeSteps = 6;

    /// <summary>The one on the same object unless told otherwise.</summary>
    public UnitNpc? sc_UnitNpc;
    public bool Attack, Hammer, Jump, Climb;
    /// <summary>Twice the gunner's health and his defence, whatever else is set.</summary>
    public bool HpDef_PlayerCopy;
    /// <summary>Health by what a zombie of the stage can take; with neither flag it is less.</summary>
    public bool HpDef_ZombiePowerMul;
    /// <summary>The number of the gun comes first.</summary>
    [Agreed] public int[] GunStat = new int[2], HammerStat = new int[2], ArmorStat = new int[5];
    /// <summary>Applied whenever the human appears.</summary>
    public bool AutoInit;

    public override void Shown()
    {
        if (AutoInit && Manager.Living) SetStat();
    }

    public void SetStat()
    {
        if (!sc_UnitNpc) sc_UnitNpc = Get<UnitNpc>();
        if (sc_UnitNpc is not { } human || !human) return;
        if (!human.sc_ItemAttach) human.sc_ItemAttach = Object.GetBelow<ItemAttach>();
        if (human.sc_ItemAttach) human.sc_ItemAttach.Init_Dummy();
        human.SetNpcState(Attack, Hammer, Jump, Climb);
        if (Attack) SetGun(human);
        SetHealth(human);
    }

    /// <summary>A plain gun of the level that the gunner's first one has, with every upgrade.</summary>
    void SetGun(UnitNpc human)
    {
        var data = Data_Manager.Instance;
        int slot = data.GetItemEquipInfo(EQUIPWEAPON.Gun_0), gun = GunStat[0];
        int level = slot < 0 ? 0 : data.GetInventory((int)BAGMENU.Weapon, slot, Info.ITEMINFO_ItemLv);
        Vector2 power = ZItem.GetGunPower_Base(gun, 0, level, UpgradeSteps, new int[UpgradeSteps]);
        human.SetGunStat(gun, new((int)power.X), new((int)power.Y), ZItem.GetGunSpeed(gun, Skill_Manager.GetTotalLv((int)Skill_Manager.SKILL.Gun_Speed)));
        if (!human.sc_ItemAttach) return;
        human.sc_ItemAttach.SetEquipItem_Dummy(EQUIPWEAPON.Gun_0, gun);
        if (human.sc_ItemAttach.GetEquipItem_Dummy() is { } model) human.tm_AimEnd[0] = Info.GetFindTm("LinePoint", model);
    }

    void SetHealth(UnitNpc human)
    {
        var manager = Manager.Instance;
        if (HpDef_PlayerCopy)
        {
            human.SetArmorStat(2 * manager.Gunner.Hp, manager.Gunner.Def);
            return;
        }
        int scene = HpDef_ZombiePowerMul ? csKey.GetInt(csKey.PP_SCENENUM) : manager.GetLoadSceneNum(manager.GetCurrentStageNum());
        Info.GetZombieLvPower(manager.GetStageLv(), manager.GetGroupNum(), (int)(scene * 0.5f), out int most, out int least);
        human.SetArmorStat(HpDef_ZombiePowerMul ? 40 * most : 20 * least, 0);
    }
}
