using System.Text.Json;

namespace Nightward.Service;

/// Ranks the rows of a ranking table: highest score first, at equal scores whoever had it first. A score of 0 has no rank.
sealed class Rankings(Database database, Accounts accounts, Rankers rankers, string folder)
{
    readonly record struct Entry(string Account, string Nickname, int Score, string Updated);

    readonly List<Dictionary<string, string>> rankings = [.. Sheet.Read(Path.Combine(folder, "rankings.csv"))];

    public JsonElement List() => Json.Rows(rankings, (json, ranking) =>
    {
        json.Cell("title", ranking["title"]);
        json.Cell("uuid", ranking["uuid"]);
    });

    public JsonElement Own(string uuid)
    {
        string player = accounts.Player;
        List<Entry> entries = Rank(uuid);
        int place = entries.FindIndex(e => e.Account == player);
        return place < 0 ? throw new Refusal(404, "The player has no rank.") : Write(entries, place, 1);
    }

    public JsonElement Top(string uuid, int count)
    {
        List<Entry> entries = Rank(uuid);
        return Write(entries, 0, Math.Clamp(count, 0, entries.Count));
    }

    List<Entry> Rank(string uuid)
    {
        string table = rankings.Find(r => r["uuid"] == uuid)?["table"] ?? throw new Refusal(404, "There is no such ranking.");
        List<Entry> entries = database.Read("""
            select account, coalesce(nickname, ''), cast(value as integer) as score, updated
            from rows join cells on row = id and name = 'Score' join accounts on key = account
            where tbl = $0 and score > 0
            """, r => new Entry(r.GetString(0), r.GetString(1), r.GetInt32(2), r.GetString(3)), table);
        entries.AddRange(rankers.All.Select(r => new Entry(r.Key, r.Nickname, r.Score, "")));
        entries.Sort((a, b) => a.Score != b.Score ? b.Score.CompareTo(a.Score) : string.CompareOrdinal(a.Updated, b.Updated));
        return entries;
    }

    static JsonElement Write(List<Entry> entries, int from, int count) => Json.Rows(Enumerable.Range(from, count), (json, place) =>
    {
        json.Cell("nickname", entries[place].Nickname);
        json.Cell("rank", (place + 1).ToString(), true);
        json.Cell("score", entries[place].Score.ToString(), true);
    });
}
