using nietras.SeparatedValues;
using Nightward.Engine;

namespace Nightward.Game;

/// Which texts the charts in content/ have, for loaders: they run before the service has sent any.
static class AuthoredTexts
{
    const int FirstRow = 2;

    static readonly Dictionary<string, bool[]> written = [];

    /// Why there is no such text, or none.
    internal static string? Lacks(Text_Localization.TYPE type, int row)
    {
        string file = $"charts/{type switch { Text_Localization.TYPE.Talk => "Talk", Text_Localization.TYPE.Item => "ItemInfo", _ => "System_New" }}.csv";
        if (!written.TryGetValue(file, out bool[]? rows))
        {
            using SepReader reader = Sep.New(',').Reader(o => o with { Unescape = true }).FromFile(Content.PathOf(file));
            var read = new List<bool>();
            try
            {
                while (reader.MoveNext()) read.Add(reader.Current["English"].Span.Length > 0);
            }
            catch (InvalidDataException)
            {
                throw new ContentError(file, read.Count + FirstRow,
                    $"a row needs {reader.Header.ColNames.Count} cells; a text with a comma stands in double quotes");
            }
            written[file] = rows = [.. read];
        }
        return rows.ElementAtOrDefault(row - FirstRow) ? null : $"no text {row} in content/{file}";
    }
}
