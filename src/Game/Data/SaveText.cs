using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Reads the numbers of save texts.</summary>
static class SaveText
{
    static char[] joined = new char[4096];

    /// <summary>The numbers with "/" between them. Holds until the next call.</summary>
    public static ReadOnlySpan<char> Join(ReadOnlySpan<int> numbers)
    {
        const int longest = 12;   // a number and its "/"
        if (joined.Length < numbers.Length * longest) joined = new char[numbers.Length * longest];
        int length = 0;
        foreach (int number in numbers)
        {
            if (length > 0) joined[length++] = '/';
            number.TryFormat(joined.AsSpan(length), out int letters, provider: CultureInfo.InvariantCulture);
            length += letters;
        }
        return joined.AsSpan(0, length);
    }

    /// <summary>Fills in the numbers that the text has and tells how many. What is no whole number reads as the empty value; the log names the file.</summary>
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

    /// <summary>As many numbers as the text has, but never fewer than the record needs.</summary>
    public static int[] ReadAll(string file, string text, int least, int empty = 0)
    {
        var values = new int[Math.Max(text.AsSpan().Count('/') + 1, least)];
        Array.Fill(values, empty);
        Read(file, text, values, empty);
        return values;
    }

    /// <summary>Whether the text holds nothing but whole numbers, "/" and "#".</summary>
    public static bool IsSound(ReadOnlySpan<char> text)
    {
        foreach (Range piece in text.SplitAny('/', '#'))
            if (!text[piece].IsEmpty && !TryParse(text[piece], out _)) return false;
        return true;
    }

    static bool TryParse(ReadOnlySpan<char> piece, out int value) =>
        int.TryParse(piece, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value);
}
