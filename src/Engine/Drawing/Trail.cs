namespace Nightward.Engine;

/// A ribbon that the object leaves behind as it moves.
public sealed class Trail : Renderer
{
    /// In seconds.
    public float Life = 0.3f;
    public float Width = 0.05f;

    /// Forgets where the object was: call it after a jump.
    public void Clear() { }
}
