using System.Numerics;

namespace Nightward.Engine;

/// <summary>A text. Its width and height follow it at once; limits make it break or shrink, so that nothing is cut off in any language.</summary>
public sealed class Label : Widget
{
    readonly TextLayout layout = new();
    string text = "";
    float size = 26, maxWidth, maxHeight;
    int lines, version = -1;
    bool bold = true;

    [Authored]
    public string Text
    {
        get => text;
        set { if (text != value) { text = value; version = -1; } }
    }

    /// <summary>For a label that shows its first text in the middle of a fight.</summary>
    public void MakeRoom(int signs) => layout.MakeRoom(signs);

    /// <summary>For what is written in every fight: the same text again makes no garbage.</summary>
    public void Write(LabelText value)
    {
        if (!value.Letters.SequenceEqual(text)) Text = value.Letters.ToString();
    }

    /// <summary>For what strangers write: a word longer than a line goes on in the next one, and doesn't make all of the text smaller.</summary>
    [Authored] public bool Tears { get; set; }

    /// <summary>In interface units; smaller when the limits ask for it.</summary>
    [Authored]
    public float Size
    {
        get => size;
        set { size = value; version = -1; }
    }

    /// <summary>Lines break here; 0 is no limit.</summary>
    [Authored]
    public float MaxWidth
    {
        get => maxWidth;
        set { maxWidth = value; version = -1; }
    }

    [Authored]
    public float MaxHeight
    {
        get => maxHeight;
        set { maxHeight = value; version = -1; }
    }

    /// <summary>The most lines that there is room for; 0 is no limit.</summary>
    [Authored]
    public int Lines
    {
        get => lines;
        set { lines = value; version = -1; }
    }

    /// <summary>Room that it leaves at the sides, and above and below, of the widget that it stands on: a limit that follows that widget's size.</summary>
    [Authored] public Vector2? Inset { get; set; }

    [Authored]
    public bool Bold
    {
        get => bold;
        set { bold = value; version = -1; }
    }

    /// <summary>The side at which the text stands at its object's place.</summary>
    [Authored] public Align Align { get; set; }
    [Authored] public Grow Grow { get; set; }

    /// <summary>How far to the right of its place a text begins that stands at the left: what flies to the label lands on the picture there, and not on the text.</summary>
    [Authored] public float Aside { get; set; }

    /// <summary>Whatever text has a picture of its own name in content/icons, such as "THE END", is shown as that picture, in its own colours; a number as those of its digits.</summary>
    [Authored] public bool Drawn { get; set; }

    /// <summary>A line around the signs, for texts over the world.</summary>
    [Authored] public Color Outline { get; set; } = Color.Clear;

    /// <summary>Fat letters that light falls on from above, with a dark edge: for titles and the one number that counts.</summary>
    [Authored] public bool Display { get; set; }

    public override float Width => Layout.Width;
    public override float Height => Layout.Height;

    public override Vector2 Pivot => new(
        Align switch { Align.Left => Aside == 0 ? 0 : -Aside / MathF.Max(Width, 1), Align.Right => 1, _ => 0.5f },
        Grow switch { Grow.Up => 0, Grow.Down => 1, _ => 0.5f });

    /// <summary>From the upper edge down to the middle of the line with which a paragraph begins, for a sign beside it.</summary>
    public float MiddleOf(int paragraph) => (Layout.Paragraphs[paragraph] + 0.5f) * Layout.Step;

    internal TextLayout Layout
    {
        get
        {
            if (Inset is { } inset) FitInto(inset);
            if (version == Fonts.Version) return layout;
            version = Fonts.Version;
            layout.Set(text, size, bold, maxWidth, maxHeight, lines, tears: Tears);
            return layout;
        }
    }

    void FitInto(Vector2 inset)
    {
        if (Holder is not { } below) return;
        float width = Math.Max(below.Width - 2 * inset.X, 1), height = Math.Max(below.Height - 2 * inset.Y, 1);
        if (width == maxWidth && height == maxHeight) return;
        (maxWidth, maxHeight, version) = (width, height, -1);
    }
}
