namespace Nightward.Engine;

/// <summary>Something that the player does, and the keys and the gamepad's buttons that do it. What every window understands
/// stands here, the game's own in content/controls.keys. Markup and code name the action, and no key.</summary>
public sealed class InputAction
{
    const string File = "controls.keys";

    /// <summary>From button to button.</summary>
    public static readonly InputAction Left = new(nameof(Left), Key.Left, Key.PadLeft), Right = new(nameof(Right), Key.Right, Key.PadRight),
        Up = new(nameof(Up), Key.Up, Key.PadUp), Down = new(nameof(Down), Key.Down, Key.PadDown);

    public static readonly InputAction Confirm = new(nameof(Confirm), Key.Enter, Key.PadA), Back = new(nameof(Back), Key.Escape, Key.PadB);

    /// <summary>A gamepad has no letters, and turns the one before the cursor.</summary>
    internal static readonly InputAction NextLetter = new(nameof(NextLetter), Key.PadUp), LastLetter = new(nameof(LastLetter), Key.PadDown);

    static readonly InputAction[] windows = [Left, Right, Up, Down, Confirm, Back, NextLetter, LastLetter];
    static Dictionary<string, InputAction>? known;

    readonly string name;

    internal InputAction(string name, params Key[] keys)
    {
        this.name = name;
        Keys = keys;
        Key = Array.Find(keys, key => key < Key.PadLeft);
        Pad = Array.Find(keys, key => key >= Key.PadLeft);
    }

    internal Key[] Keys { get; }

    /// <summary>The first on the keyboard, which hints show. None where only the gamepad does it.</summary>
    public Key Key { get; }

    /// <summary>The first on the gamepad.</summary>
    public Key Pad { get; }

    /// <summary>Throws FormatException when there is none.</summary>
    public static InputAction Named(string name)
    {
        if (known is null) Load();
        return known!.TryGetValue(name, out var action) ? action : throw new FormatException($"no action \"{name}\" in content/{File}{Spelling.Choices(name, known.Keys)}");
    }

    /// <summary>Reads the table before it is first asked for. Throws ContentError for a mistake in it, which costs only that action the keys from there on.</summary>
    public static void Load()
    {
        var found = known = windows.ToDictionary(action => action.name);
        if (Content.Exists(File)) Content.ReadEach(ContentLine.Read(File), line => Read(line, found));
    }

    internal static void Forget() => known = null;

    public override string ToString() => name;

    static void Read(ContentLine line, Dictionary<string, InputAction> found)
    {
        if (found.ContainsKey(line.Word)) throw line.Error($"there is an action \"{line.Word}\" already");
        List<Key> keys = [];
        try
        {
            do keys.Add(KeyOf(line));
            while (line.Left > 0);
            line.End();
        }
        finally { found.Add(line.Word, new(line.Word, [.. keys])); }
    }

    static Key KeyOf(ContentLine line)
    {
        try { return Input.KeyNamed(line.Text("keys")); }
        catch (FormatException error) { throw line.Error(error.Message); }
    }
}
