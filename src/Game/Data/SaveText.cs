using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// Reads the numbers of save texts.
static class SaveText
{
    /// Fills in the numbers that the text has and tells how many. What is no whole number reads as the empty value; the log names the file.
    public static int Read(string file, ReadOnlySpan<char> text, Span<int> into, int empty = 0, char separator = '/')
    {
        int count = 0;
        bool sound = true;
        foreach (Range piece in text.Split(separator))
        {
            if (count == into.Length) break;
            if (!TryParse(text[piece], out into[count]))
            {
                into[count] = empty;
                sound = false;
            }
            count++;
        }
        if (!sound) Log.Error($"save file {file}: not all entries are whole numbers");
        return count;
    }

    /// As many numbers as the text has, but never fewer than the record needs.
    public static int[] ReadAll(string file, string text, int least, int empty = 0)
    {
        var values = new int[Math.Max(text.AsSpan().Count('/') + 1, least)];
        Array.Fill(values, empty);
        Read(file, text, values, empty);
        return values;
    }

    /// Whether the text holds nothing but whole numbers, "/" and "#".
    public static bool IsSound(ReadOnlySpan<char> text)
    {
        foreach (Range piece in text.SplitAny('/', '#'))
            if (!text[piece].IsEmpty && !TryParse(text[piece], out _)) return false;
        return true;
    }

    static bool TryParse(ReadOnlySpan<char> piece, out int value) =>
        int.TryParse(piece, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value);
}
