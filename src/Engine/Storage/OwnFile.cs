namespace Nightward.Engine;

/// Files that only their user may read: a password is saved as everything else is. On Windows the user's own folders see to that.
static class OwnFile
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// Without a buffer.
    public static FileStream Open(string path, FileMode mode, FileAccess access, FileShare share)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access, Share = share, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerOnly;
        return new FileStream(path, options);
    }

    /// For a file that an earlier version or a copy has left open to all. One that can't be closed is of use all the same.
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
