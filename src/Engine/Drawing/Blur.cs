namespace Nightward.Engine;

/// <summary>Blurs the picture of the world while it is shown and enabled.</summary>
public sealed class Blur : Component
{
    static readonly List<Blur> shown = [];

    /// <summary>From 0, sharp, to 2.</summary>
    public float Size;

    internal static float Now
    {
        get
        {
            float size = 0;
            foreach (var blur in shown)
                if (blur.Enabled) size = MathF.Max(size, blur.Size);
            return size;
        }
    }

    public override void Shown() => shown.Add(this);
    public override void Hidden() => shown.Remove(this);
}
