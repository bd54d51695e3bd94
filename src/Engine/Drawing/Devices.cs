using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Hands what the player does with keyboard and mouse to the game.</summary>
static class Devices
{
    static readonly (KeyboardKey From, Key To)[] keys = Pairs();
    static readonly bool[] held = new bool[256], now = new bool[256];
    /// <summary>Where a key that the player holds while he comes back repeats within this time, it looks like a press.</summary>
    const double RepeatsWithin = 0.1;

    static double settled;
    static bool mouseHeld;
    static Vector2 mouse;

    /// <summary>Takes in what came since the last poll. Call it after each one, or what came and went in between is lost.</summary>
    internal static void Read()
    {
        ReadKeys();
        ReadMouse();
        for (int c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed()) Input.Feed.Text(char.ConvertFromUtf32(c));
    }

    /// <summary>Lets go of everything, as when the window is left.</summary>
    internal static void Release()
    {
        for (int i = 0; i < held.Length; i++)
            if (held[i]) Turn((Key)i, false);
        if (mouseHeld) Input.Feed.PointerUp(0);
        mouseHeld = false;
    }

    /// <summary>The player comes back to the window. What he holds by then was not pressed here.</summary>
    internal static void Return() => settled = Clock.RealTime + RepeatsWithin;

    static void ReadKeys()
    {
        for (int pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
            foreach (var (from, to) in keys)
                if ((int)from == pressed) Turn(to, true);
        // two keys of the keyboard may be one key of the game
        foreach (var (from, to) in keys) now[(int)to] |= Raylib.IsKeyDown(from);
        foreach (var (_, to) in keys)
            if (held[(int)to] != now[(int)to]) Turn(to, now[(int)to]);
        foreach (var (_, to) in keys) now[(int)to] = false;
    }

    static void ReadMouse()
    {
        // the window counts in points, the picture in pixels
        var scale = new Vector2((float)Screen.Width / Math.Max(Raylib.GetScreenWidth(), 1), (float)Screen.Height / Math.Max(Raylib.GetScreenHeight(), 1));
        var at = Raylib.GetMousePosition() * scale;
        bool down = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (at != mouse) Input.Feed.PointerMove(0, at.X, at.Y);
        mouse = at;
        bool changed = down != mouseHeld;
        mouseHeld = down;
        if (QuickClicks.Missed(down, changed) && Raylib.IsCursorOnScreen())
        {
            Input.Feed.PointerDown(0, at.X, at.Y);
            Input.Feed.PointerUp(0);
        }
        if (changed)
        {
            if (down) Input.Feed.PointerDown(0, at.X, at.Y);
            else Input.Feed.PointerUp(0);
        }
        ReadButton(MouseButton.Right, Key.RightClick);
        ReadButton(MouseButton.Middle, Key.WheelClick);
        float wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0) Input.Feed.Wheel(wheel);
    }

    static void ReadButton(MouseButton button, Key key)
    {
        bool down = Raylib.IsMouseButtonDown(button);
        if (down != held[(int)key]) Turn(key, down);
    }

    static void Turn(Key key, bool down)
    {
        held[(int)key] = down;
        var what = !down ? InputEvent.Kind.KeyUp : Clock.RealTime < settled ? InputEvent.Kind.KeyHeld : InputEvent.Kind.KeyDown;
        Input.Feed.Waiting.Add(new(what, (int)key));
    }

    static (KeyboardKey, Key)[] Pairs()
    {
        var pairs = new List<(KeyboardKey, Key)>();
        for (int i = 0; i < 26; i++) pairs.Add((KeyboardKey.A + i, (Key)((int)Key.A + i)));
        for (int i = 0; i < 10; i++) pairs.Add((KeyboardKey.Zero + i, (Key)((int)Key.Digit0 + i)));
        for (int i = 0; i < 12; i++) pairs.Add((KeyboardKey.F1 + i, (Key)((int)Key.F1 + i)));
        pairs.AddRange(
        [
            (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
            (KeyboardKey.Space, Key.Space), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
            (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Tab, Key.Tab),
            (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete),
            (KeyboardKey.Insert, Key.Insert), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
            (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown),
            (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.RightShift),
            (KeyboardKey.LeftControl, Key.Control), (KeyboardKey.RightControl, Key.RightControl),
            (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.RightAlt),
            (KeyboardKey.Minus, Key.Minus), (KeyboardKey.Equal, Key.Equal), (KeyboardKey.Comma, Key.Comma),
            (KeyboardKey.Period, Key.Period), (KeyboardKey.Slash, Key.Slash),
            (KeyboardKey.Semicolon, Key.Semicolon), (KeyboardKey.Apostrophe, Key.Apostrophe), (KeyboardKey.Backslash, Key.Backslash),
            (KeyboardKey.LeftBracket, Key.BracketLeft), (KeyboardKey.RightBracket, Key.BracketRight), (KeyboardKey.Grave, Key.Grave),
        ]);
        return pairs.ToArray();
    }
}
