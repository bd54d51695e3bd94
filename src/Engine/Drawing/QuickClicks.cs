using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>Finds clicks that came and went between two looks at the mouse. The drawing library only
/// tells how the button is now, so a slow machine would lose them.</summary>
static unsafe partial class QuickClicks
{
    const int GenericEvent = 35, RawPress = 15, RawRelease = 16, AllMasters = 1, Left = 1;

    [StructLayout(LayoutKind.Sequential)]
    struct Mask
    {
        internal int Device, Length;
        internal byte* Bits;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] internal int Type;
        [FieldOffset(32)] internal int Extension;
        [FieldOffset(36)] internal int Kind;
        [FieldOffset(48)] internal byte* Data;
    }

    /// <summary>Where the button's number stands in the data of a raw event.</summary>
    const int Detail = 56;

    static nint display;
    static int opcode, presses, releases, waited;

    internal static void Begin()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            display = XOpenDisplay(0);
            int major = 2, minor = 2;
            if (display == 0 || XQueryExtension(display, "XInputExtension", out opcode, out _, out _) == 0
                || XIQueryVersion(display, ref major, ref minor) != 0)
            {
                End();
                return;
            }
            byte* bits = stackalloc byte[4] { 0, 1 << RawPress - 8, 1 << RawRelease - 16, 0 };
            var mask = new Mask { Device = AllMasters, Length = 4, Bits = bits };
            XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            XFlush(display);
        }
        catch (DllNotFoundException) { display = 0; }
    }

    internal static void End()
    {
        if (display != 0) XCloseDisplay(display);
        display = 0;
        presses = releases = waited = 0;
    }

    /// <summary>Call it once after each look at the mouse: `changed` when that showed the button going down or up.</summary>
    internal static bool Missed(bool isDown, bool changed)
    {
        if (display == 0) return false;
        while (XPending(display) > 0)
        {
            Event e;
            XNextEvent(display, &e);
            if (e.Type != GenericEvent || e.Extension != opcode || XGetEventData(display, &e) == 0) continue;
            if (*(int*)(e.Data + Detail) == Left)
            {
                if (e.Kind == RawPress) presses++;
                else if (e.Kind == RawRelease) releases++;
            }
            XFreeEventData(display, &e);
        }
        if (presses == 0) releases = 0;
        // the same click may arrive here a little earlier than at the window
        bool whole = presses > 0 && releases > 0 && !isDown && !changed;
        waited = whole ? waited + 1 : 0;
        if (changed && !isDown) presses = releases = 0;
        if (waited < 2) return false;
        presses = releases = waited = 0;
        return true;
    }

    [LibraryImport("libX11.so.6")] private static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6")] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XPending(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XFlush(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XNextEvent(nint display, Event* e);
    [LibraryImport("libX11.so.6")] private static partial int XGetEventData(nint display, Event* e);
    [LibraryImport("libX11.so.6")] private static partial void XFreeEventData(nint display, Event* e);
    [LibraryImport("libX11.so.6",
        StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display,
            string name, out int opcode, out int firstEvent, out int firstError);
    [LibraryImport("libXi.so.6")] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport("libXi.so.6")] private static partial int XISelectEvents(nint display, nint window, Mask* masks, int count);
}
