using Nightward.Engine;

namespace Nightward.Game.Tests;

/// What tests start in order to kill it. It prints what it has gained when the frame has ended.
static class Program
{
    /// Begins the lines that tell what is owned.
    public const string Owns = "owned ";

    const int Bags = 3, Slots = 64;

    /// A data folder, and "game" for the whole game in place of the player's data alone.
    static int Main(string[] arguments)
    {
        if (arguments is [var folder, "game"]) Play(folder);
        else Save(arguments[0]);
        return 0;
    }

    /// Every frame earns one more than the frame before and saves it.
    static void Save(string folder)
    {
        Open(folder, out Data_Manager data);
        for (int number = Number(data); ; )
        {
            Change(data, ++number);
            Loop.Frame(0.02f);
            Console.WriteLine($"{Owns}{number}");
        }
    }

    /// Clears the first stage again and again, and prints what the player is shown to own whenever it changes.
    static void Play(string folder)
    {
        GoToMenu(folder);
        string shown = "";
        while (true)
        {
            Manager.Instance.SetBaseInfo(EnumList.BASEINFOTYPE.StageKey, 60, false);
            GameRun.Clear(0, Show);
            GameRun.LeaveResult();
        }

        void Show()
        {
            string owned = string.Join(' ', Owned());
            if (owned != shown) Console.WriteLine(Owns + owned);
            shown = owned;
        }
    }

    /// Money, cash, open stages, stars of the first one, and pieces in the bags.
    public static int[] Owned()
    {
        var game = Manager.Instance;
        int pieces = 0;
        for (int bag = 0; bag < Bags; bag++)
            for (int slot = 0; slot < Slots; slot++)
                if (game.GetInventory(bag, slot, Info.ITEMINFO_ItemType) >= 0) pieces += game.GetInventory(bag, slot, Info.ITEMINFO_ItemCount);
        return [game.GetBaseInfo(EnumList.BASEINFOTYPE.Money), game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount), game.GetMaxStageNum(0), game.GetStageStar(0, 0), pieces];
    }

    public static void GoToMenu(string folder)
    {
        if (!Session.Start(folder, seed: 5)) throw new InvalidOperationException("the folder is in use");
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId") || Scenes.Current == "1_Menu", 60, "login or menu");
        if (Scenes.Current != "1_Menu") GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
    }

    /// As the game starts.
    public static void Open(string folder, out Data_Manager data)
    {
        Loop.Reset();
        if (!Storage.Open(folder)) throw new InvalidOperationException("the folder is in use");
        data = new SceneObject("data").Add<Data_Manager>();
        data.Load_All();
    }

    static void Change(Data_Manager data, int number)
    {
        data.SetBaseInfo(EnumList.BASEINFOTYPE.Money, number, false);
        data.Save_BaseInfo();
        data.SetStageMaxNum(0, number);
        for (int bag = 0; bag < Bags; bag++)
            for (int slot = 0; slot < Slots; slot++)
                for (int field = 0; field < Info.ItemInfoCount; field++) data.SetInventoryItem(0, bag, slot, field, number);
        data.Local_Save_Inventory_All();
        csKey.SetInt(csKey.STARNUM, number);
        // comes and goes
        if (number % 2 == 0) FileSaveLoad.Save_PlayTime($"{number}");
        else DataFolder.Delete("Nightward2/PlayTime");
    }

    /// What all records tell.
    public static int Number(Data_Manager data)
    {
        int number = csKey.GetInt(csKey.STARNUM);
        if (number == 0) return 0;
        Assert.Equal((number, number), (data.GetBaseInfo(EnumList.BASEINFOTYPE.Money), data.GetStageMaxNum(0)));
        Assert.All(data.Inventory.Cast<int>(), field => Assert.Equal(number, field));
        Assert.Equal(number % 2 == 0 ? number : 0, FileSaveLoad.Load_PlayTime());
        return number;
    }
}
