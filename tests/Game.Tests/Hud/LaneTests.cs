using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>Where the controls stand, with all of them there.</summary>
public sealed class LaneTests : DisplayTest
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void The_controls_lie_below_the_lane_and_above_the_warning_and_none_on_another(int width, int height)
    {
        Screen.Resize(width, height);
        var rig = Content.Template("templates/StageCamera")!.Copy(null).Get<NW_Camera>()!;
        rig.tm_Camer.On = true;
        rig.Enabled = false;
        var warning = Content.Template("windows/Parts/SaveWarning")!.Copy(Canvas).GetBelow<Sprite>()!;
        foreach (var button in Display.go_Btn_Array) button.On = true;
        Reach();
        Run(4);
        float feet = rig.tm_Camer.Get<Camera>()!.ToViewport(Vector3.Zero).Y * Interface.Height, strip = Place(warning.Object).Y + warning.Height / 2;

        for (int type = 0; type < Display.go_Btn_Move_Root.Length; type++)
            for (int row = 0; row < Display.go_Btn_Root.Length; row++)
            {
                foreach (var group in Display.go_Btn_Move_Root) group.On = group == Display.go_Btn_Move_Root[type];
                foreach (var group in Display.go_Btn_Root) group.On = group == Display.go_Btn_Root[row];
                Button[] controls = [.. Engine.World.All<Button>().Where(button => Place(button.Object).Y < Interface.Height / 2)];
                Assert.True(controls.Length >= 9);
                foreach (var one in controls)
                {
                    Assert.True(Place(one.Object).Y + one.Height / 2 < feet, $"{one.Object.Name} reaches into the lane");
                    foreach (var other in controls.Where(other => other != one))
                        Assert.True(Vector2.Distance(Place(one.Object), Place(other.Object)) >= (one.Width + other.Width) / 2,
                            $"{one.Object.Name} lies on {other.Object.Name}");
                }
                Assert.All(Engine.World.All<KeyHint>(), key =>
                    Assert.True(Place(key.Object).Y - 14 + (key.Object.GetAbove<Panel>() == Display.sc_KeyRow.Row ? KeyRow.OverWarning : 0) >= strip, $"the warning covers {key.Key}"));
            }
    }

    /// <summary>A scene has turned the picture up to a landmark.</summary>
    [Theory]
    [InlineData(1280, 720, false)]
    [InlineData(1280, 720, true)]
    [InlineData(1280, 800, true)]
    [InlineData(1024, 768, true)]
    [InlineData(2560, 1080, false)]
    [InlineData(2560, 1080, true)]
    public void The_floor_is_never_behind_the_controls(int width, int height, bool hands)
    {
        Screen.Resize(width, height);
        var rig = Content.Template("templates/StageCamera")!.Copy(null).Get<NW_Camera>()!;
        rig.tm_Camer.On = true;
        rig.PosOffSetY = 0.4f;
        if (hands) Reach();
        else Press(Actions.Climb.Key);
        Run(4);
        Assert.Equal((hands, 0.4f), (Display.sc_KeyRow.Hands, rig.PosOffSetY));
        float edge = rig.tm_Camer.Get<Camera>()!.ToViewport(new(0, -0.19f, 0)).Y * Interface.Height;
        var row = Display.sc_KeyRow;
        Sprite[] seen = hands ? [.. Engine.World.All<Button>().Where(button => button.Object.GetAbove<Panel>() == row.Controls)] : [row.RowPlate];
        float top = seen.Max(part => Place(part.Object).Y + part.Height / 2);
        Assert.True(top <= edge, $"the floor ends at {edge}, the controls at {top}");
    }

    [Fact]
    public void The_buttons_stand_as_their_keys_do()
    {
        foreach (var button in Display.go_Btn_Array) button.On = true;
        Key[] keys = [Actions.NextItem.Key, Actions.UseItem.Key, Actions.Companion.Key, InputAction.Named("Ladder").Key, Actions.LeftGun.Key, Actions.RightGun.Key, Actions.Hammer.Key];
        Assert.Equal(keys, Engine.World.All<KeyHint>().OrderBy(hint => Place(hint.Object).X).Select(hint => hint.Key).Where(keys.Contains));
    }

    /// <summary>In interface units, from the middle of the lower edge.</summary>
    Vector2 Place(SceneObject o) => Canvas.ToLocal(o.Position) is var at ? new(at.X, at.Y + Interface.Height / 2) : default;
}
