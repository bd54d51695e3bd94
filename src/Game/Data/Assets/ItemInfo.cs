using Nightward.Engine;

namespace Nightward.Game;

/// What authors note down about an item, for themselves to look up.
public sealed class ItemInfo : DataAsset
{
    public string Text = "";
}
