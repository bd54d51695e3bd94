using System.Text.Json;

namespace Nightward.Service;

/// <summary>Ranks the rows of a ranking table: highest score first, at equal scores whoever had it first. A score of 0 has no rank.
/// The order of the others may be as old as `keptFor`; the asker's own score and all nicknames are those of this moment.</summary>
sealed class Rankings(Database database, Accounts accounts, Rankers rankers, OperatorSheets sheets, TimeSpan keptFor, Func<DateTime> clock)
{
    const int LongestList = 100;
    const string Scores = """
        select account, cast(value as integer) as score, updated from rows join cells on row = id and name = 'Score' where tbl = $0 and score > 0
        """;

    readonly record struct Entry(string Account, int Score, string Updated, string? Nickname = null);

    static readonly Comparer<Entry> Order = Comparer<Entry>.Create((a, b) =>
        a.Score != b.Score ? b.Score.CompareTo(a.Score) : a.Updated != b.Updated ? string.CompareOrdinal(a.Updated, b.Updated)
            : string.CompareOrdinal(a.Account, b.Account));

    readonly Dictionary<string, (DateTime Made, List<Entry> Entries)> kept = [];

    public JsonElement List() => Json.Rows(sheets.Rankings, (json, ranking) =>
    {
        json.Cell("title", ranking.Title);
        json.Cell("uuid", ranking.Uuid);
    });

    public JsonElement Own(string player, string uuid)
    {
        List<Entry> entries = Rank(player, uuid);
        int place = entries.FindIndex(e => e.Account == player);
        return place < 0 ? throw new Refusal(404, "The player has no rank.") : Write(entries, place, 1);
    }

    public JsonElement Top(string player, string uuid, int count)
    {
        List<Entry> entries = Rank(player, uuid);
        return Write(entries, 0, Math.Clamp(count, 0, Math.Min(entries.Count, LongestList)));
    }

    List<Entry> Rank(string player, string uuid)
    {
        string table = sheets.Rankings.FirstOrDefault(r => r.Uuid == uuid)?.Table ?? throw new Refusal(404, "There is no such ranking.");
        if (!kept.TryGetValue(table, out var ranking) || (clock() - ranking.Made).Duration() >= keptFor)
            kept[table] = ranking = (clock(), [.. Read(Scores, table).Concat(rankers.All.Select(r => new Entry(r.Key, r.Score, "", r.Nickname))).Order(Order)]);
        ranking.Entries.RemoveAll(e => e.Account == player);
        foreach (Entry own in Read(Scores + " and account = $1", table, player)) ranking.Entries.Insert(~ranking.Entries.BinarySearch(own, Order), own);
        return ranking.Entries;
    }

    IEnumerable<Entry> Read(string sql, params ReadOnlySpan<object> values) =>
        database.Read(sql, r => new Entry(r.GetString(0), r.GetInt32(1), r.GetString(2)), values).Where(e => !sheets.IsShutOut(e.Account));

    JsonElement Write(List<Entry> entries, int from, int count) => Json.Rows(Enumerable.Range(from, count), (json, place) =>
    {
        json.Cell("nickname", entries[place].Nickname ?? accounts.NicknameOf(entries[place].Account) ?? "");
        json.Cell("rank", (place + 1).ToString(), true);
        json.Cell("score", entries[place].Score.ToString(), true);
    });
}
