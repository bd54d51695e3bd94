using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Somebody's first hour with one hand, the mouse. He does what the hints say and goes on, past boxes, missions and skills.</summary>
static class Newcomer
{
    const int MostDeaths = 8;

    /// <summary>How often he dies in each of the first stages. Where he always does he gives up, and who never comes to a stage gets past it as little.</summary>
    /// <param name="wears">What he finds. Else he goes without armour.</param>
    public static int[] Play(int seed, int stages, bool wears, Action<string> tell)
    {
        using var game = new GameRun();
        GameRun.LogIn(takesDailyReward: false);
        Rng.Seed(seed);
        int[] deaths = new int[stages];
        int stage = 0;
        for (; stage < stages && deaths[stage] < MostDeaths; stage = Menu.GetPlayStageSceneNum(Manager.Instance.GetMaxStageNum(0), 0))
        {
            while (MenuTest.Held(ETC_ITEMTYPE.StageKey) < Info.StageKey_OnePlay) GameRun.Run(10);
            SensiblePlayer.Start(hell: false);
            var bot = new Bot(human: true, BotHands.Mouse);
            GameRun.Clear(frame: 1 / 30f, mayDie: true, bot: bot);
            if (Manager.Instance.GetMode() == MENU.YouDie) deaths[stage]++;
            tell(bot.ToString());
            GameRun.LeaveResult();
            GameRun.WaitForMenu();
            SensiblePlayer.PrepareLittle(wears);
        }
        deaths.AsSpan(stage).Fill(MostDeaths);
        return deaths;
    }
}
