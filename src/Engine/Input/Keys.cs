namespace Nightward.Engine;

/// <summary>The keys as they are, whoever may hear them.</summary>
static class Keys
{
    internal const int Count = (int)Key.PadStart + 1;

    static readonly bool[] held = new bool[Count], down = new bool[Count], up = new bool[Count];

    internal static bool WentDown(Key key) => down[(int)key];
    internal static bool Held(Key key) => held[(int)key];
    internal static bool WentUp(Key key) => up[(int)key];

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
}
