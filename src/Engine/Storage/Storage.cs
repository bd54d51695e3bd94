using System.Text;

namespace Nightward.Engine;

/// Preferences and data files on the disk. What a frame changes goes into the journal as one change and from there into place:
/// after a crash either all of it is there or nothing. The journal is also the home of the preferences.
/// While no folder is open, everything lives in memory only.
public static class Storage
{
    internal enum Entry : byte { Preference, File }

    // Beyond this the journal is written anew, without what later changes replaced.
    const long LongestJournal = 8 << 20;
    const int RetryAfter = 5000;

    static readonly MemoryStream buffer = new();
    static readonly BinaryWriter writer = new(buffer, Encoding.UTF8);
    static FileStream? claim;
    static SaveJournal? journal;
    static long renewAt, notBefore;

    public static string Folder { get; private set; } = "";
    internal static bool IsOpen => journal != null;

    /// False when another process holds the folder.
    public static bool Open(string dataFolder)
    {
        Close();
        Directory.CreateDirectory(dataFolder);
        try { claim = new FileStream(Path.Combine(dataFolder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException) { return false; }

        Folder = Path.GetFullPath(dataFolder);
        journal = new SaveJournal(Path.Combine(Folder, "journal"));
        renewAt = LongestJournal;
        notBefore = 0;
        var changes = journal.ReadAll();
        foreach (byte[] change in changes) Recall(change, true);
        if (changes.Count == 0)
        {
            RecallPredecessor(journal);
            Renew(journal);
        }
        if (DataFolder.Changed) Attempt(DataFolder.Place);
        return true;
    }

    /// Called at the end of each frame.
    public static void Flush()
    {
        if (!Preferences.Changed && !DataFolder.Changed) return;
        if (journal == null)
        {
            Preferences.Written();
            DataFolder.Written();
        }
        else if (Environment.TickCount64 >= notBefore)
        {
            Attempt(Save);
        }
    }

    /// Leaves everything in place on the disk and nothing in memory.
    public static void Close()
    {
        if (journal != null)
        {
            Attempt(Settle);
            journal.Dispose();
            claim!.Dispose();
            journal = null;
            Folder = "";
        }
        Preferences.Forget();
        DataFolder.Forget();
    }

    static void Save()
    {
        if (journal!.Length > renewAt)
        {
            Renew(journal);
        }
        else
        {
            buffer.SetLength(0);
            Preferences.WriteChanged(writer);
            DataFolder.WriteChanged(writer);
            journal.Append(Written);
        }
        Preferences.Written();
        DataFolder.Place();
    }

    static void Settle()
    {
        if (Preferences.Changed || DataFolder.Changed) Save();
        DataFolder.Settle();
        Renew(journal!);
    }

    static void Renew(SaveJournal journal)
    {
        buffer.SetLength(0);
        Preferences.WriteAll(writer);
        DataFolder.WriteUnsafe(writer);
        journal.Replace(Written);
        renewAt = Math.Max(LongestJournal, 2 * journal.Length);
    }

    static ReadOnlySpan<byte> Written => buffer.GetBuffer().AsSpan(0, (int)buffer.Length);

    /// What fails stays changed and is tried again; the journal finishes it at the latest at the next start.
    static void Attempt(Action saving)
    {
        try { saving(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            notBefore = Environment.TickCount64 + RetryAfter;
            Log.Error(error, "saving failed and will be tried again");
        }
    }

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

    /// When the journal is lost, the one before it still knows the preferences. The files in place are newer than those it tells of.
    static void RecallPredecessor(SaveJournal journal)
    {
        if (!File.Exists(journal.Predecessor)) return;
        using var from = File.OpenRead(journal.Predecessor);
        foreach (byte[] change in SaveJournal.Read(from)) Recall(change, false);
    }
}
