using System.Runtime.InteropServices;
using Nightward.Engine;
using Nightward.Game;
using SDL;

namespace Nightward.Play;

/// <summary>Why the game can't begin. Whoever started it with a click has no console to read that on, and gets a box.</summary>
static unsafe class LastWords
{
    const uint ErrorSign = 0x10, InFront = 0x10000;

    /// <summary>Shows the words and waits until they are read. None where the console tells enough.</summary>
    internal static Action<string>? Box { get; set; } =
        OperatingSystem.IsWindows() ? GetConsoleWindow() == 0 ? ShowOnWindows : null : OperatingSystem.IsLinux() && IsFromDesktop() ? ShowOnLinux : null;

    /// <summary>A desktop leads the errors of its programs to the system's journal, to a file that nobody looks into, or nowhere.</summary>
    static bool IsFromDesktop() => new FileInfo("/proc/self/fd/2").LinkTarget is { } errors
        && (errors == "/dev/null" || errors.StartsWith("socket:", StringComparison.Ordinal) || Path.GetFileName(errors) == ".xsession-errors");

    /// <summary>Returns the program's exit code. Nobody sits before a script.</summary>
    internal static int Say(Options options, Exception error)
    {
        Console.Error.WriteLine(error.Message);
        if (options.Script is null && options.SheetKind is null) Box?.Invoke((error as StartFault)?.In(options.Language) ?? error.Message);
        return 1;
    }

    /// <summary>A package and its native library don't fit together. What fails in the game's own code is a crash, with all that the runtime can tell of it.</summary>
    internal static bool IsOfPackage(Exception error) =>
        error is DllNotFoundException or EntryPointNotFoundException
            || error is TypeInitializationException { TypeName: var type } && !type.StartsWith(nameof(Nightward), StringComparison.Ordinal)
            || error.InnerException is { } inner && IsOfPackage(inner);

    static void ShowOnLinux(string words)
    {
        try { SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Nightward", words, null); }
        catch (DllNotFoundException) { }
    }

    static void ShowOnWindows(string words) => MessageBox(0, words, "Nightward", ErrorSign | InFront);

    [DllImport("kernel32", ExactSpelling = true)]
    static extern nint GetConsoleWindow();

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode, ExactSpelling = true)]
    static extern int MessageBox(nint owner, string text, string title, uint kind);
}
