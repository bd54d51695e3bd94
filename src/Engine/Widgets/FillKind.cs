namespace Nightward.Engine;

/// <summary>From which side a sprite is filled. A radial one starts at the top.</summary>
public enum FillKind { Whole, Right, Left, Up, Down, Clockwise, Counterclockwise }
