using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The menu's chat window: closed, waiting for a channel, or open with the newest lines.</summary>
public sealed class BackEnd_Chatting_View : Component
{
    [Agreed] public const int CHATTYPE_None = 0, CHATTYPE_UserChat = 1, CHATTYPE_Waring = 2;

    const float RetrySeconds = 5;

    /// <summary>The stage that must be reached before the chat opens.</summary>
    public static int LockLv = 13;

    public SceneObject win_Chat = null!, win_Lock = null!, go_Warning_Lv = null!, win_Error = null!;
    public Label Label_Chat = null!, Label_UserCount = null!, Label_Error = null!;

    /// <summary>What the shown lines fill, in interface units.</summary>
    public int TextBox_Height = 100;
    public int ViewChatNum;
    public bool bInit, bJoint;

    readonly StringBuilder text = new();
    bool waits, resumes;
    /// <summary>The player has opened it, and is about to write.</summary>
    bool isAsked;
    int shownUsers;

    /// <summary>When a chat that the player wants, and has not got, is asked for again. In real time.</summary>
    double? retryAt;

    static BackEnd_Manager Link => BackEnd_Manager.Instance;

    [Agreed] public float lineHeight => Label_Chat ? Label_Chat.Size : 20;

    public override void Shown()
    {
        bInit = waits = resumes = false;
        retryAt = null;
        go_Warning_Lv.On = win_Lock.On = win_Chat.On = win_Error.On = false;
        if (Data_Manager.Instance.Info_Active_Data is not [not 0, ..]) return;
        bool open = Manager.Instance.GetMaxStageNum(0) >= LockLv && Data_Manager.Instance.SecretData.NicknameActive == 1
            && csKey.GetInt(csKey.PP_CHATTING_ACTIVE) == 1;
        // who opened it by hand is still in the channel when another window has gone
        if (open || bJoint && Link.isJointChannel()) Init();
        else win_Lock.On = true;
    }

    /// <summary>A join may still be under way when the menu goes.</summary>
    public override void Destroyed()
    {
        if (bJoint && BackEnd_Manager.Living is { } link) link.LeaveChannel();
    }

    public void Init()
    {
        ShowClosed();
        waits = true;
        // who comes back from another window is still in the channel, and keeps its lines
        bJoint = Link.isJointChannel();
        if (!bJoint) Link.ChannelList_Update();
    }

    public void Open()
    {
        Init();
        isAsked = true;
    }

    /// <summary>The menu knows what the player still lacks.</summary>
    public void btn_Open()
    {
        if (Manager.Instance.sc_Menu) Manager.Instance.sc_Menu.btn_Chatting_Open();
    }

    public void Close()
    {
        ShowClosed();
        Link.LeaveChannel();
        csKey.SetInt(csKey.PP_CHATTING_ACTIVE, 0);
    }

    public override void Step()
    {
        if (Screen.Minimised) LeaveMeanwhile();
        else if (resumes || Clock.RealTime >= retryAt) Init();
        else if (waits) run_Join(Link);
        if (!bInit) return;
        Link.PollChat();
        if (!Link.isJointChannel()) PutOut();
        else if (ViewChatNum != Link.ChatNum || shownUsers != Link.Chatting_UserList.Count) View_Chat_Update();
    }

    void run_Join(BackEnd_Manager link)
    {
        if (!bJoint && link.GetChannelList())
        {
            bJoint = true;
            link.JoinChannel(EventState_JoinChannel);
        }
        else if (!bJoint && link.ChannelListFailed) TryLater();
        if (!link.isJointChannel()) return;
        (bInit, waits) = (true, false);
        (win_Chat.On, win_Lock.On) = (true, false);
        if (isAsked) InputBox.Write(win_Chat.GetBelow<InputBox>());
        isAsked = false;
        View_Chat_Update();
    }

    void ShowClosed()
    {
        bInit = waits = resumes = isAsked = false;
        retryAt = null;
        (win_Chat.On, win_Lock.On) = (false, true);
    }

    void TryLater()
    {
        ShowClosed();
        retryAt = Clock.RealTime + RetrySeconds;
    }

    /// <summary>A connection that was lost is tried again; a service that gives a reason has its way.</summary>
    void PutOut()
    {
        if (Link.ChatError == "")
        {
            TryLater();
            return;
        }
        ShowClosed();
        Label_Error.Text = OthersText.Plain(Link.ChatError);
        Link.ChatError = "";
        win_Error.On = true;
    }

    /// <summary>A player who puts the game away leaves the channel, and is back in it when he returns.</summary>
    void LeaveMeanwhile()
    {
        if (!bInit && !waits) return;
        ShowClosed();
        resumes = true;
        Link.LeaveChannel();
    }

    public void btn_Error_Close() => win_Error.On = false;

    public void btn_Warning_Close() => go_Warning_Lv.On = false;

    public void EventState_JoinChannel(bool _state)
    {
        bJoint = _state;
        if (this && waits && !_state) TryLater();
    }

    public void View_Chat_Update()
    {
        ViewChatNum = Link.ChatNum;
        shownUsers = Link.Chatting_UserList.Count;
        Label_UserCount.Text = $"{shownUsers}/100";
        Chatting_Update();
    }

    /// <summary>The newest lines that fill the box, and the one that goes past it.</summary>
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
            case CHATTYPE_UserChat: text.Append(Link.Chatting_UserName[line]).Append(Languages.Colon).Append(chat); break;
            case CHATTYPE_Waring when coloured: text.Append("[FB5050]").Append(chat).Append("[FFFFFF]"); break;
            case CHATTYPE_Waring: text.Append(chat); break;
        }
    }
}
