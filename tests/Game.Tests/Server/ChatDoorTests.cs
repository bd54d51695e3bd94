namespace Nightward.Game.Tests;

public class ChatDoorTests : MenuTest
{
    static BackEnd_Chatting_View Knock()
    {
        Data.Info_Active_Data[0] = 1;
        csKey.SetInt(csKey.PP_CHATTING_ACTIVE, 0);
        var chat = Menu.sc_Chatting_View!;
        chat.Object.Replay();
        GameRun.Run(0.2f);
        chat.btn_Open();
        GameRun.Run(0.2f);
        return chat;
    }

    /// <summary>First the way, then a name; who has both is let in.</summary>
    [Fact]
    public void The_map_tells_what_is_missing_for_the_chat()
    {
        Reach(BackEnd_Chatting_View.LockLv - 1);
        var chat = Knock();
        Assert.Equal((true, false, false), (chat.go_Warning_Lv.On, Menu.sc_Nickname_View!.Object.Active, chat.win_Chat.On));
        Reach(BackEnd_Chatting_View.LockLv);
        chat = Knock();
        Assert.Equal((false, true, false), (chat.go_Warning_Lv.On, Menu.sc_Nickname_View!.Object.Active, chat.win_Chat.On));
        Menu.btn_Nickname_View_Close();
        Data.SecretData.NicknameActive = 1;
        chat = Knock();
        Assert.Equal((false, true), (chat.go_Warning_Lv.On, chat.win_Chat.On));
    }
}
