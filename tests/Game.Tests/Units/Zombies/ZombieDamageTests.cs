using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class ZombieDamageTests : TheDead
{
    [Theory]
    [InlineData(true, ZOMBIETYPE.Stun)]
    [InlineData(false)]
    [InlineData(false, ZOMBIETYPE.Stun, ZOMBIETYPE.DamageStopDelay_Off)]
    public void Only_some_are_stunned(bool stunned, params ZOMBIETYPE[] strong)
    {
        var zombie = New(5, strong);
        Hurt(zombie, 1, 0.5f);
        arena.Seconds(0.45f);
        Assert.Equal(stunned, zombie.isStun());
        arena.Seconds(0.1f);
        Assert.False(zombie.isStun());
        Assert.NotEqual(UNITACTION.stop, zombie.MainState);
    }

    [Fact]
    public void Invincible_ones_and_trees_choose_what_hurts_them()
    {
        UnitZombie rock = New(5, ZOMBIETYPE.Invincibility), tree = New(6, ZOMBIETYPE.Tree, ZOMBIETYPE.Stun);
        Hurt(rock, 1000);
        Hurt(tree, 10);
        tree.ZombieDamage(0, new(10), 1, IconList.TYPE.Damage, new(6, 0.3f, 0), false);
        Assert.Equal((true, tree.Hp.GetInt()), (rock.isLife(), tree.CurrentHp.GetInt()));
        Hurt(tree, 10, 1, IconList.TYPE.Damage_WeakPoint);
        tree.OnDamageMove(0, 3, false, true);
        Assert.Equal((tree.Hp.GetInt() - 10, false, false), (tree.CurrentHp.GetInt(), tree.isStun(), tree.bDamageMove));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9999)]
    public void A_hit_lights_it_up_for_a_moment_even_while_time_stands(int damage)
    {
        var zombie = New(5);
        var body = new SceneObject("Body", zombie.Object).Add<Figure>();
        Hurt(zombie, damage);
        Assert.True(body.Flash.A > 0.3f);
        Clock.Scale = 0;
        arena.Seconds(0.2f);
        Assert.Equal(0, body.Flash.A);
    }

    /// <summary>The press hurts at once; what is seen of it comes with the hammer.</summary>
    [Fact]
    public void A_hammers_hit_counts_before_it_is_seen()
    {
        var zombie = New(5);
        var body = new SceneObject("Body", zombie.Object).Add<Figure>();
        int health = zombie.CurrentHp.GetInt();
        arena.Gunner.HammerAttack(zombie, new(1));
        Assert.Equal((health - 1, 0), (zombie.CurrentHp.GetInt(), body.Flash.A));
        arena.Seconds(0.08f);
        Assert.True(body.Flash.A > 0.05f);
        Hurt(zombie, 1);
        Assert.True(body.Flash.A > 0.05f);
    }

    /// <summary>A boss under steady fire would else be one pale doll without a face.</summary>
    [Fact]
    public void Steady_fire_lights_it_up_less_than_the_first_hit()
    {
        var zombie = New(5);
        var body = new SceneObject("Body", zombie.Object).Add<Figure>();
        Hurt(zombie, 1);
        float first = body.Flash.A;
        arena.Seconds(0.15f);
        Hurt(zombie, 1);
        Assert.InRange(body.Flash.A, 0.05f, first * 0.7f);
        arena.Seconds(1);
        Hurt(zombie, 1);
        Assert.Equal(first, body.Flash.A);
    }

    /// <summary>One copy of the burst serves them all, one after the other.</summary>
    [Fact]
    public void Its_burst_tells_what_killed_it()
    {
        var burst = new SceneObject("burst").Add<Effect>();
        foreach (var (by, left) in new[]
        {
            (ZombieFigure.ByFire, "fx_death01_fire"), (ZombieFigure.ByCurrent, "fx_death01_shock"), (ZombieFigure.ByHammer, "fx_death01_hammer"),
            (Info.GUNNUM_SHOTGUN, "fx_death01_pellets"), (Info.GUNNUM_LAZER, "fx_death01_beam"), (Info.GUNNUM_SMG, "fx_death01_burst"), (0, "fx_death01"),
        })
        {
            var zombie = New(5);
            zombie.DamageKill();
            zombie.EndBy(by);
            zombie.Figure.Paint(burst, "fx_death01");
            Assert.Equal((left, true), (burst.Recipe, burst.Duration > 0));
        }
    }

    /// <summary>A shot stuns it, and the end of that stun must not wake the dead.</summary>
    [Fact]
    public void Dies_once_and_stays_dead()
    {
        var zombie = New(5, ZOMBIETYPE.Stun);
        int deaths = 0;
        zombie.Event_AddDeath(() => deaths++);
        Hurt(zombie, 10, 0.3f);
        Hurt(zombie, 9999, 0.3f);
        Hurt(zombie, 9999, 0.3f);
        zombie.DamageKill();
        arena.Seconds(1);
        Assert.Equal((1, 0, UNITACTION.death), (deaths, zombie.CurrentHp.GetInt(), zombie.MainState));
        Assert.False(zombie.bDamageCollState, "shots pass the fallen");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_dies_on_a_wall_falls_off(bool shot)
    {
        Arena.Box(1, 0, 1.3f, 1);
        var climber = New(1.9f, 0, z => (z.ZombieStrong, z.Size) = ([ZOMBIETYPE.ClimbAll], new(0.2f, 0.5f)));
        arena.Until(() => climber.Tm.Position.Y > 0.3f);
        Assert.True(climber.isClimb() || climber.GetMoveLerpActive());
        if (shot) Hurt(climber, 9999);
        else climber.DamageKill();
        arena.Seconds(1);
        Assert.Equal(0, climber.Tm.Position.Y, 0.01f);
        Assert.True(climber.Tm.Position.X > 1.3f);
    }

    [Fact]
    public void The_last_shot_throws_the_body_up_to_the_wall_and_down_to_the_ground()
    {
        Arena.Box(5.3f, 0, 5.5f, 3);
        Arena.Floor(8, 9, 1.5f);
        UnitZombie atWall = New(5), onRoof = New(8.9f, 1.5f, _ => { });
        Hurt(atWall, 9999, 0.5f);
        Hurt(onRoof, 9999, 0.5f);
        arena.Frames(5);
        Assert.True(atWall.Tm.Position.Y > 0.05f);
        arena.Seconds(2);
        Assert.InRange(atWall.Tm.Position.X, 5.1f, 5.25f);
        Assert.Equal(0, atWall.Tm.Position.Y, 0.01f);
        Assert.True(onRoof.Tm.Position.X > 9);
        Assert.Equal(0, onRoof.Tm.Position.Y, 0.01f);
    }

    [Fact]
    public void A_body_meets_the_walls_that_it_passes_in_its_fall()
    {
        Arena.Floor(8, 9, 3);
        Arena.Box(10.05f, 0, 11, 1.5f);
        var zombie = New(8.95f, 3, _ => { });
        Hurt(zombie, 9999, 0.3f);
        arena.Seconds(2);
        Assert.InRange(zombie.Tm.Position.X, 9.9f, 10);
        Assert.Equal(0, zombie.Tm.Position.Y, 0.01f);
    }

    /// <summary>The hammer turns whom it hits, and a guard's turn is an attack.</summary>
    [Fact]
    public void A_guard_killed_from_behind_stays_dead()
    {
        var guard = New(0.5f, 0, z => (z.TurnAttack, z.AttackType) = (true, [Attack()]));
        arena.Gunner.HammerAttack(guard, new(9999));
        guard.OnShowPlay(new Info_ShowInfo());
        Assert.Equal((UNITACTION.death, guard.ShowList["death01"]), (guard.MainState, guard.sc_ShowPlay!.ShowData));
    }

    [Fact]
    public void Lightning_strikes_six_times_and_fire_burns_to_the_end()
    {
        UnitZombie struck = New(5), burning = New(7);
        int full = struck.Hp.GetInt();
        struck.OnLightingDamage(new(3), 0.2f, 0);
        burning.OnFireDamage(new(full / 4), 0.3f, 1);
        arena.Seconds(0.9f);
        Assert.Equal((full - 12, true), (struck.CurrentHp.GetInt(), burning.isLife()));
        arena.Seconds(3);
        Assert.Equal((full - 18, false), (struck.CurrentHp.GetInt(), burning.isLife()));
    }

    [Fact]
    public void What_it_said_last_goes_with_it()
    {
        var zombie = New(5);
        var word = new SceneObject("word").Add<AttachUi>();
        word.SetTarget(new SceneObject("Rig Neck", zombie.Object), 0.5f);
        arena.Seconds(0.2f);
        Assert.True(word.Object.On);
        zombie.Object.On = false;
        arena.Seconds(0.2f);
        Assert.False(word.Object.On);
    }

    [Fact]
    public void A_stun_leaves_the_stars_over_its_head_alone()
    {
        var zombie = New(5, ZOMBIETYPE.Stun);
        zombie.go_fx_Stun = new SceneObject("stars", zombie.Object) { On = false };
        zombie.ShowStunFx(0.5f);
        Hurt(zombie, 1, 0.8f);
        arena.Seconds(0.4f);
        Assert.True(zombie.go_fx_Stun.On);
        arena.Seconds(0.2f);
        Assert.Equal((false, true), (zombie.go_fx_Stun.On, zombie.isStun()));
    }

    [Fact]
    public void No_stars_turn_over_the_dead()
    {
        var zombie = New(5);
        zombie.go_fx_Stun = new SceneObject("stars", zombie.Object);
        zombie.ShowStunFx(2);
        zombie.DamageKill();
        Assert.False(zombie.go_fx_Stun.On);
    }

    [Fact]
    public void Knock_backs_interrupt_only_those_that_can_be_stunned()
    {
        UnitZombie soft = New(5, ZOMBIETYPE.Stun), hard = New(7);
        foreach (var zombie in new[] { soft, hard })
        {
            zombie.SetAttackState(true, 2);
            zombie.OnDamageMove(0, 2, false, false);
        }
        Assert.Equal((true, false), (soft.bDamageMove, hard.bDamageMove));
        hard.OnDamageMove(0, 2, false, true);
        Assert.True(hard.bDamageMove);
        arena.Seconds(0.3f);
        Assert.InRange(hard.Tm.Position.X, 7.25f, 7.35f);
    }

    /// <summary>Everybody around is hurt, and what is full of gas itself goes off in turn.</summary>
    [Fact]
    public void One_that_bursts_takes_others_along()
    {
        UnitZombie first = New(0.5f, 0, z => z.BurstReach = 0.7f), next = New(1, 0, z => z.BurstReach = 0.7f), far = New(3);
        first.DamageKill();
        first.OnBurst();
        first.OnBurst();
        Assert.Equal((false, far.Hp.GetInt()), (next.isLife(), far.CurrentHp.GetInt()));
        Assert.True(arena.Gunner.CurrentHp < 100_000);
        Assert.True(arena.Gunner.bDamageFly);
    }

    [Theory]
    [InlineData(UNITACTION.sleep, UNITACTION.sleep)]
    [InlineData(UNITACTION.idle, UNITACTION.damageMove)]
    public void A_boss_is_pushed_only_after_his_entrance(UNITACTION before, UNITACTION after)
    {
        var boss = New(5, ZOMBIETYPE.Boss);
        boss.MainState = before;
        arena.Gunner.Hit_SpecialAbiliy(boss, 3);
        Assert.Equal(after, boss.MainState);
    }

    [Fact]
    public void A_boss_learns_with_each_third_of_its_health()
    {
        var boss = New(5, ZOMBIETYPE.Boss);
        boss.CurrentHp.SetInt(300);
        boss.Hp.SetInt(300);
        boss.HpAmount = 1f / boss.Hp.GetHp();
        Hurt(boss, 90);
        Assert.Equal(0, boss.ActionPage);
        Hurt(boss, 20);
        Assert.Equal(1, boss.ActionPage);
        Hurt(boss, 189);
        Assert.Equal(2, boss.ActionPage);
    }
}
