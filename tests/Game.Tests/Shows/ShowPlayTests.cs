using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class ShowPlayTests
{
    static ShowPlay NewPlayer()
    {
        var player = new SceneObject("player").Add<ShowPlay>();
        player.AnimationType = ShowPlay.ANITYPE.None;
        return player;
    }

    static ShowData_EventKey Key(int key, float at, int value = 1) =>
        new() { EventKey = SHOWEVENTKEY.SetEventKey, StartTime = at, EndTime = at, Value1 = key, Value2 = value };

    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void Steps_happen_at_their_times_and_once_a_pass(int rate)
    {
        using var arena = new Arena(rate);
        var keys = arena.Manager;
        var player = NewPlayer();
        arena.Frames(1);
        player.OnShowPlay(new() { Length = 0.5f, EventKey = [Key(1, 0), Key(2, 0.25f), Key(3, 0.8f)] });
        arena.Frames(1);
        Assert.Equal((1, 0), (keys.GetEventKey(1), keys.GetEventKey(2)));
        arena.Seconds(0.2f);
        Assert.Equal(0, keys.GetEventKey(2));
        keys.SetEventKey(1, 7);
        arena.Seconds(0.1f);
        Assert.Equal(1, keys.GetEventKey(2));
        arena.Seconds(0.4f);
        Assert.Equal((7, 0, false), (keys.GetEventKey(1), keys.GetEventKey(3), player.bShowPlay));
    }

    /// <summary>The dead are taken away by such a step: left out, they would lie there for good, and a challenge would never be won.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_long_frame_passes_over_no_step(bool loop)
    {
        using var arena = new Arena(10);
        var player = NewPlayer();
        arena.Frames(1);
        player.OnShowPlay(new() { Length = 0.28f, Loop = loop, EventKey = [Key(1, 0.22f), Key(2, 0.29f)] });
        arena.Frames(4);
        Assert.Equal((1, 0), (arena.Manager.GetEventKey(1), arena.Manager.GetEventKey(2)));
        arena.Frames(1);
        Assert.Equal(loop, player.bShowPlay);
    }

    [Fact]
    public void A_loop_starts_over_and_two_players_share_one_show()
    {
        using var arena = new Arena();
        var show = new Info_ShowInfo { Length = 0.2f, Loop = true, EventKey = [Key(1, 0)] };
        var first = NewPlayer();
        arena.Frames(1);
        first.OnShowPlay(show);
        arena.Frames(5);
        arena.Manager.SetEventKey(1, 0);
        var second = NewPlayer();
        arena.Frames(1);
        second.OnShowPlay(show);
        arena.Frames(1);
        Assert.Equal(1, arena.Manager.GetEventKey(1));
        arena.Manager.SetEventKey(1, 0);
        second.ShowStop(false);
        arena.Seconds(0.2f);
        Assert.Equal(1, arena.Manager.GetEventKey(1));
        Assert.Same(show, first.ShowData);
    }

    /// <summary>A step may end its own show by starting another one.</summary>
    [Fact]
    public void A_step_may_change_the_show_of_its_own_player()
    {
        using var arena = new Arena();
        var player = NewPlayer();
        arena.Frames(1);
        var after = new Info_ShowInfo { EventKey = [Key(5, 0)] };
        player.OnShowPlay(new()
        {
            NextShow = [new() { Info_Show = after, TargetType = TARGETTPYE.My }],
            EventKey = [Key(1, 0), Key(2, 0), Key(3, 0)],
        });
        arena.Frames(2);
        Assert.Same(after, player.ShowData);
        Assert.Equal((0, 1), (arena.Manager.GetEventKey(1), arena.Manager.GetEventKey(5)));
        player.OnShowPlay(new() { EventKey = [new() { EventKey = SHOWEVENTKEY.ShowOff }, Key(1, 0.1f)] });
        arena.Seconds(0.2f);
        player.OnShowPlay(after);
        Assert.NotSame(after, player.ShowData);
        Assert.Equal(1, arena.Manager.GetEventKey(1));
    }

    [Fact]
    public void The_gunner_is_moved_and_given_back()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 9);
        var player = NewPlayer();
        arena.Frames(2);
        player.OnShowPlay(new()
        {
            Length = 2,
            PcEventKey =
            [
                new() { EventKey = SHOWPCENTKEY.Pc_Off },
                new() { EventKey = SHOWPCENTKEY.Pc_On, StartTime = 0.2f },
                new() { EventKey = SHOWPCENTKEY.Pc_Lerp, TargetType = TARGETTPYE.Player, StartTime = 0.3f, EndTime = 0.6f, v3_Value = [Vector3.Zero, new(1, 0, 0)] },
            ],
        });
        arena.Seconds(0.1f);
        Assert.Equal(UNITACTION.UpdateOff, arena.State);
        arena.Seconds(0.15f);
        Assert.Equal(UNITACTION.idle, arena.State);
        arena.Seconds(0.2f);
        Assert.InRange(arena.Place.X, 0.3f, 0.7f);
        arena.Seconds(0.3f);
        Assert.Equal((1, UNITACTION.idle), (arena.Place.X, arena.State));
    }

    [Fact]
    public void A_local_move_stops_just_before_its_goal()
    {
        using var arena = new Arena();
        var player = NewPlayer();
        arena.Frames(1);
        player.OnShowPlay(new() { EventKey = [new() { EventKey = SHOWEVENTKEY.Local_Lerp, EndTime = 0.3f, v3_Value = new(0, 2, 0) }] });
        arena.Seconds(0.2f);
        Assert.InRange(player.Object.LocalPosition.Y, 0.8f, 1.6f);
        arena.Seconds(0.2f);
        Assert.InRange(player.Object.LocalPosition.Y, 1.8f, 1.999f);
    }

    /// <summary>Else each pass would leave one more icon on the screen until the pool is used up.</summary>
    [Fact]
    public void A_loop_hides_its_icons_before_it_shows_them_anew()
    {
        using var arena = new Arena();
        var template = new SceneObject("icon") { On = false };
        template.Add<AttachUi>();
        var icons = new SceneObject("icons").Add<IconList>();
        icons.go_Spawn_AttachUi = new SceneObject?[(int)IconList.TYPE.Attack + 1];
        icons.go_Spawn_AttachUi[^1] = template;
        icons.Spawn_Init();
        arena.Manager.sc_IconList = icons;
        var player = NewPlayer();
        arena.Frames(1);
        player.OnShowPlay(new() { Length = 0.1f, Loop = true, ShowUiList = [new() { Icon = IconList.TYPE.Attack }, new() { Icon = IconList.TYPE.Attack, ShowEnd_Hide = false }] });
        arena.Seconds(0.35f);
        Assert.InRange(Shown(), 4, 6);
        int left = Shown();
        player.ShowStop(false);
        Assert.Equal(left - 1, Shown());

        int Shown() => icons.AttachUi_List[(int)IconList.TYPE.Attack].AttachUi_List.Count(i => i.Object.On);
    }
}
