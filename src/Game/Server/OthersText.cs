using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What another player has written. It may hold anything, and none of that is this game's error.</summary>
static class OthersText
{
    /// <summary>One line without colour codes, so that it can't pass for somebody else's. Taking a code out may leave another.</summary>
    public static string Plain(string text)
    {
        string line = string.Concat(text.Select(sign => char.IsControl(sign) || sign is '\u2028' or '\u2029' ? ' ' : sign));
        while (ColorCode.Strip(line) is var plain && plain != line) line = plain;
        return line;
    }

    /// <summary>0 for what is none.</summary>
    public static int Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
