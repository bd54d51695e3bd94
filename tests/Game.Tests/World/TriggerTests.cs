using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Areas, story event keys and what answers to them.</summary>
public class TriggerTests : TheDead
{
    /// <summary>Switched on once it is set up.</summary>
    static T Area<T>(float left, float right, Action<T>? setUp = null, float high = 1) where T : Component, new()
    {
        using var building = World.Build();
        var o = new SceneObject(typeof(T).Name) { Position = new((left + right) / 2, 0, 0) };
        var area = o.Add<T>();
        var box = o.Add<Box>();
        (box.Enabled, box.Size, box.Center) = (false, new(right - left, high + 0.2f, 1), new(0, (high - 0.2f) / 2, 0));
        if (area is TriggerBase trigger) trigger.Coll_TriggerArea = box;
        if (area is Trigger_Damage hazard) hazard.Coll_DamageArea = box;
        setUp?.Invoke(area);
        return area;
    }

    void Stand(float x)
    {
        arena.Gunner.SetUnitPos(new(x, 0, 0));
        arena.Frames(2);
    }

    [Theory]
    [InlineData(TriggerBase.AXIS.XY, 9.5f, 2.5f, 10.5f, 4.5f)]
    [InlineData(TriggerBase.AXIS.YX, 9.5f, 2.5f, 11.5f, 3.5f)]
    [InlineData(TriggerBase.AXIS.ZY, 8, 2.5f, 14, 4.5f)]
    public void An_area_lies_along_the_chosen_sides_of_its_box(TriggerBase.AXIS axis, float left, float low, float right, float high)
    {
        var trigger = new SceneObject("area") { Position = new(10, 3, 0), Rotation = Turn.Degrees(0, 90, 0), LocalScale = new(3) }.Add<TriggerBase>();
        trigger.Axis = axis;
        trigger.Coll_TriggerArea = trigger.Object.Add<Box>();
        (trigger.Coll_TriggerArea.Size, trigger.Coll_TriggerArea.Center) = (new(1, 2, 6), new(0, 0.5f, 1));
        trigger.Area_Init();
        Assert.Equal((new Vector2(left, low), new Vector2(right, high)), (trigger.StartPos, trigger.EndPos));
        Assert.Equal((false, true), (trigger.GetAreaEnter(left, low + 0.1f), trigger.GetAreaEnter(left + 0.1f, low + 0.1f)));
    }

    /// <summary>He runs past in full health, and is glad of it when he comes back. A mission may let him have less.</summary>
    [Theory]
    [InlineData(100, 100, 90, 90, 50)]
    [InlineData(40, 40, 36, 40, 20)]
    public void A_first_aid_kit_waits_for_who_needs_it(int most, params int[] then)
    {
        (Game.StageMission, Game.StageMission_Type, Game.StageMission_TargetCount) = (most < 100, Info.StageMission_HpDecrease, most);
        Content.AddTypes(typeof(Manager).Assembly);
        Content.Template("templates/stage/FirstAid")!.Copy(new Vector3(5, 0, 0));
        var gunner = arena.Gunner;
        int At(float health)
        {
            gunner.CurrentHp = (int)(health * most * gunner.Hp / 100);
            foreach (float x in (float[])[4, 5, 6]) Stand(x);
            arena.Seconds(0.2f);
            return (int)MathF.Round(100f * gunner.CurrentHp / gunner.Hp);
        }
        Assert.Equal(then, new[] { 1, 0.9f, 0.5f, 0.5f }.Select(At));
    }

    /// <summary>One blow may take more than he had to lack.</summary>
    [Fact]
    public void The_dead_use_up_no_first_aid_kit()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        var kit = Content.Template("templates/stage/FirstAid")!.Copy(new Vector3(5, 0, 0)).GetBelow<Trigger_PutShow>()!;
        Stand(5);
        arena.Gunner.Death();
        arena.Seconds(0.2f);
        Assert.Equal((0, true), (arena.Gunner.CurrentHp, kit.Object.On));
    }

    [Fact]
    public void In_a_fight_a_first_aid_kit_is_small_until_he_needs_it()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        var kit = Content.Template("templates/stage/FirstAid")!.Copy(new Vector3(5, 0, 0)).GetBelow<Dims>()!.Object;
        float whole = kit.Scale.Y;
        float At(float health, float fight)
        {
            arena.Gunner.CurrentHp = (int)(health * arena.Gunner.Hp);
            ShaderGlobals.Set(ShaderGlobals.Recede, fight);
            arena.Seconds(0.5f);
            return kit.Scale.Y / whole;
        }
        var sizes = new[] { At(1, 0), At(1, 1), At(0.5f, 1), At(0.9f, 1), At(0.9f, 0) };
        Assert.Equal([true, false, true, false, true], sizes.Select(s => s > 0.99f));
    }

    [Fact]
    public void A_switch_turns_all_its_keys_over()
    {
        Game.SetEventKey(6, 1);
        var lever = Area<Trigger_EventKey>(0, 1, t =>
        {
            t.Type = TRIGGERITEMKEY.Switch;
            t.EventKeyNum = [new() { EventKeyNum = 5 }, new() { EventKeyNum = 6 }];
            t.EventKeyValue = new bool[2];
        });
        Assert.Equal([false, true], lever.EventKeyValue);
        lever.OnTouch();
        Assert.Equal((1, 0), (Game.GetEventKey(5), Game.GetEventKey(6)));
        lever.Active(false);
        lever.OnTouch();
        lever.Active(true);
        lever.OnTouch();
        Assert.Equal((0, 1), (Game.GetEventKey(5), Game.GetEventKey(6)));
    }

    /// <summary>It stays open, so the lever's lamp stays green, and the hammer is free for others.</summary>
    [Fact]
    public void A_lever_whose_gate_is_open_takes_no_more_blows()
    {
        var lever = Area<Trigger_EventKey>(0, 1, t => (t.Type, t.EventKeyNum, t.EventKeyValue, t.Coll_TriggerArea!.Enabled) = (TRIGGERITEMKEY.Switch, [new() { EventKeyNum = 5 }], new bool[1], true));
        var gate = Area<Trigger_Wall>(4, 5, t => t.EventKeyNum = 5);
        arena.Frames(1);
        lever.OnTouch();
        arena.Frames(2);
        lever.OnTouch();
        Assert.Equal((1, false, false), (Game.GetEventKey(5), gate.bWall, lever.Coll_TriggerArea!.Enabled));
    }

    [Fact]
    public void A_key_area_writes_once_for_who_it_is_meant()
    {
        void SetUp(Trigger_EventKey t)
        {
            t.Type = TRIGGERITEMKEY.KeyNum;
            t.EventKeyNum = [new() { EventKeyNum = 5 }];
            t.EventKeyValue = [true];
        }
        var area = Area<Trigger_EventKey>(4, 6, SetUp);
        var forZombies = Area<Trigger_EventKey>(4, 6, t =>
        {
            SetUp(t);
            t.UnitType = UNITTYPE.Zombie;
        });
        Stand(4);
        Assert.True(area.Object.On);
        Stand(4.1f);
        Assert.Equal((false, true, 1), (area.Object.On, forZombies.Object.On, Game.GetEventKey(5)));
    }

    /// <summary>She is the first of all humans from the stage on in which she can be called.</summary>
    [Fact]
    public void Areas_for_a_human_of_the_stage_dont_answer_the_companion()
    {
        UnitNpc companion = Human(5), human = Human(9);
        companion.SkillNpc = true;
        var key = Area<Trigger_EventKey>(4, 6, t => (t.UnitType, t.Type) = (UNITTYPE.Npc, TRIGGERITEMKEY.KeyNum));
        var events = Area<Trigger_IngameEventKey>(4, 6, t => t.Type = UNITTYPE.Npc);
        var ambush = Area<Trigger_Ready>(4, 6, t => (t.UnitType, t.Type) = (UNITTYPE.Npc, Trigger_Ready.TYPE.Coll));
        arena.Frames(5);
        Assert.Equal((true, true, true), (key.bState, events.bActive, ambush.bState));
        human.Object.Position = new(5, 0, 0);
        arena.Frames(5);
        Assert.Equal((false, false, false), (key.bState, events.bActive, ambush.bState));
    }

    static UnitNpc Human(float x)
    {
        using var building = World.Build();
        return Arena.NewUnit<UnitNpc>(UNITTYPE.Npc, x, 0);
    }

    /// <summary>With 1000 health and 30 percent; hell hurts twice. Defence doesn't shield from it.</summary>
    [Theory]
    [InlineData(0, 302, DAMAGETYPE.Trap_Spine)]
    [InlineData(1, 605, DAMAGETYPE.Trap_Bug)]
    [InlineData(3, 302, DAMAGETYPE.Trap_Spine)]
    [InlineData(0, 0, DAMAGETYPE.Electric)]
    public void A_hazard_takes_its_share_of_the_whole_health(int group, int lost, DAMAGETYPE kind)
    {
        Game.SetBaseInfo(BASEINFOTYPE.Current_GroupNum, group, false);
        var gunner = arena.Gunner;
        gunner.Hp = gunner.CurrentHp = 1000;
        gunner.Def = 40;
        Stand(3);
        Area<Trigger_Damage>(2, 4, t => (t.Type, t.DamageTime) = (kind, 0.5f));
        arena.Seconds(0.45f);
        Assert.Equal(1000, gunner.CurrentHp);
        arena.Seconds(0.15f);
        Assert.Equal(1000 - lost, gunner.CurrentHp);
    }

    /// <summary>Seconds of work and rest are the same; only the start is drawn.</summary>
    [Fact]
    public void A_cycling_trap_works_half_of_the_time()
    {
        var trap = Area<Trigger_Damage_Time>(2, 4, t => (t.Type, t.PlayTime, t.HideTime) = (DAMAGETYPE.Trap_Spine, 1, 0.4f));
        Assert.InRange(trap.ChangeTime, -0.4f, 0);
        int works = 0;
        for (int i = 0; i < 1200; i++)
        {
            arena.Frames(1);
            if (trap.State) works++;
        }
        Assert.InRange(works, 540, 660);
    }

    [Fact]
    public void A_show_makes_a_cycling_trap_harmless_and_sharp_again()
    {
        var trap = Area<Trigger_Damage_Time>(-1, 1, t => (t.Type, t.PlayTime, t.HideTime) = (DAMAGETYPE.Trap_Spine, 1, 0.4f));
        trap.Object.Add<ShowPlay>().OnShowPlay(Steps.Read("0 event Trigger_Damage_Time_ChackActive Value1=0;2 event Trigger_Damage_Time_ChackActive Value1=1"));
        arena.Frames(3);
        int health = arena.Gunner.CurrentHp;
        arena.Seconds(1.9f);
        Assert.Equal(health, arena.Gunner.CurrentHp);
        arena.Until(() => arena.Gunner.CurrentHp < health);
    }

    [Fact]
    public void Nobody_leaves_dried_water_with_wet_feet()
    {
        var water = Area<Trigger_Fx>(2, 4, t => (t.Fx_AreaIn, t.Fx_AreaIng, t.EventKeyNum, t.Coll_DamageArea) = (true, false, 9, t.Get<Box>()));
        Stand(3);
        arena.Seconds(0.2f);
        Assert.Equal(Sound.SOUNDMENU.run_Pc_Water, Game.GetFootSound());
        Game.SetEventKey(9, 1);
        arena.Frames(2);
        Assert.Equal((Sound.SOUNDMENU.run_Pc, false), (Game.GetFootSound(), water.Object.On));
    }

    [Fact]
    public void Feet_stay_wet_from_one_water_into_the_next()
    {
        foreach (int left in new[] { 4, 2 }) Area<Trigger_Fx>(left, left + 2, t => (t.Fx_AreaIn, t.Fx_AreaIng, t.EventKeyNum, t.Coll_DamageArea) = (true, false, 9, t.Get<Box>()));
        foreach (int x in new[] { 3, 5, 3 })
        {
            Stand(x);
            arena.Seconds(0.3f);
            Assert.Equal(Sound.SOUNDMENU.run_Pc_Water, Game.GetFootSound());
        }
    }

    /// <summary>Who comes and who stands; two close together share one.</summary>
    [Fact]
    public void Who_wades_and_who_stands_in_water_makes_ripples()
    {
        static Hide[] Ripples() => [.. Enumerable.Range(0, 6).Select(_ => new SceneObject("ripple").Add<Hide>())];
        static float[] Shown(Hide[] ripples) => [.. ripples.Where(r => r.Object.On).Select(r => MathF.Round(r.Object.Position.X, 1))];
        foreach (float x in new[] { 4, 4.02f, 5, 8 }) New(x, 0, zombie => zombie.MoveSpeed_Run = default);
        arena.Gunner.SetUnitPos(new(3, 0, 0));
        arena.Frames(1);
        var water = Area<Trigger_Fx>(2, 6, t => (t.Coll_DamageArea, t.FxMoveList, t.FxIdleList) = (t.Get<Box>(), Ripples(), Ripples()));
        arena.Frames(1);
        Assert.Equal([3, 4, 5], Shown(water.FxMoveList));
        Assert.Empty(Shown(water.FxIdleList));
        arena.Frames(1);
        Assert.Equal([3, 4, 5], Shown(water.FxIdleList));
    }

    [Theory]
    [InlineData(DAMAGETYPE.Trap_Sticky, 0.4f)]
    [InlineData(DAMAGETYPE.Trap_Bug, 0.2f)]
    [InlineData(DAMAGETYPE.Poison, 1)]
    public void Some_traps_slow_zombies_down(DAMAGETYPE type, float speed)
    {
        Area<Trigger_Damage>(4, 8, t => (t.Type, t.TargetType) = (type, UNITTYPE.Zombie));
        var zombie = New(6);
        Hurt(zombie, 1);
        arena.Until(() => zombie.MainState == UNITACTION.run);
        arena.Frames(2);
        float from = zombie.Tm.Position.X;
        arena.Seconds(1);
        Assert.Equal(0.5f * speed, from - zombie.Tm.Position.X, 0.05f);
    }

    [Theory]
    [InlineData(MENU.GamePlay, 1, true)]
    [InlineData(MENU.GamePlay, 0, false)]
    [InlineData(MENU.YouDie, 1, false)]
    public void Only_a_living_gunner_ends_a_stage_that_still_runs(MENU mode, int health, bool ends)
    {
        var end = Area<StageEnd>(2, 4, t => t.coll_Area = t.Get<Box>());
        (Game.Mode, arena.Gunner.CurrentHp) = (mode, health);
        Stand(3);
        Assert.Equal(ends, end.bShow);
    }

    /// <summary>Unless its first shake waits for less than a step.</summary>
    [Theory]
    [InlineData(0.03f, false)]
    [InlineData(0, true)]
    public void A_trap_is_quiet_until_it_goes_off_and_then_takes_its_time(float gap, bool shakesBefore)
    {
        TakeCamera();
        var floor = Arena.Box(8, 1, 9, 2).Get<Box>()!;
        var trap = Area<NW_EventBoom>(2, 4, t =>
        {
            t.CT_CollderHideTime = new() { TimeList = [0.5f], DeathCollBoxShowTime = 0.2f, DeathCollBoxLifeTime = 0.2f, CameraShakeTimeList = [gap], CameraShakePower = [CAMERASHAKE.strong] };
            (t.CollCheckBox, t.BoxCollderList, t.sc_DeathCollBox) = (t.Get<Box>(), [floor], [t.Object.Add<DeathCollBox>()]);
        });
        var zombie = New(3.8f);
        Stand(2.2f);
        arena.Seconds(0.4f);
        Assert.Equal((EVENTSTATE.Play, shakesBefore), (trap.State, Game.StageCamera.bCameraShake));
        arena.Seconds(0.2f);
        Assert.Equal((true, false), (Game.StageCamera.bCameraShake, zombie.CurrentHp.GetZero()));
        arena.Seconds(0.3f);
        Assert.Equal((UNITACTION.death, true), (zombie.MainState, floor.Enabled));
        arena.Seconds(0.2f);
        Assert.Equal((false, false), (Game.StageCamera.bCameraShake, floor.Enabled));
    }

    [Fact]
    public void Gas_bottles_stand_there_again_with_their_part_of_the_stage()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        var trap = Content.Template("templates/stage/GasBottles")!.Copy(new Vector3(5, 0, 0));
        trap.Get<ClipPlayer>()!.Play("boom");
        arena.Seconds(0.4f);
        Assert.Equal((false, true), (trap.Find("Bottles")!.On, trap.Find("Scorched")!.On));
        trap.On = false;
        trap.On = true;
        arena.Seconds(0.1f);
        Assert.Equal((true, false), (trap.Find("Bottles")!.On, trap.Find("Scorched")!.On));
    }

    [Theory, InlineData(1, true), InlineData(17, false)]
    public void A_door_that_falls_shakes_the_picture_only_where_he_sees_it(float away, bool shakes)
    {
        TakeCamera();
        var door = Content.Template("templates/stage/Door_Steel")!.Copy(new Vector3(away, 0, 0)).Get<LifeObj>()!;
        arena.Frames(2);
        door.Open();
        // its part of the stage sleeps, and shows it open again
        door.Object.Replay();
        bool shaken = false;
        for (int i = 0; i < 60; i++)
        {
            arena.Frames(1);
            shaken |= Game.StageCamera.bCameraShake;
        }
        Assert.Equal(shakes, shaken);
    }

    static void TakeCamera()
    {
        using var building = World.Build();
        var o = new SceneObject("camera");
        var camera = Game.sc_Camera = o.Add<NW_Camera>();
        camera.Tm = camera.tm_ShakeCamera = camera.tm_Camer = o;
    }

    Trigger_Wall Wall() => Area<Trigger_Wall>(2, 4, t =>
    {
        t.SpeechArea = t.Get<Box>();
        t.tm_ShowTarget = new SceneObject("lever") { Position = new(-3, 0, 0) };
        t.EventKeyNum = 9;
    });

    [Fact]
    public void The_camera_shows_once_what_opens_the_wall()
    {
        TakeCamera();
        var wall = Wall();
        Stand(3);
        Assert.False(Game.isGamePlay());
        arena.Seconds(2.5f);
        Game.HoldTime();
        arena.Seconds(9);
        Assert.Equal(0, Clock.Scale);
        Game.ReleaseTime();
        arena.Seconds(3);
        Assert.Null(Log.FirstError);
        Assert.Equal((true, 1f, EVENTSTATE.End), (Game.isGamePlay(), Clock.Scale, wall.ShowTargetState));
        arena.Seconds(1);
        Assert.True(Game.isGamePlay());
    }

    [Fact]
    public void However_far_the_camera_goes_the_scenery_is_there()
    {
        TakeCamera();
        var map = Game.sc_MapCombineCheck!;
        using (World.Build()) map.Check(9);
        map.OnShowMap(0);
        Wall().tm_ShowTarget!.Position = new(60, 0, 0);
        Stand(3);
        arena.Seconds(2.4f);
        Assert.Equal((false, true, true), (Game.isGamePlay(), map.Combine_Obj_List[0].On, map.Combine_Obj_List[7].On));
        arena.Seconds(4);
        Assert.Equal((true, true, false), (Game.isGamePlay(), map.Combine_Obj_List[0].On, map.Combine_Obj_List[7].On));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_wall_never_leaves_the_game_stopped(bool stageGoesOn)
    {
        TakeCamera();
        var wall = Wall();
        wall.Object.SetParent(Game.sc_MapCombineCheck!.Object);
        Stand(3);
        arena.Seconds(1.5f);
        if (stageGoesOn) wall.Object.On = false;
        else Game.sc_MapCombineCheck.Object.Destroy();
        Assert.Equal(stageGoesOn, Game.isGamePlay());
        if (stageGoesOn) Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void After_the_end_of_a_stage_no_wall_starts_it_again()
    {
        var wall = Wall();
        Game.GameStop();
        Stand(3);
        arena.Seconds(1);
        Assert.Equal((false, EVENTSTATE.Ready), (Game.isGamePlay(), wall.ShowTargetState));
    }

    [Fact]
    public void Keys_play_shows_when_they_change()
    {
        Info_ShowInfo on = new() { Length = 0.2f }, then = new() { Length = 5 }, off = new() { Length = 5 };
        ShowPlay player;
        using (World.Build())
        {
            var o = new SceneObject("lamp");
            player = o.Add<ShowPlay>();
            var keys = o.Add<EventKey_PlayShow>();
            (keys.EventKey, keys.True_Show, keys.True_Ing_Show, keys.False_Show) = (new() { EventKeyNum = 5 }, on, then, off);
        }
        arena.Frames(1);
        Assert.Same(off, player.ShowData);
        Game.SetEventKey(5, 1);
        arena.Frames(1);
        Assert.Same(on, player.ShowData);
        arena.Seconds(0.3f);
        Assert.Same(then, player.ShowData);
        Game.SetEventKey(5, 2);
        arena.Frames(1);
        Assert.Same(off, player.ShowData);
    }

    [Fact]
    public void The_gunner_rides_a_platform_until_he_steps_off()
    {
        var platform = new SceneObject("platform");
        var link = Area<Trigger_Link>(-1, 1, t => t.tm_Center = platform, high: 0.3f);
        link.Object.SetParent(platform);
        Stand(0.3f);
        Assert.True(arena.Gunner.isLink(platform));
        platform.Position = new(0.5f, 0, 0);
        arena.Frames(2);
        Assert.Equal(0.8f, arena.Place.X, 2);
        Stand(3);
        Assert.False(arena.Gunner.isLink());
    }
}
