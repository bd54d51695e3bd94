using SkiaSharp;

namespace Nightward.Engine;

/// <summary>One typeface in one weight.</summary>
sealed class Face(SKTypeface typeface, bool bold)
{
    const int MeasureSize = 256;

    readonly SKFont measure = new(typeface, MeasureSize) { Hinting = SKFontHinting.None, LinearMetrics = true };
    readonly ushort[] one = new ushort[1];
    readonly float[] width = new float[1];

    internal SKTypeface Typeface { get; } = typeface;
    /// <summary>The family has no bold letters of its own.</summary>
    internal bool NeedsWeight { get; } = bold && typeface.FontWeight < 600;
    internal ushort Blank { get; } = typeface.GetGlyph(' ');

    internal bool Has(int sign, out ushort glyph)
    {
        glyph = Typeface.GetGlyph(sign);
        return glyph != 0;
    }

    internal float Advance(ushort glyph)
    {
        one[0] = glyph;
        measure.GetGlyphWidths(one, width, null);
        return width[0] / MeasureSize;
    }
}
