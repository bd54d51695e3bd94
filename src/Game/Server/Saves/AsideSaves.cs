using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The folder beside the saves for what had to make room. Each of its folders is laid out like the save folder and can be copied over it.</summary>
static class AsideSaves
{
    const string Root = "Aside";

    /// <summary>Keeps texts that are about to be replaced, by their names below the save folder.</summary>
    public static void Keep(string from, IReadOnlyDictionary<string, string> texts)
    {
        if (texts.Count == 0) return;
        string folder;
        int number = 0;
        do folder = $"{Root}/{from}_{++number}";
        while (NamesIn(folder).Count > 0);
        foreach (var (name, text) in texts) DataFolder.Write($"{folder}/{name}", text);
        Log.Once($"replaced, and kept in {folder}: {string.Join(", ", texts.Keys)}");
    }

    /// <summary>Empties the save folder; what it held waits for its owner.</summary>
    public static void Park(SaveOwner owner)
    {
        Keep("device", Take(FolderOf(owner)));
        Put(FolderOf(owner), Take(FileSaveLoad.Folder));
        Log.Once($"the saves of account {owner.Account} wait in {FolderOf(owner)}");
    }

    public static bool Holds(SaveOwner owner) => NamesIn(FolderOf(owner)).Count > 0;

    public static void BringBack(SaveOwner owner)
    {
        Keep("device", Take(FileSaveLoad.Folder));
        Put(FileSaveLoad.Folder, Take(FolderOf(owner)));
        Log.Once($"the saves of account {owner.Account} are back from {FolderOf(owner)}");
    }

    static string FolderOf(SaveOwner owner) => $"{Root}/account_{DeviceNote.Digest($"{owner.Account} {owner.Table}")}";

    static List<string> NamesIn(string folder) => [.. DataFolder.Names(folder), .. DataFolder.Names($"{folder}/{FileSaveLoad.Account}")];

    static Dictionary<string, string> Take(string folder)
    {
        var texts = new Dictionary<string, string>();
        foreach (string name in NamesIn(folder))
        {
            if (DataFolder.Read(name) is { } text) texts[name[(folder.Length + 1)..]] = text;
            DataFolder.Delete(name);
        }
        return texts;
    }

    static void Put(string folder, Dictionary<string, string> texts)
    {
        foreach (var (name, text) in texts) DataFolder.Write($"{folder}/{name}", text);
    }
}
