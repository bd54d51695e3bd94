namespace Nightward.Engine;

public enum Align { Center, Left, Right }
