/*
 * Load looks up a handful of OpenGL functions by name and keeps their addresses; with them Attach
 * makes buffers of several samples, Resolve copies their colours into a plain frame buffer and
 * Delete frees them. Load has to run first, while an OpenGL context is current. The other three
 * call through the addresses without a check, so a caller must ask Found beforehand, as Picture
 * does when it is made. Device and IsSoftware need only the name of the renderer and do not depend
 * on Found.
 */
using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>The few OpenGL calls that the drawing library leaves out: pictures with several samples a pixel, and the name of the device.</summary>
static unsafe class Extensions
{
    const int Renderbuffer = 0x8D41, Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;
    const int ColorAttachment = 0x8CE0, DepthAttachment = 0x8D00, ColorBit = 0x4000, Nearest = 0x2600, Renderer = 0x1F01;
    internal const int Rgba8 = 0x8058, Depth24 = 0x81A6;

    /// <summary>
    /// Null until Load has found them, and a call through null brings the process down. The types
    /// must agree with OpenGL's own signatures, for nothing checks them.
    /// </summary>
    static delegate* unmanaged<int, uint*, void> genRenderbuffers, deleteRenderbuffers;
    static delegate* unmanaged<int, uint, void> bindRenderbuffer, bindFramebuffer;
    static delegate* unmanaged<int, int, int, int, int, void> renderbufferStorage;
    static delegate* unmanaged<int, int, int, uint, void> framebufferRenderbuffer;
    static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> blit;
    static delegate* unmanaged<int, byte*> getString;

    /// <summary>False where the calls cannot be had: then pictures have one sample a pixel.</summary>
    internal static bool Found { get; private set; }

    internal static string Device { get; private set; } = "";

    /// <summary>Drawn by the processor instead of a graphics card.</summary>
    internal static bool IsSoftware =>
        Device.Contains("llvmpipe") || Device.Contains("softpipe") || Device.Contains("SwiftShader") || Device.Contains("Software");

    internal static void Load()
    {
        // Without a library all addresses stay null, Found stays false and Device stays empty.
        if (!FindLibrary(out var find)) return;
        genRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glGenRenderbuffers");
        deleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glDeleteRenderbuffers");
        bindRenderbuffer = (delegate* unmanaged<int, uint, void>)find("glBindRenderbuffer");
        bindFramebuffer = (delegate* unmanaged<int, uint, void>)find("glBindFramebuffer");
        renderbufferStorage = (delegate* unmanaged<int, int, int, int, int, void>)find("glRenderbufferStorageMultisample");
        framebufferRenderbuffer = (delegate* unmanaged<int, int, int, uint, void>)find("glFramebufferRenderbuffer");
        blit = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)find("glBlitFramebuffer");
        getString = (delegate* unmanaged<int, byte*>)find("glGetString");
        // The function for the device's name is left out here: without it pictures can still have
        // several samples.
        Found = genRenderbuffers != null && deleteRenderbuffers != null && bindRenderbuffer != null && bindFramebuffer != null
            && renderbufferStorage != null && framebufferRenderbuffer != null && blit != null;
        // OpenGL may answer with a null pointer, which becomes null and then the empty name.
        if (getString != null) Device = Marshal.PtrToStringUTF8((nint)getString(Renderer)) ?? "";
    }

    /// <summary>A buffer with several samples a pixel, attached to the frame buffer.</summary>
    internal static uint Attach(uint frame, int samples, int format, int width, int height)
    {
        uint buffer;
        genRenderbuffers(1, &buffer);
        bindRenderbuffer(Renderbuffer, buffer);
        // Storage goes to the buffer bound just before. Colour and depth of one frame need the
        // same number of samples, or the frame is not complete.
        renderbufferStorage(Renderbuffer, samples, format, width, height);
        bindFramebuffer(Framebuffer, frame);
        // The format alone chooses the place: Depth24 goes to the depth, anything else to the
        // colour.
        framebufferRenderbuffer(Framebuffer, format == Depth24 ? DepthAttachment : ColorAttachment, Renderbuffer, buffer);
        bindFramebuffer(Framebuffer, 0);
        return buffer;
    }

    /// <summary>
    /// The parameter lies on the stack, so its address can be taken without pinning.
    /// </summary>
    internal static void Delete(uint buffer) => deleteRenderbuffers(1, &buffer);

    /// <summary>Copies the colours, blending the samples of each pixel.</summary>
    internal static void Resolve(uint from, uint to, int width, int height)
    {
        bindFramebuffer(ReadFramebuffer, from);
        bindFramebuffer(DrawFramebuffer, to);
        // Both rectangles are equal because OpenGL does not scale while it blends samples. Only
        // the colour is copied, not the depth.
        blit(0, 0, width, height, 0, 0, width, height, ColorBit, Nearest);
        // The window's frame buffer is bound afterwards, so whoever wants to draw into a picture
        // has to call its Use after resolving, not before.
        bindFramebuffer(Framebuffer, 0);
    }

    static bool FindLibrary(out Func<string, nint> find)
    {
        // Gives the caller a finder even when no library loads: one that finds nothing.
        find = _ => 0;
        // The names are tried in this order, and the first that loads is taken. It is not freed,
        // as the addresses lead into it.
        string[] names = OperatingSystem.IsWindows() ? ["opengl32.dll"]
            : OperatingSystem.IsMacOS() ? ["/System/Library/Frameworks/OpenGL.framework/OpenGL"]
            : ["libGL.so.1", "libOpenGL.so.0"];
        foreach (string name in names)
        {
            if (!NativeLibrary.TryLoad(name, out nint library)) continue;
            string finder = OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB";
            // Where the library has no such finder, ask is null and each function is looked up
            // among the library's exports.
            var ask = NativeLibrary.TryGetExport(library, finder, out nint f) ? (delegate* unmanaged<byte*, nint>)f : null;
            find = function =>
            {
                if (ask != null)
                    fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(function + "\0"))
                        if (ask(text) is var address and not 0) return address;
                // Also needed on Windows, where wglGetProcAddress returns nothing for the oldest
                // functions, such as glGetString, which opengl32.dll exports itself.
                return NativeLibrary.TryGetExport(library, function, out nint own) ? own : 0;
            };
            return true;
        }
        return false;
    }
}
