using nietras.SeparatedValues;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The texts of content/ themselves, for what is shown or checked before the service has sent any.</summary>
public static class AuthoredTexts
{
    static readonly Dictionary<string, List<(string Name, Nightward2_TextList.LanguageList Texts)>> files = [];

    /// <summary>None when the chart ends before this row.</summary>
    public static Nightward2_TextList.LanguageList? Find(Text_Localization.TYPE type, int row) => Rows(FileOf(type)).ElementAtOrDefault(row - Chart.FirstRow).Texts;

    /// <summary>Why there is no such text, or none.</summary>
    internal static string? Lacks(Text_Localization.TYPE type, int row) => Find(type, row) is { English.Length: > 0 } ? null : $"no text {row} in content/{FileOf(type)}";

    /// <summary>Reads changed files anew.</summary>
    internal static void Forget() => files.Clear();

    /// <summary>The first cell of each row and its texts.</summary>
    internal static List<(string Name, Nightward2_TextList.LanguageList Texts)> Rows(string file)
    {
        string path = Content.PathOf(file);
        return files.TryGetValue(path, out var rows) ? rows : files[path] = Read(file, File.OpenRead(path));
    }

    /// <summary>A language without a column goes on in English.</summary>
    internal static List<(string Name, Nightward2_TextList.LanguageList Texts)> Read(string file, Stream text)
    {
        using SepReader reader = Sep.New(',').Reader(o => o with { Unescape = true }).From(text);
        var columns = reader.Header.ColNames;
        foreach (var language in Languages.All.Where(language => !columns.Contains(language.Column)))
            Log.Error(new ContentError(file, 1, $"no column \"{language.Column}\"{Spelling.Hint(language.Column, columns)}").Message);
        var rows = new List<(string Name, Nightward2_TextList.LanguageList)>();
        var lines = new List<int>();
        try
        {
            while (reader.MoveNext())
            {
                rows.Add((reader.Current[0].ToString(),
                    Nightward2_TextList.LanguageList.Of(column => columns.Contains(column) ? reader.Current[column].ToString() : "")));
                lines.Add(reader.Current.LineNumberFrom);
            }
        }
        catch (InvalidDataException)
        {
            throw new ContentError(file, rows.Count + Chart.FirstRow, $"a row needs {columns.Count} cells; a text with a comma stands in double quotes");
        }
        if (Content.IsChecked) Chart.FindMoved(file, rows.Select((row, i) => (row.Name, lines[i])));
        return rows;
    }

    static string FileOf(Text_Localization.TYPE type) =>
        $"charts/{type switch { Text_Localization.TYPE.Talk => "Talk", Text_Localization.TYPE.Item => "ItemInfo", _ => "System_New" }}.csv";
}
