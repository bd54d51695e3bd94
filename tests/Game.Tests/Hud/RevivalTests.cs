using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class RevivalTests : TheDead
{
    /// <summary>When his protection ends, nobody can strike him yet.</summary>
    [Fact]
    public void Light_falls_on_him_and_whoever_stood_over_him_makes_room()
    {
        PoolManager.Instance.Create_ObjectPool_Prefab("fx_PlayerSpawn", new("light"), 1);
        var light = PoolManager.Instance.PoolDic["fx_PlayerSpawn"].PoolList[0];
        UnitZombie[] crowd = [New(-0.4f), New(0.5f), New(0.8f)];
        arena.Frames(2);
        arena.Gunner.DamageKill();
        arena.Frames(2);
        new SceneObject("window").Add<YouDie>().OnResurrection(0);
        Assert.Equal((true, arena.Place), (light.On, light.Position));
        arena.Until(() => !arena.Gunner.bResurrection_NoDamage);
        Assert.All(crowd, zombie => Assert.True(zombie.GetDist(0) > 1.2f, $"{zombie.UnitPos.X}"));
    }

    [Fact]
    public void Who_fell_under_something_low_ducks_there()
    {
        Arena.Box(-1, 0.3f, 1, 1);
        arena.Gunner.DamageKill();
        arena.Frames(2);
        new SceneObject("window").Add<YouDie>().OnResurrection(0);
        Assert.Equal(EnumList.UNITACTION.sit_idle, arena.State);
    }

    [Fact]
    public void Killed_in_a_leap_over_a_hole_he_rises_beside_it()
    {
        Arena.Floor(50, 60);
        Arena.Floor(60.6f, 70);
        arena.Gunner.SetUnitPos(new(60.2f, 0.5f, 0));
        arena.Gunner.Tm.Position = arena.Gunner.UnitPos;
        arena.Gunner.DamageKill();
        arena.Frames(2);
        new SceneObject("window").Add<YouDie>().OnResurrection(0);
        arena.Seconds(2);
        Assert.Equal((EnumList.UNITACTION.idle, 0f), (arena.State, arena.Place.Y));
    }
}
