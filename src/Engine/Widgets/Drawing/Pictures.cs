using System.Numerics;
using SkiaSharp;

namespace Nightward.Engine;

/// <summary>Draws pictures at the size that their widgets have on the screen.</summary>
static class Pictures
{
    /// <summary>A clear margin of one pixel keeps the edges smooth when the picture turns.</summary>
    readonly record struct Key(Artwork Art, int Width, int Height, int Halo)
    {
        internal int Margin => Math.Max(Halo, 1);
    }

    /// <summary>Units that a halo is wider than its picture at each side.</summary>
    const float HaloWidth = 5;

    /// <summary>In pixels; a picture wider than this or than the window is stretched.</summary>
    const int Largest = 1900;

    static readonly Dictionary<Key, Atlas.Spot> spots = [];
    static int version;

    /// <summary>How a picture is put on the screen. Upright ones lie on whole pixels and so stay sharp.</summary>
    struct Frame
    {
        internal Area Box;
        internal Matrix3x2 Place;
        /// <summary>Pixels of the picture for each unit.</summary>
        internal float Density;
        /// <summary>From units to the units of `Box`.</summary>
        internal float Scale;
    }

    /// <summary>Over the widget's box, unless `within` says otherwise.</summary>
    internal static void Draw(Painting.Item item, Widget widget, Artwork art, Color color,
        FillKind kind = FillKind.Whole, float fill = 1, bool halo = false, bool light = false, Area? within = null)
    {
        if (color.A <= 0 || fill <= 0) return;
        var f = Put(item, widget, within ?? widget.Box, art);
        if (f.Box.IsEmpty) return;
        int width = (int)MathF.Round(art.Stretches ? art.Width * f.Density : f.Box.Width * f.Density / f.Scale);
        int height = (int)MathF.Round(art.Stretches ? art.Height * f.Density : f.Box.Height * f.Density / f.Scale);
        float largest = Math.Min(Largest, Math.Max(Screen.Width, Screen.Height)), shrink = Math.Min(1, largest / Math.Max(width, height));
        // by the artwork's own proportions: a backdrop that drifts must not be drawn anew for each way of rounding
        if (shrink < 1 && largest / Math.Max(art.Width, art.Height) is var most) (width, height) = ((int)(art.Width * most), (int)(art.Height * most));
        float density = f.Density * shrink;
        var key = new Key(art, Math.Max(width, 1), Math.Max(height, 1), halo ? (int)MathF.Ceiling(HaloWidth * density) : 0);
        var spot = Find(key);
        float margin = key.Margin / density;
        var whole = f with { Box = f.Box.Grown(margin * f.Scale) };
        Quads.Begin(spot.Texture, color, light);
        if (art.Stretches) AddSlices(art, f, spot, margin, fill < 1 ? Filled(f.Box, kind, fill) : whole.Box);
        else if (kind >= FillKind.Clockwise && fill < 1) AddFan(whole, spot, fill, kind == FillKind.Clockwise);
        else AddPart(whole.Box, spot.Part(0, 0, 1, 1), f, fill < 1 ? Filled(f.Box, kind, fill) : whole.Box);
        Quads.Finish();
    }

    /// <summary>A plain box in the widget's units.</summary>
    internal static void Fill(Painting.Item item, Artwork art, in Area box, Color color)
    {
        var spot = Find(new(art, 8, 8, 0));
        Quads.Begin(spot.Texture, color);
        Quads.Add(box, item.Place, spot.Part(0.4f, 0.4f, 0.6f, 0.6f));
        Quads.Finish();
    }

    static Frame Put(Painting.Item item, Widget widget, in Area around, Artwork art)
    {
        var place = item.Place;
        float scale = MathF.Sqrt(MathF.Max(place.M11 * place.M11 + place.M12 * place.M12, place.M21 * place.M21 + place.M22 * place.M22));
        var box = around.Grown(art.Outside);
        if (!art.Stretches)
        {
            float fit = MathF.Min(box.Width / art.Width, box.Height / art.Height);
            Vector2 half = new(art.Width * fit / 2, art.Height * fit / 2), middle = box.Center;
            box = new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
        }
        var f = new Frame { Box = box, Place = place, Density = Density(widget, scale), Scale = 1 };
        if (place.M12 != 0 || place.M21 != 0 || place.M11 <= 0 || place.M22 <= 0) return f;
        var at = box.Around(place);
        float left = MathF.Round(at.Left), bottom = MathF.Round(at.Bottom);
        return f with
        {
            Box = new(left, bottom, left + MathF.Max(MathF.Round(at.Width), 1), bottom + MathF.Max(MathF.Round(at.Height), 1)),
            Place = Matrix3x2.Identity,
            Scale = scale,
        };
    }

    /// <summary>The very size at rest. What grows or shrinks shares one picture, or the textures would fill up.</summary>
    internal static float Density(Widget widget, float scale)
    {
        bool rests = MathF.Abs(scale - widget.DrawnScale) < 1e-4f * scale;
        widget.DrawnScale = scale;
        if (rests) return scale;
        float common = Screen.Height / Interface.Height;
        while (common < scale * 0.99f) common *= 2;
        return common;
    }

    static Atlas.Spot Find(in Key key)
    {
        if (version != Atlas.Version)
        {
            spots.Clear();
            version = Atlas.Version;
        }
        return spots.TryGetValue(key, out var spot) ? spot : spots[key] = Make(key);
    }

    static Atlas.Spot Make(Key key) => Atlas.Add(key.Width + 2 * key.Margin, key.Height + 2 * key.Margin, canvas =>
    {
        if (key.Halo > 0)
        {
            using var wide = SKImageFilter.CreateDilate(key.Halo * 0.75f, key.Halo * 0.75f);
            // whatever covers at all counts as solid white
            using var white = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 3, -1]);
            using var whole = SKImageFilter.CreateColorFilter(white, wide);
            using var paint = new SKPaint { ImageFilter = whole };
            canvas.SaveLayer(paint);
        }
        canvas.Translate(key.Margin, key.Margin);
        key.Art.Draw(canvas, key.Width, key.Height);
        canvas.RestoreToCount(1);
    });

    /// <summary>Nine parts, of which the corners keep their size.</summary>
    static void AddSlices(Artwork art, in Frame f, in Atlas.Spot spot, float margin, in Area filled)
    {
        var b = art.Border;
        float shrink = MathF.Min(1, MathF.Min(f.Box.Width / ((b.Left + b.Right + 0.01f) * f.Scale), f.Box.Height / ((b.Top + b.Bottom + 0.01f) * f.Scale)));
        float side = f.Scale * shrink, width = art.Width + 2 * margin, height = art.Height + 2 * margin;
        var box = f.Box.Grown(margin * f.Scale);
        Vector4 x = new(box.Left, f.Box.Left + b.Left * side, f.Box.Right - b.Right * side, box.Right);
        Vector4 y = new(box.Top, f.Box.Top - b.Top * side, f.Box.Bottom + b.Bottom * side, box.Bottom);
        Vector4 u = new(0, (margin + b.Left) / width, 1 - (margin + b.Right) / width, 1);
        Vector4 v = new(0, (margin + b.Top) / height, 1 - (margin + b.Bottom) / height, 1);
        if (f.Place.IsIdentity)
        {
            (x.Y, x.Z) = (MathF.Round(x.Y), MathF.Round(x.Z));
            (y.Y, y.Z) = (MathF.Round(y.Y), MathF.Round(y.Z));
        }
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 3; i++)
                if (x[i + 1] > x[i] && y[row] > y[row + 1])
                    AddPart(new(x[i], y[row + 1], x[i + 1], y[row]), spot.Part(u[i], v[row], u[i + 1], v[row + 1]), f, filled);
    }

    static Area Filled(in Area box, FillKind kind, float fill)
    {
        if (fill >= 1) return box;
        return kind switch
        {
            FillKind.Right => box with { Right = box.Left + box.Width * fill },
            FillKind.Left => box with { Left = box.Right - box.Width * fill },
            FillKind.Up => box with { Top = box.Bottom + box.Height * fill },
            FillKind.Down => box with { Bottom = box.Top - box.Height * fill },
            _ => box,
        };
    }

    /// <summary>What of a part lies inside the filled area.</summary>
    static void AddPart(in Area part, in Area on, in Frame f, in Area filled)
    {
        var seen = part.Common(filled);
        if (seen.IsEmpty) return;
        if (seen == part)
        {
            Quads.Add(part, f.Place, on);
            return;
        }
        float u = (on.Right - on.Left) / part.Width, v = (on.Top - on.Bottom) / part.Height;
        Quads.Add(seen, f.Place, new(
            on.Left + (seen.Left - part.Left) * u, on.Bottom + (seen.Bottom - part.Bottom) * v,
            on.Right - (part.Right - seen.Right) * u, on.Top - (part.Top - seen.Top) * v));
    }

    /// <summary>A slice of the cake, from the top on.</summary>
    static void AddFan(in Frame f, in Atlas.Spot spot, float fill, bool clockwise)
    {
        const int steps = 8;
        float end = fill * steps;
        for (int i = 0; i < end; i++)
        {
            Vector2 a = Edge(i, clockwise), b = Edge(MathF.Min(i + 1, end), clockwise), middle = new(0.5f);
            Raylib_cs.Rlgl.CheckRenderBatchLimit(4);
            Corner(f, spot, middle);
            Corner(f, spot, a);
            Corner(f, spot, b);
            Corner(f, spot, b);
        }
    }

    /// <summary>Where the hand of a clock with eight hours meets the edge of the box, in parts of its size.</summary>
    static Vector2 Edge(float hour, bool clockwise)
    {
        (float sin, float cos) = MathF.SinCos(hour * MathF.Tau / 8);
        var way = new Vector2(clockwise ? sin : -sin, cos) / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        return new(0.5f + way.X / 2, 0.5f + way.Y / 2);
    }

    static void Corner(in Frame f, in Atlas.Spot spot, Vector2 at) => Quads.Corner(
        f.Box.Left + at.X * f.Box.Width, f.Box.Bottom + at.Y * f.Box.Height, f.Place,
        spot.Left + at.X * (spot.Right - spot.Left), spot.Bottom + at.Y * (spot.Top - spot.Bottom));
}
