using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What every kind must have, whoever writes the next one.</summary>
public class ZombieKindTests : TheDead
{
    const string Templates = "templates/Prefab/Chr/";

    static readonly string[] shows = ["idle01", "run01", "damage01", "death01", "fall", "land", "down01", "contgo01", "contgo02", "climb_end02"];

    public static TheoryData<string> All =>
        new(Directory.GetFiles(Content.PathOf(Templates), "*.xml").Select(f => Path.GetFileNameWithoutExtension(f)).Where(f => (f.StartsWith("Zombie_", StringComparison.Ordinal) || f.StartsWith("Green_", StringComparison.Ordinal)) && !f.EndsWith("Mesh", StringComparison.Ordinal)));

    [Theory, MemberData(nameof(All))]
    public void Can_be_shot_strikes_and_leaves(string kind)
    {
        var zombie = Content.Template(Templates + kind)!.Copy(new Vector3(5, 0, 0)).Get<UnitZombie>()!;
        zombie.MainState = UNITACTION.idle;
        zombie.SetDIr_IgnoreAction(DIR.Left);
        foreach (float height in new[] { 0.27f, 0.31f, 0.35f })
            foreach (int way in new[] { -1, 1 })
                Assert.True(Rays.Cast(new(5 - way, height, 0), new(way, 0, 0), 2, Info.CollType_Zombie, out var hit) && hit.Parent == zombie.Object, $"a shot at {height} from {-way} passes");
        Assert.All(shows, show => Assert.Contains(show, zombie.ShowList.Keys));
        Assert.Contains(zombie.ShowList["death01"].EventKey, key => key is { EventKey: SHOWEVENTKEY.SceneObj_Active, Value1: 0 } && key.StartTime < zombie.ShowList["death01"].Length);
        Assert.True(zombie.bTree || zombie.AttackType.Length > 0);
        foreach (var attack in zombie.AttackType)
        {
            var show = attack.Show_Main;
            Assert.All(show.AnimationList, step => Assert.True(zombie.Object.GetBelow<FigureAnimator>()!.Has(step.Ani_Name), $"{show.Name} plays \"{step.Ani_Name}\", which is in none of the figure's clips"));
            var does = show.ZombieEventKey.Select(k => k.EventKey);
            Assert.True(does.Contains(SHOWZOMBIEEVENTKEY.Zombie_AttackHit) || does.Contains(SHOWZOMBIEEVENTKEY.Zombie_Turn) || show.EventKey.Any(k => k.EventKey == SHOWEVENTKEY.ZombieSpawn) || zombie.BurstReach > 0, $"{show.Name} has no blow: it lacks a step \"zombie Zombie_AttackHit\"");
            Assert.All(show.ZombieEventKey, key => Assert.True(key.StartTime < show.Length));
        }
        int errors = Log.Errors;
        // a boss comes from any distance, and this gunner can't be thrown
        arena.Gunner.SetNoDamage(true, 100);
        for (int i = 0; i < zombie.AttackType.Length; i++)
        {
            zombie.OnAttack(i);
            arena.Seconds(0.8f);
        }
        zombie.DamageKill();
        arena.Seconds(3);
        Assert.Equal((false, errors), (zombie.Object.On, Log.Errors));
    }

    /// <summary>That is only seen: the unit stays where it is.</summary>
    [Theory]
    [InlineData(4, "death01")]
    [InlineData(6, "death02")]
    public void A_body_goes_as_the_blow_did_the_bigger_the_harder(float from, string fall)
    {
        var zombie = Content.Template(Templates + "Zombie_000_00")!.Copy(new Vector3(5, 0, 0)).Get<UnitZombie>()!;
        zombie.MainState = UNITACTION.idle;
        zombie.SetDIr_IgnoreAction(DIR.Left);
        float Pushed(float stun)
        {
            float stood = zombie.Tm.Position.X;
            zombie.ZombieDamage(from, new(1), stun, IconList.TYPE.Damage, false);
            arena.Frames(4);
            Assert.Equal(stood, zombie.Tm.Position.X);
            return (zombie.tm_Chr!.Position.X - stood) * MathF.Sign(stood - from);
        }
        float light = Pushed(0.1f);
        arena.Seconds(0.5f);
        Assert.InRange(light, 0.01f, Pushed(0.5f) / 2);
        zombie.ZombieDamage(from, new(99_999_999), 0.5f, IconList.TYPE.Damage, false);
        arena.Frames(4);
        Assert.Equal(fall, zombie.Object.GetBelow<FigureAnimator>()!.Playing());
    }

    /// <summary>His blows count on the side to which the unit looks: only what is seen of him takes its time.</summary>
    [Theory]
    [InlineData(3, DIR.Left, "turn_right")]
    [InlineData(11, DIR.Right, "turn_left")]
    [InlineData(12, DIR.Left, "turn_right")]
    [InlineData(14, DIR.Right, "turn_left")]
    public void The_heavy_step_round_and_go_on_with_what_they_did(int kind, DIR way, string steps)
    {
        var zombie = Content.Template(Templates + $"Zombie_{kind:000}")!.Copy(new Vector3(5, 0, 0)).Get<UnitZombie>()!;
        zombie.MainState = UNITACTION.stop;
        zombie.SetDIr_IgnoreAction(way == DIR.Left ? DIR.Right : DIR.Left);
        arena.Seconds(0.5f);
        var animator = zombie.Object.GetBelow<FigureAnimator>()!;
        string did = animator.Playing();
        float Looks() => zombie.tm_Chr!.Forward.X * (way == DIR.Left ? -1 : 1);

        zombie.SetDIr_IgnoreAction(way);
        arena.Seconds(0.06f);
        Assert.Equal((way, steps, did), (zombie.Dir, animator.Playing(), animator.Playing(1)));
        Assert.InRange(Looks(), -1, -0.7f);
        // by way of the viewer's side
        arena.Seconds(0.17f);
        Assert.True(zombie.tm_Chr!.Forward.Z < -0.7f);
        arena.Seconds(0.3f);
        Assert.Equal((did, steps, 0f), (animator.Playing(), animator.Playing(1), animator.LayerWeight));
        Assert.InRange(Looks(), 0.999f, 1.001f);
    }

    [Theory]
    [InlineData("Zombie_000_00", true)]
    [InlineData("Zombie_007", false)]
    public void The_dead_go_out_but_who_is_about_to_burst_burns_on(string kind, bool goesOut)
    {
        var zombie = Content.Template(Templates + kind)!.Copy(new Vector3(5, 0, 0)).Get<UnitZombie>()!;
        zombie.MainState = UNITACTION.idle;
        zombie.DamageKill();
        arena.Seconds(0.4f);
        var body = zombie.Object.GetBelow<Figure>()!;
        Assert.Equal((goesOut, goesOut), (body.Dark, body.Glare == 0));
    }

    UnitZombie SwingAtGuard()
    {
        arena.Gunner.SetHammerStat(Range.Item(2, 0));
        var guard = Content.Template(Templates + "Zombie_008")!.Copy(new Vector3(0.6f, 0, 0)).Get<UnitZombie>()!;
        guard.MainState = UNITACTION.idle;
        guard.SetDIr_IgnoreAction(DIR.Left);
        arena.Gunner.OnHammer();
        return guard;
    }

    /// <summary>His last show gives him back to his pool.</summary>
    [Fact]
    public void A_guard_shot_under_the_swing_stays_dead()
    {
        var guard = SwingAtGuard();
        arena.Seconds(0.2f);
        guard.DamageKill();
        arena.Seconds(2);
        Assert.False(guard.Object.On);
    }

    [Fact]
    public void The_hammer_spins_a_guard_round_for_the_guns()
    {
        var guard = SwingAtGuard();
        arena.Seconds(1.5f);
        Assert.True(guard.isStun());
        Assert.True(Rays.Cast(new(arena.Gunner.UnitPos.X, 0.3f, 0), Vector3.UnitX, 4, Info.CollType_Zombie, out var hit));
        Assert.Equal("WeakPoint", hit.Tag);
    }

    [Fact]
    public void Who_runs_spins_a_guard_round_without_a_stop()
    {
        arena.Walk = DIR.Left;
        arena.Frames(1);
        var guard = SwingAtGuard();
        float start = arena.Place.X;
        arena.Seconds(0.6f);
        Assert.Equal((UNITACTION.run, true), (arena.State, guard.isStun()));
        Assert.True(arena.Place.X < start - 0.5f);
    }

    [Fact]
    public void An_attack_cannot_throw_what_is_not_there() =>
        Assert.StartsWith("no shot \"Shot_Hock\" (Shot_Hook?)", new EnemyAttackType { Show_Main = new(), Shot = "Shot_Hock" }.Unresolved());

    [Fact]
    public void The_anglers_hook_fetches_whom_it_catches()
    {
        const string hook = "Shot_Hook";
        var pools = new SceneObject("1_ObjectPool").Add<PoolManager>();
        pools.Create_ObjectPool_FilePath(hook, "Prefab/Shot/" + hook, 1);
        var shot = pools.PoolDic[hook].PoolList[0];
        arena.Gunner.DamageMoveCuve = new(new(0, 0), new(0.3f, 1), new(0.7f, 0), new(1, -2));
        var angler = Content.Template(Templates + "Zombie_019")!.Copy(new Vector3(2, 0, 0)).Get<UnitZombie>()!;
        (angler.MainState, angler.MoveSpeed) = (UNITACTION.idle, 0);
        arena.Until(() => arena.Gunner.bDamageFly);
        Assert.True(shot.On);
        arena.Until(() => !arena.Gunner.bDamageFly);
        arena.Frames(2);
        Assert.InRange(arena.Gunner.Tm.Position.X, 1, angler.Tm.Position.X - 0.2f);
        Assert.False(shot.On);
    }
}
