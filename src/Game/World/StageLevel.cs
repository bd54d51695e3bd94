using Nightward.Engine;

namespace Nightward.Game;

/// Which of the four difficulties a stage offers, by stage number.
public sealed class StageLevel : DataAsset
{
    static StageLevel? instance;

    public List<bool> Lv0 = [], Lv1 = [], Lv2 = [], Lv3 = [];

    public static StageLevel? GetInstance() => instance ??= Content.Asset<StageLevel>("assets/StageLevel_0");

    /// After the ending the player's newest stage is one more than there are.
    public int Highest(int stage)
    {
        int known = Math.Min(stage, Lv0.Count - 1);
        return Math.Max(Array.FindLastIndex([Lv0, Lv1, Lv2, Lv3], offered => offered.ElementAtOrDefault(known)), 0);
    }

    /// Starts an empty list where none was loaded.
    public static void Save()
    {
        if (instance != null) return;
        instance = new StageLevel();
        Log.Info("New StageLevel");
    }

    /// Only the first difficulty can be changed.
    public static void Set(int lv, int stage, bool flag)
    {
        if (lv != 0 || GetInstance() is not { } levels) return;
        while (levels.Lv0.Count <= stage) levels.Lv0.Add(false);
        levels.Lv0[stage] = flag;
    }
}
