using System.Globalization;
using System.Text.RegularExpressions;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The last column of the balance table says what each number of a row stands for, and so what it may be. Where it doesn't, the word before it holds.</summary>
static partial class ChartLegend
{
    const string Legend = "Columns";
    const int Values = 8;

    sealed record Allowed(double Least, double Most = double.MaxValue, bool Whole = false)
    {
        public bool Has(double value) => value >= Least && value <= Most && !(Whole && value % 1 != 0);

        public override string ToString() => FormattableString.Invariant($"{(Whole ? "a whole number from " : "")}{Least}{(Most < double.MaxValue ? $" to {Most}" : Whole ? "" : " or more")}");
    }

    static readonly Allowed anything = new(0);

    static readonly (Regex Word, Allowed Range)[] kinds =
    [
        (Further(), anything), (Price(), new(1)), (Weight(), new(0, Whole: true)), (Share(), new(0, 1)), (Seconds(), new(0.01))
    ];

    internal static IEnumerable<string> Faults(Sheet.Row row)
    {
        string[] legend = row.Cells.GetValueOrDefault(Legend, "").Split('|', StringSplitOptions.TrimEntries);
        var range = anything;
        string meaning = "";
        for (int i = 0; i < Values; i++)
        {
            bool isNamed = i < legend.Length && legend[i] != "";
            if (isNamed) (meaning, range) = (legend[i], RangeOf(legend[i]) ?? range);
            else if (i < legend.Length) (meaning, range) = ("", anything);
            string column = $"Value_{i}", cell = row.Cells.GetValueOrDefault(column, "");
            if (cell == "" && !isNamed || !double.TryParse(cell == "" ? "0" : cell, CultureInfo.InvariantCulture, out double value)) continue;
            if (!range.Has(value)) yield return $"{column}: \"{meaning}\" is {range}, not {(cell == "" ? "empty" : cell)}";
            else if (meaning == "" && value != 0) yield return $"{column}: {Legend} doesn't say what {cell} stands for, and so not what it may be";
        }
    }

    static Allowed? RangeOf(string meaning) =>
        Least().Match(meaning) is { Success: true } said ? new(int.Parse(said.Groups[1].ValueSpan, CultureInfo.InvariantCulture))
            : kinds.FirstOrDefault(kind => kind.Word.IsMatch(meaning)).Range;

    [GeneratedRegex(@"\bat least (-?\d+)")] private static partial Regex Least();
    [GeneratedRegex(@"^more\b|\bless for\b")] private static partial Regex Further();
    [GeneratedRegex(@"\b(price|stars)\b")] private static partial Regex Price();
    [GeneratedRegex(@"\bweight\b")] private static partial Regex Weight();
    [GeneratedRegex(@"\b(share|chance)\b")] private static partial Regex Share();
    [GeneratedRegex(@"\bseconds\b")] private static partial Regex Seconds();
}
