using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class ZombieMoveTests : TheDead
{
    /// <summary>The gunner stands at 0; it sees farther to its right.</summary>
    [Theory]
    [InlineData(-6, true)]
    [InlineData(-6.02f, false)]
    [InlineData(2, true)]
    [InlineData(2.02f, false)]
    public void Notices_who_is_near_and_goes_there(float x, bool comes)
    {
        var zombie = New(x);
        arena.Seconds(1);
        Assert.Equal(comes, MathF.Abs(zombie.Tm.Position.X) < MathF.Abs(x) - 0.3f);
        if (!comes) Hurt(zombie, 1);
        arena.Seconds(20);
        Assert.InRange(MathF.Abs(zombie.Tm.Position.X), 0.15f, 0.3f);
        Assert.Equal(x > 0 ? DIR.Left : DIR.Right, zombie.Dir);
    }

    [Fact]
    public void Leaves_those_on_other_floors_and_behind_walls_alone()
    {
        Arena.Floor(1, 4, 1.5f);
        var above = New(1.5f, 1.5f, _ => { });
        Game.sc_MapCombineCheck!.FloorBlockList_0.Clear();
        Game.sc_MapCombineCheck.FloorBlockList_0.AddRange([new(-20, -1), new(-1, 20)]);
        var behind = New(-1.5f);
        arena.Seconds(2);
        Assert.Equal((1.5f, -1.5f), (above.Tm.Position.X, behind.Tm.Position.X));
    }

    /// <summary>The companion is counted among the humans from the start, wherever her figure waits to be called.</summary>
    [Fact]
    public void Nobody_goes_for_a_companion_who_has_not_come()
    {
        using (World.Build())
        {
            var companion = Arena.NewUnit<UnitNpc>(UNITTYPE.Npc, -8, 0);
            companion.Object.On = false;
            Game.AddNpc(NPCTYPE.Human, companion);
        }
        var zombie = New(-5);
        arena.Seconds(2);
        Assert.InRange(zombie.Tm.Position.X, -4.5f, 0);
    }

    [Fact]
    public void A_crowd_queues_up_and_stays_countable()
    {
        UnitZombie[] crowd = [.. Enumerable.Range(0, 5).Select(i => New(1.5f + 0.02f * i))];
        UnitZombie quick = New(1.9f, 0, z => z.MoveSpeed_Run = new(1.5f, 1.5f));
        arena.Seconds(3);
        Assert.True(quick.Tm.Position.X < crowd.Min(z => z.Tm.Position.X), "the quick one overtakes");
        arena.Seconds(10);
        float[] places = [.. crowd.Append(quick).Select(z => z.Tm.Position.X).Order()];
        for (int i = 1; i < places.Length; i++) Assert.True(places[i] - places[i - 1] > 0.1f, string.Join(' ', places));
    }

    [Theory, InlineData("Zombie_009"), InlineData("Zombie_010")]
    public void Nobody_queues_behind_a_thrower_or_a_tree(string kind)
    {
        var pools = new SceneObject("1_ObjectPool").Add<PoolManager>();
        pools.Create_ObjectPool_FilePath("Shot_Bottle", "Prefab/Shot/Shot_Bottle", 2);
        var front = Content.Template("templates/Prefab/Chr/" + kind)!.Copy(new Vector3(1.5f, 0, 0)).Get<UnitZombie>()!;
        front.MainState = UNITACTION.idle;
        front.SetDIr(DIR.Left);
        Hurt(front, 1, how: IconList.TYPE.Damage_WeakPoint);
        var behind = New(1.95f);
        arena.Seconds(5);
        Assert.True(front.Tm.Position.X > 1 && behind.Tm.Position.X < 0.5f, $"{front.Tm.Position.X} {behind.Tm.Position.X}");
    }

    [Fact]
    public void Climbs_what_it_can_and_gives_up_before_the_rest()
    {
        Arena.Box(1, 0, 1.3f, 0.3f);
        Arena.Box(-1.3f, 0, -1, 2);
        var over = New(1.9f, ZOMBIETYPE.ClimbOnlyEnd);
        var stuck = New(-1.7f, ZOMBIETYPE.ClimbOnlyEnd, ZOMBIETYPE.CantGo);
        arena.Seconds(6);
        Assert.InRange(over.Tm.Position.X, 0.1f, 0.4f);
        Assert.True(stuck.Tm.Position.X < -1.3f);
    }

    /// <summary>Until then it beats at the wall, and doesn't start at the sight of him again and again.</summary>
    [Fact]
    public void Comes_as_soon_as_the_wall_before_it_is_gone()
    {
        var wall = Arena.Box(1, 0, 1.3f, 2);
        var zombie = Content.Template("templates/Prefab/Chr/Zombie_000_00")!.Copy(new Vector3(1.9f, 0, 0)).Get<UnitZombie>()!;
        zombie.MainState = UNITACTION.idle;
        var figure = zombie.Object.GetBelow<FigureAnimator>()!;
        arena.Seconds(4);
        float stands = zombie.Tm.Position.X;
        for (int i = 0; i < 60; i++)
        {
            arena.Frames(1);
            Assert.Equal((stands, "contgo02", false), (zombie.Tm.Position.X, figure.Playing(), figure.IsJolted));
        }
        wall.Destroy();
        arena.Seconds(0.3f);
        Assert.True(zombie.Tm.Position.X < stands - 0.02f);
    }

    /// <summary>The wall may be as high as twice its reach.</summary>
    [Theory]
    [InlineData(0.5f, 1, true)]
    [InlineData(0.5f, 1.2f, false)]
    [InlineData(0.72f, 1.5f, true)]
    public void Climbers_come_over_walls(float height, float wall, bool over)
    {
        Arena.Box(1, 0, 1.3f, wall);
        var climber = New(1.9f, 0, z => (z.ZombieStrong, z.Size) = ([ZOMBIETYPE.ClimbAll], new(0.2f, height)));
        arena.Seconds(15);
        Assert.Equal(over, climber.Tm.Position.X < 0.9f);
    }

    [Fact]
    public void A_climber_that_is_shot_off_a_wall_tries_again()
    {
        Arena.Box(1, 0, 1.3f, 1);
        var climber = New(1.9f, 0, z => (z.ZombieStrong, z.Size) = ([ZOMBIETYPE.Hp_70_0, ZOMBIETYPE.ClimbAll, ZOMBIETYPE.Stun], new(0.2f, 0.5f)));
        arena.Until(() => climber.Tm.Position.Y > 0.3f);
        Hurt(climber, 1, 0.8f);
        arena.Seconds(0.7f);
        Assert.Equal(0, climber.Tm.Position.Y, 0.02f);
        arena.Seconds(15);
        Assert.True(climber.Tm.Position.X < 0.9f);
    }

    [Fact]
    public void Turns_slowly_when_its_show_says_so()
    {
        var zombie = New(5);
        zombie.SetDIr(DIR.Left);
        zombie.OnTurn(0.5f);
        arena.Seconds(0.45f);
        Assert.Equal((true, DIR.Left), (zombie.isTurn(), zombie.Dir));
        arena.Seconds(0.1f);
        Assert.False(zombie.isTurn());
    }

    [Fact]
    public void Falls_out_of_the_world_unless_it_dies()
    {
        UnitZombie alive = New(30, -1, _ => { }), dying = New(31, -1, _ => { });
        dying.DamageKill();
        arena.Seconds(4);
        Assert.Equal((false, true), (alive.Object.On, dying.Object.On));
    }
}
