using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bot's fingers: all that it does to the game goes through here.</summary>
class BotKeys
{
    internal static readonly Key Left = Actions.MoveLeft.Key, Right = Actions.MoveRight.Key, Up = Actions.Climb.Key, Down = Actions.LetGo.Key,
        Jump = Actions.Jump.Key, Hammer = Actions.Hammer.Key, Item = Actions.UseItem.Key, NextItem = Actions.NextItem.Key, Companion = Actions.Companion.Key;

    readonly List<Key> held = [], wanted = [], brief = [];

    internal static Key Gun(int slot) => (slot == 0 ? Actions.LeftGun : Actions.RightGun).Key;

    internal static Key Toward(float way) => way < 0 ? Left : Right;

    internal virtual bool Holds(Key key) => held.Contains(key);

    /// <summary>A jump would go this way.</summary>
    internal virtual bool Leads(Key way) => Holds(way);

    internal bool Wants(Key key) => wanted.Contains(key);

    /// <summary>For this frame.</summary>
    internal void Press(Key key)
    {
        if (!wanted.Contains(key)) wanted.Add(key);
    }

    /// <summary>For the shortest moment that the game takes notice of, where a whole frame would be too long.</summary>
    internal void Nudge(Key key)
    {
        Press(key);
        if (!brief.Contains(key)) brief.Add(key);
    }

    /// <summary>Again and again.</summary>
    internal void Tap(Key key)
    {
        if (!Holds(key)) Press(key);
    }

    /// <summary>Takes back a press that would begin in this frame.</summary>
    internal void Spare(Key key)
    {
        if (!Holds(key)) wanted.Remove(key);
    }

    /// <summary>Ends the frame: what wasn't pressed in it is let go.</summary>
    internal virtual void Use()
    {
        foreach (Key key in held)
            if (!wanted.Contains(key) || brief.Contains(key)) Input.Feed.KeyUp(key);
        foreach (Key key in wanted)
            if (!Holds(key) || brief.Contains(key)) Input.Feed.KeyDown(key);
        held.Clear();
        foreach (Key key in wanted)
            if (brief.Contains(key)) Input.Feed.KeyUp(key);
            else held.Add(key);
        Forget();
    }

    private protected void Forget()
    {
        wanted.Clear();
        brief.Clear();
    }
}
