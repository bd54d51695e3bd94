namespace Nightward.Game;

/// What units say.
public sealed class GTTalk : SheetAsset<GTTalkData>;
