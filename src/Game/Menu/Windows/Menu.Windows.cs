using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Opens the windows of the menu, and refreshes what each may have changed when it
/// closes. A window that the scene doesn't have can't be opened.</summary>
public sealed partial class Menu
{
    const int ChallengeTab = 3;
    const string UpgradeScene = "2_Upgread";

    public Store_View? sc_Store_View;
    public Rune_View? sc_Rune_View;
    public Rank_View? sc_Rank_View;
    public Quest_View? sc_Quest_View;
    public Costume_View? sc_Costume_View;
    public Attendance_View? sc_Attendance_View;
    public Coupon_View? sc_Coupon_View;
    public Gift_View? sc_Gift_View;
    public NickName_View? sc_Nickname_View;
    public Quest_Mission_MiniWin? sc_QuestMini;
    public InGamePause? sc_InGamePause;
    public Menu_Review sc_Menu_Review = null!;
    public Menu_HellModeComplete_Check sc_HellModeComplete_Check = null!;
    public AutoPlay_Manager? sc_AutoPlay_Manager;

    /// <summary>Behind the windows for which the town isn't drawn.</summary>
    public SceneObject go_Backdrop = null!;
    /// <summary>The row of buttons that open windows.</summary>
    public SceneObject tm_WindowButtons = null!;

    /// <summary>The skill tree lives beside the game singleton.</summary>
    static Skill_View? Skills => Game.go_UiRoot is [_, _, _, { } root, ..] && root ? root.GetBelow<Skill_View>() : null;

    static bool NeedsName => Data.SecretData.NicknameActive != 1;

    static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    /// <summary>True while a window fills the screen. Some are drawn by the map's own camera and keep it on.</summary>
    public void WinMode(bool _state, bool _cameraOff)
    {
        if (_state)
        {
            if (_cameraOff) ShowTown(false);
            go_ui_Menu.On = false;
            OnTouchCamera_Active(false);
            return;
        }
        ShowTown(true);
        go_ui_Menu.On = true;
        ui_Goods_Update();
        ui_StageKeyCount_Update();
        OnTouchCamera_Active(true);
        Internet_Check();
    }

    /// <summary>The window slides out: it takes no more presses, and the town is seen behind it at once.</summary>
    internal static void Uncover(Component window)
    {
        window.Get<Panel>()!.Closing = true;
        if (window.Object.Find("Shade") is { } shade) shade.Get<TweenAlpha>()!.PlayBack();
        if (Game.sc_Menu) Game.sc_Menu.ShowTown(true);
    }

    void ShowTown(bool state)
    {
        MenuRay_Camera.Object.On = state;
        go_Backdrop.On = !state;
    }

    /// <summary>A window may be closed in the very moment in which it holds the back key off.</summary>
    void BackToMap()
    {
        Game.SetAndroid_Back_Active(!Root_Error.On);
        WinMode(false, true);
    }

    void BagBadges_Update()
    {
        Alarm_Bag_Count = 0;
        ui_Alarm_Equip();
        ui_Alarm_Full();
    }

    void Stars_Update()
    {
        StarCount_Update();
        ui_StarCount_Update();
    }

    // windows that bring their own button
    void MenuWindows_Init()
    {
        List<MenuWindow> windows = [];
        go_UiRoot.AllBelow(windows);
        foreach (var window in windows)
        {
            if (!window.go_MenuButton) continue;
            window.go_MenuButton.SetParent(tm_WindowButtons, keepPlace: false);
            window.go_MenuButton.On = window.IsOffered;
        }
    }

    /// <summary>Such a window may have changed anything.</summary>
    public void Event_MenuWindow_Close()
    {
        Map_Update();
        MenuWindows_Init();
        ui_btn_Active_Update();
        ui_Alarm_Bag_Check();
        BagBadges_Update();
        Stars_Update();
    }

    // the bag
    public void btn_Bag()
    {
        if (!Game.sc_Bag) return;
        Click();
        csKey.SetInt(csKey.PP_BAGALARM_WEAPON, 0);
        csKey.SetInt(csKey.PP_BAGALARM_ARMOR, 0);
        csKey.SetInt(csKey.PP_BAGALARM_ETC, 0);
        ForgetStart();
        WinMode(true, true);
        Game.btn_Open_Bag_Menu(Event_Bag_Close);
    }

    public void btn_Bag_Tuto(SceneObject _go)
    {
        HideTuto();
        btn_Bag();
        Game.Bag_Tuto();
    }

    public void Event_Bag_Close()
    {
        Stars_Update();
        BackToMap();
        ui_Alarm_Bag_Check();
        BagBadges_Update();
        ui_StageWarning_Init();
        if (Skills is { } skills) skills.ui_Skill_Bouns_Update();
        Data.Save_QuestData();
    }

    // the shop
    public void btn_StoreOpen()
    {
        if (!sc_Store_View) return;
        Click();
        sc_Store_View.Open(StoreClose);
        WinMode(true, true);
    }

    public void StoreClose()
    {
        Click();
        // a first gun opens the bag
        ui_btn_Active_Update();
        ui_Alarm_Bag_Check();
        BagBadges_Update();
        ui_Alarm_Store();
        ui_Alarm_Store_Deadline_Check();
        ui_Alarm_Costume_Check();
        Stars_Update();
        ui_Alarm_Coupon_Check();
        BackToMap();
    }

    // the skill tree
    public void btn_Skill()
    {
        if (!Skills) return;
        Click();
        Game.Event_SkillClose = Event_Skill_Close;
        Game.ModeChange(EnumList.MENU.Skill);
        WinMode(true, true);
    }

    public void btn_Tuto_Skill()
    {
        HideTuto();
        btn_Skill();
        if (Skills is { } skills) skills.tuto_SkillBag();
        OnTouchCamera_Active(false);
    }

    public void Event_Skill_Close()
    {
        Click();
        Stars_Update();
        ui_Alarm_Skill();
        BagBadges_Update();
        ui_StageWarning_Init();
        BackToMap();
    }

    // ranking and name
    public void btn_Rank_Open()
    {
        if (!sc_Rank_View) return;
        if (NeedsName)
        {
            btn_Nickname_View_Open();
            return;
        }
        Click();
        sc_Rank_View.Open(btn_Rank_Close);
        WinMode(true, true);
    }

    public void btn_Rank_Close()
    {
        Click();
        BackToMap();
    }

    public void btn_Nickname_View_Open()
    {
        if (!sc_Nickname_View) return;
        Click();
        sc_Nickname_View.Open(btn_Nickname_View_Close);
        WinMode(true, true);
    }

    public void btn_Nickname_View_Close()
    {
        Click();
        BackToMap();
    }

    public void btn_Nickname_View_Option_Open()
    {
        if (!sc_Nickname_View) return;
        Click();
        sc_Nickname_View.Open(btn_Nickname_View_Option_Close);
        LeaveOptions(true);
        WinMode(true, true);
    }

    public void btn_Nickname_View_Option_Close()
    {
        Click();
        ui_Goods_Update();
        BackToOptions();
        ShowTown(true);
        ui_Alarm_Costume_Check();
    }

    // the daily reward
    public void btn_Attendance_Open()
    {
        if (!sc_Attendance_View) return;
        Click();
        sc_Attendance_View.Open(btn_Attendance_Close);
        WinMode(true, false);
        bWinAttendaceOpen = true;
    }

    public void btn_Attendance_Close()
    {
        Click();
        Stars_Update();
        ui_Alarm_Costume_Check();
        bWinAttendaceOpen = false;
        BackToMap();
        AfterStory_Check();
    }

    public void btn_Attendance_Option_Open()
    {
        if (!sc_Attendance_View) return;
        Click();
        sc_Attendance_View.Open(btn_Attendance_Option_Close);
        LeaveOptions(true);
        WinMode(true, false);
    }

    public void btn_Attendance_Option_Close()
    {
        Click();
        BackToOptions();
        ui_Alarm_Costume_Check();
        Stars_Update();
        BackToMap();
    }

    /// <summary>A window opened from the options takes their place.</summary>
    void LeaveOptions(bool open)
    {
        go_UiRoot.On = open;
        go_ui_Menu.On = go_UiPauseRoot.On = !open;
        bWinAttendaceOpen = open;
    }

    void BackToOptions() => LeaveOptions(false);

    // the mailbox
    public void btn_Coupon_View_Open()
    {
        if (!sc_Coupon_View) return;
        Game.Android_Back_Init();
        Click();
        WinMode(true, false);
        sc_Coupon_View.Open(btn_Coupon_View_Close);
    }

    public void btn_Coupon_View_Close()
    {
        Click();
        BackToMap();
        ui_Alarm_Coupon_Check();
    }

    // costumes
    public void btn_Hanger_Open()
    {
        if (!sc_Costume_View) return;
        Click();
        sc_Costume_View.Open(btn_Hanger_Close);
        WinMode(true, true);
        csKey.SetInt(csKey.PP_ALARM_COSTUME, 0);
    }

    public void btn_Hanger_Close()
    {
        ui_Alarm_Costume_Check();
        Stars_Update();
        BackToMap();
    }

    // quests
    public void btn_Quest_Open() => OpenQuests(0);

    public void btn_Quest_Open_Challenge()
    {
        OpenQuests(ChallengeTab);
        if (sc_Quest_View) sc_Quest_View.sc_Challenge.GoOnWith(Data.ChallengeType);
    }

    void OpenQuests(int tab)
    {
        if (!sc_Quest_View) return;
        Click();
        if (go_win_Quest) go_win_Quest.On = true;
        sc_Quest_View.Open(win_QuestView_Close, tab);
        WinMode(true, true);
    }

    public void win_QuestView_Close()
    {
        Game.Mode = Game.OldMode;
        Click();
        Alarm_Quest();
        ui_Alarm_Store();
        ui_Alarm_Store_Deadline_Check();
        Data.Save_QuestData();
        if (go_win_Quest) go_win_Quest.On = false;
        BackToMap();
        Data.ChallengeRound = -1;
    }

    // runes
    public void win_RuneView_Open()
    {
        if (!sc_Rune_View) return;
        Click();
        sc_Rune_View.btn_Open(win_RuneViewClose);
        WinMode(true, true);
    }

    public void win_RuneViewClose()
    {
        ui_Alarm_RuneView();
        BackToMap();
    }

    // options
    public void btn_Option_Open()
    {
        if (!sc_InGamePause) return;
        OnTouchCamera_Active(false);
        sc_InGamePause.btn_Open_Menu();
        Active_Blur(true);
    }

    public void btn_Option_Close()
    {
        OnTouchCamera_Active(true);
        if (sc_InGamePause) sc_InGamePause.btn_Exit_Menu();
        Game.BackEnd_ServerTime_Update();
        Active_Blur(false);
    }

    /// <summary>Captions are written when they are shown; this is what the menu writes itself, and the reminders that it has ordered.</summary>
    public void ui_Language_Update()
    {
        LocalPush_Init();
        Event_MenuWindow_Close();
        ui_Goods_Update();
        ui_StageKeyCount_Update();
    }

    // the request for a rating
    public void Tuto_Review_Open()
    {
        Click();
        WinMode(true, false);
        sc_Menu_Review.Open(Tuto_Review_Close);
    }

    public void Tuto_Review_Close()
    {
        Click();
        BackToMap();
    }

    // the rest
    [Agreed]
    public void btn_Upgread()
    {
        if (!Content.Exists($"scenes/{UpgradeScene}.xml")) return;
        Click();
        Data.Save_BaseInfo();
        Game.ModeChange(EnumList.MENU.Upgread);
        Scenes.Load(UpgradeScene);
    }

    public void btn_Community() => Browser.Open(WebPages.Set.Community);

    /// <summary>Idle money is saved only now and then.</summary>
    public void btn_Exit()
    {
        Data.Save_BaseInfo();
        Loop.Quit();
    }

    [Agreed] public void btn_TargetSceneObjectShow(SceneObject _go) => _go.On = !_go.On;
}
