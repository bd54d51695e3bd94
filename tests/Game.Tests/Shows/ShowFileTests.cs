using Nightward.Engine;

namespace Nightward.Game.Tests;

public class ShowFileTests
{
    public ShowFileTests()
    {
        Log.Clear();
        Content.AddTypes(typeof(Manager).Assembly);
        ShowFile.Install();
    }

    static IEnumerable<string> Paths =>
        Directory.GetFiles(Content.PathOf("shows"), "*.show", SearchOption.AllDirectories).Select(f => Path.ChangeExtension(Path.GetRelativePath(Content.Folder, f), null).Replace('\\', '/'));

    public static TheoryData<string> Files => [.. Paths];

    [Theory, MemberData(nameof(Files))]
    public void Every_show_can_be_read(string path)
    {
        Assert.NotNull(Content.Asset<DataAsset>(path));
        Assert.Null(Log.FirstError);
    }

    [Fact]
    public void A_table_takes_over_another_and_its_shows_have_names()
    {
        var table = Content.Asset<Info_ShowConnect>("shows/gunner")!;
        Assert.Equal(table.ConnectName.Count, table.ConnectName.Distinct().Count());
        var run = Content.Asset<Info_ShowInfo>("shows/gunner/run01")!;
        Assert.Same(Content.Asset<Info_ShowConnect>("shows/people")!.ShowFile[table.ConnectName.IndexOf("run01")], run);
        var down = Content.Asset<Info_ShowInfo>("shows/gunner/down01")!;
        Assert.Equal((EnumList.SHOWPCENTKEY.Pc_MainChange, 0.7f), (down.PcEventKey[0].EventKey, down.PcEventKey[0].StartTime));
        Assert.Null(Content.Asset<Info_ShowInfo>("shows/gunner/none"));
        // one show of a table plays another
        Assert.Same(Content.Asset<Info_ShowInfo>("shows/krill/enter01"), Content.Asset<Info_ShowInfo>("shows/krill/board01")!.NextShow[0].Info_Show);
    }

    /// <summary>Whatever a show says has a text in all languages, and the effects that it asks for exist.</summary>
    [Fact]
    public void Every_line_and_effect_of_a_show_exists()
    {
        var talk = Charts.Rows("Talk");
        var missing = new List<string>();
        foreach (string path in Paths)
            foreach (var (name, show) in ShowsOf(path))
            {
                var said = show.EventKey.Where(s => s.EventKey == EnumList.SHOWEVENTKEY.Speech).Select(s => s.Value1)
                    .Concat(show.PcEventKey.Where(s => s.EventKey == EnumList.SHOWPCENTKEY.Pc_Speech).Select(s => s.Value))
                    .Concat(show.ZombieEventKey.Where(s => s.EventKey == EnumList.SHOWZOMBIEEVENTKEY.Zombie_Speech).Select(s => s.Value))
                    .Concat(show.NpcEventKey.Where(s => s.EventKey == EnumList.SHOWNPCEVENTKEY.Npc_Speech).Select(s => s.Value));
                foreach (int line in said)
                    if (line < 2 || Languages.All.Any(l => talk[line - 2].GetValueOrDefault(l.Column, "") == "")) missing.Add($"{path} {name}: line {line}");
                foreach (var fx in show.Fx.Where(f => f.SpawnType == ShowData_Fx.TYPE.ObjectPool))
                    if (!Content.Exists($"effects/{fx.Fx}.effect") && !Directory.EnumerateFiles(Content.PathOf("templates"), fx.Fx + ".xml", SearchOption.AllDirectories).Any()) missing.Add($"{path} {name}: effect {fx.Fx}");
            }
        Assert.Empty(missing);
    }

    static IEnumerable<(string Name, Info_ShowInfo Show)> ShowsOf(string path) =>
        Content.Asset<DataAsset>(path) is Info_ShowConnect table ? table.ConnectName.Zip(table.ShowFile) : [("", Content.Asset<Info_ShowInfo>(path)!)];

    [Theory]
    [InlineData("  0 dance slowly", "dance")]
    [InlineData("  soon say 12", "soon")]
    [InlineData("  0 say", "line of talk")]
    [InlineData("  0 sound Whisper", "Whisper")]
    [InlineData("  0 fx fx_land Bone=Tail", "Tail")]
    [InlineData("  0 ani idle01 Speed=2", "Speed")]
    [InlineData("  0 next people/limbo", "people/limbo")]
    public void A_mistake_is_named_with_its_file_and_line(string step, string named)
    {
        string folder = Directory.CreateTempSubdirectory("content").FullName, shipped = Content.Folder;
        var lines = new List<string>();
        Log.Written = lines.Add;
        try
        {
            Directory.CreateDirectory(Path.Combine(folder, "shows"));
            File.WriteAllLines(Path.Combine(folder, "shows", "bad.show"), ["# a table", "show first 1", step]);
            Content.Folder = folder;
            Content.Forget();
            Assert.Null(Content.Asset<DataAsset>("shows/bad"));
            Assert.Contains(lines, l => l.Contains("shows/bad.show:3: ") && l.Contains(named));
        }
        finally
        {
            Log.Written = null;
            Content.Folder = shipped;
            Content.Forget();
            Directory.Delete(folder, true);
        }
    }

    [Fact]
    public void A_step_without_an_end_outlasts_its_show_wherever_the_length_stands()
    {
        var lines = StageLine.Read("late.show", ["0 event Heal", "length 4 loop"], []);
        var show = ShowFile.ReadShow(lines);
        Assert.Equal((4, true), (show.Length, show.Loop));
        Assert.True(show.EventKey[0].EndTime > 4);
    }

    [Fact]
    public void Steps_can_be_put_in_the_order_of_their_times()
    {
        var show = Steps.Read("0.9 event Heal;0.2 event Heal;0.25 fx a;0.21 fx b;2 pool a;1 pool b;0.5 event Heal");
        var small = new Info_MainStateConnect { EventKey = [.. show.EventKey], SpawnObjetPoolList = [.. show.SpawnObjetPoolList] };
        show.Sort();
        small.Sort();
        Assert.Equal([0.2f, 0.5f, 0.9f, 1, 2, 0.21f, 0.25f],
            show.EventKey.Concat<ShowStep>(show.SpawnObjetPoolList).Concat(show.Fx).Select(step => step.StartTime));
        Assert.Equal(show.EventKey, small.EventKey);
        Assert.Equal(show.SpawnObjetPoolList, small.SpawnObjetPoolList);
    }
}
