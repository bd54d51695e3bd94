using System.Globalization;
using nietras.SeparatedValues;

namespace Nightward.Service;

/// <summary>Reads the authored tables: comma separated, the first line names the columns. What is wrong is thrown with its file and line.</summary>
public static class Sheet
{
    /// <summary>The cells of one line that hold something.</summary>
    public sealed record Row(string Path, int Line, Dictionary<string, string> Cells)
    {
        public string this[string column] => Cells.GetValueOrDefault(column) ?? throw Wrong($"\"{column}\" is empty");

        public int Number(string column, int least, int most) =>
            int.TryParse(this[column], CultureInfo.InvariantCulture, out int number) && number >= least && number <= most
                ? number : throw Wrong($"\"{this[column]}\" is no whole number from {least} to {most}");

        public DateTime Day(string column) =>
            DateTime.TryParseExact(this[column], ["yyyy-MM-dd", "yyyy-MM-dd HH:mm"], CultureInfo.InvariantCulture,
                DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out DateTime day) && day.Year < 9000
                ? day : throw Wrong($"\"{this[column]}\" is no day such as 2024-05-01");

        public InvalidDataException Wrong(string what) => Sheet.Wrong(Path, Line, what);
    }

    public static InvalidDataException Wrong(string path, int line, string what) => new($"{path}:{line}: {what}");

    /// <summary>A missing file has no rows. Where columns are named, the sheet may have no others: a slip in the heading would pass for empty cells.</summary>
    public static List<Row> Read(string path, params string[] columns)
    {
        if (!File.Exists(path)) return [];
        List<Row> rows = Read(path, out string[] names);
        if (columns.Length > 0 && names.Except(columns).FirstOrDefault() is { } unknown)
            throw Wrong(path, 1, $"there is no column \"{unknown}\", only {string.Join(", ", columns)}");
        return rows;
    }

    public static List<Row> Read(string path, out string[] names)
    {
        using SepReader reader = Sep.New(',').Reader(o => o with { HasHeader = false, Unescape = true, DisableColCountCheck = true })
            .FromText(File.ReadAllText(path));
        string[]? heading = null;
        var rows = new List<Row>();
        foreach (SepReader.Row line in reader)
        {
            if (line.Span.IsWhiteSpace()) continue;
            var row = new Row(path, line.LineNumberFrom, []);
            if (line.Span.Count('"') % 2 != 0) throw row.Wrong("a quotation mark is not closed");
            var cells = new string[line.ColCount];
            for (int i = 0; i < cells.Length; i++) cells[i] = line[i].ToString();
            if (heading == null)
            {
                heading = cells.Distinct().Count() == cells.Length ? cells : throw row.Wrong("a column is named twice");
                continue;
            }
            if (cells.Length != heading.Length) throw row.Wrong($"{cells.Length} cells under {heading.Length} columns");
            for (int i = 0; i < cells.Length; i++)
                if (cells[i].Length > 0) row.Cells[heading[i]] = cells[i];
            rows.Add(row);
        }
        names = heading ?? throw Wrong(path, 1, "the line that names the columns is missing");
        return rows;
    }

    /// <summary>The rows, of which no two have the same text in this column.</summary>
    public static List<Row> Unique(this List<Row> rows, string column)
    {
        HashSet<string> seen = [];
        return rows.Find(row => !seen.Add(row[column])) is { } second ? throw second.Wrong($"\"{second[column]}\" is there twice") : rows;
    }
}
