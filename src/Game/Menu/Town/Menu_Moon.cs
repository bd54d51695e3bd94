using Nightward.Engine;

namespace Nightward.Game;

/// <summary>So far away that it keeps its place in the picture, wherever on the map the camera is.</summary>
public sealed class Menu_Moon : Component
{
    float beside;

    public override void Created() => beside = Object.Position.X;

    public override void LateStep()
    {
        if (Manager.Living is { sc_Menu: { } menu } && menu) Object.Position = Object.Position with { X = menu.MenuRay_Camera.Object.Position.X + beside };
    }
}
