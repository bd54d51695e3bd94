using Nightward.Service;

namespace Nightward.Game;

/// <summary>The device's copy of a row that has no save files: secret, costume or past.</summary>
sealed class KeptRow
{
    public string Name { get; }
    public OrderedDictionary<string, Columns.Cell> Cells { get; } = [];

    /// <summary>Grows with every save, as the count of the save files does.</summary>
    public int Count;

    /// <summary>The count that the service's row had when it was last seen.</summary>
    public int Sent;

    /// <summary>Goes with what is sent. Each look at the service's row begins a new one.</summary>
    public string Mark { get; private set; } = DeviceNote.NewMark();

    public KeptRow(string name) => Name = name;

    public bool Exists => Cells.Count > 0;

    public bool IsUnsent => Count > Sent;

    /// <summary>Below the save folder.</summary>
    public string FileName => $"{FileSaveLoad.Account}/{Name}";

    /// <summary>Empty when the device has none.</summary>
    public static KeptRow Read(string name)
    {
        var row = new KeptRow(name);
        foreach (string[] line in DeviceNote.Read($"{FileSaveLoad.Folder}/{row.FileName}"))
        {
            if (line is ["count", var count, var sent]) (row.Count, row.Sent) = (SaveLedger.CountOf(count), SaveLedger.CountOf(sent));
            else if (line is ["mark", var mark]) row.Mark = mark;
            else if (line is [var kind, var column, var value]) row.Cells[column] = new(column, value, kind == "number");
        }
        return row;
    }

    public static KeptRow Of(string name, ServerRow read)
    {
        var row = new KeptRow(name);
        row.Set(read.Cells.Where(cell => BackEnd_Manager.IsOwnColumn(cell.Name)));
        row.Count = row.Sent = read.SaveCount;
        return row;
    }

    public void Set(IEnumerable<Columns.Cell> cells)
    {
        foreach (Columns.Cell cell in cells) Cells[cell.Name] = cell;
    }

    public bool HasCellsOf(KeptRow other) => other.Cells.All(cell => Cells.TryGetValue(cell.Key, out Columns.Cell own) && own.Value == cell.Value.Value);

    public Columns ToColumns()
    {
        var columns = new Columns();
        foreach (Columns.Cell cell in Cells.Values)
        {
            if (cell.IsNumber && int.TryParse(cell.Value, out int number)) columns.Add(cell.Name, number);
            else columns.Add(cell.Name, cell.Value);
        }
        ServerRow.AddSaveCount(columns, Count, Mark);
        return columns;
    }

    public string Text => string.Join('\n',
    [
        $"count\t{Count}\t{Sent}", $"mark\t{Mark}",
        .. Cells.Values.Select(cell => $"{(cell.IsNumber ? "number" : "text")}\t{cell.Name}\t{cell.Value}")
    ]);

    public void Write() => DeviceNote.Write($"{FileSaveLoad.Folder}/{FileName}", Text);
}
