using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>Keeps the display awake: the system takes whoever plays with a gamepad, or watches a film, for absent.</summary>
static partial class ScreenSaver
{
    const double Every = 20;
    const uint DisplayRequired = 2;

    static double last;

    /// <summary>Call it in each frame in which the player has the window before him.</summary>
    internal static void PutOff()
    {
        if (Math.Abs(Clock.RealTime - last) < Every) return;
        last = Clock.RealTime;
        if (OperatingSystem.IsWindows()) SetThreadExecutionState(DisplayRequired);
        else if (OperatingSystem.IsLinux()) WakeLinux();
    }

    static void WakeLinux()
    {
        using var display = new LinuxDisplay();
        display.ResetScreenSaver();
    }

    [LibraryImport("kernel32")] private static partial uint SetThreadExecutionState(uint state);
}
