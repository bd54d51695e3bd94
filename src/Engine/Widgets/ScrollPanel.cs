namespace Nightward.Engine;

/// A clipped panel whose content is dragged in one direction.
public sealed class ScrollPanel : Panel
{
    [Authored] public bool Horizontal { get; set; }

    /// How far the content has moved from its start.
    public float Offset { get; set; }

    /// Back to the start, at once.
    public void Reset() => Offset = 0;
}
