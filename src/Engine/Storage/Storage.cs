using System.Text;

namespace Nightward.Engine;

/// <summary>Preferences and data files on the disk. What a frame changes goes into the journal as one change and from there into place:
/// after a crash either all of it is there or nothing. The journal is also the home of the preferences.
/// While no folder is open, everything lives in memory only.</summary>
public static class Storage
{
    internal enum Entry : byte { Preference, File }

    // Beyond this the journal is written anew, without what later changes replaced.
    const long LongestJournal = 8 << 20;
    const int RetryAfter = 1000;

    static readonly MemoryStream buffer = new();
    static readonly BinaryWriter writer = new(buffer, Encoding.UTF8);
    static FileStream? claim;
    static SaveJournal? journal;
    static long renewAt, notBefore, waitsSince;
    static bool waits;
    static readonly FileBatch batch = new();
    static bool placing;
    // another program holds a file: another thread has the patience that a frame hasn't
    static bool held;
    static long placedLength;

    public static string Folder { get; private set; } = "";
    internal static bool IsOpen => journal != null;

    /// <summary>Seconds that changes may wait for the disk, so that play doesn't at every coin. Until
    /// then a power cut takes them back, the end of the program doesn't.</summary>
    public static float Delay { get; set; }

    /// <summary>Why saving fails, for as long as it does.</summary>
    public static DiskFault Fault { get; private set; }

    /// <summary>The folder could not be written when it was opened. It is tried again; until then
    /// nothing of it is known, and what is changed is dropped then.</summary>
    public static bool IsAwaited => Folder != "" && journal == null;

    /// <summary>False when another process holds the folder.</summary>
    public static bool Open(string dataFolder)
    {
        Close();
        Directory.CreateDirectory(dataFolder);
        Folder = Path.GetFullPath(dataFolder);
        notBefore = 0;
        if (Claim()) return true;
        Folder = "";
        return false;
    }

    static bool Claim()
    {
        try { claim = new FileStream(Path.Combine(Folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException error) when (FaultOf(error) == DiskFault.Other) { return false; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Failed(error);
            return true;
        }
        Preferences.Forget();
        DataFolder.Forget();
        Fault = DiskFault.None;
        if (!Attempt(Recover)) Release();
        else if (waits) Attempt(Advance);
        return true;
    }

    static void Release()
    {
        EndPlacing();
        journal?.Dispose();
        claim?.Dispose();
        journal = null;
        claim = null;
        waits = held = false;
    }

    static void Recover()
    {
        journal = new SaveJournal(Path.Combine(Folder, "journal"));
        renewAt = LongestJournal;
        var changes = journal.ReadAll();
        bool behind = journal.IsBehindFiles;
        if (behind) Log.Once("the journal has lost its end; the files in place stand");
        foreach (byte[] change in changes) Recall(change, !behind);
        if (changes.Count == 0) RecallPredecessor(journal);
        if (changes.Count == 0 || behind) Renew(journal, patient: true);
        waits = DataFolder.Changed;
        DataFolder.Journaled();
    }

    /// <summary>Called at the end of each frame.</summary>
    public static void Flush()
    {
        if (IsAwaited && Environment.TickCount64 >= notBefore) Claim();
        if (!IsChanged && !waits) return;
        if (journal == null)
        {
            Preferences.Written();
            DataFolder.Written();
        }
        else if (Environment.TickCount64 >= notBefore)
        {
            // a failure is over when the files are in place, not when the journal has taken a few bytes
            if (Attempt(Fault == DiskFault.None ? Advance : SaveAndPlace)) Fault = DiskFault.None;
        }
    }

    static void Advance()
    {
        if (IsChanged) Save();
        if (placing && batch.IsIdle)
        {
            held = false;
            if (EndPlacing() is { } error) throw error;
        }
        if (!waits) return;
        if (Delay == 0 && !held)
        {
            try { Place(patient: false); }
            catch (HeldFileError) { held = true; }
        }
        else if (!placing && (held || Environment.TickCount64 - waitsSince >= Delay * 1000)) PlaceBeside(journal!);
    }

    /// <summary>From the journal into place on another thread, while the game goes on.</summary>
    static void PlaceBeside(SaveJournal journal)
    {
        DataFolder.Pack(batch);
        placedLength = journal.Length;
        waitsSince = Environment.TickCount64;
        journal.PlaceBeside(batch);
        placing = true;
    }

    /// <summary>Waits for the other thread. What it could not place waits again, and the reason is returned.</summary>
    static Exception? EndPlacing()
    {
        if (!placing) return null;
        var error = batch.Await();
        placing = false;
        DataFolder.Unpack(error is null);
        waits = error is not null || journal!.Length != placedLength;
        return error;
    }

    static bool IsChanged => Preferences.Changed || DataFolder.Changed;

    /// <summary>Leaves everything in place on the disk and nothing in memory.</summary>
    public static void Close()
    {
        if (journal != null) Attempt(Settle);
        Release();
        Folder = "";
        Fault = DiskFault.None;
        Delay = 0;
        Preferences.Forget();
        DataFolder.Forget();
    }

    /// <summary>Into the journal. The system has it from now on.</summary>
    static void Save()
    {
        if (journal!.Length <= renewAt || !RenewInPlay(journal))
        {
            buffer.SetLength(0);
            Preferences.WriteChanged(writer);
            DataFolder.WriteChanged(writer);
            journal.Append(Written);
        }
        Preferences.Written();
        DataFolder.Journaled();
        if (!waits) waitsSince = Environment.TickCount64;
        waits = true;
    }

    /// <summary>From the journal into place, before the frame goes on.</summary>
    static void Place(bool patient)
    {
        // older copies must not arrive after newer ones
        EndPlacing();
        if (!waits) return;
        DataFolder.Pack(batch);
        batch.IsPatient = patient;
        bool arrived = false;
        try
        {
            journal!.Place(batch);
            arrived = true;
        }
        finally { DataFolder.Unpack(arrived); }
        waits = false;
    }

    static void SaveAndPlace() => SaveAndPlace(patient: false);

    static void SaveAndPlace(bool patient)
    {
        if (IsChanged) Save();
        if (waits) Place(patient);
    }

    static void Settle()
    {
        SaveAndPlace(patient: true);
        DataFolder.Settle();
        Renew(journal!, patient: true);
    }

    /// <summary>A journal that another program holds grows on until the next save.</summary>
    static bool RenewInPlay(SaveJournal journal)
    {
        try { Renew(journal, patient: false); }
        catch (HeldFileError) { return false; }
        return true;
    }

    static void Renew(SaveJournal journal, bool patient)
    {
        EndPlacing();
        buffer.SetLength(0);
        Preferences.WriteAll(writer);
        DataFolder.WriteUnsafe(writer);
        journal.Replace(Written, patient);
        renewAt = Math.Max(LongestJournal, 2 * journal.Length);
    }

    static ReadOnlySpan<byte> Written => buffer.GetBuffer().AsSpan(0, (int)buffer.Length);

    /// <summary>What fails stays changed and is tried again; the journal finishes it at the latest at the next start.</summary>
    static bool Attempt(Action saving)
    {
        try
        {
            saving();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Failed(error);
            return false;
        }
    }

    static void Failed(Exception error)
    {
        notBefore = Environment.TickCount64 + RetryAfter;
        if (Fault != FaultOf(error)) Log.Error($"saving failed and will be tried again: {error.Message}");
        Fault = FaultOf(error);
    }

    /// <summary>The numbers are the system's own: no space, over quota and read-only, on Linux, macOS and Windows.</summary>
    static DiskFault FaultOf(Exception error) => error is UnauthorizedAccessException ? DiskFault.ReadOnly : (uint)error.HResult switch
    {
        28 or 122 or 69 or 0x80070070 or 0x80070027 => DiskFault.Full,
        30 or 0x80070013 => DiskFault.ReadOnly,
        _ => DiskFault.Other
    };

    static void Recall(byte[] change, bool files)
    {
        using var from = new BinaryReader(new MemoryStream(change), Encoding.UTF8);
        while (from.BaseStream.Position < change.Length)
        {
            var entry = (Entry)from.ReadByte();
            string name = from.ReadString();
            var value = StoredValue.Read(from);
            if (entry == Entry.Preference) Preferences.Recall(name, value);
            else if (files) DataFolder.Recall(name, value);
        }
    }

    /// <summary>When the journal is lost, the one before it still knows the preferences. The files in place are newer than those it tells of.</summary>
    static void RecallPredecessor(SaveJournal journal)
    {
        if (!File.Exists(journal.Predecessor)) return;
        using var from = File.OpenRead(journal.Predecessor);
        foreach (byte[] change in SaveJournal.Read(from)) Recall(change, false);
    }
}
