using System.Numerics;

namespace Nightward.Engine;

/// <summary>Lines up the shown widgets right below it, with equal gaps, whatever their sizes are
/// at the moment: an icon beside a number, a column of texts.</summary>
public sealed class Stack : Component, IAnimated
{
    [Authored] public float Gap { get; set; } = 8;
    [Authored] public bool Down { get; set; }

    /// <summary>Where the line begins or ends: `Left` begins at the object's place (with `Down`: hangs from it), `Right` ends there.</summary>
    [Authored] public Align Align { get; set; }

    public override void Shown() => Place();

    public void Animate(float delta, float realDelta) => Place();

    public void Place()
    {
        float length = -Gap;
        for (int i = 0; i < Object.ChildCount; i++)
            if (Find(i) is { } w) length += LengthOf(w) + Gap;
        float at = Align switch { Align.Left => 0, Align.Right => -length, _ => -length / 2 };
        for (int i = 0; i < Object.ChildCount; i++)
        {
            if (Find(i) is not { } w) continue;
            float own = LengthOf(w);
            var place = w.Object.LocalPosition;
            var to = Down ? place with { Y = -at - own * (1 - w.Pivot.Y) } : place with { X = at + own * w.Pivot.X };
            if (Vector3.DistanceSquared(to, place) > 1e-4f) w.Object.LocalPosition = to;
            at += own + Gap;
        }
    }

    float LengthOf(Widget w) => Down ? w.Height : w.Width;

    Widget? Find(int child)
    {
        var o = Object.Child(child);
        if (!o.On) return null;
        var widget = o.Get<Widget>();
        return widget is Label { Text.Length: 0 } ? null : widget;
    }
}
