using System.Globalization;
using System.Text.Json;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// The public chat: the channel that the player is in, its lines and who is there.
public sealed partial class BackEnd_Manager : IChatEvents
{
    const int FullChannel = 100, KeptLines = 40;

    public bool ChatState;
    public uint mPublicSessionId;
    public BackEnd_ChatItem? chatItem;
    public List<int> Chatting_Type = [];
    public List<string> Chatting_UserName = [], Chatting_UserChat = [], Chatting_UserList = [];
    public bool bChannelList, bJoint;
    public int ChatNum;
    public Delegate_Void_SetBool? event_JointChannelState;

    /// Why the service put the player out of the channel; the window shows it.
    public string ChatError = "";

    IChatEvents? handlers;

    public void ChannelList_Update()
    {
        bChannelList = false;
        Ask(s => s.GetChatChannels(), read =>
        {
            if (!read.Success) return;
            sc_SaveData.Info_ChattingChanner = [.. read.Body.GetProperty("rows").EnumerateArray().Select(ReadChannel)];
            bChannelList = true;
        });
    }

    static ChattingChanner_Data ReadChannel(JsonElement channel)
    {
        string Text(string name) => channel.TryGetProperty(name, out JsonElement value) ? ServerRow.TextOf(value) : "";
        int Number(string name) => int.TryParse(Text(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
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

    /// The first channel with room. When all are full, nobody is called back.
    public void JoinChannel(Delegate_Void_SetBool _event)
    {
        ChattingChanner_Data[] channels = sc_SaveData.Info_ChattingChanner;
        if (channels.Length == 0)
        {
            _event(false);
            return;
        }
        int free = Array.FindIndex(channels, c => c.joinedUserCount < FullChannel);
        if (free >= 0) JoinChannel(free, _event);
    }

    public bool JoinChannel(int _num, Delegate_Void_SetBool _event)
    {
        ChattingChanner_Data[] channels = sc_SaveData.Info_ChattingChanner;
        if (_num >= channels.Length) return false;
        event_JointChannelState = _event;
        ChattingChanner_Data channel = channels[_num];
        ServiceResult result = service.JoinChat(channel.serverHostName, (ushort)channel.serverPort, channel.uuid);
        bJoint = result.Success;
        if (bJoint)
        {
            mPublicSessionId = service.OwnChatSession.Id;
            ChatHandlers();
        }
        else Engine.Log.Once($"the chat can't be joined: {result}");
        event_JointChannelState(bJoint);
        return bJoint;
    }

    public bool isJointChannel() => bJoint;

    public void LeaveChannel()
    {
        bJoint = false;
        service.LeaveChat();
    }

    /// The line is shown when the service brings it back. False when the service does not take it.
    public bool SetChat(string _text)
    {
        ServiceResult result = service.SendChat(_text);
        if (!result.Success) Engine.Log.Info($"the line was not sent: {result}");
        return result.Success;
    }

    /// Brings what has happened in the channel; the window asks for it each frame.
    public void PollChat()
    {
        if (handlers != null) service.PollChat(handlers);
    }

    /// Whoever was told before hears no more.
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
        if (session.Id == mPublicSessionId)
        {
            ClearChat();
            mPublicSessionId = 0;
        }
        else Chatting_UserList.Remove(session.Nickname);
    }

    void IChatEvents.OnMessage(ChatSession sender, string text) =>
        AddChat(BackEnd_Chatting_View.CHATTYPE_UserChat, ColorCode.Strip(sender.Nickname), ColorCode.Strip(text));

    void IChatEvents.OnException(Exception exception) => Engine.Log.Error(exception, "chat");
}
