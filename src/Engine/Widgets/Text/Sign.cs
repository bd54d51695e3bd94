namespace Nightward.Engine;

/// <summary>A sign of a text as its typeface knows it. `Advance` is for size 1.</summary>
readonly record struct Sign(int Face, ushort Glyph, float Advance);
