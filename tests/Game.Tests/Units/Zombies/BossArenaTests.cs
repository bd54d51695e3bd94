using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Wherever a player runs, climbs or lets himself be thrown, his fight with the boss can go on, be it that the boss walks to him from the other end first.</summary>
public sealed class BossArenaTests
{
    const float Frame = 1 / 60f, Flight = 12, Patience = 30;

    static UnitPlayer Gunner => Manager.Instance.Gunner;

    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void Nobody_gets_out_of_the_fight(string scene, float x, int floor)
    {
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        // a minute and a half before the boss would be his end
        Gunner.Hp = Gunner.CurrentHp = 1_000_000;
        var keys = new BotKeys();
        foreach (var away in new[] { BotKeys.Left, BotKeys.Right })
            foreach (var climb in new Key?[] { null, BotKeys.Up, BotKeys.Down })
            {
                string where = $"after {away} {climb}";
                for (float time = 0; time < Flight; time += Frame) Flee(away, climb);
                boss.CurrentHp.Set(boss.Hp);
                int strikes = boss.Strikes;
                float waited = 0;
                for (; waited < Patience && (boss.Strikes == strikes || boss.CurrentHp.GetHp() == boss.Hp.GetHp()); waited += Frame) Fire();
                Assert.True(waited < Patience, $"{where} the gunner at {Place(Gunner)} and the boss at {Place(boss)} can't reach each other: "
                    + $"{boss.Strikes - strikes} blows, {boss.Hp.GetHp() - boss.CurrentHp.GetHp()} damage");
                Assert.Equal(floor, boss.FloorNum);
            }
        Assert.Null(Log.FirstError);

        void Flee(Key away, Key? climb)
        {
            keys.Press(away);
            if (climb is { } hold)
            {
                keys.Press(hold);
                keys.Tap(BotKeys.Jump);
                keys.Tap(BotKeys.Companion);
            }
            Play();
        }

        void Fire()
        {
            keys.Press(BotKeys.Gun(0));
            keys.Press(BotKeys.Gun(1));
            Play();
        }

        void Play()
        {
            keys.Use();
            Gunner.CurrentHp = Gunner.Hp;
            Loop.Frame(Frame);
        }
    }

    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void Who_goes_on_sees_the_gate_fall_behind_him(string scene, float x, int floor)
    {
        const float Pillar = 0.7f, Seen = 1.6f, Longest = 10;
        using var game = new GameRun();
        GameRun.LogIn(false);
        StageVisit.Enter(scene);
        GameRun.Until(() => Scenes.Current == scene && Manager.Instance.isGamePlay(), 20, scene);
        var gate = World.All<Trigger_Wall>().Single(wall => wall.ShutKeyNum != 0);
        StageVisit.Stand(gate.Tm.Position.X, floor * Info.FloorHeight);
        var bot = new Bot();
        for (float time = 0; time < Longest && !gate.Coll_WallBox!.Enabled; time += Frame)
        {
            bot.Play(Frame);
            Loop.Frame(Frame);
        }
        bot.Rest();
        Assert.True(gate.Coll_WallBox!.Enabled, "it stays open");
        Assert.InRange(MathF.Abs(Gunner.Tm.Position.X - gate.Tm.Position.X), Pillar, Seen);
        Assert.Equal(MathF.Sign(x - gate.Tm.Position.X), MathF.Sign(Gunner.Tm.Position.X - gate.Tm.Position.X));
    }

    static string Place(UnitBase unit) => $"{unit.Tm.Position.X:0.0} {unit.Tm.Position.Y:0.0}";
}
