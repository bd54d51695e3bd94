namespace Nightward.Service;

/// <summary>A file that is read again when it has changed. When reading throws, nothing was taken, and it rests until the next change.</summary>
sealed class WatchedSheet(string path, Action<string> take)
{
    (DateTime Written, long Length)? seen;

    public string Path => path;

    /// <summary>True when it was taken anew.</summary>
    public bool Refresh()
    {
        var file = new FileInfo(path);
        (DateTime, long) now = file.Exists ? (file.LastWriteTimeUtc, file.Length) : default;
        if (now == seen) return false;
        seen = now;
        take(path);
        return true;
    }
}
