using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Menu_MeshStageNum;

namespace Nightward.Game.Tests;

/// <summary>Small parts that authors hang on the things of a stage.</summary>
public sealed class PropTests : TheDead
{
    static T Prop<T>(Action<T> asAuthored, float x = 0, float y = 0) where T : Component, new()
    {
        using var building = World.Build();
        var prop = new SceneObject("prop") { Position = new(x, y, 0) }.Add<T>();
        asAuthored(prop);
        return prop;
    }

    static void ShowAgain(Component prop)
    {
        prop.Object.On = false;
        prop.Object.On = true;
    }

    [Theory]
    [InlineData(UNITTYPE.Player, 0.5f, 30, false)]
    [InlineData(UNITTYPE.Player, 1.2f, 0, false)]
    [InlineData(UNITTYPE.Zombie, 0.5f, 0, true)]
    [InlineData(UNITTYPE.Zombie, -0.5f, 0, false)]
    public void A_timed_box_strikes_once_whom_it_is_meant_for(UNITTYPE meant, float x, int lost, bool kills)
    {
        var zombie = New(1, 0, zombie => zombie.MoveSpeed_Run = default);
        var box = Prop<DamageCollBox>(box =>
        {
            box.Object.Add<Box>().Size = new(2, 1, 1);
            box.TargetType = meant;
            box.Set(0.5f, 30, 30);
        }, x);
        int health = arena.Gunner.CurrentHp;
        arena.Seconds(0.45f);
        Assert.Equal((health, true), (arena.Gunner.CurrentHp, zombie.isLife()));
        arena.Seconds(2);
        Assert.Equal((health - lost, !kills, true), (arena.Gunner.CurrentHp, zombie.isLife(), box.Object.On));
        box.Object.Position = new(-Info.ZombieHideDist - 2, 0, 0);
        arena.Frames(1);
        Assert.False(box.Object.On);
    }

    /// <summary>To the left as well as to the right.</summary>
    [Theory, InlineData(1), InlineData(-1)]
    public void A_stretched_box_stops_rays_up_to_its_moving_mark(int side)
    {
        var mark = At(6 * side, 5);
        Prop<CollBox_TargetSize>(stretch =>
        {
            stretch.Object.Layer = Layers.Number("BG");
            (stretch.BoxColl, stretch.tm_SizeX, stretch.SizeX, stretch.CenterX) = (stretch.Object.Add<Box>(), mark, true, true);
        }, y: 5);
        Assert.Equal((false, true, false), (Stops(-0.1f), Stops(5.9f), Stops(6.1f)));
        mark.Position = new(2 * side, 9, 0);
        arena.Frames(1);
        Assert.Equal((true, false), (Stops(1.9f), Stops(2.1f)));

        bool Stops(float x) => Rays.Cast(new(x * side, 7, 0), -Vector3.UnitY, 2, Info.CollType_Bg);
    }

    [Fact]
    public void Looks_are_drawn_anew_at_each_showing_and_stay_within_their_limits()
    {
        Material plain = new(), red = new(), blue = new();
        var paint = Prop<ColorVariation>(paint =>
        {
            (paint.sc_Renderer, paint.MtlList) = (paint.Object.Add<Model>(), [red, blue]);
            paint.sc_Renderer.Material = plain;
            paint.Object.Add<RandomSize>();
            var turn = paint.Object.Add<RandomRotation>();
            (turn.Y, turn.RotY_Lmit, turn.RotX_Lmit) = (true, new(0, 80), new(30, 60));
        });
        HashSet<Material?> painted = [];
        HashSet<(float, float)> shapes = [];
        for (int i = 0; i < 30; i++)
        {
            ShowAgain(paint);
            Vector3 size = paint.Object.LocalScale, right = paint.Object.Right;
            Assert.InRange(size.X, 0.95f, 1.05f);
            Assert.Equal(new(size.X), size);
            Assert.InRange(right.X, 0.17f, 1);
            Assert.Equal(1, Vector3.Transform(Vector3.UnitY, paint.Object.Rotation).Y, 0.001f);
            painted.Add(paint.sc_Renderer!.Material);
            shapes.Add((size.X, right.X));
        }
        Assert.True(painted.SetEquals([red, blue]));
        Assert.Equal(30, shapes.Count);
        paint.MtlList = [];
        ShowAgain(paint);
        Assert.Same(plain, paint.sc_Renderer!.Material);
    }

    [Theory]
    [InlineData(AXISTYPE.World, 3)]
    [InlineData(AXISTYPE.Local, 2)]
    public void A_curve_is_flown_in_the_game_s_time_and_ends_at_its_goal(AXISTYPE type, float halfway)
    {
        var flight = Prop<BezierMove>(flight =>
        {
            (flight.Type, flight.Duration, flight.EndPos, flight.Start_BezierDir, flight.End_BezierDir) = (type, 2, new(4, 0, 0), new(0, 2, 0), new(0, 2, 0));
            flight.Object.Add<RunEvent>();
        }, x: 2);
        arena.Seconds(1);
        Clock.Scale = 0;
        arena.Seconds(1);
        Assert.True(Vector3.Distance(new(halfway, 1.5f, 0), flight.Object.Position) < 0.06f, $"{flight.Object.Position}");
        Assert.Equal(1, flight.Object.Get<RunEvent>()!.PlayTime, 0.02f);
        Clock.Scale = 1;
        arena.Seconds(1.2f);
        Assert.Equal((new Vector3(4, 0, 0), false), (flight.Object.Position, flight.bMove));
    }

    [Fact]
    public void Followers_keep_up_in_the_same_frame_and_a_stun_goes_with_its_head()
    {
        var head = new SceneObject("head", arena.Gunner.Object) { LocalPosition = new(0, 0.5f, 1) };
        var stun = Prop<StunObj_Attach>(stun => stun.tm_Attach = head);
        var box = Prop<Attach_CollBox>(box => (box.tm_Target, box.Pos_Z) = (head, -3));
        arena.Walk = DIR.Right;
        arena.Seconds(0.5f);
        Assert.True(head.Position.X > 0.5f);
        Assert.Equal((head.Position, head.Position with { Z = -3 }), (stun.Object.Position, box.Object.Position));
        head.Destroy();
        arena.Frames(2);
        Assert.Equal((false, true), (stun.Object.On, box.Object.On));
    }

    [Fact]
    public void A_trail_is_the_object_s_own_unless_another_is_named()
    {
        var other = new SceneObject("other").Add<Trail>();
        var plain = Prop<RealTimeTrail>(prop => prop.Object.Add<Trail>());
        var told = Prop<RealTimeTrail>(prop => (prop.trail, _) = (other, prop.Object.Add<Trail>()));
        Assert.Same(plain.Object, plain.trail!.Object);
        Assert.Same(other, told.trail);
    }

    [Fact]
    public void Materials_that_are_told_places_are_copies()
    {
        var shared = new Material();
        var lit = Prop<LightValue>(lit => (lit.BaseMtl, lit.Light, _) = (shared, true, lit.Object.Add<Model>()));
        var placed = Prop<MtlUpdate_MyPos>(placed => (placed.Mtl, _) = (shared, placed.Object.Add<Model>()), 3, 2);
        arena.Gunner.SetUnitPos(new(5, 0, 0));
        arena.Frames(2);
        var drawn = lit.Object.Get<Model>()!.Material!;
        Assert.Equal((1, 5, 0.5f), (drawn.GetFloat("_Light"), drawn.GetFloat("_PosX"), drawn.GetFloat("_PosY")));
        Assert.Equal(new(3, 2, 0, 0), placed.Object.Get<Model>()!.Material!.GetVector("_MyPos"));
        Assert.False(shared.Has("_PosX") || shared.Has("_MyPos"));
    }

    [Fact]
    public void An_effect_dissolves_and_scrolls_by_its_own_time_which_may_outlast_a_standstill()
    {
        var shared = new Material();
        Effect effect = Burn(goesOn: true), frozen = Burn(goesOn: false);
        float life = effect.StartLifetime;
        Clock.Scale = 0;
        arena.Seconds(life / 2);
        Assert.Equal(0.5f, effect.Material!.GetFloat("_AlphaValaue"), 0.06f);
        Assert.Equal(life, effect.Material.GetOffset("_MainTex").X, 0.08f);
        Assert.Equal((1, 0), (frozen.Material!.GetFloat("_AlphaValaue"), frozen.Time));
        Assert.Equal((3, false), (effect.Material.GetFloat("_HDR"), shared.Has("_AlphaValaue")));

        // as a pool gives it out again
        ShowAgain(effect);
        arena.Frames(1);
        Assert.Equal(1, effect.Material.GetFloat("_AlphaValaue"), 0.06f);
        Assert.Equal(0, effect.Material.GetOffset("_MainTex").X, 0.08f);

        Effect Burn(bool goesOn) => Prop<Effect>(effect =>
        {
            (effect.Recipe, effect.Material) = ("fx_Heal01", shared);
            effect.Object.Add<fx_MtlBase>().HDR = 3;
            effect.Object.Add<fx_AlphaValue>().Curve = new(new(0, 1), new(1, 0));
            var scroll = effect.Object.Add<fx_TexMove>();
            (scroll.MainTexMove, scroll.MainTexSpeedX) = (true, 2);
            if (goesOn) effect.Object.Add<RealTimeFx>();
        });
    }

    [Theory]
    [InlineData(1, 1.5f, 1.5f)]
    [InlineData(1, 9, 2)]
    [InlineData(-1, 9, -9)]
    public void An_aiming_line_ends_at_its_length_or_the_first_wall(int side, float length, float end)
    {
        Arena.Box(2, 0, 3, 2);
        var hand = At(0, 1);
        var aim = Prop<Ik_Line>(aim =>
        {
            aim.sc_LineRenderer = aim.Object.Add<Engine.Line>();
            (aim.tm_LookAt_Attach, aim.tm_LookAt_Dir, aim.tm_LookAt_Point) = (hand, At(7, 7), At(side, 1));
        });
        aim.SetLineType(Ik_Line.TYPE.Line, length);
        aim.SetLineStartPoint(hand);
        aim.LineActive(true);
        arena.Frames(1);
        aim.run_CrateLine();
        Assert.Equal((new Vector3(0, 1, 0), new Vector3(end, 1, 0)), (aim.sc_LineRenderer!.Start, aim.sc_LineRenderer.End));
    }

    [Theory]
    [InlineData(1, 2, 2)]
    [InlineData(-1, 2, -5.8f)]
    [InlineData(1, 0.2f, 0)]
    public void The_laser_s_beam_reaches_from_the_muzzle_to_the_wall_and_ends_with_the_aim(int side, float wall, float end)
    {
        Arena.Box(wall, 0, wall + 1, 2);
        var gunEnd = new SceneObject("LinePoint") { Position = new(0.3f * side, 0.3f, 0), Rotation = Turn.Degrees(0, 90 * side, 0) };
        var shot = Content.Template("templates/Fx/fx_weapon4_cast")!.Copy(new Vector3(0, 0.3f, 0));
        shot.Rotation = Turn.Degrees(0, 0, side > 0 ? 0 : 180);
        shot.On = true;
        shot.Get<GunFlash>()!.Leave(gunEnd);
        var beam = shot.Get<ShotBeam>()!.Core;
        arena.Frames(1);
        float width = beam.Width;
        // with the muzzle in the wall nothing is to be seen
        Assert.Equal(end != 0, width > 0);
        if (end == 0) return;
        Assert.Equal(gunEnd.Position.X, beam.Start.X, 0.001f);
        Assert.Equal(end, beam.End.X, 0.001f);
        gunEnd.Position += new Vector3(0.1f, 0.05f, 0);
        arena.Seconds(0.1f);
        Assert.Equal((gunEnd.Position.X, gunEnd.Position.Y), (beam.Start.X, beam.Start.Y));
        // halfway through it still burns
        Assert.InRange(beam.Width, width * 0.7f, width);
        ShotBeam.Stop(gunEnd, new(1.1f * side, 0.3f, 0));
        arena.Frames(1);
        Assert.Equal(1.1f * side, beam.End.X, 0.001f);
        gunEnd.Rotation = Turn.Degrees(0, -90 * side, 0);
        arena.Frames(1);
        Assert.Equal(0, beam.Width);
    }

    [Fact]
    public void A_flash_is_on_the_side_of_the_shot_while_the_gun_still_swings_round()
    {
        var gunEnd = new SceneObject("LinePoint") { Position = new(0.3f, 0.3f, 0), Rotation = Turn.Degrees(0, 90, 0) };
        var shot = Content.Template("templates/Fx/fx_weapon3_cast")!.Copy(new Vector3(0, 0.3f, 0));
        shot.Rotation = Turn.Degrees(0, 0, 180);
        shot.On = true;
        shot.Get<GunFlash>()!.Leave(gunEnd);
        arena.Frames(1);
        Assert.InRange(shot.Position.X, -0.4f, -0.2f);
        (gunEnd.Position, gunEnd.Rotation) = (new(-0.25f, 0.35f, 0), Turn.Degrees(0, -90, 0));
        arena.Frames(1);
        Assert.Equal((-0.25f, 0.35f), (shot.Position.X, shot.Position.Y));
    }

    [Theory]
    [InlineData("Box@7", 4, 1.5f)]
    [InlineData("Box@0", 0, 0)]
    [InlineData("Box@x", 9, 9)]
    [InlineData("Box", 9, 9)]
    public void Numbered_things_are_laid_out_in_rows(string name, float x, float y)
    {
        var shelf = Prop<TransformArray>(shelf => (shelf.Interval, shelf.HeightValue) = (new(2, 0, 0), 1.5f));
        var thing = new SceneObject(name, shelf.Object) { LocalPosition = new(9, 9, 0) };
        shelf.OnChildArray(shelf.Object);
        Assert.Equal(new(x, y, 0), thing.LocalPosition);
    }

    [Fact]
    public void A_camera_s_area_does_not_include_its_border()
    {
        var area = Prop<CameraCtl>(area =>
        {
            var box = area.Object.Add<Box>();
            (box.Center, box.Size) = (new(1, 0, 0), new(4, 2, 1));
        }, 10, 3);
        Assert.Equal([false, true, true, false], new Vector2[] { new(9, 3), new(9.1f, 3), new(12.9f, 3.9f), new(12, 4) }.Select(area.GetAreaEnter));
    }

    [Fact]
    public void Only_lights_that_are_there_are_chosen()
    {
        var choice = Prop<RandomLight>(_ => { });
        Assert.Equal(-1, choice.GetRandomLightNum());
        choice.go_PfList = [new("first"), new("second", choice.Object), new("third")];
        choice.Child_Del();
        arena.Frames(1);
        Assert.Equal([-1, 0, 2], Enumerable.Range(0, 40).Select(_ => choice.GetRandomLightNum()).Distinct().Order());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_thing_goes_when_its_key_turns(bool hidesWhenOn)
    {
        Game.SetEventKey(40, hidesWhenOn ? 0 : 1);
        var thing = Prop<EventKey_Hide>(thing => (thing.EventKey, thing.HideState) = (new() { EventKeyNum = 40 }, hidesWhenOn));
        arena.Frames(3);
        Assert.True(thing.Object.On);
        Game.SetEventKey(40, hidesWhenOn ? 1 : 0);
        arena.Frames(1);
        Assert.False(thing.Object.On);
    }

    [Fact]
    public void Clips_follow_each_other_each_after_its_wait_and_start_over_with_their_object()
    {
        var actor = Prop<ct_AniPlay>(actor =>
        {
            _ = new SceneObject("Ring", actor.Object);
            _ = new SceneObject("Arrow", actor.Object);
            (actor.Ani_Legacy = actor.Object.Add<ClipPlayer>()).Clips = "map_select";
            (actor.PlayAnimation, actor.PlayStartTime) = (["End", "Start"], [0.5f, 1]);
        });
        for (int showing = 0; showing < 2; showing++)
        {
            Assert.Equal((1, 0, 1), (RingAfter(0.45f), RingAfter(0.9f), RingAfter(1)));
            ShowAgain(actor);
        }

        float RingAfter(float seconds)
        {
            arena.Seconds(seconds);
            return MathF.Round(actor.Object.Find("Ring")!.LocalScale.X, 1);
        }
    }

    [Fact]
    public void Starters_play_the_show_that_is_theirs_when_they_appear()
    {
        Info_ShowInfo[] shows = [.. Enumerable.Range(1, 3).Select(n => Steps.Read($"0 event SetEventKey Value1=9 Value2={n}"))];
        var film = Prop<ct_Cutscene_Menu_Play>(film =>
            (film.sc_ShowPlay, film.Info_Show_Menu, film.Info_Show_Stage) = (Steps.NewPlayer(), shows[..2], shows[2..]));
        foreach (var (type, number, played) in new[] { (TYPE.Cutscene, 1, 2), (TYPE.Stage, 0, 3), (TYPE.Stage, 1, 0) })
        {
            (film.Type, film.PlayNum) = (type, number);
            Assert.Equal(played, PlayedBy(film));
        }
        var extra = Prop<UnitAuto>(extra => (extra.Type, extra.sc_ShowPlay, extra.show_Idle) = (UNITTYPE.Zombie, extra.Object.Add<ShowPlay>(), shows));
        Assert.Equal([1, 2, 3], Enumerable.Range(0, 30).Select(_ => PlayedBy(extra)).Distinct().Order());

        int PlayedBy(Component starter)
        {
            arena.Seconds(3.1f);
            Game.SetEventKey(9, 0);
            ShowAgain(starter);
            arena.Frames(2);
            return Game.GetEventKey(9);
        }
    }
}
