namespace Nightward.Service.Tests;

/// <summary>What the service tells beside the player's own rows: rankings, posts, charts, news and chat.</summary>
public abstract class WorldTests(Carrier carrier)
{
    public sealed class Embedded() : WorldTests(Carrier.Embedded);

    public sealed class Http() : WorldTests(Carrier.Http);

    [Fact]
    public void Ranks_go_by_score_and_then_by_who_was_there_first()
    {
        using Home home = new Home(carrier).SignUp("first");
        IGameService service = home.Service;
        int rankers = service.GetTopRanks("stage", 100).Rows().Length;
        Assert.InRange(rankers, carrier == Carrier.Http ? 0 : 20, carrier == Carrier.Http ? 0 : 97);
        Assert.Empty(service.GetTopRanks("stage", 0).Rows());

        Assert.Equal("404", service.GetOwnRank("stage").StatusCode);
        string row = service.InsertRow("Rank_Stage_0", new Columns { { "Score", 0 } }).InDate;
        Assert.Equal("404", service.GetOwnRank("stage").StatusCode);
        service.CreateNickname("Late");
        foreach ((string id, int score) in new[] { ("second", 99998), ("third", 99999) })
        {
            home.Now += TimeSpan.FromSeconds(1);
            home.SignUp(id).Service.CreateNickname(id);
            service.InsertRow("Rank_Stage_0", new Columns { { "Score", score } });
        }
        home.Now += TimeSpan.FromSeconds(10);
        service.LoginCustom("first", "secret", "");
        service.UpdateRow("Rank_Stage_0", row, new Columns { { "Score", 99998 } });

        var top = service.GetTopRanks("stage", 100).Rows();
        Assert.Equal(["third", "second", "Late"], top.Take(3).Select(r => r.Cell("nickname")));
        Assert.Equal(Enumerable.Range(1, rankers + 3).Select(i => i.ToString()), top.Select(r => r.Cell("rank", "N")));
        Assert.Equal(top.Select(r => int.Parse(r.Cell("score", "N")!)).OrderDescending(), top.Select(r => int.Parse(r.Cell("score", "N")!)));
        Assert.Equal(("3", "99998"), (service.GetOwnRank("stage").Rows()[0].Cell("rank", "N"), service.GetOwnRank("stage").Rows()[0].Cell("score", "N")));
    }

    [Fact]
    public void A_post_is_claimed_once_by_each_player_until_it_expires()
    {
        using Home home = new Home(carrier).SignUp("first");
        IGameService service = home.Service;
        // the clock was ahead
        home.Now -= TimeSpan.FromHours(2);
        var posts = service.GetPosts().Body.GetProperty("fromAdmin").EnumerateArray().ToList();
        string key = posts[0].Cell("inDate")!;
        Assert.NotNull(posts[0].GetProperty("item").GetProperty("M").Cell("ItemNum"));
        Assert.Equal(["200", "200", "404", "404"], new[] { (key, "a"), (key, "a"), (key, "b"), ("unknown", "a") }
            .Select(c => service.ReceivePost(c.Item1, c.Item2).StatusCode));
        home.AfterKill(restarted =>
        {
            restarted.LoginWithToken();
            Assert.Equal("404", restarted.ReceivePost(key, "b").StatusCode);
            Assert.Equal(posts.Count - 1, restarted.GetPosts().Body.GetProperty("fromAdmin").GetArrayLength());
        });
        home.SignUp("second");
        home.Now += TimeSpan.FromDays(100);
        Assert.Equal("404", service.ReceivePost(key, "b").StatusCode);
        Assert.Equal(0, service.GetPosts().Body.GetProperty("fromAdmin").GetArrayLength());
    }

    [Fact]
    public void Sheets_become_charts_and_news()
    {
        using var content = new TemporaryContent
        {
            ["charts/Talk.csv"] = "Japan,English\n\"やあ, \"\"Kim\"\"\",\"two\nlines\"\n,Hi\n",
            ["charts/Costume.csv"] = "Price_Cash\n5\n",
            ["service/settings.csv"] = "name,value\nversion,1.10.0\ntype,2\n",
            ["service/notices.csv"] = "day,content\n2024-04-01,old news\n2024-04-30,new news\n2024-06-01,news to come\n",
        };
        using Home home = new Home(carrier, content.Folder).SignUp();
        var charts = home.Service.GetCharts().Body.GetProperty("charts");
        var talk = charts.GetProperty("Talk").GetProperty("rows");
        Assert.Equal(("やあ, \"Kim\"", "two\nlines"), (talk[0].Cell("Japan"), talk[0].Cell("English")));
        Assert.False(talk[1].TryGetProperty("Japan", out _));
        Assert.Equal("5", charts.GetProperty("Costume_Test").GetProperty("rows")[0].Cell("Price_Cash"));
        Assert.Equal(["new news", "old news"], home.Service.GetNotices().Rows().Select(n => n.Cell("content")));
        Assert.Equal(("1.10.0", "2"), (home.Service.GetLatestVersion().Body.GetProperty("version").GetString(),
            home.Service.GetLatestVersion().Body.GetProperty("type").GetString()));
        Assert.Equal("2024-05-01T12:00:00.000Z", home.Service.GetTime().Body.GetProperty("utcTime").GetString());
    }

    [Fact]
    public void Chat_brings_the_own_lines_back()
    {
        using Home home = new Home(carrier).SignUp();
        IGameService service = home.Service;
        service.CreateNickname("Kim");
        var channel = service.GetChatChannels().Rows()[0];
        string Text(string name) => channel.GetProperty(name).GetString()!;
        Assert.Equal("404", service.JoinChat("elsewhere", 1, Text("uuid")).StatusCode);
        Assert.True(service.JoinChat(Text("serverHostName"), channel.GetProperty("serverPort").GetUInt16(), Text("uuid")).Success);
        Assert.NotEqual(0u, service.OwnChatSession.Id);
        Assert.Equal(["200", "200", "400", "400", "200", "200", "200", "429"],
            new[] { "hello\t\u2028\n", "you ID[00[FF0000]FF00]I\u200BOT", "\n", new string('x', 101), "3", "4", "5", "6" }
                .Select(line => service.SendChat(line).StatusCode));
        home.Now += TimeSpan.FromSeconds(11);
        Assert.True(service.SendChat("7").Success);
        service.LeaveChat();
        Assert.Equal("403", service.SendChat("gone").StatusCode);
        var heard = new Listener();
        service.PollChat(heard);
        service.PollChat(heard);
        Assert.Equal(["list Kim", "joined Kim", "Kim: hello", "Kim: you *****", "Kim: 3", "Kim: 4", "Kim: 5", "Kim: 7", "left Kim"], heard.Lines);
    }
}
