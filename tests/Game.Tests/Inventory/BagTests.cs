using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// The bag window as a player uses it, by taps and keys.
public sealed class BagTests : IDisposable
{
    const int Smg = Info.GUNNUM_SMG, Shotgun = Info.GUNNUM_SHOTGUN;

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static Manager Game => Manager.Instance;
    static int[] Worn => Data_Manager.Instance.equipinfo;

    static void WaitForMenu()
    {
        GameRun.Until(() => Game.GetMode() == MENU.Map && Game.sc_Menu, 60, "the menu");
        GameRun.Run(1);
    }

    static void OpenInMenu()
    {
        Game.sc_Menu!.btn_Bag();
        GameRun.Run(0.5f);
    }

    /// Nothing of his own but these: type, number, level.
    static void Own(params (int Type, int Number, int Level)[] items)
    {
        Data_Manager.Instance.Inventory_Init();
        Worn.AsSpan().Fill(-1);
        int[] next = new int[3];
        foreach (var (type, number, level) in items)
        {
            int bag = ZItem.GetItemInvenType(type);
            Game.SetInventoryItem(bag, next[bag]++, ZItem.GetNewItem(type, number, level, 0));
        }
        Data_Manager.Instance.Save_Inventory_All();
    }

    static void Choose(int box)
    {
        GameRun.Tap($"sc_Bag_ItemBox@{box}");
        GameRun.Run(0.3f);
    }

    [Fact]
    public void What_he_puts_on_makes_him_stronger_and_is_still_worn_after_a_restart()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Own((0, Smg, 0), (0, Smg, 30), (0, Shotgun, 0), (4, 2, 30));
        OpenInMenu();
        int shirt = Game.sc_Player.Hp;
        GameRun.Tap("img_Menu@1");
        Choose(0);
        GameRun.Tap("go_Btn@0");
        int armoured = Game.sc_Player.Hp;
        Assert.True(armoured > shirt, $"{armoured} after {shirt}");

        // one gun of a kind: the better one takes the other's place
        GameRun.Tap("img_Menu@0");
        foreach (int box in new[] { 0, 2, 1 })
        {
            Choose(box);
            GameRun.Tap("go_Btn@0");
        }
        Assert.Equal([1, 2, -1, -1, 0, -1, -1], Worn[..7]);
        GameRun.Back();
        GameRun.Until(() => Game.GetMode() == MENU.Map, 2, "the map");
        game.Quit();

        game.Start();
        WaitForMenu();
        Assert.Equal([1, 2, -1, -1, 0, -1, -1], Worn[..7]);
        OpenInMenu();
        Assert.Equal(armoured, Game.sc_Player.Hp);
        foreach (int box in new[] { 1, 2 })
        {
            Choose(box);
            GameRun.Tap("go_Btn@0");
        }
        Assert.Equal([-1, -1], Worn[..2]);
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void A_look_into_the_bag_in_a_stage_heals_and_loads_nothing()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        StageVisit.Enter("NW2_Stage_7");
        GameRun.Until(() => Scenes.Current == "NW2_Stage_7" && Game.isGamePlay() && Widgets.FindShown("go_btn_Bag"), 60, "the play");
        var gunner = Game.sc_Player;
        int gun = gunner.GunNum[0], health = gunner.CurrentHp = gunner.Hp - 20;
        gunner.CurrentBulletCount[gun] = 3;
        int bandages = gunner.EtcItem_BandageCount;

        Press(Key.B);
        GameRun.Run(0.5f);
        Assert.Equal((MENU.Bag_GamePlay, 0f), (Game.GetMode(), Clock.Scale));
        GameRun.Tap("img_Menu@1");
        Choose(0);
        GameRun.Tap("go_Btn@0");
        Assert.True(gunner.Hp < health + 20);
        GameRun.Tap("go_Btn@0");
        Press(Key.B);
        GameRun.Run(1.1f);
        Assert.Equal((MENU.GamePlay, 1f), (Game.GetMode(), Clock.Scale));
        Assert.Equal((health, 3, bandages), (gunner.CurrentHp, gunner.CurrentBulletCount[gun], gunner.EtcItem_BandageCount));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void Dismantled_items_become_stones_and_the_last_gun_stays()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Own((0, Smg, 0), (2, 0, 0), (0, Smg, 5), (2, 1, 0));
        Worn[2] = 3;
        OpenInMenu();
        Choose(2);
        GameRun.Tap("go_btn_Lock");
        GameRun.Tap("btn_Dismantle");
        Choose(2);
        Assert.Empty(Game.sc_Bag!.DisassembleNumList);
        GameRun.Tap("btn_Dismantle_Close");
        Choose(2);
        GameRun.Tap("go_btn_Lock");
        GameRun.Tap("btn_Dismantle");
        foreach (int box in new[] { 0, 1, 2, 3 }) Choose(box);
        Assert.Equal([0, 1], Game.sc_Bag!.DisassembleNumList);
        GameRun.Tap("btn_Disassemble");
        Assert.Equal(2, ZItem.GetItemKeepCount(6, (int)ETC_ITEMTYPE.Ston_Blue, 0, false));
        Assert.Equal((0, 5, 2, 1), (Part(0, Info.ITEMINFO_ItemType), Part(0, Info.ITEMINFO_ItemLv), Part(1, Info.ITEMINFO_ItemType), Worn[2]));
        Assert.Equal(-1, Part(2, Info.ITEMINFO_ItemType));

        static int Part(int slot, int field) => Game.GetInventory(0, slot, field);
    }

    [Fact]
    public void A_beginner_is_shown_once_how_his_second_gun_is_put_on()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Own((0, Smg, 0), (2, 0, 0), (0, Shotgun, 0));
        Worn[0] = 0;
        OpenInMenu();
        Game.Bag_Tuto();
        Assert.Equal(Widgets.CenterOf(Widgets.FindShown("sc_Bag_ItemBox@2")!), Widgets.CenterOf(Widgets.FindShown("go_Tuto_Array@0")!));
        Choose(2);
        Assert.Equal((false, true), (Widgets.FindShown("go_Tuto_Array@0"), Widgets.FindShown("go_Tuto_Array@1")));
        GameRun.Tap("go_Btn@0");
        Assert.Equal([0, 2], Worn[..2]);
        GameRun.Tap("go_Btn@0");
        Game.Bag_Tuto();
        Assert.Null(Widgets.FindShown("go_Tuto_Array@0") ?? Widgets.FindShown("go_Tuto_Array@1"));
    }

    [Fact]
    public void Five_runes_become_one_of_the_next_level()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Own();
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, Info.RuneNum_Attack, 2, 11);
        OpenInMenu();
        foreach (int left in new[] { 6, 1, 1 })
        {
            GameRun.Tap("img_Menu@2");
            Choose(0);
            GameRun.Tap("go_Btn@2");
            Assert.Equal(left, ZItem.GetItemKeepCount(6, Info.RuneNum_Attack, 2, false));
        }
        Assert.Equal(2, ZItem.GetItemKeepCount(6, Info.RuneNum_Attack, 3, false));
    }

    static void Press(Key key)
    {
        Input.Feed.KeyDown(key);
        Loop.Frame(0.05f);
        Input.Feed.KeyUp(key);
        Loop.Frame(0.05f);
    }
}
