using System.Numerics;
using System.Text.RegularExpressions;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed partial class PoolTests : FlowTest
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
    public void A_copy_that_hung_on_somebody_is_free_of_him_when_it_is_lent_anew()
    {
        pools.Create_ObjectPool_Prefab("spark", new SceneObject("spark"), 1);
        var zombie = new SceneObject("zombie") { LocalScale = new(2) };
        pools.Show_ObjectPool_Link("spark", zombie);
        foreach (bool over in new[] { true, false })
        {
            var spark = pools.PoolDic["spark"].PoolList[0];
            spark.SetParent(zombie);
            spark.On = !over;
            zombie.On = false;
            Assert.Same(spark, Ask("spark", 3));
            zombie.Position += Vector3.UnitX;
            Assert.Equal((true, new Vector3(3, 0, 0), Vector3.One), (spark.Active, spark.Position, spark.Scale));
        }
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
    public void A_stages_copies_come_when_those_of_the_game_are_all_out()
    {
        pools.Create_ObjectPool_Prefab("Zombie_002", new SceneObject("Zombie_002"), 1);
        var stage = new SceneObject("stage").Add<PoolManager_Sub>();
        stage.PoolName.Add("Zombie_002");
        stage.PoolObj.Add(new ObjectPool { PoolList = { new SceneObject("own") { On = false } } });
        Assert.Equal(("Zombie_002_0", "own"), (Ask("Zombie_002")!.Name, Ask("Zombie_002")!.Name));
    }

    [Fact]
    public void The_fixed_list_is_made_one_pool_a_frame()
    {
        Session.UseContent();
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

    /// <summary>A name that no pool has shows nothing in play, and nobody hears of it.</summary>
    [Fact]
    public void Everything_that_code_or_content_asks_for_has_a_pool()
    {
        pools.Object.Destroy();
        Session.UseContent();
        var all = Content.Template("templates/Pools")!.Copy().Get<PoolManager>()!;
        while (!all.CreateEnd_FilePath() || !all.CreateEnd_Prefab()) { }

        string root = Path.GetDirectoryName(Path.GetFullPath(Content.Folder))!;
        var names = new SortedSet<string>();
        foreach (string file in Files("src/Game", "*.cs"))
            foreach (Match call in AskedInCode().Matches(File.ReadAllText(file))) names.Add(call.Groups["name"].Value);
        foreach (string file in Files("content", "*.*"))
        {
            if (Path.GetExtension(file) is not (".xml" or ".show" or ".stage" or ".clip" or ".moves" or ".theme")) continue;
            string text = File.ReadAllText(file);
            foreach (Match name in AskedInContent().Matches(text)) names.Add(name.Groups["name"].Value);
            foreach (Match call in CalledByShow().Matches(text))
            {
                int kind = call.Groups["kind"].Success ? int.Parse(call.Groups["kind"].Value) : 0;
                names.Add(call.Groups["key"].Value == "ZombieSpawn" ? Info.GetZombieName(kind) : Info.GetGreenName(kind));
            }
        }
        Assert.True(names.Count > 50, $"only {names.Count} names were found");
        Assert.Equal("", string.Join(' ', names.Where(name => all.PoolDic.GetValueOrDefault(name) is not { HasFree: true })));

        IEnumerable<string> Files(string folder, string pattern) => Directory.EnumerateFiles(Path.Combine(root, folder), pattern, SearchOption.AllDirectories)
            .Where(f => !f.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"));
    }

    [GeneratedRegex("""(?<!\$)"(?<name>(?:fx_|ItemCube_|BulletCube_|SkillMesh_|Create_ladder_)[^"{* ]+)"|Show_ObjectPool\w*(?:<\w+>)?\("(?<name>[^"]+)(?=")""")]
    private static partial Regex AskedInCode();

    /// <summary>Effects, what an attack throws, and what the steps of a show name. Fields and templates
    /// that are no pool look like effects, but stand before "=" or after "/".</summary>
    [GeneratedRegex("""(?<![\w/])(?<name>fx_(?!ui_)[\w#]+)(?![\w#]*=)|\bShot="(?<name>[^"]+)"|^\s*[\d.]+\s+(?:fx|pool)\s+(?<name>[\w#]+)(?!\S|.*PfLoad)""", RegexOptions.Multiline)]
    private static partial Regex AskedInContent();

    [GeneratedRegex(@"\bevent\s+(?<key>ZombieSpawn|GreenSpawn)\b(?:.*\bValue1=(?<kind>\d+))?")]
    private static partial Regex CalledByShow();
}
