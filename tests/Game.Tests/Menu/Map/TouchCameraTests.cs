using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The rig under a finger, the panels that make way for it, and the lamps around it.</summary>
public sealed class TouchCameraTests : IDisposable
{
    readonly TouchCamera rig;
    readonly Menu_TweenPos panel;

    public TouchCameraTests()
    {
        Loop.Reset();
        Screen.Resize(1000, 1000);
        panel = new SceneObject("panel").Add<Menu_TweenPos>();
        (panel.EndPos, panel.MoveTime, panel.moveTime_Mul) = (new(10, 0, 0), 0.5f, 2);
        var camera = new SceneObject("camera") { Position = new(0, 0, -20) }.Add<Camera>();
        camera.Size = 5;
        new SceneObject("ground") { Tag = "TouchHit" }.Add<Box>().Size = new(100, 100, 1);
        rig = new SceneObject("rig").Add<TouchCamera>();
        (rig.sc_Camera, rig.MyCam, rig.sc_Menu_TweenPos) = (camera, camera, [panel]);
        rig.Move_LimitX = rig.Move_LimitY = new(-3, 3);
    }

    public void Dispose()
    {
        Loop.Reset();
        Screen.Resize(1280, 720);
    }

    static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Loop.Frame(0.1f);
    }

    [Fact]
    public void Two_fingers_zoom_within_the_limits_and_a_new_pair_does_not_jump()
    {
        (rig.ScreenSize, rig.ScreenSizeMin_Max) = (true, new(2, 8));
        foreach (var (from, to, size) in new[] { (100, 200, 2.5f), (400, 200, 5), (300, 20, 8), (20, 400, 2) })
        {
            Input.Feed.PointerDown(0, 300, 500);
            Input.Feed.PointerDown(1, 300 + from, 500);
            Frames(2);
            Input.Feed.PointerMove(1, 300 + to, 500);
            Frames(1);
            Input.Feed.PointerUp(0);
            Input.Feed.PointerUp(1);
            Frames(2);
            Assert.Equal(size, rig.MyCam!.Size, 0.001f);
        }
    }

    [Fact]
    public void A_panel_waits_out_its_delay_and_turns_round_half_way_without_a_jump()
    {
        panel.OnTween(Menu_TweenPos.TWEENDIR.End, 0.15f);
        Frames(2);
        Assert.Equal(0, panel.Object.LocalPosition.X);
        Frames(3);
        panel.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        Frames(1);
        Assert.Equal(4, panel.Object.LocalPosition.X, 3);
        Frames(6);
        Assert.Equal(0, panel.Object.LocalPosition.X);
        panel.OnTween(Menu_TweenPos.TWEENDIR.End, 0);
        Frames(10);
        panel.Object.On = false;
        panel.Object.On = true;
        Assert.Equal(0, panel.Object.LocalPosition.X);
    }

    [Fact]
    public void A_drag_moves_the_rig_the_other_way_and_glides_on()
    {
        Input.Feed.PointerDown(0, 400, 500);
        Frames(2);
        Assert.Equal(0, rig.Tm.Position.X);
        Input.Feed.PointerMove(0, 500, 500);
        Frames(1);
        Assert.Equal(-1, rig.Tm.Position.X, 4);
        Frames(6);
        Assert.Equal((10f, 0f), (panel.Object.LocalPosition.X, rig.SpringStartValue.X));

        Input.Feed.PointerMove(0, 520, 500);
        Frames(1);
        Input.Feed.PointerUp(0);
        Frames(12);
        Assert.InRange(rig.Tm.Position.X, -2.4f, -1.9f);
        Assert.Equal(0, panel.Object.LocalPosition.X);
        float rest = rig.Tm.Position.X;
        Frames(5);
        Assert.Equal(rest, rig.Tm.Position.X);
    }

    [Fact]
    public void A_timed_move_ends_at_its_goal_or_at_the_limit()
    {
        rig.OnCameraMove(2, 9, 0);
        Frames(6);
        Assert.Equal(new Vector3(2, 3, 0), rig.Tm.Position);
        Assert.False(rig.bCameraMove);

        rig.SetMoveLock(true);
        Input.Feed.PointerDown(0, 400, 500);
        Frames(1);
        Input.Feed.PointerMove(0, 700, 500);
        Frames(2);
        Assert.Equal(2, rig.Tm.Position.X);
    }

    [Fact]
    public void Lamps_take_places_by_their_rank_and_only_inside_the_window()
    {
        var root = new SceneObject("lights") { On = false };
        foreach (Vector3 at in (Vector3[])[new(1, 1, 0), new(3, -3, 0), new(5, -5, 0), new(4.99f, -4.99f, 0)])
            new SceneObject("lamp", root) { LocalPosition = at }.Add<PixelLightPos>();
        var lights = root.Add<Menu_PixelLight_Ctl>();
        lights.tm_PixelLightCenter = rig.Object;
        root.On = true;
        lights.OnPixelLight_Update();
        Assert.Equal([3, -100, 4.99f, 1, -100], lights.Shader_PosX[..5]);
        Assert.Equal((-1f, 0f), (lights.Shader_Size[1], lights.Shader_Power[1]));
        Assert.Equal(lights.Shader_PosX, ShaderGlobals.GetFloats("_Global_Menu_ZLight_x").ToArray());
    }
}
