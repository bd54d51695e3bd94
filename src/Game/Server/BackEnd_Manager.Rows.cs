using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The rows that have no save files. The device keeps the last copy of each: the newer
/// side wins, and a row that the service lacks is inserted from it.</summary>
public sealed partial class BackEnd_Manager
{
    const string SecretRow = "Secret", CostumeRow = "Costume", PastRow = "Past";

    static readonly string[] keptRows = [SecretRow, CostumeRow, PastRow];

    string TableOf(string row) => row switch { SecretRow => Private_table_Secret, CostumeRow => Private_table_Costume, _ => PastTable };

    ref string InDateOf(string row) => ref row == SecretRow ? ref Indate_Secret : ref row == CostumeRow ? ref Indate_Costume : ref Indate_Past;

    static TRY_TYPE SavingOf(string row) =>
        row switch { SecretRow => TRY_TYPE.SaveData_Secret, CostumeRow => TRY_TYPE.SaveData_Costume, _ => TRY_TYPE.SaveData_Past };

    /// <summary>Looks whether the player has a row in the table. Who hears that he has gets its key.</summary>
    void CheckRow(string table, TRY_TYPE again, Action missing, Action<string> found) => AskSoon(RowsOf(table), read =>
    {
        if (!read.Success)
        {
            OnTryActive(CodeOf(read), again);
            Engine.Log.Info("...");
        }
        else if (ServerRow.First(read.Body, out ServerRow row)) found(row.Text("inDate"));
        else missing();
    });

    void CheckKeptRow(string name, TRY_TYPE again, Action insert, Action load) => CheckRow(TableOf(name), again, insert, inDate =>
    {
        InDateOf(name) = inDate;
        load();
    });

    /// <summary>Inserts the device's copy and has it loaded, or else the first values, which then stand.</summary>
    void InsertRow(string name, Columns first, TRY_TYPE again, Action load, Action firstStand)
    {
        KeptRow kept = KeptRow.Read(name);
        bool isNew = !kept.Exists;
        if (isNew) kept.Set(first);
        AskSoon(Inserting(TableOf(name), kept.ToColumns()), inserted =>
        {
            if (!inserted.Success)
            {
                OnTryActive(CodeOf(inserted), again);
                return;
            }
            InDateOf(name) = inserted.InDate;
            kept.Sent = kept.Count;
            kept.Write();
            if (!isNew) Engine.Log.Once($"the service had no row in {TableOf(name)}; it got this device's copy");
            (isNew ? firstStand : load)();
        });
    }

    /// <summary>The better of the row that was read and the device's copy. The device keeps it, and the service gets it if it has another.</summary>
    ServerRow SettleRow(string name, ServerRow read)
    {
        InDateOf(name) = read.Text("inDate");
        KeptRow theirs = KeptRow.Of(name, read), ours = KeptRow.Read(name), settled = new(name);
        var (newer, older) = ours.Count > theirs.Count ? (ours, theirs) : (theirs, ours);
        bool wasCut = false;
        settled.Set(older.Cells.Values.Concat(newer.Cells.Values));
        foreach (Columns.Cell cell in settled.Cells.Values.ToList())
        {
            string? other = older.Cells.TryGetValue(cell.Name, out Columns.Cell second) ? second.Value : null;
            settled.Cells[cell.Name] = cell with { Value = SaveRanges.Choose($"{name}.{cell.Name}", cell.Value, other, ref wasCut) };
        }
        bool isAsLeft = ours.IsUnsent && (theirs.Count == ours.Sent || read.IsFrom(ours.Mark));
        bool oursLost = !settled.HasCellsOf(ours), theirsLost = !settled.HasCellsOf(theirs) && !isAsLeft;
        if (oursLost) AsideSaves.Keep("device", new Dictionary<string, string> { [ours.FileName] = ours.Text });
        if (theirsLost) AsideSaves.Keep("service", new Dictionary<string, string> { [theirs.FileName] = theirs.Text });
        Tell(wasCut, theirsLost || oursLost && ours.IsUnsent);
        settled.Count = settled.Sent = theirs.Count;
        if (!theirs.HasCellsOf(settled))
        {
            // counts as a save, so that what gave way has lost for good even if the game ends before the service hears of it
            settled.Count = Math.Max(ours.Count, theirs.Count + 1);
            OnTryActive(OwnEntry, SavingOf(name));
        }
        settled.Write();
        return ServerRow.Of(settled.Cells.Values);
    }

    /// <summary>Saves the columns on the device, and gives them the count that goes with them.</summary>
    int KeepRow(string name, Columns columns)
    {
        KeptRow kept = KeptRow.Read(name);
        kept.Set(columns);
        // never behind the files' count, so that a save folder that is copied elsewhere is the newer one as a whole
        kept.Count = Math.Max(kept.Count + 1, ledger.Count);
        kept.Write();
        ServerRow.AddSaveCount(columns, kept.Count, kept.Mark);
        return kept.Count;
    }

    void SendRow(string name, Columns columns, Delegate_Void_SetInt? _event)
    {
        int count = KeepRow(name, columns);
        Ask(Updating(TableOf(name), InDateOf(name), columns), result => RowAnswered(name, count, result, _event));
    }

    void RowAnswered(string name, int count, ServiceResult result, Delegate_Void_SetInt? _event)
    {
        if (result.Success)
        {
            RowArrived(name, count);
            _event?.Invoke(1);
        }
        else if (CodeOf(result) is NotFound or Forbidden) FindRowAnew(TableOf(name), InDateOf(name), CodeOf(result), Found, Failed);
        else Failed(CodeOf(result));

        void Found(string inDate, ServerRow? row)
        {
            InDateOf(name) = inDate;
            KeptRow kept = KeptRow.Read(name);
            if (row is { } other && KeptRow.Of(name, other) is { Exists: true } theirs)
            {
                AsideSaves.Keep("service", new Dictionary<string, string> { [theirs.FileName] = theirs.Text });
                kept.Count = Math.Max(kept.Count, theirs.Count);
                kept.Write();
            }
            OnTryActive(OwnEntry, SavingOf(name), _event);
        }

        void Failed(int code)
        {
            if (IsRefusal(code)) refusals[name] = code;
            OnTryActive(code, SavingOf(name), _event);
        }
    }

    void RowArrived(string name, int count)
    {
        refusals.Remove(name);
        KeptRow kept = KeptRow.Read(name);
        kept.Sent = count;
        if (kept.Exists) kept.Write();
    }

    /// <summary>The service doesn't take the row's key. Finds the row that it has instead, or inserts an empty one; the caller then sends all.</summary>
    void FindRowAnew(string table, string inDate, int refusal, Action<string, ServerRow?> found, Action<int> failed) => Ask(RowsOf(table), read =>
    {
        if (ledger.WasReset) return;
        if (!read.Success) failed(CodeOf(read));
        else if (!ServerRow.First(read.Body, out ServerRow row))
        {
            Engine.Log.Once($"the service has lost the row in {table}; it gets this device's copy");
            Ask(Inserting(table, []), inserted =>
            {
                if (inserted.Success) found(inserted.InDate, null);
                else failed(CodeOf(inserted));
            });
        }
        else if (row.Text("inDate") != inDate) found(row.Text("inDate"), row);
        else failed(refusal);
    });

    /// <summary>Sends what still waits. False when some of it has to stay on this machine for now.</summary>
    public bool SendAll()
    {
        SendUnsent();
        return ledger.Files.Count == 0 && !keptRows.Any(name => KeptRow.Read(name).IsUnsent);
    }

    /// <summary>A last try before the link goes. What fails stays on the disk for the next login.</summary>
    void SendUnsent()
    {
        if (!Init_End || bERROR || ledger.WasReset) return;
        List<(Func<IGameService, ServiceResult> Question, Action Arrived)> writes = [];
        string[] names = [.. ledger.Files];
        if (names.Length > 0)
            writes.Add((Updating(Private_table_Character, Indate_Chr, FileColumns(names, ledger.Count)), () => ledger.Arrived(names, ledger.Count)));
        foreach (string name in keptRows)
        {
            KeptRow kept = KeptRow.Read(name);
            if (kept.IsUnsent && InDateOf(name) != "")
                writes.Add((Updating(TableOf(name), InDateOf(name), kept.ToColumns()), () => RowArrived(name, kept.Count)));
        }
        foreach (var (write, result) in writes.Zip(calls.Wait(Patience, [.. writes.Select(write => write.Question)])))
            if (result.Success) write.Arrived();
    }
}
