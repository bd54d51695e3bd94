namespace Nightward.Engine;

/// <summary>One line of text that the player writes. Press on it to write, Enter or the pad's A submits, Escape or its B leaves it.</summary>
public sealed class InputBox : Widget
{
    const float RepeatAfter = 0.4f, RepeatEvery = 0.04f, PadEvery = 0.1f;
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    internal readonly TextLayout Layout = new();
    string text = "", laidOut = "";
    int version = -1;
    int cursor;
    float repeat;

    /// <summary>The text changed, by the player or by code.</summary>
    public readonly Handlers Change = new();
    /// <summary>Enter was pressed. The box may be emptied meanwhile.</summary>
    public readonly Handlers Submit = new();

    /// <summary>The box that the player writes in. While there is one, no other key is heard.</summary>
    public static InputBox? Active { get; private set; }

    [Authored]
    public string Text
    {
        get => text;
        set
        {
            if (value == text) return;
            text = value;
            cursor = text.Length;
            if (Object is not null && Object.Active) Change.Call(Object);
        }
    }

    /// <summary>Shown while it is empty.</summary>
    [Authored] public string Hint { get; set; } = "";

    /// <summary>In signs; 0 is no limit.</summary>
    [Authored] public int MaxLength { get; set; }

    /// <summary>Text size in interface units.</summary>
    [Authored] public float Size { get; set; } = 26;

    /// <summary>The window is there to write in it: the back key that leaves the box is heard by the window too.</summary>
    [Authored] public bool PassesBack { get; set; }

    internal override bool TakesPress => true;

    internal void SetLayout(string shownText)
    {
        if (shownText == laidOut && version == Fonts.Version) return;
        (laidOut, version) = (shownText, Fonts.Version);
        Layout.Set(shownText, Size, false, 0, 0, 1, codes: false);
    }

    /// <summary>How far the sign at this letter stands from the text's start.</summary>
    internal float PenAt(int letter)
    {
        int sign = 0;
        foreach (var _ in text.AsSpan(0, letter).EnumerateRunes()) sign++;
        return sign < Layout.Glyphs.Count ? Layout.Glyphs[sign].X : Layout.Width;
    }

    /// <summary>In letters of the text.</summary>
    internal int Cursor => cursor;

    /// <summary>Begins to write in a box, or in none.</summary>
    public static void Write(InputBox? box)
    {
        Active = box;
        if (box is not null) box.cursor = box.text.Length;
    }

    public override void Hidden()
    {
        if (Active == this) Active = null;
    }

    /// <summary>Takes the keys and signs of this frame.</summary>
    internal void Take(string typed)
    {
        if (typed.Length > 0) Insert(typed);
        if (Pressed(Key.Backspace) && cursor > 0) Cut(Before(cursor), cursor);
        else if (Pressed(Key.Delete) && cursor < text.Length) Cut(cursor, After(cursor));
        else if (Pressed(Key.Left)) cursor = Before(cursor);
        else if (Pressed(Key.Right)) cursor = After(cursor);
        else if (Keys.WentDown(Key.Home)) cursor = 0;
        else if (Keys.WentDown(Key.End)) cursor = text.Length;
        else if (Keys.WentDown(Key.V) && (Keys.Held(Key.Control) || Keys.Held(Key.RightControl)) && Input.Clipboard is { } paste) Insert(paste());
        else TakePad();
        if (Keys.WentDown(InputAction.Confirm)) Submit.Call(Object);
        else if (Keys.WentUp(InputAction.Back)) Write(null);
    }

    /// <summary>A gamepad has no letters: up and down turn the one before the cursor, right adds one, and left takes one away.</summary>
    void TakePad()
    {
        if (Pressed(InputAction.NextLetter.Pad)) Turn(1);
        else if (Pressed(InputAction.LastLetter.Pad)) Turn(-1);
        else if (Pressed(Key.PadRight)) Insert(cursor == 0 ? "A" : "a");
        else if (Pressed(Key.PadLeft) && cursor > 0) Cut(Before(cursor), cursor);
    }

    void Turn(int step)
    {
        if (cursor == 0)
        {
            Insert("A");
            return;
        }
        int from = Before(cursor), next = Letters.IndexOf(text[from]) + step;
        char sign = Letters[(next + Letters.Length) % Letters.Length];
        Put(text.Remove(from, cursor - from).Insert(from, sign.ToString()), from + 1);
    }

    bool Pressed(Key key)
    {
        if (Keys.WentDown(key))
        {
            repeat = RepeatAfter;
            return true;
        }
        if (!Keys.Held(key) || (repeat -= Clock.RealDelta) > 0) return false;
        repeat = key >= Key.PadLeft ? PadEvery : RepeatEvery;
        return true;
    }

    void Insert(string typed)
    {
        int room = MaxLength == 0 ? int.MaxValue : MaxLength - CountSigns(text);
        int at = cursor;
        string to = text;
        foreach (var sign in typed.EnumerateRunes())
        {
            if (sign.Value < ' ' || sign.Value == 127 || room-- <= 0) continue;
            string s = sign.ToString();
            to = to.Insert(at, s);
            at += s.Length;
        }
        Put(to, at);
    }

    void Cut(int from, int to) => Put(text.Remove(from, to - from), from);

    void Put(string to, int at)
    {
        if (to == text) return;
        text = to;
        cursor = at;
        Change.Call(Object);
    }

    static int CountSigns(string s)
    {
        int n = 0;
        foreach (var _ in s.EnumerateRunes()) n++;
        return n;
    }

    int Before(int at) => at == 0 ? 0 : at > 1 && char.IsSurrogatePair(text, at - 2) ? at - 2 : at - 1;
    int After(int at) => at == text.Length ? at : char.IsSurrogatePair(text, at) ? at + 2 : at + 1;
}
