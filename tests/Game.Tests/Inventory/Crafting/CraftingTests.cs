using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Crafting from the bag on the map, by taps. A craft takes three runes of attack and three of health.</summary>
public sealed class CraftingTests() : MenuTest(8)
{
    const int Etc = (int)EQUIPWEAPON.Etc, Laser = Info.GUNNUM_LAZER;

    static Create_View View => Game.sc_Bag!.sc_Create_View;

    static (int Attack, int Health) Runes(int level) =>
        (ZItem.GetItemKeepCount(Etc, Info.RuneNum_Attack, level, false), ZItem.GetItemKeepCount(Etc, Info.RuneNum_Hp, level, false));

    static void Open()
    {
        Press("go_btn_MenuList@2");
        GameRun.Run(0.5f);
        Press("img_Menu@2", "go_btn_Crafting");
    }

    static void Give(int level, int attack, int health)
    {
        Game.AddItem_Etc(Etc, Info.RuneNum_Attack, level, attack);
        Game.AddItem_Etc(Etc, Info.RuneNum_Hp, level, health);
    }

    /// <summary>Guns and the hammer, a set of armour, runes.</summary>
    [Theory]
    [InlineData(BAGMENU.Weapon, 6)]
    [InlineData(BAGMENU.Armor, 3)]
    [InlineData(BAGMENU.Etc, 4)]
    public void Everything_that_can_be_made_has_a_name_a_picture_and_a_description(BAGMENU menu, int count)
    {
        Create_Manager crafts = Create_Manager.Instance;
        Assert.Equal(count, crafts.GetCreateItemCount((int)menu));
        for (int box = 0; box < count; box++)
        {
            var item = crafts.GetItemTypeAndNum((int)menu, box);
            Assert.True(crafts.GetMeshUiPf((int)menu, box));
            Assert.NotEmpty(ZItem.GetItemName(item.x, item.y));
            Assert.NotEmpty(crafts.GetItemInfo((int)menu, box, 1));
            Assert.True(menu != BAGMENU.Armor || ZItem.GetArmorHp(item.x, item.y, 0) > 5, "worth wearing");
        }
    }

    [Fact]
    public void Materials_become_an_item_once_and_stay_when_the_bag_is_full()
    {
        Give(0, attack: 7, health: 6);
        Open();
        Press("sc_Create_ItemBox@4", "img_btn_Create");
        Assert.Equal(((4, 3), 1), (Runes(0), ZItem.GetItemKeepCount(0, Laser, 1, false)));

        while (Game.GetEmpty(0, (int)BAGMENU.Weapon)) Game.AddNewItem(0, Info.GUNNUM_SMG, 0, 0);
        Press("img_btn_Create");
        Assert.Equal(((4, 3), true), (Runes(0), View.go_Alarm_BagFull.On));

        GameRun.Tap(View.img_Menu[(int)BAGMENU.Etc]);
        Press("sc_Create_ItemBox@1", "img_btn_Create", "img_btn_Create");
        Assert.Equal(["[FF0000]1[FFFFFF]/3", "[FF0000]0[FFFFFF]/3"], View.sc_Material.Select(box => box.Label_Count.Text));
        Restart();
        Assert.Equal(((1, 0), 1, 1), (Runes(0), ZItem.GetItemKeepCount(0, Laser, 1, false), ZItem.GetItemKeepCount(Etc, Info.RuneNum_Def, 1, false)));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void Each_crafting_level_is_dearer_than_the_last()
    {
        Open();
        SetHeld(ETC_ITEMTYPE.Bolt, 1000);
        for (int last = 0; View.go_btn_Upgrade.On;)
        {
            int bolts = Held(ETC_ITEMTYPE.Bolt);
            Press("go_btn_Upgrade", "btn_LevelOk");
            Assert.InRange(bolts - Held(ETC_ITEMTYPE.Bolt), last + 1, 100);
            last = bolts - Held(ETC_ITEMTYPE.Bolt);
        }
    }

    [Fact]
    public void A_crafting_level_costs_bolts_lasts_and_takes_higher_runes_for_higher_items()
    {
        Game.AddItem_Etc(Etc, ETC_ITEMTYPE.Bolt, 0, 24 - Wallet.Held(ETC_ITEMTYPE.Bolt));
        Give(0, attack: 3, health: 3);
        Give(1, attack: 3, health: 3);
        Open();
        Press("go_btn_Upgrade", "btn_LevelOk", "go_btn_Upgrade", "btn_LevelOk");
        Assert.True(View.go_Alarm_Bolt.Active);
        Restart();
        Assert.Equal((1, 14), (Create_View.CreateLv, Wallet.Held(ETC_ITEMTYPE.Bolt)));

        Open();
        Press("sc_Create_ItemBox@4");
        Assert.Equal(("Lv 2", false, true), (View.Label_PreviewLv.Text, View.go_btn_LvBack.On, View.go_btn_LvNext.On));
        Press("go_btn_LvNext");
        Assert.Equal(("Lv 3", true, false), (View.Label_PreviewLv.Text, View.go_Alarm_LvBack.Active, View.go_btn_LvNext.On));
        Press("img_btn_Create");
        Assert.Equal(("Lv 2", (3, 3), (0, 0), 1), (View.Label_PreviewLv.Text, Runes(0), Runes(1), ZItem.GetItemKeepCount(0, Laser, 2, false)));
        Press("img_btn_Create", "img_btn_Create");
        Assert.Equal(("Lv 3", (0, 0), 1), (View.Label_PreviewLv.Text, Runes(0), ZItem.GetItemKeepCount(0, Laser, 1, false)));
        GameRun.Back();
        Assert.Equal((false, true, 0), (View.Object.On, Game.sc_Bag!.Object.Active, Log.Errors));
    }
}
