namespace Nightward.Game;

/// <summary>A row of its table.</summary>
public sealed class GTTalkData : SheetRow;
