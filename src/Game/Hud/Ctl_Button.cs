using Nightward.Engine;

namespace Nightward.Game;

/// An on-screen action button.
public sealed partial class Ctl_Button : Component
{
    public EnumList.BTNLIST Type = EnumList.BTNLIST.btn_MoveLeft;
    public Sc_Reset? sc_Reset;
    public SceneObject? go_Parent;
    [NotAuthored] public bool bPressed;
    public SceneObject? go_TutoBg;
    [NotAuthored] public float TutoTime;
    [NotAuthored] public bool bTuto_Attack;

    public void Init() => bPressed = bTuto_Attack = false;
    public void OnPress(bool pressed) => throw new NotImplementedException();
    public void ui_Select() { }
}
