namespace Nightward.Game;

/// <summary>A text row as the design tools hand it over.</summary>
public abstract class SheetRow
{
    public string english = "", chinesesimplified = "", japan = "", russian = "", korea = "", chinesetraditional = "";

    public string English { get => english; set => english = value; }
    public string Chinesesimplified { get => chinesesimplified; set => chinesesimplified = value; }
    public string Japan { get => japan; set => japan = value; }
    public string Russian { get => russian; set => russian = value; }
    public string Korea { get => korea; set => korea = value; }
    public string Chinesetraditional { get => chinesetraditional; set => chinesetraditional = value; }
}
