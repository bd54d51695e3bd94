namespace Nightward.Game;

/// <summary>Names and descriptions of items.</summary>
public sealed class GTItem : SheetAsset<GTItemData>;
