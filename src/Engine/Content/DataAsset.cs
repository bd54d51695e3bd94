namespace Nightward.Engine;

/// A table or list that authors write and components refer to. Its public fields are authored.
public abstract class DataAsset
{
    /// Path below content/, without the extension.
    public string Name { get; set; } = "";

    /// The copy has rows of its own; assets that it refers to stay shared.
    public T Copy<T>() where T : DataAsset => (T)Copier.CopyRecord(this);
}
