namespace Nightward.Engine;

/// Where further lines go while a label's place stays.
public enum Grow { Both, Up, Down }
