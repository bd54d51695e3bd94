using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>A connection to the display, held while the window opens: some displays begin anew when their last guest leaves.
/// Without a display, or a library that leads there, the drawing library would crash.</summary>
sealed unsafe class LinuxDisplay : IDisposable
{
    readonly nint library, display;

    internal LinuxDisplay()
    {
        library = Load("libX11.so.6");
        Load("libGL.so.1", "libGLX.so.0");
        display = ((delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, "XOpenDisplay"))(null);
        if (display == 0) throw new IOException("no window can be opened: there is no display");
    }

    internal void ResetScreenSaver() => Call("XResetScreenSaver");

    public void Dispose() => Call("XCloseDisplay");

    static nint Load(string name, string? other = null) =>
        NativeLibrary.TryLoad(name, out nint found) || other is not null && NativeLibrary.TryLoad(other, out found)
            ? found : throw new IOException($"no window can be opened: this system has no {name}");

    void Call(string name) => ((delegate* unmanaged<nint, int>)NativeLibrary.GetExport(library, name))(display);
}
