namespace Nightward.Engine;

/// <summary>A component or row whose authored values name other content, which would else be missed only when it is drawn.</summary>
public interface INamesContent
{
    /// <summary>Why one of the names leads nowhere, or none.</summary>
    string? Unresolved();
}
