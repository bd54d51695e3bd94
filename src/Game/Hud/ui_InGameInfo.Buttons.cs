using Nightward.Engine;

namespace Nightward.Game;

/// The control buttons of the display.
public sealed partial class ui_InGameInfo
{
    public SceneObject[] go_Btn_Array = [];
    /// One group of movement controls for each control type.
    public SceneObject[] go_Btn_Move_Root = [];
    public SceneObject[] go_Btn_Root = [];
    public UIJoystick sc_Joystick = null!;
    public UIJoystick_New sc_Joystick_New = null!;
    public SceneObject go_EtcItemCount = null!;
    public Label Label_EtcItemCount = null!;
    [NotAuthored] public List<SceneObject> MeshUi_EtcItem_List = [];
    public SceneObject[] tm_Mesh_Ui_Pos_Array = [];
    public SceneObject go_MeshUi_D = null!;
    public Label Label_D_Timer = null!, Label_ItemTimer = null!;
    public SceneObject go_img_HammerEmpty = null!;
    [NotAuthored] public bool bHammerTimer;
    [NotAuthored] public float HammerAmountTime;
    [NotAuthored] public float HammerAmountMul;

    public int GetCtlBtnNum(EnumList.BTNLIST _btn) => throw new NotImplementedException();
    public bool GetCtlBtn_Active(EnumList.BTNLIST _btn) => false;
    public void CtlBtn_Active(EnumList.BTNLIST _btn, bool _state) { }
    public void ui_btn_MeshUi_Update(EnumList.BTNLIST _btn, int _itemNum) { }
    public void ui_btn_MeshUi_EtcItem_Update(int _itemNum) { }
    public void ui_EtcItem_Change(int _n) { }
    public void ui_EtcItemCount_Update(bool _active, int _count) { }
    public void Item_Init() { }
    public void OnItemTimer(int _etcItemNum, float _time) { }
    public void SetItemTimer(int _etcItemNum, float _time) { }
    public void Hide_EtcItem_Timer() { }
    public void OnDTimer_Init() { }
    public void OnDTimer(float _time) { }
    public void OnHammerTimer_Init(float _time) { }
    public void OnHammerTimer() { }
    public void ui_Ctl_Init() { }
    public void ui_btn_ClimbActive(EnumList.DIR _climbDir) { }
    public void ui_btn_Move_Active(EnumList.DIR _climbDir) { }
    public void btn_GunChange(SceneObject? _go) { }
    public void btn_Gun_Init() { }
}
