using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A designer's table of slots by bag level and bag. The game itself reckons them from the bag skill.</summary>
[Agreed]
public sealed class BagLv_InvenCount : DataAsset
{
    const int Levels = 15;

    public int LvMax = Levels;
    [NotAuthored] public int[,] Inven = new int[Levels, Info.InvenTypeCount];
}
