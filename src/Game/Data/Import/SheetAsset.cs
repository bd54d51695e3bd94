using Nightward.Engine;

namespace Nightward.Game;

/// A worksheet of texts and where it comes from.
public abstract class SheetAsset<TRow> : DataAsset where TRow : SheetRow
{
    public string SheetName = "", WorksheetName = "";
    public TRow[] dataArray = [];
}
