namespace Nightward.Service;

/// <summary>Why a store on this machine can't be written.</summary>
public enum StoreFault { None, Full, ReadOnly }
