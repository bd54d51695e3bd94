using System.Text.Json;
using System.Text.RegularExpressions;

namespace Nightward.Service;

/// <summary>The players' rows: one for each player and table, its cells typed.</summary>
sealed partial class PlayerRows(Database database, Accounts accounts, Rankers rankers, OperatorSheets sheets, Func<DateTime> clock)
{
    const string AccessTable = "AccessInfo";
    const int CellLength = 64 * 1024;
    /// <summary>The game's longest row has 112 KB: every record there is, and in each place the longest number.</summary>
    const int RowLength = 128 * 1024;
    const int MostColumns = 1000;
    const int HighestScore = 99999;

    static readonly HashSet<string> Private = ["Character_0", "Character_Test", "Secret_0", "Secret_Test", "Costume_0", "Costume_Test", "Past", AccessTable];
    public static readonly HashSet<string> Public = ["Rank_Stage_0", "Rank_Stage_Test"];
    static readonly HashSet<string> OwnColumns = ["partition", "gamer_id", "inDate", "updatedAt", "nickname"];

    readonly record struct Row(long Id, string InDate, string Updated);

    [GeneratedRegex("\\A[A-Za-z0-9_]{1,64}\\z")]
    private static partial Regex ColumnName();

    public JsonElement Read(string player, string table)
    {
        Check(table);
        return ReadRow(table, player);
    }

    public JsonElement ReadPublic(string table, string account)
    {
        Check(table);
        if (!Public.Contains(table)) throw new Refusal(403, "The table is private.");
        return rankers.Has(account) ? Json.Rows([account], (json, key) => rankers.WriteRow(json, key)) : ReadRow(table, account);
    }

    /// <summary>A second insert, sent when the first one's answer was lost, writes into the row that is there.</summary>
    public string Insert(string player, string table, Columns columns)
    {
        Check(table);
        if (table == AccessTable && columns.Any(c => c is not { Name: "Type", Value: "0" })) throw new Refusal(403, "Only operators give access.");
        bool isNew = database.Run("insert into rows(tbl, account, in_date, updated) values($0, $1, $2, $3) on conflict(tbl, account) do nothing",
            table, player, Stamp.Key(clock()), Stamp.Text(clock())) > 0;
        Row row = Find(table, player)!.Value;
        if (isNew || table != AccessTable) WriteCells(table, row.Id, columns);
        return row.InDate;
    }

    public void Update(string player, string table, string inDate, Columns columns) => WriteCells(table, OwnRow(player, table, inDate), columns);

    public void Delete(string player, string table, string inDate)
    {
        long row = OwnRow(player, table, inDate);
        database.Run("delete from cells where row = $0", row);
        database.Run("delete from rows where id = $0", row);
    }

    public void SetAccess(string account, int type)
    {
        Row row = Find(AccessTable, account) ?? throw new Refusal(404, "The account has no access row yet.");
        WriteCells(AccessTable, row.Id, new Columns { { "Type", type } });
    }

    static void Check(string table)
    {
        if (!Private.Contains(table) && !Public.Contains(table)) throw new Refusal(400, "There is no such table.");
    }

    Row? Find(string table, string account)
    {
        List<Row> rows = database.Read("select id, in_date, updated from rows where tbl = $0 and account = $1",
            r => new Row(r.GetInt64(0), r.GetString(1), r.GetString(2)), table, account);
        return rows.Count > 0 ? rows[0] : null;
    }

    long OwnRow(string player, string table, string inDate)
    {
        Check(table);
        if (table == AccessTable) throw new Refusal(403, "Only operators change access.");
        var found = database.Read("select id, account from rows where tbl = $0 and in_date = $1",
            r => (Id: r.GetInt64(0), Account: r.GetString(1)), table, inDate);
        if (found.Count == 0) throw new Refusal(404, "There is no such row.");
        return found[0].Account == player ? found[0].Id : throw new Refusal(403, "The row belongs to another player.");
    }

    void WriteCells(string table, long row, Columns columns)
    {
        if (columns.Count > MostColumns) throw new Refusal(400, "The row has too many columns.");
        foreach (Columns.Cell cell in columns)
        {
            if (!ColumnName().IsMatch(cell.Name) || OwnColumns.Contains(cell.Name))
                throw new Refusal(400, "A column name has up to 64 letters, digits and underscores.");
            if (cell.Value.Length > CellLength) throw new Refusal(400, $"The text of {cell.Name} is too long.");
            if (cell.Name == "Score" && Public.Contains(table) && !(int.TryParse(cell.Value, out int score) && score is >= 0 and <= HighestScore))
                throw new Refusal(400, "The score is out of range.");
            database.Run("insert or replace into cells(row, name, is_number, value) values($0, $1, $2, $3)", row, cell.Name, cell.IsNumber ? 1 : 0, cell.Value);
        }
        if (database.Text("select iif(sum(octet_length(name) + octet_length(value)) > $1 or count(*) > $2, 'full', null) from cells where row = $0",
            row, RowLength, MostColumns) != null)
            throw new Refusal(400, "The row is too long.");
        database.Run("update rows set updated = $1 where id = $0", row, Stamp.Text(clock()));
    }

    JsonElement ReadRow(string table, string account)
    {
        IEnumerable<Row> rows = Find(table, account) is { } found ? [found] : [];
        return Json.Rows(rows, (json, row) =>
        {
            json.Cell("partition", table);
            json.Cell("gamer_id", account);
            json.Cell("inDate", row.InDate);
            json.Cell("updatedAt", row.Updated);
            if (accounts.NicknameOf(account) is { } nickname) json.Cell("nickname", nickname);
            if (table == AccessTable && sheets.Access.TryGetValue(account, out int type))
            {
                json.Cell("Type", type.ToString(), true);
                return;
            }
            foreach (var cell in database.Read("select name, value, is_number from cells where row = $0",
                r => (Name: r.GetString(0), Value: r.GetString(1), IsNumber: r.GetBoolean(2)), row.Id))
                json.Cell(cell.Name, cell.Value, cell.IsNumber);
        });
    }
}
