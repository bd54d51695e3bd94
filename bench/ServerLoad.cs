/*
 * Measures how a server process holds up under many saving players, and sets its best rate against
 * plain SQLite writes on the same store. Measure signs the players up through a Backend in this
 * process, times the bare loop, and then starts the server on the same folder. The server meets
 * first a steady load, for the time of a slow save, and then a rush, for the most saves a second.
 * The steps run one after another, so that none takes time from another or shares the store with
 * it.
 */
using System.Diagnostics;
using System.Net.Http.Headers;
using System.Text.Json;
using Microsoft.Data.Sqlite;
using Nightward.Serve;
using Nightward.Service;

namespace Nightward.Bench;

/// <summary>Simulated players who save on a server of the bench's own, on the loopback address. These are times on the wall: other load counts.</summary>
static class ServerLoad
{
    /// <summary>
    /// 2000 players with a pause of 2 s make a steady load of 1000 saves a second.
    /// </summary>
    const int Players = 2000, WarmUpRounds = 2, Rounds = 10, Senders = 128, RowColumns = 118;
    const string Table = "Character_0";
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(2), Rush = TimeSpan.FromSeconds(5);

    sealed record Player(string Token, string Row);

    /// <summary>
    /// Counts over both loads and from many tasks at once, hence the Interlocked. Measure reads it
    /// when both are over.
    /// </summary>
    static int failed;

    internal static async Task<Budget[]> Measure()
    {
        string folder = Directory.CreateTempSubdirectory("nightward-load").FullName;
        try
        {
            var setup = new ServiceSetup(folder, new ServeOptions().Content) { Identities = new StandInIdentities() };
            Player[] players = await SignUp(setup);
            double bare = BareSavesASecond(setup.StoreFile);
            var (slow, most) = await OnAServer(folder, players);
            Console.WriteLine($"saves a second: {most:0} on the server, {bare:0} in a bare loop");
            return
            [
                Budget.AtMost($"{Players} players who save every 2 s: failed calls", 0, failed, ""),
                Budget.AtMost("  99 of 100 saves are answered within", 100, slow, "ms"),
                Budget.AtLeast("most saves a second, against a bare SQLite loop", 0.5, most / bare, "x")
            ];
        }
        finally
        {
            // Also runs when a step throws, so no data folder is left behind. By then the store
            // has to be closed.
            Directory.Delete(folder, true);
        }
    }

    /// <summary>As many and as long as those of a new character.</summary>
    static IEnumerable<(string Name, string Text)> Cells(int save, int count) =>
        Enumerable.Range(0, count).Select(i => ("File_" + (save + 7 * i) % RowColumns, string.Join('/', Enumerable.Repeat(10000 + save % 90000, 35))));

    /// <summary>
    /// Three columns, seven apart and wrapped at 118: save 115 writes File_115, File_4 and File_11.
    /// </summary>
    static IEnumerable<(string Name, string Text)> SaveOf(int save) => Cells(save, 3);

    static async Task<Player[]> SignUp(ServiceSetup setup)
    {
        using var backend = new Backend(setup);
        var row = new Columns();
        // 7 and 118 share no factor, so 118 steps of seven meet each column name once.
        foreach (var (name, text) in Cells(0, RowColumns)) row.Add(name, text);
        var players = new Player[Players];
        // Each task writes only its own place in the array, so no lock is needed and player i
        // stays at index i.
        await Parallel.ForAsync(0, Players, new ParallelOptions { MaxDegreeOfParallelism = Senders }, async (i, _) =>
        {
            var identity = new Request { ["federation"] = "games", ["idToken"] = StandInIdentities.TokenOf($"player {i}") };
            string token = (await backend.Answer(Operation.LoginFederated, identity)).Body.GetProperty("token").GetString()!;
            var inserted = await backend.Answer(Operation.InsertRow, new() { Account = backend.AccountOf(token)!, ["table"] = Table, Columns = row });
            players[i] = new Player(token, inserted.InDate);
        });
        return players;
    }

    /// <summary>The same writes into the same store, each on the disk before the next: no line, no token, no checks.</summary>
    static double BareSavesASecond(string file)
    {
        // With pooling the file would stay open after Dispose, while the server uses it and the
        // folder is deleted.
        using var store = new SqliteConnection($"Data Source={file};Pooling=false");
        store.Open();
        SqliteCommand Command(string sql, int values = 0)
        {
            var command = new SqliteCommand(sql, store);
            // Parameters are named by their position, $0, $1 and on, and Run fills them in the
            // same order.
            for (int i = 0; i < values; i++) command.Parameters.AddWithValue("$" + i, "");
            return command;
        }
        static void Run(SqliteCommand command, params ReadOnlySpan<object> values)
        {
            for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
            command.ExecuteNonQuery();
        }
        using SqliteCommand durable = Command("pragma synchronous=full"), begin = Command("begin"), commit = Command("commit"),
            cell = Command("insert or replace into cells(row, name, is_number, value) values($0, $1, 0, $2)", 3),
            stamp = Command("update rows set updated = $1 where id = $0", 2);
        // Comes before the first begin, as SQLite doesn't change this setting within a
        // transaction.
        Run(durable);
        var watch = Stopwatch.StartNew();
        int saves = 0;
        // The time is looked at between saves only, so the last one is finished and the division
        // uses the time really taken.
        for (; watch.Elapsed < Rush; saves++)
        {
            // Goes through rows 1 to 2000 and round again: save 1999 writes row 2000, save 2000
            // row 1.
            int row = 1 + saves % Players;
            Run(begin);
            foreach (var (name, text) in SaveOf(saves + 1)) Run(cell, row, name, text);
            Run(stamp, row, DateTime.UtcNow.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'"));
            Run(commit);
        }
        return saves / watch.Elapsed.TotalSeconds;
    }

    static async Task<(double Slow, double Most)> OnAServer(string folder, Player[] players)
    {
        // Port 0 lets the system choose a free one; the server's first line tells which.
        string[] command = [typeof(Server).Assembly.Location, "--data", folder, "--urls", "http://127.0.0.1:0"];
        using Process server = Process.Start(new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true })!;
        try
        {
            string greeting = await server.StandardOutput.ReadLineAsync() ?? throw new IOException("The server did not start.");
            // Somebody has to go on reading: with a full pipe the server would stop at its next
            // line. The copy isn't awaited and ends with the server's output.
            _ = server.StandardOutput.BaseStream.CopyToAsync(Console.OpenStandardError());
            // Takes the first word of the greeting that starts as an address, without the full
            // stop that may end the sentence.
            var address = new Uri(greeting.Split(' ').First(word => word.StartsWith("http:")).TrimEnd('.'));
            // The steady load is over before the rush begins, so the rush can't spoil its times.
            return (await SlowSave(address, players), await MostSavesASecond(address, players));
        }
        finally
        {
            server.Kill();
            // Kill only asks for the end. The wait lets go of the files before Measure deletes the
            // folder.
            await server.WaitForExitAsync();
        }
    }

    /// <summary>Each player has a connection of his own. A save's time runs from when it was due, so a stall counts for all that it holds up.</summary>
    static async Task<double> SlowSave(Uri address, Player[] players)
    {
        // One clock for all players, started before any of them, so that their due times fit
        // together.
        var watch = Stopwatch.StartNew();
        double[][] times = await Task.WhenAll(players.Select(async (player, i) =>
        {
            using HttpClient line = Line(address);
            var taken = new double[WarmUpRounds + Rounds];
            for (int round = 0; round < taken.Length; round++)
            {
                // Spreads the players evenly over the pause: player 500 of 2000 is due 0.5 s into
                // each round, so they don't all save at once.
                TimeSpan due = Pause * (round + (double)i / Players);
                // A player who is behind doesn't wait but saves at once, and his delay goes into
                // the time.
                if (due - watch.Elapsed is { Ticks: > 0 } wait) await Task.Delay(wait);
                await Save(line, player, 1_000_000 + round * Players + i);
                // A save that failed counts with its time as well.
                taken[round] = (watch.Elapsed - due).TotalMilliseconds;
            }
            // The first two rounds warm up the server and the connections, and are left out.
            return taken[WarmUpRounds..];
        }));
        // Of 20000 sorted times this is the one at index 19800, which leaves 199 after it.
        return times.SelectMany(taken => taken).Order().ElementAt(Players * Rounds * 99 / 100);
    }

    static async Task<double> MostSavesASecond(Uri address, Player[] players)
    {
        // What is sent numbers the saves; what is done counts only those that succeeded, and only
        // these make the rate.
        int sent = 0, done = 0;
        var watch = Stopwatch.StartNew();
        await Task.WhenAll(Enumerable.Range(0, Senders).Select(async _ =>
        {
            using HttpClient line = Line(address);
            while (watch.Elapsed < Rush)
            {
                // Each number is handed out once, so senders that run side by side take different
                // players in turn.
                int save = Interlocked.Increment(ref sent);
                if (await Save(line, players[save % Players], 2_000_000 + save)) Interlocked.Increment(ref done);
            }
        }));
        return done / watch.Elapsed.TotalSeconds;
    }

    /// <summary>
    /// A system proxy would add its own time, so none is used. After ten seconds a call is
    /// cancelled, which Save counts as failed.
    /// </summary>
    static HttpClient Line(Uri address) => new(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = address, Timeout = TimeSpan.FromSeconds(10) };

    /// <summary>
    /// Gives false instead of throwing when the call fails, is refused or takes too long, so the
    /// load goes on. Any other exception ends the measurement.
    /// </summary>
    static async Task<bool> Save(HttpClient line, Player player, int save)
    {
        using var message = new HttpRequestMessage(HttpMethod.Patch, $"/v1/tables/{Table}/{player.Row}")
        {
            Headers = { Authorization = new AuthenticationHeaderValue("Bearer", player.Token) },
            Content = new ByteArrayContent(JsonSerializer.SerializeToUtf8Bytes(new { columns = SaveOf(save).ToDictionary() }))
        };
        try
        {
            using HttpResponseMessage response = await line.SendAsync(message);
            response.EnsureSuccessStatusCode();
            return true;
        }
        catch (Exception fault) when (fault is HttpRequestException or TaskCanceledException)
        {
            // Only one caller can see the count become 1, so a server that is down prints one
            // message and not thousands.
            if (Interlocked.Increment(ref failed) == 1) Console.Error.WriteLine(fault.Message);
            return false;
        }
    }
}
