using Nightward.Engine;

namespace Nightward.Game;

/// The bot's fingers: all that it does to the game goes through here.
class BotKeys
{
    internal const Key Left = Key.A, Right = Key.D, Up = Key.W, Down = Key.S, Jump = Key.Space;
    internal const Key Hammer = Key.L, Item = Key.E, NextItem = Key.Q, Companion = Key.F;

    readonly List<Key> held = [], wanted = [];

    internal static Key Gun(int slot) => slot == 0 ? Key.J : Key.K;

    internal static Key Toward(float way) => way < 0 ? Left : Right;

    internal virtual bool Holds(Key key) => held.Contains(key);

    /// A jump would go this way.
    internal virtual bool Leads(Key way) => Holds(way);

    internal bool Wants(Key key) => wanted.Contains(key);

    /// For this frame.
    internal void Press(Key key)
    {
        if (!wanted.Contains(key)) wanted.Add(key);
    }

    /// Again and again.
    internal void Tap(Key key)
    {
        if (!Holds(key)) Press(key);
    }

    /// Takes back a press that would begin in this frame.
    internal void Spare(Key key)
    {
        if (!Holds(key)) wanted.Remove(key);
    }

    /// Ends the frame: what wasn't pressed in it is let go.
    internal virtual void Use()
    {
        foreach (Key key in held)
            if (!wanted.Contains(key)) Input.Feed.KeyUp(key);
        foreach (Key key in wanted)
            if (!Holds(key)) Input.Feed.KeyDown(key);
        held.Clear();
        held.AddRange(wanted);
        Forget();
    }

    private protected void Forget() => wanted.Clear();
}
