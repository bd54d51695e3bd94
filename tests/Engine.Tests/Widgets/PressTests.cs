namespace Nightward.Engine.Tests;

public class PressTests : InterfaceTest
{
    [Fact]
    public void A_tap_within_one_frame_is_one_click_and_a_second_one_waits_for_the_next()
    {
        NewButton("a");
        Down(0, 0);
        Up();
        Down(10, 5);
        Up();
        Frames(1);
        Assert.Equal("a press, a release, a click", Heard());
        Assert.True(Input.Pointers[0] is { WentDown: true, WentUp: true, IsHeld: false, Taken: true });
        Frames(1);
        Assert.Equal("a press, a release, a click", Heard());
        Frames(1);
        Assert.Empty(Input.Pointers);
        Assert.Empty(Said);
    }

    [Fact]
    public void The_release_goes_to_whoever_took_the_press_and_only_a_release_inside_clicks()
    {
        NewButton("a");
        NewButton("b", 200);
        Down(0, 0);
        Frames(2);
        Move(200, 0);
        Frames(1);
        Up();
        Frames(1);
        Assert.Equal("a press, a release", Heard());
    }

    [Fact]
    public void One_tap_clicks_once_though_the_handler_hides_and_shows_the_button()
    {
        var a = NewButton("a");
        a.Press.Add(() => { a.Object.On = false; a.Object.On = true; });
        a.Click.Add(() => { a.Object.On = false; a.Object.On = true; });
        Down(0, 0);
        Frames(3);
        Up();
        Frames(3);
        Assert.Equal("a press, a release, a click", Heard());
    }

    [Fact]
    public void The_higher_depth_takes_the_press_and_a_panel_counts_as_a_whole()
    {
        var low = NewButton("low");
        var high = NewButton("high");
        Tap(0, 0);
        Assert.StartsWith("high", Heard());   // among equals the later one
        low.Depth = 1;
        Tap(0, 0);
        Assert.StartsWith("low", Heard());

        var window = New<Panel>("window", width: 300, height: 200);
        NewButton("inner", parent: window.Object).Depth = -5;
        Assert.Equal("low", Widgets.At(640, 360)!.Object.Name);   // the window's own depth 0 lies below
        window.Depth = 2;
        Assert.Equal("inner", Widgets.At(640, 360)!.Object.Name);
        window.Object.On = false;
        high.Depth = 3;
        Assert.Equal("high", Widgets.At(640, 360)!.Object.Name);
    }

    [Fact]
    public void A_disabled_button_takes_the_press_and_a_grey_one_clicks()
    {
        var a = NewButton("a");
        NewButton("behind").Depth = -1;
        a.CanClick = false;
        Tap(0, 0);
        Assert.Equal("", Heard());
        Assert.True(Input.Pointers[0].Taken);
        (a.CanClick, a.Grey) = (true, true);
        Clock.Scale = 0;
        Tap(0, 0);
        Assert.Equal("a press, a release, a click", Heard());
    }

    [Fact]
    public void A_window_is_closed_to_the_map_behind_it()
    {
        New<Sprite>("window", width: 400, height: 300).Solid = true;
        New<Sprite>("picture", 400, 0);
        Down(-150, 100);
        Down(400, 0, 1);
        Frames(1);
        Assert.True(Input.Pointers[0].Taken);
        Assert.False(Input.Pointers[1].Taken);
        Assert.Equal(new(490, 460), Input.Pointers[0].Position);
    }

    [Fact]
    public void Two_fingers_press_two_buttons()
    {
        NewButton("run", -300);
        NewButton("shoot", 300);
        Down(-300, 0);
        Frames(1);
        Down(300, 0, 1);
        Frames(1);
        Up(0);
        Frames(1);
        Assert.Equal("run press, shoot press, run release, run click", Heard());
        Up(1);
        Frames(1);
        Assert.Equal("shoot release, shoot click", Heard());
    }

    [Fact]
    public void Buttons_are_found_and_hit_at_every_window_size()
    {
        var anchor = new SceneObject("corner", Root).Add<Anchor>();
        anchor.Edge = Edge.TopRight;
        var a = NewButton("a", -100, -50, anchor.Object);
        foreach (var (width, height) in new[] { (1280, 720), (2560, 1440), (1024, 768), (2560, 1080) })
        {
            Screen.Resize(width, height);
            float unit = MathF.Min(height / 720f, width / 1200f);
            var center = Widgets.CenterOf(Widgets.FindShown("a")!);
            Assert.Equal(width - 100 * unit, center.X, 0.1f);
            Assert.Equal(50 * unit, center.Y, 0.1f);
            Assert.Same(a, Widgets.At(center.X, center.Y));
        }
    }

    [Fact]
    public void Handlers_that_a_click_adds_count_from_the_next_one()
    {
        var said = new List<string>();
        var click = new Handlers();
        click.Add(() =>
        {
            said.Add("first");
            click.Add(() => said.Add("later"));
        });
        var button = new SceneObject("button");
        click.Call(button);
        Assert.Equal(["first"], said);
        click.Call(button);
        Assert.Equal(["first", "first", "later"], said);
    }

    [Fact]
    public void A_shown_interface_leaves_no_garbage()
    {
        var menu = New<Panel>("menu", width: 800, height: 400);
        menu.Walk = true;
        for (int i = 0; i < 50; i++) NewButton("b" + i, i * 10 - 250, 0, menu.Object);
        New<Label>("text").Text = "Nightward";
        Press(Key.Right);
        Frames(20);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Painting.Update();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
