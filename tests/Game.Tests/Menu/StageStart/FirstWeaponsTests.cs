using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>A box is the first thing that a newcomer can buy, before any lesson and before he has seen his bag.</summary>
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
        // the first upgrades are paid with these, wherever he has his hammer from
        Assert.InRange(ZItem.GetBoltCount(), 50, 60);
    }

    [Fact]
    public void Whose_only_gun_is_in_the_second_hand_can_shoot_in_the_first_stage()
    {
        Game.AddItem(0, 0, 0, ZItem.GetNewItem((int)EQUIPWEAPON.Gun_0, Info.GUNNUM_SHOTGUN, 0, 0));
        Game.GetItemEquipInfo(0)[(int)EQUIPWEAPON.Gun_1] = 0;
        Menu.OnGamePlay();
        GameRun.Until(Game.isGamePlay, 20, "the play");
        GameRun.Run(1);
        Assert.True(Game.Display!.GetCtlBtn_Active(BTNLIST.btn_GunAttack0_AutoDir));
        Assert.Equal(Info.GUNNUM_SHOTGUN, Game.Gunner.GunNum[0]);
    }

    [Fact]
    public void Who_takes_his_hammer_off_in_the_first_stage_still_gets_past_the_boards()
    {
        Game.AddItem(0, 0, 0, ZItem.GetNewItem((int)EQUIPWEAPON.Gun_0, Info.GUNNUM_SMG, 0, 0));
        Game.AddItem(0, 0, 1, ZItem.GetNewItem((int)EQUIPWEAPON.Hammer, Info.GUNNUM_SMG, 0, 0));
        Menu.OnGamePlay();
        GameRun.Until(Game.isGamePlay, 20, "the play");
        Game.GetItemEquipInfo(0)[(int)EQUIPWEAPON.Hammer] = -1;
        Game.Reequip();
        Assert.Equal(-1, Game.Gunner.HammerNum);
        Game.ShowTuto(TUTOLIST.Hammer);
        Assert.Equal((true, 0), (Game.Display!.GetCtlBtn_Active(BTNLIST.btn_Hammer), Game.Gunner.HammerNum));
    }

    /// <summary>The first stage lends a gun to who has none, and shoots with the first of two. In the second he finds his own.</summary>
    [Theory]
    [InlineData(0, 2, true, Info.GUNNUM_SHOTGUN)]
    [InlineData(0, 0, false, Info.GUNNUM_SMG)]
    [InlineData(1, 0, false, -1)]
    public void Every_button_fires_the_first_gun_in_the_first_stage_only(int stage, int owned, bool shown, int fires)
    {
        int[] guns = [Info.GUNNUM_SHOTGUN, Info.GUNNUM_LAZER];
        for (int i = 0; i < owned; i++)
        {
            Game.AddItem(0, 0, i, ZItem.GetNewItem((int)EQUIPWEAPON.Gun_0, guns[i], 0, 0));
            Game.GetItemEquipInfo(0)[i] = i;
        }
        // a box may hold nothing but hammers
        Game.AddItem(0, 0, owned, ZItem.GetNewItem((int)EQUIPWEAPON.Hammer, Info.GUNNUM_SMG, 0, 0));
        FileSaveLoad.SetTuto(TUTOLIST.Prologue, true);
        Game.SetStageMaxNum(0, stage);
        Menu.CurrentNum = stage;
        Menu.OnGamePlay();
        GameRun.Until(Game.isGamePlay, 20, "the play");
        GameRun.Run(1);
        Assert.Equal((shown, false), (Game.Display!.GetCtlBtn_Active(BTNLIST.btn_GunAttack0_AutoDir), Game.Display.GetCtlBtn_Active(BTNLIST.btn_GunAttack1_AutoDir)));
        int[] before = [.. Game.Gunner.CurrentBulletCount];
        Game.btn_GunAttack(DIR.None, 1);
        GameRun.Run(0.5f);
        Assert.Equal(fires, Array.FindIndex([.. before.Zip(Game.Gunner.CurrentBulletCount, (had, has) => has < had)], shot => shot));
    }

    /// <summary>The bag opens with the first weapon.</summary>
    [Fact]
    public void Who_opened_the_armour_box_first_can_put_it_on_as_soon_as_he_has_a_gun()
    {
        const string bags = "go_btn_MenuList@2";
        Game.AddItem(0, 1, 0, ZItem.GetNewItem((int)EQUIPWEAPON.cap, 1, 0, 1));
        LookIntoTheShop();
        Assert.False(Widgets.FindShown(bags));
        Game.AddItem(0, 0, 0, ZItem.GetNewItem((int)EQUIPWEAPON.Gun_0, Info.GUNNUM_SMG, 0, 0));
        LookIntoTheShop();
        Press(bags, "img_Menu@1");
        BagSteps.Choose(0);
        Press("go_Btn@0");
        Hit(Key.Escape);
        GameRun.Run(1);
        FileSaveLoad.SetTuto(TUTOLIST.Prologue, true);
        Menu.OnGamePlay();
        GameRun.Until(Game.isGamePlay, 20, "the play");
        int bare = (int)Data_Manager.GetDataValue(499, 0);
        Assert.True(Game.Gunner.Hp > bare, $"{Game.Gunner.Hp}, and {bare} without");
    }

    static void LookIntoTheShop()
    {
        ShopSteps.OpenShop(ShopSteps.Boxes);
        Hit(Key.Escape);
        GameRun.Run(1);
    }
}
