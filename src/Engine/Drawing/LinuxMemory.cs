using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>The C library's memory, of which a device that draws with the processor takes some for each picture.</summary>
static partial class LinuxMemory
{
    const int TrimThreshold = -1, MapThreshold = -3;

    /// <summary>Or the library would give it back to the system and fetch it again frame by frame, which can take as long as the drawing.</summary>
    internal static void Hold()
    {
        _ = mallopt(TrimThreshold, 32 << 20);
        _ = mallopt(MapThreshold, 4 << 20);
    }

    internal static void Free() => _ = malloc_trim(0);

    [LibraryImport("libc.so.6")] private static partial int mallopt(int what, int value);
    [LibraryImport("libc.so.6")] private static partial int malloc_trim(nuint left);
}
