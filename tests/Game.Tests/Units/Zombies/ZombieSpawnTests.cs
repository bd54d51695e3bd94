using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class ZombieSpawnTests : TheDead
{
    readonly PoolManager pools;

    public ZombieSpawnTests()
    {
        pools = new SceneObject("1_ObjectPool").Add<PoolManager>();
        foreach (string name in new[] { "Zombie_002", "Zombie_002_Star", "Green_001" })
        {
            var pool = pools.PoolDic[name] = new ObjectPool();
            for (int i = 0; i < 3; i++)
            {
                var zombie = New(-15);
                zombie.Object.On = false;
                zombie.Object.Name = name;
                pool.Add(zombie.Object);
            }
        }
        new SceneObject("Rig Neck", pools.PoolDic["Zombie_002_Star"].PoolList[0]);
        pools.go_SpawnStar = new SceneObject("star") { On = false };
        pools.go_SpawnStar.Add<Star>().Zombie = true;
    }

    static ZombiePoint Point(float x, int kind = 2, Action<SceneObject>? with = null)
    {
        using var building = World.Build();
        var o = new SceneObject("ZombiePoint") { Position = new(x, 0, 0) };
        with?.Invoke(o);
        var point = o.Add<ZombiePoint>();
        (point.tm_SpawnPoint, point.ZombieNum) = (o, kind);
        return point;
    }

    [Theory]
    [InlineData(-9, true)]
    [InlineData(23.9f, true)]
    [InlineData(24, false)]
    public void Points_up_to_two_blocks_ahead_are_filled_once_play_runs(float x, bool comes)
    {
        Game.bGamePlay = false;
        var point = Point(x);
        arena.Seconds(0.5f);
        Assert.False(point.Spawn);
        Game.bGamePlay = true;
        arena.Seconds(0.2f);
        Assert.Equal(comes, point.Spawn);
        if (comes) Assert.Equal(x, point.sc_Zombie!.Tm.Position.X);
    }

    [Fact]
    public void Who_has_noticed_nobody_goes_with_its_point()
    {
        ZombiePoint idle = Point(9), awake = Point(10, 1), queued = Point(11);
        awake.Type = ZombiePoint.TYPE.Green;
        arena.Seconds(0.2f);
        var (first, second) = (idle.go_ChildZombie!, awake.sc_Zombie!);
        Assert.Equal("Green_001", second.Object.Name);
        second.MainState = UNITACTION.run;
        queued.sc_Zombie!.OnNavigation(arena.Gunner.Tm);
        idle.Object.On = awake.Object.On = queued.Object.On = false;
        Assert.Equal((false, true, true), (first.On, second.Object.On, queued.sc_Zombie!.Object.On));
        idle.Object.On = awake.Object.On = true;
        arena.Seconds(0.2f);
        Assert.True(idle.go_ChildZombie!.On);
        Assert.Same(second, awake.sc_Zombie);
    }

    /// <summary>The pool lends the zombie of a point again once it is dead.</summary>
    [Fact]
    public void A_point_leaves_the_zombies_of_others_alone()
    {
        pools.PoolDic["Zombie_002"].PoolList.RemoveRange(1, 2);
        var old = Point(9);
        arena.Seconds(0.2f);
        var zombie = old.go_ChildZombie!;
        zombie.On = false;
        var next = Point(12);
        arena.Seconds(0.2f);
        Assert.Same(zombie, next.go_ChildZombie);
        old.Object.On = false;
        Assert.True(zombie.On);
        next.Object.On = false;
        Assert.False(zombie.On);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_star_is_carried_until_it_was_won(bool drowns)
    {
        var point = Point(9, 2, o => o.Add<Star>().Hide = true);
        point.Get<Star>()!.StarNum = 1;
        arena.Seconds(0.2f);
        var carrier = point.sc_Zombie!;
        Assert.Equal(("Zombie_002_Star", true, true), (carrier.Object.Name, carrier.bNamed, (bool)carrier.go_Star));
        if (drowns) carrier.SetUnitPos(new(30, -2, 0));
        else carrier.DamageKill();
        arena.Seconds(0.5f);
        Assert.True(Game.GetStageTmpStar(1));
        carrier.Object.On = false;
        Assert.False(carrier.go_Star);
        point.Object.On = false;
        point.Object.On = true;
        arena.Seconds(0.2f);
        Assert.Equal(("Zombie_002", false), (point.sc_Zombie!.Object.Name, point.sc_Zombie.bNamed));
    }

    [Fact]
    public void Spawners_answer_near_calls_one_zombie_after_the_other()
    {
        var o = new SceneObject("spawner") { Position = new(10, 0, 0) };
        var spawner = o.Add<ZombieSpawnObj>();
        spawner.tm_SpawnPoint = [.. Enumerable.Range(0, 3).Select(i => new SceneObject("point", o) { Position = new(10 + i, 0, 0) })];
        (spawner.SpawnZombieNum, spawner.SpawnDelay) = ([2, 2, 2], 0.1f);
        Assert.True(spawner.GetSpawn(new(7, 0, 0), 3));
        Assert.False(spawner.GetSpawn(new(6.9f, 0, 0), 3));
        Assert.False(spawner.GetSpawn(new(10, 1.5f, 0), 3));
        var others = Enumerable.Repeat(New(-15), 100 - Game.ZombieList.Count).ToArray();
        Game.ZombieList.AddRange(others);
        while (Game.ZombieList.Count > 100) Game.ZombieList.RemoveAt(0);
        Assert.True(spawner.GetSpawn(new(10, 0, 0), 3));
        Game.ZombieList.Add(others[0]);
        Assert.False(spawner.GetSpawn(new(10, 0, 0), 3));
        Game.ZombieList.Clear();
        spawner.Once = true;
        spawner.Spawn();
        arena.Seconds(0.05f);
        Assert.Equal([10], Game.ZombieList.Select(z => z.Tm.Position.X));
        arena.Seconds(0.2f);
        Assert.Equal([10, 11, 12], Game.ZombieList.Select(z => z.Tm.Position.X));
        spawner.Spawn();
        Assert.Equal(3, Game.ZombieList.Count);
    }

    [Fact]
    public void A_group_is_everyone_awake_between_its_edges()
    {
        var o = new SceneObject("group") { Position = new(10, 0, 0) };
        UnitZombie[] zombies = [New(8), New(12), New(12.1f), New(10), New(10, 1.5f, _ => { }), New(11)];
        zombies[3].MainState = UNITACTION.sleep;
        zombies[5].DamageKill();
        var group = o.Add<ZombieGroup>();
        group.Area = new(-2, 2);
        group.Area_Update();
        var show = new Info_ShowInfo { Length = 1 };
        group.PutShow(show);
        Assert.Equal([true, true, false, false, false, false], zombies.Select(z => z.sc_ShowPlay!.ShowData == show));
        arena.Seconds(0.5f);
        group.PutShow(show);
        Assert.Equal(0, zombies[0].sc_ShowPlay!.PlayTime);
    }

    /// <summary>He came again somewhere else while the others still waited.</summary>
    [Fact]
    public void Who_fell_in_an_ambush_is_no_part_of_it_any_more()
    {
        Trigger_Ready ambush;
        using (World.Build())
        {
            ambush = new SceneObject("ambush").Add<Trigger_Ready>();
            ambush.tm_SpawnPoint = [At(8, 0), At(9, 0)];
            ambush.SpawnZombieNum = [2, 2];
            ambush.SpawnZombie_StartShow = ambush.SpawnZombie_PlaySpawn = [new() { Length = 9 }, new() { Length = 9 }];
        }
        UnitZombie first = ambush.SpawnZombie[0], second = ambush.SpawnZombie[1];
        Hurt(first, 100_000);
        arena.Frames(2);
        first.Object.On = false;
        first.Object.On = true;
        arena.Frames(2);
        Assert.Equal([second], ambush.SpawnZombie);
        ambush.Object.On = false;
        Assert.Equal((true, false), (first.Object.On, second.Object.On));
    }
}
