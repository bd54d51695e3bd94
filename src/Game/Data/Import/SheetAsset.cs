using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A worksheet of texts and where it comes from.</summary>
public abstract class SheetAsset<TRow> : DataAsset where TRow : SheetRow
{
    [Agreed] public string SheetName = "", WorksheetName = "";
    [Agreed] public TRow[] dataArray = [];
}
