using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class ProbeTests : FlowTest
{
    [Fact]
    public void The_frame_rate_settles_whatever_the_game_s_speed()
    {
        var fps = new SceneObject("fps").Add<Etc_Fps>();
        fps.Label_Fps = fps.Object.Add<Label>();
        Clock.Scale = 0.1f;
        Run(0.05f);
        Assert.InRange(int.Parse(fps.Label_Fps.Text), 200, 201);
        Run(2);
        Assert.Equal("21", fps.Label_Fps.Text);
    }

    [Fact]
    public void Labels_that_no_font_can_show_are_named()
    {
        var window = new SceneObject("window");
        new SceneObject("good", window).Add<Label>().Text = "Night\nward";
        new SceneObject("bad", window).Add<Label>().Text = "\U0010FFFD";
        List<string> said = [];
        Log.Written = said.Add;
        try { window.Add<Editor_Check>(); }
        finally { Log.Written = null; }
        Assert.Equal(["Label Count : 2", "window / bad"], said);
    }
}
