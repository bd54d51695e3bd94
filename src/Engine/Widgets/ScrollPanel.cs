using System.Numerics;

namespace Nightward.Engine;

/// <summary>A clipped panel whose first child is dragged in one direction: up and down, or sideways. It ends where the widgets below it end.</summary>
public sealed class ScrollPanel : DragPanel, IAnimated
{
    const float Friction = 5, Slowest = 5;

    SceneObject? content;
    Vector3 start;
    float offset, dragFrom, speed;
    bool dragged;

    [Authored] public bool Horizontal { get; set; }

    /// <summary>Free room after the last widget.</summary>
    [Authored] public float Margin { get; set; } = 10;

    /// <summary>How far the content has moved from its start.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            offset = Math.Clamp(value, 0, Longest);
            if (Content is { } c) c.LocalPosition = start + (Horizontal ? new Vector3(-offset, 0, 0) : new Vector3(0, offset, 0));
        }
    }

    /// <summary>Back to the start, at once.</summary>
    public void Reset()
    {
        speed = 0;
        Offset = 0;
    }

    public override void Bring(Widget widget)
    {
        var box = BoxOf(widget, Object);
        var view = Box;
        if (Horizontal) Offset += Math.Max(box.Right + Margin - view.Right, 0) - Math.Max(view.Left - box.Left + Margin, 0);
        else Offset += Math.Max(view.Bottom - box.Bottom + Margin, 0) - Math.Max(box.Top + Margin - view.Top, 0);
    }

    public void Animate(float delta, float realDelta)
    {
        if (dragged || speed == 0) return;
        float before = offset;
        Offset += speed * realDelta;
        speed *= Math.Max(1 - Friction * realDelta, 0);
        if (offset == before || Math.Abs(speed) < Slowest) speed = 0;
    }

    SceneObject? Content
    {
        get
        {
            if (content || Object.ChildCount == 0) return content;
            content = Object.Child(0);
            start = content.LocalPosition;
            return content;
        }
    }

    float Longest
    {
        get
        {
            if (Content is not { } c) return 0;
            float end = Horizontal ? float.MinValue : float.MaxValue;
            FindEnd(c, ref end);
            if (end is float.MinValue or float.MaxValue) return 0;
            return Math.Max(offset + Margin + (Horizontal ? end - Box.Right : Box.Bottom - end), 0);
        }
    }

    void FindEnd(SceneObject o, ref float end)
    {
        if (!o.On) return;
        for (int i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is Widget w) end = Horizontal ? Math.Max(end, BoxOf(w, Object).Right) : Math.Min(end, BoxOf(w, Object).Bottom);
        for (int i = 0; i < o.ChildCount; i++) FindEnd(o.Child(i), ref end);
    }

    /// <summary>Interface units along the panel's direction; `pixels` up or to the left moves the content on.</summary>
    float Along(Vector2 pixels) => (Horizontal ? -pixels.X : pixels.Y) * Interface.Height / Screen.Height;

    internal override float Travel(Vector2 pixels) => Math.Abs(Along(pixels));

    internal override void Grab() => (dragFrom, dragged, speed) = (offset, true, 0);

    internal override void Drag(Vector2 way)
    {
        float before = offset;
        Offset = dragFrom + Along(way);
        if (Clock.RealDelta > 0) speed += ((offset - before) / Clock.RealDelta - speed) * 0.5f;
    }

    internal override void Let() => dragged = false;

    internal override void Turn(float notches, Vector2 at)
    {
        speed = 0;
        Offset -= notches * 60;
    }
}
