using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class IntakeTests : FlowTest
{
    const int Etc = 6, Bolt = 3, RedStone = 6, BlueStone = 5;

    /// <summary>Stacks of the third bag as number x count, from the first slot on.</summary>
    string Stacks()
    {
        var stacks = new List<string>();
        for (int slot = 0; slot < 64; slot++)
            if (Data.Inventory[0, 2, slot, Info.ITEMINFO_ItemType] >= 0) stacks.Add($"{Data.Inventory[0, 2, slot, Info.ITEMINFO_ItemNum]}x{Data.Inventory[0, 2, slot, Info.ITEMINFO_ItemCount]}");
        return string.Join(' ', stacks);
    }

    [Theory]
    [InlineData("", 7, true, "3x7")]
    [InlineData("5", 7, true, "3x12")]
    [InlineData("99995", 10, true, "3x99999 3x6")]
    [InlineData("", 250000, true, "3x99999 3x99999 3x50002")]
    [InlineData("20", -5, true, "3x15")]
    [InlineData("20 99999", -30, true, "3x99989")]
    [InlineData("20", -20, true, "")]
    [InlineData("20", -50, true, "")]
    [InlineData("", -5, true, "")]
    public void Pieces_come_and_go_in_stacks(string held, int count, bool fits, string left)
    {
        int slot = 0;
        foreach (string stack in held.Split(' ', StringSplitOptions.RemoveEmptyEntries)) World.Put(2, slot++, Etc, Bolt, 0, int.Parse(stack));
        Assert.Equal(fits, Manager.AddItem_Etc(Etc, Bolt, 0, count));
        Assert.Equal(left, Stacks());
    }

    /// <summary>In play nothing sorts the bags, and its room is needed.</summary>
    [Fact]
    public void A_stack_that_is_asked_for_more_than_it_holds_frees_its_slot()
    {
        Manager.bGamePlay = true;
        World.Put(2, 0, Etc, Bolt, 0, 20);
        World.Put(2, 1, Etc, Bolt, 0, 50);
        Manager.AddItem_Etc(Etc, Bolt, 0, -30);
        Assert.Equal("3x40", Stacks());
        Manager.AddItem_Etc(Etc, Bolt, 0, -40);
        Assert.Equal("3x0", Stacks());
    }

    [Fact]
    public void Blue_stones_have_no_level_and_a_full_bag_takes_nothing_new()
    {
        World.Put(2, 0, Etc, BlueStone, 0, 1);
        Assert.True(Manager.AddItem_Etc(Etc, BlueStone, 3, 1));
        Assert.Equal("5x2", Stacks());
        for (int slot = 1; slot < 24; slot++) World.Put(2, slot, Etc, Info.RuneNum_Attack, slot);
        Assert.False(Manager.AddItem_Etc(Etc, RedStone, 0, 5));
        Assert.True(Manager.AddItem_Etc(Etc, BlueStone, 0, 5));
    }

    [Fact]
    public void A_new_item_finds_its_bag_and_raises_its_badge()
    {
        World.Row(451, 1).Row(486, 1, 1, 1);
        csKey.SetInt(csKey.PP_BAGALARM_ARMOR, 0);
        Assert.False(Manager.AddNewItem((int)EnumList.EQUIPWEAPON.cap, 3, 2, 1));
        Assert.Equal(((int)EnumList.EQUIPWEAPON.cap, 3), (Data.Inventory[0, 1, 0, Info.ITEMINFO_ItemType], Data.Inventory[0, 1, 0, Info.ITEMINFO_ItemNum]));
        Assert.Equal(1, csKey.GetInt(csKey.PP_BAGALARM_ARMOR));
        Manager.bGamePlay = true;
        Assert.True(Manager.AddNewItem(Etc, Info.RuneNum_Def, 2, 0));
        Assert.Equal("101x1", Stacks());
    }

    [Fact]
    public void Drops_come_at_a_steady_pace()
    {
        Manager.AddGrade_Value = 2;
        int drops = 0;
        for (int kill = 0; kill < 900; kill++)
            if (Manager.GetItemDrop(17)) drops++;
        Assert.InRange(drops, 85, 125);
    }
}
