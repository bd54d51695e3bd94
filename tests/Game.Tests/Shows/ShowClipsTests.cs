using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>A show that asks for a clip which its player lacks is told when content is read, with its line.</summary>
public sealed class ShowClipsTests : WorldTest
{
    readonly string shipped = Content.Folder;
    readonly List<string> told = [];

    public ShowClipsTests()
    {
        Content.Forget();
        Log.Written = told.Add;
    }

    /// <summary>The players are bodies, or clips of things; all of them play the same show.</summary>
    [Theory]
    [InlineData("zombie_019 zombie_002", "ani attack01", "")]
    [InlineData("zombie_019 zombie_002", "ani atack01", "\"zombie_019\" has no clip \"atack01\" (attack01?)")]
    [InlineData("gunner zombie_002", "ani hammer01", "\"zombie_002\" has no clip \"hammer01\"")]
    [InlineData("gunner", "ani attack_gun00 Layer=on", "")]
    [InlineData("gunner", "ani attack_gun00", "the clip \"attack_gun00\" of \"gunner\" is for the upper body: write Layer=on")]
    [InlineData("barricade", "ani hit", "")]
    [InlineData("barricade", "ani hitt", "\"clips/barricade\" has no clip \"hitt\" (hit?)")]
    [InlineData("barricade", "ani scene_yawnn gunner", "\"gunner\" has no clip \"scene_yawnn\" (scene_yawn?)")]
    [InlineData("barricade", "next test/second", "\"clips/barricade\" has no clip \"opened\" (open?)", 5)]
    public void A_template_tells_of_it(string players, string step, string mistake, int line = 3)
    {
        string folder = Directory.CreateTempSubdirectory("content").FullName;
        try
        {
            foreach (string file in new[] { "figures", "clips" }.SelectMany(kind => Directory.GetFiles(Content.PathOf(kind))))
            {
                string copy = Path.Combine(folder, Path.GetRelativePath(shipped, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            Content.Folder = folder;
            Directory.CreateDirectory(Path.Combine(folder, "shows"));
            File.WriteAllLines(Path.Combine(folder, "shows", "test.show"), ["# a table", "show first 1", "  0 " + step, "show second 1", "  0 ani opened"]);
            string[] names = players.Split(' ');
            Directory.CreateDirectory(Path.Combine(folder, "templates"));
            File.WriteAllText(Path.Combine(folder, "templates", "scene.xml"),
                $"<ct_Director ShowPlayList=\"{players}\" ShowInfoList=\"{string.Join(' ', names.Select(_ => "shows/test/first"))}\">{string.Concat(names.Select(Player))}</ct_Director>");
            Assert.NotNull(Content.Template("templates/scene"));
            if (mistake == "") Assert.Empty(told);
            else Assert.StartsWith($"error: content/shows/test.show:{line}: {mistake}", Assert.Single(told));
        }
        finally
        {
            Content.Folder = shipped;
            Directory.Delete(folder, true);
        }
    }

    static string Player(string name) => Content.Exists($"figures/{name}.figure")
        ? $"<Figure name=\"{name}\" body=\"{name}\"><With.FigureAnimator /><With.UnitAnimation /><With.ShowPlay AnimationType=\"Humanoid\" Ani_Humanoid=\"{name}\" /></Figure>"
        : $"<ClipPlayer name=\"{name}\" Clips=\"{name}\"><With.ShowPlay AnimationType=\"Legacy\" Ani_Legacy=\"{name}\" /></ClipPlayer>";

    /// <summary>There the kinds that come are known, and what stands where.</summary>
    [Theory]
    [InlineData("zombie 20 @0 kind=2 show=gunner/hammer01", "\"zombie_002\" has no clip \"hammer01\"")]
    [InlineData("spawner 20 @0 points=21:0,22:2 show=gunner/kick01", "\"zombie_000_00\" has no clip \"kick01\"")]
    [InlineData("ambush 20 22 @0 points=21:2 wait=zombie/wait01 attack=gunner/kick01", "\"zombie_002\" has no clip \"kick01\"")]
    [InlineData("door 20 @0 Barricade hit=things/steel_hit", "\"clips/barricade\" has no clip \"steel_hit\"")]
    [InlineData("show 20 22 @0 show=zombie/lunge01", "\"gunner\" has no clip \"lunge01\"")]
    [InlineData("show 20 22 @0 show=zombie/lunge01 who=Zombie", null)]
    public void A_stage_tells_of_it(string line, string? mistake)
    {
        Stages.Check("Test", ["width 0.5 40.5", "start 2 @0", "end 36 39 @0", "floor -4 44 @0", line]);
        var errors = told.Where(l => l.StartsWith("error: ", StringComparison.Ordinal));
        if (mistake is null) Assert.Empty(errors);
        else Assert.Contains(mistake, Assert.Single(errors));
    }

    [Fact]
    public void An_attack_is_looked_at_as_well()
    {
        var zombie = Content.Template("templates/Prefab/Chr/Zombie_002")!.Get<UnitZombie>()!;
        zombie.AttackType = [new() { Show_Main = Steps.Read("0 ani atack01") }];
        ShowClips.Check(zombie);
        Assert.Equal("error: content/test.show:2: \"zombie_002\" has no clip \"atack01\" (attack01?)", told[^1]);
    }

    public override void Dispose()
    {
        Log.Written = null;
        Content.Forget();
        base.Dispose();
    }
}
