using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// The workshop stage in the real game: each thing does what it is there for.
[Trait("Speed", "Slow")]
public sealed class WorkshopTests : IDisposable
{
    readonly GameRun run = new();

    public WorkshopTests()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
        Game.SetStageMaxNum(0, 3);
        Game.SetCurrentStageNum(3);
        Scenes.Load("TestStage_");
        GameRun.Until(() => Scenes.Current == "TestStage_" && Game.isGamePlay(), 10, "the stage");
        Gunner.Hp = Gunner.CurrentHp = 100_000;
        Gunner.SetHammerStat(new int[Info.ItemInfoCount]);
    }

    public void Dispose() => run.Dispose();

    static Manager Game => Manager.Instance;
    static UnitPlayer Gunner => Game.sc_Player;
    static float X => Gunner.Object.Position.X;

    static void Stand(float x, float y = 0)
    {
        Gunner.SetUnitPos(new(x, y, 0));
        Gunner.FloorNum = Info.GetFloorNum(y);
        GameRun.Run(0.5f);
    }

    static void Hold(Key key, float seconds)
    {
        Input.Feed.KeyDown(key);
        GameRun.Run(seconds);
        Input.Feed.KeyUp(key);
        GameRun.Run(0.1f);
    }

    static void Hammer()
    {
        Hold(Key.L, 0.1f);
        GameRun.Run(1.3f);
    }

    [Fact]
    public void Everything_in_the_workshop_works()
    {
        int money = Game.GetBaseInfo(BASEINFOTYPE.Money), cash = Game.GetBaseInfo(BASEINFOTYPE.CashCount);
        Stand(2.4f);
        Hold(Key.D, 1);
        GameRun.Run(1);
        Assert.True(Game.GetBaseInfo(BASEINFOTYPE.Money) > money, "coins");

        var box = Game.sc_MapCombineCheck!.CashBoxList.Single(b => b.Show).Object.Position;
        Stand(box.X, box.Y);
        GameRun.Run(1.5f);
        Assert.Equal(cash + Info.CashBoxValue, Game.GetBaseInfo(BASEINFOTYPE.CashCount));

        Stand(27.5f);
        Hold(Key.D, 1.1f);
        Hold(Key.K, 0.1f);
        Assert.Equal(1, Game.sc_MiniGame_Timing!.MiniGame_Timing_Complete);

        Stand(41.5f);
        Hold(Key.D, 1);
        Assert.InRange(X, 41.5f, 42);
        Hammer();
        Hammer();
        Hold(Key.D, 1);
        Assert.True(X > 42.4f, "the barricade");

        Stand(47.5f);
        GameRun.Run(6);   // the camera shows the lever
        Hold(Key.D, 1);
        Assert.InRange(X, 47.5f, 48);
        Stand(45);
        Hammer();
        Stand(47.5f);
        Hold(Key.D, 1);
        Assert.True(X > 48.3f, "the gate");

        var crate = World.Find("crate")!;
        Stand(51.5f);
        Hold(Key.D, 2);
        Assert.InRange(crate.Position.X, 52.2f, 56);

        Stand(63);
        GameRun.Run(1.2f);
        Assert.True(Gunner.CurrentHp < Gunner.Hp, "the spikes");

        Stand(79.7f);
        GameRun.Until(() => Gunner.isLink(), 20, "the lift");
        GameRun.Until(() => Gunner.Object.Position.Y > 1, 15, "the ride");

        Stand(94);
        Hammer();
        Hold(Key.D, 1);
        Assert.InRange(X, 94, 94.5f);
        Stand(58.5f);   // where the key lies
        Stand(94);
        Hammer();
        Hold(Key.D, 1);
        Assert.True(X > 95, "the lock");

        Stand(99.5f);
        var dead = Game.ZombieList.ToArray();
        Assert.NotEmpty(dead);
        Stand(104.5f);
        GameRun.Run(0.5f);
        var bottles = World.First<NW_EventBoom>()!;
        Assert.Equal(EVENTSTATE.Hit, bottles.State);

        Stand(106.4f, Info.FloorHeight);
        Hold(Key.D, 9);
        Assert.True(World.First<DistObj_AniPlay>()!.bDeath, "the boards");
        Assert.Null(Log.FirstError);
    }
}
