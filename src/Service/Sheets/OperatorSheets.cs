using System.Text;
using System.Text.RegularExpressions;

namespace Nightward.Service;

/// <summary>What the operators tell the service, checked line by line. Each sheet is taken whole or not at all.</summary>
sealed partial class OperatorSheets
{
    public sealed record Setup(string Version = "0.0.0", int Type = 1, int Status = 0);
    public sealed record Notice(DateTime Day, string Content);
    public sealed record Ranking(string Title, string Uuid, string Table);
    public sealed record Channel(string Uuid, string Alias, string Registered, string Host, int Port);

    const int ShutOut = 3;
    static readonly int[] Items = [3, 4, 5, 6, 7, 8, 14, 15, 16, 100, 101, 102, 105, 106];

    public Setup Settings { get; private set; } = new();
    public Notice[] Notices { get; private set; } = [];
    public Post[] Posts { get; private set; } = [];
    public Dictionary<string, int> Access { get; private set; } = [];
    public Ranking[] Rankings { get; private set; } = [];
    public Channel[] Channels { get; private set; } = [];
    public Rune[][] Masked { get; private set; } = [];

    public WatchedSheet[] Files { get; }

    public OperatorSheets(string folder)
    {
        WatchedSheet Watch(string name, string[] columns, Action<List<Sheet.Row>> take) =>
            new(Path.Combine(folder, name + ".csv"), path => take(Sheet.Read(path, columns)));

        Files =
        [
            Watch("settings", ["name", "value"], rows => Settings = rows.Unique("name").Aggregate(new Setup(), ReadSetting)),
            Watch("notices", ["day", "content"], rows =>
                Notices = [.. rows.Select(r => new Notice(r.Day("day"), r["content"])).Reverse().OrderByDescending(n => n.Day)]),
            Watch("posts", ["post", "to", "sent", "days", "content", "item", "count"], rows => Posts = [.. rows.Unique("post").Select(ReadPost)]),
            Watch("access", ["account", "type"], rows => Access = rows.Unique("account").ToDictionary(r => Account(r, "account"), r => r.Number("type", 0, ShutOut))),
            Watch("rankings", ["title", "uuid", "table"], rows => Rankings = [.. rows.Unique("title").Unique("uuid").Select(ReadRanking)]),
            Watch("channels", ["uuid", "alias", "registered", "host", "port"], rows => Channels = [.. rows.Unique("uuid").Select(ReadChannel)]),
            Watch("masked", ["word"], rows => Masked = [.. rows.Select(r => Looks.Signs(r["word"])).OrderByDescending(word => word.Length)])
        ];
    }

    /// <summary>He can't log in, and the others find him neither in the rankings nor in the chat.</summary>
    public bool IsShutOut(string account) => Access.GetValueOrDefault(account) == ShutOut;

    [GeneratedRegex(@"\A[0-9]{1,4}\.[0-9]{1,3}\.[0-9]{1,2}\z")]
    private static partial Regex VersionForm();

    [GeneratedRegex(@"\A[A-Za-z0-9_-]{1,64}\z")]
    private static partial Regex NameForm();

    static Setup ReadSetting(Setup setup, Sheet.Row row) => row["name"] switch
    {
        "version" => setup with { Version = VersionForm().IsMatch(row["value"]) ? row["value"] : throw row.Wrong("a version is written 1.2.3") },
        "type" => setup with { Type = row.Number("value", 1, 2) },
        "status" => setup with { Status = row.Number("value", 0, 999) },
        _ => throw row.Wrong("the settings are version, type and status")
    };

    static Post ReadPost(Sheet.Row row)
    {
        string? to = row.Cells.ContainsKey("to") ? Account(row, "to") : null;
        // counted from his sign-up, a post to one player might be over before it is written
        DateTime? sent = to != null || row.Cells.ContainsKey("sent") ? row.Day("sent") : null;
        int item = row.Number("item", 0, int.MaxValue);
        if (!Items.Contains(item)) throw row.Wrong($"the items are {string.Join(", ", Items)}");
        return new Post(Name(row, "post"), to, sent, row.Number("days", 1, 3650), row["content"], item, row.Number("count", 1, 100_000_000));
    }

    static Ranking ReadRanking(Sheet.Row row) => PlayerRows.Public.Contains(row["table"])
        ? new Ranking(row["title"], Name(row, "uuid"), row["table"]) : throw row.Wrong($"the ranking tables are {string.Join(", ", PlayerRows.Public)}");

    static Channel ReadChannel(Sheet.Row row) => new(Name(row, "uuid"), row["alias"], row["registered"], row["host"], row.Number("port", 1, ushort.MaxValue));

    static string Name(Sheet.Row row, string column) =>
        NameForm().IsMatch(row[column]) ? row[column] : throw row.Wrong($"\"{column}\" has up to 64 letters, digits, dashes and underscores");

    static string Account(Sheet.Row row, string column) =>
        Stamp.KeyForm().IsMatch(row[column]) ? row[column] : throw row.Wrong($"\"{row[column]}\" is no account's key: ./serve --find NICKNAME tells it");
}
