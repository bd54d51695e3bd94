using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>The C library's memory, of which a device that draws with the processor takes some for each picture.</summary>
static partial class LinuxMemory
{
    const int TrimThreshold = -1, MapThreshold = -3, Spare = 3 << 20;

    /// <summary>Or the library would give it back to the system and fetch it again frame by frame, which can take as long as the drawing.</summary>
    internal static void Hold()
    {
        _ = mallopt(TrimThreshold, 32 << 20);
        _ = mallopt(MapThreshold, 4 << 20);
    }

    /// <summary>But for what a crowded picture takes more than an empty one: fetched page by page, it would hold up the first of them.</summary>
    internal static unsafe void Free()
    {
        _ = malloc_trim(0);
        void* spare = NativeMemory.Alloc(Spare);
        NativeMemory.Fill(spare, Spare, 1);
        NativeMemory.Free(spare);
    }

    [LibraryImport("libc.so.6")] private static partial int mallopt(int what, int value);
    [LibraryImport("libc.so.6")] private static partial int malloc_trim(nuint left);
}
