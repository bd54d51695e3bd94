using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The player's save files: one text for each record. Numbers are joined by "/", blocks of numbers by "#".</summary>
public static partial class FileSaveLoad
{
    internal const string Folder = "Nightward2";

    /// <summary>Within the save folder: what the server link keeps of the account. These are no records, but they belong to the progress.</summary>
    internal const string Account = "Account", AccountFolder = Folder + "/" + Account;

    const string Extension = ".dat";
    const int LongestName = 64;

    static readonly Dictionary<string, string> paths = [];

    /// <summary>Told the name of each file that the server should mirror.</summary>
    internal static Action<string>? Mirror;

    public static string SavePath => $"{Storage.Folder}/{Folder}/";

    /// <summary>The folder comes with its first file, so that a disk that can't be written fails in one place only.</summary>
    public static void CreateSaveDir() => Log.Info($"save folder: {SavePath}");

    /// <summary>The path is a folder below the data folder.</summary>
    public static void Save_Binary(string _path, string _name, string _data) => DataFolder.Write(BelowData(_path) + _name, _data);

    /// <summary>With the server flag the server link is asked to mirror it.</summary>
    public static void Save_Binary(string _name, ReadOnlySpan<char> _data, bool _serverSave)
    {
        if (!IsFileName(_name))
        {
            Log.Error($"\"{_name}\" is no name for a save file");
            return;
        }
        DataFolder.Write(BelowFolder(_name), _data);
        if (_serverSave) Mirror?.Invoke(_name);
    }

    /// <summary>The names are few and come again with every save.</summary>
    static string BelowFolder(string name)
    {
        if (!paths.TryGetValue(name, out string? path)) paths[name] = path = $"{Folder}/{name}";
        return path;
    }

    /// <summary>Empty when there is no such file.</summary>
    public static string Load_Binary(string _path, string _name) => DataFolder.Read(BelowData(_path) + _name) ?? "";
    public static string Load_Binary(string _name) => DataFolder.Read(BelowFolder(_name)) ?? "";

    public static bool GetFileExists(string _name) => DataFolder.Read(BelowFolder(_name)) != null;

    /// <summary>Names with their extension.</summary>
    public static void GetDirFileList(out List<string> _list)
    {
        _list = DataFolder.Names(Folder);
        for (int i = 0; i < _list.Count; i++) _list[i] = _list[i][(Folder.Length + 1)..] + Extension;
    }

    public static void DelAllFile()
    {
        foreach (string name in DataFolder.Names(Folder).Concat(DataFolder.Names(AccountFolder))) DataFolder.Delete(name);
    }

    internal static void DelFile(string name) => DataFolder.Delete($"{Folder}/{name}");

    public static string GetSaveString(string[] _data) => string.Join('/', _data);
    public static string GetSaveString(int[] _data) => string.Join('/', _data);

    static string BelowData(string path) => path.StartsWith(Storage.Folder + "/", StringComparison.Ordinal)
        ? path[(Storage.Folder.Length + 1)..]
        : throw new ArgumentException($"{path} does not lie in the data folder");

    /// <summary>No path: nothing that comes from outside may leave the folder.</summary>
    internal static bool IsFileName(string name)
    {
        if (name.Length is 0 or > LongestName) return false;
        foreach (char c in name)
            if (!char.IsAsciiLetterOrDigit(c) && c != '_') return false;
        return true;
    }
}
