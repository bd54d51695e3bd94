using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows its target only while it stands inside the screen itself.</summary>
[Agreed]
public sealed class ui_WidgetPos_PosOut_Hide : Component
{
    public Camera? Cam;
    /// <summary>Not the object itself.</summary>
    public SceneObject go_Target = null!;

    public override void Shown()
    {
        if (!Cam) Log.Error(" ui_WidgetPos Cam Null");
        Look();
    }

    public override void LateStep() => Look();

    void Look()
    {
        if (!Cam) return;
        Vector3 start = Cam.FromViewport(Vector3.Zero), end = Cam.FromViewport(new(1, 1, 0)), place = Object.Position;
        go_Target.On = place.X >= start.X && place.X <= end.X && place.Y >= start.Y && place.Y <= end.Y;
    }
}
