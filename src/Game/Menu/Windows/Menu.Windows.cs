using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Opens the windows of the menu, and refreshes the map when they close.</summary>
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

    /// <summary>A window that the scene doesn't have stays closed.</summary>
    void OpenWindow(Component? window, Action open, bool hidesTown = true)
    {
        if (!window) return;
        Click();
        open();
        WinMode(true, hidesTown);
    }

    /// <summary>Whatever was open may have changed all that the map shows.</summary>
    void CloseWindow()
    {
        Badges_Update();
        ui_StageWarning_Init();
        BackToMap();
    }

    void CloseWindow_Click()
    {
        Click();
        CloseWindow();
    }

    /// <summary>Skills, costumes and runes change his health, and danger is measured by that.</summary>
    void CloseWindow_Stats()
    {
        Game.PlayerWeaponInfo_Init();
        CloseWindow();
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

    public void Event_MenuWindow_Close()
    {
        Map_Update();
        MenuWindows_Init();
        Badges_Update();
    }

    // the bag
    public void btn_Bag() => OpenWindow(Game.sc_Bag, () =>
    {
        csKey.SetInt(csKey.PP_BAGALARM_WEAPON, 0);
        csKey.SetInt(csKey.PP_BAGALARM_ARMOR, 0);
        csKey.SetInt(csKey.PP_BAGALARM_ETC, 0);
        ForgetStart();
        Game.btn_Open_Bag_Menu(Event_Bag_Close);
    });

    public void btn_Bag_Tuto(SceneObject _go)
    {
        LeadToBag();
        Game.Bag_Tuto();
    }

    /// <summary>A lesson that points there has nothing more to say.</summary>
    void LeadToBag()
    {
        HideTuto();
        btn_Bag();
    }

    public void Event_Bag_Close()
    {
        CloseWindow();
        if (Skills is { } skills) skills.ui_Skill_Bouns_Update();
        Data.Save_QuestData();
    }

    // the shop
    public void btn_StoreOpen() => OpenWindow(sc_Store_View, () => sc_Store_View!.Open(StoreClose));

    public void StoreClose() => CloseWindow_Click();

    // the skill tree
    public void btn_Skill() => OpenWindow(Skills, () =>
    {
        Game.Event_SkillClose = Event_Skill_Close;
        Game.ModeChange(EnumList.MENU.Skill);
    });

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
        CloseWindow_Stats();
    }

    // ranking and name
    public void btn_Rank_Open()
    {
        if (sc_Rank_View && NeedsName) AskName(btn_Rank_Open);
        else OpenWindow(sc_Rank_View, () => sc_Rank_View!.Open(btn_Rank_Close));
    }

    public void btn_Rank_Close() => CloseWindow_Click();

    [Agreed] public void btn_Nickname_View_Open() => AskName(null);

    /// <summary>What he wanted to open follows by itself once he has a name.</summary>
    void AskName(Action? wanted) => OpenWindow(sc_Nickname_View, () => sc_Nickname_View!.Open(() =>
    {
        btn_Nickname_View_Close();
        if (!NeedsName) wanted?.Invoke();
    }));

    public void btn_Nickname_View_Close() => CloseWindow_Click();

    public void btn_Nickname_View_Option_Open() => OpenWindow(sc_Nickname_View, () =>
    {
        sc_Nickname_View!.Open(btn_Nickname_View_Option_Close);
        LeaveOptions(true);
    });

    public void btn_Nickname_View_Option_Close()
    {
        Click();
        ui_Goods_Update();
        LeaveOptions(false);
        ShowTown(true);
        Badges_Update();
    }

    // the daily reward
    public void btn_Attendance_Open()
    {
        OpenWindow(sc_Attendance_View, () => sc_Attendance_View!.Open(btn_Attendance_Close), hidesTown: false);
        bWinAttendaceOpen = sc_Attendance_View;
    }

    public void btn_Attendance_Close()
    {
        bWinAttendaceOpen = false;
        CloseWindow_Click();
        AfterStory_Check();
    }

    public void btn_Attendance_Option_Open() => OpenWindow(sc_Attendance_View, () =>
    {
        sc_Attendance_View!.Open(btn_Attendance_Option_Close);
        LeaveOptions(true);
    }, hidesTown: false);

    public void btn_Attendance_Option_Close()
    {
        LeaveOptions(false);
        CloseWindow_Click();
    }

    /// <summary>A window opened from the options takes their place.</summary>
    void LeaveOptions(bool open)
    {
        go_UiRoot.On = open;
        go_ui_Menu.On = go_UiPauseRoot.On = !open;
        bWinAttendaceOpen = open;
    }

    // the mailbox
    public void btn_Coupon_View_Open()
    {
        if (sc_Coupon_View) Game.Android_Back_Init();
        OpenWindow(sc_Coupon_View, () => sc_Coupon_View!.Open(btn_Coupon_View_Close), hidesTown: false);
    }

    public void btn_Coupon_View_Close() => CloseWindow_Click();

    // costumes
    public void btn_Hanger_Open() => OpenWindow(sc_Costume_View, () =>
    {
        sc_Costume_View!.Open(btn_Hanger_Close);
        csKey.SetInt(csKey.PP_ALARM_COSTUME, 0);
    });

    public void btn_Hanger_Close() => CloseWindow_Stats();

    // quests
    public void btn_Quest_Open() => OpenQuests(0);

    public void btn_Quest_Open_Challenge()
    {
        OpenQuests(ChallengeTab);
        if (sc_Quest_View) sc_Quest_View.sc_Challenge.GoOnWith(Data.ChallengeType);
    }

    void OpenQuests(int tab) => OpenWindow(sc_Quest_View, () =>
    {
        if (go_win_Quest) go_win_Quest.On = true;
        sc_Quest_View!.Open(win_QuestView_Close, tab);
    });

    public void win_QuestView_Close()
    {
        Game.Mode = Game.OldMode;
        Data.Save_QuestData();
        if (go_win_Quest) go_win_Quest.On = false;
        CloseWindow_Click();
        Data.ChallengeRound = -1;
    }

    // runes
    public void win_RuneView_Open() => OpenWindow(sc_Rune_View, () => sc_Rune_View!.btn_Open(win_RuneViewClose));

    public void win_RuneViewClose() => CloseWindow_Stats();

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
    public void Tuto_Review_Open() => OpenWindow(sc_Menu_Review, () => sc_Menu_Review.Open(Tuto_Review_Close), hidesTown: false);

    public void Tuto_Review_Close() => CloseWindow_Click();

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
