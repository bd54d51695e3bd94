using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The controller of the menu scene: what happens when the player arrives between two stages, and each frame that he stays.
/// Selection and start of a stage, windows, badges and all else stand in files of their own.</summary>
public sealed partial class Menu : Component
{
    public SceneObject Root_Main = null!, Root_Error = null!;
    /// <summary>One for each error.</summary>
    public SceneObject[] go_ErrorList = null!;
    /// <summary>All buttons and counters; the roots that windows opened from the options exchange; the cover while a stage loads.</summary>
    public SceneObject go_ui_Menu = null!, go_UiRoot = null!, go_UiPauseRoot = null!, go_ScreenBlack = null!;
    public SceneObject go_win_StageEnd = null!;
    public SceneObject? go_win_Quest;
    public SceneObject go_Notice = null!;
    public Label Label_Notice = null!;

    public Camera MenuUi_Camera = null!, MenuRay_Camera = null!;
    /// <summary>Where the game's own camera stands while the menu is there.</summary>
    public Camera MenuCutscene_Camera = null!;
    /// <summary>What an experienced player sees first.</summary>
    public SceneObject tm_FirstCameraPos = null!;
    public TouchCamera sc_TouchCamera = null!;
    public Menu_CameraPos sc_Menu_CameraPos = null!;
    public ui_Shake shake_MenuUi = null!, Shake_GameCamera = null!;
    public Blur sc_Blur = null!;

    /// <summary>Every marker of the map, in the order of its stages.</summary>
    public Menu_MeshStageNum[] MeshStageNum = null!;
    public SceneObject[] tm_ChrPosList = [];
    public Menu_PixelLight_Ctl sc_PixelLight_Ctl = null!;
    public Menu_TreeMeshCtl sc_TreeMeshCtl = null!;

    [NotAuthored] public ObjectShake sc_ObjectShake = new();

    static Manager Game => Manager.Instance;
    static Data_Manager Data => Data_Manager.Instance;
    static BackEnd_Manager Link => BackEnd_Manager.Instance;

    /// <summary>Highest reached stages of the normal and of the hell group.</summary>
    static int Progress => Game.GetMaxStageNum(0);
    static int HellProgress => Game.GetMaxStageNum(1);

    public override void Started()
    {
        Root_Main.On = true;
        Root_Error.On = false;
        bWinAttendaceOpen = false;
        BackEnd_Manager.PrefsChart_Del();
        Game.sc_Menu = this;
        Game.SetAndroid_Back_Active(true);
        if (Game.GetGroupNum() is 2 or 3) Game.SetGroupNum(Game.GetGroupNum() - 2);
        bool fromStage = csKey.GetInt(csKey.PP_FIRSTSTART) != 1;
        if (fromStage) ArriveFromStage();
        else ArriveFromStart();
        if (Data.PastPlace != null) ArriveFromPast();
        Notice_Check();
        if (csKey.GetInt(csKey.PP_STAGEMODE) == csKey.STAGEMODE_CHALLENGE)
        {
            csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_NORMAL);
            // whoever has lost may have been sent to his bag
            GoOn(csKey.GetInt(csKey.PP_GO_BAG) == 1 ? LeadToBag : btn_Quest_Open_Challenge);
        }
        else
        {
            if (csKey.GetInt(csKey.PP_GO_STORE) == 1) GoOn(btn_StoreOpen);
            if (csKey.GetInt(csKey.PP_GO_BAG) == 1) GoOn(LeadToBag);
            if (go_win_Quest) go_win_Quest.On = false;
        }
        Link.SetPauseState(false);
        LocalPush_Init();
        BackgroundColor_Init();
        ui_Mode_Update();
        sc_TouchCamera.SetMoveLock(false);
        Sound.Instance.SoundState_Update();
        if (Game.go_Camera is [{ } camera, ..] && camera) camera.Object.Position = MenuCutscene_Camera.Object.Position;
        Game.Menu_Init();
        Game.Menu_ChrPos(tm_ChrPosList);
        Game.BackEnd_ServerTime_Update();
        bStageClickState = true;
        Game.SetStageMission(false);
        Game.QuestChallenge = false;
        Game.Ads_StageEnd_Active(true);
        if (Skills is { } skills) skills.ui_Skill_Bouns_Update();
        Costume_Manager.Instance.OnAbility_Update();
        Game.OnZombieStat_Init();
        StarCount_Update();
        ui_MoveStar();
        ui_Alarm_RuneView();
        WinMode(false, true);
        go_ScreenBlack.On = false;
        Active_Blur(false);
        btn_win_StageEnd_Close();
        if (sc_Store_View) sc_Store_View.Object.On = false;
        csKey.SetInt(csKey.PP_GO_STORE, 0);
        csKey.SetInt(csKey.PP_GO_BAG, 0);
        ui_Alarm_AllHide();
        Alarm_Check();
        sc_HellModeComplete_Check.btn_Close();
        go_win_Alarm_NoEquipAnCard.On = false;
        MenuWindows_Init();
        ui_btn_Active_Update();
        ModeChange(EnumList.MENU.Map);
        ui_Goods_Update();
        ui_StageKeyCount_Update();
        MeshStageNum_Init();
        ChapterFilms_Init();
        GetStageStar_Update();
        SelectSaved();
        // danger is measured by his health with the bonuses and costumes that were just counted
        Game.PlayerWeaponInfo_Init();
        // others read what his bag shows him, not what a stage has lent
        if (fromStage) Link.SaveData_Rank_Stage(ui_State_Backend_Rank_State);
        ui_StageWarning_Init();
        ui_CutsceneHide();
        Tuto_Init();
        // a hint may be about the gift
        if (sc_Gift_View && EarlyGift.IsOwed) GoOn(sc_Gift_View.Offer);
        else Tuto_Skill_Bag_Check();
        Test_Fps_Check();
        go_UiPauseRoot.On = false;
        QuestMission_Check();
        BugCheck();
        Internet_Check();
        if (fromStage && Session.Developer) TellUnsaved();
    }

    /// <summary>The first time since the program was started.</summary>
    void ArriveFromStart()
    {
        Game.SetCurrentStageNum(Progress);
        csKey.SetInt(csKey.PP_FIRSTSTART, 0);
        Link.Rank_CheckNum = Quarter();
        if (!Game.QuestChallenge && Progress >= AttendanceStage && Data.SecretData.AttendanceNum >= 1) Attendance_Check();
        if (Progress >= ModeStage)
        {
            sc_TouchCamera.Object.Position = tm_FirstCameraPos.Position;
            bCameraFirstPos = true;
        }
        Game.PlayerWeaponInfo_Init();
        Game.PlayerArmorInfo_Init();
    }

    void ArriveFromStage()
    {
        go_Notice.On = false;
        Game.Save_Inventory(0, (int)EnumList.BAGMENU.Weapon);
        Game.Save_Inventory(0, (int)EnumList.BAGMENU.Armor);
        Data.Save_QuestData();
        // a reading without him is none: his first stages have brought him into the ranking
        if (Link.Rank_CheckNum != Quarter() || Data.Rank_My.Rank < 0)
        {
            Link.Rank_Stage_Check();
            Link.Rank_CheckNum = Quarter();
        }
        bCameraFirstPos = false;
        if (!Game.QuestChallenge && Progress >= AttendanceStage && Data.SecretData.AttendanceNum == 0) Attendance_Check();
        Link.GetPostList();
        Tuto_Review_Check();
    }

    static int Quarter()
    {
        DateTime now = Game.GetCurrentTime();
        return Info.GetQuarterTime_TotalNum(now.Year, now.DayOfYear, now.Hour);
    }

    public void ui_State_Backend_Rank_State(int _state) { }

    public override void Step()
    {
        Loop_StageWaring_Update();
        run_StageClick_Check();
        run_BackKey();
        run_Keys();
        run_TestKey();
        sc_ObjectShake.run_CameraShake();
    }

    /// <summary>What the map shows: the menu itself, a cutscene, or what was won from a box.</summary>
    public void ModeChange(EnumList.MENU _mode)
    {
        switch (_mode)
        {
            case EnumList.MENU.Gacha:
                ui_CutsceneHide();
                go_ui_Menu.On = false;
                break;
            case EnumList.MENU.Cutscene:
                ui_CutsceneShow();
                go_ui_Menu.On = false;
                break;
            case EnumList.MENU.Map:
                ui_CutsceneHide();
                go_ui_Menu.On = true;
                if (sc_ct_CutsceneList) sc_ct_CutsceneList.Hide();
                CutsceneUiHide();
                break;
            default: return;
        }
        HideCharacters();
    }

    static void HideCharacters()
    {
        if (Game.sc_ChrList) Game.sc_ChrList.NoPlayChr_Hide(-1);
    }

    public void Active_Blur(bool _state) => sc_Blur.Enabled = _state;

    /// <summary>Whether the map can be dragged and its markers be tapped.</summary>
    public void OnTouchCamera_Active(bool _state)
    {
        sc_Menu_CameraPos.Enabled = _state;
        sc_TouchCamera.Enabled = _state;
        // no release will be seen that could bring the panels back
        if (!_state) sc_TouchCamera.ui_TweenOff();
        bStageClickState = _state;
    }

    public void OnShake(float time, float power) => shake_MenuUi.OnShake(time, power);

    /// <summary>The panel of the error in place of the menu; None brings the menu back, except from a session that has ended.</summary>
    public void ShowError(EnumList.ERROR _error)
    {
        if (_error == EnumList.ERROR.None && Link.bERROR) _error = EnumList.ERROR.AccessToken;
        bool error = _error != EnumList.ERROR.None;
        Root_Error.On = error;
        Root_Main.On = !error;
        Game.SetAndroid_Back_Active(!error);
        if (error) Info.SceneObjectArray_Active((int)_error, go_ErrorList);
        WinMode(error, true);
    }

    public void Internet_Check()
    {
        if (!BackEnd_Manager.GetInternet()) ShowError(EnumList.ERROR.Internet);
    }

    /// <summary>The session at the service has ended: on with a new one.</summary>
    public void btn_Login_Again() => Link.Login_Again();

    public void Test_Fps_Check()
    {
        if (Game.go_FPS) Game.go_FPS.On = csKey.GetInt(csKey.PP_FPS) == 1;
    }
}
