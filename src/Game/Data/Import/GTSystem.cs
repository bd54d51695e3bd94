namespace Nightward.Game;

/// The game's own texts.
public sealed class GTSystem : SheetAsset<GTSystemData>;
