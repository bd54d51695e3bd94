namespace Nightward.Engine;

/// <summary>Fades the widget of its object; a panel fades everything below it.</summary>
public sealed class TweenAlpha : Tween
{
    Widget? widget;

    [Authored] public float From { get; set; }
    [Authored] public float To { get; set; } = 1;

    protected override void Apply(float place)
    {
        widget ??= Get<Widget>();
        if (widget) widget.Alpha = Math.Clamp(From + (To - From) * place, 0, 1);
    }
}
