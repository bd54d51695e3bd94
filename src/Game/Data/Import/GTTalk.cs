namespace Nightward.Game;

/// <summary>What units say.</summary>
public sealed class GTTalk : SheetAsset<GTTalkData>;
