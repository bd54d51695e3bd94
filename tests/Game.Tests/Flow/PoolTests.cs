using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class PoolTests : FlowTest
{
    readonly PoolManager pools;

    public PoolTests() => pools = new SceneObject("1_ObjectPool").Add<PoolManager>();

    SceneObject? Ask(string name, float x = 0) => pools.Show_ObjectPool_Go(name, new Vector3(x, 0, 0));

    [Fact]
    public void Copies_are_lent_in_turn_and_the_latest_one_is_taken_back_when_all_are_busy()
    {
        pools.Create_ObjectPool_Prefab("spark", new SceneObject("spark"), 2);
        SceneObject first = Ask("spark", 1)!, second = Ask("spark", 2)!;
        Assert.Equal(("spark_0", "spark_1"), (first.Name, second.Name));
        Assert.Same(second, Ask("spark", 3));
        Assert.Equal(3, second.Position.X);
        first.On = false;
        Assert.Same(first, Ask("spark", 4));

        var zombie = new SceneObject("zombie");
        second.On = false;
        pools.Show_ObjectPool_Link("spark", zombie);
        Assert.Same(zombie, second.Parent);
        pools.HideAll();
        Assert.All([first, second], copy => Assert.True(!copy.On && copy.Parent == pools.Object && copy.LocalPosition == default));
        first.Destroy();
        Assert.Same(second, Ask("spark"));
    }

    [Fact]
    public void A_stage_brings_pools_of_its_own()
    {
        Assert.Null(Ask("Zombie_007"));
        var stage = new SceneObject("stage").Add<PoolManager_Sub>();
        Run(0.05f);
        var pool = new ObjectPool();
        pool.Add(new SceneObject("Zombie_007_0") { On = false });
        stage.PoolName.Add("Zombie_007");
        stage.PoolObj.Add(pool);
        Assert.Equal("Zombie_007_0", Ask("Zombie_007")!.Name);
        Assert.Null(Ask("Zombie_008"));
        stage.Object.Destroy();
        Assert.Null(Ask("Zombie_007"));
    }

    [Fact]
    public void The_fixed_list_is_made_one_pool_a_frame()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        Content.Forget();
        pools.Init_Pool();
        Assert.Equal((65, 894), (pools.CreateName.Count, pools.TotalCount));
        int frames = 0;
        float made = 0;
        while (!pools.CreateEnd_FilePath())
        {
            frames++;
            Assert.True(pools.GetCreateStage_Percent() > made);
            made = pools.GetCreateStage_Percent();
        }
        Assert.Equal((65, 1f), (frames, made));
        Assert.Null(Log.FirstError);
        Assert.All(pools.PoolDic, pool =>
        {
            Assert.NotEmpty(pool.Value.PoolList);
            if (pool.Value.PoolList[0].Get<Effect>() is { } effect) Assert.True(Content.Exists($"effects/{effect.Recipe}.effect"), effect.Recipe);
        });
    }
}
