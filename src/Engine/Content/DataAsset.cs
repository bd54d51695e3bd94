namespace Nightward.Engine;

/// <summary>A table or list that authors write and components refer to. Its public fields are authored.</summary>
public abstract class DataAsset
{
    /// <summary>Path below content/, without the extension.</summary>
    public string Name { get; set; } = "";

    /// <summary>Names of the assets that it holds, each known by its path and theirs.</summary>
    public virtual IEnumerable<string> Parts => [];
}
