using Nightward.Engine;

namespace Nightward.Game;

/// The move stick of control type 1: a slider across, or up and down while climbing.
public sealed partial class UIJoystick : Component
{
    public enum DIR { L_R, Up }

    [NotAuthored] public DIR MoveDir;
    public SceneObject[] go_MoveMode = [];
    public Box Coll_TouchArea = null!;
    public Camera? cm_UICamera;
    public SceneObject[] Joystick_MeshUi = [];
    public float Joystick_MeshUi_RotValue = 50;
    public SceneObject[] tm_Length = [], tm_Height = [];
    public SceneObject tm_ClimbUpPoint = null!;
    public SceneObject? go_Tuto_Climb;

    public void OnPress(bool pressed) => throw new NotImplementedException();
    public void Stop() { }
    public void SetMode(DIR dir) { }
    public void ShowTuto_Climb() { }
    public void OnIgnoreBtnTime(float duration) { }
    public void OnCollArea_Active(bool state, float delay) { }
}
