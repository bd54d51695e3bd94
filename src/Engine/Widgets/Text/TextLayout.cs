using System.Text;

namespace Nightward.Engine;

/// <summary>Signs set in lines. Its lists are used again by the next text.</summary>
sealed class TextLayout
{
    /// <summary>x from the line's start and y down from the first line's top, both at the layout's own size.</summary>
    internal record struct Glyph(int Face, ushort Id, float X, int Line, Color Color);

    const float LineHeight = 1.22f, Smallest = 0.4f, ShortestLine = 0.6f, ColumnGap = 0.5f, WidestColumn = 0.66f;

    /// <summary>Pure red is too dark for letters on the night's blue.</summary>
    static readonly Color red = new(1, 0, 0), readableRed = new(1, 0.35f, 0.42f);

    /// <summary>How "->" is drawn.</summary>
    static readonly Rune arrow = new('→');

    internal readonly List<Glyph> Glyphs = [];
    internal readonly List<float> LineWidths = [];
    /// <summary>The line with which each paragraph begins.</summary>
    internal readonly List<int> Paragraphs = [];

    internal float Width { get; private set; }
    internal float Height => LineWidths.Count * Step;
    /// <summary>The size that made the text fit.</summary>
    internal float Size { get; private set; }
    /// <summary>From one line to the next.</summary>
    internal float Step => Size * LineHeight;

    internal void MakeRoom(int signs)
    {
        Glyphs.EnsureCapacity(signs);
        LineWidths.EnsureCapacity(4);
        Paragraphs.EnsureCapacity(4);
    }

    /// <summary>Breaks lines at `maxWidth`. What a tab parts from the rest of its paragraph, such as a number, stands at that side, in bold: in the first line, or in one of its own if it is long. Makes the text smaller until it keeps to all limits. A limit of 0 is none. Where it `tears`, a word too long for a line is no reason.</summary>
    internal void Set(string text, float size, bool bold, float maxWidth, float maxHeight, int maxLines, bool codes = true, bool tears = false)
    {
        MakeRoom(text.Length);
        // full lines before smaller signs
        for (Size = size; !Fits(phrases: true) && !Fits(phrases: false) && Size >= size * Smallest; Size *= 0.95f) { }

        bool Fits(bool phrases) => (Break(text, bold, maxWidth, codes, phrases) || tears)
            && (maxLines <= 0 || LineWidths.Count <= maxLines) && (maxHeight <= 0 || Height <= maxHeight + 0.01f);
    }

    /// <summary>False when a word had to be torn.</summary>
    bool Break(string text, bool bold, float maxWidth, bool codes, bool phrases)
    {
        Glyphs.Clear();
        LineWidths.Clear();
        Paragraphs.Clear();
        Paragraphs.Add(0);
        Width = 0;
        bool whole = true;
        var color = Color.White;
        float x = 0;
        int lineStart = 0, breakAt = -1, phraseAt = -1;   // the glyph that may begin the next line
        Rune before = default;
        float column = ColumnWidth(text, 0, maxWidth, codes);
        int columnLine = -1;
        for (int i = 0; i < text.Length;)
        {
            if (codes && ColorCode.Read(text, i, ref color, out int length))
            {
                i += length;
                if (color == red) color = readableRed;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var sign, out int used);
            i += used;
            if (codes && sign.Value == '-' && i < text.Length && text[i] == '>' && Fonts.Find(arrow, bold).Glyph != 0)
            {
                sign = arrow;
                i++;
            }
            if (sign.Value == '\n')
            {
                EndLine(x);
                Paragraphs.Add(LineWidths.Count);
                (x, lineStart, breakAt, phraseAt, before) = (0, Glyphs.Count, -1, -1, default);
                (column, columnLine) = (ColumnWidth(text, i, maxWidth, codes), -1);
                continue;
            }
            bool beside = column > 0 && column <= maxWidth * WidestColumn;
            if (sign.Value == '\t' && column > 0)
            {
                if (!beside) EndLine(x);
                (x, columnLine) = (maxWidth - column, beside ? Paragraphs[^1] : LineWidths.Count);
            }
            if (sign.Value < ' ') continue;
            if (Glyphs.Count > lineStart && LineBreaks.Allowed(before, sign))
            {
                breakAt = Glyphs.Count;
                if (phrases && LineBreaks.EndsPhrase(before, sign) && x >= maxWidth * ShortestLine) phraseAt = breakAt;
            }
            var found = Fonts.Find(sign, bold || columnLine >= 0);
            float advance = found.Advance * Size;
            float room = beside ? maxWidth - column - ColumnGap * Size : maxWidth;
            if (maxWidth > 0 && columnLine < 0 && x + advance > room + 0.01f && sign.Value != ' ' && Glyphs.Count > lineStart)
            {
                if (phraseAt > lineStart) breakAt = phraseAt;
                if (breakAt < 0)
                {
                    breakAt = Glyphs.Count;
                    whole = false;
                }
                float moved = breakAt < Glyphs.Count ? Glyphs[breakAt].X : x;
                EndLine(WidthWithoutBlanks(lineStart, breakAt, moved));
                for (int g = breakAt; g < Glyphs.Count; g++) Glyphs[g] = Glyphs[g] with { X = Glyphs[g].X - moved, Line = LineWidths.Count };
                (x, lineStart, breakAt, phraseAt) = (x - moved, breakAt, -1, -1);
            }
            Glyphs.Add(new(found.Face, found.Glyph, x, columnLine >= 0 ? columnLine : LineWidths.Count, color));
            x += advance;
            before = sign;
        }
        if (text.Length > 0) EndLine(x);
        return whole;
    }

    /// <summary>Of what stands behind a tab in the paragraph that begins here; 0 when there is none, or no room for it.</summary>
    float ColumnWidth(string text, int from, float maxWidth, bool codes)
    {
        int end = text.IndexOf('\n', from);
        if (end < 0) end = text.Length;
        int tab = text.IndexOf('\t', from, end - from);
        if (tab < 0) return 0;
        float width = 0;
        Color color = default;
        for (int i = tab + 1; i < end;)
        {
            if (codes && ColorCode.Read(text, i, ref color, out int length))
            {
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var sign, out int used);
            i += used;
            width += Fonts.Find(sign, true).Advance * Size;
        }
        return width <= maxWidth ? width : 0;
    }

    void EndLine(float width)
    {
        LineWidths.Add(width);
        Width = Math.Max(Width, width);
    }

    float WidthWithoutBlanks(int from, int to, float width)
    {
        for (int g = to - 1; g >= from; g--)
        {
            if (Glyphs[g].Id != Fonts.BlankOf(Glyphs[g].Face)) break;
            width = Glyphs[g].X;
        }
        return width;
    }
}
