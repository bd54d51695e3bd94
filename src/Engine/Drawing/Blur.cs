namespace Nightward.Engine;

/// Blurs the picture of the world while it is shown and enabled.
public sealed class Blur : Component
{
    /// From 0, sharp, to 2.
    public float Size;
}
