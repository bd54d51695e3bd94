using System.Runtime.InteropServices;

namespace Nightward.Service.Tests;

/// <summary>What only the service inside the game has: authored rankers, and a store that is the player's own.</summary>
public class EmbeddedTests
{
    [Fact]
    public void Every_authored_ranker_can_be_found_and_looked_at()
    {
        using Home home = new Home(Carrier.Embedded).SignUp();
        foreach (var ranker in home.Service.GetTopRanks("stage", 100).Rows())
        {
            string account = home.Service.FindAccount(ranker.Cell("nickname")!).Rows()[0].Cell("inDate")!;
            Assert.Equal("409", home.Service.CreateNickname(ranker.Cell("nickname")!).StatusCode);
            var row = Assert.Single(home.Service.ReadPublicRows("Rank_Stage_0", account).Rows());
            Assert.Equal(ranker.Cell("score", "N"), row.Cell("Score", "N"));
            Assert.Equal(5, row.Cell("Stat")!.Split('/').Length);
            foreach (string place in new[] { "gun0", "gun1", "hammer", "hat", "body", "pants", "etc" })
                Assert.True(row.Cell(place)!.Split('/').Select(int.Parse).Count() is 1 or 30);
        }
    }

    [Fact]
    public void A_damaged_store_is_kept_aside_and_a_new_one_begun()
    {
        using Home home = new Home(Carrier.Embedded).SignUp();
        home.Service.Dispose();
        string file = Path.Combine(home.Folder, "service.db");
        File.WriteAllText(file, "no store at all, but long enough to look at");
        Assert.True(home.Service.Start().Success);
        Assert.Equal("404", home.Service.LoginCustom("guest", "secret", "").StatusCode);
        Assert.StartsWith("no store", File.ReadAllText(home.Service.DamagedCopy!));
    }

    /// <summary>A folder in the place of its journal lets nothing be written, as a full disk.</summary>
    [Fact]
    public void A_store_whose_beginning_was_broken_off_is_begun_anew()
    {
        using var data = new TemporaryContent();
        string journal = Directory.CreateDirectory(Path.Combine(data.Folder, "service.db.new-journal")).FullName;
        using var service = new EmbeddedService(data.Folder, Home.Content);
        for (int time = 0; time < 2; time++) Assert.False(service.Start().Success);
        Directory.Delete(journal);
        Assert.Equal((true, null), (service.Start().Success, service.DamagedCopy));
    }

    [Fact]
    public void A_store_begins_on_a_disk_without_shared_memory()
    {
        using var data = new TemporaryContent();
        nint usual = FindDisk(null);
        Assert.Equal(0, UseDisk(FindDisk("unix-dotfile"), 1));
        try
        {
            using var service = new EmbeddedService(data.Folder, Home.Content);
            Assert.Equal((true, null), (service.Start().Success, service.DamagedCopy));
        }
        finally
        {
            UseDisk(usual, 1);
        }
    }

    [Fact]
    public void A_store_of_an_earlier_version_keeps_its_accounts_and_claims()
    {
        using Home home = new Home(Carrier.Embedded).SignUp("other");
        home.Service.CreateNickname("Ben");
        home.SignUp();
        string claimed = home.Service.Posts()[0].Cell("inDate")!;
        home.Service.ReceivePost(claimed, "a");
        home.Service.InsertLog("Error", new Columns { { "Error", "a" } });
        home.Service.Dispose();
        home.InStore("""
            alter table claims drop column claim; drop table identities; drop index looks; alter table accounts drop column look;
            drop trigger log_came; drop trigger log_went; drop table log_sizes;
            """);
        Assert.True(home.Service.Start().Success && home.Service.LoginWithToken().Success);
        Assert.Equal(["404", "200"], new[] { claimed, home.Service.Posts()[0].Cell("inDate")! }.Select(post => home.Service.ReceivePost(post, "a").StatusCode));
        Assert.Equal("409", home.Service.CreateNickname("\u0412en").StatusCode);
        Assert.Equal(113L * 2, home.InStore("select sum(bytes) from log_sizes"));
    }

    [Fact]
    public void A_store_that_cannot_be_opened_says_why()
    {
        using var folder = new TemporaryContent { ["service.db/in the way"] = "" };
        using var service = new EmbeddedService(folder.Folder, Home.Content);
        Assert.Equal(("503", StoreFault.ReadOnly), (service.Start().StatusCode, service.StoreFault));
        Directory.Delete(Path.Combine(folder.Folder, "service.db"), true);
        Assert.Equal(("200", StoreFault.None), (service.Start().StatusCode, service.StoreFault));
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_vfs_find")]
    static extern nint FindDisk(string? name);

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_vfs_register")]
    static extern int UseDisk(nint disk, int always);
}
