using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The login page. Whoever was here before is let in by the kept token.</summary>
public sealed partial class Loading
{
    const int LoggedIn = 1, Cancelled = -1, TokenExpired = 401;
    /// <summary>The numbers of the hidden buttons, in the order that opens the test panel.</summary>
    static readonly int[] testTaps = [0, 0, 0, 1, 1, 0];

    /// <summary>Welcomes whoever starts for the first time.</summary>
    public SceneObject go_Label_First = null!;
    public SceneObject go_LoginRoot = null!, go_Login_Bg = null!;
    /// <summary>Sub-pages, one at a time.</summary>
    public SceneObject[] go_Login = [];
    /// <summary>Shown while the kept token or the games service is asked.</summary>
    public SceneObject go_Games_Login = null!;
    public SceneObject go_btn_Games = null!;
    public Label Label_ErrorCode = null!;
    /// <summary>Developers choose one of many test accounts.</summary>
    public SceneObject go_TestMode = null!, go_TestTaps = null!, go_Login_Guest = null!;
    /// <summary>Reddens with every right tap on the hidden buttons.</summary>
    public Sprite img_Title = null!;
    public Label[] Label_GuestId = [];
    [NotAuthored] public int TestModeOpen_Num;
    [NotAuthored] public bool bPage_Account;

    public void Show_Account()
    {
        if (bPage_Account) return;
        bPage_Account = true;
        go_btn_Games.On = Games_Login.IsOffered;
        if (csKey.GetInt(csKey.PP_LOGIN_PLATFORM) == csKey.PLATFORM_NONE) go_LoginRoot.On = true;
        else
        {
            go_Games_Login.On = true;
            BackEnd_Manager.Instance.Login_AccessToken(Login_State);
        }
        HideLogos();
    }

    /// <summary>Takes the answer of a login: 1, or the code of what went wrong.</summary>
    public void Login_State(int _state)
    {
        go_Label_First.On = go_Games_Login.On = false;
        if (_state == LoggedIn)
        {
            bStart = true;
            BackEnd_Manager.Instance.GetMyNickname();
            BackEnd_Manager.Instance.GetChartAndSave();
            go_Login_Bg.On = true;
            return;
        }
        // of too many logins the line below tells
        if (_state is not (Cancelled or TokenExpired or BackEnd_Manager.TooManyLogins))
        {
            Label_ErrorCode.Object.On = false;
            Label_ErrorCode.Object.On = true;
            Label_ErrorCode.Text = _state == BackEnd_Manager.ShutOut ? StartText.Find("ShutOut")
                : $"{StartText.Find("LoginFailed")}\n{StartText.Find("ErrorCode")}{Languages.Colon}{_state}";
        }
        bStart = false;
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_NONE);
        go_LoginRoot.On = true;
        go_Login_Guest.On = go_Login_Bg.On = go_Loading.On = false;
    }

    /// <summary>Plays with the account of this machine; the first time it is made.</summary>
    public void btn_Login_SetDeviceId()
    {
        go_LoginRoot.On = false;
        go_Login_Bg.On = true;
        BackEnd_Manager.Instance.Login_LostGuest(isIn =>
        {
            if (isIn)
            {
                csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_GUEST);
                Login_State(LoggedIn);
                return;
            }
            BackEnd_Manager.Instance.SetGuestAccount();
            Login_Gueset();
        });
    }

    void Login_Gueset()
    {
        go_LoginRoot.On = go_Login_Guest.On = false;
        go_Login_Bg.On = true;
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_GUEST);
        bStart = true;
        var server = BackEnd_Manager.Instance;
        server.event_LoginRefused = Login_State;
        server.Login_Gueset();
    }

    public void btn_Login_Games()
    {
        go_LoginRoot.On = go_Login_Guest.On = false;
        go_Games_Login.On = true;
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_GAMES);
        Manager.Instance.GamesLogin.GamesLogin(Login_State);
    }

    [Agreed] public void ui_LoginActive(int _n) => Info.SceneObjectArray_Active(_n, go_Login);

    public void Logout() => BackEnd_Manager.Instance.Logout();

    public void btn_NewVersionDownload() => Browser.Open(WebPages.Set.Store);

    /// <summary>Brings back a test panel that was put away, and tells the hash that the games service knows this program by.</summary>
    public void btn_TestMode_Open(SceneObject _go)
    {
        if (!Session.Developer) return;
        TestModeOpen_Num = Info.GetSceneObjectNametoNum(_go.Name) == testTaps[TestModeOpen_Num] ? TestModeOpen_Num + 1 : 0;
        if (TestModeOpen_Num == testTaps.Length)
        {
            TestModeOpen_Num = 0;
            go_TestMode.On = true;
            Log.Info("sign-in hash: " + BackEnd_Manager.GetGamesHash());
        }
        img_Title.Tint = new(1, 1 - TestModeOpen_Num * 0.05f, 1 - TestModeOpen_Num * 0.05f);
    }

    public void btn_TestMode_Close() => btn_Skip(go_TestMode);

    /// <summary>Not once somebody is logged in: the loading would go on with two accounts.</summary>
    public void btn_Login_Guset()
    {
        if (!go_LoginRoot.On) return;
        go_LoginRoot.On = false;
        go_Login_Guest.On = go_Login_Bg.On = true;
        ui_Test_GuestId_Update();
    }

    public void btn_Test_GuestId_Next() => TurnTestPage(1);

    public void btn_Test_GuestId_Back() => TurnTestPage(-1);

    void TurnTestPage(int step)
    {
        csKey.SetInt(csKey.TESTGUESTNUM, Math.Max(csKey.GetInt(csKey.TESTGUESTNUM) + step, 0));
        ui_Test_GuestId_Update();
    }

    int FirstOfTestPage => csKey.GetInt(csKey.TESTGUESTNUM) * Label_GuestId.Length;

    public void ui_Test_GuestId_Update()
    {
        for (int i = 0; i < Label_GuestId.Length; i++) Label_GuestId[i].Text = (i + FirstOfTestPage).ToString();
    }

    /// <summary>The button's name is the account's number on its page.</summary>
    public void btn_Login_SetGusetId(SceneObject _go)
    {
        if (!Session.Developer) return;
        string id = _go.Name + "g" + (FirstOfTestPage > 0 ? FirstOfTestPage : "");
        csKey.SetString(csKey.PP_TEST_SERVER_ID, id);
        csKey.SetInt(csKey.PP_TEST_SERVER_ID_NUM, 0);
        BackEnd_Manager.Instance.Id = id + "_0";
        Login_Gueset();
    }
}
