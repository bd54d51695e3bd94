using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Nightward.Service;

/// <summary>What players write for others to read.</summary>
static partial class Words
{
    [GeneratedRegex(@"\[[0-9A-Fa-f]{6}([0-9A-Fa-f]{2})?\]")]
    private static partial Regex ColourCode();

    /// <summary>One line that shows all it holds: no breaks, unseen signs, runs of blanks or colour codes.</summary>
    public static string Plain(string text)
    {
        string line = Looks.Composed(string.Concat(text.EnumerateRunes().Where(Shows).Select(sign => Rune.IsWhiteSpace(sign) ? " " : sign.ToString())));
        while (ColourCode().IsMatch(line)) line = ColourCode().Replace(line, "");
        return string.Join(' ', line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>Each word is given by its look, and found by it.</summary>
    public static string Mask(string text, Rune[][] words)
    {
        Rune[] signs = [.. Looks.Composed(text).EnumerateRunes()], looks = Looks.Signs(text);
        foreach (Rune[] word in words)
            for (int at; (at = looks.AsSpan().IndexOf(word)) >= 0;)
            {
                looks.AsSpan(at, word.Length).Clear();
                signs.AsSpan(at, word.Length).Fill(new Rune('*'));
            }
        return string.Concat(signs);
    }

    static bool Shows(Rune sign) =>
        Rune.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format
            or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned)
        // fillers, the empty braille cell, joiners and selectors count as letters or marks, but draw nothing
        && sign.Value is not (0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or 0x2800 or 0x3164
            or (>= 0xFE00 and <= 0xFE0F) or 0xFFA0 or 0xFFFC or 0xFFFD or (>= 0xE0100 and <= 0xE01EF));
}
