using System.Net.Http.Json;
using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Asks the designers' spreadsheet service for tables. The game itself never does: it reads the charts.
/// The service takes the password, the spreadsheet's id and a table's name, or none for all, and answers with rows by table name.</summary>
public static class SheetConnector
{
    public enum QUERY { Table, Objects, AllTables }

    static readonly HttpClient client = new();

    /// <summary>Each designer sets these on his own machine.</summary>
    public static string Address = Setting("NIGHTWARD_SHEETS_ADDRESS"), Password = Setting("NIGHTWARD_SHEETS_PASSWORD");
    public static string[] Spreadsheets = [Setting("NIGHTWARD_SHEETS_TEXTS"), Setting("NIGHTWARD_SHEETS_NUMBERS")];

    /// <summary>Gets the kind of the question, the names of the tables and the JSON text of each.</summary>
    public static event Action<QUERY, List<string>, List<string>>? Response;

    public static void GetTable(int _spreadsheet, string _table) => _ = Ask(QUERY.Table, _spreadsheet, _table);
    [Agreed] public static void GetAllTables(int _spreadsheet) => _ = Ask(QUERY.AllTables, _spreadsheet, "");

    static async Task Ask(QUERY query, int spreadsheet, string table)
    {
        try
        {
            using var answer = await client.PostAsJsonAsync(Address, new { password = Password, spreadsheet = Spreadsheets[spreadsheet], table });
            answer.EnsureSuccessStatusCode();
            var tables = await answer.Content.ReadFromJsonAsync<Dictionary<string, JsonElement>>() ?? [];
            Answers.Post(() => Response?.Invoke(query, [.. tables.Keys], [.. tables.Values.Select(rows => rows.GetRawText())]));
        }
        catch (Exception error)
        {
            Answers.Post(() => Log.Error(error, "spreadsheet service"));
        }
    }

    static string Setting(string name) => Environment.GetEnvironmentVariable(name) ?? "";
}
