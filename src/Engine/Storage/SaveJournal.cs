using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;

namespace Nightward.Engine;

/// <summary>A file of changes, each written as a whole with its length and checksum, so that one torn by a crash is known and dropped.</summary>
sealed class SaveJournal : IDisposable
{
    const int HeaderLength = sizeof(int) + SHA256.HashSizeInBytes;

    readonly string path;
    FileStream file;

    public SaveJournal(string path)
    {
        this.path = path;
        OwnFile.CloseToOthers(path);
        OwnFile.CloseToOthers(Predecessor);
        file = OpenFile();
    }

    public long Length { get; private set; }

    /// <summary>The journal as it was before it was last replaced.</summary>
    public string Predecessor => path + ".old";

    string PlacedPath => path + ".placed";

    /// <summary>The journal has lost changes whose files are in place: what is left of it would take those files back.</summary>
    public bool IsBehindFiles => File.Exists(PlacedPath) && long.TryParse(File.ReadAllText(PlacedPath), out long placed) && placed > Length;

    /// <summary>The files of all changes up to this length are in place.</summary>
    void NotePlaced(long length) => File.WriteAllText(PlacedPath, length.ToString());

    FileStream OpenFile() => OwnFile.Open(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read);

    /// <summary>The whole changes, oldest first. What comes after them is cut off.</summary>
    public List<byte[]> ReadAll()
    {
        var changes = Read(file);
        Length = file.Position;
        if (Length == file.Length) return changes;

        if (changes.Count == 0) DamagedFile.KeepCopy(path);
        else Log.Info("dropped a change that was not saved to its end");
        file.SetLength(Length);
        return changes;
    }

    /// <summary>The whole changes at the start of a file, which is left standing behind them.</summary>
    public static List<byte[]> Read(FileStream from)
    {
        var changes = new List<byte[]>();
        var header = new byte[HeaderLength];
        long end = from.Position = 0;
        while (from.ReadAtLeast(header, HeaderLength, false) == HeaderLength)
        {
            int length = BitConverter.ToInt32(header);
            if (length < 0 || length > from.Length - from.Position) break;
            var change = new byte[length];
            from.ReadExactly(change);
            if (!SHA256.HashData(change).AsSpan().SequenceEqual(header.AsSpan(sizeof(int)))) break;
            changes.Add(change);
            end = from.Position;
        }
        from.Position = end;
        return changes;
    }

    /// <summary>The change outlives the program when this returns. When it throws, the journal is as before.</summary>
    public void Append(ReadOnlySpan<byte> change)
    {
        try
        {
            file.Position = Length;
            Write(file, change);
            Length = file.Position;
        }
        catch
        {
            file.SetLength(Length);
            throw;
        }
    }

    /// <summary>The files of all changes so far go into place, as soon as the disk has those changes.</summary>
    public void Place(FileBatch files) => Place(files, file.SafeFileHandle, Length);

    /// <summary>The same on another thread.</summary>
    public void PlaceBeside(FileBatch files) => files.SetOut(this, file.SafeFileHandle, Length);

    internal void Place(FileBatch files, SafeFileHandle handle, long length)
    {
        RandomAccess.FlushToDisk(handle);
        files.PutInPlace();
        NotePlaced(length);
    }

    /// <summary>One change in place of all before it.</summary>
    public void Replace(ReadOnlySpan<byte> change, bool patient)
    {
        string next = path + ".new";
        using (var beside = OwnFile.Open(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            Write(beside, change);
            beside.Flush(true);
        }
        File.Delete(PlacedPath);
        file.Dispose();
        try
        {
            if (Length > 0) File.Copy(path, Predecessor, true);
            OwnFile.Replace(path, next, () => patient);
        }
        finally
        {
            file = OpenFile();
            Length = file.Length;
        }
    }

    static void Write(FileStream to, ReadOnlySpan<byte> change)
    {
        Span<byte> header = stackalloc byte[HeaderLength];
        BitConverter.TryWriteBytes(header, change.Length);
        SHA256.HashData(change, header[sizeof(int)..]);
        to.Write(header);
        to.Write(change);
    }

    public void Dispose() => file.Dispose();
}
