using System.Text;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// What the service has not got yet, and whose progress the local files hold. It is saved together with the files themselves,
/// so that the next start can send what a kill kept back before the service's older copy replaces it.
sealed class UnsentSaves
{
    const string FileName = "Server/Unsent";
    const string Owner = "owner", Table = "table", File = "file", Text = "text", Number = "number";

    readonly SortedSet<string> files = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, Columns> rows = new(StringComparer.Ordinal);
    string owner = "", table = "";

    public IReadOnlyCollection<string> Files => files;

    public bool IsEmpty => files.Count == 0 && rows.Count == 0;

    /// One line each: a kind and its values, separated by tabs.
    public void Load()
    {
        foreach (string line in (DataFolder.Read(FileName) ?? "").Split('\n'))
        {
            switch (line.Split('\t'))
            {
                case [Owner, var id]: owner = id; break;
                case [Table, var name]: table = name; break;
                case [File, var name]: files.Add(name); break;
                case [Text, var of, var column, var value]: Cells(of).Add(column, value); break;
                case [Number, var of, var column, var value] when int.TryParse(value, out int number): Cells(of).Add(column, number); break;
            }
        }
    }

    /// After a login: another account's progress is none of this one's.
    public bool BeginAccount(string id)
    {
        if (owner == id) return false;
        owner = id;
        Clear();
        return true;
    }

    public void Clear()
    {
        table = "";
        files.Clear();
        rows.Clear();
        Save();
    }

    /// Whether the local files hold this account's progress in that table.
    public bool Mirrors(string characterTable) => table == characterTable;

    /// Local files and the table's row are alike now.
    public void SetMirrored(string characterTable)
    {
        if (table == characterTable && files.Count == 0) return;
        table = characterTable;
        files.Clear();
        Save();
    }

    public void Add(string file)
    {
        if (files.Add(file)) Save();
    }

    public void Remove(string file)
    {
        if (files.Remove(file)) Save();
    }

    /// A file that is gone, or was damaged and put aside, must not take the service's copy with it.
    public void ForgetMissingFiles()
    {
        int gone = files.RemoveWhere(f => !FileSaveLoad.GetFileExists(f));
        bool wiped = table != "" && !FileSaveLoad.GetFileExists("BaseInfo");
        if (wiped) table = "";
        if (gone > 0 || wiped) Save();
    }

    public void SetRow(string name, Columns columns)
    {
        rows[name] = columns;
        Save();
    }

    public Columns? Row(string name) => rows.GetValueOrDefault(name);

    public void RemoveRow(string name)
    {
        if (rows.Remove(name)) Save();
    }

    Columns Cells(string name)
    {
        if (!rows.TryGetValue(name, out Columns? columns)) rows[name] = columns = [];
        return columns;
    }

    void Save()
    {
        var text = new StringBuilder();
        text.Append($"{Owner}\t{owner}\n{Table}\t{table}\n");
        foreach (string file in files) text.Append($"{File}\t{file}\n");
        foreach (var (name, columns) in rows)
            foreach (Columns.Cell cell in columns) text.Append($"{(cell.IsNumber ? Number : Text)}\t{name}\t{cell.Name}\t{cell.Value}\n");
        DataFolder.Write(FileName, text.ToString());
    }
}
