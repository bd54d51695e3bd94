using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Which of the four difficulties a stage offers, by stage number.</summary>
public sealed class StageLevel : DataAsset
{
    static StageLevel? instance;

    public List<bool> Lv0 = [], Lv1 = [], Lv2 = [], Lv3 = [];

    public static StageLevel? GetInstance() => instance ??= Content.Asset<StageLevel>("assets/StageLevel_0");

    /// <summary>After the ending the player's newest stage is one more than there are.</summary>
    public int Highest(int stage)
    {
        int known = Math.Min(stage, Lv0.Count - 1);
        return Math.Max(Array.FindLastIndex([Lv0, Lv1, Lv2, Lv3], offered => offered.ElementAtOrDefault(known)), 0);
    }

    /// <summary>Starts an empty list where none was loaded.</summary>
    public static void Save()
    {
        if (instance != null) return;
        instance = new StageLevel();
        Log.Info("New StageLevel");
    }

    /// <summary>Only the first difficulty can be changed.</summary>
    public static void Set(int lv, int stage, bool flag)
    {
        if (lv != 0 || GetInstance() is not { } levels) return;
        while (levels.Lv0.Count <= stage) levels.Lv0.Add(false);
        levels.Lv0[stage] = flag;
    }
}
