using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// An arena with the shipped balance table, where the gunner holds a pistol and a submachine gun.
static class Range
{
    static GT_Data[]? balance;

    public static Arena New(float floorFrom = -20, float floorTo = 20)
    {
        GT_Data[] table = balance ??= LoadBalance();
        var arena = new Arena();
        var data = Data_Manager.Instance;
        data.Info_Data = table;
        data.equipinfo.AsSpan().Fill(-1);
        data.Object.Add<Skill_Manager>();
        arena.Manager.sc_IconList = data.Object.Add<IconList>();
        Arena.Floor(floorFrom, floorTo);
        var gunner = arena.Gunner;
        gunner.CtlType = CTLTYPE.None;
        gunner.DamageMoveCuve = new(new(0, 0), new(0.3f, 1), new(0.7f, 0), new(1.2f, -3));
        gunner.SetGunStat_Bullet();
        gunner.StatMul_Init();
        gunner.SetGunStat(0, Item(0, 0));
        gunner.SetGunStat(1, Item(0, Info.GUNNUM_SMG));
        gunner.SetHammerStat([-1]);
        gunner.Hp = gunner.CurrentHp = 100;
        gunner.Def = 0;
        gunner.DefPercent = 1;
        gunner.PlayerRandomPower_Update();
        arena.Frames(2);
        return arena;
    }

    public static int[] Item(int type, int number, int level = 0)
    {
        int[] item = new int[Info.ItemInfoCount];
        item[Info.ITEMINFO_ItemType] = type;
        item[Info.ITEMINFO_ItemNum] = number;
        item[Info.ITEMINFO_ItemLv] = level;
        return item;
    }

    static GT_Data[] LoadBalance()
    {
        var world = new RulesWorld();
        Charts.LoadBalance(world);
        return world.Data.Info_Data;
    }
}
