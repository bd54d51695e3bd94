/*
 * Drives the running game for tests of the bag: some helpers write straight into the game's
 * managers, others tap buttons or send keys and then let frames run. It keeps no state, since its
 * properties look the managers up at each access. A test gets to the menu with LogIn, sets the
 * inventory with Own, and opens the bag there or enters the stage before choosing boxes.
 */
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// What the tests of the bag's windows do alike.
static class BagPlay
{
    public const int Smg = Info.GUNNUM_SMG, Shotgun = Info.GUNNUM_SHOTGUN;

    public static Manager Hub => Manager.Instance;
    public static Bag TheBag => Hub.sc_Bag!;
    public static int[] Worn => Data_Manager.Instance.equipinfo;
    public static int Blue => Wallet.Held(ETC_ITEMTYPE.Ston_Blue);
    public static int Red => Wallet.Held(ETC_ITEMTYPE.Ston_Red);

    public static int Part(int bag, int slot, int field) => Hub.GetInventory(bag, slot, field);

    /// The numbers of the boxes of which this is so.
    public static int[] Boxes(Func<Bag_ItemBox, bool> isSo) => [.. Enumerable.Range(0, Info.ItemCount).Where(box => isSo(TheBag.sc_Bag_ItemBox[box]))];

    public static void LogIn()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
    }

    public static void WaitForMenu()
    {
        GameRun.Until(() => Hub.GetMode() == MENU.Map && Hub.sc_Menu, 60, "the menu");
        GameRun.Run(1);
    }

    /// <summary>
    /// Never taps the login button, so the game must reach the menu by itself after an earlier
    /// LogIn. Errors are checked before quitting, so that those of the first run fail here.
    /// </summary>
    public static void Restart(GameRun game)
    {
        Assert.Equal(0, Log.Errors);
        game.Quit();
        game.Start();
        WaitForMenu();
    }

    public static void EnterStage()
    {
        StageVisit.Enter("NW2_Stage_7");
        GameRun.Until(() => Scenes.Current == "NW2_Stage_7" && Hub.isGamePlay() && Widgets.FindShown("go_btn_Bag"), 60, "the play");
    }

    public static void OpenInMenu()
    {
        Hub.sc_Menu!.btn_Bag();
        GameRun.Run(0.5f);
    }

    public static void Close()
    {
        GameRun.Back();
        GameRun.Until(() => !TheBag.Object.Active, 2, "the end of the bag");
    }

    /// Nothing of his own but these: type, number, level.
    public static void Own(params (int Type, int Number, int Level)[] items) => Own(0, items);

    /// <summary>
    /// Empties the inventory and marks each worn place -1, then fills every bag from slot 0 with a
    /// counter of its own: two items of one bag take slots 0 and 1. Types must map to bags 0 to 2.
    /// </summary>
    public static void Own(int grade, params (int Type, int Number, int Level)[] items)
    {
        Data_Manager.Instance.Inventory_Init();
        Worn.AsSpan().Fill(-1);
        int[] next = new int[3];
        foreach (var (type, number, level) in items)
        {
            int bag = ZItem.GetItemInvenType(type);
            Hub.SetInventoryItem(bag, next[bag]++, ZItem.GetNewItem(type, number, level, grade));
        }
        Data_Manager.Instance.Save_Inventory_All();
    }

    /// With so many stacks of runes.
    public static void FillThirdBag(int stacks)
    {
        // Kind and level change so that no pair repeats: i = 4 gives Info.RuneNum_Attack + 1 with
        // 1.
        for (int i = 0; i < stacks; i++) Hub.AddItem_Etc((int)EQUIPWEAPON.Etc, Info.RuneNum_Attack + i % 3, i / 3, 1);
    }

    public static void Choose(int box) => Enter($"sc_Bag_ItemBox@{box}");

    /// Presses a button and waits until what it opens has come to rest.
    public static void Enter(string button)
    {
        GameRun.Tap(button);
        GameRun.Run(0.35f);
    }

    /// <summary>
    /// Down and up each get a frame, so the game can see both.
    /// </summary>
    public static void Press(Key key)
    {
        Input.Feed.KeyDown(key);
        Loop.Frame(0.05f);
        Input.Feed.KeyUp(key);
        Loop.Frame(0.05f);
    }

    /// The small shop comes, and is left.
    public static void LeaveShop(Store_Mini shop)
    {
        GameRun.Until(() => shop.Object.Active, 2, "the small shop");
        GameRun.Back();
        // Nothing is awaited here: the shop must be gone once Back returns.
        Assert.False(shop.Object.Active);
    }
}
