using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// A box is the first thing that a newcomer can buy, before any lesson and before he has seen his bag.
[Trait("Speed", "Slow")]
public sealed class FirstWeaponsTests() : MenuTest
{
    [Theory]
    [InlineData(EQUIPWEAPON.Gun_0), InlineData(EQUIPWEAPON.Hammer), InlineData(EQUIPWEAPON.Gun_0, EQUIPWEAPON.Hammer)]
    public void Who_never_looks_into_his_bag_still_gets_past_the_boards_and_the_levers(params EQUIPWEAPON[] bought)
    {
        foreach (var part in bought) Game.AddItem(0, 0, 0, ZItem.GetNewItem((int)part, Info.GUNNUM_SMG, 0, 0));
        for (int stage = 0; stage < 2; stage++)
        {
            GameRun.Clear(stage);
            GameRun.LeaveResult();
            GameRun.WaitForMenu();
        }
        Assert.All([EQUIPWEAPON.Gun_0, EQUIPWEAPON.Hammer], part => Assert.True(Game.GetItemEquipInfo(part) >= 0));
    }
}
