using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What the steps of a show make units do. The gunner stands at 0.</summary>
public sealed class UnitStepTests : TheDead
{
    void Play(string steps, UnitBase unit, float seconds)
    {
        var player = Steps.NewPlayer();
        arena.Frames(2);
        player.OnShowPlay(Steps.Read(string.Join(';', steps.Split(';').Select(step => step + " TargetType=Target"))), unit.Object);
        arena.Seconds(seconds);
        Assert.Null(Log.FirstError);
    }

    /// <summary>It stands at 3 and looks left; it walks half a unit a second, and after a second it chooses its goal anew.</summary>
    [Theory]
    [InlineData("0 zombie Zombie_Navi Value=90", 3.35f, 3.5f, DIR.Right)]
    [InlineData("0 zombie Zombie_Navi Value=90;0.3 zombie Zombie_Navi_TargetPc", 2.7f, 2.95f, DIR.Left)]
    [InlineData("0 zombie Zombie_Navi Value=90;0.3 zombie Zombie_Navi_NearTarget", 2.7f, 2.95f, DIR.Left)]
    [InlineData("0 zombie Zombie_MainChange UnitAction=sleep;0.1 zombie Zombie_Dir Value=2", 2.95f, 3.05f, DIR.Right)]
    [InlineData("0 zombie Zombie_MainChange UnitAction=none;0.1-0.6 zombie Zombie_Turn", 2.95f, 3.05f, DIR.Right)]
    public void A_zombie_goes_and_looks_where_it_is_told(string steps, float from, float to, DIR looks)
    {
        var zombie = New(3);
        zombie.SetDIr(DIR.Left);
        Play(steps, zombie, 0.9f);
        Assert.InRange(zombie.Tm.Position.X, from, to);
        Assert.Equal(looks, zombie.Dir);
    }

    [Theory]
    [InlineData("0 zombie Zombie_Stun_Active Value=0", false)]
    [InlineData("0 zombie Zombie_Stun_Active Value=0;0.1 zombie Zombie_Stun_Reset", true)]
    public void A_zombie_can_be_kept_from_staggering(string steps, bool staggers)
    {
        var zombie = New(3, ZOMBIETYPE.Stun);
        Play(steps, zombie, 0.3f);
        zombie.CurrentHp.SetInt(1000);
        Hurt(zombie, 1, stun: 1000);
        Assert.Equal(staggers, zombie.MainState is not (UNITACTION.idle or UNITACTION.run));
    }

    /// <summary>He stands at 2 and would stay there; he runs 1.4 a second.</summary>
    [Theory]
    [InlineData("0 npc Npc_Dir Value=1", 2, 2, DIR.Left)]
    [InlineData("0 npc Npc_Move Value=2", 3.3f, 5, DIR.Right)]
    [InlineData("0 npc Npc_Move Value=2;0 npc Npc_MoveOff Value=7", 2, 2.1f, DIR.Right)]
    [InlineData("0 npc Npc_Move Value=2;0 npc Npc_MoveOff Value=7;1 event SetEventKey Value1=7 Value2=1", 2.5f, 3.5f, DIR.Right)]
    [InlineData("0 npc Npc_Move Value=2;0 npc Npc_MoveOff Value=7;1 npc Npc_MoveOn", 2.5f, 3.5f, DIR.Right)]
    [InlineData("0 npc Npc_Move Value=2;0 event Npc_Off", 2, 2.1f, DIR.Right)]
    [InlineData("0 npc Npc_Move Value=2;0 npc Npc_WatingPlayer_Dist Value=15", 2, 2.1f, DIR.Right)]
    [InlineData("0 npc Npc_Move Value=2;0 npc Npc_WatingPlayer_Dist Value=25", 3.3f, 5, DIR.Right)]
    [InlineData("0 npc Npc_Navi Value=-90", -1, 0.7f, DIR.Left)]
    public void A_human_goes_and_waits_as_he_is_told(string steps, float from, float to, DIR looks)
    {
        var human = NewHuman();
        Play(steps, human, 2);
        Assert.InRange(human.Tm.Position.X, from, to);
        Assert.Equal(looks, human.Dir);
    }

    static UnitNpc NewHuman()
    {
        Game.SetNpcActive(true);
        UnitNpc human;
        using (World.Build())
        {
            human = Arena.NewUnit<UnitNpc>(UNITTYPE.Npc, 2, 0);
            (human.MoveType, human.CtlType) = (DIR.None, CTLTYPE.None);
        }
        human.SetArmorStat(100, 10);
        human.SetDIr(DIR.Right);
        return human;
    }

    [Theory]
    [InlineData("0 npc Npc_Attack_Off", false)]
    [InlineData("0 npc Npc_Attack_Off;0.1 npc Npc_Attack_On", true)]
    public void A_human_holds_his_fire_as_long_as_he_is_told(string steps, bool fires)
    {
        var human = NewHuman();
        human.SetGunStat(0, new(10), new(10), 0.5f);
        Play(steps, human, 0.3f);
        var zombie = Range.NewZombie(3);
        arena.Seconds(1);
        Assert.Equal(fires, zombie.CurrentHp.GetInt() < Range.Health);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_human_who_is_stopped_plays_his_idle_show_only_when_asked(bool plays)
    {
        var human = NewHuman();
        Play($"0 npc Npc_Move Value=2;0.3 npc Npc_Idle UnitAction=stop BaseAnimation={(plays ? "true" : "false")}", human, 0.4f);
        Assert.Equal((UNITACTION.stop, plays), (human.MainState, human.sc_ShowPlay!.ShowData == human.ShowList["idle01"]));
    }

    [Theory, InlineData(1, true), InlineData(0, false)]
    public void A_dash_that_meets_a_wall_throws_the_zombie_back_when_told(int value, bool thrown)
    {
        Arena.Box(2, 0, 2.1f, 2);
        var zombie = New(3, 0, authored => authored.AttackType = [Attack(far: 5)]);
        zombie.SetDIr(DIR.Left);
        zombie.run_TargetX_Update();
        zombie.OnAttack(0);
        Play($"0 zombie Zombie_DashStopAction UnitAction=damageMove Value={value};0-2 zombie Zombie_Dash Value=30", zombie, 0.1f);
        Assert.True(zombie.bAttackDash);
        arena.Until(() => !zombie.bAttackDash);
        Assert.InRange(zombie.Tm.Position.X, 2.1f, 2.4f);
        Assert.Equal(thrown, zombie.bDamageMove);
    }

    [Fact]
    public void The_gunner_lands_from_his_next_throw_in_the_show_that_was_named()
    {
        var gunner = arena.Gunner;
        gunner.ShowList["damagefly01"] = gunner.ShowList["fall"];
        Play("0 pc Pc_SetDownShow Txt=dangle01", gunner, 0.1f);
        foreach (bool named in new[] { true, false })
        {
            gunner.OnDamageFly(gunner.Tm.Position.X + 1, 1, 0.5f, false);
            arena.Until(() => !gunner.bDamageFly);
            Assert.Equal(named, gunner.sc_ShowPlay!.ShowData == gunner.ShowList["dangle01"]);
            arena.Until(UNITACTION.idle);
        }
    }

    [Fact]
    public void A_thing_that_was_broken_blocks_the_way_again()
    {
        var player = Steps.NewPlayer(5);
        var wall = new SceneObject("wall");
        LifeObj door;
        using (World.Build())
        {
            door = player.Object.Add<LifeObj>();
            (door.IconType, door.go_HideColl) = (IconList.TYPE.None, [wall]);
        }
        arena.Frames(2);
        door.Open();
        arena.Seconds(0.3f);
        Assert.False(wall.On);
        player.OnShowPlay(Steps.Read("0 event LifeObj_Resurrection"));
        arena.Seconds(0.3f);
        Assert.Equal((true, door.Hp), (wall.On, door.CurrentHp));
    }

    [Fact]
    public void The_gunner_is_thrown_in_an_arc()
    {
        Play("0-1 pc Pc_Lerp_Bezier v3_Value=\"0 0 0|0 2 0|3 0 0|0 2 0\"", arena.Gunner, 1.5f);
        Assert.Equal(1.5f, arena.Track.Max(place => place.Y), 0.02f);
        Assert.Equal(3, arena.Place.X, 0.01f);
        Assert.Equal(UNITACTION.idle, arena.State);
    }

    [Theory]
    [InlineData("zombie Zombie_Dir", "zombie_ Null : player")]
    [InlineData("npc Npc_Dir", "UnitNpc Null : player")]
    public void A_step_for_somebody_who_is_not_there_is_named(string step, string error)
    {
        var player = Steps.NewPlayer();
        arena.Frames(1);
        player.OnShowPlay(Steps.Read("0 " + step));
        arena.Frames(2);
        Assert.Equal(error, Log.FirstError);
    }

    [Fact]
    public void A_group_hands_its_show_to_those_of_its_area_who_are_awake()
    {
        var player = Steps.NewPlayer(6);
        using (World.Build())
        {
            var group = player.Object.Add<ZombieGroup>();
            (group.Area, group.info_ShowInfo) = (new(-1, 1), Steps.Read("0 zombie Zombie_ItemDropOff"));
        }
        UnitZombie[] zombies = [New(6), New(6.5f), New(9)];
        zombies[1].MainState = UNITACTION.sleep;
        arena.Frames(1);
        player.OnShowPlay(Steps.Read("0 event ZombieGroup_ShowPlay"));
        arena.Frames(4);
        Assert.Equal([false, true, true], zombies.Select(zombie => zombie.bItemDrop));
    }

    [Fact]
    public void A_blast_hurts_within_its_reach_by_the_product_of_its_numbers()
    {
        UnitZombie near = Range.NewZombie(5.5f, health: 1000), far = Range.NewZombie(7, health: 1000);
        var player = Steps.NewPlayer(3);
        arena.Frames(1);
        player.OnShowPlay(Steps.Read("0 event Boom Value1=10 Value2=50 Value3=4 v3_Value=\"2 0 0\""));
        arena.Frames(2);
        Assert.InRange(near.CurrentHp.GetInt(), 800, 900);
        Assert.Equal(1000, far.CurrentHp.GetInt());
    }

    [Fact]
    public void A_thing_that_bursts_throws_back_who_stands_near_it()
    {
        var player = Steps.NewPlayer(0.5f);
        using (World.Build())
        {
            var barrel = player.Object.Add<LifeObj>();
            barrel.tm_Ui_HpPos = barrel.tm_Ui_IconPos = player.Object;
        }
        UnitZombie near = New(1.2f, 0, Still), far = New(3, 0, Still);
        arena.Frames(2);
        player.OnShowPlay(Steps.Read("0 event LifeObj_Boom Value1=10 Value2=30"));
        arena.Seconds(0.5f);
        Assert.True(arena.Place.X < -0.2f && near.Tm.Position.X > 1.4f, $"{arena.Place} {near.Tm.Position}");
        Assert.Equal(3, far.Tm.Position.X);

        static void Still(UnitZombie zombie) => zombie.MoveSpeed_Run = default;
    }

    [Fact]
    public void A_weak_point_opens_and_closes()
    {
        var spot = new SceneObject("spot");
        var zombie = New(3);
        (zombie.bWeakPoint, zombie.go_WeakPointList) = (true, [spot]);
        Play("0 zombie Zombie_WeakPointActive Value=0;0.5 zombie Zombie_WeakPointActive Value=1", zombie, 0.3f);
        Assert.False(spot.On);
        arena.Seconds(0.3f);
        Assert.True(spot.On);
    }

    [Fact]
    public void Who_falls_plays_the_show_that_was_kept_for_his_landing()
    {
        var zombie = New(3, 2, _ => { });
        var show = Steps.Read("0 zombie Zombie_SetDownShow TargetType=Target");
        show.ZombieEventKey[0].Show = Steps.Read("0 event SetEventKey Value1=8 Value2=1");
        Steps.NewPlayer().OnShowPlay(show, zombie.Object);
        arena.Until(() => Game.GetEventKey(8) == 1);
        Assert.InRange(zombie.Tm.Position.Y, 0, 0.1f);
    }
}
