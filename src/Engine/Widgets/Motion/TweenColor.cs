namespace Nightward.Engine;

/// <summary>Changes the colour of the widget of its object and leaves its alpha alone.</summary>
public sealed class TweenColor : Tween
{
    Widget? widget;

    [Authored] public Color From { get; set; } = Color.White;
    [Authored] public Color To { get; set; } = Color.White;

    protected override void Apply(float place)
    {
        widget ??= Get<Widget>();
        if (widget) widget.Tint = Color.Blend(From, To, place).WithAlpha(widget.Alpha);
    }
}
