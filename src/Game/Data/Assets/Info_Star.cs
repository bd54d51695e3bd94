using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Which stages can give the rare star, by stage number.</summary>
public sealed class Info_Star : DataAsset
{
    public List<bool> RareStart = [];
}
