namespace Nightward.Engine;

/// <summary>Keeps the widget of its object as large as the screen at least, in its own proportions: for pictures that fill everything.</summary>
public sealed class Cover : Component
{
    float shape;

    public override void Shown()
    {
        Screen.Changed += Place;
        Place();
    }

    public override void Hidden() => Screen.Changed -= Place;

    void Place()
    {
        if (Get<Widget>() is not { } widget) return;
        if (shape == 0) shape = widget.Width / widget.Height;
        float width = Math.Max(Interface.Height * Screen.Width / Screen.Height, Interface.Height * shape);
        (widget.Width, widget.Height) = (width, width / shape);
    }
}
