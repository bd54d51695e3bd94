namespace Nightward.Engine;

/// A component or row whose authored values name other content, which would else be missed only when it is drawn.
public interface INamesContent
{
    /// Why one of the names leads nowhere, or none.
    string? Unresolved();
}
