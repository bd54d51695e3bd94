namespace Nightward.Engine;

/// From which side a sprite is filled. A radial one starts at the top.
public enum FillKind { Whole, Right, Left, Up, Down, Clockwise, Counterclockwise }
