using System.Diagnostics;
using System.Runtime.InteropServices;
using Perfolizer.Horology;
using Perfolizer.Metrology;

namespace Nightward.Bench;

/// <summary>Seconds that this thread has worked: what others do on the machine doesn't count. Where the system can't tell, the time that has passed.</summary>
sealed partial class CpuClock : IClock
{
    const int ThreadTime = 3;

    internal static double Now => GetNanoseconds() * 1e-9;

    public string Title => "thread";
    public bool IsAvailable => true;
    public Frequency Frequency => new(1e9);
    public long GetTimestamp() => GetNanoseconds();

    static long GetNanoseconds() =>
        OperatingSystem.IsLinux() && Read(ThreadTime, out var time) == 0 ? time.Seconds * 1_000_000_000L + time.Nanoseconds : (long)Stopwatch.GetElapsedTime(0).TotalNanoseconds;

    [StructLayout(LayoutKind.Sequential)]
    struct Time
    {
        internal nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Time time);
}
