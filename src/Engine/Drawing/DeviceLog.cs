using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Takes the drawing library's warnings into the log: by itself it prints them on the standard output, which belongs to scripts.</summary>
static unsafe class DeviceLog
{
    internal static void Begin()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* format, sbyte* values) => Log.Once(Logging.GetLogMessage((nint)format, (nint)values));
}
