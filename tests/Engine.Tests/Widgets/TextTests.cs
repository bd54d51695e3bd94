using System.Numerics;

namespace Nightward.Engine.Tests;

public class TextTests : InterfaceTest
{
    [Fact]
    public void A_label_knows_its_size_at_once_and_reads_its_colour_codes()
    {
        var label = New<Label>("label");
        label.Text = "A";
        float height = label.Height;
        label.Text = "A[FFFF00]B[SMG]\nC[00FF0080]D[12345]";
        Assert.Equal(2 * height, label.Height, 0.01f);
        var glyphs = label.Layout.Glyphs;
        Assert.Equal("AB[SMG]\nCD[12345]", ColorCode.Strip(label.Text));
        Assert.Equal("AB[SMG]CD[12345]".Length, glyphs.Count);
        Assert.Equal(Color.White, glyphs[0].Color);
        Assert.All(glyphs.Skip(1).Take(7), g => Assert.Equal(new Color(1, 1, 0), g.Color));
        Assert.Equal(0.5f, glyphs[8].Color.A, 0.01f);
        label.Text = "1 -> 2";
        Assert.Equal("1 → 2".Length, label.Layout.Glyphs.Count);
        label.Text = "";
        Assert.Equal((0, 0), (label.Width, label.Height));
    }

    [Fact]
    public void A_label_grows_upward_from_a_fixed_bottom()
    {
        var label = New<Label>("label");
        label.Grow = Grow.Up;
        label.Text = "1\n2\n3";
        Assert.Equal(0, label.Box.Bottom);
        Assert.Equal(label.Height, label.Box.Top);
    }

    [Theory]
    [InlineData("en", "Zombies hate it when the lights go on again")]
    [InlineData("ru", "Зомби не любят, когда снова включается свет")]
    [InlineData("ko", "좀비는 불이 다시 켜지는 것을 아주 싫어합니다")]
    [InlineData("ja", "ゾンビは「明かり」がまたつくのをとても嫌がります。")]
    [InlineData("zh", "僵尸最讨厌灯光重新亮起来的时候，真的非常讨厌。")]
    [InlineData("tw", "殭屍最討厭燈光重新亮起來的時候，真的非常討厭。")]
    public void Text_of_every_language_breaks_and_shrinks_into_its_room(string language, string text)
    {
        Fonts.Language = language;
        var label = New<Label>("label");
        (label.Text, label.MaxWidth) = (text, 200);
        Assert.All(label.Layout.Glyphs, g => Assert.NotEqual(0, g.Id));
        Assert.InRange(label.Width, 120, 200);
        Assert.InRange(label.Layout.LineWidths.Count, 2, 5);
        Assert.Equal(26, label.Layout.Size);
        foreach (int lines in new[] { 1, 2 })
        {
            label.Lines = lines;
            label.MaxWidth = 330;
            Assert.InRange(label.Layout.LineWidths.Count, 1, lines);
            Assert.InRange(label.Width, 200, 330);
        }
        Fonts.Language = "en";
    }

    [Fact]
    public void A_word_longer_than_a_line_makes_the_text_smaller_or_is_torn()
    {
        var label = New<Label>("label");
        (label.Text, label.MaxWidth) = ("Kim : " + new string('w', 60) + "\nLee : hello", 400);
        Assert.True(label.Layout.Size < 20);
        label.Tears = true;
        label.MaxWidth = 401;
        Assert.Equal(26, label.Layout.Size);
        Assert.InRange(label.Width, 350, 401);
        Assert.InRange(label.Layout.LineWidths.Count, 4, 8);
    }

    [Fact]
    public void What_stands_behind_a_tab_ends_at_the_right_and_leaves_the_words_their_lines()
    {
        var label = New<Label>("label");
        (label.MaxWidth, label.Text) = (200, "Health : \t319\nPower of every gun \t[00FF00]+5%\nPower : \t1712 ~ 2400");
        var glyphs = label.Layout.Glyphs;
        Assert.Equal(200, label.Width, 0.01f);
        Assert.Equal((26, 5), (label.Layout.Size, label.Layout.LineWidths.Count));
        foreach (var (sign, line) in new[] { ("319", 0), ("+5%", 1), ("2400", 4) })
        {
            int last = label.Text.Replace("\t", "").Replace("\n", "").Replace("[00FF00]", "").IndexOf(sign) + sign.Length - 1;
            Assert.Equal(line, glyphs[last].Line);
            Assert.InRange(glyphs[last].X, 170, 200);
        }
        Assert.All(glyphs.Where(g => g.Line == 1 && g.Color == Color.White), g => Assert.True(g.X < 140));
    }

    [Fact]
    public void An_input_box_takes_text_and_keys_alone()
    {
        var box = New<InputBox>("name");
        box.MaxLength = 6;
        string sent = "";
        box.Submit.Add(() => { sent = box.Text; box.Text = ""; });
        Input.Feed.Text("lost");
        Tap(0, 0);
        Assert.Equal("", box.Text);
        Input.Feed.Text("날b𠮷d");
        Input.Feed.KeyDown(Key.B);
        Frames(1);
        Assert.False(Input.WentDown(Key.B));
        Press(Key.Left);
        Press(Key.Backspace);
        Input.Feed.Text("cefgh");
        Frames(1);
        Assert.Equal("날bcefd", box.Text);
        Press(Key.Enter);
        Assert.Equal(("날bcefd", ""), (sent, box.Text));
        Press(Key.Escape);
        Assert.False(Input.Back);
        Press(Key.B);
        Assert.Null(InputBox.Active);

        InputBox.Write(box);
        box.Text = "";
        foreach (var key in new[] { Key.PadUp, Key.PadDown, Key.PadUp, Key.PadUp, Key.PadRight, Key.PadDown, Key.PadDown, Key.PadRight, Key.PadLeft }) Press(key);
        Assert.Equal("BY", box.Text);
        box.Text = "pad";
        Press(Key.PadA);
        Press(Key.PadB);
        Assert.Equal(("pad", null), (sent, InputBox.Active));
    }

    [Theory]
    [InlineData(0, 0, 22, 0, "")]
    [InlineData(0, 0, 22, 0, "is as bright as", 0.85f)]
    [InlineData(600, 0, 22, 0, "leaves the picture")]
    [InlineData(0, 0, 30, 0, "sticks out of holder")]
    [InlineData(0, 0, 9, 0, "is only")]
    [InlineData(0, 0, 22, 12, "lies on")]
    public void Unreadable_texts_are_found(float x, float y, float size, float neighbour, string problem, float ground = 0.2f)
    {
        var holder = New<Sprite>("holder", x, y, 200, 50);
        (holder.Image, holder.Tint) = ("Row", new(ground, ground, ground));
        var label = New<Label>("label", parent: holder.Object);
        (label.Text, label.Size) = ("Eighteen letters..", size);
        if (neighbour != 0) New<Label>("other", x, y + neighbour).Text = "Another";
        var found = TextCheck.Problems();
        if (problem == "") Assert.Empty(found);
        else Assert.Contains(found, f => f.Contains(problem));
    }
}
