using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Whose progress the save folder holds, how often it was saved, and what of it the service has not got yet.
/// It is saved together with the files themselves, so that it is true after a kill.</summary>
sealed class SaveLedger
{
    /// <summary>Beyond this a count is damaged.</summary>
    public const int HighestCount = 1_000_000_000;

    const string FileName = "Server/Unsent";
    /// <summary>Owner and count once more, inside the save folder: they go wherever the folder is copied.</summary>
    const string StampName = FileSaveLoad.AccountFolder + "/Stamp";
    const int Unknown = -1;

    readonly SortedSet<string> files = new(StringComparer.Ordinal), standIns = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, string> ways = new(StringComparer.Ordinal);
    readonly StringBuilder lines = new(), names = new();

    public SaveOwner Owner { get; private set; } = SaveOwner.Nobody;

    /// <summary>The saves of the folder so far. Of two copies the one with more is the newer.</summary>
    public int Count { get; private set; }

    /// <summary>The count that the service's row had when it was last seen.</summary>
    public int Sent { get; private set; }

    /// <summary>Goes with what is sent. Each look at the service's row begins a new one.</summary>
    public string Mark { get; private set; } = DeviceNote.NewMark();

    /// <summary>The owner has asked to begin anew: nothing in the folder may come back.</summary>
    public bool WasReset { get; private set; }

    /// <summary>Changed since the service got them.</summary>
    public IReadOnlySet<string> Files => files;

    /// <summary>First-start files that were written in place of missing ones. They yield to any other copy.</summary>
    public IReadOnlySet<string> StandIns => standIns;

    public static (SaveOwner Owner, int Count)? Stamp =>
        DeviceNote.Read(StampName) is [[var account, var table, var count]] ? (new(account, table), CountOf(count)) : null;

    /// <summary>0 for what is no count.</summary>
    public static int CountOf(string text) => int.TryParse(text, out int count) && count is >= 0 and <= HighestCount ? count : 0;

    public void Load()
    {
        foreach (string[] line in DeviceNote.Read(FileName))
        {
            switch (line)
            {
                case ["account", var account, var table]: Owner = new(account, table); break;
                case ["count", var count, var sent]: (Count, Sent) = (CountOf(count), int.TryParse(sent, out int seen) ? seen : Unknown); break;
                case ["mark", var mark]: Mark = mark; break;
                case ["reset"]: WasReset = true; break;
                case ["way", var account, var way]: ways[account] = way; break;
                case ["file", var name]: files.Add(name); break;
                case ["standin", var name]: standIns.Add(name); break;
            }
        }
        ListNames();
    }

    /// <summary>How this machine gets into an account; empty when it knows no way.</summary>
    public string WayInto(string account) => ways.GetValueOrDefault(account, "");

    public void NoteWay(string account, string way)
    {
        ways[account] = way;
        Save();
    }

    public void ForgetWays(string beginning)
    {
        foreach (string account in ways.Keys.Where(account => ways[account].StartsWith(beginning, StringComparison.Ordinal)).ToList()) ways.Remove(account);
        ListNames();
    }

    /// <summary>The folder is this owner's from now on. Where it isn't the folder that was written down here, only its own stamp counts.</summary>
    public void Begin(SaveOwner owner)
    {
        var stamp = Stamp;
        bool sameOwner = Owner == owner || Owner == SaveOwner.Nobody;
        if (!sameOwner || stamp is { } found && found != (owner, Count)) Forget(stamp?.Count ?? Count);
        Owner = owner;
        WasReset = false;
        SaveWithStamp();
    }

    /// <summary>The folder's files have gone.</summary>
    public void Emptied() => Forget(0);

    public void NoteReset()
    {
        WasReset = true;
        Forget(0);
        Save();
    }

    void Forget(int count)
    {
        (Count, Sent, Mark) = (count, Unknown, DeviceNote.NewMark());
        files.Clear();
        standIns.Clear();
        ListNames();
    }

    /// <summary>The folder now holds the best of itself and of a row with this count.</summary>
    public void Settle(int rowCount)
    {
        (Count, Sent, Mark) = (Math.Max(Count, rowCount), rowCount, DeviceNote.NewMark());
        files.Clear();
        standIns.Clear();
        SaveWithStamp();
    }

    public void Saved(string file, bool counts = true)
    {
        if (counts) Count++;
        if (files.Add(file)) names.Append("\nfile\t").Append(file);
        WriteStamp();
        Write();
    }

    public void StandsIn(string file)
    {
        if (standIns.Add(file)) Save();
    }

    /// <summary>The service has these files, and the count if one went with them.</summary>
    public void Arrived(IEnumerable<string> names, int? count)
    {
        files.ExceptWith(names);
        Sent = count ?? Sent;
        Save();
    }

    void SaveWithStamp()
    {
        WriteStamp();
        Save();
    }

    void Save()
    {
        ListNames();
        Write();
    }

    void WriteStamp() => DeviceNote.Write(StampName, StartWith("").Append('\t').Append(Count));

    void Write() => DeviceNote.Write(FileName, StartWith("account\t").Append("\ncount\t").Append(Count).Append('\t').Append(Sent).Append(names));

    // numbers one by one: within an interpolated text each costs memory, and this is written with every coin
    StringBuilder StartWith(string label) => lines.Clear().Append(label).Append(Owner.Account).Append('\t').Append(Owner.Table);

    /// <summary>What follows the counts in the file. A coin changes only those, so whatever else changes lists the names anew.</summary>
    void ListNames()
    {
        names.Clear();
        names.Append("\nmark\t").Append(Mark);
        if (WasReset) names.Append("\nreset");
        foreach (var (account, way) in ways) names.Append($"\nway\t{account}\t{way}");
        foreach (string file in files) names.Append($"\nfile\t{file}");
        foreach (string file in standIns) names.Append($"\nstandin\t{file}");
    }
}
