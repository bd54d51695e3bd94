namespace Nightward.Engine;

/// One line of text that the player writes.
public sealed class InputBox : Widget
{
    string text = "";

    /// The text changed, by the player or by code.
    public readonly Handlers Change = new();
    /// Enter was pressed. The box may be emptied meanwhile.
    public readonly Handlers Submit = new();

    [Authored] public string Text
    {
        get => text;
        set
        {
            if (value == text) return;
            text = value;
            if (Object is not null && Object.Active) Change.Call(Object);
        }
    }

    /// Shown while it is empty.
    [Authored] public string Hint { get; set; } = "";

    /// In signs; 0 is no limit.
    [Authored] public int MaxLength { get; set; }

    /// Text size in interface units.
    [Authored] public float Size { get; set; } = 26;

    /// The player writes in it.
    public bool Focused { get; set; }
}
