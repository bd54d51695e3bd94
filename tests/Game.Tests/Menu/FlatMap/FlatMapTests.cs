using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using STATE = Nightward.Game.Menu_MeshStageNum.STATE;

namespace Nightward.Game.Tests;

public sealed class FlatMapTests : FlowTest
{
    static SceneObject[] Objects(int count) => [.. Enumerable.Range(0, count).Select(i => new SceneObject($"part@{i}"))];

    static int[] Shown(SceneObject[] list) => [.. Enumerable.Range(0, list.Length).Where(i => list[i].On)];

    static ui_StageBtn StageButton()
    {
        var button = new SceneObject("stage").Add<ui_StageBtn>();
        (button.sc_UiButton, button.go_State, button.go_boss, button.go_img_Cutscene) = (button.Object.Add<Button>(), Objects(2), Objects(1), new("film"));
        (button.sc_Mesh_AniCtl, button.sc_LineRenderer) = ([], [.. Objects(4).Select(o => o.Add<Engine.Line>())]);
        (button.Tm_LineDir, button.Tm_LinePoint) = (Objects(4), Objects(4));
        return button;
    }

    static ui_MapInfo MapInfo(string offered)
    {
        var root = new SceneObject("info") { On = false };
        var info = root.Add<ui_MapInfo>();
        info.go_ui_Level = Objects(5);
        info.info_StageLevel = new() { Lv0 = [offered.Contains('0')], Lv1 = [offered.Contains('1')], Lv2 = [offered.Contains('2')], Lv3 = [offered.Contains('3')] };
        root.On = true;
        return info;
    }

    [Theory]
    [InlineData(MENU.Map, STATE.None, true, 0.8f, true, false, 1, 0.75f)]
    [InlineData(MENU.Map, STATE.Select, true, 1, false, false, 1, 1.95f)]
    [InlineData(MENU.Cutscene, STATE.None, true, 170 / 255f, false, true, 1, 0.75f)]
    [InlineData(MENU.Cutscene, STATE.Lock, false, 0.5f, false, false, 0, 0.75f)]
    [InlineData(MENU.Map, STATE.Cutscene, true, 170 / 255f, false, true, -1, 0.75f)]
    public void A_boss_button_looks_as_its_state_says(MENU type, STATE state, bool clicks, float green, bool boss, bool film, int look, float scale)
    {
        Manager.ControllerType = CONTROLLERTYPE.TOUCH;
        var button = StageButton();
        button.SetType(type);
        button.SetBoss(true);
        button.SetState(state);
        Assert.Equal((clicks, green, boss, film), (button.sc_UiButton.CanClick, button.sc_UiButton.DefaultColor.G, button.go_boss[0].On, button.go_img_Cutscene.On));
        Assert.Equal(look < 0 ? [] : [look], Shown(button.go_State));
        Assert.Equal(scale, button.Object.LocalScale.X, 0.001f);
    }

    [Fact]
    public void A_line_follows_its_neighbour_in_the_plane()
    {
        var button = StageButton();
        var neighbour = new SceneObject("neighbour");
        button.OnDrawLine(DIR.None, neighbour, neighbour);
        button.OnDrawLine(DIR.Right, neighbour, neighbour);
        button.Hide_Line(1);
        neighbour.Position = new(3, 1, 7);
        Run(0.05f);
        Assert.Equal([false, true, false, false], button.bDrawLine);
        Assert.Equal((true, new Vector3(3, 1, 0)), (button.sc_LineRenderer[1].Enabled, button.sc_LineRenderer[1].End));
    }

    /// <summary>In frames of a tenth of a second: two for a box, one for a difficulty that isn't offered.</summary>
    [Theory]
    [InlineData("02", "0:2 2:5")]
    [InlineData("0123", "0:2 1:4 2:6 3:8 4:10")]
    [InlineData("3", "3:5 4:7")]
    public void Boxes_come_one_after_the_other(string offered, string expected)
    {
        var info = MapInfo(offered);
        Dictionary<int, int> came = [];
        for (int frame = 1; frame < 15; frame++)
        {
            Loop.Frame(0.1f);
            foreach (int box in Shown(info.go_ui_Level)) came.TryAdd(box, frame);
        }
        Assert.Equal((expected, false), (string.Join(' ', came.Select(box => $"{box.Key}:{box.Value}")), info.bShow));
    }

    [Fact]
    public void A_star_spins_in_the_game_s_time_until_it_is_won_and_then_stands_upright()
    {
        var button = StageButton();
        button.sc_Mesh_AniCtl = [.. Objects(4).Select(o => o.Add<Mesh_AniCtl>())];
        foreach (var star in button.sc_Mesh_AniCtl) (star.PlayNmae_Array, star.Speed_Rotation) = (["missing", "", "won"], new(0, 0, 90));
        IEnumerable<(int Clip, int Degrees)> Stars() =>
            button.sc_Mesh_AniCtl.Select(star => (star.GetPlayNum(), (int)MathF.Round(float.RadiansToDegrees(MathF.Asin(star.Object.Right.Y)))));

        button.SetStageGetStar_Update(Info.GetStar_Int([true, false, false, false]));
        Clock.Scale = 0.5f;
        Run(1);
        Assert.Equal([(2, 0), (0, 45), (0, 45), (0, 45)], Stars());
        button.SetStageGetStar_Update(Info.GetStar_Int([true, false, false, true]));
        Run(0.4f);
        Assert.Equal([(2, 0), (0, 63), (0, 63), (2, 0)], Stars());
    }

    [Fact]
    public void Only_stars_won_at_this_difficulty_fly()
    {
        var info = MapInfo("0");
        (info.tm_StarPos, info.sc_MoveStar) = (new("goal"), [.. Objects(2).Select(o => o.Add<MoveStar>())]);
        foreach (var star in info.sc_MoveStar) star.go_Fx = new("trail");
        info.OnObtainStar(1, [true, false, false]);
        info.ShowObtainStar(0, 0, default);
        info.ShowObtainStar(1, 1, default);
        Assert.DoesNotContain(info.sc_MoveStar, star => star.bMove);
        info.ShowObtainStar(0, 1, default);
        Assert.True(info.sc_MoveStar[0].bMove);
    }
}
