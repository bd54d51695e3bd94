using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How often killed zombies leave something. The counters go on from stage to stage, so that finds come at a steady pace.</summary>
public sealed partial class Manager
{
    public int ZombieDeath_ItemDropNum, ZombieDeath_StoneRedDropNum;

    /// <summary>What a box can hold, by its entry in the save file.</summary>
    [NotAuthored] public Dictionary<int, Vector2> dic_GachaInfo = [];

    public bool GetItemDrop(int _dropNum) => IsDue(ref ZombieDeath_ItemDropNum, AddGrade_Value, _dropNum);

    public bool GetStoneRedDrop(int _dropNum) => IsDue(ref ZombieDeath_StoneRedDropNum, 1, _dropNum);

    static bool IsDue(ref int counter, int step, int dropNum)
    {
        counter += step;
        if (counter < dropNum) return false;
        counter = Rng.Int(-3, 3);
        return true;
    }

    public bool GetGachaPrice(int _chrNum) => GetBaseInfo(EnumList.BASEINFOTYPE.Money) >= Info.Gacha_1_Price;

    /// <summary>A table that is too short is written anew, and what it held counts until the next start.</summary>
    [Agreed]
    public void GachaInfo_Init()
    {
        const int least = 90;
        dic_GachaInfo.Clear();
        string text = FileSaveLoad.Load_GachaInfo();
        int[] entries = text == "" ? [] : Info.GetStringToArray(text, '/');
        if (entries.Length < least) FileSaveLoad.CreateGachaInfoFile();
        for (int i = 0; i < entries.Length; i++)
        {
            int tier = Math.Clamp(entries[i] / 10, 0, 5);
            dic_GachaInfo[i] = new(tier, entries[i] - tier * 10);
        }
    }

    [Agreed] public Vector2 GetGachaInfo(int _n) => dic_GachaInfo[_n];
}
