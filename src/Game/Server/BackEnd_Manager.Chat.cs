using System.Text.Json;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The public chat: the channel that the player is in, its lines and who is there.</summary>
public sealed partial class BackEnd_Manager : IChatEvents
{
    const int FullChannel = 100, KeptLines = 40, TooFast = 429;

    public bool ChatState;
    public uint mPublicSessionId;
    [Agreed] public BackEnd_ChatItem? chatItem;
    public List<int> Chatting_Type = [];
    public List<string> Chatting_UserName = [], Chatting_UserChat = [], Chatting_UserList = [];
    public bool bChannelList, bJoint;
    public int ChatNum;
    public Delegate_Void_SetBool? event_JointChannelState;

    /// <summary>Why the service put the player out of the channel; the window shows it.</summary>
    public string ChatError = "";

    /// <summary>The last question for the channels got no list.</summary>
    public bool ChannelListFailed { get; private set; }

    IChatEvents? handlers;

    /// <summary>Tells a join that was called off while it was under way.</summary>
    int leaves;

    public void ChannelList_Update()
    {
        bChannelList = ChannelListFailed = false;
        Ask(Listing(s => s.GetChatChannels()), read =>
        {
            ChannelListFailed = !read.Success;
            if (!read.Success) return;
            sc_SaveData.Info_ChattingChanner = [.. read.Body.GetProperty("rows").EnumerateArray().Select(ReadChannel)];
            bChannelList = true;
        });
    }

    static ChattingChanner_Data ReadChannel(JsonElement channel)
    {
        string Text(string name) => channel.TryGetProperty(name, out JsonElement value) ? ServerRow.TextOf(value) : "";
        int Number(string name) => OthersText.Number(Text(name));
        return new ChattingChanner_Data
        {
            uuid = Text("uuid"),
            alias = Text("alias"),
            registrationDate = Text("registrationDate"),
            serverHostName = Text("serverHostName"),
            serverPort = Number("serverPort"),
            joinedUserCount = Number("joinedUserCount"),
            maxUserCount = Number("maxUserCount")
        };
    }

    public bool GetChannelList() => bChannelList;

    /// <summary>The first channel with room. The event gets false when there is none.</summary>
    public void JoinChannel(Delegate_Void_SetBool _event)
    {
        int free = Array.FindIndex(sc_SaveData.Info_ChattingChanner, c => c.joinedUserCount < FullChannel);
        if (free < 0 || !JoinChannel(free, _event)) _event(false);
    }

    /// <summary>False when there is no such channel; else the event tells how it went.</summary>
    public bool JoinChannel(int _num, Delegate_Void_SetBool _event)
    {
        ChattingChanner_Data[] channels = sc_SaveData.Info_ChattingChanner;
        if (_num >= channels.Length) return false;
        event_JointChannelState = _event;
        (string host, int port, string uuid, int before) = (channels[_num].serverHostName, channels[_num].serverPort, channels[_num].uuid, leaves);
        AskSoon(s => s.JoinChat(host, (ushort)port, uuid), result =>
        {
            if (leaves != before) return;
            bJoint = result.Success;
            if (bJoint)
            {
                mPublicSessionId = service.OwnChatSession.Id;
                ChatHandlers();
            }
            else Engine.Log.Once($"the chat can't be joined: {result}");
            event_JointChannelState(bJoint);
        });
        return true;
    }

    public bool isJointChannel() => bJoint;

    public void LeaveChannel()
    {
        bJoint = false;
        leaves++;
        AskSoon(s => s.LeaveChat(), _ => { });
    }

    /// <summary>The line is shown when the service brings it back. Of one that it refuses, a notice tells why.</summary>
    public void SetChat(string _text, Action refused) => AskSoon(s => s.SendChat(_text), result =>
    {
        if (result.Success) return;
        Engine.Log.Info($"the line was not sent: {result}");
        AddChat(BackEnd_Chatting_View.CHATTYPE_Waring, "", StartText.Find(CodeOf(result) == TooFast ? "ChatTooFast" : "ChatNotSent"));
        refused();
    });

    /// <summary>Brings what has happened in the channel; the window asks for it each frame.</summary>
    public void PollChat()
    {
        if (handlers != null) service.PollChat(handlers);
    }

    /// <summary>Whoever was told before hears no more.</summary>
    public void ChatHandlers() => handlers = this;

    public void AddChat(int _type, string _nickName, string _text)
    {
        ListCount_Check();
        ChatNum++;
        Chatting_Type.Add(_type);
        Chatting_UserName.Add(_nickName);
        Chatting_UserChat.Add(_text);
    }

    public void ListCount_Check()
    {
        if (Chatting_Type.Count >= KeptLines) Chatting_Type.RemoveAt(0);
        if (Chatting_UserName.Count >= KeptLines) Chatting_UserName.RemoveAt(0);
        if (Chatting_UserChat.Count >= KeptLines) Chatting_UserChat.RemoveAt(0);
    }

    [Agreed]
    public void ChatState_Update() => Ask(s => s.GetChatStatus(), read =>
        ChatState = read.Success && new ServerRow(read.Body).Text("chatServer") == "y");

    void ClearChat()
    {
        Chatting_Type.Clear();
        Chatting_UserName.Clear();
        Chatting_UserChat.Clear();
        Chatting_UserList.Clear();
    }

    void IChatEvents.OnSessionList(IReadOnlyList<ChatSession> sessions)
    {
        ClearChat();
        foreach (ChatSession session in sessions) Chatting_UserList.Add(session.Nickname);
    }

    void IChatEvents.OnSessionJoined(string error, ChatSession session)
    {
        Engine.Log.Info("OnJoinChannel " + error);
        if (mPublicSessionId == 0) mPublicSessionId = service.OwnChatSession.Id;
        if (error != "")
        {
            ChatError = error;
            LeaveChannel();
        }
        else if (!Chatting_UserList.Contains(session.Nickname)) Chatting_UserList.Add(session.Nickname);
    }

    void IChatEvents.OnSessionLeft(string error, ChatSession session)
    {
        Engine.Log.Info("OnLeaveChannel " + error);
        if (OthersText.Number(error) == TokenExpired) EndSession();
        if (session.Id == mPublicSessionId)
        {
            ClearChat();
            // not 0 when the event tells of an earlier stay with the same number
            mPublicSessionId = service.OwnChatSession.Id;
            if (mPublicSessionId == 0) bJoint = false;
        }
        else Chatting_UserList.Remove(session.Nickname);
    }

    void IChatEvents.OnMessage(ChatSession sender, string text) =>
        AddChat(BackEnd_Chatting_View.CHATTYPE_UserChat, OthersText.Plain(sender.Nickname), OthersText.Plain(text));

    void IChatEvents.OnException(Exception exception) => Engine.Log.Error(exception, "chat");
}
