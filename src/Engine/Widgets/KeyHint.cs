namespace Nightward.Engine;

/// <summary>The key that does what the control above it does. It is seen while the player uses keys or a gamepad.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class KeyHint : Component, IAnimated
{
    const float Height = 28;
    const int LongName = 10;
    const float Dim = 0.45f;

    static readonly Dictionary<Key, string> names = Enum.GetValues<Key>().Distinct().ToDictionary(key => key, NameOf);

    Button? button;
    Sprite cap = null!;
    Label label = null!;
    string shown = "";

    /// <summary>What the control does. Its keys stand in content/controls.keys.</summary>
    [Authored] public InputAction? Action { get; set; }

    /// <summary>Off where the gamepad has another button for it.</summary>
    [Authored] public bool OnPad { get; set; } = true;

    /// <summary>Off where keys and mouse play together, and the sign has to stay the same.</summary>
    [Authored] public bool OnMouse { get; set; } = true;

    /// <summary>Seen by who uses the mouse too.</summary>
    [Authored] public bool Always { get; set; }

    /// <summary>The key presses the button above it. Without this, somebody else hears it.</summary>
    [Authored] public bool Presses { get; set; }

    /// <summary>A key that is down already presses too, as soon as the button can be reached: for what goes on while it is held.</summary>
    [Authored] public bool Holds { get; set; }

    /// <summary>Its control can't be used now.</summary>
    public bool Dimmed
    {
        set => cap.Alpha = value ? Dim : 1;
    }

    /// <summary>For lists of keys: this one is seen, whatever the player uses.</summary>
    public Key Only { get; set; }

    /// <summary>The one that is shown to who uses the keyboard.</summary>
    public Key Key => Action?.Key ?? Key.None;

    Key Pad => OnPad && Action is not null ? Action.Pad : Key.None;

    Key Mouse => OnMouse && Input.UsesPointer && Action is not null ? Action.Mouse : Key.None;

    /// <summary>Of the sign that is seen now.</summary>
    public float Width => cap.Object.On ? cap.Width * Object.LocalScale.X : 0;

    public override void Created()
    {
        cap = new SceneObject("KeyCap", Object) { Layer = Object.Layer }.Add<Sprite>();
        (cap.Image, cap.Height, cap.Depth) = ("KeyCap", Height, 1);
        label = new SceneObject("KeyName", cap.Object) { Layer = Object.Layer }.Add<Label>();
        (label.Size, label.Tint) = (18, new Color(0.08f, 0.1f, 0.16f));
        label.MakeRoom(LongName);
        cap.Object.On = false;
    }

    /// <summary>At once, for whoever lines it up with others.</summary>
    public override void Shown() => Animate(0, 0);

    public override void Step()
    {
        if (!Presses || Action is null) return;
        if (!button) button = Object.GetAbove<Button>();
        bool held = Input.Held(Action);
        if (button) button.HearKey(Holds && held || Input.WentDown(Action), held);
    }

    public void Animate(float delta, float realDelta)
    {
        var key = Only != Key.None ? Only : Input.UsesPad ? Pad : Mouse != Key.None ? Mouse : Input.UsesKeys || Always ? Key : Key.None;
        string sign = key >= Key.PadA ? Input.PadSigns[key] : names[key];
        if (sign == shown) return;
        shown = sign;
        cap.Object.On = sign != "";
        bool isPicture = Keys.IsMouse(key) || sign.StartsWith("Pad", StringComparison.Ordinal), isRound = isPicture || key is >= Key.PadA and <= Key.PadY;
        cap.Image = isPicture ? sign : isRound ? "PadButton" : "KeyCap";
        label.Text = isPicture ? "" : sign;
        cap.Width = isRound ? Height : Math.Max(label.Width + 16, Height + 4);
    }

    /// <summary>As it stands on the key.</summary>
    static string NameOf(Key key) => key switch
    {
        Key.None => "",
        Key.Left or Key.PadLeft => "←",
        Key.Right or Key.PadRight => "→",
        Key.Up or Key.PadUp => "↑",
        Key.Down or Key.PadDown => "↓",
        Key.Escape => "Esc",
        Key.Enter => "↵",
        Key.Click => "MouseLeft",
        Key.RightClick => "MouseRight",
        Key.WheelClick => "MouseWheel",
        Key.WheelTurn => "MouseTurn",
        >= Key.Digit0 and <= Key.Digit9 => ((int)key - (int)Key.Digit0).ToString(),
        _ => key.ToString(),
    };
}
