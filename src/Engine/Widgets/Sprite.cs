namespace Nightward.Engine;

/// A picture by its name in content/icons. A picture with a border stretches only inside it.
public class Sprite : Widget
{
    /// Without a name nothing is drawn.
    [Authored] public string Image { get; set; } = "";

    [Authored] public FillKind FillKind { get; set; }

    /// The part that is shown, 0 to 1; above 1 is full.
    [Authored] public float Fill { get; set; } = 1;
}
