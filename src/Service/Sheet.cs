using nietras.SeparatedValues;

namespace Nightward.Service;

/// Reads the authored tables: comma separated, the first line names the columns.
static class Sheet
{
    /// Calls for each cell that holds something; a missing file has no rows.
    public static IEnumerable<Dictionary<string, string>> Read(string path)
    {
        if (!File.Exists(path))
            yield break;
        using SepReader reader = Open(path);
        IReadOnlyList<string> names = reader.Header.ColNames;
        while (Next(reader, path))
        {
            var row = new Dictionary<string, string>(names.Count);
            for (int i = 0; i < names.Count; i++)
            {
                string cell = reader.Current[i].ToString();
                if (cell.Length > 0)
                    row[names[i]] = cell;
            }
            yield return row;
        }
    }

    static SepReader Open(string path) => Sep.New(',').Reader(o => o with { Unescape = true }).FromFile(path);

    static bool Next(SepReader reader, string path)
    {
        try
        {
            return reader.MoveNext();
        }
        catch (InvalidDataException wrong)
        {
            throw new InvalidDataException($"{path}: {wrong.Message}", wrong);
        }
    }
}
