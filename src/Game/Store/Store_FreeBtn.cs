/*
 * Shows a box with its grades and price, and passes a click on with the number of its Type. It
 * takes no payment itself; that is left to the handler given to SetClickEvent.
 */
using Nightward.Engine;

namespace Nightward.Game;

/// A box with one item for blue stones.
public sealed class Store_FreeBtn : Component
{
    public enum TYPE { Weapon, Armor }

    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    public TYPE Type;
    public Label Label_Lv = null!, Label_Cm = null!, Label_Price = null!;
    public SceneObject go_Alarm = null!;
    public Button img_btn_bg = null!;
    [NotAuthored] public Delegate_Void_SetInt? Event_Click;

    public override void Shown()
    {
        Label_Cm.Text = Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, Type == TYPE.Weapon ? 71 : 72, -1);
        Label_Lv.Text = Store_View.GradesText;
        Label_Price.Text = Num.Text(Store_View.FreePrice);
    }

    public void SetClickEvent(Delegate_Void_SetInt _eventClick) => Event_Click = _eventClick;

    /// <summary>
    /// Changes only the look: a grey button still passes clicks on, so the handler has to check the
    /// price.
    /// </summary>
    public void ui_Alarm_Active(bool _state)
    {
        go_Alarm.On = _state;
        img_btn_bg.Tint = _state ? Color.White : grey;
    }

    public void btn_Click()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet_New);
        Event_Click?.Invoke((int)Type);
    }
}
