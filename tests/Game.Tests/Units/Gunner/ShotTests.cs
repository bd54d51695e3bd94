using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.Range;

namespace Nightward.Game.Tests;

public class ShotTests
{
    /// <summary>Every shot of slot 0 costs 100.</summary>
    static Arena NewArena(int gun)
    {
        var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.GunNum[0] = gun;
        gunner.Power_Min[0].SetInt(100);
        gunner.Power_Max[0].SetInt(100);
        gunner.PlayerRandomPower_Update();
        gunner.DoublePowerValue[0] = gunner.DoubleAttackValue[0] = 0;
        gunner.GunWeakPoint_Power[0] = 3;
        return arena;
    }

    static int Lost(UnitZombie zombie) => Health - zombie.CurrentHp.GetInt();

    /// <summary>The hit is there when the button's call returns.</summary>
    [Fact]
    public void Guns_turn_to_the_nearer_zombie_and_hit_at_once()
    {
        using var arena = NewArena(0);
        UnitZombie left = NewZombie(-1), right = NewZombie(2);
        arena.Gunner.Attack(0, DIR.None);
        Assert.Equal((100, 0, DIR.Left), (Lost(left), Lost(right), arena.Gunner.Dir));
        left.Object.On = false;
        arena.Seconds(1);
        arena.Gunner.Attack(0, DIR.None);
        Assert.Equal((100, DIR.Right), (Lost(right), arena.Gunner.Dir));
    }

    /// <summary>What he hits shows it in the same picture.</summary>
    [Fact]
    public void A_bullet_is_seen_to_reach_who_is_hit_in_its_first_frame()
    {
        using var arena = NewArena(0);
        var line = new SceneObject("fx_tracer");
        var tracer = line.Add<Tracer>();
        (tracer.Core, tracer.Halo) = (new SceneObject("Core", line).Add<Engine.Line>(), new SceneObject("Halo", line).Add<Engine.Line>());
        PoolManager.Instance.Create_ObjectPool_Prefab("fx_tracer", line, 1);
        var shown = PoolManager.Instance.PoolDic["fx_tracer"].PoolList[0];
        NewZombie(3);
        arena.Gunner.Attack(0, DIR.None);
        arena.Seconds(0.01f);
        var core = shown.Get<Tracer>()!.Core;
        Assert.True(shown.On);
        Assert.InRange(core.End.X, 2.5f, 3.2f);
        Assert.InRange(core.Start.X, -0.5f, 0.8f);
    }

    /// <summary>His box begins inside the gunner, who touches him.</summary>
    [Fact]
    public void No_pellet_is_seen_to_go_through_a_shield_and_its_sparks_are_before_the_gun()
    {
        using var arena = NewArena(Info.GUNNUM_SHOTGUN);
        PoolManager.Instance.Create_ObjectPool_FilePath("fx_tracer", "Fx/fx_tracer", 10);
        PoolManager.Instance.Create_ObjectPool_Prefab("fx_strike_metal", new SceneObject("fx_strike_metal"), 10);
        var bearer = NewZombie(0.3f);
        Arena.Box(0.05f, 0, 0.15f, 2, "Shield", "Zombie", bearer.Object);
        arena.Gunner.ShotgunHit_AttackType_Detail(0, 0, 0, new(-0.1f, 0.27f, 0), Vector3.UnitX, 4);
        arena.Frames(1);
        Assert.Equal(0, Lost(bearer));
        Assert.All(Shown("fx_tracer"), static way => Assert.InRange(way.Get<Tracer>()!.Core.End.X, 0, 0.3f));
        Assert.NotEmpty(Shown("fx_strike_metal"));
        Assert.All(Shown("fx_strike_metal"), static sparks => Assert.InRange(sparks.Position.X, 0.4f, 0.6f));

        static List<SceneObject> Shown(string effect) => [.. PoolManager.Instance.PoolDic[effect].PoolList.Where(static one => one.On)];
    }

    [Fact]
    public void What_the_laser_burns_goes_on_burning_on_who_is_thrown_back()
    {
        using var arena = NewArena(Info.GUNNUM_LAZER);
        PoolManager.Instance.Create_ObjectPool_FilePath("fx_beam_in", "Fx/fx_beam_in", 1);
        var flare = PoolManager.Instance.PoolDic["fx_beam_in"].PoolList[0];
        var zombie = NewZombie(2);
        zombie.Tm_List![(int)BIP.Pelvis] = new SceneObject("hips", zombie.Object) { Position = new(2, 0.25f, 0) };
        arena.Gunner.LaserHit_AttackType_Detail(0, 0, new(0, 0.1f, 0), Vector3.UnitX, 4);
        Assert.True(flare.On);
        Vector3 away = flare.Position - zombie.GetBodyPoint(), before = flare.Position;
        zombie.Object.Position += new Vector3(0.7f, 0, 0);
        arena.Frames(1);
        Assert.InRange(flare.Position.X - before.X, 0.5f, 0.9f);
        Assert.Equal(away.X, flare.Position.X - zombie.GetBodyPoint().X, 0.01f);
        zombie.Object.On = false;
        arena.Frames(1);
        Assert.False(flare.On);
    }

    /// <summary>Off a ladder he faces neither side, which looks like the right one.</summary>
    [Fact]
    public void A_shot_at_nobody_does_not_turn_who_comes_from_a_ladder()
    {
        using var arena = NewArena(0);
        arena.Gunner.SetDIr(DIR.None);
        arena.Gunner.Attack(0, DIR.None);
        Assert.Equal(DIR.Right, arena.Gunner.Dir);
    }

    [Fact]
    public void Who_runs_keeps_his_facing_and_shoots_backwards()
    {
        using var arena = NewArena(0);
        var behind = NewZombie(-2);
        arena.Walk = DIR.Right;
        arena.Seconds(0.3f);
        arena.Gunner.Attack(0, DIR.None);
        Assert.Equal((100, DIR.Right), (Lost(behind), arena.Gunner.Dir));
    }

    /// <summary>Rows of zombies 0.4 apart, the last one behind a wall.</summary>
    [Theory]
    [InlineData(0, new[] { 100, 0, 0, 0 })]
    [InlineData(1, new[] { 100, 0, 0, 0 })]
    [InlineData(4, new[] { 100, 100, 100, 0 })]
    public void Only_the_laser_goes_through_the_row(int gun, int[] lost)
    {
        using var arena = NewArena(gun);
        UnitZombie[] row = [NewZombie(0.6f), NewZombie(1), NewZombie(1.4f), NewZombie(2.2f)];
        Arena.Box(1.7f, 0, 1.9f, 5);
        arena.Gunner.Attack(0, DIR.None);
        Assert.Equal(lost, row.Select(Lost));
    }

    [Fact]
    public void The_power_shot_bursts_on_its_target_and_the_shotgun_spreads()
    {
        using (var arena = NewArena(2))
        {
            UnitZombie[] row = [NewZombie(1), NewZombie(1.35f), NewZombie(1.9f)];
            arena.Gunner.Attack(0, DIR.None);
            Assert.Equal([true, true, false], row.Select(zombie => Lost(zombie) > 0));
            Assert.Equal(100, Lost(row[0]));
            arena.Frames(2);
            Assert.True(row[0].bDamageMove);
        }
        using (var arena = NewArena(3))
        {
            UnitZombie[] row = [NewZombie(0.7f), NewZombie(1.1f)];
            arena.Gunner.Attack(0, DIR.None);
            Assert.Equal([100, 100], row.Select(Lost));
        }
    }

    [Fact]
    public void Weak_points_critical_hits_and_shadow_shots_multiply()
    {
        using var arena = NewArena(0);
        var gunner = arena.Gunner;
        var zombie = NewZombie(1, weakPoint: true);
        Vector3 high = new(0, 0.35f, 0), low = new(0, 0.1f, 0), way = Vector3.UnitX;

        int Shoot(int type, Vector3 from)
        {
            int before = Lost(zombie);
            gunner.OneHit_AttackType_Detail(0, type, 0, from, way, 4);
            arena.Frames(3);
            return Lost(zombie) - before;
        }

        Assert.Equal(100, Shoot(0, low));
        Assert.Equal(300, Shoot(0, high));
        Assert.Equal(50, Shoot(1, low));
        Assert.Equal(0, Shoot(2, low));
        gunner.GunWeakPoint_Power[0] = 0.5f;
        zombie.WeakPoint_Damage = 1;
        Assert.Equal(200, Shoot(0, high));
        gunner.DoublePowerValue[0] = 100;
        gunner.ShadowPowerValue[0] = 1.5f;
        Assert.Equal(150, Shoot(1, low));
        gunner.JumpShot[0] = true;
        gunner.JumpShotPower[0] = 2;
        gunner.MainState = UNITACTION.jump;
        gunner.Curve_Array = [new(new(0, 0), new(5, 0.1f))];
        Assert.Equal(400, Shoot(0, low));
    }

    /// <summary>Its body takes no harm, so a beam must not try for ever.</summary>
    [Fact]
    public void A_tree_stops_the_beam_unless_its_weak_point_is_hit()
    {
        using var arena = NewArena(4);
        var tree = NewZombie(1, weakPoint: true);
        tree.bTree = true;
        var behind = NewZombie(1.6f);
        arena.Gunner.LaserHit_AttackType_Detail(0, 0, new(0, 0.1f, 0), Vector3.UnitX, 4);
        Assert.Equal((0, 0), (Lost(tree), Lost(behind)));
        arena.Gunner.LaserHit_AttackType_Detail(0, 0, new(0, 0.35f, 0), Vector3.UnitX, 4);
        Assert.Equal((300, 100), (Lost(tree), Lost(behind)));
    }

    [Fact]
    public void The_hammer_hits_everyone_around_once_a_swing()
    {
        using var arena = NewArena(0);
        var gunner = arena.Gunner;
        gunner.SetHammerStat(Range.Item(2, 0));
        UnitZombie left = NewZombie(-0.3f), right = NewZombie(0.3f), far = NewZombie(0.9f);
        gunner.OnHammer();
        Assert.InRange(Lost(left), 1, 5);
        Assert.InRange(Lost(right), 1, 5);
        Assert.Equal(0, Lost(far));
        Assert.Equal((DIR.Right, DIR.Left), (left.Dir, right.Dir));
        gunner.OnHammer();
        Assert.InRange(Lost(left), 1, 5);
        Assert.Equal((DIR.Left, DIR.Right), (left.DamageMoveDir, right.DamageMoveDir));
        arena.Seconds(1.2f);
        Assert.False(gunner.bHammer);
        var behind = NewZombie(-0.3f);
        gunner.OnHammer();
        Assert.InRange(Lost(behind), 1, 5);
        Assert.Equal(DIR.Right, gunner.Dir);
    }

    /// <summary>The blow lands half a second later, on a zombie that then stands with its back to the gunner.</summary>
    [Fact]
    public void A_hinted_zombie_is_finished_instead_of_struck()
    {
        using var arena = NewArena(0);
        var gunner = arena.Gunner;
        gunner.SetHammerStat(Range.Item(2, 0));
        UnitZombie dazed = NewZombie(0.3f), other = NewZombie(-0.3f);
        dazed.ShowList["stun01"] = new() { Length = 1.5f };
        Arena.Box(0.1f, 0, 0.5f, 1, "", "Hint", dazed.Object);
        gunner.SetDIr(DIR.Left);
        gunner.OnHammer();
        Assert.Equal((DIR.Right, 0, 0), (gunner.Dir, Lost(dazed), Lost(other)));
        Assert.False(dazed.isStun());
        arena.Seconds(0.6f);
        Assert.Equal((true, DIR.Right, DIR.Right), (dazed.isStun(), dazed.Dir, dazed.DamageMoveDir));
    }

    /// <summary>He spins a guard round in passing.</summary>
    [Fact]
    public void A_finishing_blow_holds_nobody_who_runs()
    {
        using var arena = NewArena(0);
        var gunner = arena.Gunner;
        gunner.SetHammerStat(Range.Item(2, 0));
        var dazed = NewZombie(0.8f);
        dazed.ShowList["stun01"] = new() { Length = 1.5f };
        Arena.Box(0.6f, 0, 1, 1, "", "Hint", dazed.Object);
        arena.Walk = DIR.Right;
        arena.Until(() => gunner.UnitPos.X > 0.4f);
        gunner.OnHammer();
        float x = gunner.UnitPos.X;
        arena.Until(dazed.isStun, 0.6f);
        Assert.Equal((UNITACTION.run, true), (gunner.MainState, gunner.UnitPos.X > x + 0.6f));
    }

    [Fact]
    public void The_hammer_turns_to_what_stands_behind_the_gunner()
    {
        using var arena = NewArena(0);
        var gunner = arena.Gunner;
        PutDoor(LIFEOBJTYPE.HammerFront);
        gunner.SetDIr(DIR.Left);
        Assert.False(gunner.HammerAction());
        gunner.SetHammerStat(Range.Item(2, 0));
        Assert.True(gunner.HammerAction());
        Assert.Equal((UNITACTION.stop, DIR.Right), (gunner.MainState, gunner.Dir));
        arena.Seconds(1.1f);
        Assert.Equal(UNITACTION.idle, gunner.MainState);
    }

    /// <summary>Whichever way he looked before, he strikes towards the door, and afterwards his body looks where he would shoot. A boot leaves the hammer on his back.</summary>
    [Theory]
    [InlineData(LIFEOBJTYPE.HammerFront, DIR.Left, DIR.Right)]
    [InlineData(LIFEOBJTYPE.KickRight, DIR.Left, DIR.Right)]
    [InlineData(LIFEOBJTYPE.KickRight, DIR.Right, DIR.Right)]
    [InlineData(LIFEOBJTYPE.KickUp, DIR.Left, DIR.Left)]
    [InlineData(LIFEOBJTYPE.HammerUp, DIR.Right, DIR.Right)]
    [InlineData(LIFEOBJTYPE.HammerDown, DIR.Left, DIR.Left)]
    public void Blows_go_towards_the_door_and_leave_nobody_turned_away(LIFEOBJTYPE type, DIR before, DIR after)
    {
        using var arena = NewArena(0);
        var gunner = arena.Gunner;
        gunner.SetHammerStat(Range.Item(2, 0));
        gunner.sc_ItemAttach = gunner.Object.Add<ItemAttach>();
        gunner.SetWeaponEquip(EQUIPWEAPON.Hammer);
        var door = PutDoor(type);
        gunner.SetDIr(before);
        Assert.True(gunner.HammerAction());
        Assert.Equal(type == LIFEOBJTYPE.KickRight ? EQUIPWEAPON.None : EQUIPWEAPON.Hammer, gunner.sc_ItemAttach.Equip);
        arena.Seconds(0.6f);
        Assert.Equal(1, door.CurrentHp);
        Assert.Equal(after, gunner.Dir);
        arena.Seconds(0.6f);
        Assert.Equal((UNITACTION.idle, Info.GetRotationDir(after)), (gunner.MainState, gunner.Tm.Rotation));
    }

    static LifeObj PutDoor(LIFEOBJTYPE type)
    {
        LifeObj door;
        using (World.Build())
        {
            door = new SceneObject("door") { LocalPosition = new(0.4f, 0, 2) }.Add<LifeObj>();
            (door.Type, door.IconType, door.v3_Pos) = (type, IconList.TYPE.None, new(0.4f, 0, 2));
        }
        var box = Arena.Box(-0.5f, 0, 0.8f, 1, "", "CheckBox", door.Object);
        box.Position = box.Position with { Z = 5 };
        return door;
    }

    /// <summary>The world stands still for a moment and goes on at full speed, but somebody's slow motion stays.</summary>
    [Fact]
    public void Heavy_blows_stop_the_world_for_a_moment()
    {
        using var arena = NewArena(3);
        NewZombie(1);
        arena.Gunner.Attack(0, DIR.None);
        Assert.True(Clock.Scale < 0.1f);
        arena.Seconds(0.1f);
        Assert.Equal(1, Clock.Scale);
        arena.Seconds(1);
        Clock.Scale = 0.4f;
        arena.Gunner.Attack(0, DIR.None);
        arena.Seconds(0.1f);
        Assert.Equal(0.4f, Clock.Scale);
    }

    /// <summary>What is hit are upright boxes on the floor, also while a clip lifts his body off it or bends it.</summary>
    [Theory]
    [InlineData("stands", 0.03f, 0.25f, 0.45f, 0, 0.3f, 0.3f)]
    [InlineData("lies with his legs up", 0.4f, 0.05f, 0.05f, 0, 0.05f, 0.4f)]
    [InlineData("floats", 0.8f, 1.05f, 1.3f, 0, 0.8f, 1.3f)]
    [InlineData("leans back", 0.03f, 0.25f, 0.45f, 0.4f, 0.2f, 0.4f)]
    public void A_hit_shows_on_the_body_that_is_drawn(string how, float feet, float hips, float head, float lean, float low, float high)
    {
        using var arena = NewArena(0);
        var zombie = NewZombie(1);
        foreach (var (bone, height) in new[] { (BIP.Foot_L, feet), (BIP.Foot_R, feet), (BIP.Pelvis, hips), (BIP.Head, head) })
            zombie.Tm_List![(int)bone] = new SceneObject(how, zombie.Object) { Position = new(height > feet ? 1 + lean : 1, height, 0) };
        Vector3 seen = zombie.SeenAt(new(0.9f, 0.3f, 0));
        Assert.InRange(seen.Y, low, high);
        Assert.InRange(seen.X, 0.89f + lean, 1.1f + lean);
        // what bursts out of him does so behind him, on the side that the shot flies to
        Vector3 right = zombie.FarSide(seen, DIR.Right), left = zombie.FarSide(seen, DIR.Left);
        Assert.True(left.X < seen.X && seen.X < right.X && MathF.Min(left.Z, right.Z) > seen.Z, $"{left} {seen} {right}");
    }

    [Fact]
    public void A_companion_shoots_zombies_and_a_hostile_human_holds_fire_next_to_humans()
    {
        using var arena = NewArena(0);
        arena.Manager.bNpcActive = true;
        var zombie = NewZombie(-4);
        foreach (bool enemy in new[] { false, true })
        {
            UnitNpc human;
            using (World.Build())
            {
                human = Arena.NewUnit<UnitNpc>(UNITTYPE.Npc, -2, 0);
                (human.MoveType, human.CtlType, human.bEnemy) = (DIR.None, CTLTYPE.None, enemy);
            }
            human.SetArmorStat(100, 0);
            human.SetGunStat(0, new(10), new(10), 0.5f);
            if (enemy) Arena.Box(-1.2f, 0, -1, 1, "Human", "Ignore Raycast");
            int before = Lost(zombie);
            arena.Seconds(0.3f);
            Assert.Equal(enemy ? 0 : 10, Lost(zombie) - before);
            human.Object.Destroy();
        }
    }
}
