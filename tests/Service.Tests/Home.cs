using System.Diagnostics;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Nightward.Serve;

namespace Nightward.Service.Tests;

public enum Carrier { Embedded, Http }

/// <summary>A service in a folder of its own, with a clock that the test turns and the game's own content.</summary>
sealed class Home : IDisposable
{
    public static readonly string Content = new ServeOptions().Content;

    /// <summary>Long enough for any machine: no test waits this out.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    public readonly string Folder = Directory.CreateTempSubdirectory("service").FullName;
    public DateTime Now = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc);
    public readonly IGameService Service;

    readonly Carrier carrier;
    readonly string content;
    readonly bool developer;
    readonly List<IGameService> games = [];
    Server? server;

    public Home(Carrier carrier, string? content = null, bool developer = true)
    {
        (this.carrier, this.content, this.developer) = (carrier, content ?? Content, developer);
        if (carrier == Carrier.Http) ServeSomewhere();
        Service = Connect(Folder);
    }

    public Server Server => server!;

    public Home SignUp(string id = "guest")
    {
        Assert.Equal("201", Service.SignUpCustom(id, "secret", "").StatusCode);
        return this;
    }

    /// <summary>Somebody on another machine who plays on the same server.</summary>
    public IGameService Player(string nickname)
    {
        IGameService game = Connect(Path.Combine(Folder, "device-" + games.Count));
        Assert.Equal("201", game.LoginFederated(StandInIdentities.TokenOf(nickname), "games", "").StatusCode);
        Assert.True(game.CreateNickname(nickname).Success);
        return game;
    }

    /// <summary>Starts again from what the disk holds at this moment, as after a kill: nothing is closed first.</summary>
    public void AfterKill(Action<IGameService> look)
    {
        using var copy = new TemporaryContent();
        foreach (string file in Directory.GetFiles(Folder, "service.db*").Where(file => !file.EndsWith("-shm")))
            File.Copy(file, Path.Combine(copy.Folder, Path.GetFileName(file)));
        Server? first = server;
        if (first != null)
        {
            Serve(copy.Folder, "http://127.0.0.1:0");
            copy[$"{HttpService.NameOf(Server.Address)}/token"] = File.ReadAllText(Path.Combine(Folder, HttpService.NameOf(first.Address), "token"));
        }
        using (IGameService restarted = Connect(copy.Folder)) look(restarted);
        StopServer();
        server = first;
    }

    public void Serve(string folder, string address) =>
        server = Task.Run(() =>
            Server.Start(new ServeOptions { Data = folder, Urls = address, Content = content, Clock = () => Now, Developer = developer })).Result;

    /// <summary>Below the ports that the system hands out, so that nobody takes it while the server is down.</summary>
    void ServeSomewhere()
    {
        for (int tries = 0; server == null; tries++)
            try
            {
                Serve(Folder, $"http://127.0.0.1:{Random.Shared.Next(20000, 30000)}");
            }
            catch (AggregateException taken) when (taken.InnerException is IOException && tries < 10) { }
    }

    public void StopServer()
    {
        Task.Run(() => server?.DisposeAsync().AsTask() ?? Task.CompletedTask).Wait();
        server = null;
    }

    public IGameService Connect(string folder)
    {
        IGameService game = carrier == Carrier.Http
            ? new HttpService(Server.Address, folder) { CallTime = Patience, ProbeEvery = TimeSpan.FromMilliseconds(50) }
            : new EmbeddedService(folder, content, () => Now, developer ? new StandInIdentities() : null);
        games.Add(game);
        Assert.Equal("200", game.Start().StatusCode);
        return game;
    }

    /// <summary>Runs a statement beside the service; returns the first cell of what it reads.</summary>
    public object? InStore(string sql)
    {
        using var store = new SqliteConnection($"Data Source={Path.Combine(Folder, "service.db")};Pooling=false");
        store.Open();
        return new SqliteCommand(sql, store).ExecuteScalar();
    }

    /// <summary>Asks with pauses, since a server refuses a player who asks 500 times in 10 s.</summary>
    public static void Until(Func<bool> done)
    {
        for (var watch = Stopwatch.StartNew(); !done(); Thread.Sleep(20)) Assert.True(watch.Elapsed < Patience);
    }

    public void Dispose()
    {
        games.ForEach(game => game.Dispose());
        StopServer();
        Directory.Delete(Folder, true);
    }
}

static class Documents
{
    public static JsonElement[] Rows(this ServiceResult result) => [.. result.Body.GetProperty("rows").EnumerateArray()];

    public static string? Member(this ServiceResult result, string name) => result.Body.GetProperty(name).GetString();

    public static JsonElement[] Posts(this IGameService game) => [.. game.GetPosts().Body.GetProperty("fromAdmin").EnumerateArray()];

    public static string? Cell(this JsonElement row, string column, string kind = "S") =>
        row.TryGetProperty(column, out JsonElement cell) && cell.TryGetProperty(kind, out JsonElement value) ? value.GetString() : null;
}
