namespace Nightward.Engine;

public enum Edge { Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight }
