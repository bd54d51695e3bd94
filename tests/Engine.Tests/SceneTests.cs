using System.Numerics;

namespace Nightward.Engine.Tests;

public class SceneTests : EngineTest
{
    [Fact]
    public void Hiding_and_showing_in_one_call_runs_both()
    {
        var p = NewProbe();
        Probe.Said.Clear();
        p.Object.On = false;
        p.Object.On = true;
        Assert.Equal(["hidden", "shown"], Probe.Said);
        p.Object.On = false;
        p.Object.On = false;
        Assert.Equal(["hidden", "shown", "hidden"], Probe.Said);
    }

    [Fact]
    public void Hiding_the_parent_of_a_hidden_child_calls_nothing()
    {
        var parent = new SceneObject("parent");
        var p = NewProbe("", parent);
        p.Object.On = false;
        Probe.Said.Clear();
        parent.On = false;
        parent.On = true;
        Assert.Empty(Probe.Said);
    }

    [Fact]
    public void Copy_is_placed_before_it_is_shown_and_starts_later()
    {
        var source = SceneObject.Detached("source");
        source.Attach(new Probe { Mark = "copy " });
        source.Attach(new Keeper { Other = source });
        var copy = source.Copy(new Vector3(3, 0, 0));
        Assert.Equal(new Vector3(3, 0, 0), copy.Get<Keeper>()!.Seen);
        Assert.Equal(["copy created", "copy shown"], Probe.Said);
        Assert.Same(copy, copy.Get<Keeper>()!.Other);
        Frames(1);
        Assert.Equal(["copy created", "copy shown", "copy started", "copy fixed", "copy step", "copy late"], Probe.Said);
    }

    sealed class Keeper : Component
    {
        public SceneObject? Other;
        [NotAuthored] public Vector3 Seen;

        public override void Shown() => Seen = Object.Position;
    }

    [Fact]
    public void A_loaded_tree_is_created_whole_then_shown_whole()
    {
        using (World.Build())
        {
            var a = new SceneObject("a");
            a.Add<Probe>().Mark = "a ";
            new SceneObject("b", a).Add<Probe>().Mark = "b ";
            new SceneObject("c").Add<Probe>().Mark = "c ";
        }
        Assert.Equal(["a created", "b created", "c created", "a shown", "b shown", "c shown"], Probe.Said);
    }

    [Fact]
    public void Object_may_hide_or_destroy_itself_in_its_step()
    {
        var first = NewProbe("1 ");
        NewProbe("2 ");
        bool finished = false;
        first.OnStep = () =>
        {
            first.Object.On = false;
            first.Object.Destroy();
            finished = true;
        };
        Frames(2);
        Assert.True(finished);
        Assert.Equal(1, Probe.Said.Count(s => s == "1 step"));
        Assert.Equal(2, Probe.Said.Count(s => s == "2 step"));
        Assert.False(first);
        Assert.Equal(0, Log.Errors);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false)]
    public void A_child_that_leaves_while_a_window_opens_takes_nobodys_turn(bool atCreation, bool destroyed)
    {
        var window = new SceneObject("window") { On = false };
        Probe first = new SceneObject("first", window).Add<Probe>(), second = new SceneObject("second", window).Add<Probe>();
        (first.Mark, second.Mark) = ("1 ", "2 ");
        Action leave = destroyed ? first.Object.Destroy : () => first.Object.SetParent(null);
        if (atCreation) first.OnCreated = leave;
        else first.OnShown = leave;
        window.On = true;
        Frames(1);
        Assert.Contains("2 step", Probe.Said);
        Assert.Equal(!destroyed, Probe.Said.Contains("1 step"));
    }

    [Fact]
    public void An_error_in_one_listener_of_the_screen_leaves_the_others_alone()
    {
        int heard = 0;
        Action broken = () => throw new InvalidOperationException(), sound = () => heard++;
        Screen.PauseChanged += broken;
        Screen.PauseChanged += sound;
        try { Screen.Pause(true); }
        finally
        {
            Screen.PauseChanged -= broken;
            Screen.PauseChanged -= sound;
            Screen.Pause(false);
        }
        Assert.Equal((1, 1), (heard, Log.Errors));
        Log.Clear();
    }

    [Fact]
    public void Shown_during_steps_gets_its_late_step_at_once_and_its_step_next_frame()
    {
        var later = NewProbe("b ");
        later.Object.On = false;
        var shower = NewProbe("a ");
        shower.OnStep = () => later.Object.On = true;
        Probe.Said.Clear();
        Frames(1);
        Assert.DoesNotContain("b step", Probe.Said);
        Assert.True(Probe.Said.IndexOf("b started") < Probe.Said.IndexOf("b late"));
        Frames(1);
        Assert.Contains("b step", Probe.Said);
    }

    [Fact]
    public void Destroyed_children_are_gone_at_once()
    {
        var anchor = new SceneObject("anchor");
        var old = new SceneObject("old", anchor);
        anchor.DestroyChildren();
        _ = new SceneObject("new", anchor);
        Assert.Equal(1, anchor.ChildCount);
        Assert.Equal("new", anchor.Child(0).Name);
        Assert.False(old);
    }

    [Fact]
    public void A_destroyed_object_holds_neither_children_nor_components()
    {
        var o = NewProbe().Object;
        var child = NewProbe("child", o).Object;
        o.Destroy();
        Assert.Equal((0, 0, 0), (o.ChildCount, o.Components.Count, child.Components.Count));
    }

    [Fact]
    public void A_new_parent_keeps_the_world_place()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(5, 1, 0), LocalRotation = Turn.Degrees(0, 90, 0), LocalScale = new(2, 2, 2) };
        var child = new SceneObject("child") { LocalPosition = new(1, 2, 3) };
        child.SetParent(parent);
        Assert.True(Vector3.Distance(new(1, 2, 3), child.Position) < 1e-5f);
        Assert.True(Vector3.Distance(Vector3.One, child.Scale) < 1e-5f);
        child.ResetLocal();
        Assert.True(Vector3.Distance(new(5, 1, 0), child.Position) < 1e-5f);
    }

    [Fact]
    public void Rotations_have_length_one_and_face_as_authored()
    {
        var o = new SceneObject("o") { LocalRotation = new(0, -0.7f, 0, 0.7f) };
        Assert.Equal(1, o.Rotation.Length(), 5);
        Assert.True(Vector3.Distance(Vector3.UnitZ, o.Right) < 1e-5f);
        o.LocalRotation = new(0, 1, 0, 0);
        Assert.True(Vector3.Distance(-Vector3.UnitX, o.Right) < 1e-5f);
    }

    [Fact]
    public void A_scene_change_lets_the_old_scene_finish_its_frame_and_keeps_what_is_kept()
    {
        Scenes.AddMaker("test_", name => new SceneObject(name).Add<Probe>().Mark = "new ");
        var old = NewProbe("old ");
        var kept = NewProbe("kept ");
        kept.Object.Kept = true;
        int turns = 0;
        kept.Run(Count());
        old.OnStep = () => Scenes.Load("test_a");
        Frames(1);
        Assert.Contains("old late", Probe.Said);
        Assert.False(old);
        Assert.True(kept);
        Assert.Contains("new shown", Probe.Said);
        int before = turns;
        Frames(1);
        Assert.Contains("new started", Probe.Said);
        Assert.True(turns > before);
        Assert.Equal("test_a", Scenes.Current);

        IEnumerator<Wait> Count()
        {
            while (true)
            {
                turns++;
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void An_old_scene_is_hidden_whole_before_it_goes_and_leaves_nothing_behind()
    {
        Scenes.AddMaker("test_", _ => { });
        Probe first = NewProbe(), second = NewProbe();
        bool reached = false;
        SceneObject? parting = null;
        first.OnHidden = () => (reached, parting) = (second, new SceneObject("parting"));
        Scenes.Load("test_a");
        Frames(1);
        Assert.True(reached);
        Assert.False(parting);
        Assert.Empty(World.Roots);
    }

    [Fact]
    public void What_shows_itself_again_while_it_is_hidden_keeps_its_children()
    {
        Probe parent = NewProbe("parent "), child = NewProbe("child ", parent.Object);
        parent.OnHidden = () => parent.Object.On = true;
        parent.Object.On = false;
        parent.OnHidden = null;
        Assert.True(parent.Object.Active && child.Object.Active);
    }

    [Fact]
    public void What_a_fixed_step_shows_starts_before_the_next_one()
    {
        Probe first = NewProbe("a "), second = NewProbe("b ");
        second.Object.On = false;
        first.OnFixed = () => second.Object.On = true;
        Frames(1, 0.04f);
        Assert.InRange(Probe.Said.IndexOf("b started"), 0, Probe.Said.IndexOf("b fixed"));
    }

    [Fact]
    public void Sleeping_copies_cost_nothing()
    {
        for (int i = 0; i < 900; i++) NewProbe().Object.On = false;
        Probe.Said.Clear();
        Frames(3);
        Assert.Empty(Probe.Said);
    }

    [Fact]
    public void An_error_in_one_component_leaves_the_others_alone()
    {
        NewProbe("1 ").OnStep = () => throw new InvalidOperationException("broken");
        NewProbe("2 ");
        Frames(1);
        Assert.Contains("2 step", Probe.Said);
        Assert.Equal(1, Log.Errors);
    }
}
