using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A camera that is dragged, pinched and glides on.
public sealed partial class TouchCamera : Component
{
    public Camera? sc_Camera, MyCam;
    public float Speed = 2;
    public bool ScreenSize;
    public Vector2 ScreenSizeMin_Max = Vector2.One;
    public Menu_TweenPos[] sc_Menu_TweenPos = [];
    public Vector2 Move_LimitX, Move_LimitY, Move_LimitZ;

    public void OnCameraMove(Vector3 pos) { }
    public void OnCameraMove(float x, float y, float z) => OnCameraMove(new(x, y, z));
    public void SetMoveLock(bool state) { }
    public void StopMoveSpring() { }
    public void StopCameraMove() { }
    public void ui_TweenOn() { }
    public void ui_TweenOff() { }
}
