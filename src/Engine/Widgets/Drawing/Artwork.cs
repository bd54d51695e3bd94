using SkiaSharp;

namespace Nightward.Engine;

/// A picture made of shapes, sharp at any size. Its parts outside the border don't stretch.
sealed class Artwork(string name, SKPicture shapes, SKRect view, Edges border)
{
    internal string Name { get; } = name;
    internal float Width => view.Width;
    internal float Height => view.Height;
    internal Edges Border { get; } = border;

    /// Draws it over the whole of a canvas of this size.
    internal void Draw(SKCanvas canvas, float width, float height)
    {
        canvas.Save();
        canvas.Scale(width / view.Width, height / view.Height);
        canvas.Translate(-view.Left, -view.Top);
        canvas.DrawPicture(shapes);
        canvas.Restore();
    }
}
