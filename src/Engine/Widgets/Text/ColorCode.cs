using System.Text;

namespace Nightward.Engine;

/// <summary>"[RRGGBB]" and "[RRGGBBAA]" change the colour of the text that follows; all other brackets are text.</summary>
public static class ColorCode
{
    internal static bool Read(string text, int at, ref Color color, out int length)
    {
        length = 0;
        if (text[at] != '[') return false;
        int end = text.IndexOf(']', at, Math.Min(10, text.Length - at));
        if (end < 0 || !Color.TryParse(text.AsSpan(at + 1, end - at - 1), out var read)) return false;
        color = read;
        length = end - at + 1;
        return true;
    }

    /// <summary>The text as it reads, without its codes.</summary>
    public static string Strip(string text)
    {
        if (!text.Contains('[')) return text;
        Color color = default;
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length;)
            if (Read(text, i, ref color, out int length)) i += length;
            else plain.Append(text[i++]);
        return plain.ToString();
    }
}
