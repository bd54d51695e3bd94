namespace Nightward.Engine.Tests;

public class TimeTests : EngineTest
{
    readonly List<string> said = [];

    IEnumerator<Wait> Say(Wait wait, string word)
    {
        yield return wait;
        said.Add(word);
    }

    [Fact]
    public void Hiding_ends_a_sequence_for_good()
    {
        var p = NewProbe();
        var handle = p.Run(Say(Wait.Seconds(1), "late"));
        Frames(25);
        p.Object.On = false;
        p.Object.On = true;
        Assert.False(handle.Alive);
        Frames(100);
        Assert.Empty(said);
    }

    /// <summary>What runs behind a handle is used again, also while it still waits in a queue.</summary>
    [Fact]
    public void An_old_handle_means_none_of_the_sequences_after_it()
    {
        var p = NewProbe();
        var handles = new List<Sequence>();
        for (int i = 0; i < 50; i++)
        {
            int number = i;
            handles.Add(i % 3 == 0 ? p.Run(0.02f, (_, word) => said.Add(Num.Text(word)), i) : p.Run(Say(Wait.Seconds(0.02f), Num.Text(number))));
            // every fifth one is stopped while it waits, and all that have ended are stopped once more
            if (i % 5 == 4) p.Stop(handles[i]);
            foreach (var old in handles.Where(handle => !handle.Alive)) p.Stop(old);
            Frames(1);
        }
        Frames(5);
        Assert.Equal(Enumerable.Range(0, 50).Where(i => i % 5 != 4).Select(Num.Text), said);
        Assert.DoesNotContain(handles, handle => handle.Alive);
    }

    [Fact]
    public void A_waiting_operation_ends_with_its_object_and_with_its_handle()
    {
        var p = NewProbe();
        p.Stop(p.Run(0.1f, (_, _) => said.Add("stopped")));
        p.Run(0.1f, (_, _) => said.Add("hidden"));
        p.Object.On = false;
        p.Run(0.1f, (_, _) => said.Add("never begun"));
        p.Object.On = true;
        p.Run(0.1f, (_, number) => said.Add($"done {number}"), 7);
        Frames(20);
        Assert.Equal(["done 7"], said);
    }

    [Fact]
    public void A_delayed_call_survives_hiding_but_not_destruction()
    {
        var p = NewProbe();
        p.Later(0.3f, () => said.Add("call"));
        Frames(5);
        p.Object.On = false;
        Frames(20);
        Assert.Equal(["call"], said);
        p.Later(0.1f, () => said.Add("never"));
        p.Object.Destroy();
        Frames(20);
        Assert.Equal(["call"], said);
    }

    [Fact]
    public void A_delayed_call_that_destroys_its_owner_ends_another_of_the_same_frame()
    {
        var p = NewProbe();
        p.Later(0.1f, () => p.Object.Destroy());
        p.Later(0.1f, () => said.Add("never"));
        Frames(20);
        Assert.Empty(said);
    }

    [Fact]
    public void A_sequence_may_stop_itself_and_start_its_successor()
    {
        var p = NewProbe();
        Sequence? handle = null;
        handle = p.Run(First());
        Frames(3);
        Assert.Equal(["still here", "successor"], said);

        IEnumerator<Wait> First()
        {
            yield return Wait.Frame;
            p.Stop(handle);
            handle = p.Run(Say(Wait.Frame, "successor"));
            said.Add("still here");
            yield return Wait.Frame;
            said.Add("never");
        }
    }

    [Fact]
    public void On_a_hidden_object_nothing_runs()
    {
        var p = NewProbe();
        p.Object.On = false;
        Assert.False(p.Run(Say(Wait.Real(0), "x")).Alive);
        Assert.Empty(said);
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void A_real_wait_of_nothing_costs_no_frame()
    {
        NewProbe().Run(Say(Wait.Real(0), "at once"));
        Assert.Equal(["at once"], said);
    }

    [Fact]
    public void A_scaled_wait_of_nothing_still_waits_for_the_next_frame()
    {
        var p = NewProbe();
        p.OnStep = () =>
        {
            p.OnStep = null;
            p.Run(Say(Wait.Seconds(0), "on"));
        };
        Frames(1);
        Assert.Empty(said);
        Frames(1);
        Assert.Equal(["on"], said);
    }

    [Fact]
    public void At_time_scale_zero_only_real_waits_end()
    {
        var p = NewProbe();
        Clock.Scale = 0;
        p.Run(Say(Wait.Seconds(0.5f), "scaled"));
        p.Run(Say(Wait.Real(0.5f), "real"));
        Probe.Said.Clear();
        Frames(50);
        Assert.Equal(["real"], said);
        Assert.Equal(50, Probe.Said.Count(s => s == "step"));
        Assert.DoesNotContain("fixed", Probe.Said);
    }

    [Fact]
    public void A_long_frame_counts_as_a_tenth_of_a_second()
    {
        NewProbe();
        Frames(1, 2);
        Assert.Equal(0.1f, Clock.Delta, 4);
        Assert.Equal(5, Probe.Said.Count(s => s == "fixed"));
    }

    /// <summary>As a stage asks for it, until it ends; a steady frame may come a little late.</summary>
    [Theory]
    [InlineData(1 / 30f, 0.1f, 1, 3)]
    [InlineData(1 / 30f, 0.3f, 1, 3)]
    [InlineData(1 / 30f, 0.05f, 1, 2)]
    [InlineData(1 / 30f, 0.035f, 1, 1)]
    [InlineData(1 / 30f, 0.1f, 0, 1)]
    [InlineData(Clock.LongestFrame, 0.1f, 1, 1)]
    public void A_long_frame_is_played_in_several_turns_and_drawn_once(float longest, float frame, float scale, int turns)
    {
        int pictures = 0, readings = 0;
        (Loop.Draw, Loop.ReadDevices) = (() => pictures++, () => readings++);
        try
        {
            NewProbe();
            (Clock.LongestTurn, Clock.Scale) = (longest, scale);
            Frames(1, frame);
            Assert.Equal((turns, 1, 1), (Probe.Said.Count(s => s == "step"), pictures, readings));
            Assert.Equal(MathF.Min(frame, Clock.LongestFrame), Clock.FrameDelta);
            Assert.Equal(Clock.FrameDelta, Clock.RealTime, 4);
            Scenes.Load("none");
            Frames(1, frame);
            Assert.Equal(Clock.LongestFrame, Clock.LongestTurn);
        }
        finally { (Loop.Draw, Loop.ReadDevices) = (null, null); }
    }

    /// <summary>At ten frames a second a player's shortest step is none to the devices: they tell of both ends at once.</summary>
    [Fact]
    public void What_comes_and_goes_within_a_long_frame_is_held_for_one_of_its_turns()
    {
        var said = new List<(bool, bool, bool, bool)>();
        NewProbe().OnStep = () => said.Add((Input.WentDown(Key.A), Input.Held(Key.A), Input.WentUp(Key.A), Input.Pointers.Any(finger => finger.IsHeld)));
        Clock.LongestTurn = 1 / 30f;
        Input.Feed.KeyDown(Key.A);
        Input.Feed.KeyUp(Key.A);
        Input.Feed.PointerDown(0, 5, 5);
        Input.Feed.PointerUp(0);
        Frames(1, 0.1f);
        Assert.Equal([(true, true, false, true), (false, false, true, false), (false, false, false, false)], said);
    }

    [Fact]
    public void Waiting_allocates_nothing()
    {
        var p = NewProbe();
        for (int i = 0; i < 100; i++) p.Run(Forever());
        p.Mark = "";
        p.Enabled = false;
        Frames(100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static IEnumerator<Wait> Forever()
        {
            while (true)
            {
                yield return Wait.Frame;
                yield return Wait.Real(0.05f);
                yield return Wait.Seconds(0.05f);
            }
        }
    }
}
