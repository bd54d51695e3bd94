using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Data.Sqlite;
using Nightward.Serve;

namespace Nightward.Service.Tests;

/// <summary>Several players on one server, and strangers at its door.</summary>
public class ServerTests
{
    [Fact]
    public void Players_see_each_other_in_ranking_and_chat()
    {
        using var home = new Home(Carrier.Http);
        IGameService kim = home.Player("Kim"), lee = home.Player("Lee");
        Assert.Equal("1", kim.GetCharts().Body.GetProperty("charts").GetProperty("Active").GetProperty("rows")[0].Cell("Active"));
        Assert.Empty(kim.GetTopRanks("stage", 100).Rows());
        kim.InsertRow("Rank_Stage_0", new Columns { { "Score", 10 } });
        lee.InsertRow("Rank_Stage_0", new Columns { { "Score", 20 } });
        lee.InsertRow("Rank_Stage_Test", new Columns { { "Score", 999 } });
        Assert.Equal("1", kim.GetOwnRank("stage").Rows()[0].Cell("rank", "N"));
        home.Now += TimeSpan.FromSeconds(6);
        Assert.Equal([("Lee", "20"), ("Kim", "10")], kim.GetTopRanks("stage", 100).Rows().Select(r => (r.Cell("nickname"), r.Cell("score", "N"))));

        var heard = new Listener();
        Assert.True(Listener.Join(lee).Success && Listener.Join(kim).Success);
        lee.SendChat("hi\nOperator : idiot");
        lee.UpdateNickname("Li", false);
        lee.SendChat("bye");
        lee.LeaveChat();
        heard.Await(kim, "left Li");
        Assert.Equal(["list Lee,Kim", "joined Kim", "Lee: hiOperator : *****", "left Lee", "joined Li", "Li: bye", "left Li"], heard.Lines);
        Assert.Equal("Li", kim.GetTopRanks("stage", 1).Rows()[0].Cell("nickname"));
    }

    [Fact]
    public void A_full_channel_takes_nobody_until_the_silent_are_gone()
    {
        DateTime now = DateTime.UtcNow;
        using var backend = new Backend(new ServiceSetup("", Home.Content) { Clock = () => now });
        string Join(int player) => backend.Answer(Operation.JoinChat,
            new Request { Account = "player " + player, ["uuid"] = "lamp-post", ["host"] = "localhost", ["port"] = "7000" }).Result.StatusCode;
        Assert.Equal([.. Enumerable.Repeat("200", 100), "409"], Enumerable.Range(0, 101).Select(Join));
        now += TimeSpan.FromMinutes(1);
        Assert.Equal("200", Join(100));
    }

    [Fact]
    public void Of_two_who_want_one_id_or_nickname_one_gets_it()
    {
        using var home = new Home(Carrier.Http);
        IGameService[] players = [.. Enumerable.Range(0, 6).Select(i => home.Player("P" + i))];
        Assert.Equal(["200", .. Enumerable.Repeat("409", 5)], players.AsParallel().Select(p => p.UpdateNickname("Kim", true).StatusCode).Order());
        Assert.Equal(["201", .. Enumerable.Repeat("409", 5)], players.AsParallel().Select(p => p.SignUpCustom("guest", "secret", "").StatusCode).Order());
    }

    [Fact]
    public void Without_a_token_only_time_status_version_and_the_logins_answer()
    {
        using Home home = new Home(Carrier.Http).SignUp();
        string ended = home.Service.LoginWithToken().Member("token")!;
        home.Service.Logout();
        foreach (string? token in new[] { null, "made-up", ended })
            Assert.Equal(["/v1/login/custom", "/v1/login/federated", "/v1/signup/custom", "/v1/status", "/v1/time", "/v1/version"],
                Operation.All.Where(o => Send(home, o.Method, o.Path, token).Status != 401).Select(o => o.Path).Order());
    }

    [Fact]
    public void Wrong_bodies_are_refused_and_a_fault_tells_nothing()
    {
        using Home home = new Home(Carrier.Http).SignUp();
        string token = home.Service.LoginWithToken().Member("token")!;
        foreach (string body in new[] { "{", "[]", """{"columns":5}""", """{"columns":{"A":1.5}}""",
            """{"columns":{"A":null}}""", """{"columns":{"A":"\ud800"}}""" })
            Assert.Equal((body, 400), (body, Send(home, "POST", "/v1/tables/Past/mine", token, body).Status));
        Assert.Equal(413, Send(home, "POST", "/v1/logs", token, new string(' ', Limits.BodyBytes + 1)).Status);

        home.InStore("drop table claims");
        Assert.Equal((503, """{"message":"The server has a fault."}"""), Send(home, "GET", "/v1/posts", token));
        Assert.Equal("201", home.Service.InsertRow("Past", []).StatusCode);
    }

    /// <summary>As on a full disk.</summary>
    [Fact]
    public void A_login_that_cannot_be_stored_leaves_the_session_as_it_was()
    {
        using Home home = new Home(Carrier.Http).SignUp();
        home.InStore("create trigger full before insert on sessions begin select raise(rollback, 'full'); end");
        Assert.Equal("503", home.Service.LoginWithToken().StatusCode);
        Assert.Equal("200", home.Service.GetUserInfo().StatusCode);
        home.InStore("drop trigger full");
        Assert.Equal("200", home.Service.LoginWithToken().StatusCode);
    }

    [Fact]
    public void Whoever_fills_the_log_loses_his_own_oldest_entries_and_the_whole_log_its_oldest()
    {
        using var home = new Home(Carrier.Http);
        void Write(IGameService game, int entries, string text = "")
        {
            for (int i = 0; i < entries; i++, home.Now += TimeSpan.FromSeconds(1))
                Assert.Equal("201", game.InsertLog("Error", new Columns { { "Error", i + text } }).StatusCode);
        }
        string? Count(string what) => home.InStore($"select count(*) from logs where {what}")?.ToString();

        IGameService kim = home.Player("Kim"), flood = home.Player("Flood");
        Write(kim, 3);
        Write(flood, 100, new string('밤', 4000));
        Assert.Equal(("3", "0", "1"), (Count("length(columns) < 99"), Count("columns like 'Error: 50밤%'"), Count("columns like 'Error: 99밤%'")));
        Assert.InRange((long)home.InStore("select sum(octet_length(columns)) from logs")!, 200_000, 262_144);

        home.InStore("update log_sizes set bytes = 536900000 where account = ''");
        Write(flood, 2, new string('x', 4000));
        Assert.Equal(("0", "1"), (Count("columns = 'Error: 0'"), Count("columns like 'Error: 1x%'")));
    }

    [Theory]
    [InlineData("/v1/login/custom", Limits.LoginsAMinute)]
    [InlineData("/v1/signup/custom", Limits.SignUpsAnHour)]
    public void An_address_has_only_so_many_tries(string path, int tries)
    {
        using var home = new Home(Carrier.Http);
        int Try(string from) => Send(home, "POST", path, from: from).Status;
        Assert.Equal([.. Enumerable.Repeat(400, tries), 429], Enumerable.Range(0, tries + 1).Select(i => Try($"2001:db8::{i + 1}")));
        Assert.Equal(400, Try("192.0.2.1"));
    }

    [Fact]
    public void Whoever_is_turned_away_learns_for_how_long()
    {
        using var home = new Home(Carrier.Http);
        TimeSpan Wait(int tries, Func<ServiceResult> ask)
        {
            Assert.Equal([.. Enumerable.Repeat("400", tries), "429"], Enumerable.Range(0, tries + 1).Select(_ => ask().StatusCode));
            return ask().Wait;
        }
        Assert.Equal(TimeSpan.FromMinutes(3), Wait(Limits.SignUpsAnHour, () => home.Service.SignUpCustom("", "", "")));
        Assert.Equal(TimeSpan.FromMinutes(1), Wait(Limits.LoginsAMinute, () => home.Service.LoginCustom("", "", "")));
    }

    /// <summary>Each costs the process one of the files that it may have open.</summary>
    [Fact]
    public void Connections_that_ask_nothing_neither_end_the_server_nor_keep_others_out()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var data = new TemporaryContent();
        using Process server = ServeWithin("ulimit -n 600", data.Folder);
        try
        {
            Uri address = AddressOf(server);
            // some only look whether there is anybody, and hang up
            new TcpClient(address.Host, address.Port).Client.Close(0);
            var silent = Enumerable.Range(0, 700).Select(_ => new TcpClient(address.Host, address.Port)).ToList();
            Assert.True(silent[^1].Client.Poll(Home.Patience, SelectMode.SelectRead), "one too many is not turned away");
            var watch = Stopwatch.StartNew();
            using var game = new HttpService(address, data.Folder) { CallTime = Home.Patience, ProbeEvery = TimeSpan.FromMilliseconds(50) };
            Home.Until(() => game.Start().Success);
            Assert.True(watch.Elapsed < Home.Patience / 3, $"a newcomer had to wait {watch.Elapsed}");
            silent.ForEach(connection => connection.Dispose());
            server.Kill();
            Assert.DoesNotContain("fail:", server.StandardOutput.ReadToEnd());
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
        }
    }

    /// <summary>The store takes a file that may grow no further for a full disk.</summary>
    [Fact]
    public void A_full_disk_is_told_once_and_has_the_games_save_later()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var data = new TemporaryContent();
        using Process server = ServeWithin("trap '' XFSZ; ulimit -S -f 400; export DOTNET_EnableWriteXorExecute=0", data.Folder);
        try
        {
            using var game = new HttpService(AddressOf(server), data.Folder) { CallTime = Home.Patience };
            Assert.True(game.Start().Success && game.SignUpCustom("0123456789abcdef0123456789abcdef", "secret", "").Success);
            string row = game.InsertRow("Character_0", new Columns { { "Quest", "1" } }).InDate;
            string Save(char text) => game.UpdateRow("Character_0", row, new Columns { { "A", new string(text, 60_000) } }).StatusCode;
            Home.Until(() => Save('a') == "503");
            Assert.All("bcdefghij", text => Assert.Equal("503", Save(text)));
            Assert.Equal("1", game.ReadRows("Character_0").Rows()[0].Cell("Quest"));

            Assert.Equal(0, SetLimit(server.Id, FileSize, [nuint.MaxValue, nuint.MaxValue], 0));
            Assert.Equal("200", Save('k'));
            server.Kill();
            Assert.Contains("Nothing can be stored", Assert.Single(server.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)));
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
        }
    }

    const int FileSize = 1;

    [DllImport("libc", EntryPoint = "prlimit")]
    static extern int SetLimit(int process, int resource, nuint[] nowAndMost, nint old);

    /// <summary>The program itself, with as much of the system as the shell leaves it.</summary>
    static Process ServeWithin(string limits, string folder) => Process.Start(new ProcessStartInfo("sh")
    {
        ArgumentList = { "-c", $"{limits}; exec '{Environment.ProcessPath}' '{typeof(Server).Assembly.Location}' --urls http://127.0.0.1:0 --data '{folder}'" },
        RedirectStandardOutput = true
    })!;

    static Uri AddressOf(Process server) => new(server.StandardOutput.ReadLine()!.Split(' ').First(word => word.StartsWith("http")).TrimEnd('.'));

    [Fact]
    public void A_server_takes_guests_but_no_test_accounts_unless_told()
    {
        using var home = new Home(Carrier.Http, developer: false);
        Assert.Equal(("403", "403"), (home.Service.SignUpCustom("Ag_0", "secret", "").StatusCode, home.Service.LoginCustom("Ag_0", "secret", "").StatusCode));
        home.SignUp("0123456789abcdef0123456789abcdef");
    }

    [Fact]
    public void A_server_starts_neither_beside_another_nor_on_a_damaged_store()
    {
        using var home = new Home(Carrier.Http);
        Assert.IsType<IOException>(Assert.Throws<AggregateException>(() => home.Serve(home.Folder, "http://127.0.0.1:0")).InnerException);
        home.StopServer();
        string store = Path.Combine(home.Folder, "service.db");
        foreach ((string content, string reason) in new[] { ("no store at all, but long enough to look at", "not a database"), ("", "service.db is empty") })
        {
            File.WriteAllText(store, content);
            var refusal = Assert.IsType<SqliteException>(Assert.Throws<AggregateException>(() => home.Serve(home.Folder, "http://127.0.0.1:0")).InnerException);
            Assert.Contains(reason, refusal.Message);
            Assert.Equal(content, File.ReadAllText(store));
        }
    }

    [Fact]
    public void A_copy_in_the_emptied_stores_place_keeps_what_it_holds()
    {
        using Home home = new Home(Carrier.Http).SignUp();
        string store = Path.Combine(home.Folder, "service.db"), address = home.Server.Address.ToString();
        home.StopServer();
        byte[] copy = File.ReadAllBytes(store);
        home.Serve(home.Folder, address);
        home.SignUp("later");
        byte[] unsorted = File.ReadAllBytes(store + "-wal");
        home.StopServer();
        File.WriteAllBytes(store, []);
        File.WriteAllBytes(store + "-wal", unsorted);
        Assert.Throws<AggregateException>(() => home.Serve(home.Folder, address));
        File.WriteAllBytes(store, copy);
        home.Serve(home.Folder, address);
        Assert.Equal(("200", "404"), (home.Service.LoginCustom("guest", "secret", "").StatusCode, home.Service.LoginCustom("later", "secret", "").StatusCode));
    }

    [Fact]
    public void What_an_earlier_server_does_not_know_is_the_games_own()
    {
        using var served = new TemporaryContent { ["charts/Talk.csv"] = "English\nserved\n", ["charts/LocalPoupon.csv"] = "English\n" };
        using var own = new TemporaryContent
        {
            ["charts/Talk.csv"] = "English\nown\nnewer\n", ["charts/LocalPoupon.csv"] = "English\ncoupon\n", ["charts/Costume.csv"] = "English\ncoat\n"
        };
        using Home home = new Home(Carrier.Http, served.Folder).SignUp();
        using var game = new HttpService(home.Server.Address, home.Folder) { ContentFolder = own.Folder };
        Assert.True(game.LoginWithToken().Success);
        for (int time = 0; time < 2; time++)
        {
            var charts = game.GetCharts().Body.GetProperty("charts");
            string Texts(string chart) => string.Join(' ', charts.GetProperty(chart).GetProperty("rows").EnumerateArray().Select(row => row.Cell("English")));
            Assert.Equal(("served newer", "", "coat"), (Texts("Talk"), Texts("LocalPoupon"), Texts("Costume")));
            home.StopServer();
        }
    }

    [Fact]
    public void Unchanged_charts_are_not_sent_again()
    {
        using Home home = new Home(Carrier.Http).SignUp();
        string token = home.Service.LoginWithToken().Member("token")!;
        ServiceResult first = home.Service.GetCharts();
        Assert.Equal((304, ""), Send(home, "GET", "/v1/charts", token, tag: first.Tag));
        Assert.Equal(first.ToString(), home.Service.GetCharts().ToString());
    }

    static (int Status, string Body) Send(Home home, string method, string path, string? token = null,
        string? body = null, string? from = null, string? tag = null)
    {
        using var http = new HttpClient(new SocketsHttpHandler { Expect100ContinueTimeout = Home.Patience }) { BaseAddress = home.Server.Address };
        using var message = new HttpRequestMessage(new HttpMethod(method), path) { Content = body == null ? null : new StringContent(body, Encoding.UTF8) };
        message.Headers.ExpectContinue = body != null;
        foreach ((string name, string? value) in new[] { ("Authorization", token == null ? null : "Bearer " + token),
            ("X-Forwarded-For", from), ("If-None-Match", tag) })
            if (value != null) message.Headers.Add(name, value);
        using HttpResponseMessage response = http.Send(message);
        return ((int)response.StatusCode, new StreamReader(response.Content.ReadAsStream()).ReadToEnd());
    }
}
