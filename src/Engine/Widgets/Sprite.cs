using System.Numerics;

namespace Nightward.Engine;

/// <summary>A picture by its name in content/icons. A picture with a border stretches only inside it.</summary>
public class Sprite : Widget, INamesContent
{
    /// <summary>Without a name nothing is drawn.</summary>
    [Authored] public string Image { get; set; } = "";

    /// <summary>Room that it leaves at the sides, and above and below, of the widget that it stands on: then its size follows that widget's.</summary>
    [Authored] public Vector2? Inset { get; set; }

    [Authored]
    public override float Width
    {
        get => Inset is { } inset && Holder is { } holder ? Math.Max(holder.Width - 2 * inset.X, 0) : base.Width;
        set => base.Width = value;
    }

    [Authored]
    public override float Height
    {
        get => Inset is { } inset && Holder is { } holder ? Math.Max(holder.Height - 2 * inset.Y, 0) : base.Height;
        set => base.Height = value;
    }

    [Authored] public FillKind FillKind { get; set; }

    /// <summary>The part that is shown, 0 to 1; above 1 is full.</summary>
    [Authored] public float Fill { get; set; } = 1;

    /// <summary>From 0 to 1: how far one sees through its own picture. What stands on it stays as it is.</summary>
    public float Sheer { get; set; }

    public string? Unresolved() =>
        Image.Length == 0 || Artworks.Has(Image) ? null : $"no picture \"{Image}\"{Spelling.Hint(Image, Artworks.Names)} in content/icons";
}
