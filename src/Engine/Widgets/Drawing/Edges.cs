namespace Nightward.Engine;

/// <summary>Widths of the four sides of a border.</summary>
readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    internal bool IsEmpty => Left + Top + Right + Bottom == 0;
}
