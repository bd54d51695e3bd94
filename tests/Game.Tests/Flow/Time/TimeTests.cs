using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class TimeTests : FlowTest
{
    [Fact]
    public void The_clock_ticks_once_a_second_also_while_the_game_stands_still()
    {
        Manager.SetCurrentTime(new DateTime(2026, 3, 1, 23, 59, 58));
        Manager.SetCurrentTime(new DateTime(2026, 3, 1, 23, 59, 58));
        Clock.Scale = 0;
        Run(3.5f);
        Assert.Equal(new DateTime(2026, 3, 2, 0, 0, 1), Manager.GetCurrentTime());
    }

    [Theory]
    [InlineData(1, -0.1f, 0.5f, 0.5f)]
    [InlineData(1, -0.1f, 1.2f, 0)]
    [InlineData(0, 1, 0.3f, 1)]
    [InlineData(0.7f, 0.2f, 0.25f, 1)]
    [InlineData(0, -0.1f, 0.5f, 0)]
    public void A_ramp_moves_the_time_scale_in_steps_of_real_time(float from, float step, float seconds, float to)
    {
        Clock.Scale = from;
        Manager.OnTimeScale(step);
        Run(seconds);
        Assert.Equal(to, Clock.Scale, 3);
    }

    [Fact]
    public void An_even_ramp_ends_at_its_end()
    {
        Manager.OnTimeScale(1, 0.2f, 1);
        Run(0.5f);
        Assert.Equal(0.6f, Clock.Scale, 3);
        Run(0.6f);
        Assert.Equal(0.2f, Clock.Scale, 3);
        Manager.OnTimeScale(0.2f, 1, 0);
        Run(0.05f);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void A_pause_holds_ramps_and_gives_back_the_speed_that_was()
    {
        Clock.Scale = 0.4f;
        Manager.OnTimeScale(0.1f);
        Manager.OnTimeScale(0.4f, 1, 0.5f);
        Manager.HoldTime();
        Manager.HoldTime();
        Run(2);
        Assert.Equal(0, Clock.Scale);
        Manager.ReleaseTime();
        Assert.Equal(0.4f, Clock.Scale, 3);
        Run(1.5f);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void A_speed_that_is_set_behind_the_pause_waits_for_its_end()
    {
        Clock.Scale = 0.3f;
        Manager.HoldTime();
        Clock.Scale = 1;
        Run(0.1f);
        Assert.Equal(0, Clock.Scale);
        Manager.ReleaseTime();
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Countdowns_run_in_game_time_and_only_in_play()
    {
        Manager.bGamePlay = true;
        Manager.OnStageMission_Time(100);
        Data.ChallengeType = 0;
        Manager.OnQuestChallenge_Time(0, 60);
        Run(3.2f);
        Assert.Equal((97, 57f), (Manager.StageMission_Time, Manager.QuestChallenge_Duration));
        Clock.Scale = 0;
        Run(3);
        Assert.Equal(97, Manager.StageMission_Time);
        Clock.Scale = 1;
        Manager.GameStop();
        Run(3);
        Assert.Equal(97, Manager.StageMission_Time);
        Manager.OnQuestChallenge_TimeStop();
        Assert.False(Manager.QuestChallenge);
    }

    [Fact]
    public void A_look_of_the_camera_or_a_death_interrupts_the_countdowns_and_does_not_end_them()
    {
        (Manager.Mode, Manager.bGamePlay) = (EnumList.MENU.GamePlay, true);
        Manager.OnStageMission_Time(100);
        Manager.OnQuestChallenge_Time(0, 60);
        Manager.SetGamePlayActive(false);
        Run(2.2f);
        Assert.Equal((100, 60f), (Manager.StageMission_Time, Manager.QuestChallenge_Duration));
        (Manager.Mode, Manager.bGamePlay) = (EnumList.MENU.YouDie, true);
        Run(2);
        Manager.Mode = EnumList.MENU.GamePlay;
        Run(2);
        Assert.Equal((98, 58f), (Manager.StageMission_Time, Manager.QuestChallenge_Duration));
    }

    [Fact]
    public void An_event_list_runs_step_by_step_until_its_object_is_hidden()
    {
        var trap = new SceneObject("trap");
        var list = new IngameEventList
        {
            HitTime = [0, 1, 1, 1],
            EventList = [EnumList.EVENTLIST.NpcOn, EnumList.EVENTLIST.ItemKey_Heal, EnumList.EVENTLIST.ItemKey_Key, EnumList.EVENTLIST.NpcOff]
        };
        Manager.OnIngameEvent(trap, list, 0);
        Run(0.1f);
        Assert.Equal((true, 0), (Manager.GetNpcActive(), Manager.GetEventKey(10)));
        Run(1.1f);
        Assert.Equal((1, 0), (Manager.GetEventKey(10), Manager.GetEventKey(12)));
        Run(1);
        Assert.Equal(1, Manager.GetEventKey(12));
        trap.On = false;
        Run(2);
        Assert.True(Manager.GetNpcActive());
    }
}
