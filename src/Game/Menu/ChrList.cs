using Nightward.Engine;

namespace Nightward.Game;

/// The figures of the player in the menu.
public sealed partial class ChrList : Component
{
    public UnitPlayer[] sc_UnitPlayerList = [];

    /// Shows only figure n, none for -1.
    public void NoPlayChr_Hide(int n)
    {
        for (int i = 0; i < sc_UnitPlayerList.Length; i++) sc_UnitPlayerList[i].Object.On = i == n;
    }

    public void AllShow()
    {
        foreach (var unit in sc_UnitPlayerList) unit.Object.On = true;
    }
}
