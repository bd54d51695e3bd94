using Nightward.Engine;

namespace Nightward.Game.Tests;

public class ChallengeTests : TheDead
{
    Ingame_ChallengeSpawn Waves(params int[] kinds)
    {
        (Data_Manager.Instance.ChallengeRound, Data_Manager.Instance.ChallengeType) = (0, 1);
        using var building = World.Build();
        var o = new SceneObject("waves");
        var waves = o.Add<Ingame_ChallengeSpawn>();
        waves.Spawn_ZombieNum = [new() { SpawnNum = kinds }];
        waves.SpawnPoint = [new SceneObject("a", o), new SceneObject("b", o)];
        waves.sc_PoolManger_Sub = new SceneObject("pools", o).Add<PoolManager_Sub>();
        return waves;
    }

    /// <summary>The common kinds stand in the game's own pools.</summary>
    [Fact]
    public void A_hundred_zombies_are_made_before_play()
    {
        var pools = Waves(5, 0, 7).sc_PoolManger_Sub!;
        arena.Frames(1);
        Assert.Equal(["Zombie_005", "Zombie_007"], pools.PoolName);
        Assert.Equal([34, 33], pools.PoolObj.Select(p => p.PoolList.Count));
    }

    [Fact]
    public void A_round_that_the_room_does_not_know_is_never_won()
    {
        Data_Manager.Instance.Info_QuestChallenge = [new(), new()];
        Waves(0);
        Data_Manager.Instance.ChallengeRound = 1;
        arena.Seconds(1);
        Assert.Equal((true, null), (Game.isGamePlay(), Log.FirstError));
    }

    [Fact]
    public void The_round_is_won_when_the_last_one_falls()
    {
        Data_Manager.Instance.Info_QuestChallenge = [new()];
        var waves = Waves(0);
        arena.Frames(2);
        waves.SpawnCount = 0;
        arena.Seconds(1);
        Assert.True(Game.isGamePlay(), "nobody has come yet");
        var last = New(5);
        arena.Frames(2);
        last.Object.On = false;
        Game.ZombieList.Clear();
        arena.Frames(2);
        Assert.Null(Log.FirstError);
        Assert.Equal((false, 100, 0), (Game.isGamePlay(), Data_Manager.Instance.ChallengeValue[1], csKey.GetInt(csKey.PP_COMPLETE_STATE)));
    }

    /// <summary>A heavy one takes two seconds to fall, and the time may be out by then.</summary>
    [Fact]
    public void Who_is_still_falling_fell_in_time()
    {
        Data_Manager.Instance.Info_QuestChallenge = [new()];
        var waves = Waves(0);
        arena.Frames(2);
        waves.SpawnCount = 0;
        var last = New(5);
        arena.Frames(2);
        Assert.True(Game.isGamePlay(), "he still stands");
        last.DamageKill();
        arena.Frames(2);
        Assert.Contains(last, Game.ZombieList);
        Assert.Equal((false, 100), (Game.isGamePlay(), Data_Manager.Instance.ChallengeValue[1]));
    }
}
