namespace Nightward.Engine.Tests;

/// <summary>Keys walk between buttons and press them; PressTests has the pointers.</summary>
public class KeyPressTests : InterfaceTest
{
    [Fact]
    public void Keys_walk_the_topmost_panel_and_press_its_buttons()
    {
        var menu = New<Panel>("menu", width: 800, height: 400);
        menu.Walk = true;
        NewButton("left", -200, 0, menu.Object);
        NewButton("right", 200, 0, menu.Object);
        NewButton("under", 200, -100, menu.Object);
        Press(Key.Right);
        Press(Key.Down);
        Press(Key.Enter);
        Assert.Equal("under press, under release, under click", Heard());

        var dialog = New<Panel>("dialog", width: 400, height: 200);
        dialog.Walk = true;
        NewButton("yes", -50, 0, dialog.Object);
        Press(Key.PadA);
        Assert.Equal("yes press, yes release, yes click", Heard());
        Assert.True(Input.UsesPad);

        // a question in front of it, and another page of it, don't lose the way back
        var question = New<Panel>("question", width: 200, height: 100);
        question.Walk = true;
        NewButton("sure", 0, 0, question.Object);
        Press(Key.PadA);
        question.Object.On = false;
        Press(Key.PadA);
        Widgets.FindShown("yes")!.Object.On = false;
        NewButton("page", 50, 0, dialog.Object);
        Press(Key.PadA);
        Assert.Equal("sure press, sure release, sure click, yes press, yes release, yes click, page press, page release, page click", Heard());
        dialog.Object.On = false;
        Press(Key.PadA);
        Assert.Equal("under press, under release, under click", Heard());
        Tap(0, 300);
        Assert.False(Input.UsesPad || Input.UsesKeys);
    }

    /// <summary>A tab over two goods, each a broad button with two narrow ones under it, and the window's close button in the corner.</summary>
    [Theory]
    [InlineData("Down", "buy")]
    [InlineData("Down Right", "buy next")]
    [InlineData("Down Down Right", "ticket next")]
    [InlineData("Down Right Left", "buy")]
    [InlineData("Down Right Right", "buy next")]
    public void Keys_stay_in_a_row_of_broad_buttons(string keys, string last)
    {
        var shop = New<Panel>("shop", width: 1000, height: 600);
        shop.Walk = true;
        NewButton("tab", -290, 200, shop.Object);
        foreach (var (name, x) in new[] { ("", -180), (" next", 200) })
        {
            NewButton("buy" + name, x, 0, shop.Object).Width = 320;
            NewButton("free" + name, x + 75, -70, shop.Object).Width = 170;
            NewButton("ticket" + name, x - 90, -70, shop.Object).Width = 140;
        }
        NewButton("close", 330, 280, shop.Object);
        foreach (string key in keys.Split(' ')) Press(Enum.Parse<Key>(key));
        Press(Key.Enter);
        Assert.Equal($"{last} press, {last} release, {last} click", Heard());
    }

    /// <summary>Each has a small button in its upper right corner.</summary>
    [Theory]
    [InlineData("Right", "card next")]
    [InlineData("Right Left", "card")]
    [InlineData("Up", "about")]
    [InlineData("Right Up Left", "card next")]
    [InlineData("Up Down", "card")]
    public void Keys_go_from_card_to_card_and_up_to_what_lies_in_one(string keys, string last)
    {
        var row = New<Panel>("row", width: 1000, height: 600);
        row.Walk = true;
        foreach (var (name, x) in new[] { ("", -276), (" next", 0) })
        {
            var card = NewButton("card" + name, x, 0, row.Object);
            (card.Width, card.Height) = (264, 262);
            var about = NewButton("about" + name, 106, 72, card.Object);
            (about.Width, about.Height) = (32, 32);
        }
        foreach (string key in keys.Split(' ')) Press(Enum.Parse<Key>(key));
        Press(Key.Enter);
        Assert.Equal($"{last} press, {last} release, {last} click", Heard());
    }

    /// <summary>As a shop does, which begins on the tab of its page.</summary>
    [Fact]
    public void A_window_that_chooses_where_keys_begin_gives_them_back()
    {
        var menu = New<Panel>("menu", width: 800, height: 400);
        menu.Walk = true;
        NewButton("options", -200, 0, menu.Object);
        NewButton("shop", 200, 0, menu.Object);
        Press(Key.Right);
        for (int time = 0; time < 2; time++)
        {
            var window = New<Panel>("window", width: 600, height: 300);
            window.Walk = true;
            NewButton("first", -50, 0, window.Object);
            var chosen = NewButton("chosen", 50, 0, window.Object);
            chosen.TakeKeys();
            Press(Key.Enter);
            Assert.Equal("chosen press, chosen release, chosen click", Heard());
            window.Object.On = false;
            Press(Key.Enter);
            Assert.Equal("shop press, shop release, shop click", Heard());
        }
    }

    [Fact]
    public void Keys_begin_where_nothing_is_spent_and_a_double_press_spends_once()
    {
        var shop = New<Panel>("shop", width: 800, height: 400);
        shop.Walk = true;
        NewButton("buy", -200, 0, shop.Object).Spends = true;
        NewButton("close", 200, 0, shop.Object);
        Press(Key.Enter);
        Assert.Equal("close press, close release, close click", Heard());
        foreach (var key in new[] { Key.Left, Key.Enter }) Press(key);
        Assert.Equal("buy press, buy release, buy click", Heard());
        // the second press of a double one is often held longer
        Input.Feed.KeyDown(Key.Enter);
        Frames(30);
        Input.Feed.KeyUp(Key.Enter);
        Frames(1);
        Assert.Equal("buy release", Heard());
        // who buys one by one, as fast as he can look
        for (int time = 0; time < 3; time++)
        {
            Press(Key.Enter);
            Assert.Equal("buy press, buy release, buy click", Heard());
            Frames(10);
        }
    }

    [Fact]
    public void Where_a_window_offers_one_thing_the_first_press_readies_its_price_and_the_next_pays()
    {
        const string bought = "buy press, buy release, buy click", closed = "close press, close release, close click";
        var shop = New<Panel>("shop", width: 800, height: 400);
        shop.Walk = true;
        NewButton("close", 200, 0, shop.Object);
        var buy = NewButton("buy", -200, 0, shop.Object);
        buy.Spends = buy.Offer = true;
        // held on, the first press buys nothing either, and the second half of a double one neither
        Input.Feed.KeyDown(Key.Enter);
        Frames(120);
        Input.Feed.KeyUp(Key.Enter);
        Frames(1);
        Assert.Equal("", Heard());
        Reopen();
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal("buy release", Heard());
        Frames(15);
        Press(Key.Enter);
        Assert.Equal(bought, Heard());
        Frames(15);
        Press(Key.Enter);
        Assert.Equal(bought, Heard());

        // who has had time to read it needs one press
        Reopen();
        Frames(60);
        Press(Key.Enter);
        Assert.Equal(bought, Heard());

        // each time that it opens anew, but not for who went there himself
        Reopen();
        foreach (var key in new[] { Key.Right, Key.Left, Key.Enter }) Press(key);
        Assert.Equal(bought, Heard());

        // a price that can't be paid says why at once, also where a click opened the window; one that can't be pressed is no place to begin
        buy.Grey = true;
        foreach (bool byClick in new[] { false, true })
        {
            Reopen(byClick);
            Press(Key.Enter);
            Assert.Equal(bought, Heard());
        }
        (buy.Grey, buy.CanClick) = (false, false);
        Reopen();
        Press(Key.Enter);
        Assert.Equal(closed, Heard());

        void Reopen(bool byClick = false)
        {
            shop.Object.On = false;
            Frames(20);
            if (byClick) Tap(0, 0);
            shop.Object.On = true;
            Frames(20);
        }
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("key")]
    [InlineData("pad")]
    public void A_button_held_down_clicks_faster_and_faster_until_it_is_let_go_or_may_no_more(string by)
    {
        New<Panel>("shop", width: 800, height: 400).Walk = true;
        int purse = 1000;
        var buy = NewButton("buy", parent: Root.Find("shop"));
        buy.Spends = true;
        // as most windows do, so that the button jumps
        buy.Click.Add(o => { purse--; o.Replay(); });
        HeldClicks.Add(buy, () => purse > 0);
        Press(Key.Enter);
        Frames(20);

        Hold();
        Frames(120);
        int early = 999 - purse;
        Frames(120);
        int late = 999 - purse - early;
        Assert.True(early > 2 && late > 2 * early, $"{early} in two seconds, {late} in the next two");
        LetGo();
        Frames(60);
        Assert.Equal(999 - early - late, purse);

        purse = 3;
        Hold();
        Frames(240);
        Assert.Equal(0, purse);
        purse = 100;
        Frames(60);
        LetGo();
        Assert.Equal(100, purse);

        // a short press is one click, and so is one that the shortest hold has clicked
        foreach (int frames in new[] { 3, 35 })
        {
            Frames(30);
            purse = 100;
            Hold();
            Frames(frames);
            LetGo();
            Assert.Equal(99, purse);
        }

        if (by == "mouse")
        {
            Frames(30);
            Hold();
            Frames(60);
            purse = 100;
            Move(200, 0);
            Frames(60);
            LetGo();
            Assert.Equal(100, purse);
        }

        // a window comes over it
        Frames(30);
        Hold();
        Frames(60);
        purse = 100;
        var notice = New<Panel>("notice", width: 1280, height: 720);
        (notice.Solid, notice.Depth) = (true, 5);
        Frames(60);
        LetGo();
        Assert.Equal(100, purse);

        void Hold()
        {
            if (by == "mouse") Down(0, 0);
            else Input.Feed.KeyDown(by == "key" ? Key.Enter : Key.PadA);
        }

        void LetGo()
        {
            if (by == "mouse") Up();
            else Input.Feed.KeyUp(by == "key" ? Key.Enter : Key.PadA);
            Frames(1);
        }
    }

    [Fact]
    public void The_second_half_of_a_double_press_buys_nothing_that_it_uncovers()
    {
        NewButton("buy").Spends = true;
        var close = NewButton("close");
        close.Click.Add(o => o.On = false);
        Tap(0, 0);
        Tap(3, 0);
        Assert.Equal("close press, close release, close click, buy release", Heard());
        Frames(10);
        Tap(3, 0);
        Assert.Equal("buy press, buy release, buy click", Heard());

        // nor by a key that code sent there
        var shop = New<Panel>("shop", width: 800, height: 400);
        shop.Walk = true;
        var pay = NewButton("pay", parent: shop.Object);
        pay.Spends = true;
        pay.TakeKeys();
        Press(Key.Enter);
        Assert.Equal("pay release", Heard());
        Frames(10);
        Press(Key.Enter);
        Assert.Equal("pay press, pay release, pay click", Heard());

        // while an answer hides all buttons, the keys wait for theirs
        var leave = NewButton("leave", 100, 0, shop.Object);
        foreach (bool shown in new[] { false, true })
        {
            pay.Object.On = leave.Object.On = shown;
            Frames(20);
        }
        Press(Key.Enter);
        Assert.Equal("pay press, pay release, pay click", Heard());
    }

    [Fact]
    public void Who_hurries_through_what_he_won_buys_no_second_one()
    {
        var shop = New<Panel>("shop", width: 800, height: 400);
        shop.Walk = true;
        var buy = NewButton("buy", parent: shop.Object);
        buy.Spends = true;
        var prize = New<Panel>("prize", width: 800, height: 400);
        prize.Walk = true;
        NewButton("ok", parent: prize.Object).Click.Add(_ => prize.Object.On = false);
        prize.Object.On = false;
        buy.Click.Add(_ => prize.Object.On = true);
        Press(Key.Enter);
        Frames(20);
        Press(Key.Enter);
        Assert.Equal("buy release, buy press, buy release, buy click", Heard());
        for (int time = 0; time < 6; time++)
        {
            Frames(15);
            Press(Key.Enter);
        }
        Assert.Equal("ok press, ok release, ok click" + string.Concat(Enumerable.Repeat(", buy release", 5)), Heard());
        Frames(40);
        Press(Key.Enter);
        Assert.Equal("buy press, buy release, buy click", Heard());
    }

    [Fact]
    public void Keys_go_on_where_the_pointer_clicked_and_press_nothing_that_nobody_chose()
    {
        var bag = New<Panel>("bag", width: 800, height: 400);
        bag.Walk = true;
        NewButton("hammer", -200, 0, bag.Object);
        NewButton("shotgun", 200, 0, bag.Object);
        const string hammer = "hammer press, hammer release, hammer click", shotgun = "shotgun press, shotgun release, shotgun click";
        Press(Key.Enter);
        Assert.Equal(hammer, Heard());
        Tap(200, 0);
        Press(Key.Enter);
        Assert.Equal($"{shotgun}, {shotgun}", Heard());

        // beside everything: the first key only shows where they stand
        foreach (string heard in new[] { "", shotgun })
        {
            if (heard == "") Tap(0, -300);
            Press(Key.PadA);
            Assert.Equal(heard, Heard());
        }

        // a window that the click opened has a button to begin with
        Tap(-200, 0);
        var question = New<Panel>("question", width: 400, height: 200);
        question.Walk = true;
        NewButton("no", 0, 0, question.Object);
        Press(Key.Enter);
        question.Object.On = false;
        Press(Key.Enter);
        Assert.Equal($"{hammer}, no press, no release, no click, {hammer}", Heard());

        // where there is only one, nobody needs to see it first
        question.Object.On = true;
        Tap(0, -300);
        Press(Key.Enter);
        Assert.Equal("no press, no release, no click", Heard());
    }

    /// <summary>Else who has touched no key yet gives up with the first one, without having seen what it would press.</summary>
    [Fact]
    public void In_a_window_that_opens_by_itself_the_first_key_only_shows_where_they_stand()
    {
        var death = New<Panel>("death", width: 800, height: 400);
        (death.Walk, death.Unasked) = (true, true);
        NewButton("leave", -200, 0, death.Object);
        NewButton("rise", 200, 0, death.Object);
        Press(Key.Enter);
        Assert.Equal("", Heard());
        Press(Key.Enter);
        Assert.Equal("leave press, leave release, leave click", Heard());
        // who plays with keys sees the mark from the start
        death.Object.On = false;
        Press(Key.D);
        death.Object.On = true;
        Frames(2);
        Press(Key.Enter);
        Assert.Equal("leave press, leave release, leave click", Heard());
    }

    [Fact]
    public void The_tab_of_an_open_page_leads_keys_to_the_first_button_that_can_be_pressed_there()
    {
        var shop = New<Panel>("shop", width: 800, height: 400);
        shop.Walk = true;
        var tab = NewButton("tab", 0, 150, shop.Object);
        var page = new SceneObject("page", shop.Object);
        NewButton("hidden", -200, 0, page).Object.On = false;
        NewButton("sold", 0, 0, page).CanClick = false;
        NewButton("offer", 200, 0, page);
        tab.Click.Add(_ => Button.LeadInto(page));
        Tap(0, 150);
        Press(Key.Enter);
        const string onTab = "tab press, tab release, tab click";
        Assert.Equal($"{onTab}, {onTab}", Heard());
        Press(Key.Enter);
        Assert.Equal("offer press, offer release, offer click", Heard());
    }

    /// <summary>Who runs and pauses would else stand on another button than the window begins with.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_held_before_a_window_leads_nowhere_until_it_is_pressed_again(bool overAnother)
    {
        if (overAnother)
        {
            var menu = New<Panel>("menu", width: 800, height: 400);
            menu.Walk = true;
            NewButton("behind", parent: menu.Object);
        }
        var pause = New<Panel>("pause", width: 800, height: 400);
        pause.Walk = true;
        NewButton("go on", -200, 0, pause.Object);
        NewButton("music", 0, 0, pause.Object);
        NewButton("leave", 0, -100, pause.Object);
        for (int time = 0; time < 2; time++)
        {
            pause.Object.On = false;
            Input.Feed.KeyDown(Key.Right);
            Frames(30);
            pause.Object.On = true;
            Frames(60);
            Press(Key.Enter);
            Assert.Equal("go on press, go on release, go on click", Heard());
            Input.Feed.KeyUp(Key.Right);
            Press(Key.Right);
            Press(Key.Enter);
            Assert.Equal("music press, music release, music click", Heard());
        }

        // nor through another page of the same window
        Press(Key.Left);
        Input.Feed.KeyDown(Key.Right);
        Frames(2);
        foreach (string name in new[] { "go on", "music", "leave" }) Widgets.FindShown(name)!.Object.On = false;
        NewButton("near", 0, 0, pause.Object);
        NewButton("far", 200, 0, pause.Object);
        Frames(60);
        Press(Key.Enter);
        Assert.Equal("near press, near release, near click", Heard());
    }

    [Fact]
    public void A_held_key_lets_go_of_the_button_that_it_pressed_and_clicks_no_other()
    {
        var menu = New<Panel>("menu", width: 800, height: 400);
        menu.Walk = true;
        var left = NewButton("left", -200, 0, menu.Object);
        NewButton("right", 200, 0, menu.Object);
        Input.Feed.KeyDown(Key.Enter);
        Frames(1);
        Press(Key.Right);
        Input.Feed.KeyUp(Key.Enter);
        Frames(1);
        Assert.Equal(("left press, left release", false), (Heard(), left.Held));

        Input.Feed.KeyDown(Key.Enter);
        Frames(1);
        var dialog = New<Panel>("dialog", width: 400, height: 200);
        dialog.Walk = true;
        NewButton("buy", 0, 0, dialog.Object);
        Frames(1);
        Input.Feed.KeyUp(Key.Enter);
        Frames(1);
        Assert.Equal("right press, right release", Heard());
    }

    [Fact]
    public void Escape_acts_when_released_until_somebody_closes_it()
    {
        var said = new List<string>();
        var first = NewProbe("first");
        var second = NewProbe("second");
        first.OnStep = () => { if (Input.Back) said.Add("first"); Input.CloseBack(); };
        second.OnStep = () => { if (Input.Back) said.Add("second"); };
        Input.Feed.KeyDown(Key.Escape);
        Frames(3);
        Assert.Empty(said);
        Input.Feed.KeyUp(Key.Escape);
        Frames(3);
        Assert.Equal(["first"], said);
    }

    [Fact]
    public void Keys_stay_out_of_what_is_darkened()
    {
        var menu = New<Panel>("menu", width: 800, height: 400);
        menu.Walk = true;
        NewButton("behind", parent: menu.Object);
        var shade = New<Sprite>("shade", width: 4000, height: 2000);
        shade.Solid = true;
        Press(Key.Enter);
        Assert.Equal("", Heard());
        shade.Object.On = false;
        Press(Key.Enter);
        Assert.Equal("behind press, behind release, behind click", Heard());
    }
}
