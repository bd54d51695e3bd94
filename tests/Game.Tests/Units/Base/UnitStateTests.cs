using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class UnitStateTests
{
    /// <summary>A unit that only has a body: no step of its own.</summary>
    sealed class Puppet : UnitBase;

    static Puppet NewPuppet(float y = 0)
    {
        var unit = Arena.NewUnit<Puppet>(UNITTYPE.Zombie, 0, y);
        unit.Init();
        unit.H_MoveSpeed = 3;
        return unit;
    }

    [Fact]
    public void States_are_entered_by_their_rules()
    {
        using var arena = new Arena();
        var gunner = arena.Gunner;
        gunner.MainStateChange(UNITACTION.fall, true, "");
        gunner.H_fallSpeedAdd = 3;
        gunner.MainStateChange(UNITACTION.run, true, "");
        Assert.Equal((UNITACTION.fall, UNITACTION.run, 3), (gunner.MainState, gunner.SubState, gunner.H_fallSpeedAdd));
        gunner.MainStateChange(UNITACTION.idle, false, "");
        gunner.bAttack = true;
        gunner.MainStateChange(UNITACTION.fall, false, "");
        Assert.Equal((false, 0), (gunner.bAttack, gunner.H_fallSpeedAdd));

        var zombie = NewPuppet();
        zombie.go_CollBox = [new SceneObject("body")];
        zombie.MainStateChange(UNITACTION.sleep, true, "");
        Assert.False(zombie.go_CollBox[0].On);
        zombie.go_CollBox[0].On = true;
        zombie.MainStateChange(UNITACTION.sleep, true, "");
        Assert.False(zombie.go_CollBox[0].On);
        zombie.MainStateChange(UNITACTION.idle, true, "");
        Assert.True(zombie.go_CollBox[0].On);
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void Own_shows_replace_shared_ones_and_add_to_them()
    {
        using var arena = new Arena();
        Info_ShowInfo bite = new() { Length = 2 }, roar = new() { Length = 3 }, shared = new();
        Puppet unit;
        using (World.Build())
        {
            var o = new SceneObject("zombie");
            unit = o.Add<Puppet>();
            unit.sc_ShowPlay = o.Add<ShowPlay>();
            unit.ShowConnect = new() { ConnectName = ["idle01", "bite", "gone"], ShowFile = [shared, shared, null!] };
            unit.Virtual_ShowName_List = ["bite", "roar"];
            unit.Virtual_Show_List = [bite, roar];
        }
        Assert.Equal([1, 2, 3], new[] { "idle01", "bite", "roar" }.Select(unit.GetShowLength));
        Assert.False(unit.GetShowListContainsKey("gone"));
        unit.OnShowPlay("gone", false);
        Assert.Equal("Show Null : gone", Log.FirstError);
    }

    [Fact]
    public void A_delayed_show_gives_way_to_any_other()
    {
        using var arena = new Arena();
        var unit = NewPuppet();
        var late = new Info_ShowInfo();
        unit.OnShowPlay(late, 0.1f);
        unit.OnShowPlay("land", false);
        arena.Seconds(0.3f);
        Assert.False(unit.bNextPlayShow);
        Assert.NotSame(late, unit.sc_ShowPlay!.ShowData);
    }

    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void A_knock_back_has_one_length_and_ends_at_walls(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 150);
        Arena.Box(-1, 0, -0.7f, 2);
        int ends = 0;
        var unit = NewPuppet();
        unit.OnDamageMove(-1, 4, false, () => ends++, false);
        Run(unit, 0.3f);
        Assert.Equal(0.6f, unit.UnitPos.X, 3);
        Assert.Equal((1, UNITACTION.idle), (ends, unit.MainState));
        unit.SetUnitPos(new(-0.4f, 0, 0));
        unit.PositionUpdate();
        unit.OnDamageMove(1, 4, false, false);
        Run(unit, 0.3f);
        Assert.Equal(-0.6f, unit.UnitPos.X, 3);

        // in a long stage nobody is carried back to its old end
        arena.Manager.StageWidth = [-10, 200];
        unit.SetUnitPos(new(120, 0, 0));
        unit.PositionUpdate();
        unit.OnDamageMove(119, 4, false, false);
        Run(unit, 0.3f);
        Assert.Equal(120.6f, unit.UnitPos.X, 3);
        Assert.Equal(1, ends);

        void Run(Puppet who, float seconds)
        {
            for (int i = 0; i < seconds * rate; i++)
            {
                arena.Frames(1);
                who.run_DamageMove();
            }
        }
    }

    [Fact]
    public void A_refused_knock_back_leaves_no_event_behind()
    {
        using var arena = new Arena();
        var unit = NewPuppet();
        unit.bAttack = true;
        unit.OnDamageMove(1, 3, false, () => Assert.Fail("of the refused one"), false);
        Assert.False(unit.bDamageMove);
        unit.OnDamageMove(1, 3, false, true);
        for (int i = 0; i < 20; i++)
        {
            arena.Frames(1);
            unit.run_DamageMove();
        }
        Assert.False(unit.bDamageMove);
    }

    [Fact]
    public void A_scripted_move_ends_exactly_and_in_the_state_that_belongs_to_it()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 9);
        var gunner = arena.Gunner;
        arena.Frames(2);
        gunner.OnMoveLerp(Vector3.Zero, new(0, 1, 0), "climb_up01", "", 0.25f, UNITACTION.climb_ing);
        arena.Until(UNITACTION.climb_ing);
        Assert.Equal(new(0, 1, 0), arena.Place);
        // a show moves the gunner on, in the middle of a jump's height
        gunner.H_jumpHeight = 0.4f;
        gunner.OnMoveLerp(new(0, 1.4f, 0), new(2, 0, 0), 0.5f, UNITACTION.moveLerp);
        arena.Frames(1);
        Assert.InRange(arena.Place.Y, 1.3f, 1.4f);
        Assert.InRange(arena.Until(UNITACTION.idle), 0.48f, 0.52f);
        Assert.Equal(new(2, 0, 0), arena.Place);
        gunner.OnMoveLerp_Bezier(new(2, 0, 0), new(0, 2, 0), new(4, 0, 0), new(0, 2, 0), 0.5f);
        arena.Seconds(0.25f);
        Assert.Equal(1.5f, arena.Place.Y, 1);
        Assert.Equal(3, arena.Place.X, 1);
        arena.Until(UNITACTION.idle);
        Assert.Equal(new(4, 0, 0), arena.Place);
        gunner.OnMoveLerp(new(4, 0, 0), new(5, 0, 0), 0, UNITACTION.moveLerp);
        Clock.Scale = 0;
        arena.Frames(1);
        Assert.Equal(4, arena.Place.X);
        Clock.Scale = 1;
        arena.Frames(1);
        Assert.Equal(5, arena.Place.X);
    }

    [Fact]
    public void Conditions_last_their_time()
    {
        using var arena = new Arena();
        var unit = NewPuppet();
        unit.OnStun(0, false, true);
        Assert.False(unit.isStun());
        unit.OnStun(0.5f, false, true);
        arena.Seconds(0.4f);
        unit.OnStun(0.5f, false, true);
        arena.Seconds(0.4f);
        Assert.Equal((true, UNITACTION.stop), (unit.isStun(), unit.MainState));
        arena.Seconds(0.15f);
        Assert.Equal((false, UNITACTION.idle), (unit.isStun(), unit.MainState));

        unit.OnSpeedDown(0.5f, 0.2f);
        Assert.Equal(1.5f, unit.MoveSpeed);
        unit.OnSpeedDown(2, 0.3f);
        Assert.Equal(6, unit.MoveSpeed);
        unit.OnInvincible(0.3f);
        arena.Seconds(0.25f);
        Assert.Equal((6, true), (unit.MoveSpeed, unit.Invincible));
        arena.Seconds(0.1f);
        Assert.Equal((3, false), (unit.MoveSpeed, unit.Invincible));

        int ends = 0;
        unit.event_AttackStateEnd = () => ends++;
        unit.SetAttackState(true, 0);
        Assert.Equal(UNITACTION.attack, unit.MainState);
        unit.run_AttackState_Update();
        Assert.Equal((false, UNITACTION.idle, 1), (unit.isAttack(), unit.MainState, ends));
    }

    [Fact]
    public void A_zombie_that_falls_far_lands_knocked_down()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 9);
        Assert.Equal((UNITACTION.idle, false), Land(0.4f));
        Assert.Equal((UNITACTION.stop, true), Land(0.8f));

        (UNITACTION, bool) Land(float height)
        {
            var unit = NewPuppet(height);
            bool fell = false;
            for (int i = 0; i < 120 && (!fell || unit.isJump()); i++)
            {
                arena.Frames(1);
                unit.run_Fall();
                unit.run_Floor_Check();
                unit.PositionUpdate();
                fell |= unit.MainState == UNITACTION.fall;
            }
            var landed = unit.MainState;
            Assert.Equal(0, unit.UnitPos.Y);
            arena.Seconds(0.6f);
            return (landed, landed != UNITACTION.idle && unit.MainState == UNITACTION.idle);
        }
    }

    [Fact]
    public void A_platform_carries_who_is_linked()
    {
        using var arena = new Arena();
        var platform = Arena.Floor(-1, 1);
        var other = new SceneObject("other");
        arena.Frames(2);
        arena.Gunner.OnLink(platform);
        arena.Gunner.OnLink(other);
        Assert.True(arena.Gunner.isLink(platform));
        for (int i = 0; i < 30; i++)
        {
            platform.Position += new Vector3(0.02f, 0.01f, 0);
            arena.Frames(1);
        }
        Assert.Equal(0.6f, arena.Place.X, 3);
        Assert.Equal(0.3f, arena.Place.Y, 3);
        Assert.Equal(UNITACTION.idle, arena.State);
        platform.Destroy();
        arena.Frames(1);
        Assert.False(arena.Gunner.isLink());
    }

    [Fact]
    public void Under_the_open_sky_a_jump_is_possible_at_any_height()
    {
        using var arena = new Arena(60, 12);
        Arena.Floor(-5, 9, 12);
        arena.Frames(2).Gunner.OnJump(DIR.Right);
        Assert.Equal(UNITACTION.jump, arena.State);
        arena.Until(UNITACTION.idle);
        Arena.Box(-5, 12.45f, 9, 13);
        arena.Gunner.OnJump(DIR.Right);
        Assert.Equal(UNITACTION.idle, arena.State);
    }

    [Fact]
    public void The_gunner_dies_below_the_stage_and_not_at_its_edge()
    {
        using var arena = new Arena();
        arena.Gunner.SetUpdateActive(false);
        arena.Seconds(0.5f);
        Assert.Equal((UNITACTION.UpdateOff, 0), (arena.State, arena.Place.Y));
        arena.Gunner.SetUpdateActive(true);
        arena.Until(UNITACTION.death);
        Assert.InRange(arena.Place.Y, -2.2f, -2);
        Assert.False(arena.Manager.ResurrectionState);
    }
}
