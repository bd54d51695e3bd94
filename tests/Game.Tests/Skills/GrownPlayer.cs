using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// A game in its menu, with the stars of the stages that lie behind the player.
public abstract class GrownPlayer : IDisposable
{
    readonly GameRun game = new();

    protected static Manager Game => Manager.Instance;
    protected static Data_Manager Data => Data_Manager.Instance;
    protected static int Stones => Wallet.Held(ETC_ITEMTYPE.Ston_Red);

    public void Dispose()
    {
        int errors = Log.Errors;
        game.Dispose();
        Assert.Equal(0, errors);
    }

    /// Logs in with all stars of so many places of the map; a player who was taught gets no hints.
    protected static void Reach(int place, bool taught = true)
    {
        Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Game.SetStageMaxNum(0, place);
        for (int stage = 0; stage < place; stage++) Data.Local_Save_StageStar(0, stage, Info.GetStar_Int([true, true, true, true]));
        if (taught)
            foreach (var lesson in Enum.GetValues<TUTOLIST>().Where(lesson => lesson != TUTOLIST.None)) FileSaveLoad.SetTuto(lesson, true);
        Scenes.Load("1_Menu");
        WaitForMenu();
    }

    protected void Restart()
    {
        Assert.Equal(0, Log.Errors);
        game.Quit();
        game.Start();
        WaitForMenu();
    }

    protected static void WaitForMenu()
    {
        GameRun.Until(() => Game.GetMode() == MENU.Map && Game.sc_Menu, 60, "the menu");
        GameRun.Run(1);
    }

    protected static void Tap(params string[] widgets)
    {
        foreach (string widget in widgets)
        {
            GameRun.Tap(widget);
            GameRun.Run(0.4f);
        }
    }

    protected static void Press(params Key[] keys)
    {
        foreach (var key in keys) GameRun.Hit(key, held: 0.05f, after: 0.4f);
    }

    protected static void Give(ETC_ITEMTYPE item, int count, int level = 0) => Assert.True(Store_View.AddStoreItem_Etc(item, level, count));

    /// The pass takes the place of every video.
    protected static void GivePass() => Game.SetBaseInfo(BASEINFOTYPE.AdPass, 1, false);

    /// It opens by itself when something is short.
    protected static void LeaveShop(Store_Mini shop)
    {
        GameRun.Until(() => shop.Object.Active, 2, "the small shop");
        GameRun.Run(0.3f);
        Press(Key.Escape);
    }
}
