using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The whole save as one text: name{text}name{text ...</summary>
public static partial class FileSaveLoad
{
    [Agreed]
    public static string Get_ClouldData()
    {
        var all = new StringBuilder();
        GetDirFileList(out var files);
        foreach (string file in files)
        {
            string name = file[..file.IndexOf('.')];
            if (!IsFileName(name) || !GetFileExists(name)) continue;
            if (all.Length > 0) all.Append('}');
            all.Append(name).Append('{').Append(csKey.decrypt(Load_Binary(name)));
        }
        return all.ToString();
    }

    /// <summary>Takes over a whole save, or nothing of it when any part is not sound, and opens the menu anew.</summary>
    [Agreed]
    public static void StringToSaveData(string _data)
    {
        var files = new List<(string Name, string Text)>();
        foreach (string part in _data.Split('}'))
        {
            string[] file = part.Split('{');
            // what is no record, such as a file of a later version, may hold any text
            if (file.Length != 2 || !IsFileName(file[0]) || SaveRecord.Of(file[0]) != null && !SaveText.IsSound(file[1]))
            {
                Log.Error($"save import refused: part {files.Count + 1} is no save file");
                return;
            }
            files.Add((file[0], file[1]));
        }
        foreach (var (name, text) in files) Save_Binary(name, csKey.encrypt(SaveRanges.Cut(name, text)), true);
        Loading.LoadRecords();
        Manager.Instance.btn_GoMenu();
    }

    // The server has a copy of every file without being asked.
    [Agreed] public static void CloudSave() { }
    [Agreed] public static void CloudLoad() { }
}
