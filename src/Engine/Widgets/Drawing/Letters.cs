using System.Numerics;
using SkiaSharp;

namespace Nightward.Engine;

/// <summary>Draws laid out text from signs that are made once for each size.</summary>
static class Letters
{
    /// <summary>Sizes in quarters of a pixel; small signs are made for four places within a pixel, which keeps their distances even.
    /// `Line` is the width of the line around it in hundredths of its size.</summary>
    readonly record struct Key(int Face, ushort Glyph, int Size, int Shift, int Line);

    /// <summary>`Left` and `Top` from the pen to the picture's upper left corner, in pixels.</summary>
    readonly record struct Letter(Atlas.Spot Spot, int Left, int Top, int Width, int Height);

    /// <summary>The middle of capitals above the line that they stand on, at size 1.</summary>
    const float Middle = 0.37f;
    const int Outline = 17;
    /// <summary>Display letters are fat, and lie on a dark edge that shows more of itself below.</summary>
    const int Fat = 5, Edge = 27;
    const float EdgeDown = 0.045f;

    static readonly Color edge = new(0.09f, 0.06f, 0.08f), shade = new(0.95f, 0.72f, 0.46f);

    static readonly Dictionary<Key, Letter> letters = [];
    static int version;

    /// <summary>`align` is 0 for lines that begin at the left of the box, 1 for those that end at its right.</summary>
    internal static void Draw(Painting.Item item, Widget widget, TextLayout layout, in Area box, float align, Color color, Color outline, bool display = false)
    {
        var place = item.Place;
        float scale = MathF.Sqrt(place.M11 * place.M11 + place.M12 * place.M12);
        if (scale <= 0 || color.A <= 0) return;
        float density = Pictures.Density(widget, scale);
        if (display)
        {
            float down = EdgeDown * layout.Size;
            Draw(layout, box with { Top = box.Top - down }, align, place, scale / density, density, edge, Edge, color.A);
            Draw(layout, box, align, place, scale / density, density, color, Fat, 1);
            return;
        }
        if (outline.A > 0) Draw(layout, box, align, place, scale / density, density, outline, Outline, color.A);
        Draw(layout, box, align, place, scale / density, density, color, 0, 1);
    }

    static void Draw(TextLayout layout, in Area box, float align, in Matrix3x2 place, float grown, float density, Color color, int line, float alpha)
    {
        int size = Math.Max((int)MathF.Round(layout.Size * density * 4), 4);
        int drawn = line == Fat && Fonts.HasDenseSigns ? 0 : line;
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
            var letter = Find(new(g.Face, g.Id, size, shift, drawn));
            if (letter.Width == 0) continue;
            var own = line is Outline or Edge ? color : color * g.Color;
            own = own.WithAlpha(own.A * alpha);
            Quads.Begin(letter.Spot.Texture, own);
            turn.M31 = pen.X;
            turn.M32 = pen.Y;
            var there = upright ? Matrix3x2.CreateTranslation(pen) : turn;
            var area = new Area(letter.Left, letter.Top - letter.Height, letter.Left + letter.Width, letter.Top);
            if (line == Fat) Quads.Add(area, there, letter.Spot.Part(0, 0, 1, 1), Lit(own, area.Top * 4 / size), Lit(own, area.Bottom * 4 / size));
            else Quads.Add(area, there, letter.Spot.Part(0, 0, 1, 1));
            Quads.Finish();
        }
    }

    /// <summary>Paler at the height of capitals, and darker and warmer where the letter stands.</summary>
    static Color Lit(Color color, float height)
    {
        float light = Math.Clamp(height / (2 * Middle), 0, 1);
        return Color.Blend(color * shade, Color.Blend(color, Color.White, 0.6f), light).WithAlpha(color.A);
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
        float line = key.Line > 0 ? key.Size / 400f * key.Line : 0;
        if (key.Line == Outline) line = MathF.Max(line, 2);
        var bounds = path.Bounds;
        bounds.Offset(key.Shift / 4f, 0);
        bounds.Inflate(line / 2, line / 2);
        int left = (int)MathF.Floor(bounds.Left), top = (int)MathF.Floor(bounds.Top);
        int width = (int)MathF.Ceiling(bounds.Right) - left, height = (int)MathF.Ceiling(bounds.Bottom) - top;
        var spot = Atlas.Add(width, height, canvas =>
        {
            canvas.Translate(key.Shift / 4f - left, -top);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            if (key.Line > 0) (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, line, SKStrokeJoin.Round);
            canvas.DrawPath(path, paint);
        });
        return new(spot, left, -top, width, height);
    }
}
