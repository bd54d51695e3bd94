using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Nightward.Serve;

namespace Nightward.Game.Tests;

/// <summary>Two games and their server, each a process, on the loopback address.</summary>
public sealed class TwoGamesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("together").FullName;
    Process? server;
    Uri address = null!;

    string Home => Path.Combine(folder, "server");

    [Fact]
    public async Task Two_players_meet_and_lose_nothing_whatever_becomes_of_their_server()
    {
        // below the ports that the system hands out, so that nobody takes it while the server is down
        for (int tries = 0; tries < 10 && server == null; tries++)
        {
            address = new($"http://127.0.0.1:{Random.Shared.Next(20000, 30000)}");
            await Serve();
        }
        Assert.NotNull(server);
        using OtherGame kim = new(Path.Combine(folder, "Kim"), address), lee = new(Path.Combine(folder, "Lee"), address);
        Task<string[]> Both(Delegate step, params object[] arguments) => Task.WhenAll(kim.Do(step, arguments), lee.Do(step, arguments));

        await Task.WhenAll(kim.Do(Online.Arrive, "Kim", 14), lee.Do(Online.Arrive, "Lee", 20));
        Assert.Equal(["Lee Kim", "Lee Kim"], await Both(Online.Ranking, 2));

        await Both(Online.AwaitChat, 2);
        await kim.Do(Online.Say, "hello, idiot");
        await lee.Do(Online.Hear, 1);
        await lee.Do(Online.Say, "good evening");
        Assert.All(await Both(Online.Hear, 2), lines => Assert.Equal("Kim : hello, *****|Lee : good evening", lines));

        // beside the two posts of welcome
        string[] accounts = await Both(Online.Account);
        int before = int.Parse(await kim.Do(Online.Gems));
        File.AppendAllText(Path.Combine(Home, "sheets", "posts.csv"), $"thanks,{accounts[0]},{DateTime.UtcNow.AddDays(-1):yyyy-MM-dd},30,Thanks,4,555\n");
        await kim.Do(Online.AwaitPosts, 3);
        await lee.Do(Online.AwaitPosts, 2);
        await kim.Do(Online.TakeGems, "Thanks");
        await kim.Do(Online.AwaitPosts, 2);
        Assert.Equal($"{before + 555}", await kim.Do(Online.Gems));

        await Both(Online.AwaitChat, 2);
        await Both(Online.Earn, 100);
        Kill();
        string[] gems = await Both(Online.Earn, 7000);
        await Both(Online.AwaitClosedChat);
        await Both(Online.AwaitNetworkPopup);
        await Serve();
        await Both(Online.AwaitMapAgain);
        await Both(Online.AwaitChat, 2);
        await AwaitOnServer(accounts, gems);

        Kill();
        gems = await Both(Online.Earn, 30);
        InStore($"update sessions set expires = '2020-01-01T00:00:00.000Z' where account = '{accounts[0]}'");
        await Serve();
        await kim.Do(Online.SignInAgain);
        Assert.Equal(gems, await Both(Online.Gems));
        Assert.Equal(accounts, await Both(Online.Account));
        await AwaitOnServer(accounts, gems);
        await kim.Do(Online.AwaitPosts, 2);
    }

    /// <summary>The games send by themselves.</summary>
    async Task AwaitOnServer(string[] accounts, string[] gems)
    {
        string Saved(string account) => InStore(
            $"select value from cells join rows on row = id where tbl = 'Character_0' and name = 'BaseInfo' and account = '{account}'")
            .Split('/')[(int)EnumList.BASEINFOTYPE.CashCount];
        for (var watch = Stopwatch.StartNew(); !accounts.Select(Saved).SequenceEqual(gems) && watch.Elapsed < Online.Patience;) await Task.Delay(100);
        Assert.Equal(gems, accounts.Select(Saved));
    }

    string InStore(string sql)
    {
        using var store = new SqliteConnection($"Data Source={Path.Combine(Home, "service.db")};Pooling=false");
        store.Open();
        using var command = new SqliteCommand(sql, store);
        return $"{command.ExecuteScalar()}";
    }

    async Task Serve()
    {
        string[] command = [typeof(Server).Assembly.Location, "--data", Home, "--urls", address.GetLeftPart(UriPartial.Authority)];
        server = Process.Start(new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true })!;
        if (await server.StandardOutput.ReadLineAsync() == null) Kill();
    }

    void Kill()
    {
        server?.Kill();
        server?.WaitForExit();
        server?.Dispose();
        server = null;
    }

    public void Dispose()
    {
        Kill();
        Directory.Delete(folder, true);
    }
}
