/*
 * Connects a Mixer to raylib's audio stream. Open silences driver and log, starts the device and
 * registers Fill, which is then called whenever the stream needs more frames, until Close takes it
 * all down.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Nightward.Engine.Sounds;

/// <summary>The sound device. Without one it stays quiet, in the log too.</summary>
static unsafe class Speaker
{
    static Mixer? mixer;
    static AudioStream stream;

    public static bool Open(Mixer source)
    {
        HushDriver();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        bool ready = Raylib.IsAudioDeviceReady();
        if (ready)
        {
            // Set before the callback is registered, since Fill uses mixer without a null check
            // and may run as soon as the stream plays.
            mixer = source;
            stream = Raylib.LoadAudioStream(Clip.Rate, 32, 2);
            Raylib.SetAudioStreamCallback(stream, &Fill);
            Raylib.PlayAudioStream(stream);
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        return ready;
    }

    public static void Close()
    {
        // Stream and device go first, so that Fill is no longer called when mixer becomes null.
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        mixer = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames) => mixer!.Mix(new Span<float>(buffer, (int)frames * 2));

    /// <summary>One Linux driver writes a page of complaints to the console when there is no sound card.</summary>
    static void HushDriver()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint driver)) return;
        if (!NativeLibrary.TryGetExport(driver, "snd_lib_error_set_handler", out nint set)) return;
        delegate* unmanaged[Cdecl]<void> hush = &Hush;
        ((delegate* unmanaged[Cdecl]<void*, int>)set)(hush);
    }

    /// <summary>
    /// The library passes arguments that are ignored here; under cdecl the caller clears them away,
    /// so the empty signature works.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hush() { }
}
