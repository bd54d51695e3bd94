using System.Runtime.CompilerServices;

namespace Nightward.Engine;

/// <summary>A text with numbers in it, put together without a string: `Label.Write` makes one only when the text is new.</summary>
[InterpolatedStringHandler]
public ref struct LabelText
{
    static char[] letters = new char[256];

    int length;

    public LabelText(int literalLength, int formattedCount) { }

    internal readonly ReadOnlySpan<char> Letters => letters.AsSpan(0, length);

    public void AppendLiteral(string text) => AppendFormatted(text);

    public void AppendFormatted(string text)
    {
        MakeRoom(text.Length);
        text.CopyTo(letters.AsSpan(length));
        length += text.Length;
    }

    public void AppendFormatted(int number, string format = "")
    {
        MakeRoom(16);
        number.TryFormat(letters.AsSpan(length), out int digits, format, Num.Shown);
        length += digits;
    }

    readonly void MakeRoom(int more)
    {
        if (length + more > letters.Length) Array.Resize(ref letters, 2 * (length + more));
    }
}
