using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>A connection to the display, held while the window opens:
/// without a display the drawing library would crash, and some displays begin anew when their last guest leaves.</summary>
sealed unsafe class LinuxDisplay : IDisposable
{
    readonly nint library, display;

    internal LinuxDisplay()
    {
        if (NativeLibrary.TryLoad("libX11.so.6", out library))
            display = ((delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, "XOpenDisplay"))(null);
        if (display == 0) throw new IOException("no window can be opened: there is no display");
    }

    internal void ResetScreenSaver() => Call("XResetScreenSaver");

    public void Dispose() => Call("XCloseDisplay");

    void Call(string name) => ((delegate* unmanaged<nint, int>)NativeLibrary.GetExport(library, name))(display);
}
