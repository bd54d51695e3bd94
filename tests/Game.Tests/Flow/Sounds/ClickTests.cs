using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class ClickTests : MenuTest
{
    /// <summary>Some windows sound by themselves, some twice, and the options hardly ever.</summary>
    [Fact]
    public void Every_button_is_heard_once()
    {
        foreach (string button in (string[])["btn_Options", "btn_GriphicLv", "btn_AccessInfo", "btn_Close", "btn_Mailbox", "btn_Close", "btn_Calendar"])
            Assert.Equal((button, 1), (button, Clicks(() => Press(button))));
        Assert.Equal(1, Clicks(GameRun.Back));
        // another sound is enough
        Press("btn_Mailbox");
        Assert.Equal(0, Clicks(() => Press("btn_Select")));
    }

    [Fact]
    public void Switched_off_no_button_is_heard()
    {
        Press("btn_Options");
        Assert.Equal((0, 0, 1), (Clicks(() => Press("go_btn_Sound")), Clicks(() => Press("btn_AccessInfo")), Clicks(() => Press("go_btn_Sound"))));
    }

    static int Clicks(Action press)
    {
        Audio.Recent.Clear();
        press();
        return Audio.Recent.Times(nameof(Sound.SOUNDMENU.Btn_Samll));
    }
}
