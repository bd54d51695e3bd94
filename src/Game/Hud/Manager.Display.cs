using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What the rest of the game asks of the in-game display. Without one, nothing is shown and the rules go on.</summary>
public sealed partial class Manager
{
    const int MiniGameRoot = 3, HellLv = 3;
    /// <summary>Event keys that a dying boss sets: in the newest stage, and in one played again.</summary>
    const int NewBossKey = 40, OldBossKey = 41;

    static readonly Color quietGrey = new(0.66f, 0.68f, 0.68f);

    /// <summary>The mini-games that run; only the first is used.</summary>
    [NotAuthored] public bool[] bMiniGameActive = new bool[5];
    [DisallowNull] public MiniGame_Timing? sc_MiniGame_Timing;
    [DisallowNull] public BossName? sc_BossName;
    [DisallowNull] public ui_StageEndBtn? sc_ui_StageEndBtn;
    /// <summary>Frames a second, for developers.</summary>
    public SceneObject? go_FPS;
    [NotAuthored] public Delegate_Void? Event_SkillClose;

    /// <summary>The saved level is one for all stages, so it would call hell and the last chapter easy.</summary>
    int ShownStageLv => GetGroupNum() is 1 or 3 ? HellLv : Math.Max(GetStageLv(), StageLevel.GetInstance()!.Highest(csKey.GetInt(csKey.PP_SCENENUM)));

    public void Hp_Init(int _totalHp) => Display?.Hp_Init(_totalHp);
    public void Hp_Update(int _currentHp) => Display?.Hp_Update(_currentHp);

    /// <summary>Equipment has changed the gunner's whole health, or a mission limits it.</summary>
    void ui_PlayerHp_Update()
    {
        if (!sc_Player) return;
        Hp_Init(sc_Player.Hp);
        Hp_Update(sc_Player.CurrentHp);
    }

    public void BossHp_Update(Kb_BicInt _currentHp) => Display?.BossHp_Update(_currentHp);
    public void Bullet_Init(int _weaponBtnNum, int _totalBullet, int _currentBullet) => Display?.Bullet_Init(_weaponBtnNum, _totalBullet, _currentBullet);
    public void Bullet_Update(int _weaponBtnNum, int _totalBullet, int _currentBullet, bool _fx) =>
        Display?.Bullet_Update(_weaponBtnNum, _totalBullet, _currentBullet, _fx);
    public void Magazine_Update(int _totalCount, int _currentCount) => Display?.SetMagazine(_totalCount, _currentCount);
    public void ui_OnHammerTimer() => Display?.OnHammerTimer();
    public void OnBulletShake() => Display?.OnBulletShake();
    public void OnHpShake() => Display?.OnHpShake();
    public void ShowDamageBg(EnumList.DIR way = EnumList.DIR.None, bool weak = false) => Display?.ShowDamageBg(way, weak);
    public void ui_Img_NpcUpdate() => Display?.ui_Img_NpcUpdate();
    public void ui_Ctl_Init() => Display?.ui_Ctl_Init();
    public void ui_IngameGoodsType(int _groupType) => Display?.SetGoodsType(_groupType);

    /// <summary>The callers' pure colours would glare.</summary>
    public void ui_PlayerHpColor(Color _color)
    {
        if (Display is { } display) display.img_Hp.Tint = Color.Blend(_color, quietGrey, 0.55f);
    }

    public int GetPlayerHpMax() => Gunner.Hp;

    public bool Ui_InGameInfoActive
    {
        get => Display is { Object.On: true };
        set
        {
            if (Display is { } display) display.Object.On = value;
        }
    }

    /// <summary>The goods that the stage's group pays.</summary>
    public void ui_IngameGoodsUpdate()
    {
        int group = GetGroupNum();
        if (group is 0 or 2) Display?.ui_MoneyUpdate(GetBaseInfo(BASEINFOTYPE.Money));
        else if (group is 1 or 3) Display?.ui_StoneRedUpdate(CurrentStoneRedCount + GetObtatinGoods(GoodsStoneRed));
    }

    public void ui_IngameCashUpdate() => Display?.ui_CashUpdate(GetBaseInfo(BASEINFOTYPE.CashCount));

    /// <summary>Shows the control buttons that the player has come to, with what he carries.</summary>
    public void ui_IngameBtnUpdate()
    {
        if (Display is not { } display) return;
        int highest = GetMaxStageNum(0);
        bool begun = highest >= 1;
        display.go_btn_Bag.On = sc_Bag;

        if (GetBaseInfo(BASEINFOTYPE.Current_0_Stage) > 0 || ZItem.GetGunCount() > 0) ShowGun(display, 0, GetItemEquipInfo(EQUIPWEAPON.Gun_0) >= 0);
        else
        {
            display.ui_btn_MeshUi_Update(BTNLIST.btn_GunAttack0_AutoDir, Info.GUNNUM_SMG);
            display.ui_BulletAmount_Active(0, true);
            display.CtlBtn_Active(BTNLIST.btn_GunAttack0_AutoDir, IsTaught(BTNLIST.btn_GunAttack0_AutoDir));
        }
        // whoever chose his gun for it by taking the first one off keeps the second
        bool oneGun = StageMission && StageMission_Type == Info.StageMission_OneGun && GetItemEquipInfo(EQUIPWEAPON.Gun_0) >= 0;
        ShowGun(display, 1, begun && !oneGun && GetItemEquipInfo(EQUIPWEAPON.Gun_1) >= 0);

        display.ui_btn_MeshUi_Update(BTNLIST.btn_Hammer, !begun ? 1 : BorrowsHammer ? 0 : NumberInHand(EQUIPWEAPON.Hammer));
        display.CtlBtn_Active(BTNLIST.btn_Hammer, begun || IsTaught(BTNLIST.btn_Hammer));
        ShowItems(display, begun && GetItemEquipInfo(EQUIPWEAPON.Etc) >= 0);
        display.CtlBtn_Active(BTNLIST.btn_Jump, begun || IsTaught(BTNLIST.btn_Jump));
        display.CtlBtn_Active(BTNLIST.btn_D, !QuestChallenge && (highest > 10 || highest == 10 && FileSaveLoad.GetTuto(TUTOLIST.GetD)));
        display.CtlBtn_Active(BTNLIST.btn_D_CreateTree, false);
    }

    /// <summary>In the first stage the tutorial has brought this button in: a look into the bag doesn't take it away again.</summary>
    bool IsTaught(BTNLIST button) => bGamePlay && InOpening && Display is { } display && display.GetCtlBtn_Active(button);

    void ShowGun(ui_InGameInfo display, int slot, bool shown)
    {
        var button = slot == 0 ? BTNLIST.btn_GunAttack0_AutoDir : BTNLIST.btn_GunAttack1_AutoDir;
        if (shown) display.ui_btn_MeshUi_Update(button, NumberInHand((EQUIPWEAPON)slot));
        display.CtlBtn_Active(button, shown);
        display.ui_BulletAmount_Active(slot, shown);
    }

    void ShowItems(ui_InGameInfo display, bool shown)
    {
        int kinds = 0;
        display.CtlBtn_Active(BTNLIST.btn_Item, shown);
        if (shown)
        {
            display.Item_Init();
            foreach (var item in Consumable.All)
            {
                if (Skill_Manager.GetTotalLv((int)item.Skill) <= 0) continue;
                display.ui_btn_MeshUi_EtcItem_Update((int)item.Item);
                kinds++;
            }
            Gunner.EtcItem = -1;
            btn_EtcItem_Change();
        }
        display.CtlBtn_Active(BTNLIST.btn_EtcItem_Chagne, kinds >= 2);
    }

    static int NumberInHand(EQUIPWEAPON part) => Worn(part)?[Info.ITEMINFO_ItemNum] ?? -1;

    /// <summary>Selects the next consumable.</summary>
    public void btn_EtcItem_Change()
    {
        var items = Gunner.EtcItem_List;
        if (++Gunner.EtcItem >= items.Count) Gunner.EtcItem = 0;
        if (items.Count == 0 || Display is not { } display) return;
        display.ui_EtcItem_Change(Gunner.EtcItem);
        display.Hide_EtcItem_Timer();
        ui_EtcItemCount_Update();
        if (Gunner.EtcItem_Time_List[Gunner.EtcItem] is > 0 and var wait) display.OnItemTimer(Gunner.EtcItem, wait);
    }

    /// <summary>How many are left of the selected consumable.</summary>
    public void ui_EtcItemCount_Update()
    {
        var items = Gunner.EtcItem_List;
        if (Gunner.EtcItem < 0 || Gunner.EtcItem >= items.Count) return;
        Display?.ui_EtcItemCount_Update(true, Consumable.Of(items[Gunner.EtcItem])!.Left(Gunner));
    }

    /// <summary>The companion can be called again.</summary>
    public void SetBtnD_Active(bool _state) => bBtnD_Active = _state;

    public void OnNaviObj_Update()
    {
        if (sc_MapCombineCheck) sc_MapCombineCheck.OnNaviObj_Init();
    }

    public void MiniGameActive_Init()
    {
        Array.Clear(bMiniGameActive);
        if (sc_MiniGame_Timing) sc_MiniGame_Timing.Init();
    }

    public void SetMiniGameActive(MINIGAME_TYPE _type, bool _state)
    {
        bMiniGameActive[0] = _state;
        if (_type == MINIGAME_TYPE.Timing) Ui_Active(MiniGameRoot, _state);
    }

    public bool GetMiniGameActive(MINIGAME_TYPE _type) => bMiniGameActive[0];

    public void ShowBossName(SceneObject _tm, int _showName, Vector3 _posOffset)
    {
        if (sc_BossName) sc_BossName.Init(_tm, _showName, _posOffset);
    }

    public void ui_ShowStageEndBtn(SceneObject _tm, float _offsetY)
    {
        if (sc_ui_StageEndBtn) sc_ui_StageEndBtn.Show(_tm, _offsetY);
    }

    [Agreed] public void BossDeath(SceneObject _tm) => SetEventKey(GetMaxStageNum(GetGroupNum()) == GetCurrentStageNum() ? NewBossKey : OldBossKey, 1);

    /// <summary>How much nearer to the viewer than their place particles are drawn, and so what goes with them.</summary>
    internal const float Front = 0.3f;

    /// <summary>Where a thing so much nearer has to be to show at this place.</summary>
    internal Vector3 InFront(Vector3 place, float near = Front) =>
        go_Camera.Length > WorldCamera && go_Camera[WorldCamera] is { } camera ? camera.Nearer(place, near) : place with { Z = place.Z - near };

    internal bool HasCameras => go_Camera.Length > UiCamera && go_Camera[WorldCamera] && go_Camera[UiCamera];

    /// <summary>Where a point of the stage lies on the interface.</summary>
    [Agreed]
    public Vector3 GetInGameWorldPosToUiPos(Vector3 _pos) => go_Camera[UiCamera].FromViewport(go_Camera[WorldCamera].ToViewport(_pos));

    [Agreed]
    public void btn_Skill_Open(Delegate_Void _closeEvent)
    {
        Event_SkillClose = _closeEvent;
        ModeChange(MENU.Skill);
    }

    public void btn_Skill_Close()
    {
        Event_SkillClose?.Invoke();
        Skill_Manager.Instance.OnSkillItem_Update();
        ModeChange(MENU.Map);
    }
}
