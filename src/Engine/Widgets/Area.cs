using System.Numerics;

namespace Nightward.Engine;

/// <summary>An upright rectangle.</summary>
readonly record struct Area(float Left, float Bottom, float Right, float Top)
{
    internal static readonly Area All = new(float.MinValue, float.MinValue, float.MaxValue, float.MaxValue);

    internal Vector2 Center => new((Left + Right) / 2, (Bottom + Top) / 2);
    internal float Width => Right - Left;
    internal float Height => Top - Bottom;
    internal bool IsEmpty => Right <= Left || Top <= Bottom;

    internal bool Holds(Vector2 p) => p.X >= Left && p.X < Right && p.Y >= Bottom && p.Y < Top;

    internal bool Holds(Area a) => a.Left >= Left && a.Right <= Right && a.Bottom >= Bottom && a.Top <= Top;

    internal Area Grown(float by) => new(Left - by, Bottom - by, Right + by, Top + by);

    internal Area Common(Area other) =>
        new(Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));

    /// <summary>What is left of this area inside a box that stands somewhere else.</summary>
    internal Area Within(Area box, in Matrix3x2 place) => Common(box.Around(place));

    internal Area Around(in Matrix3x2 place)
    {
        Vector2 a = Vector2.Transform(new(Left, Bottom), place), b = Vector2.Transform(new(Right, Bottom), place);
        Vector2 c = Vector2.Transform(new(Left, Top), place), d = Vector2.Transform(new(Right, Top), place);
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(low.X, low.Y, high.X, high.Y);
    }
}
