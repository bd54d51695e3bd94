using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The keys that move the gunner. They work on whichever move control is shown.</summary>
static class MoveKeys
{
    static readonly Key[] left = [Key.A, Key.Left, Key.PadLeft], right = [Key.D, Key.Right, Key.PadRight], up = [Key.W, Key.Up, Key.PadUp];

    public static bool Left => Held(left) && !Held(right);
    public static bool Right => Held(right) && !Held(left);
    public static bool Up => Held(up);

    static bool Held(Key[] keys)
    {
        foreach (Key key in keys)
            if (Input.Held(key)) return true;
        return false;
    }
}
