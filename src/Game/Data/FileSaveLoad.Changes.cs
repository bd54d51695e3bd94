using Nightward.Engine;

namespace Nightward.Game;

/// Records that no one holds in memory: their first texts, and changes of single entries.
public static partial class FileSaveLoad
{
    const int GachaCount = 100;

    public static bool GetTuto(EnumList.TUTOLIST _type)
    {
        string text = Load_TutoInfo();
        Span<int> done = stackalloc int[Info.TutoCount];
        return text != "" && (int)_type < SaveText.Read("TutoInfo", text, done) && done[(int)_type] != 0;
    }

    public static void SetTuto(EnumList.TUTOLIST _type, bool _state) => SetEntry("TutoInfo", (int)_type, _state ? 1 : 0);
    public static void Save_Quest(int _num, int _value) => SetEntry("Quest", _num, _value);
    public static void Save_Challenge(int _num, int _value) => SetEntry("Challenge", _num, _value);
    public static void Save_ChallengeTime(int _num, int _value) => SetEntry("ChallengeTime", _num, _value);

    static void SetEntry(string name, int entry, int value)
    {
        string text = Load(name);
        if (text == "") return;
        int at = 0;
        foreach (Range piece in text.AsSpan().Split('/'))
        {
            if (at++ != entry) continue;
            Save(name, $"{text.AsSpan(0, piece.Start.Value)}{value}{text.AsSpan(piece.End.Value)}");
            return;
        }
        Log.Error($"save file {name} has no entry {entry}");
    }

    /// Gives every block of the bags that has no file yet, or every block, four empty slots.
    public static void Inventory_Init(int _chrNum, bool _reset)
    {
        string slot = string.Join('/', Enumerable.Repeat(-1, Info.ItemInfoCount));
        string empty = string.Join('#', Enumerable.Repeat(slot, Info.ItemSaveFileBlock));
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
            for (int block = 0; block < Info.ItemSaveFileBlockCount; block++)
                if (_reset || !GetFileExists_Inventory(_chrNum, _invenType: bag, _block: block))
                    Save_Inventory(_chrNum, _invenType: bag, _block: block, empty, _ignoreGamePlay: true);
    }

    /// All sockets are empty; the second one starts a grade higher.
    public static void Rune_Init() =>
        Save_Rune(string.Join('#', Enumerable.Range(0, Info.RuneSocketCount).Select(socket => socket == 1 ? "-1/1/1/-1/-1" : "-1/1/0/-1/-1")));

    public static void CreateGachaInfoFile()
    {
        var values = new int[GachaCount];
        for (int i = 0; i < values.Length; i++) values[i] = 10 * Rng.Int(1, 5) + Rng.Int(0, 16);
        Save_GachaInfo(GetSaveString(values));
    }
}
