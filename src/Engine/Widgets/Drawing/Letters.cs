using System.Numerics;
using SkiaSharp;

namespace Nightward.Engine;

/// <summary>Draws laid out text from signs that are made once for each size.</summary>
static class Letters
{
    /// <summary>Sizes in quarters of a pixel; small signs are made for four places within a pixel, which keeps their distances even.</summary>
    readonly record struct Key(int Face, ushort Glyph, int Size, int Shift, bool Outline);

    /// <summary>`Left` and `Top` from the pen to the picture's upper left corner, in pixels.</summary>
    readonly record struct Letter(Atlas.Spot Spot, int Left, int Top, int Width, int Height);

    /// <summary>The middle of capitals above the line that they stand on, at size 1.</summary>
    const float Middle = 0.37f;
    const float OutlineWidth = 0.17f;

    static readonly Dictionary<Key, Letter> letters = [];
    static int version;

    /// <summary>`align` is 0 for lines that begin at the left of the box, 1 for those that end at its right.</summary>
    internal static void Draw(Painting.Item item, Widget widget, TextLayout layout, in Area box, float align, Color color, Color outline)
    {
        var place = item.Place;
        float scale = MathF.Sqrt(place.M11 * place.M11 + place.M12 * place.M12);
        if (scale <= 0 || color.A <= 0) return;
        float density = Pictures.Density(widget, scale);
        if (outline.A > 0) Draw(layout, box, align, place, scale / density, density, outline, true, color.A);
        Draw(layout, box, align, place, scale / density, density, color, false, 1);
    }

    static void Draw(TextLayout layout, in Area box, float align, in Matrix3x2 place, float grown, float density, Color color, bool outline, float alpha)
    {
        int size = Math.Max((int)MathF.Round(layout.Size * density * 4), 4);
        bool upright = place.M12 == 0 && place.M21 == 0 && grown == 1;
        var turn = new Matrix3x2(place.M11 / density, place.M12 / density, place.M21 / density, place.M22 / density, 0, 0);
        foreach (var g in layout.Glyphs)
        {
            float x = box.Left + align * (box.Width - layout.LineWidths[g.Line]) + g.X;
            float y = box.Top - (g.Line + 0.5f) * layout.Step - Middle * layout.Size;
            var pen = Vector2.Transform(new(x, y), place);
            int shift = 0;
            if (upright)
            {
                float whole = MathF.Floor(pen.X + 0.125f);
                if (size < 160) shift = Math.Clamp((int)((pen.X - whole + 0.125f) * 4), 0, 3);
                else whole = MathF.Round(pen.X);
                pen = new(whole, MathF.Round(pen.Y));
            }
            var letter = Find(new(g.Face, g.Id, size, shift, outline));
            if (letter.Width == 0) continue;
            var own = outline ? color : color * g.Color;
            Quads.Begin(letter.Spot.Texture, own.WithAlpha(own.A * alpha));
            turn.M31 = pen.X;
            turn.M32 = pen.Y;
            var there = upright ? Matrix3x2.CreateTranslation(pen) : turn;
            Quads.Add(new(letter.Left, letter.Top - letter.Height, letter.Left + letter.Width, letter.Top), there, letter.Spot.Part(0, 0, 1, 1));
            Quads.Finish();
        }
    }

    static Letter Find(in Key key)
    {
        if (version != Atlas.Version)
        {
            letters.Clear();
            version = Atlas.Version;
        }
        return letters.TryGetValue(key, out var letter) ? letter : letters[key] = Make(key);
    }

    static Letter Make(Key key)
    {
        var face = Fonts.FaceOf(key.Face);
        using var font = new SKFont(face.Typeface, key.Size / 4f) { Hinting = SKFontHinting.None, Subpixel = true, Embolden = face.NeedsWeight };
        using var path = font.GetGlyphPath(key.Glyph);
        if (path is null || path.IsEmpty) return default;
        float line = key.Outline ? MathF.Max(key.Size / 4f * OutlineWidth, 2) : 0;
        var bounds = path.Bounds;
        bounds.Offset(key.Shift / 4f, 0);
        bounds.Inflate(line / 2, line / 2);
        int left = (int)MathF.Floor(bounds.Left), top = (int)MathF.Floor(bounds.Top);
        int width = (int)MathF.Ceiling(bounds.Right) - left, height = (int)MathF.Ceiling(bounds.Bottom) - top;
        var spot = Atlas.Add(width, height, canvas =>
        {
            canvas.Translate(key.Shift / 4f - left, -top);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            if (key.Outline) (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, line, SKStrokeJoin.Round);
            canvas.DrawPath(path, paint);
        });
        return new(spot, left, -top, width, height);
    }
}
