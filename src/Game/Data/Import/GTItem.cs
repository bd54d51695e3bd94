namespace Nightward.Game;

/// Names and descriptions of items.
public sealed class GTItem : SheetAsset<GTItemData>;
