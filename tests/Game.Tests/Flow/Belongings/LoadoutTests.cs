using Nightward.Engine;
using static Nightward.Game.Info;

namespace Nightward.Game.Tests;

/// <summary>What the gunner takes into a stage.</summary>
public sealed class LoadoutTests : FlowTest
{
    readonly UnitPlayer gunner;

    public LoadoutTests()
    {
        gunner = new SceneObject("gunner").Add<UnitPlayer>();
        Manager.sc_Player = gunner;
        for (int row = 2; row < 520; row++) World.Row(row, 1, 1, 1, 1, 1, 1, 1, 1);
    }

    void Wear(EnumList.EQUIPWEAPON part, int slot) => Data.SetItemEquipInfo(part, slot);

    [Fact]
    public void Whoever_owns_no_gun_gets_one_to_begin_with()
    {
        World.Put(0, 0, (int)EnumList.EQUIPWEAPON.Hammer, 4);
        Wear(EnumList.EQUIPWEAPON.Hammer, 0);
        Manager.PlayerWeaponInfo_Init();
        Assert.Equal((GUNNUM_SMG, 0), (gunner.GunNum[0], gunner.HammerNum));
    }

    [Fact]
    public void Worn_weapons_count_and_nothing_else()
    {
        World.Put(0, 0, 0, GUNNUM_SHOTGUN);
        World.Put(0, 1, 0, GUNNUM_LAZER);
        World.Put(0, 2, (int)EnumList.EQUIPWEAPON.Hammer, 4);
        Wear(EnumList.EQUIPWEAPON.Gun_1, 1);
        Manager.PlayerWeaponInfo_Init();
        Assert.Equal((-1, GUNNUM_LAZER, -1), (gunner.GunNum[0], gunner.GunNum[1], gunner.HammerNum));
        Wear(EnumList.EQUIPWEAPON.Hammer, 2);
        Manager.PlayerWeaponInfo_Init();
        Assert.Equal(4, gunner.HammerNum);
    }

    /// <summary>The last one can be dismantled, and boards bar the way in half of the stages.</summary>
    [Fact]
    public void Whoever_owns_no_hammer_is_lent_one()
    {
        World.Put(0, 0, 0, GUNNUM_SHOTGUN);
        Wear(EnumList.EQUIPWEAPON.Gun_0, 0);
        Manager.PlayerWeaponInfo_Init();
        Assert.Equal((0, EnumList.HAMMERTYPE.Base), (gunner.HammerNum, gunner.HammerType));
    }

    [Fact]
    public void Only_worn_armour_adds_health()
    {
        World.Put(0, 0, 0, GUNNUM_SHOTGUN);
        World.Put(1, 0, (int)EnumList.EQUIPWEAPON.Armor, 0);
        Manager.PlayerArmorInfo_Init();
        Assert.Equal((int)Data_Manager.GetDataValue(499, 0), gunner.Hp);
        int bare = gunner.Hp;
        Wear(EnumList.EQUIPWEAPON.Armor, 0);
        Manager.PlayerArmorInfo_Init();
        Assert.True(gunner.Hp > bare);
    }

    [Fact]
    public void The_first_gun_costs_no_health_though_it_takes_the_lent_armour()
    {
        Manager.SetGamePlayActive(false);
        Manager.PlayerWeaponInfo_Init();
        int lent = gunner.Hp;
        Manager.SetGamePlayActive(true);
        World.Put(0, 0, 0, GUNNUM_SMG);
        Manager.PlayerWeaponInfo_Init();
        Assert.Equal((lent, lent), (gunner.Hp, gunner.h_CurrentHp));
    }

    /// <summary>The learnt consumables take the first slots of their bag, in the order of the list.</summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("15", "EtcItem_Mine")]
    [InlineData("2 15", "Bandage EtcItem_Mine")]
    [InlineData("2 13 15", "Bandage EtcItem_Magazine EtcItem_Mine")]
    public void Learnt_consumables_come_along(string skills, string carried)
    {
        World.Put(0, 0, 0, GUNNUM_SMG);
        int slot = 0;
        foreach (string skill in skills.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Data.Skill[int.Parse(skill)] = 1;
            World.Put(2, slot++, 6, skill == "2" ? 0 : skill == "13" ? 1 : 2);
        }
        Manager.PlayerWeaponInfo_Init();
        Assert.Empty(gunner.EtcItem_List);
        Wear(EnumList.EQUIPWEAPON.Etc, 0);
        Manager.PlayerWeaponInfo_Init();
        Manager.PlayerWeaponInfo_Init();
        Assert.Equal(carried, string.Join(' ', gunner.EtcItem_List));
        Assert.Equal(gunner.EtcItem_List.Count, gunner.EtcItem_Time_List.Count);
    }

    [Theory]
    [InlineData(3, 3, 3, 3)]
    [InlineData(3, 3, 4, -1)]
    [InlineData(3, 3, -1, -1)]
    public void Three_pieces_of_one_number_are_a_set(int cap, int armor, int pants, int set)
    {
        int[] numbers = [cap, armor, pants];
        for (int i = 0; i < 3; i++)
        {
            if (numbers[i] < 0) continue;
            World.Put(1, i, 3 + i, numbers[i]);
            Wear(EnumList.EQUIPWEAPON.cap + i, i);
        }
        Assert.Equal(set >= 0, Manager.GetEquipAbility());
        Assert.Equal(set == 3, Manager.GetArmorAbility(3));
        Assert.False(Manager.GetArmorAbility(4));
    }
}
