namespace Nightward.Service.Tests;

/// <summary>The sheets that an operator edits under a running server.</summary>
public class OperatorTests
{
    const string PostColumns = "post,to,sent,days,content,item,count\n", GoodPost = "gift,,2024-05-01,7,For you,4,10\n";

    [Fact]
    public void A_running_server_takes_posts_settings_access_and_charts()
    {
        using var home = new Home(Carrier.Http);
        IGameService kim = home.Player("Kim"), lee = home.Player("Lee");
        string account = kim.FindAccount("Kim").Rows()[0].Cell("inDate")!;
        string? Access(IGameService game) =>
            game.InsertRow("AccessInfo", new Columns { { "Type", 0 } }).Success ? game.ReadRows("AccessInfo").Rows()[0].Cell("Type", "N") : null;
        string? Chat() => kim.GetCharts().Body.GetProperty("charts").GetProperty("Active").GetProperty("rows")[0].Cell("Active");
        void Write(string sheet, string text) => File.WriteAllText(Path.Combine(home.Folder, "sheets", sheet), text);
        Assert.Equal(("0", "1"), (Access(kim), Chat()));

        Write("posts.csv", $"{PostColumns}sorry,{account},2024-05-01,7,For you,4,10\n");
        Write("settings.csv", "name,value\nversion,2.0.0\ntype,2\nstatus,1\n");
        Write("access.csv", $"account,type\n{account},1\n");
        Write("charts/Active.csv", File.ReadAllText(Path.Combine(Home.Content, "charts", "Active.csv")));
        Home.Until(() => kim.Posts() is [_] && kim.GetLatestVersion().Member("version") == "2.0.0" && Access(kim) == "1" && Chat() == "0");
        Assert.Equal(1, kim.GetStatus().Body.GetProperty("serverStatus").GetInt32());
        Assert.Equal(("0", 0, "404"), (Access(lee), lee.Posts().Length, lee.ReceivePost("sorry", "a").StatusCode));
        Assert.Equal(["200", "404"], new[] { "a", "b" }.Select(claim => kim.ReceivePost("sorry", claim).StatusCode));

        File.Delete(Path.Combine(home.Folder, "sheets", "charts", "Active.csv"));
        Home.Until(() => Chat() == "1");
    }

    [Fact]
    public void Whoever_is_shut_out_is_gone_until_the_operator_takes_it_back()
    {
        using var home = new Home(Carrier.Http);
        IGameService cheat = home.Player("Cheat"), kim = home.Player("Kim");
        foreach ((IGameService game, int score) in new[] { (cheat, 99999), (kim, 10) })
            Assert.True(game.InsertRow("Rank_Stage_0", new Columns { { "Score", score } }).Success && Listener.Join(game).Success);
        string account = cheat.FindAccount("Cheat").Rows()[0].Cell("inDate")!;
        var heard = new Listener();
        void Access(string rows)
        {
            File.WriteAllText(Path.Combine(home.Folder, "sheets", "access.csv"), "account,type\n" + rows);
            home.Server.TakeSheets();
            home.Now += TimeSpan.FromSeconds(6);
        }
        string Ranks() => string.Join(' ', kim.GetTopRanks("stage", 100).Rows().Select(r => r.Cell("nickname")));

        Access(account + ",3\n");
        heard.Await(kim, "left Cheat");
        Assert.Equal(("Kim", "1"), (Ranks(), kim.GetOwnRank("stage").Rows()[0].Cell("rank", "N")));
        Assert.Equal(("401", "401"), (cheat.ReadRows("Past").StatusCode, cheat.LoginWithToken().StatusCode));
        ServiceResult login = cheat.LoginFederated(StandInIdentities.TokenOf("Cheat"), "games", "");
        Assert.Equal(("403", ServiceResult.ShutOut), (login.StatusCode, login.Member("reason")));

        Access("");
        Assert.Equal(("200", "Cheat Kim"), (cheat.LoginWithToken().StatusCode, Ranks()));
    }

    [Theory]
    [InlineData("posts.csv", PostColumns + GoodPost + "b,,,,Text,4,10\n", 3)]
    [InlineData("posts.csv", PostColumns + GoodPost + "\nb,,,7,Text,4,-500\n", 4)]
    [InlineData("posts.csv", PostColumns + "b,,,7,\"Two\nlines\",4,1\nc,,,7,Text,9,1\n", 4)]
    [InlineData("posts.csv", PostColumns + GoodPost + GoodPost, 3)]
    [InlineData("posts.csv", PostColumns + "b,Kim,2024-05-01,7,Text,4,1\n", 2)]
    [InlineData("posts.csv", PostColumns + "b,,1 May,7,Text,4,1\n", 2)]
    [InlineData("posts.csv", PostColumns + "b,,,7,Text, with a comma,4,1\n", 2)]
    [InlineData("posts.csv", "post,too,sent,days,content,item,count\n", 1)]
    [InlineData("posts.csv", "", 1)]
    [InlineData("settings.csv", "name,value\nversion,9.0.0\ntype,3\n", 3)]
    [InlineData("settings.csv", "name,value\nversion,soon\n", 2)]
    [InlineData("notices.csv", "day,content\n2024-01-01,\"Not closed\n2024-01-02,Swallowed\n", 2)]
    [InlineData("charts/Costume.csv", "Name,Price\nRed,5\nBlue,five\n", 3)]
    [InlineData("charts/Costume.csv", "Name,Prize\nRed,5\nBlue,6\n", 1)]
    [InlineData("charts/Costume.csv", "Name,Price\nRed,5\n", 2)]
    [InlineData("charts/Costumes.csv", "Name,Price\n", 1)]
    public void A_wrong_sheet_is_told_once_with_its_line_and_the_last_good_one_stays(string sheet, string text, int line)
    {
        using var content = new TemporaryContent { ["charts/Costume.csv"] = "Name,Price\nRed,1\nBlue,2\n" };
        using var sheets = new TemporaryContent
        {
            ["posts.csv"] = PostColumns + "first,,,7,Welcome,4,1\n",
            ["settings.csv"] = "name,value\nversion,1.2.3\n",
            ["notices.csv"] = "day,content\n2024-01-01,Good news\n",
            ["charts/Costume.csv"] = "Name,Price\nRed,30\nBlue,40\n"
        };
        var setup = new ServiceSetup("", content.Folder) { OperatorFolder = sheets.Folder, Identities = new StandInIdentities() };
        using var backend = new Backend(setup);
        string account = backend.Answer(Operation.LoginFederated,
            new() { ["federation"] = "games", ["idToken"] = StandInIdentities.TokenOf("kim") }).Result.Member("gamer_id")!;
        string Told() => string.Concat(new[] { Operation.Posts, Operation.Version, Operation.Notices, Operation.Charts }
            .Select(o => backend.Answer(o, new() { Account = account }).Result));
        string before = Told();
        Assert.All(["Welcome", "1.2.3", "Good news", "\"40\""], good => Assert.Contains(good, before));

        sheets[sheet] = text;
        List<string> refused = [];
        backend.TakeSheets(Assert.Fail, refused.Add);
        backend.TakeSheets(Assert.Fail, refused.Add);
        Assert.Contains($"{Path.GetFileName(sheet)}:{line}: ", Assert.Single(refused));
        Assert.Equal(before, Told());
        Assert.Equal(refused[0], Assert.Throws<InvalidDataException>(() => new Backend(setup)).Message);
    }
}
