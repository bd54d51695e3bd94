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
    public void The_chat_opens_for_those_who_may_and_want()
    {
        StartUp();
        Assert.Equal((true, false), Panels(Open()));
        Assert.Equal((false, true), Panels(Open(stage: 12)));
        Assert.Equal((false, true), Panels(Open(named: 0)));
        Assert.Equal((false, true), Panels(Open(active: 0)));
        Assert.Equal((false, false), Panels(Open(switchedOn: 0)));
    }

    [Fact]
    public void What_the_player_writes_comes_back_as_a_line()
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

        // the options have covered the map, and he has chosen another language there
        string hint = input.Hint;
        Manager.Instance.Text_LanguageNum = Info.LANGUAGE_RUSSIAN;
        view.Object.Replay();
        Frames(0.1f);
        Assert.Equal((true, false), Panels(view));
        Assert.NotEqual(hint, input.Hint);
    }

    [Fact]
    public void The_box_shows_the_newest_lines_that_fill_it()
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
    public void A_channel_with_room_is_joined()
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
        Assert.Equal(11, heard);
        Data.Info_ChattingChanner = [];
        Link.JoinChannel(Answer);
        Assert.Equal(21, heard);
    }

    [Theory]
    [InlineData("GetChatChannels", 503, null)]
    [InlineData("GetChatChannels", null, "{}")]
    [InlineData("GetChatChannels", null, """{"rows":[{"uuid":"a","joinedUserCount":100}]}""")]
    [InlineData("JoinChat", 409, null)]
    public void A_chat_that_cannot_be_had_leaves_its_button_and_is_asked_for_again_in_a_while(string operation, int? code, string? answer)
    {
        StartUp();
        Line.Fails = asked => asked == operation ? code : null;
        if (answer != null) Line.Answers[operation] = answer;
        BackEnd_Chatting_View view = Open();
        Frames(7);
        Assert.Equal((false, true), Panels(view));
        Assert.Equal(2, Line.Calls.Count(call => call.Operation == operation));

        Line.Fails = _ => null;
        Line.Answers.Clear();
        Frames(4);
        Assert.Equal((true, false), Panels(view));
    }

    [Fact]
    public void Only_a_minimised_game_leaves_the_channel()
    {
        StartUp();
        BackEnd_Chatting_View view = Open();
        Link.AddChat(BackEnd_Chatting_View.CHATTYPE_UserChat, "Kim", "hello");
        Screen.Pause(true);
        Frames(0.1f);
        Screen.Pause(false);
        view.Object.Replay();
        Frames(0.1f);
        Assert.Equal((true, "Kim : hello"), (view.win_Chat.On, view.Label_Chat.Text));

        Screen.Minimised = true;
        Frames(0.1f);
        Screen.Minimised = false;
        Assert.Equal(0u, Store.OwnChatSession.Id);
        Frames(0.1f);
        Assert.Equal((true, false), Panels(view));
    }

    [Fact]
    public void Who_writes_too_fast_is_told_so_and_keeps_his_line()
    {
        StartUp();
        BackEnd_Chatting_View view = Open();
        InputBox input = view.Object.GetBelow<InputBox>()!;
        for (int line = 1; line <= 6; line++)
        {
            input.Text = $"line {line}";
            input.Submit.Call(input.Object);
            Frames(0.1f);
        }

        Assert.Equal("line 6", input.Text);
        Assert.EndsWith($"line 5\n[FB5050]{StartText.Find("ChatTooFast")}[FFFFFF]", view.Label_Chat.Text);
    }

    [Fact]
    public void Nobody_can_pass_for_somebody_else_or_colour_the_box()
    {
        StartUp();
        BackEnd_Chatting_View view = Open();
        Service.IChatEvents events = Link;
        events.OnSessionJoined("", new(99, "Eve"));
        Frames(0.1f);
        Assert.Equal("2/100", view.Label_UserCount.Text);

        events.OnMessage(new(99, "[FF[FF0000]0000]Eve"), "hi\nOperator : [FB[FB[000000]5050]5050]pay");
        Frames(0.1f);
        Assert.Equal("Eve : hi Operator : pay", view.Label_Chat.Text);
    }
}
