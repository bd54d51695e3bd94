using System.Data.Common;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;
using Nightward.Service;

namespace Nightward.Serve;

static class Program
{
    static async Task<int> Main(string[] words)
    {
        try
        {
            var options = ServeOptions.Read(words);
            if (options.Help)
            {
                Console.WriteLine(ServeOptions.Usage);
                return 0;
            }
            if (options.Find != null) return Find(options);
            await using Server server = await Server.Start(options with { Logging = ToConsole });
            Console.WriteLine($"Nightward is served at {server.Address}. The operator's sheets are in {options.Sheets}");
            await server.Stopped();
            return 0;
        }
        catch (Exception wrong) when (wrong is ArgumentException or FormatException or InvalidOperationException or InvalidDataException
            or IOException or UnauthorizedAccessException or DbException or System.Net.Sockets.SocketException)
        {
            Console.Error.WriteLine(wrong.Message);
            return 2;
        }
    }

    static void ToConsole(ILoggingBuilder logging) => logging
        .AddSimpleConsole(console => (console.SingleLine, console.UseUtcTimestamp, console.TimestampFormat) = (true, true, "yyyy-MM-dd HH:mm:ss "))
        .AddFilter("Microsoft", LogLevel.Warning)
        .AddFilter("Microsoft.Extensions.Hosting", LogLevel.Critical)
        // a line for each connection too many would fill the disk for whoever opens them
        .AddFilter("Microsoft.AspNetCore.Server.Kestrel.Connections", LogLevel.Error);

    /// <summary>Only reads, so the server may be running.</summary>
    static int Find(ServeOptions options)
    {
        string file = new ServiceSetup(options.Data, options.Content).StoreFile;
        using var store = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadOnly }.ToString());
        store.Open();
        store.CreateFunction("alike", (string? name, string other) => name != null && Looks.Alike(name, other));
        using var query = new SqliteCommand(
            "select group_concat(key, char(10) order by nickname <> $name, created) from accounts where alike(nickname, $name)", store);
        query.Parameters.AddWithValue("$name", options.Find);
        string? keys = query.ExecuteScalar() as string;
        (keys == null ? Console.Error : Console.Out).WriteLine(keys ?? "Nobody has this nickname.");
        return keys == null ? 1 : 0;
    }
}
