using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>An arena with the shipped balance table, where the gunner holds a pistol and a submachine gun.</summary>
static class Range
{
    public const int Health = 1_000_000;

    static GT_Data[]? balance;

    public static Arena New(float floorFrom = -20, float floorTo = 20, int framesPerSecond = 60)
    {
        GT_Data[] table = balance ??= LoadBalance();
        var arena = new Arena(framesPerSecond);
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

    /// <summary>A zombie with a body of 0.2 and a weak point in front of its head.</summary>
    public static UnitZombie NewZombie(float x, float y = 0, int health = Health, bool weakPoint = false)
    {
        UnitZombie zombie;
        using (World.Build())
        {
            zombie = Arena.NewUnit<UnitZombie>(UNITTYPE.Zombie, x, y);
            zombie.tm_Chr = new SceneObject("model", zombie.Object);
            zombie.DamageColl_List = [HitBox("Body", zombie, x - 0.1f, y, x + 0.1f, y + 0.6f)];
            if (weakPoint) zombie.DamageColl_List.Add(HitBox("WeakPoint", zombie, x - 0.15f, y + 0.3f, x + 0.15f, y + 0.4f));
        }
        zombie.Init();
        zombie.CurrentHp.SetInt(health);
        return zombie;

        static Box HitBox(string tag, UnitZombie owner, float left, float bottom, float right, float top) =>
            Arena.Box(left, bottom, right, top, tag, "Zombie", owner.Object).Get<Box>()!;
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
