using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The loading screen: logos, login, and then one step after the other until the menu
/// can open. Each step waits for what the one before asked for.</summary>
public sealed partial class Loading
{
    const float FadeSeconds = 2;
    internal const float LogoSeconds = 3;
    const int VersionTooOld = 2;

    public SceneObject go_LoadingScreen = null!, go_Loading = null!;
    /// <summary>Captions, one at a time.</summary>
    public SceneObject[] go_Label_LodingText = [];
    /// <summary>The logos lie on a dark ground that fades away with them.</summary>
    public Sprite img_Bg = null!, img_Log_Brightwell = null!, img_Log_Backend = null!;
    public SceneObject go_NewVersionDownload = null!, go_btn_Download = null!, go_Warring_Intenet = null!, go_Warring_Service = null!, go_Warring_Logins = null!;
    public Label Label_LoginWait = null!;
    /// <summary>Where the gauge's marker starts and ends.</summary>
    public SceneObject[] tm_LoadingGaugePos = [];
    public SceneObject tm_LoadingGauge = null!;
    public Sprite img_LogoAmount = null!;
    public Label Label_Loading_Percent = null!;

    [NotAuthored] public float LogoTime;
    /// <summary>The link to the service has been started.</summary>
    [NotAuthored] public bool bBackInit;
    /// <summary>Somebody has logged in: the steps may run.</summary>
    [NotAuthored] public bool bStart;
    [NotAuthored] public bool run_Char_Check, run_Access_Check, run_Secret_Check, run_UserData_Check, run_Rank_Check, run_Costume_Check;
    [NotAuthored] public bool Version_CheckStart, Version_Check;
    /// <summary>Creeps on while the service works, so that the gauge never seems to hang.</summary>
    [NotAuthored] public float FakeTime, FakeTime_Check;
    [NotAuthored] public bool bCreateDataFile;

    public override void Created()
    {
        Manager.Instance.Text_LanguageNum = Session.Language;
        go_LoginRoot.On = go_Login_Guest.On = go_Login_Bg.On = go_Games_Login.On = go_NewVersionDownload.On = false;
        go_Warring_Intenet.On = go_Warring_Service.On = go_Warring_Logins.On = false;
        go_Loading.On = false;
        go_LoadingScreen.On = true;
        FadeLogos(0);
        Label_ErrorCode.Text = "";
    }

    public override void Started()
    {
        // the logo scene has noted it, unless a log-out or a reset has deleted the settings since
        if (!csKey.HasKey(csKey.PP_SCREEN_WIDTH)) Manager.ScreenSize_Note();
        Manager.ScreenSize_Apply();
        Manager.Instance.Init();
        Manager.Instance.Login();
        ui_LoadingGauge(0);
        go_TestMode.On = go_TestTaps.On = Session.Developer;
    }

    public override void Step()
    {
        bool online = BackEnd_Manager.GetInternet();
        go_Warring_Intenet.On = !online;
        if (!online)
        {
            // all stand at the same place
            go_Warring_Service.On = go_Warring_Logins.On = false;
            return;
        }

        LogoTime = NextLogoTime(LogoTime);
        if (LogoTime < FadeSeconds)
        {
            FadeLogos(LogoTime);
            return;
        }
        var server = BackEnd_Manager.Instance;
        if (!bBackInit)
        {
            bBackInit = true;
            server.Initialize();
            server.Bool_Init();
            Manager.Instance.SetCurrentTime(BackEnd_Manager.GetCurrentTime());
        }
        if (LogoTime < LogoSeconds) return;

        ShowTrouble(server);
        run_FakeTime();
        if (!server.isBackend_Init()) return;
        if (!Version_CheckStart)
        {
            Version_CheckStart = true;
            server.Version_Check();
        }
        if (!Version_Check) run_Version(server.GetVersionState());
        if (bStart) run_Load(server);
    }

    void ShowTrouble(BackEnd_Manager server)
    {
        int wait = server.LoginWait;
        go_Warring_Logins.On = wait > 0;
        if (wait > 0) Label_LoginWait.Text = Languages.Fill(StartText.Find("LoginWait"), Info.GetTime_SecondToTimeTxt(wait, wait >= 3600));
        go_Warring_Service.On = wait == 0 && (server.bServiceAway || server.IsRetrying) && SaveWarning.Fault == DiskFault.None;
    }

    void run_FakeTime()
    {
        FakeTime_Check += Clock.Delta;
        if (FakeTime_Check < 1) return;
        FakeTime_Check = 0;
        FakeTime = MathF.Min(FakeTime + 0.01f, 0.09f);
    }

    /// <summary>A game that is too old stays here for good.</summary>
    void run_Version(int state)
    {
        if (state is 0 or 1)
        {
            Show_Account();
            Version_Check = true;
        }
        else if (state == VersionTooOld && !go_NewVersionDownload.On)
        {
            go_NewVersionDownload.On = true;
            go_btn_Download.On = WebPages.Set.Store != "";
            go_Login_Bg.On = false;
            HideLogos();
        }
    }

    void run_Load(BackEnd_Manager server)
    {
        go_Loading.On = true;
        ui_LoadingGauge(0.1f);
        if (run_Access_Check) Manager.Instance.ObjectPoolCreateEnd();

        if (!run_Char_Check)
        {
            if (!server.isChart_Init()) return;
            run_Char_Check = true;
            server.AccessInfo_Chack();
        }
        else if (!run_Access_Check)
        {
            if (!server.isAccessInfo()) return;
            run_Access_Check = true;
            server.Secret_Check();
            server.Notice_Check();
        }
        else if (!run_Secret_Check)
        {
            ui_LoadingGauge(FakeTime + 0.2f);
            if (!server.isScret_Init()) return;
            run_Secret_Check = true;
            Log.Info("isScret_Init  완료");
            CreateDataFile_Check();
            server.Data_Chack();
        }
        else if (!run_UserData_Check)
        {
            ui_LoadingGauge(FakeTime + 0.3f);
            if (!server.isSaveData_Init()) return;
            run_UserData_Check = true;
            Log.Info("isSaveData_Init 완료");
            server.Rank_Stage_Check();
        }
        else if (!run_Rank_Check)
        {
            ui_LoadingGauge(FakeTime + 0.3f);
            if (!server.isRank_Stage()) return;
            run_Rank_Check = true;
            Log.Info("isRank_Init 완료");
            server.Costume_Check();
        }
        else if (!run_Costume_Check)
        {
            ui_LoadingGauge(FakeTime + 0.4f);
            if (!server.isCostume_Init()) return;
            run_Costume_Check = true;
            Log.Info("isCostume_Init 완료");
            LoadInfo();
        }
        else run_Finish();
    }

    void run_Finish()
    {
        float made = Manager.Instance.sc_PoolManager ? Manager.Instance.sc_PoolManager.GetCreateStage_Percent() : 1;
        ui_LoadingGauge(made switch { > 0.9f => 0.9f, > 0.8f => 0.8f, > 0.7f => 0.7f, > 0.6f => 0.6f, _ => 0.5f });
        go_LoginRoot.On = false;
        if (!Manager.Instance.ObjectPoolCreateEnd()) return;
        ui_LoadingGauge(1);
        Scenes.Load("1_Menu");
    }

    /// <summary>Everything that the player owns comes into memory, and the clocks begin to run.</summary>
    public void LoadInfo()
    {
        var server = BackEnd_Manager.Instance;
        var manager = Manager.Instance;
        server.Init_End = true;
        manager.bUpdateActive = true;
        Prefs_Init();
        InAppPurchaser.Instance.InitializePurchasing();
        LoadRecords();
        manager.OnStageKeyRefill();
        server.OnStageKeyRefill_Check();
        server.GetPostList();
        server.Past_SendLeft();
        manager.GradeInfo_Init();
        manager.BackEnd_ServerTime_Update_Loop(5);
        server.AutoSave_File = true;
        manager.Ctl_Num = csKey.GetInt(csKey.PP_CTL);
    }

    /// <summary>From the save files.</summary>
    public static void LoadRecords()
    {
        Data_Manager.Instance.Load_All();
        Manager.Instance.Achievemets_Init();
        Skill_Manager.Instance.Init();
        Skill_Manager.Instance.EquipSkill_Update();
        Rune_Manager.Instance.Load();
        Quest_Manager.Instance.Init();
    }

    public void CreateDataFile_Check()
    {
        if (bCreateDataFile) return;
        bCreateDataFile = true;
        CreateDataFile();
    }

    public void ui_LoadingGauge(float _amount)
    {
        tm_LoadingGauge.On = _amount > 0;
        if (tm_LoadingGaugePos.Length == 2) tm_LoadingGauge.Position = Vector3.Lerp(tm_LoadingGaugePos[0].Position, tm_LoadingGaugePos[1].Position, _amount);
        img_LogoAmount.Fill = _amount;
        Label_Loading_Percent.Text = $"{(int)(_amount * 100)}%";
        ShowLoadingText(_amount switch { < 0.5f => 0, < 0.9f => 1, _ => 2 });
    }

    public void ShowLoadingText(int _n) => Info.SceneObjectArray_Active(_n, go_Label_LodingText);

    public void btn_Skip(SceneObject _go) => _go.On = false;

    void HideLogos()
    {
        FadeLogos(0);
        if (img_Bg.Get<TweenAlpha>() is { } fade) fade.Play();
    }

    void FadeLogos(float seconds) => FadeLogos(seconds, img_Log_Brightwell, img_Log_Backend);

    /// <summary>Whoever presses anything has seen the logos.</summary>
    internal static float NextLogoTime(float seconds) => (Input.AnyPress ? MathF.Max(seconds, LogoSeconds) : seconds) + Clock.Delta;

    /// <summary>They stand in full light after two seconds.</summary>
    internal static void FadeLogos(float seconds, Sprite maker, Sprite service) => maker.Alpha = service.Alpha = Math.Clamp(seconds / FadeSeconds, 0, 1);
}
