using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Where the game is got and rated, and where its players meet. Empty: there is no such page.</summary>
public sealed class WebPages : DataAsset
{
    public string Store = "", Community = "";

    public static WebPages Set => Content.Asset<WebPages>("assets/WebPages")!;
}
