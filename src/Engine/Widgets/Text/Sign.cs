namespace Nightward.Engine;

/// A sign of a text as its typeface knows it. `Advance` is for size 1.
readonly record struct Sign(int Face, ushort Glyph, float Advance);
