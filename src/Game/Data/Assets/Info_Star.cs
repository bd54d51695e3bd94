using Nightward.Engine;

namespace Nightward.Game;

/// Which stages can give the rare star, by stage number.
public sealed class Info_Star : DataAsset
{
    public List<bool> RareStart = [];
}
