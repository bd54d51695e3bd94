namespace Nightward.Game;

/// A row of its table.
public sealed class GTTalkData : SheetRow;
