using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A worksheet of texts and where it comes from.</summary>
public abstract class SheetAsset<TRow> : DataAsset where TRow : SheetRow
{
    public string SheetName = "", WorksheetName = "";
    public TRow[] dataArray = [];
}
