namespace Nightward.Engine;

/// Why the data folder can't be written.
public enum DiskFault { None, Full, ReadOnly, Other }
