namespace Nightward.Engine;

/// Lights what stands around its object: strongest close by, nothing beyond its reach. Distance counts in x and y.
public sealed class Light : Component
{
    public Color Color = Color.White;
    public float Power = 1;
    public float Reach = 2;

    /// How unsteadily it burns, 0 to 1.
    public float Flicker;
}
