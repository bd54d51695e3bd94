using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Keys for a bot who has none: he presses the control that is shown with the cap of the key, with a mouse or with two thumbs.</summary>
sealed class BotTouch(bool mouse) : BotKeys
{
    const float Memory = 1;

    /// <summary>What a hand does first that can't do all at once. Walking comes last: a jump goes on by itself, and he stands to shoot.</summary>
    static readonly Key[] urgent = [Item, NextItem, Companion, Jump, Down, Hammer, Gun(1), Gun(0), InputAction.Confirm.Key], ways = [Left, Right, Up];

    readonly BotThumb[] thumbs = mouse ? [new(0)] : [new(0), new(1)];
    readonly List<KeyHint> caps = [];
    Key lastWay;
    float sinceWay;

    internal override bool Holds(Key key) => Array.Exists(thumbs, thumb => thumb.Holds(key));

    /// <summary>A mouse has to let go of the side for the jump that goes there.</summary>
    internal override bool Leads(Key side) => Holds(side) || mouse && side == lastWay && sinceWay < Memory;

    internal override void Use()
    {
        if (caps.Count == 0 || !caps[0]) FindCaps();
        foreach (var thumb in thumbs) thumb.Do(Choose(thumb), Clock.FrameDelta);
        sinceWay += Clock.FrameDelta;
        foreach (Key way in ways)
            if (Holds(way)) (lastWay, sinceWay) = (way, 0);
        Forget();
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
            if (Wants(key) && Find(key) is { } press && IsFor(thumb, press)) return press;
        BotPress? walk = null;
        foreach (Key way in ways)
            if (Wants(way) && Find(way) is { } press && IsFor(thumb, press)) walk = walk is { } first ? first.And(press) : press;
        return walk;
    }

    /// <summary>Each thumb has its half of the screen.</summary>
    bool IsFor(BotThumb thumb, BotPress press) => mouse || press.At.X < Screen.Width / 2f == (thumb == thumbs[0]);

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
