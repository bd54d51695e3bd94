using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class ChatTests : LinkTest
{
    BackEnd_Chatting_View Open(int stage = 13, int named = 1, int active = 1, int switchedOn = 1)
    {
        Data.Info_Active_Data[0] = switchedOn;
        Data.stagemaxnum[0] = stage;
        Data.SecretData.NicknameActive = named;
        csKey.SetInt(csKey.PP_CHATTING_ACTIVE, active);
        var view = Scenes.Add("windows/Chatting_View").Get<BackEnd_Chatting_View>()!;
        Frames(0.1f);
        return view;
    }

    static (bool Chat, bool Lock) Panels(BackEnd_Chatting_View view) => (view.win_Chat.On, view.win_Lock.On);

    [Fact]
    public void TheChatOpensForThoseWhoMayAndWant()
    {
        StartUp();
        Assert.Equal((true, false), Panels(Open()));
        Assert.Equal((false, true), Panels(Open(stage: 12)));
        Assert.Equal((false, true), Panels(Open(named: 0)));
        Assert.Equal((false, true), Panels(Open(active: 0)));
        Assert.Equal((false, false), Panels(Open(switchedOn: 0)));
    }

    [Fact]
    public void WhatThePlayerWritesComesBackAsALine()
    {
        StartUp();
        Link.SetMyNickname_Update("Kim", _ => { });
        BackEnd_Chatting_View view = Open();
        Assert.Equal("1/100", view.Label_UserCount.Text);
        InputBox input = view.Object.GetBelow<InputBox>()!;
        input.Text = "[FF0000][FFFFFF]";
        input.Submit.Call(input.Object);
        input.Text = "[FF0000]hello";
        input.Submit.Call(input.Object);
        Frames(0.1f);

        Assert.Equal("Kim : hello", view.Label_Chat.Text);
        Assert.Equal("1/100", view.Label_UserCount.Text);
        Assert.Equal("", input.Text);

        Link.AddChat(BackEnd_Chatting_View.CHATTYPE_Waring, "", "be kind");
        Frames(0.1f);
        Assert.Equal("Kim : hello\n[FB5050]be kind[FFFFFF]", view.Label_Chat.Text);

        view.Close();
        Frames(0.1f);
        Assert.Equal((false, true), Panels(view));
        Assert.False(Link.isJointChannel());
        Assert.Equal(0, csKey.GetInt(csKey.PP_CHATTING_ACTIVE));
        view.Open();
        Frames(0.1f);
        Assert.Equal((true, false), Panels(view));
    }

    [Fact]
    public void TheBoxShowsTheNewestLinesThatFillIt()
    {
        StartUp();
        BackEnd_Chatting_View view = Open();
        view.Label_Chat.Text = "x";
        float line = view.Label_Chat.Height;
        view.TextBox_Height = (int)(3.5f * line);
        for (int i = 0; i < 60; i++) Link.AddChat(BackEnd_Chatting_View.CHATTYPE_UserChat, "Kim", $"line {i}");
        Frames(0.1f);

        Assert.Equal("Kim : line 56\nKim : line 57\nKim : line 58\nKim : line 59", view.Label_Chat.Text);
        Assert.Equal(40, Link.Chatting_UserChat.Count);
    }

    [Fact]
    public void AChannelWithRoomIsJoined()
    {
        StartUp();
        ChattingChanner_Data Channel(string id, int players) => new() { uuid = id, serverHostName = "host", serverPort = 7000, joinedUserCount = players };
        int heard = 0;
        void Answer(bool joined) => heard += joined ? 1 : 10;
        Line.Answers["JoinChat"] = "{}";

        Data.Info_ChattingChanner = [Channel("a", 100), Channel("b", 99), Channel("c", 20)];
        Link.JoinChannel(Answer);
        Assert.Equal("b", Line.Calls.Last(c => c.Operation == "JoinChat").Arguments[2]);
        Data.Info_ChattingChanner = [Channel("a", 100)];
        Link.JoinChannel(Answer);
        Assert.Equal(1, heard);
        Data.Info_ChattingChanner = [];
        Link.JoinChannel(Answer);
        Assert.Equal(11, heard);
    }
}
