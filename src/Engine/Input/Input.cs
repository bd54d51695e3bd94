using System.Numerics;

namespace Nightward.Engine;

/// <summary>Keys, gamepad and pointers as they are in this frame. While the player writes in an input box, no key is heard here.</summary>
public static class Input
{
    static readonly List<Pointer> pointers = [];
    static readonly List<InputEvent> later = [];
    static bool backClosed;

    public static InputFeed Feed { get; } = new();

    /// <summary>The pointers that are on the screen or left it in this frame.</summary>
    public static IReadOnlyList<Pointer> Pointers => pointers;

    /// <summary>Where the mouse is, held or not, in pixels from the lower left corner.</summary>
    public static Vector2 Mouse { get; private set; }

    /// <summary>Notches turned in this frame, away from the user is positive. 0 where a widget takes them.</summary>
    public static float Wheel { get; private set; }

    /// <summary>What the player used last: keyboard, gamepad or pointer. None of them before he used any.</summary>
    public static bool UsesKeys { get; private set; }
    public static bool UsesPad { get; private set; }
    public static bool UsesPointer { get; private set; }

    /// <summary>Some key of keyboard or gamepad is down.</summary>
    public static bool AnyKey => Keys.Any;

    /// <summary>Some button of the mouse is down, or a finger.</summary>
    public static bool AnyPointer => pointers.Count > 0 || Keys.Held(Key.RightClick) || Keys.Held(Key.WheelClick);

    /// <summary>A key or a pointer went down in this frame, wherever.</summary>
    public static bool AnyPress => Keys.AnyWentDown || pointers.Exists(static p => p.WentDown);

    /// <summary>Those of the gamepad that was pressed last.</summary>
    internal static PadSigns PadSigns { get; set; } = PadSigns.Plain;

    /// <summary>What the system's clipboard holds. Set by the window.</summary>
    public static Func<string>? Clipboard { get; set; }

    public static bool WentDown(Key key) => !InputBox.Active && Keys.WentDown(key);
    public static bool Held(Key key) => !InputBox.Active && Keys.Held(key);
    public static bool WentUp(Key key) => !InputBox.Active && Keys.WentUp(key);

    public static bool WentDown(InputAction action) => !InputBox.Active && Keys.WentDown(action);
    public static bool Held(InputAction action) => !InputBox.Active && Keys.Held(action);
    public static bool WentUp(InputAction action) => !InputBox.Active && Keys.WentUp(action);

    /// <summary>Held, and pressed after the other one if that is held too: who changes his mind needn't let go first.</summary>
    public static bool Outdoes(InputAction action, InputAction other) => !InputBox.Active && Keys.LastTurn(action) > Keys.LastTurn(other);

    /// <summary>Where arrow keys or the gamepad's cross lead, 1, 0 or -1 each way.</summary>
    public static Vector2 Way => InputBox.Active ? Vector2.Zero : Keys.Way;

    /// <summary>The back key acts when it is released, until somebody closes it for the rest of the frame.</summary>
    public static bool Back => !backClosed && WentUp(InputAction.Back);

    public static void CloseBack() => backClosed = true;

    /// <summary>As authors and scripts write it: "J", "Space", "1", "PadA". Throws FormatException.</summary>
    public static Key KeyNamed(string name)
    {
        // a number would be read as the place in the list of keys
        string full = char.IsAsciiDigit(name[0]) ? "Digit" + name : name;
        return full.All(char.IsAsciiLetterOrDigit) && Enum.TryParse<Key>(full, true, out var key) && key != Key.None
            ? key : throw new FormatException($"unknown key \"{name}\"{Spelling.Hint(full, Enum.GetNames<Key>())}");
    }

    /// <summary>Takes in what was fed since the last turn; then the widgets get their events.</summary>
    /// <param name="goesOn">The frame has another turn after this one.</param>
    internal static void Advance(bool goesOn)
    {
        Keys.NewFrame();
        backClosed = false;
        pointers.RemoveAll(static p => !p.IsHeld);
        foreach (var p in pointers) p.WentDown = false;
        Wheel = Feed.Turned;
        string typed = Feed.Typed;
        later.Clear();
        foreach (var e in Feed.Waiting)
            if (MustWait(e, goesOn)) later.Add(e);
            else if (e.IsKey) ApplyKey(e);
            else ApplyPointer(e);
        Feed.Clear();
        Feed.Waiting.AddRange(later);
        RaiseEvents(typed);
    }

    /// <summary>Nothing may come and go twice in one turn, or the second time would be lost. And what came and went
    /// within a long frame is held for a turn, or a short step would be none.</summary>
    static bool MustWait(InputEvent e, bool goesOn)
    {
        foreach (var l in later)
            if (l.Id == e.Id && l.IsKey == e.IsKey) return true;
        return e.What switch
        {
            InputEvent.Kind.KeyDown => Keys.WentUp((Key)e.Id),
            InputEvent.Kind.PointerDown => Find(e.Id) is { WentUp: true },
            InputEvent.Kind.KeyUp => goesOn && Keys.WentDown((Key)e.Id),
            InputEvent.Kind.PointerUp => goesOn && Find(e.Id) is { WentDown: true },
            _ => false,
        };
    }

    static Pointer? Find(int id)
    {
        foreach (var p in pointers)
            if (p.Id == id) return p;
        return null;
    }

    static void ApplyKey(InputEvent e)
    {
        var key = (Key)e.Id;
        if (e.What == InputEvent.Kind.KeyUp)
        {
            Keys.Release(key);
            return;
        }
        if (e.What == InputEvent.Kind.KeyHeld)
        {
            Keys.Resume(key);
            return;
        }
        Keys.Press(key);
        // all of the mouse but its left button is heard like keys, and means no keyboard
        if (Keys.IsMouse(key)) return;
        UsesPad = key >= Key.PadLeft;
        UsesKeys = !UsesPad;
        UsesPointer = false;
    }

    static void ApplyPointer(InputEvent e)
    {
        var at = new Vector2(e.Position.X, Screen.Height - e.Position.Y);
        var pointer = Find(e.Id);
        switch (e.What)
        {
            case InputEvent.Kind.PointerDown when pointer is null:
                UsesKeys = UsesPad = false;
                UsesPointer = true;
                pointers.Add(new Pointer(e.Id) { Position = at, Start = at, WentDown = true, IsHeld = true });
                if (e.Id == 0) Mouse = at;
                break;
            case InputEvent.Kind.PointerMove:
                if (e.Id == 0) Mouse = at;
                if (pointer is { IsHeld: true }) pointer.Position = at;
                break;
            case InputEvent.Kind.PointerUp when pointer is not null:
                pointer.IsHeld = false;
                pointer.WentUp = true;
                break;
        }
    }

    static void RaiseEvents(string typed)
    {
        if (InputBox.Active is { } box)
        {
            box.Take(typed);
            backClosed = !InputBox.Active && !box.PassesBack;
        }
        else Focus.Step();
        if (Wheel != 0 && Widgets.TakeWheel(Mouse, Wheel)) Wheel = 0;
        for (int i = 0; i < pointers.Count; i++)
        {
            var p = pointers[i];
            if (p.WentDown) Widgets.Down(p);
            Widgets.Move(p);
            if (p.WentUp) Widgets.Up(p);
        }
    }

    /// <summary>A notch is a short press.</summary>
    internal static void TurnWheel()
    {
        Keys.Press(Key.WheelTurn);
        Feed.KeyUp(Key.WheelTurn);
    }

    internal static void Reset()
    {
        Keys.Clear();
        pointers.Clear();
        Feed.Clear();
        InputBox.Write(null);
        Focus.Clear();
        UsesKeys = UsesPad = UsesPointer = backClosed = false;
    }
}
