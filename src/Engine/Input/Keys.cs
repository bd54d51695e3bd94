using System.Numerics;

namespace Nightward.Engine;

/// <summary>The keys as they are, whoever may hear them.</summary>
static class Keys
{
    internal const int Count = (int)Key.PadStart + 1;

    static readonly bool[] held = new bool[Count], down = new bool[Count], up = new bool[Count];
    /// <summary>Goes on as held where nobody saw it go down, so that letting go of it means nothing either.</summary>
    static readonly bool[] quiet = new bool[Count];
    /// <summary>Which press it was, counted over all keys.</summary>
    static readonly int[] turn = new int[Count];
    static int turns;

    internal static bool IsMouse(Key key) => key is >= Key.Click and <= Key.WheelTurn;

    internal static bool WentDown(Key key) => down[(int)key];
    internal static bool Held(Key key) => held[(int)key];
    internal static bool WentUp(Key key) => up[(int)key];

    internal static bool WentDown(InputAction action) => Some(down, action);
    internal static bool Held(InputAction action) => Some(held, action);
    internal static bool WentUp(InputAction action) => Some(up, action);

    /// <summary>Where the player leads through a window, 1, 0 or -1 each way.</summary>
    internal static Vector2 Way => new(Axis(InputAction.Left, InputAction.Right), Axis(InputAction.Down, InputAction.Up));

    /// <summary>One that came and went since the last frame counts, too; the mouse's buttons don't.</summary>
    internal static bool Any
    {
        get
        {
            for (int i = 0; i < Count; i++)
                if ((held[i] || down[i]) && !IsMouse((Key)i)) return true;
            return false;
        }
    }

    internal static bool AnyWentDown => Array.IndexOf(down, true) >= 0;

    internal static void NewFrame()
    {
        Array.Clear(down);
        Array.Clear(up);
    }

    internal static void Press(Key key)
    {
        if (held[(int)key]) return;
        down[(int)key] = held[(int)key] = true;
        turn[(int)key] = ++turns;
    }

    /// <summary>It was down all the time.</summary>
    internal static void Resume(Key key)
    {
        if (held[(int)key]) return;
        quiet[(int)key] = held[(int)key] = true;
        turn[(int)key] = ++turns;
    }

    internal static void Release(Key key)
    {
        if (held[(int)key] && !quiet[(int)key]) up[(int)key] = true;
        held[(int)key] = quiet[(int)key] = false;
    }

    internal static void Clear()
    {
        NewFrame();
        Array.Clear(held);
        Array.Clear(quiet);
    }

    /// <summary>Of the keys that are held for this; 0 when none is.</summary>
    internal static int LastTurn(InputAction action)
    {
        int last = 0;
        foreach (var key in action.Keys)
            if (held[(int)key]) last = Math.Max(last, turn[(int)key]);
        return last;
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
