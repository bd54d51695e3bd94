using Nightward.Engine;

namespace Nightward.Game.Tests;

/// The options and the nickname, pressed like a player does.
public sealed class OptionTests : IDisposable
{
    readonly GameRun game = new();

    public OptionTests()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
        GameRun.Run(1);
        GameRun.Tap("btn_Options");
    }

    public void Dispose() => game.Dispose();

    static void Write(string name)
    {
        Input.Feed.Text(name);
        Loop.Frame(0.05f);
        GameRun.Tap("go_btn_Check");
        GameRun.Run(0.5f);
    }

    [Fact]
    public void Every_choice_counts_at_once()
    {
        GameRun.Tap("btn_GriphicLv");
        GameRun.Tap("img_btn_GriphicLv_Bg@3");
        GameRun.Tap("go_Ctl");
        GameRun.Tap("Ctl@0");
        GameRun.Tap("go_Alarm");
        Assert.Equal((3, 1, 0), (csKey.GetInt(csKey.PP_GRIPHICLV), csKey.GetInt(csKey.PP_CTL), csKey.GetInt(csKey.PP_NOTIFICATION)));
        Assert.Equal(1, Manager.Instance.Ctl_Num);

        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("tm_Logout");
        GameRun.Tap("btn_Yes");
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId"), 20, "the login page");
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void A_nickname_is_the_players_once_he_has_said_yes()
    {
        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("go_SetNickname");
        Write("a");
        Assert.Null(Widgets.FindShown("btn_No"));
        Write("[f]");
        Assert.Null(Widgets.FindShown("btn_No"));
        Manager.Instance.sc_Menu!.sc_Nickname_View!.Input_Name.Text = " Owl ";
        Input.Feed.KeyDown(Key.Enter);
        GameRun.Until(() => Widgets.FindShown("btn_No"), 2, "the question");
        Input.Feed.KeyUp(Key.Enter);
        GameRun.Back();
        GameRun.Run(0.5f);
        Assert.Equal((20, 0), (BackEnd_Manager.Instance.Nickname.Length, Data_Manager.Instance.SecretData.NicknameActive));

        GameRun.Tap("go_btn_Check");
        GameRun.Tap("btn_Yes");
        GameRun.Tap("btn_AccessInfo");
        Assert.Equal("Owl", BackEnd_Manager.Instance.Nickname);
        Assert.Null(Widgets.FindShown("go_SetNickname"));
    }
}
