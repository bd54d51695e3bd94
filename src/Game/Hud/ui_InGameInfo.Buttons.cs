using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The control buttons of the display: which are shown, and what they show.</summary>
public sealed partial class ui_InGameInfo
{
    const int BagAnchor = 4, ItemAnchor = 3, HammerAnchor = 2, ItemSlot = 3, ChangeSlot = 7;
    const int RowWalk = 0, RowClimbUp = 1, RowClimbRight = 2, RowClimbLeft = 3, RowClimbFree = 4;

    /// <summary>The button of each slot.</summary>
    static readonly BTNLIST[] slots =
    [
        BTNLIST.btn_GunAttack0_AutoDir, BTNLIST.btn_GunAttack1_AutoDir, BTNLIST.btn_Hammer, BTNLIST.btn_Item,
        BTNLIST.btn_D, BTNLIST.btn_Jump, BTNLIST.btn_D_CreateTree, BTNLIST.btn_EtcItem_Chagne
    ];

    public SceneObject[] go_Btn_Array = [];
    /// <summary>One group of movement controls for each control type.</summary>
    public SceneObject[] go_Btn_Move_Root = [];
    /// <summary>What takes turns: walking; climbing with a wall behind, to the right, to the left; climbing with control type 0.</summary>
    public SceneObject[] go_Btn_Root = [];
    public UIJoystick sc_Joystick = null!;
    public UIJoystick_New sc_Joystick_New = null!;
    public SceneObject go_EtcItemCount = null!;
    public Label Label_EtcItemCount = null!;
    [NotAuthored] public List<SceneObject> MeshUi_EtcItem_List = [];
    /// <summary>Where the pictures hang: both guns, hammer, item, bag.</summary>
    public SceneObject[] tm_Mesh_Ui_Pos_Array = [];
    public SceneObject go_MeshUi_D = null!;
    public Label Label_D_Timer = null!, Label_ItemTimer = null!;
    public SceneObject go_img_HammerEmpty = null!;
    [NotAuthored] public bool bHammerTimer;
    [NotAuthored] public float HammerAmountTime;
    [NotAuthored] public float HammerAmountMul;
    [NotAuthored] public int BtnGunNum;
    [NotAuthored] public bool bDTimer;
    /// <summary>Seconds until the companion can be called again.</summary>
    [NotAuthored] public float DAmountTime;

    int shownTenths;

    /// <summary>Buttons without a slot of their own count as the first gun's.</summary>
    public int GetCtlBtnNum(BTNLIST _btn) => Math.Max(Array.IndexOf(slots, _btn), 0);
    public bool GetCtlBtn_Active(BTNLIST _btn) => go_Btn_Array[GetCtlBtnNum(_btn)].On;
    public void CtlBtn_Active(BTNLIST _btn, bool _state) => go_Btn_Array[GetCtlBtnNum(_btn)].On = _state;

    /// <summary>Puts the picture of an item into its button.</summary>
    public void ui_btn_MeshUi_Update(BTNLIST _btn, int _itemNum)
    {
        if (_btn == BTNLIST.btn_Item)
        {
            ui_btn_MeshUi_EtcItem_Update(_itemNum);
            return;
        }
        var (kind, anchor) = _btn switch
        {
            BTNLIST.btn_Hammer => (EQUIPWEAPON.Hammer, HammerAnchor),
            BTNLIST.btn_GunAttack1_AutoDir => (EQUIPWEAPON.Gun_1, 1),
            BTNLIST.btn_Bag => (EQUIPWEAPON.Gun_0, BagAnchor),
            _ => (EQUIPWEAPON.Gun_0, 0),
        };
        if (_btn == BTNLIST.btn_Hammer) go_img_HammerEmpty.On = _itemNum < 0;
        tm_Mesh_Ui_Pos_Array[anchor].DestroyChildren();
        Hang(kind, _itemNum, anchor);
    }

    public void ui_btn_MeshUi_EtcItem_Update(int _itemNum)
    {
        if (Hang(EQUIPWEAPON.Etc, _itemNum, ItemAnchor) is not { } icon) return;
        icon.On = false;
        MeshUi_EtcItem_List.Add(icon);
    }

    SceneObject? Hang(EQUIPWEAPON kind, int num, int anchor)
    {
        if (SpawnPfList.Instance.GetEquipMeshUi((int)kind, num) is not { } template) return null;
        var icon = template.Copy(tm_Mesh_Ui_Pos_Array[anchor]);
        icon.ResetLocal();
        return icon;
    }

    public void ui_EtcItem_Change(int _n)
    {
        if (_n < 0 || _n >= MeshUi_EtcItem_List.Count) return;
        if (go_Btn_Array[ItemSlot].On) go_Btn_Array[ItemSlot].Replay();
        if (go_Btn_Array[ChangeSlot].On) go_Btn_Array[ChangeSlot].Replay();
        for (int i = 0; i < MeshUi_EtcItem_List.Count; i++) MeshUi_EtcItem_List[i].On = i == _n;
    }

    public void ui_EtcItemCount_Update(bool _active, int _count)
    {
        go_EtcItemCount.On = _active;
        Label_EtcItemCount.Text = _count.ToString();
    }

    public void Item_Init()
    {
        Hide_EtcItem_Timer();
        tm_Mesh_Ui_Pos_Array[ItemAnchor].On = true;
        MeshUi_EtcItem_List.Clear();
        tm_Mesh_Ui_Pos_Array[ItemAnchor].DestroyChildren();
    }

    public void OnItemTimer(int _etcItemNum, float _time)
    {
        Label_ItemTimer.Text = Num.Text(MathF.Round(_time, 1));
        ShowItemIcon(_etcItemNum, false);
    }

    public void SetItemTimer(int _etcItemNum, float _time)
    {
        Label_ItemTimer.Text = _time > 0 ? Num.Text(_time, "F1") : "";
        if (_time <= 0) ShowItemIcon(_etcItemNum, true);
    }

    void ShowItemIcon(int n, bool state)
    {
        if (n < MeshUi_EtcItem_List.Count) MeshUi_EtcItem_List[n].On = state;
    }

    public void Hide_EtcItem_Timer() => Label_ItemTimer.Text = "";

    public void OnDTimer_Init()
    {
        bDTimer = false;
        Label_D_Timer.Text = "";
        go_MeshUi_D.On = true;
    }

    public void OnDTimer(float _time)
    {
        if (bDTimer) return;
        bDTimer = true;
        DAmountTime = _time;
        go_MeshUi_D.On = false;
        CtlBtn_Active(BTNLIST.btn_D, true);
        Label_D_Timer.Text = Num.Text(_time, "F1");
    }

    void run_DTimer()
    {
        if (!bDTimer) return;
        DAmountTime -= Clock.Delta;
        int tenths = (int)MathF.Round(DAmountTime * 10);
        if (tenths != shownTenths) Label_D_Timer.Text = Num.Text(DAmountTime, "F1");
        shownTenths = tenths;
        if (DAmountTime > 0) return;
        OnDTimer_Init();
        Manager.Instance.SetBtnD_Active(true);
    }

    [Agreed]
    public void OnHammerTimer_Init(float _time)
    {
        bHammerTimer = false;
        HammerAmountTime = 0;
        HammerAmountMul = 1 / _time;
    }

    public void OnHammerTimer()
    {
        if (bHammerTimer) return;
        bHammerTimer = true;
        HammerAmountTime = 0;
    }

    void run_HammerTimer()
    {
        if (!bHammerTimer) return;
        HammerAmountTime += Clock.Delta;
        if (HammerAmountTime * HammerAmountMul > 1) bHammerTimer = false;
    }

    public void ui_Ctl_Init()
    {
        go_Status.On = true;
        ui_Img_NpcUpdate();
        ShowOnly(go_Btn_Move_Root, Manager.Instance.Ctl_Num);
        ui_btn_ClimbActive(DIR.None);
        if (Manager.Instance.Ctl_Num == 1) sc_Joystick.SetMode(UIJoystick.DIR.L_R);
    }

    public void ui_btn_ClimbActive(DIR _climbDir) => ShowOnly(go_Btn_Root, _climbDir switch
    {
        DIR.None => RowWalk,
        _ when Manager.Instance.Ctl_Num == 0 => RowClimbFree,
        DIR.Up => RowClimbUp,
        DIR.Right => RowClimbRight,
        DIR.Left => RowClimbLeft,
        _ => RowWalk,
    });

    public void ui_btn_Move_Active(DIR _climbDir)
    {
        if (_climbDir is not (DIR.None or DIR.Left or DIR.Right or DIR.Up)) return;
        sc_Joystick.SetMode(_climbDir == DIR.Up ? UIJoystick.DIR.Up : UIJoystick.DIR.L_R);
        sc_Joystick_New.SetMode(UIJoystick_New.DIR.L_R);
    }

    public void btn_GunChange(SceneObject? _go)
    {
        if (_go) _go.Replay();
        BtnGunNum = 1 - BtnGunNum;
    }

    [Agreed]
    public void btn_Gun_Init()
    {
        BtnGunNum = 1;
        btn_GunChange(null);
    }
}
