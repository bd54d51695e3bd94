using System.Numerics;

namespace Nightward.Engine;

/// <summary>Keys and gamepad walk through the buttons of the topmost panel that allows it, and press the one they stand on.</summary>
static class Focus
{
    const float RepeatAfter = 0.4f, RepeatEvery = 0.13f;

    /// <summary>Who presses on as fast as this hurries through what is shown, and doesn't look where the keys went.</summary>
    const float Hurry = 0.5f;

    /// <summary>Who has had an offer before him for so long knows what it is.</summary>
    const float Reading = 1;

    static readonly InputAction[] ways = [InputAction.Left, InputAction.Right, InputAction.Up, InputAction.Down];

    static Button? button;
    /// <summary>Where code sent the keys. It may be behind a curtain yet: it holds until the player goes elsewhere.</summary>
    static Button? wanted;
    /// <summary>Where windows that opened took the keys away, the newest last: they go on there, or near by.</summary>
    static readonly List<(Button Button, Vector2 Place)> left = [];
    /// <summary>Where the button was seen last.</summary>
    static Vector2 place;
    static Widget? walked;
    /// <summary>When the keys came to stand on another button by themselves.</summary>
    static double moved;
    /// <summary>The last press, wherever it led, and whether it closed a window, so that the keys stand on what the player had left.</summary>
    static double confirmed;
    static bool returned;
    static float repeat;
    /// <summary>Of `ways`, those that were pressed in this panel and page: what the player held before it opened doesn't lead through it.</summary>
    static readonly bool[] leads = new bool[ways.Length];
    /// <summary>What the player chose with a pointer, or code for him.</summary>
    static Button? expected;
    /// <summary>The panel in which a pointer was used last. There nobody has seen where the keys stand: the first one presses only what was chosen.</summary>
    static Widget? pointed;
    /// <summary>Keys weren't in use, so that nothing was marked.</summary>
    static bool unmarked = true;
    /// <summary>Keys began on what spends, then: until he can have read what it is, a press only readies it.</summary>
    static Button? unready;
    static double offered;
    /// <summary>Held down by the key: it gets the release, wherever the keys stand by then.</summary>
    static Button? pressed;

    /// <summary>The button that a key would press; none while pointers are in use or a name is written.</summary>
    internal static Button? Current => !InputBox.Active && (Input.UsesKeys || Input.UsesPad) && button && button.Object.Active ? button : null;

    /// <summary>A press of the current button does nothing yet but ready it.</summary>
    internal static bool Readies => unready && unready == button && !unready.Grey;

    internal static void Clear()
    {
        (button, wanted, walked, unready, pressed, expected, pointed, moved) = (null, null, null, null, null, null, null, double.MinValue);
        (confirmed, returned) = (double.MinValue, false);
        left.Clear();
        unmarked = true;
    }

    internal static void GoTo(Button next)
    {
        if (button && (Input.UsesKeys || Input.UsesPad) && PanelOf(button) != PanelOf(next))
        {
            int back = left.FindIndex(old => old.Button && PanelOf(old.Button) == PanelOf(next));
            if (back >= 0) left.RemoveRange(back, left.Count - back);
            else left.Add((button, place));
        }
        button = wanted = expected = next;
        moved = Clock.RealTime;
    }

    /// <summary>Keys go on where the pointer was.</summary>
    internal static void Follow(Button? at)
    {
        (expected, pointed) = (at, TopPanel()?.Widget);
        if (at && PanelOf(at)) (button, wanted, unready, place) = (at, null, null, BoxOf(at).Center);
    }

    static void Ready(Button offer)
    {
        (unready, moved) = (null, Clock.RealTime);
        offer.Swell();
    }

    internal static void Step()
    {
        if (pressed is not null) LetGo(pressed);
        if (!Input.UsesKeys && !Input.UsesPad)
        {
            Array.Clear(leads);
            unmarked = true;
            return;
        }
        var unseen = pointed;
        bool isFirst = unmarked;
        pointed = null;
        unmarked = false;
        if (!Painting.CanWalk)
        {
            Leave();
            return;
        }
        Painting.Update();
        if (TopPanel() is not { } panel)
        {
            Leave();
            return;
        }
        var stood = button;
        if (wanted && Reachable(panel, wanted)) (button, wanted) = (wanted, null);
        bool changed = !button || !Reachable(panel, button);
        if (changed || panel.Widget != walked) Array.Clear(leads);
        if (changed)
        {
            var back = Return(panel);
            returned = back is not null;
            button = back ?? Enter(panel);
        }
        // all buttons are away for a moment, as while a draw is shown
        if (!button && !wanted && panel.Widget == walked) wanted = stood;
        walked = panel.Widget;
        if (!button) return;
        // who opened a window by a click has seen what it offers
        if (button != stood) moved = isFirst && button == unready ? double.MinValue : Clock.RealTime;
        place = BoxOf(button).Center;
        var way = Way();
        if (way != Vector2.Zero && Next(panel, way) is { } next)
        {
            (button, wanted, unready, moved, returned) = (next, null, null, double.MinValue, false);
            if (next.Object.GetAbove<DragPanel>() is { } scroller) scroller.Bring(next);
            next.Reached.Call(next.Object);
            if (!button) return;
        }
        if (Readies && Clock.RealTime > offered + Reading) Ready(button);
        if (pressed || !Keys.WentDown(InputAction.Confirm) || !button.Answers) return;
        if ((panel.Widget == unseen && button != expected || isFirst && panel.Widget is Panel { Unasked: true }) && !IsAlone(panel)) return;
        wanted = null;
        if (Readies)
        {
            Ready(button);
            return;
        }
        pressed = button;
        if (returned)
        {
            returned = Clock.RealTime - confirmed < Hurry;
            if (returned) moved = Clock.RealTime;
        }
        confirmed = Clock.RealTime;
        button.GoDown(moved);
    }

    static void Leave()
    {
        button = null;
        Array.Clear(leads);
    }

    static Button? Return(Painting.Item panel)
    {
        for (int i = left.Count - 1; i >= 0; i--)
        {
            var (back, at) = left[i];
            if (!back || PanelOf(back) != panel.Widget) continue;
            left.RemoveRange(i, left.Count - i);
            return Reachable(panel, back) ? back : Nearest(panel, at);
        }
        return null;
    }

    static Button? Enter(Painting.Item panel)
    {
        left.RemoveAll(static gone => !gone.Button);
        // what a window merely exchanges, such as its pages, is no way back
        if (panel.Widget == walked && button is not null) return Nearest(panel, place);
        if (button) left.Add((button, place));
        var first = First(panel);
        (unready, offered) = (first is { Offer: true } ? first : null, Clock.RealTime);
        return first;
    }

    static Panel? PanelOf(Button part)
    {
        for (var o = part.Object; o; o = o.Parent)
            if (o.Get<Panel>() is { Walk: true } nearest) return nearest;
        return null;
    }

    static Button? Nearest(Painting.Item panel, Vector2 at)
    {
        Button? best = null;
        float least = float.MaxValue;
        foreach (var item in Painting.Items)
        {
            if (item.Widget is not Button near || !Belongs(item, panel)) continue;
            float distance = Vector2.DistanceSquared(Vector2.Transform(near.Box.Center, item.Place), at);
            if (distance < least) (best, least) = (near, distance);
        }
        return best;
    }

    static void LetGo(Button held)
    {
        if (Keys.Held(InputAction.Confirm)) return;
        pressed = null;
        if (!held) return;
        bool click = held == button && held.Answers && held.Object.Active;
        held.Held = false;
        held.Release.Call(held.Object);
        if (click && held) held.Tap();
    }

    static Vector2 Way()
    {
        bool pressed = false;
        for (int i = 0; i < ways.Length; i++)
        {
            bool now = Keys.WentDown(ways[i]);
            pressed |= now;
            leads[i] = now || leads[i] && Keys.Held(ways[i]);
        }
        var way = new Vector2(Axis(0, 1), Axis(3, 2));
        if (way == Vector2.Zero) return way;
        if (pressed) repeat = RepeatAfter;
        else if ((repeat -= Clock.RealDelta) > 0) return Vector2.Zero;
        else repeat = RepeatEvery;
        return way;
    }

    static float Axis(int less, int more) => (leads[more] ? 1 : 0) - (leads[less] ? 1 : 0);

    /// <summary>What darkens the whole screen closes everything behind it to the keys too.</summary>
    static Painting.Item? TopPanel()
    {
        var items = Painting.Items;
        var screen = new Area(0, 0, Screen.Width, Screen.Height);
        for (int i = items.Length - 1; i >= 0; i--)
        {
            if (items[i].Widget is Panel { Walk: true }) return items[i];
            if (items[i].Widget is not { Solid: true } cover || !cover.Box.Around(items[i].Place).Holds(screen)) continue;
            var group = items[i].Group;
            while (group is not null && group.Widget is not Panel { Walk: true }) group = group.Group;
            return group;
        }
        return null;
    }

    static bool Belongs(Painting.Item item, Painting.Item panel)
    {
        for (var group = item.Group; group is not null; group = group.Group)
            if (group == panel) return true;
        return false;
    }

    static bool Reachable(Painting.Item panel, Button wanted)
    {
        foreach (var item in Painting.Items)
            if (item.Widget == wanted) return Belongs(item, panel);
        return false;
    }

    /// <summary>Where there is one button, nobody needs to see which one keys would press.</summary>
    static bool IsAlone(Painting.Item panel)
    {
        int count = 0;
        foreach (var item in Painting.Items)
            if (item.Widget is Button && Belongs(item, panel)) count++;
        return count == 1;
    }

    static Button? First(Painting.Item panel)
    {
        Button? first = null;
        int least = 0;
        foreach (var item in Painting.Items)
        {
            if (item.Widget is not Button other || !Belongs(item, panel)) continue;
            if (first is null || (Rank(other), item.Index).CompareTo((Rank(first), least)) < 0) (first, least) = (other, item.Index);
        }
        return first;

        static int Rank(Button one) => one is { Offer: true, Usable: true } ? one.Grey ? 1 : 0 : one.Spends ? 3 : 2;
    }

    /// <summary>The nearest one in this direction. What stands in the same row or column comes first, however broad it is.</summary>
    static Button? Next(Painting.Item panel, Vector2 way)
    {
        var here = BoxOf(button!);
        bool level = way.Y == 0;
        Button? best = null;
        float least = float.MaxValue;
        foreach (var item in Painting.Items)
        {
            if (item.Widget is not Button other || other == button || !Belongs(item, panel)) continue;
            // sideways one goes from card to card: what lies in them is reached up and down
            if (level && other.Object.Parent is { } card && card.GetAbove<Button>() is not null) continue;
            var there = other.Box.Around(item.Place);
            // into a list one comes where it is seen
            if (!item.Clip.Holds(there.Center) && other.Object.GetAbove<DragPanel>() != button!.Object.GetAbove<DragPanel>()) continue;
            var (step, common) = (there.Center - here.Center, here.Common(there));
            float along = Vector2.Dot(step, way), aside = Math.Abs(step.X * way.Y - step.Y * way.X);
            bool ahead = (level ? common.Height : common.Width) > 0;
            if (along <= 1 || !ahead && aside > along * (level ? 2 : 3)) continue;
            // what lies below a broad button isn't at its right before it reaches further
            if (level && !ahead && (way.X > 0 ? there.Right <= here.Right + 1 : there.Left >= here.Left - 1)) continue;
            float distance = ahead ? along + aside / 4 : (along + aside * 2) * (aside > along ? 4 : 2);
            if (distance >= least) continue;
            (best, least) = (other, distance);
        }
        return best;
    }

    static Area BoxOf(Button b)
    {
        foreach (var item in Painting.Items)
            if (item.Widget == b) return b.Box.Around(item.Place);
        return default;
    }
}
