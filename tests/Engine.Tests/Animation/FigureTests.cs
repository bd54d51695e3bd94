using System.Numerics;

namespace Nightward.Engine.Tests;

public class FigureTests : EngineTest
{
    /// <summary>Alike, and doing the same, until something happens to one of them.</summary>
    static (FigureAnimator, FigureAnimator) Two(string clip)
    {
        FigureAnimator one = NewMan(), other = NewMan();
        one.Play(clip);
        other.Play(clip);
        return (one, other);
    }

    static FigureAnimator NewMan(string body = "man")
    {
        var o = new SceneObject("man") { LocalRotation = Turn.Degrees(0, 90, 0) };
        o.Add<Figure>().Body = body;
        return o.Add<FigureAnimator>();
    }

    static Vector3 Place(FigureAnimator man, string bone) => man.Object.Find(bone)!.Position;

    [Fact]
    public void An_unknown_clip_changes_nothing_and_is_logged_once()
    {
        var man = NewMan();
        Assert.True(man.Play("run01"));
        for (int i = 0; i < 100; i++)
        {
            Assert.False(man.Play("no such clip"));
            Frames(1);
        }
        Assert.Equal("run01", man.Playing());
        Assert.Single(Lines);
        Assert.Equal(0, man.Length("no such clip"));
    }

    [Fact]
    public void An_author_is_told_of_a_clip_that_the_body_lacks_also_when_he_changes_the_body()
    {
        var man = NewMan();
        man.PlayOnShow = "idle01";
        Assert.Null(man.Unresolved());
        man.PlayOnShow = "idel01";
        Assert.Equal("\"man\" has no clip \"idel01\" (idle01?)", man.Unresolved());
        Assert.Equal(man.Unresolved(), man.Object.Get<Figure>()!.Unresolved());
    }

    [Fact]
    public void Bones_can_be_read_in_the_frame_in_which_they_move_and_a_clip_played_once_holds_its_end()
    {
        var man = NewMan();
        man.Play("idle01");
        var standing = Place(man, "Rig Head");
        man.Play("death01");
        Frames(10);
        var falling = Place(man, "Rig Head");
        Assert.True(falling.Y < standing.Y - 0.01f);
        Frames(200);
        var lying = Place(man, "Rig Head");
        Frames(20);
        Assert.Equal(lying, Place(man, "Rig Head"));
        Assert.True(lying.Y < 0.2f);
    }

    [Fact]
    public void A_fade_begins_where_the_body_is_and_asks_nobody_to_look()
    {
        var (seen, unseen) = Two("run01");
        for (int i = 0; i < 13; i++)
        {
            Frames(1);
            Place(seen, "Rig R Hand");
        }
        var before = Place(seen, "Rig R Hand");
        foreach (var man in new[] { seen, unseen }) man.Play("idle01", 0, 0.1f);
        Assert.True(Vector3.Distance(before, Place(seen, "Rig R Hand")) < 1e-4f);
        Frames(3);
        Assert.True(Vector3.Distance(Place(unseen, "Rig R Hand"), Place(seen, "Rig R Hand")) < 1e-5f);
    }

    [Theory, InlineData("man"), InlineData("zombie_015")]
    public void Without_a_fade_a_clip_is_there_at_once_however_heavy_the_body(string body)
    {
        var (first, other) = (NewMan(body), NewMan(body));
        first.Play("run01");
        Frames(10);
        Assert.True(Apart() > 0.1f);
        foreach (var man in new[] { first, other }) man.Play("death01");
        Frames(2);
        Assert.InRange(Apart(), 0, 0.03f);

        float Apart() => Vector3.Distance(Place(first, "Rig R Hand"), Place(other, "Rig R Hand"));
    }

    [Fact]
    public void Who_starts_and_stops_with_each_frame_steps_on()
    {
        var man = NewMan("man");
        int steps = 0;
        float ahead = 0;
        for (int i = 0; i < 90; i++)
        {
            man.Play(i % 2 == 0 ? "run01" : "idle01", 0, 0.1f);
            Frames(1);
            float now = Vector3.Dot(Place(man, "Rig L Foot") - Place(man, "Rig R Foot"), man.Object.Forward);
            if (i > 30 && now * ahead < 0) steps++;
            ahead = now;
        }
        Assert.InRange(steps, 3, 12);
        man.Play("idle01", 0, 0.1f);
        Frames(40);
        Assert.False(man.IsUnderway);
    }

    [Fact]
    public void The_upper_layer_leaves_the_legs_alone()
    {
        var (plain, shooting) = Two("run01");
        shooting.Play("attack_gun00_back", 1);
        shooting.LayerWeight = 1;
        Frames(8);
        Assert.True(Vector3.Distance(Place(plain, "Rig L Foot"), Place(shooting, "Rig L Foot")) < 1e-5f);
        Assert.True(Vector3.Distance(Place(plain, "Rig R Hand"), Place(shooting, "Rig R Hand")) > 0.05f);
        shooting.LayerWeight = 0;
        Frames(20);
        Assert.True(Vector3.Distance(Place(plain, "Rig R Hand"), Place(shooting, "Rig R Hand")) < 1e-4f);
    }

    [Theory, InlineData("idle01"), InlineData("run01"), InlineData("death01")]
    public void A_jolt_shakes_whatever_the_body_does_and_leaves_nothing_behind(string clip)
    {
        var (calm, struck) = Two(clip);
        Frames(5);
        struck.Jolt("blow_front");
        Frames(4);
        Assert.Equal(clip, struck.Playing());
        Assert.True(Vector3.Distance(Place(calm, "Rig Head"), Place(struck, "Rig Head")) > 0.06f);
        var shoulder = struck.Object.Find("Rig R Clavicle")!;
        Assert.True(Vector3.Distance(Place(calm, "Rig R Clavicle"), struck.SteadyPlace(shoulder)) < 1e-5f);
        Assert.True(Vector3.Distance(Place(calm, "Rig R Clavicle"), shoulder.Position) > 0.04f);
        Frames(50);
        AssertSame();

        // who was sent away in the middle of it comes back calm
        struck.Jolt("blow_front");
        Frames(4);
        foreach (var man in new[] { calm, struck }) man.Object.Replay();
        Frames(1);
        AssertSame();

        void AssertSame()
        {
            foreach (string bone in new[] { "Rig Head", "Rig R Hand", "Rig L Foot" }) Assert.True(Vector3.Distance(Place(calm, bone), Place(struck, bone)) < 1e-5f);
        }
    }

    [Fact]
    public void Blows_from_both_sides_add_up_without_a_jerk_and_never_knock_him_over()
    {
        var man = NewMan();
        man.Play("idle01");
        Frames(5);
        float height = Place(man, "Rig Head").Y - man.Object.Position.Y, farthest = 0;
        foreach (string blow in new[] { "blow_front", "blow_back", "blow_front_heavy", "blow_front_heavy", "blow_front_heavy", "blow_front_heavy", "blow_back_heavy" })
        {
            man.Jolt(blow);
            for (int i = 0; i < 6; i++)
            {
                var before = Place(man, "Rig Head");
                Frames(1, 1 / 60f);
                if (blow == "blow_back") farthest = MathF.Max(farthest, Vector3.Distance(before, Place(man, "Rig Head")));
                Assert.True(Place(man, "Rig Head").Y - man.Object.Position.Y > 0.6f * height, $"his head is at {Place(man, "Rig Head")} after {blow}");
            }
        }
        Assert.True(farthest < 0.08f, $"his head jumps by {farthest}");
    }

    [Fact]
    public void A_hit_bends_chest_and_head_at_once_while_feet_and_arms_carry_the_blow_on()
    {
        var (calm, struck) = Two("hammer01");
        Frames(5);
        struck.Wince(13);
        Frames(2, 1 / 60f);
        float head = Off("Rig Head"), turned = Turned("Rig Head"), arm = Turned("Rig R UpperArm");
        Assert.True(turned > 15 && arm < 0.3f * turned, $"the head turns by {turned} degrees, the arm by {arm}");
        Assert.Equal(0, Off("Rig L Foot"), 1e-5f);
        // before the next bullet he is nearly back
        Frames(8, 1 / 60f);
        Assert.True(Off("Rig Head") < 0.6f * head, $"{Off("Rig Head")} of {head}");
        Frames(60, 1 / 60f);
        Assert.Equal(0, Off("Rig Head"), 1e-5f);

        float Off(string bone) => Vector3.Distance(Place(calm, bone), Place(struck, bone));

        float Turned(string bone)
        {
            float cosine = MathF.Abs(Quaternion.Dot(calm.Object.Find(bone)!.Rotation, struck.Object.Find(bone)!.Rotation));
            return 2 * MathF.Acos(MathF.Min(cosine, 1)) * 180 / MathF.PI;
        }
    }

    [Fact]
    public void What_is_laid_over_him_gives_way_softly_when_he_has_something_better_to_do()
    {
        var (calm, struck) = Two("idle01");
        Frames(5);
        struck.Jolt("blow_front");
        Frames(6, 1 / 60f);
        float before = Off();
        struck.Calm();
        Frames(1, 1 / 60f);
        Assert.InRange(Off(), 0.6f * before, 1.1f * before);
        Frames(8, 1 / 60f);
        Assert.False(struck.IsJolted);
        Assert.Equal(0, Off(), 1e-4f);

        float Off() => Vector3.Distance(Place(calm, "Rig Head"), Place(struck, "Rig Head"));
    }

    [Fact]
    public void A_face_goes_before_that_of_the_clip_and_gives_it_back()
    {
        var (calm, man) = Two("idle01");
        man.Mien = new(20, 5, 0, 10);
        Frames(10);
        Assert.Equal(20, Open(man) - Open(calm), 0.5f);
        man.Mien = null;
        Frames(10);
        Assert.Equal(Open(calm), Open(man), 0.01f);

        static float Open(FigureAnimator one)
        {
            var jaw = one.Object.Find("Rig Jaw")!;
            float cosine = Vector3.Dot(jaw.Forward, jaw.Parent!.Forward);
            return MathF.Acos(Math.Clamp(cosine, -1, 1)) * 180 / MathF.PI;
        }
    }

    [Fact]
    public void Who_strays_from_his_rest_comes_back_to_it_unless_something_else_is_wanted_of_him()
    {
        var (calm, man) = Two("idle01");
        Frames(10);
        man.Stray("rest_gun");
        man.Play("idle01");
        Frames(20);
        Assert.Equal("idle01", man.Playing());
        Assert.True(Vector3.Distance(Place(calm, "Rig R Hand"), Place(man, "Rig R Hand")) > 0.05f);
        Frames(190);
        Assert.False(man.IsUnderway);

        man.Stray("rest_gun");
        Frames(20);
        foreach (var one in new[] { calm, man }) one.Play("run01", 0, 0.1f);
        Frames(10);
        Assert.True(Vector3.Distance(Place(calm, "Rig R Hand"), Place(man, "Rig R Hand")) < 1e-4f);
    }

    [Fact]
    public void Who_watches_somebody_turns_his_face_there_and_is_never_still()
    {
        var man = NewMan();
        man.Play("death01");
        Frames(90);
        Assert.Equal(0, Moved(), 1e-5f);
        man.Watches = man.Object.Position + new Vector3(1, 0, 0);
        Frames(60);
        var ahead = man.Object.Find("Rig Head")!.Rotation;
        for (int i = 0; i < 4; i++) Assert.True(Moved() > 0.002f);
        man.Watches = man.Object.Position + new Vector3(0, 0.4f, -1);
        Frames(60);
        Assert.True(MathF.Abs(Quaternion.Dot(ahead, man.Object.Find("Rig Head")!.Rotation)) < 0.95f);
        man.Watches = null;
        Frames(60);
        Assert.Equal(0, Moved(), 1e-5f);

        float Moved()
        {
            var before = Place(man, "Rig R Hand");
            Frames(9);
            return Vector3.Distance(before, Place(man, "Rig R Hand"));
        }
    }

    [Theory]
    [InlineData(1.4f)]
    [InlineData(0.9f)]
    public void Feet_on_the_ground_dont_slide(float speed)
    {
        var man = NewMan();
        man.Play("run01");
        float slid = 0, last = 0;
        bool stood = false;
        int steps = 0;
        for (int i = 0; i < 200; i++)
        {
            man.Object.LocalPosition += Vector3.UnitX * (speed * 0.01f);
            Frames(1, 0.01f);
            var foot = Place(man, "Rig R Foot");
            bool stands = foot.Y < 0.0285f;
            if (i > 50 && stands && stood) slid = Math.Max(slid, Math.Abs(foot.X - last) / 0.01f);
            if (stands && !stood) steps++;
            (stood, last) = (stands, foot.X);
        }
        Assert.True(steps > 3);
        Assert.True(slid < speed * 0.25f, $"a foot slides at {slid}");
    }

    [Fact]
    public void A_loop_that_is_asked_for_again_goes_on()
    {
        var (man, again) = Two("run01");
        Frames(7);
        again.Play("run01", 0, 0.3f);
        Frames(3);
        Assert.True(Vector3.Distance(Place(man, "Rig R Foot"), Place(again, "Rig R Foot")) < 1e-5f);
        again.Play("death01");
        Frames(2);
        again.Play("death01");
        Assert.True(Place(again, "Rig Head").Y > 0.25f);
    }

    [Fact]
    public void Who_stops_running_sets_a_foot_ahead_before_he_stands_as_everybody_does()
    {
        var stander = NewMan();
        var runner = NewMan();
        stander.Play("idle01");
        runner.Play("run01");
        Frames(20);
        runner.Play("idle01", 0, 0.3f);
        Frames(4);
        runner.Play("idle01");
        Assert.Equal("idle01", runner.Playing());
        Assert.True(Place(runner, "Rig L Foot").X > Place(stander, "Rig L Foot").X + 0.05f);
        // bullets leave from there
        Assert.True(MathF.Abs(Place(runner, "Rig R Clavicle").Y - Place(stander, "Rig R Clavicle").Y) < 0.04f);
        Frames(40);
        Assert.Equal("idle01", runner.Playing());
        Assert.True(Vector3.Distance(Place(runner, "Rig L Foot"), Place(stander, "Rig L Foot")) < 0.01f);

        // one step needs no braking
        runner.Play("run01");
        Frames(3);
        runner.Play("idle01");
        Assert.True(Place(runner, "Rig L Foot").X < Place(stander, "Rig L Foot").X + 0.02f);
    }

    [Theory, InlineData(0, 15), InlineData(0, 30), InlineData(0, 60), InlineData(0, 144), InlineData(1, 30), InlineData(1, 60)]
    public void A_hammer_is_drawn_back_for_a_moment_then_on_its_victim_stays_while_the_world_holds_its_breath_and_then_falls(int layer, int rate)
    {
        var man = NewMan();
        man.Object.Rotation = Turn.Degrees(0, 90, 0);
        man.Play("idle01");
        Frames(5);
        man.LayerWeight = layer;
        man.Play(layer == 0 ? "idle_hammeratk01" : "hammer03", layer);
        var hand = man.Object.Find("Rig R Hand")!;
        Vector3 chest = new(0, 0.28f, 0);
        Vector3 Head() => Vector3.Transform(new(0, 0, 0.16f), hand.Matrix) - man.Object.Position - chest;
        float reach = layer == 0 ? 0.35f : 0.25f;   // who runs doesn't step into it
        Clock.Scale = 0.05f;
        int drawn = (int)(0.034f * rate);
        Frames(drawn, 1f / rate);
        Assert.True(Head().X < 0.06f, $"it is drawn back to {Head()}");
        Frames((int)MathF.Ceiling(0.064f * rate) - drawn, 1f / rate);
        Vector3 struck = Head();
        Assert.True(struck.X > reach && struck.Y is > -0.12f and < 0.26f, $"it strikes at {struck}");
        Assert.True(hand.LocalScale.Y > 1.05f, "on its way it is seen longer");
        Assert.InRange(Trail.Turn(new(-0.34f, 0.14f, 0), struck), -3.6f, -1.8f);
        Frames(rate / 20, 1f / rate);
        Assert.True(Vector3.Distance(struck, Head()) < 0.12f, $"it went on to {Head()}");
        Clock.Scale = 1;
        Frames(10, 1 / 60f);
        Assert.True(Head().Y < struck.Y - 0.09f, $"from {struck} to {Head()}");
        Frames(40, 1 / 60f);
        Assert.Equal(1, hand.LocalScale.Y, 0.01f);
    }

    /// <summary>In real time, as the world may hold its breath meanwhile.</summary>
    [Fact]
    public void Until_a_blow_arrives_its_victim_is_seen_as_it_was()
    {
        var man = NewMan();
        man.Play("idle01");
        Frames(5);
        Vector3 head = Place(man, "Rig Head");
        Clock.Scale = 0.05f;
        man.Freeze(0.06f);
        man.Play("hammer01");
        man.Wince(24);
        Frames(3, 1 / 60f);
        Assert.Equal(head, Place(man, "Rig Head"));
        Frames(2, 1 / 60f);
        Assert.True(Vector3.Distance(head, Place(man, "Rig Head")) > 0.01f);
        Clock.Scale = 1;
    }

    [Theory]
    [InlineData("attack_gun01_idle", 1)]
    [InlineData("attack_gun03_idle", 1)]
    [InlineData("attack_gun03_idle", -1)]
    public void No_shot_and_no_blow_meanwhile_bends_his_cap_over_his_face(string shot, int way)
    {
        var man = NewMan();
        var head = man.Object.Find("Rig Head")!;
        var rest = Quaternion.Inverse(man.Object.Rotation) * head.Rotation;
        man.Object.Rotation = Turn.Degrees(0, 90 * way, 0);
        man.Play("idle01");
        Frames(20);
        float most = 0;
        for (int i = 0; i < 36; i++)
        {
            if (i % 18 == 0) man.Play(shot);
            if (i == 8) man.Jolt("blow_back");
            Frames(1, 1 / 30f);
            var now = head.Rotation * Quaternion.Inverse(rest);
            Vector3 top = Vector3.Transform(Vector3.UnitY, now), face = Vector3.Transform(Vector3.UnitZ, now);
            most = MathF.Max(most, MathF.Max(Vector3.Dot(top, Vector3.Normalize(face with { Y = 0 })), -top.Z));
        }
        Assert.True(most < 0.3f, $"it leans by {most}");
    }

    [Theory]
    [InlineData("attack_gun01_back", 1)]
    [InlineData("attack_gun01_back", -1)]
    [InlineData("attack_gun03_back", 1)]
    [InlineData("attack_gun03_back", -1)]
    public void Who_runs_away_and_shoots_behind_him_looks_there_and_shows_his_face(string shot, int way)
    {
        var man = NewMan("gunner_0");
        var head = man.Object.Find("Rig Head")!;
        var rest = Quaternion.Inverse(man.Object.Rotation) * head.Rotation;
        man.Object.Rotation = Turn.Degrees(0, 90 * way, 0);
        man.Play("run01");
        man.LayerWeight = 1;
        for (int i = 0; i < 60; i++)
        {
            if (i % 6 == 0) man.Play(shot, 1);
            Frames(1, 1 / 30f);
            var face = Vector3.Transform(Vector3.UnitZ, head.Rotation * Quaternion.Inverse(rest));
            float away = MathF.Atan2(-way * face.X, -face.Z) * 180 / MathF.PI;
            if (i > 10) Assert.True(away is > 0 and < 70, $"{away} at {i}");
        }
    }

    [Theory, InlineData("damagefly01", "down01"), InlineData("damagefly01_ahead", "down01_ahead"), InlineData("down01", "idle01"), InlineData("death01", "death01")]
    public void Who_is_thrown_down_as_he_shoots_falls_as_smoothly_as_anybody(string fall, string then)
    {
        FigureAnimator shoots = NewMan(), waits = NewMan();
        foreach (var man in new[] { shoots, waits })
        {
            man.Object.Rotation = Turn.Degrees(0, 90, 0);
            man.Play("idle01");
        }
        Frames(20);
        shoots.Play("attack_gun03_idle");
        Frames(6, 1 / 60f);
        float most = 0, usual = 0;
        var heads = new[] { shoots, waits }.Select(man => man.Object.Find("Rig Head")!).ToArray();
        foreach (var man in new[] { shoots, waits }) man.Play(fall, 0, 0.1f);
        Quaternion one = heads[0].Rotation, other = heads[1].Rotation;
        for (int i = 0; i < 70; i++)
        {
            if (i == 40 && then != fall)
                foreach (var man in new[] { shoots, waits }) man.Play(then, 0, 0.1f);
            Frames(1, 1 / 60f);
            (most, usual) = (MathF.Max(most, Between(one, heads[0].Rotation)), MathF.Max(usual, Between(other, heads[1].Rotation)));
            (one, other) = (heads[0].Rotation, heads[1].Rotation);
        }
        Assert.True(most < usual + 5, $"his head turns by {most} degrees from one picture to the next, that of others by {usual}");

        static float Between(Quaternion a, Quaternion b) => float.RadiansToDegrees(2 * MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1)));
    }

    [Fact]
    public void Who_shoots_behind_himself_shows_the_viewer_his_chest_whichever_way_he_runs_and_however_he_turns_meanwhile()
    {
        var man = NewMan();
        man.LayerWeight = 1;
        man.Play("run01");
        foreach (int way in new[] { 1, -1, 1 })
        {
            man.Object.Rotation = Turn.Degrees(0, 90 * way, 0);
            if (way == 1) man.Play("attack_gun03_back", 1);
            for (int i = 0; i < 20; i++)
            {
                Frames(1, 1 / 60f);
                if (i < 10) continue;
                foreach (string bone in new[] { "Rig Spine2", "Rig Head" })
                    Assert.True(Ahead(man, bone).Z < 0.1f, $"{bone} looks to {Ahead(man, bone)} on the way {way}");
                Assert.True(Ahead(man, "Rig Head").X * way < -0.5f);
            }
            Assert.Equal("attack_gun03_back", man.Playing(1));
        }
    }

    [Theory, InlineData("blow_front", -0.05f), InlineData("blow_front_heavy", -0.1f), InlineData("blow_back", 0.05f), InlineData("blow_back_heavy", 0.1f)]
    public void A_blow_drives_who_stands_a_step_along_and_he_comes_back_while_who_runs_keeps_his_pace(string blow, float least)
    {
        FigureAnimator hit = NewMan(), spared = NewMan();
        foreach (string does in new[] { "idle01", "run01" })
        {
            hit.Play(does);
            spared.Play(does);
            Frames(30, 1 / 60f);
            hit.Jolt(blow);
            Frames(14, 1 / 60f);
            // the foot that catches him
            string foot = least < 0 ? "Rig R Foot" : "Rig L Foot";
            float along = Place(hit, foot).X - Place(spared, foot).X;
            if (does == "idle01") Assert.True(along / least > 1, $"his foot goes {along} along");
            Assert.Equal(does == "run01", Quaternion.Dot(hit.Object.Find("Rig L Thigh")!.LocalRotation, spared.Object.Find("Rig L Thigh")!.LocalRotation) > 0.9999f);
            Frames(60, 1 / 60f);
            Assert.Equal(Place(spared, foot), Place(hit, foot));
        }
    }

    [Theory, InlineData("zombie_001_00", true), InlineData("zombie_003", false)]
    public void A_heavy_shot_takes_the_dead_off_their_feet_in_a_run_too_but_not_the_heavy_ones(string body, bool flies)
    {
        FigureAnimator hit = NewMan(body), spared = NewMan(body);
        hit.Play("run01");
        spared.Play("run01");
        Frames(10, 1 / 60f);
        hit.Jolt("blow_front_heavy");
        Frames(7, 1 / 60f);
        float Lowest(FigureAnimator man) => MathF.Min(Place(man, "Rig L Foot").Y, Place(man, "Rig R Foot").Y) - man.Object.Position.Y;
        float rises = Lowest(hit) - Lowest(spared), back = Vector3.Distance(Place(hit, "Rig Pelvis"), Place(spared, "Rig Pelvis"));
        Assert.True(flies == rises > 0.05f && flies == back > 0.15f, $"his feet rise by {rises}, his hips go {back} back");
        Frames(60, 1 / 60f);
        Assert.True(Vector3.Distance(Place(hit, "Rig Pelvis"), Place(spared, "Rig Pelvis")) < 0.01f);
    }

    static Vector3 Ahead(FigureAnimator man, string bone)
    {
        var figure = man.Object.Get<Figure>()!;
        int i = figure.Shared!.Skeleton.Find(bone);
        return Vector3.Transform(Vector3.Transform(Vector3.UnitZ, Quaternion.Conjugate(figure.Shared.Skeleton.Turns[i])), figure.Bones[i].Rotation);
    }

    /// <summary>How far beside and over its bone the eye sees a joint.</summary>
    static Vector2 Shift(FigureAnimator man, string bone)
    {
        var figure = man.Object.Get<Figure>()!;
        var matrices = new Matrix4x4[SkinnedMesh.MostBones];
        figure.WriteMatrices(matrices);
        int i = figure.Shared!.Skeleton.Find(bone);
        var seen = Vector3.Transform(figure.Shared.Skeleton.Joints[i], matrices[i]) - figure.Bones[i].Position;
        return new(seen.X, seen.Y);
    }

    [Theory]
    [InlineData("idle01", 1.4f, 0, "Rig Head", 1, 0)]               // carried on
    [InlineData("idle01", -1.4f, 0, "Rig Head", -1, 0)]
    [InlineData("fall", 0, -5, "Rig Head", 0, -1)]                  // sinks in
    [InlineData("idle01", 0, -1, "Rig Head", 0, 0)]                 // a step down is no fall
    [InlineData("climbfront_dangle", 1.4f, 0, "Rig L Foot", 1, 0)]  // swings about his hands
    [InlineData("climbfront_dangle", 1.4f, 0, "Rig L Hand", 0, 0)]
    public void A_body_that_comes_to_a_halt_shows_its_weight_and_comes_to_rest(string clip, float way, float fall, string bone, int aside, int up)
    {
        var man = NewMan();
        man.Play(clip);
        var figure = man.Object.Get<Figure>()!;
        man.Object.LocalPosition = new(0, 3, 0);
        Pass(60, way, fall);
        Pass(4, 0, 0);
        var shift = Shift(man, bone);
        Assert.Equal((aside, up), (Sign(shift.X), Sign(shift.Y)));
        Assert.True(Shift(man, "Rig Pelvis").Length() < 0.05f);
        Pass(600, 0, 0);
        Assert.Equal(Vector2.Zero, Shift(man, "Rig Head"), (a, b) => Vector2.Distance(a, b) < 1e-5f);

        void Pass(int frames, float x, float y)
        {
            for (int i = 0; i < frames; i++)
            {
                man.Object.LocalPosition += new Vector3(x, y, 0) / 60;
                Frames(1, 1 / 60f);
                figure.Follow();
            }
        }

        static int Sign(float length) => MathF.Abs(length) < 0.008f ? 0 : MathF.Sign(length);
    }

    [Fact]
    public void Who_falls_draws_up_his_knees_and_reaches_for_the_ground_as_it_comes_faster()
    {
        var man = NewMan();
        var figure = man.Object.Get<Figure>()!;
        man.Object.LocalPosition = new(0, 9, 0);
        man.Play("run01");
        Sink(2.2f, 10);
        man.Play("fall");
        Sink(2.2f, 20);
        float drawnUp = Legs();
        Sink(3.6f, 20);
        float reaching = Legs();
        Assert.True(reaching > drawnUp + 0.05f, $"{drawnUp} {reaching}");
        // his show asks for it again and again
        man.Play("fall", fade: 0.4f);
        Sink(3.6f, 1);
        Assert.Equal(reaching, Legs(), 0.01f);

        float Legs() => figure.Bone("Rig Pelvis")!.Position.Y - MathF.Min(figure.Bone("Rig L Foot")!.Position.Y, figure.Bone("Rig R Foot")!.Position.Y);

        void Sink(float speed, int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                man.Object.LocalPosition -= new Vector3(0, speed / 60, 0);
                Frames(1, 1 / 60f);
            }
        }
    }

    [Theory, InlineData("Rig Braid", 1), InlineData("Rig Braid", -1), InlineData("Rig Hem", 1)]
    public void What_hangs_on_her_flies_behind_as_she_runs_and_comes_to_rest_where_it_hung(string bone, int way)
    {
        var dee = NewMan("dee");
        var figure = dee.Object.Get<Figure>()!;
        dee.Object.Rotation = Turn.Degrees(0, 90 * way, 0);
        dee.Play("damage01");
        Pass(120, 0);
        float hung = Behind();
        Pass(40, 1.7f);
        Assert.True(Behind() > hung + 0.015f, $"{hung} {Behind()}");
        Pass(400, 0);
        Assert.Equal(hung, Behind(), 0.002f);

        // how far the end of it is behind its joint
        float Behind()
        {
            var matrices = new Matrix4x4[SkinnedMesh.MostBones];
            figure.WriteMatrices(matrices);
            var skeleton = figure.Shared!.Skeleton;
            int i = skeleton.Find(bone);
            return way * (Vector3.Transform(skeleton.Joints[i], matrices[i]) - Vector3.Transform(skeleton.Tips[i], matrices[i])).X;
        }

        void Pass(int frames, float speed)
        {
            for (int i = 0; i < frames; i++)
            {
                dee.Object.LocalPosition += new Vector3(way * speed / 60, 0, 0);
                Frames(1, 1 / 60f);
                figure.Follow();
            }
        }
    }

    /// <summary>To the eye alone: bones and feet stay.</summary>
    [Theory, InlineData(1), InlineData(-1)]
    public void A_blow_throws_a_giants_head_along_its_way_the_harder_the_farther_and_he_stands_as_before(int way)
    {
        var boss = NewMan("zombie_015");
        var figure = boss.Object.Get<Figure>()!;
        boss.Object.Rotation = Turn.Degrees(0, 90, 0);
        boss.Play("damage01");
        Pass(120);
        var hand = Place(boss, "Rig R Hand");
        float light = Thrown(6), heavy = Thrown(12);
        Assert.True(light > 0.04f && heavy > 1.5f * light, $"{light} {heavy}");

        float Thrown(float speed)
        {
            figure.Throw(way * speed, 0.5f);
            Pass(3);
            float thrown = Shift(boss, "Rig Head").X * way;
            Assert.Equal(hand, Place(boss, "Rig R Hand"));
            Assert.True(Shift(boss, "Rig R Foot").Length() < 0.02f);
            Pass(240);
            Assert.True(Shift(boss, "Rig Head").Length() < 0.01f);
            return thrown;
        }

        void Pass(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                Frames(1, 1 / 60f);
                figure.Follow();
            }
        }
    }

    /// <summary>To the eye alone.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_turns_round_has_his_hips_come_after_his_shoulders_unless_he_shoots(bool shoots)
    {
        var man = NewMan();
        var figure = man.Object.Get<Figure>()!;
        man.Play("idle01");
        Pictures(3);
        man.Object.LocalRotation = Turn.Degrees(0, -90, 0);
        Pictures(1);
        if (shoots) man.Play("attack_gun00_idle");
        float shoulders = Late("Rig Neck"), hips = Late("Rig Pelvis");
        if (shoots) Assert.True(MathF.Max(shoulders, hips) < 0.15f, $"{shoulders} {hips}");
        else Assert.True(shoulders < 0.6f && hips > shoulders + 0.3f, $"{shoulders} {hips}");
        Pictures(4);
        Assert.True(MathF.Max(Late("Rig Neck"), Late("Rig Pelvis")) < 0.15f);

        void Pictures(int count)
        {
            for (int i = 0; i < count; i++)
            {
                Frames(1, 1 / 30f);
                figure.Follow();
            }
        }

        // the angle between what is seen and the bone
        float Late(string bone)
        {
            var matrices = new Matrix4x4[SkinnedMesh.MostBones];
            figure.WriteMatrices(matrices);
            int i = figure.Shared!.Skeleton.Find(bone);
            Vector3 seen = Vector3.TransformNormal(Vector3.UnitZ, matrices[i]), real = Vector3.TransformNormal(Vector3.UnitZ, figure.Mesh!.InverseBinds[i] * figure.Bones[i].Matrix);
            return MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(seen), Vector3.Normalize(real)), -1, 1));
        }
    }

    [Theory, InlineData("attack_gun00_idle"), InlineData("attack_gun01_idle"), InlineData("attack_gun03_idle")]
    public void Shots_press_his_shoulder_back_but_bullets_leave_from_the_same_place(string shot)
    {
        var first = NewMan();
        var burst = NewMan();
        first.Play("idle01");
        burst.Play(shot);
        Frames(9);
        foreach (var man in new[] { first, burst }) man.Play(shot);
        Assert.True(Vector3.Distance(Steady(first), Steady(burst)) < 1e-5f);
        // who leans into a burst sways back ahead of his place between two shots
        if (shot == "attack_gun01_idle") Assert.True(Vector3.Distance(Place(burst, "Rig R Clavicle"), Steady(burst)) > 0.004f);
        else Assert.True(Place(burst, "Rig R Clavicle").X < Steady(burst).X - 0.004f);
        Frames(3);
        Assert.True(Vector3.Distance(Steady(first), Steady(burst)) < 1e-5f);
        Assert.True(Place(first, "Rig R Clavicle").X < Steady(first).X - 0.01f);
        Frames(120);
        Assert.Equal(Steady(burst), Place(burst, "Rig R Clavicle"));

        static Vector3 Steady(FigureAnimator man) => man.SteadyPlace(man.Object.Find("Rig R Clavicle")!);
    }

    [Fact]
    public void A_blow_throws_who_shoots_but_his_gun_stays_on_its_line_until_the_flash_is_over()
    {
        var (calm, struck) = Two("attack_gun01_idle");
        struck.Jolt("blow_front_giant");
        Frames(4, 1 / 60f);
        Assert.True(Vector3.Distance(Place(calm, "Rig Head"), Place(struck, "Rig Head")) > 0.1f);
        Assert.True(Alike() > 0.99f, $"the gun turns away: {Alike()}");
        Frames(14, 1 / 60f);
        Assert.True(Alike() < 0.9f, $"his arms don't feel it: {Alike()}");

        float Alike() => Vector3.Dot(calm.Object.Find("Rig R Hand")!.Forward, struck.Object.Find("Rig R Hand")!.Forward);
    }

    [Fact]
    public void A_bigger_gun_throws_him_back_farther()
    {
        float[] back = [.. new[] { "attack_gun00_idle", "attack_gun02_idle", "attack_gun03_idle" }.Select(shot =>
        {
            var man = NewMan();
            man.Object.Get<Figure>()!.Follow();
            man.Play(shot);
            for (int i = 0; i < 5; i++)
            {
                Frames(1, 1 / 60f);
                man.Object.Get<Figure>()!.Follow();
            }
            return Shift(man, "Rig Head").X;
        })];
        Assert.True(back[0] < 0 && back[1] < 2 * back[0] && back[2] < 1.3f * back[1], string.Join(' ', back));
    }

    [Fact]
    public void Copies_have_bones_of_their_own_and_a_hundred_cost_no_memory_per_frame()
    {
        var first = NewMan();
        var copy = first.Object.Copy(new Vector3(5, 0, 0));
        copy.Get<FigureAnimator>()!.Play("run01");
        Frames(3);
        Assert.True(copy.Find("Rig Head")!.Position.X > 4);
        Assert.Equal(1, copy.ChildCount);
        var matrices = new Matrix4x4[SkinnedMesh.MostBones];
        var all = new List<Figure>();
        for (int i = 0; i < 100; i++)
        {
            var next = first.Object.Copy(new Vector3(i, 0, 0));
            next.Get<FigureAnimator>()!.Play(i % 2 == 0 ? "run01" : "idle01");
            all.Add(next.Get<Figure>()!);
        }
        for (int i = 0; i < 5; i++) Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) Step();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Step()
        {
            Frames(1);
            foreach (var figure in all) figure.WriteMatrices(matrices);
        }
    }

    /// <summary>Short or long in the leg, in a skirt or with a ladder on the back: on the ground he stays above it, whatever happens to him there. Toes roll, and what is soft yields.</summary>
    [Theory, InlineData("dee_spanner"), InlineData("survivor_0"), InlineData("survivor_1"), InlineData("survivor_2"), InlineData("survivor_3"), InlineData("looter_0")]
    public void No_friend_sinks_into_the_floor(string body)
    {
        const float Toes = -0.03f, Skull = 0.06f, Trunk = 0.015f;
        var friend = NewMan(body);
        friend.Speed = 0;
        foreach (string clip in new[] { "idle01", "walk", "run01", "alert01", "duck01", "pose_cheer", "create01", "land_high", "down01", "down01_ahead", "death01", "rise01" })
        {
            if (!friend.Has(clip)) continue;
            for (int i = 0; i < 40; i++)
            {
                friend.Play(clip, 0, 0, i / 40f);
                Check("Rig Head", Skull);
                foreach (string bone in new[] { "Rig Pelvis", "Rig Spine2" }) Check(bone, Trunk);
                foreach (string bone in new[] { "Rig R Foot", "Rig L Foot", "Rig R Calf", "Rig L Calf", "Rig R Hand", "Rig L Hand" }) Check(bone, Toes);

                void Check(string bone, float least)
                {
                    var at = Place(friend, bone) + (bone == "Rig Head" ? Vector3.Transform(new(0, 0.08f, 0), friend.Object.Find(bone)!.Rotation) : default);
                    Assert.True(at.Y > least, $"{clip} at {i / 40f}: {bone} is {at.Y} high");
                }
            }
        }
    }
}
