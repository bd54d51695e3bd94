namespace Nightward.Service;

/// <summary>Files that only their user may read. On Windows the user's own folders see to that.</summary>
static class PrivateFile
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Makes the first file if it is missing; closes it and those of the others that are there to everybody else.</summary>
    public static void Protect(string path, params string[] others)
    {
        if (OperatingSystem.IsWindows()) return;
        if (!File.Exists(path))
            new FileStream(path, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = OwnerOnly }).Dispose();
        foreach (string file in others.Append(path).Where(file => File.Exists(file) && (File.GetUnixFileMode(file) & ~OwnerOnly) != 0))
            File.SetUnixFileMode(file, File.GetUnixFileMode(file) & OwnerOnly);
    }

    /// <summary>Written beside the old one and then moved over it.</summary>
    public static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Protect(path + ".new");
        File.WriteAllText(path + ".new", text);
        File.Move(path + ".new", path, true);
    }
}
