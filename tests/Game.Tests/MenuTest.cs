using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The whole game with a player on its map, for all tests of the menu and its windows. An error in the log fails the test.</summary>
public abstract class MenuTest : IDisposable
{
    protected static readonly DateTime Morning = new(2028, 6, 1, 9, 0, 0);
    protected static bool ShowsHint => Array.Exists(Menu.go_TutoList, hint => hint.On);

    private protected readonly GameRun game;

    DateTime? serverTime;

    /// <param name="stage">He is the typical player before this stage; without one he is new.</param>
    /// <param name="at">The server's clock stands at this time until `SetTime`, and that day's reward still waits in the calendar.</param>
    protected MenuTest(int stage = 0, bool developer = false, DateTime? at = null)
    {
        game = new GameRun(developer);
        serverTime = at;
        Wire();
        GameRun.LogIn(takesDailyReward: at is null);
        if (stage > 0) Visit(stage);
    }

    public void Dispose()
    {
        string? error = Log.FirstError;
        game.Dispose();
        GC.SuppressFinalize(this);
        Assert.Null(error);
    }

    /// <summary>Between game and service, to make calls fail.</summary>
    protected Line Line { get; private set; } = null!;

    public static Manager Game => Manager.Instance;
    public static Data_Manager Data => Data_Manager.Instance;
    public static Menu Menu => Game.sc_Menu!;

    // ---- where he is

    public static bool LighthouseBurns => !Menu.sc_TreeMeshCtl.Object.Find("Light")!.Get<Model>()!.Dark;

    protected void Restart()
    {
        Assert.Null(Log.FirstError);
        game.Quit();
        game.Start();
        Wire();
        GameRun.WaitForMenu();
    }

    protected void SetTime(DateTime time)
    {
        serverTime = time;
        TellTime();
        BackEnd_Manager.GetCurrentTime();
        Game.SetCurrentTime(time);
    }

    void Wire()
    {
        Line = GameRun.Wire();
        TellTime();
    }

    void TellTime()
    {
        if (serverTime is { } time) Line.Answers["GetTime"] = $$"""{"utcTime":"{{time:s}}.000Z"}""";
    }

    /// <summary>With the gear and the stars of a typical player before this stage.</summary>
    protected static void Visit(int stage)
    {
        Assert.True(StageVisit.EnterMenu(stage));
        GameRun.Run(0.2f);
        GameRun.WaitForMenu();
        Menu.HideTuto();
    }

    /// <summary>With all stars of so many places of the map and nothing else; a player who was taught gets no hints.</summary>
    protected static void Reach(int place, bool taught = true)
    {
        Game.SetStageMaxNum(0, place);
        for (int stage = 0; stage < place; stage++) Data.Local_Save_StageStar(0, stage, Info.GetStar_Int([true, true, true, true]));
        if (taught)
            foreach (var lesson in Enum.GetValues<TUTOLIST>().Where(lesson => lesson != TUTOLIST.None)) FileSaveLoad.SetTuto(lesson, true);
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
    }

    // ---- what he has

    public static int Of(BASEINFOTYPE counter) => Game.GetBaseInfo(counter);

    public static int Money => Of(BASEINFOTYPE.Money);
    public static int Cash => Of(BASEINFOTYPE.CashCount);
    public static int Red => Held(ETC_ITEMTYPE.Ston_Red);
    public static int Blue => Held(ETC_ITEMTYPE.Ston_Blue);

    /// <summary>Counted here and not by the game, whose counting is under test.</summary>
    public static int Held(ETC_ITEMTYPE item, int level = 0) => item switch
    {
        ETC_ITEMTYPE.Money => Money,
        ETC_ITEMTYPE.Cash => Cash,
        ETC_ITEMTYPE.StageKey => Of(BASEINFOTYPE.StageKey),
        ETC_ITEMTYPE.Card_0 => Of(BASEINFOTYPE.CardMul2),
        ETC_ITEMTYPE.Card_1 => Of(BASEINFOTYPE.CardMul3),
        _ => ZItem.GetItemKeepCount((int)EQUIPWEAPON.Etc, (int)item, level, false)
    };

    public static void Give(ETC_ITEMTYPE item, int count, int level = 0) => Assert.True(Store_View.AddStoreItem_Etc(item, level, count));

    /// <summary>Exactly so many.</summary>
    public static void SetHeld(ETC_ITEMTYPE item, int count) => Store_View.AddStoreItem_Etc(item, 0, count - Held(item));

    /// <summary>For who counts every coin: none comes in by itself until the menu is entered anew.</summary>
    protected static void StopIdleMoney() => Menu.sc_AutoPlay_Manager!.SetActive(false);

    /// <summary>The pass takes the place of every video.</summary>
    protected static void GivePass() => Game.SetBaseInfo(BASEINFOTYPE.AdPass, 1, false);

    /// <summary>With stacks to which nothing that the menu gives can be added.</summary>
    protected static void FillItemBag()
    {
        while (Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Mine, 0, Info.ItemOverlapCount)) { }
    }

    protected static void EmptyItemBag()
    {
        for (int slot = 0; slot < 64; slot++) Game.SetInventoryItem(0, (int)BAGMENU.Etc, slot, Info.ITEMINFO_ItemType, -1);
    }

    // ---- what he does

    /// <summary>Taps each, and waits for what it sets moving.</summary>
    public static void Press(params string[] widgets)
    {
        foreach (string widget in widgets)
        {
            GameRun.Tap(widget);
            GameRun.Run(0.5f);
        }
    }

    public static void Press(Widget widget)
    {
        GameRun.Tap(widget);
        GameRun.Run(0.5f);
    }

    public static void Hit(params Key[] keys)
    {
        foreach (Key key in keys) GameRun.Hit(key, held: 0.05f, after: 0.35f);
    }

    protected static void WatchVideo()
    {
        Assert.True(AdsHelper.Instance.Showing);
        GameRun.Until(() => !AdsHelper.Instance.Showing, 10, "the end of the video");
    }

    /// <summary>It opens by itself when something is short.</summary>
    protected static void LeaveShop(Store_Mini shop)
    {
        GameRun.Until(() => shop.Object.Active, 2, "the small shop");
        GameRun.Back();
        Assert.False(shop.Object.Active);
    }
}
