using System.Numerics;

namespace Nightward.Engine;

/// Keys, gamepad and pointers as they are in this frame.
public static class Input
{
    const int KeyCount = (int)Key.PadStart + 1;

    static readonly bool[] held = new bool[KeyCount], down = new bool[KeyCount], up = new bool[KeyCount];
    static readonly List<Pointer> pointers = [];
    static bool backClosed;

    public static InputFeed Feed { get; } = new();

    /// The pointers that are on the screen or left it in this frame.
    public static IReadOnlyList<Pointer> Pointers => pointers;

    /// Where the mouse is, held or not, in pixels from the lower left corner.
    public static Vector2 Mouse { get; private set; }

    /// Notches turned in this frame, away from the user is positive. Nothing while a widget scrolls by it.
    public static float Wheel { get; private set; }

    /// What the player used last. With neither, pointers.
    public static bool UsesKeys { get; private set; }
    public static bool UsesPad { get; private set; }

    public static bool WentDown(Key key) => down[(int)key];
    public static bool Held(Key key) => held[(int)key];
    public static bool WentUp(Key key) => up[(int)key];

    /// The back key acts when it is released, until somebody closes it.
    public static bool Back => !backClosed && (WentUp(Key.Escape) || WentUp(Key.PadB));

    /// Nobody else gets the back key in this frame.
    public static void CloseBack() => backClosed = true;

    /// Takes in what was fed since the last frame. A second press of a key or pointer within one frame waits for the next.
    internal static void Advance()
    {
        Array.Clear(down);
        Array.Clear(up);
        backClosed = false;
        pointers.RemoveAll(static p => !p.IsHeld);
        foreach (var p in pointers) p.WentDown = false;
        Wheel = Feed.Turned;
        Feed.Turned = 0;
        var waiting = Feed.Waiting;
        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
            if (!Apply(waiting[i])) waiting[kept++] = waiting[i];
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    static bool Apply(InputEvent e)
    {
        int key = (int)e.Key;
        switch (e.What)
        {
            case InputEvent.Kind.KeyDown:
                if (up[key]) return false;
                UsesPad = e.Key >= Key.PadLeft;
                UsesKeys = !UsesPad;
                if (!held[key]) down[key] = held[key] = true;
                return true;
            case InputEvent.Kind.KeyUp:
                if (held[key]) up[key] = true;
                held[key] = false;
                return true;
        }
        var at = new Vector2(e.Position.X, Screen.Height - e.Position.Y);
        var pointer = pointers.Find(p => p.Id == e.Id);
        switch (e.What)
        {
            case InputEvent.Kind.PointerDown:
                if (pointer is not null) return false;
                UsesKeys = UsesPad = false;
                pointer = new Pointer(e.Id) { Position = at, WentDown = true, IsHeld = true };
                pointers.Add(pointer);
                return true;
            case InputEvent.Kind.PointerMove:
                Mouse = at;
                if (pointer is not null) pointer.Position = at;
                return true;
            default:
                if (pointer is null) return true;
                pointer.IsHeld = false;
                pointer.WentUp = true;
                return true;
        }
    }

    internal static void Reset()
    {
        Array.Clear(held);
        Array.Clear(down);
        Array.Clear(up);
        pointers.Clear();
        Feed.Waiting.Clear();
        Feed.Typed = "";
        UsesKeys = UsesPad = backClosed = false;
    }
}
