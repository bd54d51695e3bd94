using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public class CameraTests : WorldTest
{
    readonly NW_Camera camera;
    readonly SceneObject player;

    public CameraTests()
    {
        var rig = new SceneObject("rig");
        var mount = new SceneObject("mount", rig);
        camera = rig.Add<NW_Camera>();
        (camera.Tm, camera.tm_ShakeCamera, camera.tm_Camer) = (rig, mount, new SceneObject("eye", mount));
        player = new SceneObject("player");
        Manager.Instance.sc_Camera = camera;
        Manager.Instance.sc_Player = Sleeping(player);
        Manager.Instance.SetGamePlayActive(true);
        camera.Init(default);
    }

    /// <summary>A gunner who only stands somewhere.</summary>
    static UnitPlayer Sleeping(SceneObject o)
    {
        o.On = false;
        var unit = o.Add<UnitPlayer>();
        unit.Tm = o;
        return unit;
    }

    void Frames(float seconds, int perSecond = 60)
    {
        for (int i = 0; i < seconds * perSecond; i++) Loop.Frame(1f / perSecond);
    }

    [Fact]
    public void Rides_on_the_floor_and_a_little_of_the_jump()
    {
        player.Position = new(5, 3, 0);
        camera.CameraUpdate(2, 0);
        Frames(0.5f);
        Assert.Equal(5, camera.Tm.Position.X);
        Assert.InRange(camera.Tm.Position.Y, 1.3f, 1.6f);
        Frames(1.5f);
        Assert.Equal(3, camera.Tm.Position.Y, 0.001);
        player.Position = new(5, 4, 0);
        Frames(2);
        Assert.Equal(3.3f, camera.Tm.Position.Y, 0.001);
        player.Position = new(5, -9, 0);
        camera.CameraUpdate(0, 0);
        Frames(3);
        Assert.Equal(0, camera.Tm.Position.Y);
    }

    /// <summary>A lift takes him up two floors, and he falls back.</summary>
    [Fact]
    public void He_stays_in_the_picture_and_above_the_controls()
    {
        for (int frame = 0; frame < 240; frame++)
        {
            float y = frame < 180 ? Math.Min(frame * 0.025f, 3) : Math.Max(3 - (frame - 180) * 0.1f, 0);
            player.Position = new(0, y, 0);
            camera.CameraUpdate(Info.GetFloorNum(y), 0);
            Loop.Frame(1f / 60);
            Assert.InRange(y - camera.Tm.Position.Y, -0.3f, 0.9f);
        }
    }

    [Fact]
    public void Follows_alike_at_any_frame_rate()
    {
        var heights = new List<float>();
        foreach (int rate in new[] { 30, 60, 120 })
        {
            camera.Init(default);
            player.Position = new(0, 1, 0);
            Frames(0.2f, rate);
            heights.Add(camera.SmoothY);
        }
        Assert.Equal(heights[1], heights[0], 0.002);
        Assert.Equal(heights[1], heights[2], 0.002);
    }

    /// <summary>The thirteenth frame would pass it.</summary>
    [Theory]
    [InlineData(1, 0.96f)]
    [InlineData(0, 0)]
    public void An_offset_move_ends_with_the_last_frame_before_its_goal(float seconds, float way)
    {
        camera.OnCameraOffSet(2, 0.5f, seconds);
        for (int i = 0; i < 20; i++) Loop.Frame(0.08f);
        Assert.Equal(2 * way, camera.Tm.Position.X, 0.001);
        Assert.Equal(0.5f * way, camera.Tm.Position.Y, 0.001);
    }

    [Fact]
    public void A_shake_fades_in_real_time_and_only_gives_way_when_told()
    {
        Clock.Scale = 0.01f;
        camera.OnCameraShake(EnumList.CAMERASHAKE.strong, false);
        camera.OnCameraShake(EnumList.CAMERASHAKE.weak, false);
        Assert.Equal(0.1f, camera.fCameraShakeValue);
        Frames(0.1f);
        Assert.InRange(camera.tm_ShakeCamera.LocalPosition.Length(), 0.0001f, 0.1f);
        camera.OnCameraShake(EnumList.CAMERASHAKE.weak, true);
        Assert.Equal((0.02f, 0.3f), (camera.fCameraShakeValue, camera.fCameraShakeCurrentTime));
        Frames(0.4f);
        Assert.Equal(Vector3.Zero, camera.tm_ShakeCamera.LocalPosition);
    }

    [Fact]
    public void Glides_back_to_the_gunner()
    {
        player.Position = new(10, 0, 0);
        camera.SetCameraPos(new(20, 0, 0));
        camera.OnAttach(1);
        Frames(0.5f);
        Assert.InRange(camera.Tm.Position.X, 14, 16);
        Frames(0.6f);
        Assert.Equal(10, camera.Tm.Position.X);
    }

    [Fact]
    public void A_camera_takes_its_target_and_filter_anew_each_time_it_is_shown()
    {
        var o = new SceneObject("eye") { On = false };
        var eye = o.Add<Camera>();
        o.Add<Camera_RenderTex>();
        o.Add<ImageEffect_0>().CustomShader = "fringe";
        foreach (int width in new[] { 801, 1280 })
        {
            Window.Pretend(width, 720);
            o.On = true;
            Loop.Frame(0.02f);
            Assert.Equal((width / 2, 360, 1f), (eye.Target!.Width, eye.Target.Height, eye.Filter!.GetFloat("_Amount")));
            o.On = false;
            Assert.Null(eye.Filter);
        }
    }
}
