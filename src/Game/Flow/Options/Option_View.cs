using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The options of the menu. Every choice counts and is stored at once.</summary>
public sealed partial class Option_View : Component
{
    const int LongestNickname = 11;
    const int GuestText = 98, NamelessText = 236, LoginFailedText = 250, ErrorCodeText = 251;
    const float OffScale = 0.8f;

    static readonly Color off = new(0.68f, 0.68f, 0.68f);

    // how finely the world is drawn
    public SceneObject go_GriphicLv = null!;
    public SceneObject[] go_Label_GriphicLv = [];
    public Label[] Label_GriphicLv_Bg = [];
    public Button[] img_btn_GriphicLv_Bg = [];

    // the account
    public SceneObject go_AccessMenu = null!;
    public Label Label_Nickname = null!;
    public SceneObject tm_img_NicknameGames = null!, go_GamesInterlink = null!, tm_Logout = null!;
    /// <summary>Where the log-out stands without and with the button above it.</summary>
    public SceneObject[] tm_AccessMenuPos = [];
    public SceneObject go_Win_Logout = null!, go_Loading = null!;
    public Label Label_ErrorCode = null!;
    public SceneObject go_SetNickname = null!;

    // reminders and controls
    public SceneObject go_Alarm = null!;
    public Sprite img_Alarm = null!;
    public Label Label_Alarm = null!;
    public SceneObject go_Ctl = null!, Ctl_List = null!;
    /// <summary>The picture of the chosen type, on the button that opens the list.</summary>
    public Sprite img_Ctl = null!;
    public Sprite[] img_Ctl_List = [];
    public Label[] Label_Ctl_List = [];

    public override void Shown()
    {
        Label_ErrorCode.Text = "";
        go_Loading.On = go_Win_Logout.On = go_Keys.On = false;
        OpenList(null);
        GriphicLv_Update();
        ui_Alarm_Update();
        ui_Ctl_Update();
        ui_Language_Update();
    }

    /// <summary>Beside the board there is room for one list. Without one, or if it is open already, all are closed.</summary>
    void OpenList(SceneObject? list)
    {
        bool opens = list is { On: false };
        foreach (var one in new[] { go_GriphicLv, Ctl_List, go_Language, go_AccessMenu }) one.On = opens && one == list;
    }

    public void btn_GriphicLv() => OpenList(go_GriphicLv);

    /// <summary>The number in the button's name is the level.</summary>
    public void btn_GriphicLv_Chage(SceneObject _go)
    {
        _go.Replay();
        csKey.SetInt(csKey.PP_GRIPHICLV, Info.GetSceneObjectNametoNum(_go.Name));
        GriphicLv_Update();
    }

    public void GriphicLv_Update() => ShowLevel(go_Label_GriphicLv, Label_GriphicLv_Bg, img_btn_GriphicLv_Bg);

    /// <summary>Marks the chosen level in a list of them, and draws by it.</summary>
    internal static void ShowLevel(SceneObject[] marks, Label[] captions, Button[] buttons)
    {
        int level = csKey.GetInt(csKey.PP_GRIPHICLV);
        Info.SceneObjectArray_Active(level, marks);
        for (int i = 0; i < captions.Length; i++) captions[i].Tint = buttons[i].Tint = i == level ? Color.White : off;
        Manager.SetScreenSize(level);
    }

    public void btn_Alarm()
    {
        go_Alarm.Replay();
        csKey.SetInt(csKey.PP_NOTIFICATION, csKey.GetInt(csKey.PP_NOTIFICATION) == 0 ? 1 : 0);
        if (Manager.Instance.sc_Menu) Manager.Instance.sc_Menu.LocalPush_Init();
        ui_Alarm_Update();
    }

    public void ui_Alarm_Update()
    {
        go_Alarm.On = Kb_Notification.Scheduler != null;
        bool state = csKey.GetInt(csKey.PP_NOTIFICATION) != 0;
        img_Alarm.Object.LocalScale = new(state ? 1 : OffScale);
        Label_Alarm.Tint = img_Alarm.Tint = state ? Color.White : off;
    }

    public void btn_Ctl()
    {
        go_Ctl.Replay();
        OpenList(Ctl_List);
    }

    /// <summary>The names of the entries count from -1.</summary>
    public void btn_CltNum(SceneObject _go)
    {
        _go.Replay();
        int type = Info.GetSceneObjectNametoNum(_go.Name) + 1;
        csKey.SetInt(csKey.PP_CTL, type);
        Manager.Instance.Ctl_Num = type;
        ui_Ctl_Update();
    }

    public void ui_Ctl_Update()
    {
        int type = csKey.GetInt(csKey.PP_CTL);
        for (int i = 0; i < Label_Ctl_List.Length; i++) Label_Ctl_List[i].Tint = img_Ctl_List[i].Tint = i == type ? Color.White : off;
        if (img_Ctl_List.ElementAtOrDefault(type) is { } chosen) img_Ctl.Image = chosen.Image;
    }

    public void btn_AccessInfo()
    {
        OpenList(go_AccessMenu);
        int platform = csKey.GetInt(csKey.PP_LOGIN_PLATFORM);
        bool games = platform == csKey.PLATFORM_GAMES;
        ui_Nickname_Update(platform);
        bool link = !games && Games_Login.IsOffered;
        go_GamesInterlink.On = link;
        if (tm_AccessMenuPos.Length == 2) tm_Logout.Position = tm_AccessMenuPos[link ? 1 : 0].Position;
        go_SetNickname.On = Data_Manager.Instance.SecretData.NicknameActive != 1;
    }

    void ui_Nickname_Update(int platform)
    {
        string name = BackEnd_Manager.Instance.Nickname;
        bool chosen = name.Length <= LongestNickname;
        tm_img_NicknameGames.On = platform == csKey.PLATFORM_GAMES;
        if (platform == csKey.PLATFORM_GAMES)
        {
            Label_Nickname.Text = chosen ? name : SystemText(NamelessText);
            tm_img_NicknameGames.LocalPosition = new(-(Label_Nickname.Width * 0.5f + 30), 0, 0);
        }
        else if (platform == csKey.PLATFORM_GUEST) Label_Nickname.Text = chosen ? $"{SystemText(GuestText)}{Languages.Colon}{name}" : SystemText(NamelessText);
    }

    public void btn_GamesInterlink()
    {
        go_Loading.On = true;
        Manager.Instance.GamesLogin.GamesInterlink(EventState_GamesInterlink);
    }

    /// <summary>Takes 1 for a linked account, -1 for a sign-in that was given up, or the service's code.</summary>
    public void EventState_GamesInterlink(int _state)
    {
        go_Loading.On = false;
        if (_state == 1) csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_GAMES);
        else if (_state != -1)
        {
            Label_ErrorCode.Object.Replay();
            Label_ErrorCode.Text = $"{SystemText(LoginFailedText)}\n{SystemText(ErrorCodeText)}{Languages.Colon}{_state}";
        }
        btn_AccessInfo();
    }

    [Agreed] public void OnGameObjcet_Hide(SceneObject _go) => _go.On = false;

    public void btn_win_Logout_Open() => go_Win_Logout.On = true;

    public void btn_win_Logout_Close() => go_Win_Logout.On = false;
}
