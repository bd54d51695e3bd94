using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class MapCombineCheck
{
    /// <summary>Gives the stars their numbers and looks as the stage begins.</summary>
    public void StarNum_Init()
    {
        for (int i = 0; i < StarList.Count; i++)
            if (StarList[i]) StarList[i].SetStarNum(StarNumList[i]);
    }

    /// <summary>Collects the stars: the normal ones by x, then the rare one.</summary>
    public void Star_Check(List<Star> _stars)
    {
        if (_stars.Count != 4) Log.Error("Star Count : " + _stars.Count);
        StarList.Clear();
        StarList.AddRange(_stars.Where(s => !s.Rare).OrderBy(s => s.Object.Position.X).Take(3));
        if (_stars.LastOrDefault(s => s.Rare) is { } rare) StarList.Add(rare);
        StarNumList = new int[4];
        for (int i = 0; i < StarList.Count; i++) StarNumList[i] = StarList[i].StarNum = StarList[i].Rare ? 3 : i;
    }

    /// <summary>A boss's stage holds no other star: his timer gives the normal ones.</summary>
    public void KeepRareStar(Star rare)
    {
        StarList = [rare];
        StarNumList[0] = rare.StarNum = 3;
    }

    /// <summary>Of all cash boxes one shows: whoever comes again finds the same.</summary>
    public void CashBox_Init()
    {
        int shown = new Pattern(Scenery.SeedOf(Object.Name)).Below(CashBoxList.Count);
        for (int i = 0; i < CashBoxList.Count; i++) CashBoxList[i].Show = i == shown;
    }

    /// <summary>Counts a mark if a zombie waits there.</summary>
    public void ZombieCount_Check(SceneObject _go)
    {
        if (!_go.Name.Contains("ZombiePoint", StringComparison.Ordinal) || _go.Get<ZombiePoint>() is not { } point) return;
        ZombieCount++;
        if ((uint)point.ZombieNum < (uint)ZombieCountList.Length) ZombieCountList[point.ZombieNum]++;
    }
}
