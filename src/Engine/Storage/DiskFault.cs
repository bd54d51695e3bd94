namespace Nightward.Engine;

/// <summary>Why the data folder can't be written.</summary>
public enum DiskFault { None, Full, ReadOnly, Other }
