using Nightward.Engine;

namespace Nightward.Game;

/// The box over the map with the older of the two running missions.
public sealed class Quest_Mission_MiniWin : Component
{
    const int CompleteText = 129;
    const float Delay = 0.1f;

    /// Below this object, so that a refresh never shows a box that the menu has hidden.
    public SceneObject go_Root = null!;
    public Label Lable_Name = null!, Lable_Count = null!, Lable_Complete = null!;
    public Sprite img_Amount = null!;

    public override void Shown()
    {
        if (Manager.Instance.sc_Menu) Init();
    }

    public void Init()
    {
        go_Root.On = false;
        int slot = Quest_Mission.NumberIn(0) > Quest_Mission.NumberIn(1) ? 1 : 0, number = Quest_Mission.NumberIn(slot);
        if (Quest_Mission.MissionIn(slot) is null) return;
        Manager.Instance.SceneObjectActive(go_Root, true, Delay);
        Lable_Name.Text = Quest_Mission.GetMissionName(number);
        Lable_Count.Text = Quest_Mission.GetCount(slot, number);
        Lable_Complete.Text = Rewards.Text(CompleteText);
        Lable_Complete.Object.On = Quest_Mission.IsDone(slot);
        Lable_Count.Object.On = !Lable_Complete.Object.On;
        img_Amount.Fill = Quest_Mission.Share(slot);
    }

    public void Active(bool _state) => Object.On = _state;
}
