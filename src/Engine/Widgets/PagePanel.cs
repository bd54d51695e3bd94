using System.Numerics;

namespace Nightward.Engine;

/// <summary>A strip of pages, each as wide as the panel, that is dragged sideways and comes to rest on one.
/// A page is shown only while it is in view, so no key presses what can't be seen.</summary>
public sealed class PagePanel : DragPanel, IAnimated
{
    /// <summary>In pages: a shorter drag springs back.</summary>
    const float Flick = 0.08f;
    const float Haste = 16, Arrived = 0.0005f, WheelRest = 0.25f;

    SceneObject[] pages = [];
    float at, dragFrom, rest;
    bool dragged;

    /// <summary>The one on which it rests, or to which it glides.</summary>
    public int Page { get; private set; }

    /// <summary>Puts these children side by side and goes to one of them at once.</summary>
    public void Lay(IEnumerable<SceneObject> children, int page)
    {
        foreach (var old in pages) old.On = false;
        pages = [.. children];
        GoTo(page);
        (at, dragged) = (Page, false);
        Place();
    }

    public void GoTo(int page) => Page = Math.Max(Math.Min(page, pages.Length - 1), 0);

    public override void Bring(Widget widget)
    {
        for (var o = widget.Object; o is not null; o = o.Parent)
            if (Array.IndexOf(pages, o) is >= 0 and var page) GoTo(page);
    }

    public void Animate(float delta, float realDelta)
    {
        rest -= realDelta;
        if (dragged || at == Page) return;
        at = Page + (at - Page) * MathF.Exp(-Haste * realDelta);
        if (Math.Abs(at - Page) < Arrived) at = Page;
        Place();
    }

    void Place()
    {
        for (int i = 0; i < pages.Length; i++)
        {
            pages[i].LocalPosition = new((i - at) * Width, 0, 0);
            pages[i].On = Math.Abs(i - at) < 1;
        }
    }

    static float Along(Vector2 pixels) => -pixels.X * Interface.Height / Screen.Height;

    internal override float Travel(Vector2 pixels) => Math.Abs(Along(pixels));

    internal override void Grab() => (dragFrom, dragged) = (at, true);

    internal override void Drag(Vector2 way)
    {
        at = Math.Clamp(dragFrom + Along(way) / Width, 0, Math.Max(pages.Length - 1, 0));
        Place();
    }

    internal override void Let()
    {
        dragged = false;
        GoTo((int)(at > dragFrom ? MathF.Ceiling(at - Flick) : MathF.Floor(at + Flick)));
    }

    /// <summary>One swipe over a touchpad is many notches.</summary>
    internal override void Turn(float notches, Vector2 mouse)
    {
        if (rest > 0) return;
        rest = WheelRest;
        GoTo(Page - Math.Sign(notches));
    }
}
