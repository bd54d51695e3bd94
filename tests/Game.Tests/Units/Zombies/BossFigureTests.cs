using System.Numerics;
using Nightward.Engine;
using Xunit.Abstractions;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>How a boss stands in the picture beside the gunner.</summary>
public sealed class BossFigureTests(ITestOutputHelper output)
{
    const float Frame = 1 / 30f, GunnerHeight = 0.5f;

    /// <summary>Whatever he does, wherever he faces: hands that reach the gunner's place are behind him, not in him.</summary>
    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void His_arms_swing_behind_the_gunner(string scene, float x, int floor)
    {
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        var gunner = Manager.Instance.Gunner;
        var crossings = new Dictionary<string, float>();
        for (float time = 0; time < 70; time += Frame)
        {
            boss.CurrentHp.Set(boss.Hp.GetMul_float(1 - time / 80));
            gunner.SetResurrection_NoDamage(1);
            gunner.SetNoDamage(true, 1);
            // on both sides of him in turn
            StageVisit.Stand(boss.Tm.Position.X + (time % 10 < 5 ? 0.4f : -0.4f), floor * Info.FloorHeight);
            Loop.Frame(Frame);
            if (!boss.bAttack || boss.MainState == UNITACTION.sleep) continue;
            string attack = boss.AttackType[boss.AttackType_SelectNum].Name + " " + boss.Dir;
            foreach (var hand in new[] { boss.GetTm_Pos(BIP.Hnad_R), boss.GetTm_Pos(BIP.Hnad_L) })
                if (hand.Y - boss.Tm.Position.Y < GunnerHeight && MathF.Abs(hand.X - gunner.Tm.Position.X) < 0.3f)
                    crossings[attack] = MathF.Min(crossings.GetValueOrDefault(attack, 1), hand.Z);
        }
        foreach (var (attack, depth) in crossings) output.WriteLine($"{attack}: {depth:0.00}");
        Assert.NotEmpty(crossings);
        Assert.All(crossings, crossing => Assert.True(crossing.Value > 0, $"{crossing.Key} at {crossing.Value:0.00}"));
    }

    /// <summary>He rears, strikes and staggers fast, but the eye sees how he gets there.</summary>
    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void His_head_is_never_elsewhere_in_the_next_picture(string scene, float x, int floor)
    {
        const float farthest = 0.25f;
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        var gunner = Manager.Instance.Gunner;
        var bot = new Bot(human: true);
        var steps = new List<(float Far, string When)>();
        Vector3? last = null;
        for (float time = 0; time < 40; time += Frame)
        {
            boss.CurrentHp.Set(boss.Hp.GetMul_float(1 - time / 50));
            gunner.SetResurrection_NoDamage(1);
            bot.Play(Frame);
            Loop.Frame(Frame);
            if (boss.MainState == UNITACTION.sleep) continue;
            var head = (boss.GetTm_Pos(BIP.Head) - boss.tm_Chr!.Position) / boss.Size.Y;
            if (last is { } before)
                steps.Add((Vector2.Distance(new(head.X, head.Y), new(before.X, before.Y)), $"{boss.sc_UnitAnimation!.sc_Ani!.Playing()} at {time:0.00}"));
            last = head;
        }
        bot.Rest();
        foreach (var (far, when) in steps.OrderByDescending(step => step.Far).Take(4)) output.WriteLine($"{far:0.00} of his height: {when}");
        Assert.NotEmpty(steps);
        Assert.All(steps, step => Assert.True(step.Far < farthest, $"{step.Far:0.00} of his height: {step.When}"));
    }
}
