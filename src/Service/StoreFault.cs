namespace Nightward.Service;

/// Why a store on this machine can't be written.
public enum StoreFault { None, Full, ReadOnly }
