using System.Numerics;

namespace Nightward.Engine;

/// <summary>Who takes a press, and what it does. The higher widget takes it; its release goes to the same one.</summary>
public static class Widgets
{
    /// <summary>Interface units that a finger may wander before a press becomes a drag.</summary>
    internal const float Slack = 12;

    /// <summary>The pointer whose event is being handled; none when a key or code presses.</summary>
    public static Pointer? Pointer { get; private set; }

    /// <summary>The shown widget of this name that lies on top.</summary>
    [Living]
    public static Widget? FindShown(string name) => AllShown(name).FirstOrDefault();

    /// <summary>From the top one down; "Window/button" asks for those that stand in a window, or call it.</summary>
    public static IEnumerable<Widget> AllShown(string name)
    {
        Painting.Update();
        for (int i = Painting.Items.Length - 1; i >= 0; i--)
            if (Painting.Items[i].Widget is { } w && IsNamed(w.Object, name)) yield return w;
    }

    static bool IsNamed(SceneObject o, string path)
    {
        int slash = path.LastIndexOf('/');
        return o.Name == path[(slash + 1)..] && (slash < 0 || Holders(o).Any(holder => IsNamed(holder, path[..slash])));
    }

    /// <summary>What it stands in, the nearest first, and then whom a button calls.</summary>
    static IEnumerable<SceneObject> Holders(SceneObject o)
    {
        for (var above = o.Parent; above; above = above.Parent) yield return above;
        if (o.Get<Button>() is not { } button) yield break;
        foreach (var called in button.Click.Called)
            for (var holder = called; holder; holder = holder.Parent) yield return holder;
    }

    /// <summary>How to name one of several that are called the same: by the nearest holder that none of the others has.</summary>
    public static string NameAmong(Widget widget, IEnumerable<Widget> same)
    {
        var others = same.Where(w => w != widget).SelectMany(w => Holders(w.Object)).Select(holder => holder.Name).ToHashSet();
        return Holders(widget.Object).FirstOrDefault(holder => !others.Contains(holder.Name)) is { } own ? $"{own.Name}/{widget.Object.Name}" : widget.Object.Path;
    }

    /// <summary>Of all shown widgets that take a press.</summary>
    public static List<string> NamesToPress()
    {
        Painting.Update();
        List<string> names = [];
        foreach (var item in Painting.Items)
            if (item.Widget is { TakesPress: true } w && !names.Contains(w.Object.Name)) names.Add(w.Object.Name);
        return names;
    }

    /// <summary>In pixels from the upper left corner of the window.</summary>
    public static Vector2 CenterOf(Widget widget)
    {
        Painting.Update();
        foreach (var item in Painting.Items)
            if (item.Widget == widget) return Flip(Vector2.Transform(widget.Box.Center, item.Place));
        return new(float.NaN);
    }

    /// <summary>The widget that takes a press there, in pixels from the upper left corner.</summary>
    [Living]
    public static Widget? At(float x, float y, bool byMouse = false) => Top(Flip(new(x, y)), byMouse);

    static Vector2 Flip(Vector2 p) => p with { Y = Screen.Height - p.Y };

    static Widget? Top(Vector2 at, bool byMouse = false)
    {
        Painting.Update();
        return Under(at, byMouse);
    }

    /// <summary>The same in the picture as it was last looked at.</summary>
    internal static Widget? Under(Vector2 at, bool byMouse = false)
    {
        var items = Painting.Items;
        for (int i = items.Length - 1; i >= 0; i--)
            if (items[i].Widget is { TakesPress: true } w && items[i].Clip.Holds(at) && Covers(items[i], w, at) && !(byMouse && LetsMouseThrough(w))) return w;
        return null;
    }

    static bool LetsMouseThrough(Widget widget)
    {
        for (var panel = widget.Object.GetAbove<Panel>(); panel; panel = panel.Object.Parent ? panel.Object.Parent.GetAbove<Panel>() : null)
            if (panel.LetsMouseThrough) return true;
        return false;
    }

    static bool Covers(Painting.Item item, Widget w, Vector2 at, float around = 0) =>
        Matrix3x2.Invert(item.Place, out var back) && w.Box.Grown(around + (w is Button b ? b.Reach : 0)).Holds(Vector2.Transform(at, back));

    internal static void Down(Pointer p)
    {
        p.Owner = Top(p.Start, p.Id == 0);
        InputBox.Write(p.Owner as InputBox);
        Focus.Follow(p.Owner as Button);
        if (p.Owner is null)
        {
            if (p.Id == 0) Keys.Press(Key.Click);
            return;
        }
        p.Scroller = p.Owner.Object.GetAbove<DragPanel>();
        if (p.Owner is not Button { Answers: true } button) return;
        p.Told = true;
        Pointer = p;
        button.GoDown();
        Pointer = null;
    }

    /// <summary>A press that wanders inside a scroll panel drags its content and clicks nothing.</summary>
    internal static void Move(Pointer p)
    {
        if (!p.Scroller) return;
        var way = p.Position - p.Start;
        if (!p.Dragged)
        {
            if (p.Scroller.Travel(way) < Slack) return;
            p.Dragged = true;
            p.Scroller.Grab();
            if (p.Owner is Button button) button.Held = false;
        }
        p.Scroller.Drag(way);
    }

    internal static void Up(Pointer p)
    {
        if (p.Id == 0) Keys.Release(Key.Click);
        if (p.Dragged && p.Scroller) p.Scroller.Let();
        if (!p.Told || p.Owner is not Button button || !button) return;
        bool click = !p.Dragged && button.Answers && IsOver(button, p.Position);
        button.Held = false;
        Pointer = p;
        button.Release.Call(button.Object);
        if (click && button) button.Tap();
        Pointer = null;
    }

    internal static bool TakeWheel(Vector2 at, float notches)
    {
        var widget = Top(at);
        if (widget && widget.Object.GetAbove<DragPanel>() is { } scroller) scroller.Turn(notches, at);
        else Input.TurnWheel();
        return widget;
    }

    /// <summary>Whoever holds the button is still on it, and nothing has come over it.</summary>
    internal static bool IsHolding(Button button)
    {
        var center = CenterOf(button);
        if (At(center.X, center.Y) != button) return false;
        foreach (var p in Input.Pointers)
            if (p.Owner == button && p.IsHeld) return IsOver(button, p.Position, Slack);
        return button.HeldByKey || Focus.Current == button;
    }

    static bool IsOver(Widget widget, Vector2 at, float around = 0)
    {
        Painting.Update();
        foreach (var item in Painting.Items)
            if (item.Widget == widget) return item.Clip.Holds(at) && Covers(item, widget, at, around);
        return false;
    }
}
