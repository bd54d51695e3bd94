using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Records that no one holds in memory: their first texts, and changes of single entries.</summary>
public static partial class FileSaveLoad
{
    public static bool GetTuto(EnumList.TUTOLIST _type)
    {
        string text = Load_TutoInfo();
        Span<int> done = stackalloc int[Info.TutoCount];
        return text != "" && (int)_type < SaveText.Read("TutoInfo", text, done) && done[(int)_type] != 0;
    }

    public static void SetTuto(EnumList.TUTOLIST _type, bool _state) => SetEntry(SaveRecord.TutoInfo, (int)_type, _state ? 1 : 0);
    [Agreed] public static void Save_Quest(int _num, int _value) => SetEntry(SaveRecord.Quest, _num, _value);
    public static void Save_Challenge(int _num, int _value) => SetEntry(SaveRecord.Challenge, _num, _value);
    public static void Save_ChallengeTime(int _num, int _value) => SetEntry(SaveRecord.ChallengeTime, _num, _value);

    static void SetEntry(SaveRecord record, int entry, int value)
    {
        string text = record.Text();
        if (text == "") return;
        int at = 0;
        foreach (Range piece in text.AsSpan().Split('/'))
        {
            if (at++ != entry) continue;
            record.Write($"{text.AsSpan(0, piece.Start.Value)}{value}{text.AsSpan(piece.End.Value)}");
            return;
        }
        Log.Error($"save file {record} has no entry {entry}");
    }

    /// <summary>Gives every block of the bags that has no file yet, or every block, four empty slots.</summary>
    public static void Inventory_Init(int _chrNum, bool _reset)
    {
        if (_reset) SaveRecord.Inventory.BeginAll();
        else SaveRecord.Inventory.CreateMissing();
    }

    /// <summary>All sockets are empty.</summary>
    [Agreed] public static void Rune_Init() => SaveRecord.Rune.BeginAll();

    public static void CreateGachaInfoFile() => SaveRecord.Gacha.BeginAll();
}
