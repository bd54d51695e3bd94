using System.Numerics;

namespace Nightward.Engine.Tests;

public class MotionTests : InterfaceTest
{
    T Moving<T>() where T : Component, new() => New<Sprite>("moving").Object.Add<T>();

    [Fact]
    public void Hiding_and_showing_replays_an_appearance_in_real_time()
    {
        var pop = Moving<TweenScale>();
        pop.Seconds = 0.1f;
        Clock.Scale = 0;
        Assert.Equal(0.1f, pop.Object.LocalScale.X);
        Frames(10);
        Assert.Equal((1, false), (pop.Object.LocalScale.X, pop.Enabled));
        pop.Object.On = false;
        pop.Object.On = true;
        Assert.Equal((0.1f, true), (pop.Object.LocalScale.X, pop.Enabled));
        Frames(10);
        (pop.Factor, pop.Enabled) = (0, true);
        Frames(2);
        Assert.InRange(pop.Object.LocalScale.X, 0.2f, 0.9f);
    }

    [Theory]
    [InlineData(0.1f, false)]
    [InlineData(0, true)]
    public void A_frame_in_which_a_tween_does_not_move_does_not_end_it(float delay, bool gameTime)
    {
        var pop = Moving<TweenScale>();
        (pop.Delay, pop.GameTime) = (delay, gameTime);
        Clock.Scale = 0;
        Frames(2, 0.05f);
        Clock.Scale = 1;
        Frames(10, 0.05f);
        Assert.Equal(1, pop.Object.LocalScale.X);
    }

    [Fact]
    public void An_endless_turn_goes_on_evenly()
    {
        var turn = Moving<TweenTurn>();
        (turn.Repeat, turn.Seconds, turn.To) = (Repeat.Endless, 1, new(0, 0, 360));
        Frames(123, 0.01f);
        Assert.Equal(0.23f, turn.Factor, 0.001f);
        Assert.True(Vector3.Distance(turn.Object.Right, new(MathF.Cos(0.23f * MathF.Tau), MathF.Sin(0.23f * MathF.Tau), 0)) < 0.01f);
    }

    [Theory]
    [InlineData(-14, 1)]
    [InlineData(-60, 2)]
    [InlineData(60, 0)]
    [InlineData(-2000, 3)]
    public void Pages_come_to_rest_on_one_and_hide_the_others(float drag, int page)
    {
        var panel = New<PagePanel>("panel", width: 400, height: 100);
        SceneObject[] pages = [.. Enumerable.Range(0, 4).Select(i => NewButton("page" + i, 0, 0, panel.Object).Object)];
        panel.Lay(pages, 1);
        Down(0, 0);
        Frames(1);
        Move(drag, 0);
        Frames(1);
        Up();
        Frames(60);
        Assert.DoesNotContain("click", Heard(), StringComparison.Ordinal);
        Assert.Equal((pages[page], 0), (Assert.Single(pages, p => p.On), pages[page].LocalPosition.X));

        // a swipe over a touchpad turns one page
        Move(0, 0);
        for (int i = 0; i < 3; i++)
        {
            Input.Feed.Wheel(1);
            Frames(1);
        }
        Assert.Equal(Math.Max(page - 1, 0), panel.Page);
    }

    [Fact]
    public void A_scroll_panel_drags_clips_and_clicks_nothing_meanwhile()
    {
        var panel = New<ScrollPanel>("panel", width: 200, height: 100);
        var rows = new SceneObject("rows", panel.Object);
        for (int i = 0; i < 10; i++) NewButton("row" + i, 0, 30 - 40 * i, rows);
        Assert.Null(Widgets.At(640, 360 - 30 + 40 * 9));
        Down(0, 0);
        Frames(1);
        Assert.Equal("row1 press", Heard());
        Move(0, 60);
        Frames(1);
        Assert.Equal(60, panel.Offset);
        Move(0, 2000);
        Frames(1);
        Up();
        Frames(60);
        Assert.Equal("row1 release", Heard());
        Assert.Equal(10 * 40 - 100 + panel.Margin, panel.Offset, 0.01f);
        Move(0, 0);
        Input.Feed.Wheel(2);
        Frames(1);
        Assert.Equal(0, Input.Wheel);
        Assert.Equal(10 * 40 - 100 + panel.Margin - 120, panel.Offset, 0.01f);
        panel.Reset();
        Tap(0, 30);
        Assert.Equal("row0 press, row0 release, row0 click", Heard());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Keys_scroll_to_what_they_choose(bool sideways)
    {
        var panel = New<ScrollPanel>("panel", width: 100, height: 100);
        panel.Horizontal = sideways;
        var rows = new SceneObject("rows", panel.Object);
        Widget[] buttons = [.. Enumerable.Range(0, 10).Select(i => NewButton("row" + i, sideways ? 40 * i - 30 : 0, sideways ? 0 : 30 - 40 * i, rows).Get<Widget>()!)];
        foreach (var button in buttons) (button.Width, button.Height) = (40, 40);
        foreach (int chosen in new[] { 9, 8, 0, 5, 1 })
        {
            panel.Bring(buttons[chosen]);
            Assert.Equal(chosen switch { 9 or 8 => 310, 0 => 0, 5 => 150, _ => 30 }, panel.Offset, 0.01f);
        }
    }

    [Fact]
    public void A_zoom_panel_grows_around_the_mouse_and_never_shows_what_lies_beyond_its_board()
    {
        var panel = New<ZoomPanel>("panel", width: 200, height: 100);
        var board = new SceneObject("board", panel.Object).Add<Sprite>();
        (board.Width, board.Height, board.Solid) = (200, 100, true);
        NewButton("button", 40, 20, board.Object);
        Drag(40, 20, -30, -30);
        Assert.Equal("button press, button release", Heard());
        Assert.True(panel.Place.Length() < 0.1f);

        var button = Widgets.FindShown("button")!;
        var before = Widgets.CenterOf(button);
        Move(40, 20);
        Input.Feed.Wheel(20);
        Frames(1);
        Assert.Equal(panel.ZoomRange.Y, board.Object.LocalScale.X);
        Assert.True(Vector2.Distance(before, Widgets.CenterOf(button)) < 0.1f);

        Drag(0, 0, 500, 500);
        Assert.True(Vector2.Distance(new(80, 40), panel.Place) < 0.1f);
        panel.Bring(button);
        Frames(60);
        Assert.Same(button, Widgets.At(Widgets.CenterOf(button).X, Widgets.CenterOf(button).Y));

        void Drag(float x, float y, float toX, float toY)
        {
            Down(x, y);
            Frames(1);
            Move(toX, toY);
            Frames(1);
            Up();
            Frames(1);
        }
    }
}
