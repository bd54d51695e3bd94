using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Hell, missions and challenges, started from the menu and played by the bot.</summary>
public abstract class ModeTest : MenuTest
{
    const int LastStage = 29;
    const float Frame = 1 / 30f;

    /// <summary>With what a typical player has at that stage; above the last one, in hell.</summary>
    protected static void Wear(int gear)
    {
        Visit(Math.Min(gear, LastStage));
        TypicalPlayer.At(gear).Equip();
    }

    protected static void StartStage(int stage, bool hell, bool mission)
    {
        (Menu.CurrentGroupNum, Menu.CurrentNum) = (hell ? 1 : 0, StageVisit.Mark(stage));
        Game.SetStageMission(mission);
        Menu.OnGamePlay();
    }

    protected static void StartRound(int round, int kind)
    {
        var tab = Menu.sc_Quest_View!.sc_Challenge;
        (tab.CurrentRound, tab.ChallengeTypeNum) = (round, kind);
        tab.btn_ChallengeStart(tab.Object);
    }

    /// <summary>To its end, good or bad.</summary>
    protected static Bot Play(bool human)
    {
        var bot = new Bot(human);
        GameRun.Clear(frame: Frame, mayDie: true, bot: bot);
        return bot;
    }

    protected static bool IsWon => Game.GetMode() == MENU.StageComplete;
}
