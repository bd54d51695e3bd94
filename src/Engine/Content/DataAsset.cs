namespace Nightward.Engine;

/// A table or list that authors write and components refer to. Its public fields are authored.
public abstract class DataAsset
{
    /// Path below content/, without the extension.
    public string Name { get; set; } = "";
}
