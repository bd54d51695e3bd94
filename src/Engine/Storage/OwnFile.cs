namespace Nightward.Engine;

/// <summary>Files that only their user may read: a password is saved as everything else is. On Windows the user's own folders see to that.</summary>
static class OwnFile
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    const int SharingViolation = unchecked((int)0x80070020);
    const int Patience = 500;

    /// <summary>Tests hold files in its place: only Windows lets a program do that.</summary>
    internal static Action<string, string> Move { get; set; } = (from, to) => File.Move(from, to, true);

    /// <summary>Without a buffer.</summary>
    public static FileStream Open(string path, FileMode mode, FileAccess access, FileShare share)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access, Share = share, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerOnly;
        return new FileStream(path, options);
    }

    /// <summary>A reader meets either the old file or the new one. While another program holds one of them, who is patient waits for half a second.</summary>
    public static void Replace(string path, string by, Func<bool> isPatient)
    {
        long end = Environment.TickCount64 + Patience;
        while (true)
        {
            try
            {
                Move(by, path);
                return;
            }
            // the new file could be written: the folder isn't read-only
            catch (Exception refusal) when (refusal is UnauthorizedAccessException or IOException { HResult: SharingViolation } && !IsReadOnly(path))
            {
                if (!isPatient() || Environment.TickCount64 >= end) throw new HeldFileError(path, refusal);
                Thread.Sleep(10);
            }
        }
    }

    static bool IsReadOnly(string path) => File.Exists(path) && (File.GetAttributes(path) & FileAttributes.ReadOnly) != 0;

    /// <summary>For a file that an earlier version or a copy has left open to all. One that can't be closed is of use all the same.</summary>
    public static void CloseToOthers(string path)
    {
        if (OperatingSystem.IsWindows() || !File.Exists(path)) return;
        try
        {
            UnixFileMode mode = File.GetUnixFileMode(path);
            if ((mode & ~OwnerOnly) != 0) File.SetUnixFileMode(path, mode & OwnerOnly);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Info($"{path} stays open to others: {error.Message}"); }
    }
}
