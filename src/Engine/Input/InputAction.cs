using System.Diagnostics.CodeAnalysis;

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

    /// <summary>Those that the game's code asks for: the table has to name them.</summary>
    public static string[] Needed { get; set; } = [];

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

    /// <summary>Throws FormatException when there is none, and ContentError for a mistake in the table.</summary>
    public static InputAction Named(string name)
    {
        if (known is null) Load();
        return known.TryGetValue(name, out var action) ? action : throw new FormatException($"no action \"{name}\" in content/{File}{Spelling.Choices(name, known.Keys)}");
    }

    /// <summary>Reads the table before it is first asked for. Throws ContentError for the first mistake in it, and knows all actions nevertheless.</summary>
    [MemberNotNull(nameof(known))]
    public static void Load()
    {
        known = windows.ToDictionary(action => action.name);
        if (!Content.Exists(File)) return;
        ContentError? mistake = null;
        var lines = ContentLine.Read(File).ToList();
        foreach (var line in lines)
        {
            List<Key> keys = [];
            try
            {
                do keys.Add(KeyOf(line));
                while (line.Left > 0);
                line.End();
                if (known.ContainsKey(line.Word)) throw line.Error($"there is an action \"{line.Word}\" already");
            }
            catch (ContentError error) { mistake ??= error; }
            known.TryAdd(line.Word, new(line.Word, [.. keys]));
        }
        foreach (string name in Needed.Where(name => !known.ContainsKey(name)))
        {
            var meant = lines.Find(line => !Needed.Contains(line.Word) && Spelling.Hint(line.Word, [name]) != "");
            mistake ??= meant?.Error($"no action \"{meant.Word}\" ({name}?)") ?? new ContentError(File, 0, $"no keys for \"{name}\"");
            known[name] = meant is null ? new(name) : known[meant.Word];
        }
        if (mistake is not null) throw mistake;
    }

    internal static void Forget() => known = null;

    public override string ToString() => name;

    static Key KeyOf(ContentLine line)
    {
        try { return Input.KeyNamed(line.Text("keys")); }
        catch (FormatException error) { throw line.Error(error.Message); }
    }
}
