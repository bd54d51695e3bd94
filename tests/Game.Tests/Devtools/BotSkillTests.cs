using Nightward.Engine;
using Xunit.Abstractions;
using static Nightward.Game.EnumList;
using static Nightward.Game.Skill_Manager;

namespace Nightward.Game.Tests;

/// <summary>What the bot can do that clearing the stages doesn't ask of it.</summary>
public sealed class BotSkillTests(ITestOutputHelper output) : IDisposable
{
    const float Frame = 1 / 60f;

    readonly GameRun game = new();

    static UnitPlayer Gunner => Manager.Instance.Gunner;

    public void Dispose() => game.Dispose();

    static void Enter(string scene, Action? prepare = null)
    {
        GameRun.LogIn(false);
        StageVisit.Enter(scene);
        prepare?.Invoke();
        GameRun.Until(() => Scenes.Current == scene && Manager.Instance.isGamePlay(), 20, "the stage");
    }

    static void Play(Bot bot, Func<bool> isOver, float seconds)
    {
        while (!isOver())
        {
            if (bot.Record.Seconds > seconds) Assert.Fail(bot.ToString());
            bot.Play(Frame);
            Loop.Frame(Frame);
        }
        bot.Rest();
    }

    [Fact]
    public void He_uses_all_that_he_carries_and_calls_the_companion()
    {
        Enter("NW2_Stage_14", () =>
        {
            foreach (var item in Consumable.All) Skill_Manager.Instance.SetSkill_Lv((int)item.Skill, 1);
            Skill_Manager.Instance.OnSkillItem_Update();
        });
        int bandages = Gunner.EtcItem_BandageCount;
        var unused = Consumable.All.ToDictionary(item => item, item => item.Left(Gunner));
        var bot = new Bot();
        Play(bot, () => bot.Record.Seconds > 1, 2);
        Assert.Equal(bandages, Gunner.EtcItem_BandageCount);

        int low = Gunner.CurrentHp = Gunner.Hp * 2 / 5;
        Play(bot, () => Gunner.CurrentHp > low, 3);
        Assert.Equal(bandages - 1, Gunner.EtcItem_BandageCount);

        Gunner.CurrentHp = Gunner.Hp;
        bool called = Manager.Instance.sc_D!.Object.On;
        Assert.False(called);
        while (!called || unused.Any(item => item.Key.Left(Gunner) == item.Value))
        {
            Assert.True(bot.Record.Seconds < 200, $"{(called ? "" : "The companion, ")}{string.Join(", ", unused.Keys.Where(item => item.Left(Gunner) == unused[item]))}: BotItems never takes it; {bot}");
            bot.Play(Frame);
            Loop.Frame(Frame);
            called |= Manager.Instance.sc_D!.Object.On;
        }
    }

    [Theory]
    [InlineData(Info.StageMission_NoAutuRecharge, 0)]
    [InlineData(Info.StageMission_DamageMoney, 100)]
    public void He_lives_through_the_rule_of_a_mission(int type, int count)
    {
        Enter("Alley");
        var manager = Manager.Instance;
        (manager.StageMission, manager.StageMission_Type, manager.StageMission_TargetCount) = (true, type, count);
        if (type == Info.StageMission_NoAutuRecharge) Array.Clear(Gunner.CurrentBulletCount);
        var bot = new Bot();
        Assert.InRange(GameRun.Clear(frame: 1 / 30f, bot: bot), 0, 60);
        output.WriteLine(bot.ToString());
    }

    [Fact]
    public void As_a_human_he_shoots_a_quarter_of_a_second_later()
    {
        float quick = FirstShot(false);
        game.Quit();
        game.Start();
        GameRun.WaitForMenu();
        Assert.InRange(FirstShot(true) - quick, 0.2f, 0.7f);

        static float FirstShot(bool human)
        {
            if (!human) GameRun.LogIn(false);
            StageVisit.Enter("Alley");
            GameRun.Until(() => Scenes.Current == "Alley" && Manager.Instance.isGamePlay() && Manager.Instance.GetZombieCount() > 0, 20, "the dead");
            var bot = new Bot(human: human);
            Play(bot, () => Gunner.bAttack, 5);
            return bot.Record.Seconds;
        }
    }
}
