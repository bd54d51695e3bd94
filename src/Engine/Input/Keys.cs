using System.Numerics;

namespace Nightward.Engine;

/// <summary>The keys as they are, whoever may hear them.</summary>
static class Keys
{
    internal const int Count = (int)Key.PadStart + 1;

    static readonly bool[] held = new bool[Count], down = new bool[Count], up = new bool[Count];

    internal static bool WentDown(Key key) => down[(int)key];
    internal static bool Held(Key key) => held[(int)key];
    internal static bool WentUp(Key key) => up[(int)key];

    internal static bool WentDown(InputAction action) => Some(down, action);
    internal static bool Held(InputAction action) => Some(held, action);
    internal static bool WentUp(InputAction action) => Some(up, action);

    /// <summary>Where the player leads through a window, 1, 0 or -1 each way.</summary>
    internal static Vector2 Way => new(Axis(InputAction.Left, InputAction.Right), Axis(InputAction.Down, InputAction.Up));

    /// <summary>One that came and went since the last frame counts, too.</summary>
    internal static bool Any => Array.IndexOf(held, true) >= 0 || Array.IndexOf(down, true) >= 0;

    internal static bool AnyWentDown => Array.IndexOf(down, true) >= 0;

    internal static void NewFrame()
    {
        Array.Clear(down);
        Array.Clear(up);
    }

    internal static void Press(Key key)
    {
        if (!held[(int)key]) down[(int)key] = held[(int)key] = true;
    }

    internal static void Release(Key key)
    {
        if (held[(int)key]) up[(int)key] = true;
        held[(int)key] = false;
    }

    internal static void Clear()
    {
        NewFrame();
        Array.Clear(held);
    }

    static bool Some(bool[] keys, InputAction action)
    {
        foreach (var key in action.Keys)
            if (keys[(int)key]) return true;
        return false;
    }

    static float Axis(InputAction less, InputAction more) => (IsDown(more) ? 1 : 0) - (IsDown(less) ? 1 : 0);

    /// <summary>A quick press comes and goes within one frame.</summary>
    static bool IsDown(InputAction action) => Held(action) || WentDown(action);
}
