using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A box of the crafting window, with something that can be made.</summary>
public sealed class Create_ItemBox : Component
{
    public SceneObject tm_MeshUi = null!, go_Alarm = null!;
    [NotAuthored] public int Num;
    [NotAuthored] public Delegate_Void_SetInt? Event_Select;

    public void SetSelectEvent(int _num, Delegate_Void_SetInt _event) => (Num, Event_Select) = (_num, _event);

    public void Click()
    {
        Object.Replay();
        Event_Select?.Invoke(Num);
    }

    public void Active(bool _state) => Object.On = _state;

    public void Alarm_Active(bool _state) => go_Alarm.On = _state;

    public void ui_Color(Color _color) => Get<Button>()!.DefaultColor = _color;
}
