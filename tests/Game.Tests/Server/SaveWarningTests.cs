using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>A folder in a file's place can't be written by anybody, whatever his rights; the device that is always full stands for a full disk.</summary>
public sealed class SaveWarningTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static string Shown => World.First<SaveWarning>() is { img_Line.Object.Active: true } warning ? warning.Label_Text.Text : "";

    /// <summary>The disk is tried again by the machine's time.</summary>
    static void UntilNoWarning()
    {
        for (int tries = 0; Shown != "" && tries < 600; tries++)
        {
            Thread.Sleep(100);
            GameRun.Run(0.05f);
        }
        Assert.Equal("", Shown);
    }

    [Fact]
    public void A_full_disk_is_told_for_as_long_as_it_is_full_and_loses_nothing()
    {
        if (!OperatingSystem.IsLinux()) return;
        GameRun.LogIn();
        string full = Path.Combine(game.Folder, "Nightward2/BaseInfo.dat.new");
        File.CreateSymbolicLink(full, "/dev/full");
        Wallet.Grant(EnumList.ETC_ITEMTYPE.Cash, 4321);
        GameRun.Run(12);
        Assert.Equal(StartText.Find("DiskFull"), Shown);

        File.Delete(full);
        UntilNoWarning();
        Assert.Contains("/4321/", File.ReadAllText(Path.Combine(game.Folder, "Nightward2/BaseInfo.dat")));
    }

    [Theory]
    [InlineData("journal")]
    [InlineData("Service/service.db")]
    public void A_folder_that_cannot_be_written_holds_the_start_until_it_can(string file)
    {
        GameRun.LogIn();
        Wallet.Grant(EnumList.ETC_ITEMTYPE.Cash, 4321);
        game.Quit();
        string path = Path.Combine(game.Folder, file);
        File.Move(path, path + ".away");
        Directory.CreateDirectory(path);

        game.Start();
        GameRun.Run(10);
        Assert.Equal(StartText.Find("DiskReadOnly", 0), Shown);
        Assert.False(World.First<Loading>() is { go_Warring_Service.Active: true });

        Directory.Delete(path);
        File.Move(path + ".away", path);
        UntilNoWarning();
        GameRun.WaitForMenu();
        Assert.Equal(4321, Wallet.Held(EnumList.ETC_ITEMTYPE.Cash));
    }

    [Fact]
    public void A_refusal_is_told_with_its_code()
    {
        Line line = GameRun.Wire();
        GameRun.LogIn();
        line.Refuses = columns => columns.Contains("BaseInfo") ? 400 : null;
        Wallet.Grant(EnumList.ETC_ITEMTYPE.Cash, 1);
        GameRun.Run(2);
        Assert.Contains("400", Shown);

        line.Refuses = _ => null;
        GameRun.Until(() => Shown == "", 25, "the end of the warning");
    }
}
