namespace Nightward.Engine;

/// <summary>Texts kept as one file each below the data folder. A name such as "Saves/Base" stands for the file Saves/Base.dat.</summary>
public static class DataFolder
{
    const string Extension = ".dat";

    static readonly Dictionary<string, HeldText> held = [];
    // not in the journal yet; in it, but not in place; copied, and on its way there; written since the disk was last waited for: a power cut could take it back
    static readonly HashSet<string> changed = [], waiting = [], moving = [], unsafeYet = [];

    /// <summary>The names of a folder's files, in order.</summary>
    public static List<string> Names(string folder)
    {
        var names = new SortedSet<string>(StringComparer.Ordinal);
        string path = PathOf(folder);
        if (Storage.IsOpen && Directory.Exists(path))
            foreach (string file in Directory.EnumerateFiles(path, "*" + Extension))
            {
                string name = $"{folder}/{Path.GetFileNameWithoutExtension(file)}";
                if (IsName(name)) names.Add(name);
            }
        foreach (var (name, text) in held)
        {
            if (name.LastIndexOf('/') != folder.Length || !name.StartsWith(folder, StringComparison.Ordinal)) continue;
            if (text.Exists) names.Add(name);
            else if (changed.Contains(name) || waiting.Contains(name) || moving.Contains(name)) names.Remove(name);
        }
        return [.. names];
    }

    /// <summary>None when there is no such file or when it holds no text. A damaged file is kept aside and counts as missing.</summary>
    public static string? Read(string name) => Hold(name).Text;

    static HeldText Hold(string name)
    {
        if (held.TryGetValue(name, out var text)) return text;
        text = new();
        string path = PathOf(name) + Extension;
        if (Storage.IsOpen && File.Exists(path))
        {
            OwnFile.CloseToOthers(path);
            try { text.Set(TextRecord.Read(File.ReadAllBytes(path))); }
            catch (Exception error) { DamagedFile.KeepAside(path, error); }
        }
        held[name] = text;
        return text;
    }

    public static void Write(string name, string text)
    {
        var file = Hold(name);
        if (file.Text == text) return;
        file.Set(text);
        changed.Add(name);
    }

    /// <summary>For what is saved again and again: makes no string.</summary>
    public static void Write(string name, ReadOnlySpan<char> text)
    {
        var file = Hold(name);
        if (file.Exists && file.Letters.SequenceEqual(text)) return;
        file.Set(text);
        changed.Add(name);
    }

    public static void Delete(string name)
    {
        PathOf(name);
        Set(name, null);
        changed.Add(name);
    }

    /// <summary>Names come from outside too: none may lead out of the data folder.</summary>
    static bool IsName(string name)
    {
        if (name.Length == 0 || name[0] == '/') return false;
        foreach (char c in name)
            if (!char.IsAsciiLetterOrDigit(c) && c is not ('_' or '/')) return false;
        return true;
    }

    static string PathOf(string name) =>
        IsName(name) ? Path.Combine(Storage.Folder, name) : throw new ArgumentException($"\"{name}\" is no name for a data file");

    internal static bool Changed => changed.Count > 0;

    internal static void WriteChanged(BinaryWriter to)
    {
        foreach (string name in changed) Write(to, name);
    }

    /// <summary>All files that a power cut could still take back.</summary>
    internal static void WriteUnsafe(BinaryWriter to)
    {
        unsafeYet.UnionWith(changed);
        foreach (string name in unsafeYet) Write(to, name);
    }

    static void Write(BinaryWriter to, string name)
    {
        to.Write((byte)Storage.Entry.File);
        to.Write(name);
        if (held[name] is { Exists: true } text) StoredValue.WriteText(to, text.Letters);
        else StoredValue.None.Write(to);
    }

    internal static void Recall(string name, StoredValue value)
    {
        Set(name, value.Text);
        changed.Add(name);
    }

    /// <summary>Whatever the file holds.</summary>
    static void Set(string name, string? value)
    {
        if (!held.TryGetValue(name, out var text)) held[name] = text = new();
        text.Set(value);
    }

    /// <summary>The journal knows the changed files; they wait for their place.</summary>
    internal static void Journaled()
    {
        foreach (string name in changed)
        {
            waiting.Add(name);
            unsafeYet.Add(name);
        }
        changed.Clear();
    }

    /// <summary>Copies the waiting files, to be put into place.</summary>
    internal static void Pack(FileBatch batch)
    {
        batch.Clear();
        foreach (string name in waiting)
        {
            var text = held[name];
            batch.Add(text.Path ??= PathOf(name) + Extension, text);
            moving.Add(name);
        }
        waiting.Clear();
    }

    /// <summary>The copies are in place, or have to go on waiting.</summary>
    internal static void Unpack(bool arrived)
    {
        if (!arrived) waiting.UnionWith(moving);
        moving.Clear();
    }

    /// <summary>Waits until everything in place is on the disk.</summary>
    internal static void Settle()
    {
        foreach (string name in unsafeYet)
        {
            string path = PathOf(name) + Extension;
            if (!File.Exists(path)) continue;
            using var file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite);
            RandomAccess.FlushToDisk(file);
        }
        unsafeYet.Clear();
    }

    internal static void Written() => changed.Clear();

    internal static void Forget()
    {
        held.Clear();
        changed.Clear();
        waiting.Clear();
        moving.Clear();
        unsafeYet.Clear();
    }
}
