using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A record of the player's progress: one save file, or a series of equal ones. Only
/// the table makes them, so what isn't there can't be saved.</summary>
sealed partial class SaveRecord
{
    /// <summary>The array of the player's state that a file fills.</summary>
    delegate ref int[] Field(Data_Manager data);

    /// <summary>The numbers of a whole series, one file behind the other.</summary>
    delegate Span<int> Table(Data_Manager data);

    readonly string[] files;
    readonly int length;
    // a record without either is read from its files whenever it is needed
    readonly Field? field;
    readonly Table? table;

    /// <summary>An entry that was never set.</summary>
    int Empty { get; init; }

    /// <summary>Keeps entries beyond the length.</summary>
    bool Grows { get; init; }

    /// <summary>Fills the player's state, where that takes more than reading numbers.</summary>
    Action<Data_Manager>? Reader { get; init; }

    /// <summary>The text of a new player's file, where it isn't the empty entry all over.</summary>
    Func<string>? First { get; init; }

    /// <summary>Whether a new player has this file of the series. The others come when they are needed.</summary>
    Predicate<int> IsFirst { get; init; } = static _ => true;

    /// <summary>Without its first file the whole series begins anew.</summary>
    bool Together { get; init; }

    /// <summary>What the numbers may be.</summary>
    public SaveRanges.Bounds Range { get; private init; } = SaveRanges.Any;

    SaveRecord(string name, int length, Field? field = null) : this([name], length) => this.field = field;

    SaveRecord(IEnumerable<string> names, int length, Table? table = null)
    {
        files = [.. names];
        this.length = length;
        this.table = table;
        rows.Add(this);
        foreach (string file in files)
            if (!byFile.TryAdd(file, this)) Log.Error($"two records are saved in the file {file}: give the second row of SaveRecord.Table.cs a name of its own");
    }

    public static IReadOnlyList<SaveRecord> All => rows;

    /// <summary>The record that a file belongs to.</summary>
    public static SaveRecord? Of(string file) => byFile.GetValueOrDefault(file);

    /// <summary>What its row says wrongly, or none.</summary>
    internal string? Fault(Data_Manager data)
    {
        if (Array.Exists(files, file => byFile[file] != this)) return $"the file of {this} is another record's already";
        int held = field != null ? field(data).Length : table != null ? table(data).Length / files.Length : length;
        if (held != length) return $"the row {this} says {length} numbers, and its array holds {held}";
        for (int file = 0; file < files.Length; file++)
            if (FirstText is var first && SaveRanges.Cut(files[file], first) != first) return $"the row {this} begins with numbers outside its Range";
        return null;
    }

    public bool Exists(int file = 0) => FileSaveLoad.GetFileExists(files[file]);

    /// <summary>Empty when there is no such file.</summary>
    public string Text(int file = 0) => csKey.decrypt(FileSaveLoad.Load_Binary(files[file]));

    public void Write(ReadOnlySpan<char> text, int file = 0) => FileSaveLoad.Save_Binary(files[file], csKey.encrypt(text), true);

    /// <summary>Makes no string: what is counted in play is saved as it comes.</summary>
    public void Write(ReadOnlySpan<int> numbers, int file = 0) => Write(SaveText.Join(numbers), file);

    /// <summary>Writes what the player's state holds.</summary>
    public void Save(Data_Manager data, int file = 0) => Write(field != null ? field(data) : table != null ? table(data).Slice(file * length, length)
        : throw new InvalidOperationException($"the row {this} names no array: d => ref d.{this}"), file);

    /// <summary>Fills the player's state. A file that is missing or holds no text leaves its part as it is.</summary>
    public void Load(Data_Manager data)
    {
        if (Reader != null) Reader(data);
        else if (field != null) Read(ref field(data));
        else if (table != null) Read(table(data));
    }

    public void Read(ref int[] numbers)
    {
        string text = Text();
        if (text == "") return;
        numbers = SaveText.ReadAll(files[0], text, length, Empty);
        if (!Grows) Array.Resize(ref numbers, length);
    }

    void Read(Span<int> series)
    {
        for (int file = 0; file < files.Length; file++)
        {
            string text = Text(file);
            if (text == "") continue;
            Span<int> numbers = series.Slice(file * length, length);
            numbers.Fill(Empty);
            SaveText.Read(files[file], text, numbers, Empty);
        }
    }

    /// <summary>A new player's files. Those that are there stay as they are.</summary>
    public void CreateMissing()
    {
        if (Together && Exists()) return;
        for (int file = 0; file < files.Length; file++)
            if (Together || IsFirst(file) && !Exists(file)) Begin(file);
    }

    /// <summary>Writes all files as a new player has them.</summary>
    public void BeginAll()
    {
        for (int file = 0; file < files.Length; file++) Begin(file);
    }

    void Begin(int file) => Write(FirstText, file);

    string FirstText => First?.Invoke() ?? Row(Empty, length);

    public override string ToString() => files[0];

    static string Row(int entry, int count) => string.Join('/', Enumerable.Repeat(entry, count));

    /// <summary>An array of several dimensions as one row.</summary>
    static Span<int> Flat(Array numbers) =>
        MemoryMarshal.CreateSpan(ref Unsafe.As<byte, int>(ref MemoryMarshal.GetArrayDataReference(numbers)), numbers.Length);
}
