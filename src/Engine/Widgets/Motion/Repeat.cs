namespace Nightward.Engine;

public enum Repeat { Once, Endless, ToAndFro }
