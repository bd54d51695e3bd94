using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class GunnerDamageTests
{
    [Theory]
    [InlineData(30, 10, 0.5f, 10)]
    [InlineData(12, 10, 0.5f, 5)]
    [InlineData(5, 10, 0.5f, 5)]
    [InlineData(33, 0, 0.75f, 24)]
    public void Every_hit_costs_at_least_five(int damage, int def, float share, int loss)
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.Def = def;
        gunner.DefPercent = share;
        gunner.Damage(damage, DIR.Left, true);
        Assert.Equal(100 - loss, gunner.CurrentHp);
    }

    [Fact]
    public void Protection_counts()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.OnJump("jump01");
        gunner.Damage(10, DIR.Left, true);
        Assert.Equal(100, gunner.CurrentHp);
        gunner.Damage(10, DIR.Left, false);
        Assert.Equal(90, gunner.CurrentHp);
        arena.Seconds(0.25f);
        gunner.Damage(10, DIR.Left, true);
        Assert.Equal(80, gunner.CurrentHp);

        gunner.SetResurrection_NoDamage(2);
        gunner.Damage(10, DIR.Left, false);
        Assert.Equal(80, gunner.CurrentHp);
        arena.Seconds(2.1f);
        gunner.DodgePercent = 101;
        gunner.Damage(10, DIR.Left, false);
        Assert.Equal(80, gunner.CurrentHp);
        gunner.DodgePercent = 0;
        arena.Manager.StageMission = true;
        arena.Manager.StageMission_Type = Info.StageMission_HpDecrease;
        arena.Manager.StageMission_TargetCount = 30;
        gunner.Hp = 1000;
        gunner.Heal(500, false);
        Assert.Equal(300, gunner.CurrentHp);
    }

    /// <summary>In the mission where jumps hurt.</summary>
    [Fact]
    public void Who_dies_of_a_jump_stays_down()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 9);
        arena.Frames(30);
        (arena.Manager.StageMission, arena.Manager.StageMission_Type, arena.Manager.StageMission_TargetCount) = (true, Info.StageMission_DamageJump, 3);
        (arena.Gunner.Hp, arena.Gunner.CurrentHp, arena.Gunner.Def) = (300, 4, 0);
        arena.Gunner.OnJump(DIR.Right);
        arena.Seconds(1);
        Assert.Equal((UNITACTION.death, 0), (arena.Gunner.MainState, arena.Gunner.CurrentHp));
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(4.5f, 5)]
    [InlineData(0.7f, 1)]
    public void Poison_hurts_once_a_tick(float duration, int ticks)
    {
        using var arena = Range.New();
        arena.Gunner.DotDamage(DAMAGETYPE.Poison, 10, 1, duration);
        arena.Seconds(0.95f);
        Assert.Equal(100, arena.Gunner.CurrentHp);
        arena.Seconds(7);
        Assert.Equal(100 - 10 * ticks, arena.Gunner.CurrentHp);
    }

    [Fact]
    public void A_dead_gunner_stays_dead()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.Damage(500, DIR.Left, false);
        Assert.Equal((0, UNITACTION.death, MENU.YouDie), (gunner.CurrentHp, gunner.MainState, arena.Manager.Mode));
        gunner.OnDamageFly(-1, 2, 1, false);
        gunner.SetUpdateActive(false);
        gunner.SetUpdateActive(true);
        arena.Seconds(2);
        Assert.Equal(UNITACTION.death, gunner.MainState);
    }

    /// <summary>With and without a show for lying there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_thrown_gunner_lands_and_stands_up(bool armed)
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        if (armed) gunner.SetDownShow("down01");
        gunner.OnDamageFly(-1, 2, 1, false);
        arena.Seconds(0.3f);
        Assert.InRange(arena.Place.Y, 0.9f, 1.01f);
        Assert.InRange(arena.Place.X, 0.5f, 0.7f);
        gunner.Damage(50, DIR.Left, true);
        Assert.Equal(100, gunner.CurrentHp);
        arena.Until(() => !gunner.bDamageFly);
        Assert.Equal((0, armed ? UNITACTION.stop : UNITACTION.idle), (arena.Place.Y, arena.State));
        arena.Until(UNITACTION.idle);
        arena.Seconds(0.5f);
        Assert.Equal((0, UNITACTION.idle), (arena.Place.Y, arena.State));
    }

    /// <summary>His two seconds begin with the throw, so he has to be up long before they end.</summary>
    [Fact]
    public void Who_was_thrown_can_act_before_the_next_throw()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        ShowFile.Install();
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.ShowList["down01"].Length = Content.Asset<Info_ShowInfo>("shows/gunner/down01")!.Length;
        gunner.SetDownShow("down01");
        gunner.OnDamageFly(-1, 2, 1, false);
        float lain = arena.Until(UNITACTION.idle);
        Assert.InRange(lain, 0.7f, 1.6f);
        arena.Seconds(1.9f - lain);
        gunner.OnDamageFly(-1, 2, 1, false);
        Assert.False(gunner.bDamageFly);
        arena.Seconds(0.2f);
        gunner.OnDamageFly(-1, 2, 1, false);
        Assert.True(gunner.bDamageFly);
    }

    [Fact]
    public void A_throw_ends_at_walls_and_ceilings_and_goes_down_past_ledges()
    {
        using (var arena = Range.New())
        {
            Arena.Box(0.5f, 0, 1, 5);
            arena.Gunner.OnDamageFly(-1, 2, 1, false);
            arena.Seconds(2);
            Assert.Equal((0, UNITACTION.idle), (arena.Place.Y, arena.State));
            Assert.InRange(arena.Place.X, 0.2f, 0.5f);
        }
        using (var arena = Range.New())
        {
            Arena.Box(-5, 1, 5, 1.25f);
            arena.Gunner.OnDamageFly(-1, 2, 1.5f, false);
            arena.Seconds(2);
            Assert.Equal((0, UNITACTION.idle), (arena.Place.Y, arena.State));
            Assert.InRange(arena.Track.Max(place => place.Y), 0.3f, 0.75f);
        }
        using (var arena = Range.New(-20, 0.3f))
        {
            Arena.Floor(-20, 20, -1.5f);
            arena.Gunner.OnDamageFly(-1, 2, 0.4f, false);
            arena.Seconds(3);
            Assert.Equal((-1.5f, UNITACTION.idle), (arena.Place.Y, arena.State));
        }
    }

    /// <summary>Whoever is brought back stands: what he was doing neither blocks the controls nor goes on at his next blow.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Death_ends_steps_and_throws(bool thrown)
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        if (thrown) gunner.OnDamageFly(-1, 2, 1, false);
        else gunner.OnClimbUp(-1f);
        arena.Seconds(0.1f);
        gunner.Death();
        arena.Seconds(1);
        gunner.MainStateChange(UNITACTION.idle, true, "");
        Vector3 place = arena.Frames(2).Place;
        Assert.Equal((0, false), (place.Y, gunner.GetMoveLerpActive()));
        gunner.MainStateChange(UNITACTION.stop, false, "");
        Assert.Equal(place, arena.Seconds(0.2f).Place);
    }

    [Fact]
    public void Who_dies_as_he_pulls_himself_over_a_ledge_falls()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        Arena.Box(0.5f, 0, 3, 1.5f);
        gunner.SetUnitPos(new(0.48f, 1.1f, 0));
        gunner.MainState = UNITACTION.climb_ing;
        arena.Frames(1);
        gunner.OnClimbEnd(1.1f, 1.5f, 0.5f, 0, 0.55f, 0.1f, "climb_end01", "", UNITACTION.idle);
        arena.Seconds(0.15f);
        Assert.Equal(UNITACTION.climb_end, arena.State);
        gunner.Death();
        Assert.Equal(0, arena.Seconds(2).Place.Y);
    }

    [Fact]
    public void A_throw_is_not_cut_short_by_the_end_of_what_he_was_doing()
    {
        using var arena = Range.New();
        arena.Gunner.OnStun(0.2f, true, false);
        arena.Gunner.OnDamageFly(-1, 2, 1, false);
        Assert.InRange(arena.Until(() => !arena.Gunner.bDamageFly), 0.6f, 0.8f);
    }
}
