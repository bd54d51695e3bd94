using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Nightward.Engine;

/// <summary>Copies of data files on their way into place: another thread writes them while the game changes the originals.</summary>
sealed class FileBatch : IThreadPoolWorkItem
{
    const int Gone = -1;

    readonly List<(string Path, int Length)> files = [];
    readonly MemoryStream records = new();
    readonly BinaryWriter writer;
    readonly ManualResetEventSlim arrived = new(true);
    SaveJournal? journal;
    SafeFileHandle? journalFile;
    long journalLength;
    readonly Func<bool> isPatient;
    volatile bool patient;
    Exception? error;

    public FileBatch()
    {
        writer = new(records, Encoding.UTF8);
        isPatient = () => patient;
    }

    /// <summary>Whether they wait for a file that another program holds. No frame has the time.</summary>
    public bool IsPatient { set => patient = value; }

    /// <summary>Whether nobody is writing them.</summary>
    public bool IsIdle => arrived.IsSet;

    public void Clear()
    {
        files.Clear();
        records.SetLength(0);
    }

    public void Add(string path, HeldText text)
    {
        long start = records.Length;
        if (text.Exists) TextRecord.Write(writer, text.Letters);
        files.Add((path, text.Exists ? (int)(records.Length - start) : Gone));
    }

    /// <summary>Another thread puts them into place, once the disk has the journal up to this length.</summary>
    public void SetOut(SaveJournal journal, SafeFileHandle file, long length)
    {
        (this.journal, journalFile, journalLength) = (journal, file, length);
        patient = true;
        arrived.Reset();
        ThreadPool.UnsafeQueueUserWorkItem(this, false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        try { journal!.Place(this, journalFile!, journalLength); }
        catch (Exception reason) { error = reason; }
        finally { arrived.Set(); }
    }

    /// <summary>Waits for the other thread and returns what went wrong there.</summary>
    public Exception? Await()
    {
        patient = false;
        arrived.Wait();
        var reason = error;
        (journal, journalFile, error) = (null, null, null);
        return reason;
    }

    /// <summary>A reader meets either the old file or the new one.</summary>
    public void PutInPlace()
    {
        int start = 0;
        foreach (var (path, length) in files)
        {
            if (length == Gone)
            {
                if (File.Exists(path)) File.Delete(path);
                continue;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var beside = OwnFile.Open(path + ".new", FileMode.Create, FileAccess.Write, FileShare.Read)) beside.Write(records.GetBuffer().AsSpan(start, length));
            OwnFile.Replace(path, path + ".new", isPatient);
            start += length;
        }
    }
}
