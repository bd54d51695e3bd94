using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class ZombieAttackTests : TheDead
{
    static UnitZombie New(float x, params EnemyAttackType[] attacks) => New(x, 0, zombie =>
    {
        zombie.AttackType = attacks;
        zombie.MoveSpeed_Run = Vector2.Zero;
    });

    int Lost => 100_000 - arena.Gunner.CurrentHp;

    [Fact]
    public void Hits_once_a_blow_and_only_who_is_still_there()
    {
        var zombie = New(0.3f, Attack());
        arena.Until(() => Lost > 0);
        int first = Lost;
        arena.Seconds(0.15f);
        Assert.Equal(first, Lost);
        arena.Gunner.SetUnitPos(new(-3, 0, 0));
        arena.Seconds(1);
        Assert.Equal((first, false), (Lost, zombie.bAttack));
        arena.Gunner.SetUnitPos(new(0.3f, 0, 0));
        arena.Frames(1);
        zombie.Dir = DIR.Up;
        zombie.OnHit();
        Assert.Equal(first, Lost);
    }

    [Fact]
    public void Its_figure_strikes_from_where_the_lunge_ends_at_him_while_the_zombie_stays()
    {
        var zombie = New(0.2f, Attack());
        arena.Until(() => Lost > 0);
        Assert.Equal(0.2f, zombie.Tm.Position.X, 0.01f);
        Assert.InRange(zombie.tm_Chr!.Position.X, 0.3f, 0.4f);
        // nobody is there any more
        arena.Gunner.SetUnitPos(new(-3, 0, 0));
        arena.Seconds(1.5f);
        Assert.Equal(zombie.Tm.Position.X, zombie.tm_Chr.Position.X, 0.001f);
    }

    [Fact]
    public void Who_stands_in_others_is_seen_beside_them_while_each_stays_a_target_where_it_is()
    {
        UnitZombie[] crowd = [New(3), New(3.02f), New(3.04f)];
        float[] stood = [.. crowd.Select(one => one.Tm.Position.X)];
        arena.Seconds(1.5f);
        Assert.Equal(stood, crowd.Select(one => one.Tm.Position.X));
        float[] seen = [.. crowd.Select(one => one.tm_Chr!.Position.X).Order()];
        Assert.True(seen[1] - seen[0] > 0.1f && seen[2] - seen[1] > 0.1f, string.Join(' ', seen));
    }

    /// <summary>He runs for a part of the wind-up, and stops at a wall.</summary>
    [Theory]
    [InlineData(false, 1.4f)]
    [InlineData(true, 1.5f)]
    public void The_floor_shows_where_a_boss_s_blow_will_fall_until_it_does(bool wall, float place)
    {
        PoolManager.Instance.Create_ObjectPool_Prefab("fx_threat", new SceneObject("fx_threat"), 1);
        var mark = PoolManager.Instance.PoolDic["fx_threat"].PoolList[0];
        var blow = Attack(far: 3);
        blow.Show_Main.ZombieEventKey.Insert(0, new() { EventKey = SHOWZOMBIEEVENTKEY.Zombie_Dash, StartTime = 0.1f, EndTime = 0.3f, Value = 40 });
        if (wall) Arena.Box(1.4f, 0, 1.6f, 1, "BG");
        var boss = New(2.4f, 0, zombie => (zombie.AttackType, zombie.MoveSpeed_Run, zombie.ZombieStrong) = ([blow], Vector2.Zero, [ZOMBIETYPE.Boss]));
        boss.SetDIr_IgnoreAction(DIR.Left);
        boss.OnAttack(0);
        Assert.Equal((true, place), (mark.On, MathF.Round(mark.Position.X, 2)));
        arena.Until(() => !mark.On);
        Assert.True(boss.AttackHitLoopTime > 0);
        arena.Seconds(0.15f);
        Assert.Equal(place, boss.Tm.Position.X - blow.HitBoxOffset.X, 0.1f);
    }

    [Fact]
    public void A_boss_who_breaks_off_his_blow_to_roar_threatens_nobody()
    {
        var boss = New(2.4f, 0, zombie => (zombie.AttackType, zombie.ZombieStrong) = ([Attack(far: 3)], [ZOMBIETYPE.Boss]));
        boss.ShowList["phase01"] = new() { Length = 1 };
        boss.OnAttack(0);
        Assert.True(boss.IsAboutToStrike);
        boss.ZombieDamage(0, boss.Hp.GetMul_float(0.4f), 0, IconList.TYPE.Damage, false);
        Assert.Equal((true, false), (boss.isAttack(), boss.IsAboutToStrike));
    }

    /// <summary>Its first attack is the better one; the third can't be chosen, the fourth is for a boss that is half dead, the fifth for who jumps.</summary>
    [Fact]
    public void Takes_the_lowest_rank_that_is_in_reach()
    {
        var zombie = New(1, Attack(1, 0.5f, 1.5f), Attack(2, -0.1f, 3), Attack(0, kind: ENEMYATTACK.Dash_Dash, far: 3), Attack(0, far: 3), Attack(-1, far: 3));
        zombie.AttackType[3].ActionPage = 1;
        zombie.AttackType[4].InAir = true;
        foreach (var (x, expected) in new[] { (0f, 0), (0.5f, 1), (-0.5f, 1), (-0.49f, 0) })
        {
            arena.Gunner.SetUnitPos(new(x, 0, 0));
            arena.Gunner.PositionUpdate();
            zombie.bAttack = false;
            zombie.MainState = UNITACTION.idle;
            zombie.Dir = DIR.Left;
            zombie.run_Attack_Check();
            Assert.Equal((x, expected), (x, zombie.AttackType_SelectNum));
        }
        foreach (var (does, expected) in new[] { (UNITACTION.idle, 3), (UNITACTION.jump, 4) })
        {
            arena.Gunner.MainState = does;
            zombie.ActionPage = 1;
            zombie.bAttack = false;
            zombie.MainState = UNITACTION.idle;
            zombie.run_Attack_Check();
            Assert.Equal(expected, zombie.AttackType_SelectNum);
        }
    }

    [Fact]
    public void Sees_nobody_through_a_wall()
    {
        var zombie = New(0.9f, Attack(far: 2, kind: ENEMYATTACK.Short));
        zombie.Dir = DIR.Left;
        Assert.True(zombie.GetAttackActive_Ray(ENEMYATTACK.Short));
        Assert.True(zombie.GetAttackActive_Ray(ENEMYATTACK.Jump));
        Arena.Box(0.4f, 0, 0.5f, 3);
        Assert.False(zombie.GetAttackActive_Ray(ENEMYATTACK.Short));
        Assert.False(zombie.GetAttackActive_Ray(ENEMYATTACK.Jump));
        Assert.True(zombie.GetAttackActive_Ray(ENEMYATTACK.Magic));
    }

    /// <summary>His figure hangs deeper in the picture than he is.</summary>
    [Fact]
    public void Sees_who_hangs_on_a_ladder()
    {
        arena.Gunner.Object.Destroy();
        arena.Take(Content.Template("templates/Gunner")!.Copy(Vector3.Zero).Get<UnitPlayer>()!);
        FrontWallTests.Wall(Trigger_climb.TYPE.ClimbFront1, 0, 0.2f, 0, 3);
        arena.Frames(2).Gunner.ClimbFromFloor();
        arena.Until(UNITACTION.climbFront_dangle);
        arena.Seconds(0.5f);
        foreach (float x in new[] { -0.9f, -0.3f, 0.3f, 0.9f })
        {
            var zombie = New(x, Attack(far: 2, kind: ENEMYATTACK.Short));
            zombie.Dir = x < 0 ? DIR.Right : DIR.Left;
            Assert.True(zombie.GetAttackActive_Ray(ENEMYATTACK.Short), $"from {x}");
        }
    }

    /// <summary>Only his figure flies.</summary>
    [Fact]
    public void Sees_whom_a_giants_blow_carries_off()
    {
        arena.Gunner.Object.Destroy();
        var gunner = Content.Template("templates/Gunner")!.Copy(Vector3.Zero).Get<UnitPlayer>()!;
        arena.Take(gunner);
        arena.Seconds(0.3f);
        gunner.Reel(DIR.Left);
        arena.Seconds(0.3f);
        var zombie = New(-0.3f, Attack(far: 2, kind: ENEMYATTACK.Short));
        zombie.Dir = DIR.Right;
        Assert.True(gunner.GetTm_Pos(BIP.Pelvis).X < zombie.Tm.Position.X, "the blow carries him past the zombie");
        Assert.True(zombie.GetAttackActive_Ray(ENEMYATTACK.Short));
    }

    [Fact]
    public void Throws_only_with_the_blow_that_throws()
    {
        EnemyAttackType thrower = Attack(1), plain = Attack(2);
        var zombie = New(0.3f, thrower, plain);
        zombie.Sleep = true;
        zombie.SetDIr(DIR.Left);
        zombie.OnAttack(0);
        zombie.SetAttack_TargetDamageType(1, 1, UNITACTION.DamageFly);
        zombie.OnAttack(1);
        zombie.OnHit();
        Assert.Equal((true, false), (Lost > 0, arena.Gunner.bDamageFly));
        zombie.OnAttack(0);
        zombie.SetAttack_TargetDamageType(1, 1, UNITACTION.DamageFly);
        zombie.OnHit();
        Assert.True(arena.Gunner.bDamageFly);
    }

    [Fact]
    public void Where_one_blow_kills_the_gunner_humans_are_still_hurt_as_ever()
    {
        (Game.StageMission, Game.StageMission_Type) = (true, Info.StageMission_OneKill);
        UnitNpc human;
        using (World.Build())
        {
            human = Arena.NewUnit<UnitNpc>(UNITTYPE.Npc, 0.2f, 0);
            human.CtlType = CTLTYPE.None;
        }
        human.SetArmorStat(100_000, 0);
        Game.SetNpcActive(true);
        arena.Frames(1);
        var zombie = New(0.4f, Attack());
        zombie.SetDIr(DIR.Left);
        arena.Gunner.SetUnitPos(new(-3, 0, 0));
        arena.Gunner.PositionUpdate();
        zombie.SetAttackBox(new(0.2f, 0.25f), new(0.4f, 0.5f));
        zombie.OnHit();
        int left = human.CurrentHp;
        Assert.True(left < 100_000);
        arena.Gunner.SetUnitPos(new(0.2f, 0, 0));
        arena.Gunner.PositionUpdate();
        // who has won lives
        foreach (var mode in new[] { MENU.Logo, MENU.GamePlay })
        {
            Assert.NotEqual(UNITACTION.death, arena.Gunner.MainState);
            Game.Mode = mode;
            zombie.HitState_Init();
            zombie.OnHit();
        }
        Assert.Equal((UNITACTION.death, left), (arena.Gunner.MainState, human.CurrentHp));
    }

    /// <summary>Neither hangs in the air, nor hits with what is left of the blow as soon as the next one begins.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void Who_is_struck_in_a_leap_comes_down(float stun)
    {
        var zombie = New(0.9f, 0, z => (z.AttackType, z.ZombieStrong, z.MoveSpeed_Run) = ([Attack(near: 8, far: 9)], [ZOMBIETYPE.Stun], Vector2.Zero));
        zombie.SetDIr(DIR.Left);
        zombie.run_TargetX_Update();
        zombie.OnAttack(0);
        zombie.SetAttackTime(0.4f);
        zombie.OnMoveLerp(zombie.Tm.Position, new(0.9f, 1, 0), 0.4f, UNITACTION.none);
        arena.Seconds(0.2f);
        Assert.InRange(zombie.Tm.Position.Y, 0.3f, 0.6f);
        if (stun > 0) Hurt(zombie, 1, stun);
        else zombie.OnDamageMove(0, 0.1f, false, false);
        arena.Seconds(1);
        Assert.InRange(zombie.Tm.Position.Y, -0.02f, 0.02f);
        arena.Seconds(1.5f);
        arena.Gunner.SetUnitPos(new(zombie.Tm.Position.X - 0.2f, 0, 0));
        arena.Frames(1);
        zombie.OnAttack(0);
        arena.Seconds(0.1f);
        Assert.Equal(0, Lost);
        arena.Seconds(0.2f);
        Assert.NotEqual(0, Lost);
    }

    [Fact]
    public void A_dash_ends_at_a_wall_and_throws_it_back()
    {
        Arena.Box(0.5f, 0, 0.6f, 2);
        var attack = Attack(far: 5);
        attack.Show_Sub = new() { Length = 0.7f };
        var zombie = New(1.5f, attack);
        zombie.SetDIr(DIR.Left);
        zombie.run_TargetX_Update();
        zombie.OnAttack(0);
        zombie.SetDashState(2, 3, 0, null);
        zombie.SetDashStopAction(UNITACTION.damageMove, true);
        arena.Until(() => !zombie.bAttackDash);
        Assert.Equal((true, true, attack.Show_Sub), (zombie.bDamageMove, zombie.bAttack, zombie.sc_ShowPlay!.ShowData));
        arena.Seconds(0.3f);
        Assert.InRange(zombie.Tm.Position.X, 0.8f, 1.1f);
    }

    [Fact]
    public void A_shot_flies_to_where_the_gunner_stood()
    {
        var pools = new SceneObject("1_ObjectPool").Add<PoolManager>();
        var template = new SceneObject("spit") { On = false };
        template.Add<ZombieShot>();
        pools.Create_ObjectPool_Prefab("Spit", template, 2);
        var attack = Attack(far: 5);
        attack.Shot = "Spit";
        var zombie = New(2, attack);
        arena.Until(() => Lost > 0);
        arena.Until(() => pools.PoolDic["Spit"].PoolList.Any(s => s.On));
        int before = Lost;
        arena.Gunner.SetUnitPos(new(-1, 0, 0));
        zombie.AttackType = [];
        arena.Seconds(2);
        Assert.Equal(before, Lost);
        Assert.DoesNotContain(pools.PoolDic["Spit"].PoolList, s => s.On);
    }

    [Fact]
    public void The_slow_turn_of_a_guard_is_an_attack()
    {
        var zombie = New(5, Attack(), Attack());
        (zombie.TurnAttack, zombie.TurnAttack_ShowNum, zombie.Dir) = (true, 1, DIR.Right);
        zombie.SetDIr(DIR.Right);
        Assert.False(zombie.bAttack);
        zombie.SetDIr(DIR.Left);
        Assert.Equal((true, 1, DIR.Right), (zombie.bAttack, zombie.AttackType_SelectNum, zombie.Dir));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.4f, 0, 0.75f)]
    [InlineData(5, 3, 0)]
    public void A_leap_lands_where_the_gunner_stood_unless_a_wall_is_too_high(float wall, float lands, float height)
    {
        var leap = Attack(far: 4);
        leap.Show_Main = Steps.Read("0.2-0.7 zombie Zombie_Dash_TargetPos");
        var zombie = New(3, leap);
        arena.Until(() => zombie.bAttack);
        if (wall > 0) Arena.Box(1.4f, 0, 1.6f, wall);
        float highest = 0;
        for (int frame = 0; frame < 50; frame++)
        {
            arena.Frames(1);
            highest = MathF.Max(highest, zombie.Tm.Position.Y);
        }
        Assert.Equal(lands, zombie.Tm.Position.X, 0.2f);
        Assert.Equal(height, highest, 0.05f);
    }
}
