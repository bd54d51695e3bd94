using SkiaSharp;

namespace Nightward.Engine;

/// A picture made of shapes, sharp at any size. It keeps its proportions, unless it has a border:
/// then it fills its widget and only what lies inside the border stretches.
sealed class Artwork(string name, SKPicture shapes, SKRect view, Edges border, float outside)
{
    internal string Name { get; } = name;
    internal float Width => view.Width;
    internal float Height => view.Height;
    internal Edges Border { get; } = border;
    internal bool Stretches { get; } = !border.IsEmpty;
    /// Units at each side that lie outside the widget's box, such as a shadow.
    internal float Outside { get; } = outside;

    /// In its own units.
    internal void Draw(SKCanvas canvas) => canvas.DrawPicture(shapes);

    /// Draws it over the whole of a canvas of this size.
    internal void Draw(SKCanvas canvas, float width, float height)
    {
        canvas.Save();
        canvas.Scale(width / view.Width, height / view.Height);
        canvas.Translate(-view.Left, -view.Top);
        canvas.ClipRect(view);
        canvas.DrawPicture(shapes);
        canvas.Restore();
    }
}
