using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What authors note down about an item, for themselves to look up.</summary>
public sealed class ItemInfo : DataAsset
{
    public string Text = "";
}
