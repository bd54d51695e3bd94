using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// The menu's chat window: closed, waiting for a channel, or open with the newest lines.
public sealed class BackEnd_Chatting_View : Component
{
    public const int CHATTYPE_None = 0, CHATTYPE_UserChat = 1, CHATTYPE_Waring = 2;

    /// The stage that must be reached before the chat opens.
    public static int LockLv = 13;

    public SceneObject win_Chat = null!, win_Lock = null!, go_Warning_Lv = null!, win_Error = null!;
    public Label Label_Chat = null!, Label_UserCount = null!, Label_Error = null!;

    /// What the shown lines fill, in interface units.
    public int TextBox_Height = 100;
    public int ViewChatNum;
    public bool bInit, bJoint;

    readonly StringBuilder text = new();
    bool waits, resumes;

    static BackEnd_Manager Link => BackEnd_Manager.Instance;

    public float lineHeight => Label_Chat ? Label_Chat.Size : 20;

    public override void Shown()
    {
        Screen.PauseChanged += PauseChanged;
        bInit = waits = resumes = false;
        go_Warning_Lv.On = win_Lock.On = win_Chat.On = win_Error.On = false;
        if (Data_Manager.Instance.Info_Active_Data is not [not 0, ..]) return;
        bool open = Manager.Instance.GetMaxStageNum(0) >= LockLv && Data_Manager.Instance.SecretData.NicknameActive == 1
            && csKey.GetInt(csKey.PP_CHATTING_ACTIVE) == 1;
        if (open) Init();
        else win_Lock.On = true;
    }

    public override void Hidden() => Screen.PauseChanged -= PauseChanged;

    public void Init()
    {
        bInit = bJoint = false;
        waits = true;
        Link.ChannelList_Update();
    }

    public void Open() => Init();

    /// The menu knows what the player still lacks.
    public void btn_Open()
    {
        if (Manager.Instance.sc_Menu) Manager.Instance.sc_Menu.btn_Chatting_Open();
    }

    public void Close()
    {
        bInit = waits = false;
        win_Lock.On = true;
        win_Chat.On = false;
        Link.LeaveChannel();
        csKey.SetInt(csKey.PP_CHATTING_ACTIVE, 0);
    }

    public override void Step()
    {
        BackEnd_Manager link = Link;
        if (bInit)
        {
            link.PollChat();
            if (!link.isJointChannel()) PutOut();
            else if (ViewChatNum != link.ChatNum) View_Chat_Update();
            return;
        }
        if (!waits || !link.GetChannelList()) return;
        if (!bJoint)
        {
            bJoint = true;
            link.JoinChannel(EventState_JoinChannel);
        }
        bool joined = link.isJointChannel();
        win_Chat.On = joined;
        win_Lock.On = !joined;
        if (!joined) return;
        bInit = true;
        link.PollChat();   // who is there comes with the join
        View_Chat_Update();
    }

    void PutOut()
    {
        bInit = waits = false;
        win_Lock.On = true;
        win_Chat.On = false;
        if (Link.ChatError == "") return;
        Label_Error.Text = Link.ChatError;
        Link.ChatError = "";
        win_Error.On = true;
    }

    public void btn_Error_Close() => win_Error.On = false;

    public void btn_Warning_Close() => go_Warning_Lv.On = false;

    /// A player who looks elsewhere leaves the channel, and is back in it when he returns.
    void PauseChanged()
    {
        if (Screen.Paused && bInit)
        {
            bInit = false;
            resumes = true;
            win_Chat.On = win_Lock.On = false;
            Link.LeaveChannel();
        }
        else if (!Screen.Paused && resumes)
        {
            resumes = false;
            Init();
        }
    }

    public void EventState_JoinChannel(bool _state) => bJoint = _state;

    public void View_Chat_Update()
    {
        ViewChatNum = Link.ChatNum;
        Label_UserCount.Text = $"{Link.Chatting_UserList.Count}/100";
        Chatting_Update();
    }

    /// The newest lines that fill the box, and the one that goes past it.
    public void Chatting_Update()
    {
        int count = Link.Chatting_Type.Count, first = count;
        text.Clear();
        while (first > 0)
        {
            if (text.Length > 0) text.Append('\n');
            Append(--first, false);
            Label_Chat.Text = text.ToString();
            if (Label_Chat.Height > TextBox_Height) break;
        }
        text.Clear();
        for (int line = first; line < count; line++)
        {
            if (line > first) text.Append('\n');
            Append(line, true);
        }
        Label_Chat.Text = text.ToString();
    }

    void Append(int line, bool coloured)
    {
        string chat = Link.Chatting_UserChat[line];
        switch (Link.Chatting_Type[line])
        {
            case CHATTYPE_UserChat: text.Append(Link.Chatting_UserName[line]).Append(" : ").Append(chat); break;
            case CHATTYPE_Waring when coloured: text.Append("[FB5050]").Append(chat).Append("[FFFFFF]"); break;
            case CHATTYPE_Waring: text.Append(chat); break;
        }
    }
}
