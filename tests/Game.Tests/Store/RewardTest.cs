using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// The whole game in its menu, with a server clock that the test sets.
public abstract class RewardTest : IDisposable
{
    protected static readonly DateTime Morning = new(2028, 6, 1, 9, 0, 0);

    readonly GameRun game = new();
    DateTime now = Morning;

    protected RewardTest()
    {
        GameRun.HasDailyReward = true;
        Wire();
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
    }

    public void Dispose()
    {
        (int errors, string? first) = (Log.Errors, Log.FirstError);
        game.Dispose();
        GC.SuppressFinalize(this);
        Assert.True(errors == 0, first);
    }

    protected Line Line { get; private set; } = null!;

    protected static Manager Game => Manager.Instance;
    protected static Data_Manager Data => Data_Manager.Instance;
    protected static Menu Menu => Game.sc_Menu!;

    void Wire()
    {
        Line = GameRun.Wire();
        Line.Answers["GetTime"] = $$"""{"utcTime":"{{now:s}}.000Z"}""";
    }

    protected void SetTime(DateTime time)
    {
        now = time;
        Line.Answers["GetTime"] = $$"""{"utcTime":"{{now:s}}.000Z"}""";
        BackEnd_Manager.GetCurrentTime();
        Game.SetCurrentTime(time);
    }

    protected void Restart()
    {
        game.Quit();
        game.Start();
        Wire();
        WaitForMenu();
    }

    protected static void WaitForMenu()
    {
        GameRun.Until(() => Scenes.Current == "1_Menu" && Game.GetMode() == MENU.Map && Game.sc_Menu, 60, "the menu");
        GameRun.Run(1.5f);
    }

    /// With so many stages cleared.
    protected static void Reach(int stage)
    {
        StageVisit.EnterMenu(stage);
        GameRun.Run(0.2f);
        WaitForMenu();
        Menu.HideTuto();
    }

    /// Taps, and waits for what it sets moving.
    protected static void Press(string widget)
    {
        GameRun.Tap(widget);
        GameRun.Run(0.6f);
    }

    protected static void Press(Widget widget)
    {
        GameRun.Tap(widget);
        GameRun.Run(0.6f);
    }

    protected static void Hit(params Key[] keys)
    {
        foreach (Key key in keys) GameRun.Hit(key, held: 0.1f, after: 0.3f);
    }

    protected static int Owned(ETC_ITEMTYPE item) => item switch
    {
        ETC_ITEMTYPE.Money => Game.GetBaseInfo(BASEINFOTYPE.Money),
        ETC_ITEMTYPE.Cash => Game.GetBaseInfo(BASEINFOTYPE.CashCount),
        ETC_ITEMTYPE.StageKey => Game.GetBaseInfo(BASEINFOTYPE.StageKey),
        ETC_ITEMTYPE.Card_0 => Game.GetBaseInfo(BASEINFOTYPE.CardMul2),
        ETC_ITEMTYPE.Card_1 => Game.GetBaseInfo(BASEINFOTYPE.CardMul3),
        _ => ZItem.GetItemKeepCount((int)EQUIPWEAPON.Etc, (int)item, 0, false)
    };

    /// Every slot of the bag for stones and bolts holds mines, or nothing.
    protected static void FillBag(bool full)
    {
        for (int slot = 0; slot < 64; slot++)
        {
            Game.SetInventoryItem(0, (int)BAGMENU.Etc, slot, Info.ITEMINFO_ItemType, full ? (int)EQUIPWEAPON.Etc : -1);
            Game.SetInventoryItem(0, (int)BAGMENU.Etc, slot, Info.ITEMINFO_ItemNum, (int)ETC_ITEMTYPE.Mine);
        }
    }
}
