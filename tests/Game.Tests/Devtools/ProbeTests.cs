using System.Diagnostics;
using System.Numerics;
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
        Assert.Equal(["Label Count : 2", "window / bad"], Said(() => window.Add<Editor_Check>()));
    }

    static List<string> Said(Action deed)
    {
        List<string> said = [];
        Log.Written = said.Add;
        try { deed(); }
        finally { Log.Written = null; }
        return said;
    }

    [Fact]
    public void The_timing_probe_logs_plain_seconds_at_each_showing()
    {
        var probe = new SceneObject("probe");
        var said = Said(() => probe.Add<TestMethod>().Object.Replay());
        Assert.Equal(2, said.Count);
        Assert.All(said, seconds => Assert.Matches(@"^\d+(\.\d+)?$", seconds));
    }

    [Fact]
    public void Counters_show_the_stage_s_seconds_and_the_kills_towards_the_next_find()
    {
        var seconds = new SceneObject("seconds").Add<TestLabel>();
        var kills = new SceneObject("kills").Add<Etc_ZombieDeathCount>();
        (seconds.Label_PlayTime, kills.Label_Fps) = (seconds.Object.Add<Label>(), kills.Object.Add<Label>());
        (Manager.bGamePlay, Manager.PlayTime, Manager.ZombieDeath_ItemDropNum) = (true, 4.2f, -3);
        Run(0.05f);
        Assert.Equal(("5", "-3"), (seconds.Label_PlayTime.Text, kills.Label_Fps.Text));
        (Manager.bGamePlay, Manager.ZombieDeath_ItemDropNum) = (false, 8);
        Run(0.05f);
        Assert.Equal("-3", kills.Label_Fps.Text);
    }

    [Theory, InlineData(3, 4), InlineData(-3, 4), InlineData(0, -5), InlineData(-5, 0)]
    public void A_pointer_turns_its_x_to_its_target(float x, float y)
    {
        var pointer = new SceneObject("pointer") { Position = new(1, 1, 0) }.Add<Test_Lookat>();
        pointer.tm_target = new("target") { Position = new(1 + x, 1 + y, 0) };
        Run(0.05f);
        Assert.True((pointer.Object.Right - new Vector3(x, y, 0) / 5).Length() < 0.001f, $"{pointer.Object.Right}");
    }

    [Fact]
    public void Camera_probes_leave_nothing_behind()
    {
        var probe = new SceneObject("camera").Add<Test_0>();
        var bloom = probe.Object.Add<TestBloom>();
        var (camera, first) = (probe.m_camera!, probe.m_shadowTexture);
        Run(0.05f);
        Assert.Equal((bloom.FilterMat, first), (camera.Filter, camera.Target));
        probe.Object.On = false;
        Assert.Null(camera.Filter);
        probe.Object.On = true;
        Assert.NotSame(first, camera.Target);
        Assert.Single(probe.Object.Components.OfType<Camera>());
    }

    [Fact]
    public void A_figure_is_held_in_the_pose_that_is_asked_for()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        var figure = new SceneObject("figure").Add<Figure>();
        figure.Body = "zombie_003";
        var hold = figure.Object.Add<Editor_AniPlay>();
        (hold.animator, hold.PlayAniName) = (figure.Object.Add<FigureAnimator>(), "attack01");
        var early = PoseAt(0.1f, 0.1f);
        Assert.NotEqual(early, PoseAt(0.5f, 0.1f));
        Assert.Equal(early, PoseAt(0.1f, 0.65f));

        Vector3 PoseAt(float part, float seconds)
        {
            hold.PlayTimePos = part;
            Run(seconds);
            return figure.Object.Find("Rig Neck")!.Position;
        }
    }

    [Fact]
    public void A_timer_measures_from_its_last_start()
    {
        var timer = new ElapsedTimer();
        timer.Start();
        Thread.Sleep(5);
        var around = Stopwatch.StartNew();
        timer.Start();
        Thread.Sleep(5);
        timer.Stop();
        Assert.InRange(timer.Duration, 0.004, around.Elapsed.TotalSeconds);
    }
}
