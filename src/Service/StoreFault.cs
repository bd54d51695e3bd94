using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Nightward.Service;

/// <summary>Why a store on this machine can't be written.</summary>
public enum StoreFault { None, Full, ReadOnly }

public static class StoreFaults
{
    const int NoSpace = 28, ReadOnlyDisk = 30, NoSpaceOnWindows = unchecked((int)0x80070070);

    /// <summary>None for what is no fault of the disk.</summary>
    public static StoreFault Of(Exception fault) => fault switch
    {
        SqliteException { SqliteErrorCode: raw.SQLITE_FULL or raw.SQLITE_IOERR } => StoreFault.Full,
        IOException { HResult: NoSpace or NoSpaceOnWindows } => StoreFault.Full,
        SqliteException { SqliteErrorCode: raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN or raw.SQLITE_PERM } => StoreFault.ReadOnly,
        UnauthorizedAccessException or IOException { HResult: ReadOnlyDisk } => StoreFault.ReadOnly,
        _ => StoreFault.None
    };
}
