using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The workshop, the two challenge rooms and odd corners of stages in the real game, played with nothing but a player's keys.</summary>
public sealed class WorkshopTests : IDisposable
{
    const float Frame = 1 / 60f;

    readonly GameRun run = new();
    readonly Bot bot = new();

    public WorkshopTests()
    {
        GameRun.LogIn();
    }

    public void Dispose() => run.Dispose();

    static Manager Game => Manager.Instance;
    static UnitPlayer Gunner => Game.Gunner;
    static float X => Gunner.Object.Position.X;

    /// <summary>What is tried here isn't how much he can take.</summary>
    static void Enter(string scene, TypicalPlayer? gear = null)
    {
        StageVisit.Enter(scene);
        gear?.Equip();
        GameRun.Until(() => Scenes.Current == scene && Game.isGamePlay(), 10, "the stage");
        Gunner.Hp = Gunner.CurrentHp = 100_000;
    }

    static void Until(Func<bool> isSo, string what, Action? play = null)
    {
        for (float t = 0; !isSo(); t += Frame)
        {
            Assert.True(t < 60, $"{what}: he is at {Gunner.Object.Position}, {Gunner.MainState}; first error: {Log.FirstError}");
            play?.Invoke();
            Loop.Frame(Frame);
        }
    }

    /// <summary>The bot finds the way, takes stars and fights.</summary>
    void GoOn(Func<bool> isSo, string what)
    {
        Until(isSo, what, () => bot.Play(Frame));
        bot.Rest();
        Loop.Frame(Frame);
    }

    static void Hold(Key key, Func<bool> isSo, string what)
    {
        Input.Feed.KeyDown(key);
        Until(isSo, what);
        Input.Feed.KeyUp(key);
        Loop.Frame(Frame);
    }

    static SceneObject Named(string name) => Game.sc_MapCombineCheck!.Object.Find(name)!;

    static bool OneRoom(float left, float right, int floor = 0) => Game.GetBlockNum(floor, left) == Game.GetBlockNum(floor, right);

    static int ZombiesBetween(float left, float right) => Game.ZombieList.Count(z => z.Tm.Position.X > left && z.Tm.Position.X < right);

    [Fact]
    public void The_dead_come_for_him_in_a_stage_without_nodes()
    {
        Assert.DoesNotContain("\nnav ", File.ReadAllText(Content.PathOf("stages/Alley.stage")));
        Enter("Alley");
        StageVisit.Stand(5, 0);
        GameRun.Until(() => Gunner.h_CurrentHp < Gunner.Hp, 10, "a blow");
    }

    /// <summary>The garden's gate stands three steps from the start, and the stage's end behind it; the queen's gate has a lock.</summary>
    [Theory]
    [InlineData("NW2_Stage_25", 7.3f, 0, -1, 6.6f)]
    [InlineData("NW2_Stage_11", 51.4f, 1.5f, 1, 52.1f)]
    public void The_companions_ladder_leads_over_no_gate(string scene, float x, float y, int way, float gate)
    {
        Enter(scene);
        StageVisit.Stand(x, y);
        Until(() => Game.bBtnD_Active, "the companion");
        Game.btn_D();
        Until(() => World.First<CreateTree>() is { bCreate: true }, "her ladder");
        Hold(Actions.Jump.Key, Gunner.isClimb, "a rung");
        float seconds = 0;
        Hold(Actions.Climb.Key, () => (seconds += Frame) > 2, "the top");
        Input.Feed.KeyDown(way < 0 ? Actions.MoveLeft.Key : Actions.MoveRight.Key);
        Hold(Actions.Jump.Key, () => Gunner.Object.Position.Y > y + 1.6f, "the hop");
        Until(() => (seconds += Frame) > 5, "the fall");
        Assert.InRange((gate - X) * way, 0, 0.75f);
    }

    [Fact]
    public void Arrows_lead_from_a_lock_to_its_key_and_back()
    {
        Enter("NW2_Stage_5");
        KeyTrail trail;
        using (World.Build())
        {
            trail = new SceneObject("trail").Add<KeyTrail>();
            trail.Gate = World.All<LifeObj>().Single(door => door.ShowTriggerItem);
            (trail.ToKey, trail.ToGate) = (new("to the key"), new("to the gate"));
        }
        var key = Named("DoorKey");
        StageVisit.Stand(34.1f, 0);
        Strike(1.5f);
        Assert.Equal((true, false, false), (trail.ToKey.On, trail.ToGate.On, trail.Gate.isOpen()));

        StageVisit.Stand(30, 1.5f);
        Until(() => !key.On, "the key");
        Assert.Equal((false, true), (trail.ToKey.On, trail.ToGate.On));

        // a trick may have brought him to the far side
        StageVisit.Stand(35.1f, 0);
        Strike(1.5f);
        Assert.Equal((false, false, true), (trail.ToKey.On, trail.ToGate.On, trail.Gate.isOpen()));
        StageVisit.Stand(5, 0);
        Strike(1);
        StageVisit.Stand(33, 0);
        Hold(Actions.MoveRight.Key, () => X > 36, "the way through the gate");
        Assert.False(key.On);
    }

    [Fact]
    public void A_drinks_machine_pays_once()
    {
        Enter("NW2_Stage_15");
        StageVisit.Stand(27, 0);
        GameRun.Run(2);
        int money = Game.GetBaseInfo(BASEINFOTYPE.Money);
        Strike(5);
        int paid = Game.GetBaseInfo(BASEINFOTYPE.Money);
        Assert.True(paid > money);
        StageVisit.Stand(48, 0);
        GameRun.Run(1);
        StageVisit.Stand(27, 0);
        Strike(5);
        Assert.Equal(paid, Game.GetBaseInfo(BASEINFOTYPE.Money));
    }

    static void Strike(float seconds) => Until(() => (seconds -= Frame) < 0, "the blows", Game.btn_Hammer);

    [Fact]
    public void The_picture_and_his_floor_ride_with_a_lift()
    {
        Enter("NW2_Stage_27");
        StageVisit.Stand(89, 0.1f);
        Until(() => Gunner.Object.Position.Y > 5.99f, "the ride", () => Assert.InRange(Gunner.Object.Position.Y - Game.sc_Camera!.Tm.Position.Y, -1, 1));
        Hold(Actions.MoveRight.Key, () => Game.GetMode() == MENU.StageComplete, "the end, which counts on its floor only");
    }

    [Fact]
    public void A_radio_says_nothing_to_who_comes_back()
    {
        Enter("NW2_Stage_2");
        var radio = Named("radio").Get<ShowPlay>()!;
        Hold(Actions.MoveRight.Key, () => radio.bShowPlay, "the call");
        Until(() => !radio.bShowPlay, "its end");
        foreach (float x in new[] { 37f, 12 })
        {
            StageVisit.Stand(x, 3);
            float seconds = 0;
            Until(() => (seconds += Frame) > 2, "a while", () => Assert.False(radio.bShowPlay));
        }
    }

    [Fact]
    public void Who_carries_a_star_also_comes_without_it()
    {
        Enter("NW2_Stage_11");
        var pools = World.Roots.Single(root => root.Name == "NW2_Stage_11").Find("PoolManager_Sub")!.Get<PoolManager_Sub>()!;
        var carriers = pools.PoolName.FindAll(name => name.EndsWith("_Star", StringComparison.Ordinal));
        Assert.NotEmpty(carriers);
        Assert.All(carriers, name => Assert.NotNull(PoolManager.Instance.Show_ObjectPool_Go(name[..^"_Star".Length], default)));
    }

    [Fact]
    public void The_workshop_is_played_from_its_start_to_its_end()
    {
        Enter("TestStage_");
        Ground();
        Timing();
        Company();
        Gates();
        Hazards();
        GoOn(() => Game.GetStageTmpStar(2), "the star behind the boards");
        Assert.True(World.First<DistObj_AniPlay>()!.bDeath && OneRoom(107, 111, 1), "the boards");
        Assert.Equal(EVENTSTATE.Hit, Boom());
        GoOn(() => Game.GetMode() == MENU.StageComplete, "the end");
        GameRun.Until(() => Game.GetStageStar(0, 0, Game.GetCurrentStageNum()) == 15, 10, "all four stars");
        Assert.Null(Log.FirstError);

        // it lies below the boards, on the way to the end
        EVENTSTATE Boom()
        {
            var bottles = World.First<NW_EventBoom>()!;
            Hold(Actions.MoveRight.Key, () => Gunner.FloorNum == 0 && !Gunner.isJump(), "the way down");
            GoOn(() => ZombiesBetween(104, 116) == 0 || X > 114, "the angler");
            Hold(Actions.MoveLeft.Key, () => bottles.State == EVENTSTATE.Hit, "the gas bottles");
            return bottles.State;
        }
    }

    /// <summary>Over a block, under one, up and down a wall, up the ladder and along the bar.</summary>
    void Ground()
    {
        int money = Game.GetBaseInfo(BASEINFOTYPE.Money), cash = Game.GetBaseInfo(BASEINFOTYPE.CashCount);
        GoOn(() => Gunner.MainState == UNITACTION.sit_move, "ducking");
        GoOn(() => Game.GetStageTmpStar(0), "the star behind the bar");
        Hold(Actions.MoveRight.Key, () => Gunner.FloorNum == 0 && !Gunner.isJump(), "the way down");
        Hold(Actions.MoveLeft.Key, () => X < 26.7f, "the cash box");
        GameRun.Run(2);
        Assert.True(Game.GetBaseInfo(BASEINFOTYPE.Money) > money, "coins");
        Assert.Equal(cash + Info.CashBoxValue, Game.GetBaseInfo(BASEINFOTYPE.CashCount));
    }

    /// <summary>Only the first finger counts, and nothing does for who has set keys as his controls.</summary>
    static void Timing()
    {
        Hold(Actions.MoveRight.Key, () => X > 28.9f, "the spot");
        int Hits(int finger, CONTROLLERTYPE controls)
        {
            Game.ControllerType = controls;
            Input.Feed.PointerDown(finger, Screen.Width / 2f, Screen.Height / 2f);
            GameRun.Run(0.1f);
            Input.Feed.PointerUp(finger);
            GameRun.Run(0.1f);
            return Game.sc_MiniGame_Timing!.MiniGame_Timing_Complete;
        }
        Assert.Equal([0, 0, 1], [Hits(1, CONTROLLERTYPE.TOUCH), Hits(0, CONTROLLERTYPE.KEYBOARD), Hits(0, CONTROLLERTYPE.TOUCH)]);
        Assert.False(Game.GetStageTmpStar(3));
        Hold(Actions.MoveRight.Key, () => Game.GetStageTmpStar(3), "the prize");
        Assert.True(World.First<Trigger_Resurrection>()!.Save);
    }

    void Company()
    {
        GoOn(() => X > 35.5f, "the first two");
        Assert.Equal(0, ZombiesBetween(39, 41));
        GoOn(() => ZombiesBetween(39, 41) == 2, "who the spawner brings");
    }

    void Gates()
    {
        var (arrow, hook) = (Named("arrow"), Named("hook").Get<CutsceneObj>()!);
        Assert.False(OneRoom(41, 43) || OneRoom(47, 49));
        GoOn(() => X > 44.5f, "the barricade");
        Assert.True(OneRoom(41, 43) && !arrow.On);

        Hold(Actions.MoveRight.Key, () => X > 47.2f, "the wall");
        Until(() => !Game.isGamePlay() && Game.GetCamaraPosX() < 45.5f, "the camera's look at the lever");
        GoOn(() => X > 49, "the lever");
        Assert.True(OneRoom(47, 49));

        var crate = Named("crate");
        Hold(Actions.MoveRight.Key, () => crate.Position.X > 53.2f, "the crate");
        Assert.True(hook.Tm_Move.LocalPosition.Y < -1.4f, "the hook");
        var dark = World.First<Well_Black_Alpha>()!;
        Assert.True(dark.ChangeTime > 1 && !Named("radio").On);
        GoOn(() => X > 60.5f, "the dark room");
        Assert.True(dark.ChangeTime <= 0 && Named("radio").On);
    }

    void Hazards()
    {
        int health = Gunner.CurrentHp;
        Hold(Actions.MoveRight.Key, () => X > 64.5f, "the spikes");
        Assert.True(Gunner.CurrentHp < health, "the spikes");
        Hold(Actions.MoveRight.Key, () => X > 68, "the gas");
        health = Gunner.CurrentHp;
        Until(() => Gunner.CurrentHp < health, "the gas");
        Hold(Actions.MoveRight.Key, () => Game.GetFootSound() == Sound.SOUNDMENU.run_Pc_Water, "the water");
        Hold(Actions.MoveRight.Key, () => X > 78.6f, "the lift");
        var lift = World.First<PlatformWay>()!.Object;
        Until(() => lift.Position.Y > 0.5f, "the lift going up");
        Until(() => lift.Position.Y == 0, "the lift coming down");
        Hold(Actions.MoveRight.Key, () => X > 79, "the step onto the lift");
        Until(() => Gunner.Object.Position.Y > 1.4f, "the ride");
        Assert.True(Gunner.isLink(), $"at {X} he hops and falls with it");
        GoOn(() => X > 85, "the way down");
        Assert.False(Game.GetStageTmpStar(1));
        GoOn(() => Game.GetStageTmpStar(1), "the star of the fisherman");
        GoOn(() => X > 95, "the crates and the lock");
        Until(() => World.All<UnitNpc>().Any(human => human.Tm.Position.X > 92), "the fisherman following");
        var ambush = World.First<Trigger_Ready>()!;
        Assert.Equal(2, ambush.SpawnZombie.Count);
        GoOn(() => !ambush.bState, "the ambush");
    }

    [Theory]
    [InlineData("Challenge_SceneKill_Named", 0, 1)]
    [InlineData("Challenge_SceneKill_100", 1, 100)]
    public void The_first_round_of_a_challenge_is_won(string scene, int type, int saved)
    {
        Enter(scene, TypicalPlayer.At(30));
        GameRun.Clear(() => Assert.InRange(Data_Manager.Instance.ChallengeValue[type], 0, saved));
        Assert.Equal(saved, Data_Manager.Instance.ChallengeValue[type]);
    }
}
