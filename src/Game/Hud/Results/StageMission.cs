using Nightward.Engine;

namespace Nightward.Game;

/// The mission of a stage in the window before it.
public sealed partial class StageMission : Component
{
    public SceneObject go_MehsUi_Check = null!, go_MehsUi_Lock = null!, go_Warning = null!, go_Warning_Stage = null!;
    public SceneObject[] go_Warning_Star = [];
    public SceneObject go_Alarm = null!, go_img_Fx_Alarm = null!;
    public Label Label_MissionName = null!;
    public Sprite img_WinBg = null!;
    public ui_Shake sc_Shake = null!;
    public SceneObject go_btn = null!, go_Complete = null!;
    public SceneObject[] go_Start_Nor = [], go_Start_Rear = [];
    public SpeedClear_View sc_SpeedClear_View = null!;

    public void Show(int _groupNum, int _stageNum, int _sceneNum) { }
    public void ui_Star_Update() { }
    public void Complete(bool _state) { }
    public void Active(bool _state) { }
    public void btn_Select() => throw new NotImplementedException();
    public void btn_Warning_Close() { }
    public void ShowImgFxAlarm() => go_img_Fx_Alarm.On = true;
}
