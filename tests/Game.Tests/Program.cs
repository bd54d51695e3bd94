using Nightward.Engine;

namespace Nightward.Game.Tests;

/// What tests start in order to kill it. Every frame earns one more than the frame before and saves it; the sum is printed when the frame has ended.
static class Program
{
    const int Bags = 3, Slots = 64;

    /// A data folder, and "game" for the whole game in place of the player's data alone.
    static int Main(string[] arguments)
    {
        if (arguments is [var folder, "game"]) Play(folder);
        else Save(arguments[0]);
        return 0;
    }

    static void Save(string folder)
    {
        Open(folder, out Data_Manager data);
        for (int number = Number(data); ; )
        {
            Change(data, ++number);
            Loop.Frame(0.02f);
            Console.WriteLine(number);
        }
    }

    static void Play(string folder)
    {
        GoToMenu(folder);
        while (true)
        {
            Manager.Instance.SetBaseInfo(EnumList.BASEINFOTYPE.Money, 1, true);
            Data_Manager.Instance.Save_BaseInfo();
            Loop.Frame(0.05f);
            Console.WriteLine(Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        }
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
