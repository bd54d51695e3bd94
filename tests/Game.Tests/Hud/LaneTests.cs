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
        Frames(60);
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
                Assert.All(Engine.World.All<KeyHint>(), key => Assert.True(Place(key.Object).Y - 14 >= strip, $"the warning covers {key.Key}"));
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

    [Theory]
    [InlineData(2.7f, 1.4f)]
    [InlineData(-3, 0.2f)]
    public void The_name_of_a_boss_at_the_edge_stays_in_sight_and_off_the_displays(float x, float y)
    {
        var name = Content.Template("templates/BossName")!.Copy(null).Get<BossName>()!;
        name.Init(new SceneObject("boss") { Position = new(x, y, 0) }, 0, new(0, 0.2f, 0));
        Run(1);
        float strip = Place(Display.go_btn_Pause).Y - 22;
        float unit = 2 * Manager.go_Camera[0].Size / Interface.Height;
        foreach (var letter in name.tm_MeshUi_BossText)
        {
            Vector2 at = new Vector2(letter.Position.X, letter.Position.Y) / unit + new Vector2(0, Interface.Height / 2);
            Assert.True(MathF.Abs(at.X) < Interface.Width / 2 - 40 && at.Y < strip - 20, $"{letter.Name} at {at}");
        }
    }

    [Theory, InlineData(1.2f), InlineData(-1.2f)]
    public void The_name_of_a_boss_who_enters_stands_where_there_is_room_beside_him(float side)
    {
        var name = Content.Template("templates/BossName")!.Copy(null).Get<BossName>()!;
        Vector3 middle = Manager.go_Camera[0].Object.Position with { Y = 0, Z = 0 };
        var boss = new SceneObject("boss") { Position = middle + new Vector3(side, 0, 0) };
        name.Init(boss, 0, default);
        Run(1.5f);
        Assert.All(name.tm_MeshUi_BossText, letter => Assert.InRange((boss.Position.X - letter.Position.X) * MathF.Sign(side), 0.6f, 4));
        boss.Position = middle - new Vector3(side, 0, 0);
        Run(1.5f);
        Assert.All(name.tm_MeshUi_BossText, letter => Assert.InRange((letter.Position.X - boss.Position.X) * MathF.Sign(side), 0.6f, 4));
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
