using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The box over the map with the older of the two running missions.</summary>
public sealed class Quest_Mission_MiniWin : Component
{
    const int CompleteText = 129;
    const float Delay = 0.1f;

    /// <summary>Below this object, so that a refresh never shows a box that the menu has hidden.</summary>
    public SceneObject go_Root = null!;
    public Label Lable_Name = null!, Lable_Count = null!, Lable_Complete = null!, Label_OpensAt = null!;
    public Sprite img_Amount = null!;
    /// <summary>Its reward can be claimed; the way to the quests is barred.</summary>
    public SceneObject go_Done = null!, go_Lock = null!;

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
        Lable_Complete.Text = SystemText(CompleteText);
        Lable_Complete.Object.On = Quest_Mission.IsDone(slot);
        Lable_Count.Object.On = !Lable_Complete.Object.On;
        img_Amount.Fill = Quest_Mission.Share(slot);
        go_Lock.On = Menu.QuestsLocked;
        Label_OpensAt.Text = Menu.QuestsOpenAt;
        go_Done.On = !go_Lock.On && Quest_Mission.IsDone(slot);
    }

    public void btn_Open()
    {
        if (Menu.QuestsLocked) go_Lock.Get<ui_Shake>()!.OnShake();
        else Manager.Instance.Menu.btn_Quest_Open();
    }

    public void Active(bool _state) => Object.On = _state;
}
