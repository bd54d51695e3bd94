using System.Globalization;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>One night, from a first start to the ending: the bot plays the stages as a person would, a sensible player does the rest.</summary>
static class Night
{
    const int Stages = 30, MostDeaths = 5;
    const string Heading = "  stage  seconds  boss  lowest  lost  unarmed  empty  deaths  power  health   earned    money  stars  bought  waited  worn";

    /// <summary>A stage: the try that cleared it, what he went in with, and what he had when he had spent its pay.</summary>
    public sealed record Row(int Stage, bool Hell)
    {
        public float Seconds, BossSeconds, LeastHealth, Unarmed, Empty, Waited;
        /// <summary>In all tries: what he died of counts too.</summary>
        public float Lost;
        public int Phases, Deaths, Power, Health, Earned, Money, Stars, Bought;
        public string Worn = "";
        /// <summary>In all tries.</summary>
        public readonly List<KeyValuePair<string, (int Met, int Hits)>> Kinds = [];

        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"{(Hell ? "hell" : ""),-4} {Stage,2}  {Seconds,7:0}  {BossSeconds,4:#}  {LeastHealth,6:0%}  {Lost,4:0%}  {Unarmed,7:0%}  {Empty,5:0}  {Deaths,6:#}  {Power,5}  {Health,6}  "
            + $"{Earned,7}  {Money,7}  {Stars,5}  {Bought,6:#}  {Waited,6:#}  {Worn}");
    }

    /// <summary>Seconds, in the stages.</summary>
    public static float Frame { get; set; } = 1 / 30f;

    static Manager Game => Manager.Instance;

    static int Reached(int group) => Menu.GetPlayStageSceneNum(Game.GetMaxStageNum(group), group);

    /// <summary>Tells every line of the table as it comes, and where he died. The player of
    /// every third seed watches no video, and so has no free boxes.</summary>
    public static List<Row> Play(int seed, Action<string> tell)
    {
        using var game = new GameRun();
        GameRun.LogIn(takesDailyReward: false);
        Rng.Seed(seed);
        var player = new SensiblePlayer(watchesVideos: seed % 3 != 0);
        var rows = new List<Row>();
        tell($"the night of seed {seed}\n{Heading}");
        while (Reached(0) < Stages)
        {
            bool hell = !Menu.GetHellModeComplete_Check(Reached(0), Reached(1));
            var row = new Row(Reached(hell ? 1 : 0), hell);
            while (!Try(row, player, tell)) Assert.True(++row.Deaths < MostDeaths, $"a wall: {row}");
            rows.Add(row);
            tell(row.ToString());
        }
        SensiblePlayer.Watch("btn_EndingClose");
        Assert.True(MenuTest.LighthouseBurns);
        Assert.Null(Log.FirstError);
        return rows;
    }

    /// <summary>After a death he begins anew, with what he has found.</summary>
    static bool Try(Row row, SensiblePlayer player, Action<string> tell)
    {
        for (; MenuTest.Held(ETC_ITEMTYPE.StageKey) < Info.StageKey_OnePlay; row.Waited += 10) GameRun.Run(10);
        int money = MenuTest.Money, bought = player.Bought;
        row.Worn = string.Join(' ', Piece.Worn.OrderBy(piece => piece.Part));
        SensiblePlayer.Start(row.Hell);

        var bot = new Bot(human: true);
        (row.BossSeconds, row.Phases) = (0, 0);
        GameRun.Clear(() => WatchBoss(row), Frame, mayDie: true, bot);
        bool cleared = Game.GetMode() == MENU.StageComplete;
        if (!cleared) tell("        " + bot);
        (row.Seconds, row.LeastHealth, row.Unarmed, row.Empty) = (bot.Record.Seconds, bot.Record.LeastHealth, bot.Record.Unarmed, bot.Record.Census.Empty);
        row.Lost += bot.Record.Lost;
        row.Kinds.AddRange(bot.Record.Census.Kinds);
        (row.Power, row.Health, row.Stars) = (Power(Game.Gunner), Game.Gunner.Hp, BotRecord.Stars);

        GameRun.LeaveResult();
        GameRun.WaitForMenu();
        row.Earned = MenuTest.Money - money;
        player.Prepare();
        row.Bought += player.Bought - bought;
        row.Money = MenuTest.Money;
        return cleared;
    }

    static void WatchBoss(Row row)
    {
        if (!Game.isGamePlay() || Game.ZombieList.Find(zombie => zombie.bBoss && zombie.MainState != UNITACTION.death) is not { } boss) return;
        row.BossSeconds += Frame;
        row.Phases = boss.ActionPage + 1;
    }

    /// <summary>Damage a second of the better gun.</summary>
    public static int Power(UnitPlayer gunner) => (int)Enumerable.Range(0, 2)
        .Max(slot => gunner.GunNum[slot] < 0 ? 0 : (gunner.Power_Min[slot].GetHp() + gunner.Power_Max[slot].GetHp()) / 2f / gunner.GunDelay[slot]);
}
