using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What the gunner breaks, pushes, throws and lays down.</summary>
public class ThingTests : TheDead
{
    static LifeObj Door(float x, SceneObject? parent = null)
    {
        using var building = World.Build();
        var o = new SceneObject("door", parent) { Position = new(x, 0, 0) };
        var door = o.Add<LifeObj>();
        door.BlockCombine = true;
        door.tm_Ui_HpPos = door.tm_Ui_IconPos = o;
        door.go_HideColl = [Arena.Box(x, -0.1f, x + 0.3f, 1.2f, parent: o)];
        return door;
    }

    static int Room(float x) => Game.GetBlockNum(0, x);

    static void CloseRight()
    {
        Arena.Box(19, -1, 19.5f, 9);
        Game.sc_MapCombineCheck!.OnBlockCheck();
    }

    [Fact]
    public void A_pursuer_waits_for_its_key_then_drives_him_on_and_stops_at_its_end()
    {
        var plough = new SceneObject("plough") { Position = new(-3, 0, 0) }.Add<Pursuer>();
        (plough.Key, plough.Until) = (new() { EventKeyNum = 100 }, 2);
        var late = New(-1.5f, 0, zombie => zombie.MoveSpeed_Run = default);
        arena.Seconds(1);
        Assert.Equal(-3, plough.Object.Position.X);

        Game.SetEventKey(100, 1);
        for (int frame = 0; frame < 1800; frame++)
        {
            arena.Frames(1);
            Assert.True(plough.Object.Position.X < arena.Place.X, "it has passed him");
        }
        Assert.Equal((2, UNITACTION.death), (plough.Object.Position.X, late.MainState));
        // a few blows, not one in each frame
        Assert.InRange(arena.Gunner.CurrentHp, 40_000, 90_000);
    }

    /// <summary>Opened from the right, the doors have other numbers each time.</summary>
    [Fact]
    public void Each_door_joins_the_two_rooms_beside_it()
    {
        LifeObj[] doors = [Door(3), Door(7), Door(11)];
        arena.Frames(2);
        CloseRight();
        Assert.Equal([0, 1, 2, 3], new[] { 1f, 5, 9, 13 }.Select(Room));
        doors[0].Open();
        Assert.Equal([0, 0, 1, 2], new[] { 1f, 5, 9, 13 }.Select(Room));
        doors[2].Open();
        Assert.Equal([0, 0, 1, 1], new[] { 1f, 5, 9, 13 }.Select(Room));
        Assert.True(doors[0].go_HideColl[0].On);
        arena.Seconds(0.2f);
        Assert.Equal([false, true, false], doors.Select(d => d.go_HideColl[0].On));
    }

    [Fact]
    public void Blows_count_one_each_unless_a_key_opens_the_door()
    {
        LifeObj wood = Door(3), steel = Door(7);
        steel.ShowTriggerItem = true;
        steel.ItemType = TRIGGERITEMKEY.Electric;
        arena.Frames(1);
        foreach (var door in new[] { wood, steel }) door.Damage(500);
        Assert.Equal((1, 2), (wood.CurrentHp, steel.CurrentHp));
        foreach (var door in new[] { wood, steel }) door.Damage(1);
        Assert.Equal((true, false, false), (wood.isOpen(), steel.isOpen(), steel.ItemKeyCheck()));
        Game.SetEventKey(2, 1);
        Assert.True(steel.ItemKeyCheck());
    }

    /// <summary>It can be struck again; its show makes it stand and part its rooms. Who is on his way through isn't caught in it.</summary>
    [Fact]
    public void A_door_that_comes_back_looks_and_works_as_before()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        var barricade = Content.Template("templates/stage/Barricade")!.Copy(new System.Numerics.Vector3(3, 0, 0)).Get<LifeObj>()!;
        barricade.BlockCombine = true;
        Door(7);
        arena.Frames(2);
        CloseRight();
        (bool, bool, bool) Look() => (barricade.Object.Find("Whole")!.On, barricade.Object.Find("Leaf")!.On, Room(1) == Room(5));
        Assert.Equal((true, false, false), Look());
        barricade.Open();
        arena.Seconds(1);
        Assert.Equal((false, true, true), Look());

        barricade.OnResurrection();
        arena.Seconds(0.2f);
        Assert.Equal((false, true, true), Look());
        Assert.Equal((false, 2, true), (barricade.isOpen(), barricade.CurrentHp, barricade.go_HideColl[0].On));
        barricade.Open();
        arena.Seconds(1);

        void ComeBackAroundHim()
        {
            Stand(barricade.Tm.Position);
            barricade.sc_ShowPlay!.OnShowPlay(Content.Asset<Info_ShowInfo>("shows/things/barricade_back"));
            arena.Seconds(0.9f);
            Assert.Equal((true, false, false), Look());
            Assert.Equal((false, 2, false), (barricade.isOpen(), barricade.CurrentHp, barricade.go_HideColl[0].On));
        }
        ComeBackAroundHim();
        Stand(new(4, 0, 0));
        arena.Frames(2);
        Assert.True(barricade.go_HideColl[0].On);

        // he may strike it open from within: then nothing closes behind him
        barricade.Open();
        arena.Seconds(1);
        ComeBackAroundHim();
        barricade.Open();
        arena.Seconds(1);
        Stand(new(4, 0, 0));
        arena.Frames(2);
        Assert.False(barricade.go_HideColl[0].On);

        void Stand(System.Numerics.Vector3 place)
        {
            arena.Gunner.SetUnitPos(place);
            arena.Gunner.Tm.Position = place;
        }
    }

    [Theory]
    [InlineData("Barricade")]
    [InlineData("Crates")]
    [InlineData("Door_Kick")]
    [InlineData("Door_Steel")]
    [InlineData("Drinks")]
    [InlineData("Gate")]
    [InlineData("Wall_Brick")]
    public void What_is_open_gives_the_hammer_nothing_to_strike(string look)
    {
        Content.AddTypes(typeof(Manager).Assembly);
        var door = Content.Template($"templates/stage/{look}")!.Copy(new Vector3(0.1f, 0, 0)).GetBelow<LifeObj>()!;
        arena.Gunner.SetHammerStat(Range.Item(2, 0));
        Game.SetEventKey((int)door.ItemType, 1);
        arena.Frames(2);
        Assert.True(arena.Gunner.HammerAction());
        door.Open();
        arena.Seconds(1.2f);
        Assert.False(arena.Gunner.HammerAction());
    }

    [Fact]
    public void Before_a_gate_without_its_key_the_hammer_is_swung_as_anywhere_and_with_it_the_same_press_opens_it()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        var gate = Content.Template("templates/stage/Gate")!.Copy(new Vector3(0.1f, 0, 0)).GetBelow<LifeObj>()!;
        gate.ItemType = TRIGGERITEMKEY.Electric;
        gate.go_HideColl[0].On = false;
        var gunner = arena.Gunner;
        gunner.SetHammerStat(Range.Item(2, 0));
        arena.Frames(2);
        gunner.OnHammer();
        Assert.Equal((UNITACTION.idle, Sound.SOUNDMENU.HammerAttack, false), (gunner.MainState, Sound.Instance.EffectSound, gate.isOpen()));
        arena.Seconds(1.2f);
        Game.SetEventKey((int)gate.ItemType, 1);
        arena.Frames(2);
        gunner.OnHammer();
        Assert.True(gate.isOpen());
    }

    /// <summary>Its part of the stage was hidden before the boxes went.</summary>
    [Fact]
    public void An_open_door_never_blocks_the_way()
    {
        var block = new SceneObject("BG_Coll@0");
        var door = Door(3, block);
        arena.Frames(1);
        door.Open();
        block.On = false;
        arena.Seconds(0.3f);
        block.On = true;
        Assert.False(door.go_HideColl[0].On);
    }

    static PushObj Crate(float x)
    {
        using var building = World.Build();
        var o = new SceneObject("crate") { Position = new(x, 0.1f, 0) };
        var crate = o.Add<PushObj>();
        crate.tm_Ui_IconPos = o;
        crate.CollBox = Arena.Box(x - 0.25f, 0, x + 0.25f, 0.5f, "BG_COLL_PUSH", parent: o).Get<Box>()!;
        return crate;
    }

    [Theory]
    [InlineData(-1f, 0.6f, "one who doesn't touch it yet comes closer at double speed")]
    [InlineData(-0.3f, 0.3f, "then it goes with him")]
    public void A_crate_is_pushed_by_who_touches_it(float gunner, float speed, string _)
    {
        var crate = Crate(0);
        arena.Gunner.SetUnitPos(new(gunner, 0, 0));
        arena.Frames(1);
        Assert.Equal(speed, crate.MoveCheck(DIR.Right));
        Assert.Equal(speed < 0.5f, crate.Tm.Position.X > 0);
    }

    [Fact]
    public void A_crate_stops_at_the_end_of_its_lane_and_while_it_is_locked()
    {
        var crate = Crate(0);
        Arena.Box(0.5f, 0, 0.6f, 0.2f, "BG_COLL_PUSH");
        // one of the dead stands there
        Arena.Box(0.4f, 0, 0.6f, 0.4f, "Body", "Zombie");
        for (int i = 0; i < 200; i++)
        {
            arena.Gunner.SetUnitPos(crate.Tm.Position - new Vector3(0.3f, 0.1f, 0));
            arena.Frames(1);
            crate.MoveCheck(DIR.Right);
        }
        Assert.InRange(crate.Tm.Position.X, 0.25f, 0.26f);
        crate.EventKeyActive = true;
        crate.ActiveTure_EventKey = 7;
        foreach (var (value, speed) in new[] { (0, 0f), (2, 0f), (1, 0.3f) })
        {
            Game.SetEventKey(7, value);
            arena.Frames(2);
            Assert.Equal(speed, crate.MoveCheck(DIR.Left));
        }
    }

    /// <summary>They lie down and stay down, also when their part of the stage was hidden. A crate further on doesn't count.</summary>
    [Fact]
    public void Boards_that_a_crate_went_through_block_nobody()
    {
        SceneObject Mark(float x) => new("mark") { Position = new(x, 0, 0) };
        var boards = Content.Template("templates/stage/Boards")!.Copy(new Vector3(4, 0, 0)).Get<DistObj_AniPlay>()!;
        boards.Object.On = false;
        boards.tm_DamageLength = [Mark(3.5f), Mark(4)];
        Crate(1).Tm.Position = new(20, 0.1f, 0);
        var crate = Crate(1);
        bool IsBlocked() => Rays.Cast(new(2, 0.5f, 0), Vector3.UnitX, 5, Info.CollType_Bg, out _);
        crate.Tm.Position = new(2.9f, 0.1f, 0);
        boards.Object.On = true;
        arena.Seconds(0.6f);
        crate.Tm.Position = new(3.5f, 0.1f, 0);
        crate.CollBox.Enabled = false;
        arena.Frames(1);
        Assert.Equal((false, true), (boards.bDeath, IsBlocked()));
        crate.Tm.Position = new(3.8f, 0.1f, 0);
        arena.Frames(1);
        Assert.Equal((true, false), (boards.bDeath, IsBlocked()));
        boards.Object.On = false;
        boards.Object.On = true;
        arena.Seconds(1);
        Assert.False(IsBlocked());
    }

    static Item_Boom Bomb()
    {
        PoolManager.Instance.Create_ObjectPool_Prefab("bang", null, 0);
        var bomb = new SceneObject("bomb").Add<Item_Boom>();
        bomb.fx_Boom = "bang";
        return bomb;
    }

    static int Lost(UnitZombie zombie, int health) => health - zombie.CurrentHp.GetInt();

    /// <summary>Whatever the frame time, it lies on the floor and doesn't fall through.</summary>
    [Theory, InlineData(10), InlineData(60)]
    public void A_bomb_goes_off_after_a_second_where_it_lies(int framesPerSecond)
    {
        var bomb = Bomb();
        bomb.ShowBoom(DIR.Right, new(10), new(10), new(0, 1, 0), false);
        for (int i = 0; i < framesPerSecond - 1; i++) Loop.Frame(1f / framesPerSecond);
        Assert.True(bomb.Object.On);
        Assert.InRange(bomb.Tm.Position.Y, 0, 0.05f);
        Assert.InRange(bomb.Tm.Position.X, 0.8f, 1.5f);
        for (int i = 0; i < 3; i++) Loop.Frame(1f / framesPerSecond);
        Assert.False(bomb.Object.On);
    }

    /// <summary>Used before in another room, it still counts the room where it is now.</summary>
    [Fact]
    public void A_closed_door_shields_from_the_blast()
    {
        Door(3);
        arena.Frames(1);
        CloseRight();
        UnitZombie near = New(2.5f), behind = New(4);
        arena.Frames(2);
        int health = near.CurrentHp.GetInt();
        var bomb = Bomb();
        bomb.BlockNum = 1;
        bomb.ShowBoom(DIR.None, new(10), new(10), new(2.6f, 0.01f, 0), true);
        arena.Frames(1);
        Assert.Equal((false, 10, 0), (bomb.Object.On, Lost(near, health), Lost(behind, health)));
    }

    /// <summary>The frame that would pass its goal moves nothing any more.</summary>
    [Theory, InlineData(0, 0, 0), InlineData(0.33f, 1.8f, 1.999f)]
    public void A_glide_stops_just_before_its_goal(float seconds, float from, float to)
    {
        var mover = new SceneObject("mover").Add<CutsceneObj>();
        (mover.Tm_Move, mover.Tm_AttachObj) = (new SceneObject("load", mover.Object), new SceneObject("dragged"));
        mover.OnMoveLerp(default, new(2, 1, 0), seconds);
        arena.Seconds(0.5f);
        Assert.InRange(mover.Tm_AttachObj.Position.X, from, to);
    }

    [Fact]
    public void A_mine_waits_for_the_first_who_comes_alive()
    {
        PoolManager.Instance.Create_ObjectPool_Prefab("bang", null, 0);
        var mine = new SceneObject("mine").Add<Item_Mine>();
        mine.Fx_Boom = "bang";
        mine.Coll_TriggerArea = mine.Object.Add<Box>();
        (mine.Coll_TriggerArea.Enabled, mine.Coll_TriggerArea.Size, mine.Coll_TriggerArea.Center) = (false, new(0.4f, 1, 1), new(0, 0.2f, 0));
        New(8).DamageKill();
        mine.ShowMine(new(20), new(20), new(8, 0, 0));
        arena.Seconds(2);
        Assert.Equal((true, 0f, false), (mine.Object.On, mine.Tm.Position.Y, mine.bMove));
        UnitZombie first = New(8.1f), second = New(8.7f), far = New(9.1f);
        int health = 0;
        arena.Until(() =>
        {
            if (!mine.Object.On) return true;
            health = first.CurrentHp.GetInt();
            return false;
        });
        Assert.Equal([20, 20, 0], new[] { first, second, far }.Select(z => Lost(z, health)));
        Assert.Equal(Sound.SOUNDMENU.Weapon2_Cast, Sound.Instance.EffectSound);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, true, true)]
    [InlineData(1, false, false)]
    public void The_action_key_opens_the_door_behind_him_with_its_key(int held, bool behind, bool opens)
    {
        var door = Door(behind ? 0 : 3);
        (door.Type, door.ItemType, door.ShowTriggerItem) = (LIFEOBJTYPE.Key, TRIGGERITEMKEY.Electric, true);
        Arena.Box(door.Tm.Position.X - 0.5f, 0, door.Tm.Position.X + 0.5f, 2, layer: "Trigger", parent: door.Object).LocalPosition += new Vector3(0, 0, 3);
        door.go_HideColl[0].On = false;
        Game.SetEventKey((int)door.ItemType, held);
        arena.Frames(1);
        Game.btn_Key();
        Assert.Equal(opens, door.isOpen());
    }
}
