using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keys for a bot who has none: he presses the control that is shown with the cap of the key, with a mouse, a finger or two thumbs.
/// The mouse's other buttons work wherever it is, also while it holds a control, and a click beside all of them is a shot.</summary>
sealed class BotTouch(BotHands hands) : BotKeys
{
    const float Memory = 1, Nearer = 0.05f;

    /// <summary>What a hand does first that can't do all at once. Walking comes last: a jump goes on by itself, and he stands to shoot.</summary>
    static readonly Key[] urgent = [Item, NextItem, Companion, Jump, Down, Hammer, Gun(1), Gun(0), InputAction.Confirm.Key], ways = [Left, Right, Up];

    readonly BotThumb[] thumbs = hands == BotHands.Thumbs ? [new(0), new(1)] : [new(0)];
    readonly List<(Key Key, Key Button)> buttons = hands == BotHands.Mouse ? [(Gun(1), Actions.RightGun.Mouse), (Jump, Actions.Jump.Mouse), (Hammer, Actions.Hammer.Mouse)] : [];
    readonly List<Key> clicked = [];
    readonly List<KeyHint> caps = [];
    Key lastWay;
    float sinceWay;
    bool walks;

    internal override bool Holds(Key key) => clicked.Contains(key) || Array.Exists(thumbs, thumb => thumb.Holds(key));

    /// <summary>A finger has to let go of the side for the jump that goes there.</summary>
    internal override bool Leads(Key side) => Holds(side) || hands == BotHands.Finger && side == lastWay && sinceWay < Memory;

    internal override void Use()
    {
        if (caps.Count == 0 || !caps[0]) FindCaps();
        // the left button leads him, so the right one shoots with both guns
        walks = hands == BotHands.Mouse && Array.Exists(ways, Wants);
        if (walks && Wants(Gun(0))) Press(Gun(1));
        foreach (var (key, button) in buttons) Click(key, button);
        foreach (var thumb in thumbs) thumb.Do(Choose(thumb), Clock.FrameDelta);
        sinceWay += Clock.FrameDelta;
        foreach (Key way in ways)
            if (Holds(way)) (lastWay, sinceWay) = (way, 0);
        Forget();
    }

    void Click(Key key, Key button)
    {
        bool wants = Wants(key);
        if (wants == clicked.Contains(key)) return;
        if (wants)
        {
            clicked.Add(key);
            if (button == Key.WheelTurn) Input.Feed.Wheel(1);
            else Input.Feed.KeyDown(button);
        }
        else
        {
            clicked.Remove(key);
            Input.Feed.KeyUp(button);
        }
    }

    void FindCaps()
    {
        caps.Clear();
        var game = Manager.Instance;
        if (game.Display is { } display) display.Object.AllBelow(caps);
        if (game.sc_Tuto is { } hints && hints) hints.Object.AllBelow(caps);
    }

    BotPress? Choose(BotThumb thumb)
    {
        foreach (Key key in urgent)
            if (Wants(key) && !clicked.Contains(key) && !(walks && key == Gun(0)) && (Beside(key, thumb.At) ?? Find(key)) is { } press && IsFor(thumb, press)) return press;
        BotPress? walk = null;
        foreach (Key way in ways)
            if (Wants(way) && Find(way) is { } press && IsFor(thumb, press)) walk = walk is { } first ? first.And(press) : press;
        return walk;
    }

    /// <summary>Each thumb has its half of the screen.</summary>
    bool IsFor(BotThumb thumb, BotPress press) => hands != BotHands.Thumbs || press.At.X < Screen.Width / 2f == (thumb == thumbs[0]);

    /// <summary>Where a click is a shot: here, or on the way to the middle of the screen. None while a lesson lies over all.</summary>
    BotPress? Beside(Key key, Vector2 at)
    {
        if (hands != BotHands.Mouse || key != Gun(0)) return null;
        for (float way = 0; way <= 1; way += Nearer)
            if (Vector2.Lerp(at, new(Screen.Width / 2f, Screen.Height / 2f), way) is var free && !Widgets.At(free.X, free.Y, byMouse: true)) return new(null, free, default, key);
        return null;
    }

    /// <summary>None while no control with this cap can be pressed.</summary>
    BotPress? Find(Key key)
    {
        foreach (var cap in caps)
        {
            if (cap.Key != key || !cap.Object.Active || cap.Object.GetAbove<Button>() is not { } button) continue;
            Vector2 middle = Widgets.CenterOf(button);
            if (Widgets.At(middle.X, middle.Y) != button) continue;
            // a stick is bent towards the cap
            bool bends = button.Object.Get<MoveStick>();
            return new(button, middle, bends && cap.Object.GetBelow<Sprite>() is { } picture ? Widgets.CenterOf(picture) - middle : default, key);
        }
        return null;
    }
}
