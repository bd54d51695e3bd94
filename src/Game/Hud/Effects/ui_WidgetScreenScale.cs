using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Stretches an object to the shape of the screen, along one side.</summary>
[Agreed]
public sealed class ui_WidgetScreenScale : Component
{
    public enum TYPE { X, Y }

    public TYPE Type;
    public Vector2 Scale = Vector2.One;

    public override void Shown()
    {
        Screen.Changed += Stretch;
        Stretch();
    }

    public override void Hidden() => Screen.Changed -= Stretch;

    void Stretch()
    {
        float shape = (float)Screen.Width / Screen.Height;
        Object.LocalScale = Type == TYPE.X ? new(1, Scale.Y / shape, 1) : new(Scale.X * shape, 1, 1);
    }
}
