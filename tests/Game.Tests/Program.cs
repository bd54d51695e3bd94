using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>What tests start in order to kill it. It prints what it has gained when the frame has ended.</summary>
static class Program
{
    /// <summary>Begin the lines that tell what is owned, and where the player is.</summary>
    public const string Owns = "owned ", At = "at ";

    const int Bags = 3, Slots = 64;

    /// <summary>A data folder, and "game" for the whole game in place of the player's data alone, or "on" and a server's address.
    /// Or "night" and seeds, for whoever sets the charts; or one seed, "pictures" and a folder for them. Either on the machine that `fps=10` or `stumbles` tell of.</summary>
    static int Main(string[] arguments)
    {
        const string rate = "fps=", stumbles = "stumbles";
        if (Array.Find(arguments, word => word.StartsWith(rate, StringComparison.Ordinal)) is { } told) Night.Frame = GameRun.Frame = 1f / int.Parse(told[rate.Length..]);
        GameRun.Stumbles = arguments.Contains(stumbles);
        arguments = Array.FindAll(arguments, word => word != stumbles && !word.StartsWith(rate, StringComparison.Ordinal));
        if (arguments is [var folder, "game"]) Play(folder);
        else if (arguments is ["night", var seed, "pictures", var album]) Look(int.Parse(seed), album);
        else if (arguments is ["night", .. var seeds]) WholeNightTests.Judge(WholeNightTests.Play(seeds.Select(int.Parse), Console.WriteLine), Console.WriteLine);
        else if (arguments is [var own, "on", var server]) OtherGame.Obey(own, new Uri(server));
        else Save(arguments[0]);
        return 0;
    }

    static void Look(int seed, string folder)
    {
        using var album = new Album(folder);
        Night.Play(seed, Console.WriteLine);
    }

    /// <summary>Every frame earns one more than the frame before and saves it.</summary>
    static void Save(string folder)
    {
        Open(folder, out Data_Manager data);
        for (int number = Number(data); ;)
        {
            Change(data, ++number);
            Loop.Frame(0.02f);
            Console.WriteLine($"{Owns}{number}");
        }
    }

    /// <summary>Clears the first stage, then again and again the second, which ends with boxes. Prints each station
    /// that it comes to, and what the player is shown to own whenever it changes.</summary>
    static void Play(string folder)
    {
        string station = "", shown = "";
        bool hasResult = false;
        GameRun.Watcher = () =>
        {
            if (Manager.Living is not { } game) return;
            bool loaded = BackEnd_Manager.Instance.Init_End;
            hasResult |= game.GetMode() == EnumList.MENU.StageComplete;
            Tell(ref station, At + (!loaded ? Widgets.FindShown("btn_Login_SetDeviceId") ? "Login" : World.First<Loading>() is { bStart: true } ? "Rows" : "Logos"
                : game.GetMode() == EnumList.MENU.Map && hasResult ? "Back" : game.GetMode().ToString()));
            if (loaded) Tell(ref shown, Owns + string.Join(' ', Owned()));
            // or these stations would be over before a kill could hit them
            if (game.GetMode() != EnumList.MENU.GamePlay) Thread.Sleep(2);
        };
        GoToMenu(folder);
        while (true)
        {
            Manager.Instance.SetBaseInfo(EnumList.BASEINFOTYPE.StageKey, 60, false);
            GameRun.Clear(Math.Min(Manager.Instance.GetMaxStageNum(0), 1));
            GameRun.LeaveResult();
        }

        static void Tell(ref string told, string line)
        {
            if (line != told) Console.WriteLine(line);
            told = line;
        }
    }

    /// <summary>Money, cash, open stages, stars of the first one, and pieces in the bags.</summary>
    public static int[] Owned()
    {
        var game = Manager.Instance;
        int pieces = 0;
        for (int bag = 0; bag < Bags; bag++)
            for (int slot = 0; slot < Slots; slot++)
                if (game.GetInventory(bag, slot, Info.ITEMINFO_ItemType) >= 0) pieces += Math.Max(game.GetInventory(bag, slot, Info.ITEMINFO_ItemCount), 1);
        return [game.GetBaseInfo(EnumList.BASEINFOTYPE.Money), game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount), game.GetMaxStageNum(0), game.GetStageStar(0, 0), pieces];
    }

    public static void GoToMenu(string folder)
    {
        if (!Session.Start(folder, seed: 5)) throw new InvalidOperationException("the folder is in use");
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId") || Scenes.Current == "1_Menu", 60, "login or menu");
        if (Scenes.Current != "1_Menu") GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
    }

    /// <summary>As the game starts.</summary>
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

    /// <summary>What all records tell.</summary>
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
