using System.Text.Json;

namespace Nightward.Service;

/// <summary>The authored players of the rankings, so that a lone player has somebody to overtake. Without a folder there are none.</summary>
sealed class Rankers(string? folder)
{
    public sealed record Ranker(string Key, string Nickname, int Score, Dictionary<string, string> Columns);

    const string KeyStart = "ranker-";
    static readonly string[] Gear = ["gun0", "gun1", "hammer", "hat", "body", "pants", "etc"];

    readonly Lazy<List<Ranker>> all = new(() => folder == null ? [] : Load(folder));

    public IReadOnlyList<Ranker> All => all.Value;

    public bool Has(string account) => account.StartsWith(KeyStart) && All.Any(r => r.Key == account);

    public Ranker? Find(string nickname) => all.Value.Find(r => r.Nickname == nickname);

    /// <summary>Writes the ranker's row of the ranking table, with the columns that a player's row has.</summary>
    public void WriteRow(Utf8JsonWriter json, string key)
    {
        Ranker ranker = all.Value.Find(r => r.Key == key)!;
        json.Cell("gamer_id", ranker.Key);
        json.Cell("inDate", ranker.Key);
        json.Cell("nickname", ranker.Nickname);
        json.Cell("Score", ranker.Score.ToString(), true);
        foreach (string place in Gear)
        {
            json.Cell(place, ranker.Columns.GetValueOrDefault(place, "-1"));
            if (place != "etc") json.Cell(place + "_Option", "0/0/0/0/0");
        }
        json.Cell("Stat", ranker.Columns.GetValueOrDefault("stat", "-1/-1/-1/-1/-1"));
        json.Cell("CostumeNum", ranker.Columns.GetValueOrDefault("costume", "0"), true);
        json.Cell("CostumeBagNum", ranker.Columns.GetValueOrDefault("bag", "0"), true);
    }

    static List<Ranker> Load(string folder)
    {
        Dictionary<string, string> records = Sheet.Read(Path.Combine(folder, "gear.csv")).ToDictionary(g => g["name"], g => g["record"]);
        var rankers = new List<Ranker>();
        foreach (Sheet.Row row in Sheet.Read(Path.Combine(folder, "rankers.csv")))
        {
            foreach (string place in Gear)
                if (row.Cells.TryGetValue(place, out string? gear))
                    row.Cells[place] = records.TryGetValue(gear, out string? record) ? record : throw row.Wrong($"no gear named {gear}");
            rankers.Add(new Ranker(KeyStart + (rankers.Count + 1), row["nickname"], row.Number("score", 1, 99999), row.Cells));
        }
        return rankers;
    }
}
