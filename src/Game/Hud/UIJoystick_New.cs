using Nightward.Engine;

namespace Nightward.Game;

/// The move stick of control type 0: an arrow that points at the finger.
public sealed partial class UIJoystick_New : Component
{
    public enum DIR { L_R, Up }

    [NotAuthored] public DIR MoveDir;
    public Camera? cm_UICamera;
    public SceneObject tm_Pivot = null!, tm_Arrow = null!;
    public SceneObject go_img_ArrowUp = null!;
    public SceneObject tm_ClimbUpPoint = null!;
    public SceneObject? go_Tuto_Climb;

    public void OnPress(bool pressed) => throw new NotImplementedException();
    public void Stop() { }
    public void SetMode(DIR dir) { }
    public void ShowTuto_Climb() { }
    public void OnIgnoreBtnTime(float duration) { }
}
