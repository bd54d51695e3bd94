using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What happens when the menu is entered: everything that belonged to a stage is put away.</summary>
public sealed partial class Manager
{
    const int NoCharacter = -1;

    public void Menu_Init()
    {
        Sound.Instance.Bgm(Sound.BGMLIST.Menu);
        bGamePlay = false;
        PlayerNum = 0;
        ItemDropMul = 0;
        ZombieLvCheck = 0;
        bZombie_DropRare = false;
        ResurrectionState = true;
        ResurrectionCount = 0;
        StageWidth = [-10, 100];
        if (sc_ChrList && PlayerNum < sc_ChrList.sc_UnitPlayerList.Length) sc_Player = sc_ChrList.sc_UnitPlayerList[PlayerNum];
        if (sc_Player && sc_Player.go_fx_Move) sc_Player.go_fx_Move.On = false;
        if (sc_InGamePause) sc_InGamePause.Object.On = false;
        if (sc_StageComplete) sc_StageComplete.Object.On = false;
        if (sc_YouDie) sc_YouDie.Object.On = false;
        D_Hide();
        if (sc_ChrList) sc_ChrList.NoPlayChr_Hide(NoCharacter);
        ModeChange(EnumList.MENU.Map);
        if (sc_IconList) sc_IconList.IconHideAll();
        if (sc_PoolManager) sc_PoolManager.HideAll();
        BaseInfo_Init();
        dic_TransforToZombie.Clear();
        if (sc_Camera)
        {
            sc_Camera.HideBlur();
            sc_Camera.Hide_Rain();
        }
        Data_Manager.Instance.OnEventKey_Init();
        ReleaseTime();
        TimeScale_Init();
        ShowTuto_Hide();
        if (sc_IconList) sc_IconList.IconHide(IconList.TYPE.Damage, 0, true);
        if (Display is { } display)
        {
            display.ui_StageStarFx_Active(false);
            display.ui_BagFull_Active(false);
            display.ui_BagItemGet_Active(false);
            display.OnBossHp_Init(false, new Kb_BicInt());
            display.OnBossTimer_Stop();
        }
        if (sc_Logo) sc_Logo.Logo_Hide();
        SetEffectCameraActive(true);
        bNpcActive = false;
        Skill_Manager.Instance.OnSkillItem_Update();
        if (sc_BossName) sc_BossName.SetActive(false);
        if (sc_ui_StageEndBtn) sc_ui_StageEndBtn.Object.On = false;
        OnStageMission_TimeStop();
        OnQuestChallenge_TimeStop();
    }

    /// <summary>The gunner as every screen finds him: nothing played, guns loaded, hands empty.</summary>
    void BaseInfo_Init()
    {
        PlayTime = 0;
        PlayerBlockNum = 0;
        sound_FootSound = Sound.SOUNDMENU.run_Pc;
        if (!sc_Player) return;
        sc_Player.GunRecharge_Init();
        if (sc_Player.sc_ItemAttach) sc_Player.sc_ItemAttach.OnWeaponEquip_Init();
        sc_Player.CtlType = ControllerType == EnumList.CONTROLLERTYPE.TOUCH ? EnumList.CTLTYPE.None : EnumList.CTLTYPE.Detail;
    }

    /// <summary>Stands each character model at its place, facing right.</summary>
    public void Menu_ChrPos(SceneObject[] _tmPos)
    {
        if (!sc_ChrList) return;
        for (int i = 0; i < _tmPos.Length && i < sc_ChrList.sc_UnitPlayerList.Length; i++)
        {
            SceneObject model = sc_ChrList.sc_UnitPlayerList[i].Object;
            model.On = true;
            model.Position = _tmPos[i].Position;
            _tmPos[i].Rotation = Info.GetRotationDir(EnumList.DIR.Right);
        }
    }

    /// <summary>The companion leaves in a puff of light, and can be called again.</summary>
    public void D_Hide()
    {
        if (!sc_D) return;
        sc_D.Object.On = false;
        if (sc_PoolManager) sc_PoolManager.Show_ObjectPool("fx_GetChr", sc_D.Tm.Position);
        if (Display is not { } display) return;
        display.CtlBtn_Active(EnumList.BTNLIST.btn_D, true);
        display.CtlBtn_Active(EnumList.BTNLIST.btn_D_CreateTree, false);
    }
}
