using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An offer of the free page: a box with one item for blue stones, or goods for a video. The window decides what a press gives.</summary>
public sealed class Store_FreeBtn : Component
{
    public enum TYPE { Weapon, Armor, Etc, BlueStone, Money, Cash, RedStone, StageKey }

    public enum CURRENCY { Stone_Blue, Stone_Red, Ad, Cash }

    /// <summary>System texts, by TYPE.</summary>
    static readonly int[] captions = [71, 72, 73, 74, 116, 117, 118, 141];

    public TYPE Type;
    public CURRENCY Currency;
    /// <summary>The sign of each currency.</summary>
    public SceneObject[] go_Currency = null!;
    /// <summary>The grades of a box, or the amount of the goods.</summary>
    public Label Label_Lv = null!;
    /// <summary>The price of a box, or the time until the next video.</summary>
    public Label Label_Price = null!;
    public Label Label_Cm = null!;
    /// <summary>The word on a video that can be watched now.</summary>
    public SceneObject go_State = null!;
    public SceneObject go_Alarm = null!;
    public Button img_btn_bg = null!;
    public Store_Gain go_fx_Get = null!;

    [NotAuthored] public Delegate_Void_SetInt? Event_Click;

    public override void Shown()
    {
        Info.SceneObjectArray_Active((int)Currency, go_Currency);
        Label_Cm.Text = SystemText(captions[(int)Type]);
    }

    public void SetClickEvent(Delegate_Void_SetInt _eventClick) => Event_Click = _eventClick;

    public void ui_Alarm_Active(bool _state)
    {
        go_Alarm.On = _state;
        Active(_state);
    }

    public void Active(bool _state) => img_btn_bg.Grey = !_state;

    /// <summary>Empty when there is nothing to wait for.</summary>
    public void ShowWait(string time)
    {
        Label_Price.Text = time;
        go_State.On = time.Length == 0;
    }

    public void btn_Click()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet_New);
        img_btn_bg.Object.Replay();
        Event_Click?.Invoke((int)Type);
    }
}
