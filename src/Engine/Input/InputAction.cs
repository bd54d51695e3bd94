namespace Nightward.Engine;

/// <summary>Something that the player does, and the keys and the gamepad's buttons that do it. What every window understands
/// stands here, the game's own in content/controls.keys. Markup and code name the action, and no key.</summary>
public sealed class InputAction
{
    const string File = "controls.keys";

    /// <summary>From button to button.</summary>
    public static readonly InputAction Left = new(nameof(Left), Key.Left, Key.A, Key.PadLeft), Right = new(nameof(Right), Key.Right, Key.D, Key.PadRight),
        Up = new(nameof(Up), Key.Up, Key.W, Key.PadUp), Down = new(nameof(Down), Key.Down, Key.S, Key.PadDown);

    public static readonly InputAction Confirm = new(nameof(Confirm), Key.Enter, Key.PadA), Back = new(nameof(Back), Key.Escape, Key.PadB);

    /// <summary>A gamepad has no letters, and turns the one before the cursor.</summary>
    internal static readonly InputAction NextLetter = new(nameof(NextLetter), Key.PadUp), LastLetter = new(nameof(LastLetter), Key.PadDown);

    static readonly InputAction[] windows = [Left, Right, Up, Down, Confirm, Back, NextLetter, LastLetter];
    static Dictionary<string, InputAction>? known;

    readonly string name;

    /// <summary>Those that the game's code asks for: the table has to name them.</summary>
    public static string[] Needed { get; set; } = [];

    internal InputAction(string name, params Key[] keys)
    {
        this.name = name;
        Keys = keys;
        Key = Array.Find(keys, key => key < Key.PadLeft);
        Pad = Array.Find(keys, key => key >= Key.PadLeft);
        Mouse = Array.Find(keys, Engine.Keys.IsMouse);
    }

    public Key[] Keys { get; }

    /// <summary>The first on the keyboard, which hints show. None where only the gamepad does it.</summary>
    public Key Key { get; }

    /// <summary>The first on the gamepad.</summary>
    public Key Pad { get; }

    /// <summary>The mouse's button for it, if it has one.</summary>
    public Key Mouse { get; }

    /// <summary>Throws FormatException when there is none.</summary>
    public static InputAction Named(string name)
    {
        if (known is null) Load();
        return known!.TryGetValue(name, out var action) ? action
            : throw new FormatException($"no action \"{name}\" in content/{File}{Spelling.Choices(name, known.Keys)}");
    }

    /// <summary>Reads the table before it is first asked for. Throws ContentError for a mistake, which costs only that action the keys from there on.</summary>
    public static void Load()
    {
        var found = known = windows.ToDictionary(action => action.name);
        if (!Content.Exists(File)) return;
        List<ContentLine> lines = [.. ContentLine.Read(File)];
        var readings = lines.Select<ContentLine, Action>(line => () => Read(line, found));
        var demands = Needed.Select<string, Action>(name => () => Demand(name, lines, found));
        Content.ReadEach(readings.Concat(demands), step => step());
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

    /// <summary>What isn't there takes the keys of the misspelt one that was meant.</summary>
    static void Demand(string name, List<ContentLine> lines, Dictionary<string, InputAction> found)
    {
        if (found.ContainsKey(name)) return;
        var meant = lines.Find(line => !Needed.Contains(line.Word) && Spelling.Hint(line.Word, [name]) != "");
        found[name] = meant is null ? new(name) : found[meant.Word];
        throw meant?.Error($"no action \"{meant.Word}\" ({name}?)") ?? new ContentError(File, 0, $"no keys for \"{name}\"");
    }

    static Key KeyOf(ContentLine line)
    {
        try { return Input.KeyNamed(line.Text("keys")); }
        catch (FormatException error) { throw line.Error(error.Message); }
    }
}
