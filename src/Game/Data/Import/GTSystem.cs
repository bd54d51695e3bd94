namespace Nightward.Game;

/// <summary>The game's own texts.</summary>
public sealed class GTSystem : SheetAsset<GTSystemData>;
