using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>Parts that place and stretch pieces of the interface by the shape of the window.</summary>
public sealed class ScreenFitTests : DisplayTest
{
    Camera Eye => Manager.go_Camera[1];

    [Theory]
    [InlineData(1920, 1080, 0, 0, 1)]
    [InlineData(1024, 768, 1, 1, 1)]
    [InlineData(2340, 1080, 0, 0.02f, 0.82f)]
    [InlineData(2340, 1080, 1, 0.98f, 0.82f)]
    [InlineData(2340, 1080, 0.5f, 0.5f, 0.82f)]
    public void They_follow_a_window_that_changes_its_shape(int width, int height, float authored, float x, float scale)
    {
        SceneObject corner, band;
        using (Engine.World.Build())
        {
            var place = (corner = new("corner")).Add<ui_WidgetPos>();
            (place.Cam, place.Pos, place.ScreenSizeActive) = (Eye, new(authored, 0.25f), true);
            (band = new("band")).Add<ui_WidgetScreenScale>().Type = ui_WidgetScreenScale.TYPE.Y;
        }
        Frames(1);
        Screen.Resize(width, height);
        Frames(1);
        Vector3 seen = Eye.ToViewport(corner.Position);
        Assert.True(Vector2.Distance(new(x, 0.25f), new(seen.X, seen.Y)) < 0.001f, $"{seen}");
        Assert.Equal(scale, corner.LocalScale.X, 0.005f);
        Assert.Equal(new((float)width / height, 1, 1), band.LocalScale);
    }

    [Fact]
    public void What_leaves_the_picture_is_hidden_until_it_is_back()
    {
        ui_WidgetPos_PosOut_Hide watch;
        using (Engine.World.Build())
        {
            watch = new SceneObject("watch").Add<ui_WidgetPos_PosOut_Hide>();
            (watch.Cam, watch.go_Target) = (Eye, new("sign", watch.Object));
        }
        foreach (var (x, y, shown) in new[] { (1, 1, true), (1.01f, 0.5f, false), (0, 0, true), (0.5f, -0.01f, false), (0.5f, 0.5f, true) })
        {
            watch.Object.Position = Eye.FromViewport(new(x, y, 0));
            Frames(1);
            Assert.Equal((x, y, shown), (x, y, watch.go_Target.On));
        }
    }
}
