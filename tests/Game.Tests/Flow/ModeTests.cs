using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class ModeTests : FlowTest
{
    /// <summary>C: cameras, R: interface roots, U: what lies over a stage, each with its number.</summary>
    [Theory]
    [InlineData(EnumList.MENU.Map, "C1 R0")]
    [InlineData(EnumList.MENU.GamePlay, "C0 C1 R0 U0")]
    [InlineData(EnumList.MENU.StageComplete, "C0 C1 R0")]
    [InlineData(EnumList.MENU.YouDie, "C0 C1 R0")]
    [InlineData(EnumList.MENU.Logo, "C0 C1 R0")]
    [InlineData(EnumList.MENU.Bag_GamePlay, "C0 C1 R2")]
    [InlineData(EnumList.MENU.Bag_Menu, "R2")]
    [InlineData(EnumList.MENU.Skill, "R3")]
    [InlineData(EnumList.MENU.Login, "")]
    [InlineData(EnumList.MENU.Store, "")]
    public void A_mode_shows_its_cameras_and_roots_alone(EnumList.MENU mode, string shown)
    {
        Manager.go_Camera = [.. New("C", 2).Select(o => o.Add<Camera>())];
        Manager.go_UiRoot = New("R", 4);
        Manager.go_Ui = New("U", 4);
        Manager.ModeChange(mode);
        var all = Manager.go_Camera.Select(c => c.Object).Concat(Manager.go_UiRoot).Concat(Manager.go_Ui);
        Assert.Equal(shown, string.Join(' ', all.Where(o => o.On).Select(o => o.Name)));
        if (mode == EnumList.MENU.Map) Assert.Equal(1.5f, Manager.go_Camera[0].Size);
        if (mode == EnumList.MENU.GamePlay) Assert.Equal(1.7f, Manager.go_Camera[0].Size, 3);
    }

    static SceneObject[] New(string name, int count) => [.. Enumerable.Range(0, count).Select(i => new SceneObject(name + i))];

    [Fact]
    public void A_window_over_a_window_gives_the_menu_back()
    {
        Manager.ModeChange(EnumList.MENU.Map);
        Manager.Mode_Loading(true);
        Manager.Mode_Loading(true);
        Assert.Equal(EnumList.MENU.Loading, Manager.GetMode());
        Manager.Mode_Loading(false);
        Assert.Equal(EnumList.MENU.Map, Manager.GetMode());
    }

    [Fact]
    public void The_back_key_closes_one_window_at_a_time()
    {
        SceneObject first = NewWindow("first"), second = NewWindow("second");
        PressBack();
        Assert.Equal((true, false), (first.On, second.On));
        Manager.SetAndroid_Back_Active(false);
        PressBack();
        Assert.True(first.On);
        Manager.SetAndroid_Back_Active(true);
        PressBack();
        Assert.False(first.On);
        Assert.False(Manager.GetAndoid_Back());
        PressBack();
    }

    static SceneObject NewWindow(string name)
    {
        var window = new SceneObject(name);
        var button = new SceneObject("btn_Close", window);
        button.Add<Button>().Click.Add(() => window.On = false);
        button.Add<Android_BackKey>();
        return window;
    }

    static void PressBack()
    {
        Input.Feed.KeyDown(Key.Escape);
        Loop.Frame(0.05f);
        Input.Feed.KeyUp(Key.Escape);
        Loop.Frame(0.05f);
    }
}
