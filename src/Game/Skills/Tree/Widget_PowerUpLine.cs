using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Joins two skills of its group that raise the same thing. Each end shows the level of the other.</summary>
public sealed class Widget_PowerUpLine : Component
{
    const float Nothing = 0.5f;

    public Widget_btn_Skill[] sc_Widget_btn_Skill_Target = [];
    public Sprite sc_LineRenderer = null!;
    public Label[] Label_AddLv = null!;

    [NotAuthored] public Delegate_Void? Event_Help;

    public bool Joins => sc_Widget_btn_Skill_Target.Length == 2;

    public override void Shown()
    {
        sc_LineRenderer.Object.On = Joins;
        if (sc_Widget_btn_Skill_Target is [var one, var other])
            TreeLine.Stretch(sc_LineRenderer, one.GetLineEndPoint(Object.LocalPosition), other.GetLineEndPoint(Object.LocalPosition));
    }

    public void SetEvent_WinHelp(Delegate_Void _event) => Event_Help = _event;

    public void btn_win_HelpOpen() => Event_Help?.Invoke();

    public void ui_AddLv_Update()
    {
        if (sc_Widget_btn_Skill_Target is not [var one, var other]) return;
        Label_AddLv[0].Text = "+" + Num.Text(other.Level);
        Label_AddLv[1].Text = "+" + Num.Text(one.Level);
        // what gives nothing yet is quieter
        (Label_AddLv[0].Alpha, Label_AddLv[1].Alpha) = (other.Level > 0 ? 1 : Nothing, one.Level > 0 ? 1 : Nothing);
        SetColorWhite(one.Level > 0 && other.Level > 0);
    }

    public void SetColorWhite(bool state) => sc_LineRenderer.Tint = state ? TreeLine.Mtl_Line : TreeLine.Mtl_Line_Gray;
}
