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

    public static TheoryData<string> Files =>
        [.. Directory.GetFiles(Content.PathOf("shows"), "*.show", SearchOption.AllDirectories).Select(f => Path.ChangeExtension(Path.GetRelativePath(Content.Folder, f), null).Replace('\\', '/'))];

    [Theory, MemberData(nameof(Files))]
    public void EveryShowCanBeRead(string path)
    {
        Assert.NotNull(Content.Asset<DataAsset>(path));
        Assert.Null(Log.FirstError);
    }

    [Fact]
    public void ATableTakesOverAnotherAndItsShowsHaveNames()
    {
        var table = Content.Asset<Info_ShowConnect>("shows/gunner")!;
        Assert.Equal(table.ConnectName.Count, table.ConnectName.Distinct().Count());
        var run = Content.Asset<Info_ShowInfo>("shows/gunner/run01")!;
        Assert.Same(Content.Asset<Info_ShowConnect>("shows/people")!.ShowFile[table.ConnectName.IndexOf("run01")], run);
        var down = Content.Asset<Info_ShowInfo>("shows/gunner/down01")!;
        Assert.Equal((EnumList.SHOWPCENTKEY.Pc_MainChange, 1.3f), (down.PcEventKey[0].EventKey, down.PcEventKey[0].StartTime));
        Assert.Null(Content.Asset<Info_ShowInfo>("shows/gunner/none"));
    }
}
