using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class SpeechBubbleTests : IDisposable
{
    readonly Arena arena = new();
    readonly IconList icons;
    readonly SceneObject speaker = new("speaker") { Position = new(1, 0, 0) };

    public SpeechBubbleTests()
    {
        Screen.Resize(1280, 720);
        Content.AddTypes(typeof(Manager).Assembly);
        var world = new SceneObject("world") { Position = new(0, 0, -20) }.Add<Camera>();
        var ui = new SceneObject("ui") { Position = new(0, 1000, 0) }.Add<Camera>();
        (ui.Interface, ui.Size) = (true, 1);
        arena.Manager.go_Camera = [world, ui];
        var canvas = new SceneObject("canvas") { Position = new(0, 1000, 1) };
        canvas.Add<Canvas>();
        icons = new SceneObject("icons", canvas).Add<IconList>();
        icons.go_Spawn_AttachUi = new SceneObject?[(int)IconList.TYPE.SpeechBubble + 1];
        icons.go_Spawn_AttachUi[^1] = Content.Template("templates/icons/SpeechBubble");
        icons.Spawn_Init();
        Data_Manager.Instance.Text_Talk = [new() { English = "Hello" }, new() { English = "A much longer line of talk" }];
        arena.Manager.Text_LanguageNum = 0;
    }

    public void Dispose() => arena.Dispose();

    SpeechBubble Say(int line, float seconds = 3) => icons.sc_SpeechBubble_List[icons.ShowSpeech(line, -1, speaker, 0.5f, seconds)];

    [Theory, InlineData(1, 1), InlineData(5, 3), InlineData(0, 0.03f)]
    public void It_hides_after_its_time_and_after_three_seconds_at_most(float asked, float lasts)
    {
        var bubble = Say(2, asked);
        Assert.InRange(arena.Until(() => !bubble.GetActive()), lasts - 0.03f, lasts + 0.05f);
    }

    [Fact]
    public void It_waits_out_of_sight_while_a_lesson_has_to_be_read()
    {
        arena.Manager.sc_Tuto = new SceneObject("hints").Add<Tuto>();
        arena.Manager.sc_Tuto.go_TutoList = [new("hint") { On = false }];
        var bubble = Say(2);
        foreach (bool lesson in new[] { false, true, false })
        {
            arena.Manager.sc_Tuto.go_TutoList[0].On = lesson;
            Clock.Scale = lesson ? 0.1f : 1;
            arena.Frames(2);
            Assert.Equal((true, !lesson), (bubble.GetActive(), bubble.Tm_Pos.Active));
        }
    }

    [Fact]
    public void It_stands_over_its_speaker_and_goes_with_him()
    {
        var bubble = Say(2);
        arena.Frames(1);
        Assert.Equal(MathF.Floor(1 / 1.7f * 360), bubble.Object.LocalPosition.X);
        Assert.Equal(MathF.Floor(0.5f / 1.7f * 360), bubble.Object.LocalPosition.Y);
        speaker.Position = new(-0.5f, 0, 0);
        arena.Frames(1);
        Assert.True(bubble.Object.LocalPosition.X < 0);
        speaker.On = false;
        arena.Seconds(0.15f);
        Assert.False(bubble.GetActive());
    }

    [Theory]
    [InlineData(30, 0, 1)]
    [InlineData(-30, 0, 0)]
    [InlineData(2, 0, -1)]
    [InlineData(0, 9, -1)]
    [InlineData(0, -9, -1)]
    public void It_stays_inside_the_screen_and_points_to_who_is_beyond(float x, float y, int arrow)
    {
        speaker.Position = new(x, y, 0);
        var bubble = Say(3);
        arena.Frames(2);
        Vector3 place = bubble.Object.LocalPosition;
        Assert.InRange(MathF.Abs(place.X) + bubble.Img_SpeechBubbleBg.Width, 0, 641);
        Assert.InRange(MathF.Abs(place.Y) + bubble.Img_SpeechBubbleBg.Height, 0, 361);
        Assert.Equal((arrow == 0, arrow == 1), (bubble.go_img_Arrow[0].On, bubble.go_img_Arrow[1].On));
    }

    /// <summary>Two talk while one walks past the other, under an arrow and out of the picture.</summary>
    [Theory, InlineData(0), InlineData(1.2f)]
    public void It_covers_neither_another_bubble_nor_an_arrow(float y)
    {
        var arrow = Content.Template("templates/stage/Arrow")!.Copy(null);
        arrow.Position = new(0, y + 0.4f, 0);
        var walker = new SceneObject("walker");
        speaker.Position = new(1, y, 0);
        SpeechBubble first = Say(3), second = icons.sc_SpeechBubble_List[icons.ShowSpeech(3, -1, walker, 0.5f, 3)];
        for (float x = -4; x < 4; x += 0.05f)
        {
            walker.Position = new(x, y, 0);
            arena.Frames(1);
            Assert.False(Covers(first, second.Tm_Pos.Position, SizeOf(second)), $"each other at {x}");
            foreach (var bubble in new[] { first, second })
            {
                Assert.False(Covers(bubble, bubble.GetAttacPos(arrow.Position), new(55, 65)), $"the arrow at {x}");
                Vector3 middle = icons.Object.ToLocal(bubble.Tm_Pos.Position);
                Assert.True(MathF.Abs(middle.X) + SizeOf(bubble).X / 2 <= 640 && MathF.Abs(middle.Y) + SizeOf(bubble).Y / 2 <= 360, $"outside at {x}");
            }
        }

        static Vector2 SizeOf(SpeechBubble bubble) => new(bubble.Img_SpeechBubbleBg.Width, bubble.Img_SpeechBubbleBg.Height);

        static bool Covers(SpeechBubble bubble, Vector3 middle, Vector2 size) =>
            Vector3.Abs(bubble.Tm_Pos.ToLocal(middle)) is var away && away.X < (SizeOf(bubble).X + size.X) / 2 && away.Y < (SizeOf(bubble).Y + size.Y) / 2;
    }

    /// <summary>One of the dead runs past the gunner while both speak, and stops behind him.</summary>
    [Theory, InlineData(1, false), InlineData(-1, false), InlineData(1, true), InlineData(-1, true)]
    public void Bubbles_change_sides_with_who_speaks(int way, bool first)
    {
        var runner = new SceneObject("runner") { Position = new(-0.5f * way, 0, 0) };
        speaker.Position = default;
        var (one, other) = (Call(first ? runner : speaker), Call(first ? speaker : runner));
        var (his, own) = first ? (one, other) : (other, one);
        int changes = 0;
        float side = -way;
        for (int frame = 0; frame < 80; frame++)
        {
            runner.Position = new(way * MathF.Min(-0.5f + frame * 0.03f, 0.35f), 0, 0);
            arena.Frames(1);
            float now = his.Tm_Pos.Position.X - own.Tm_Pos.Position.X;
            if (now * side < 0) (side, changes) = (now, changes + 1);
        }
        Assert.Equal((way, 1), (MathF.Sign(side), changes));

        SpeechBubble Call(SceneObject who) => icons.sc_SpeechBubble_List[icons.ShowSpeech(3, -1, who, 0.5f, 3)];
    }

    /// <summary>A boss comes and bends over who speaks.</summary>
    [Theory, InlineData(0.05f), InlineData(-0.05f)]
    public void It_makes_way_for_a_bosss_face(float aside)
    {
        speaker.Position = new(1, 0.36f, 0);
        Vector3 face = new(1 + aside, 0.86f, 0);
        var bubble = Say(0);
        arena.Frames(1);
        Assert.True(CoversFace());
        using (World.Build())
        {
            var boss = Arena.NewUnit<UnitZombie>(UNITTYPE.Zombie, face.X, 0);
            (boss.ZombieStrong, boss.Size, boss.tm_Chr) = ([ZOMBIETYPE.Boss], new(0.6f, 1.2f), new SceneObject("tm_Chr", boss.Object));
        }
        arena.Frames(60);
        Assert.False(CoversFace());

        bool CoversFace() => Vector3.Abs(bubble.Tm_Pos.ToLocal(bubble.GetAttacPos(face))) is var away
            && away.X < bubble.Img_SpeechBubbleBg.Width / 2 && away.Y < bubble.Img_SpeechBubbleBg.Height / 2;
    }

    /// <summary>The dead pass under the line that one of them says, and who is taller than he is lifts it.</summary>
    [Fact]
    public void While_one_plays_a_line_covers_nobodys_head()
    {
        arena.Manager.bGamePlay = true;
        speaker.Position = new(0, 0.5f, 0);
        UnitZombie zombie;
        using (World.Build())
        {
            zombie = Arena.NewUnit<UnitZombie>(UNITTYPE.Zombie, -2, 0);
            zombie.Size = new(0.3f, 0.9f);
        }
        zombie.Enabled = false;
        zombie.CurrentHp.Set(new Kb_BicInt(5));
        if (arena.Manager.GetZombieCount() == 0) arena.Manager.AddZombie(zombie);
        var bubble = Say(3);
        arena.Frames(3);
        float alone = bubble.Object.LocalPosition.Y, highest = alone;
        for (float x = -2; x < 2; x += 0.03f)
        {
            zombie.Tm.Position = new(x, 0, 0);
            arena.Frames(1);
            Assert.True(bubble.Object.LocalPosition.Y >= highest - 1, $"down again at {x}");
            highest = MathF.Max(highest, bubble.Object.LocalPosition.Y);
            Vector3 away = Vector3.Abs(bubble.Tm_Pos.ToLocal(bubble.GetAttacPos(new(x, 0.8f, 0))));
            if (MathF.Abs(x) < 0.1f) Assert.False(away.X < bubble.Img_SpeechBubbleBg.Width / 2 && away.Y < bubble.Img_SpeechBubbleBg.Height / 2, $"its head at {x}");
        }
        Assert.True(highest > alone + 20);
    }

    /// <summary>The boy has spoken, and the gunner beside him answers at length.</summary>
    [Theory, InlineData(0.35f), InlineData(-0.35f)]
    public void No_bubble_stands_between_another_and_who_speaks_there(float aside)
    {
        var other = new SceneObject("other") { Position = new(aside, 0, 0) };
        speaker.Position = default;
        SpeechBubble first = Say(2), second = icons.sc_SpeechBubble_List[icons.ShowSpeech(3, -1, other, 0.5f, 3)];
        arena.Frames(20);
        Assert.False(HidesTip(first, second));
        Assert.False(HidesTip(second, first));

        static bool HidesTip(SpeechBubble below, SpeechBubble of)
        {
            Vector3 tip = below.Tm_Pos.ToLocal(of.Img_Tail!.Object.Position);
            return tip.Y > 0 && MathF.Abs(tip.X) < below.Img_SpeechBubbleBg.Width / 2;
        }
    }

    /// <summary>One speaks from beyond the left edge, and so his bubble reaches over the gunner.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Who_is_seen_has_his_bubble_below_that_of_who_is_not(bool first)
    {
        var other = new SceneObject("other") { Position = new(-9, 0, 0) };
        speaker.Position = new(-1.8f, 0, 0);
        SpeechBubble[] both = [Call(first ? speaker : other), Call(first ? other : speaker)];
        arena.Frames(3);
        var (his, beyond) = first ? (both[0], both[1]) : (both[1], both[0]);
        Assert.True(beyond.go_img_Arrow[0].On && !his.go_img_Arrow[0].On);
        Assert.True(beyond.Tm_Pos.Position.Y > his.Tm_Pos.Position.Y + his.Height / 2);

        SpeechBubble Call(SceneObject who) => icons.sc_SpeechBubble_List[icons.ShowSpeech(3, -1, who, 0.5f, 3)];
    }

    [Fact]
    public void A_bubble_grows_with_its_text_and_forgets_it_for_a_picture()
    {
        var bubble = Say(2);
        float narrow = bubble.Img_SpeechBubbleBg.Width;
        bubble.ShowSpeech(DIR.Up, 3);
        Assert.True(bubble.Img_SpeechBubbleBg.Width > narrow + 50);
        bubble.Show(DIR.Up, TALK.Key, speaker, 0.5f);
        Assert.False(bubble.Label_Speech.Object.On);
        Assert.Equal([7], Enumerable.Range(0, 13).Where(i => bubble.go_Img[i].On));
        Assert.Equal(104, bubble.Img_SpeechBubbleBg.Width);
    }
}
