using SkiaSharp;

namespace Nightward.Engine;

/// <summary>A picture made of shapes, sharp at any size. It keeps its proportions, unless it has a border:
/// then it fills its widget and only what lies inside the border stretches.</summary>
sealed class Artwork(SKPicture shapes, SKRect view, Edges border, float outside, string off)
{
    internal float Width => view.Width;
    internal float Height => view.Height;
    internal Edges Border { get; } = border;
    internal bool Stretches { get; } = !border.IsEmpty;
    /// <summary>Units at each side that lie outside the widget's box, such as a shadow.</summary>
    internal float Outside { get; } = outside;
    /// <summary>The picture, in its own colours, of a button with this one that can't be used. Empty: this one, darker.</summary>
    internal string Off { get; } = off;

    /// <summary>In its own units.</summary>
    internal void Draw(SKCanvas canvas) => canvas.DrawPicture(shapes);

    /// <summary>Draws it over the whole of a canvas of this size.</summary>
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
