namespace Nightward.Engine;

/// <summary>Where further lines go while a label's place stays.</summary>
public enum Grow { Both, Up, Down }
