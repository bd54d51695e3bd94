using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class BulletTests
{
    const int Pistol = 0, Smg = 1;

    [Fact]
    public void An_empty_magazine_fills_up_again_and_fires_only_then()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        int size = gunner.BulletCount[Pistol], shots = 0;
        while (!gunner.GunBulletRechargeState[0])
        {
            gunner.Attack(0, DIR.None);
            Assert.True(gunner.isAttack());
            shots++;
            arena.Seconds(gunner.GunDelay[0] + 0.02f);
        }
        Assert.Equal(size, shots);
        gunner.Attack(0, DIR.None);
        Assert.False(gunner.isAttack());
        gunner.GunBulletRechargeTime[0] = 0;
        float half = 0.5f / gunner.GunBulletRechargeTimeMul[0];
        arena.Seconds(half);
        Assert.InRange(gunner.CurrentBulletCount[Pistol], size / 2 - 1, size / 2 + 1);
        arena.Seconds(half + 0.1f);
        Assert.Equal((size, false), (gunner.CurrentBulletCount[Pistol], gunner.GunBulletRechargeState[0]));
        gunner.Attack(0, DIR.None);
        Assert.True(gunner.isAttack());
    }

    /// <summary>The bag sets all guns anew, also in the middle of a recharge, and he may take one into the other hand.</summary>
    [Theory, InlineData(0, 0), InlineData(1.5f, 0), InlineData(1.5f, 1)]
    public void Looking_into_the_bag_neither_stops_a_recharge_nor_heals(float begun, int hand)
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.CurrentBulletCount[Pistol] = 1;
        gunner.CurrentHp = 40;
        gunner.Attack(0, DIR.None);
        arena.Seconds(begun);
        int filled = gunner.CurrentBulletCount[Pistol];
        gunner.StatMul_Init();
        gunner.SetGunStat(hand, Range.Item(0, Pistol));
        gunner.Armor_Init();
        gunner.StatMul_Update();
        Assert.Equal(0.4, (double)gunner.CurrentHp / gunner.Hp, 2);
        Assert.Equal((Pistol, -1, filled), (gunner.GunNum[hand], gunner.GunNum[1 - hand], gunner.CurrentBulletCount[Pistol]));
        Assert.True(gunner.GunBulletRechargeState[hand]);
        arena.Seconds(4.2f - begun);
        Assert.Equal((gunner.BulletCount[Pistol], false), (gunner.CurrentBulletCount[Pistol], gunner.GunBulletRechargeState[hand]));
    }

    [Fact]
    public void Shots_in_the_air_take_more_bullets_and_two_equal_guns_share_theirs()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.JumpShot[1] = true;
        gunner.MainStateChange(UNITACTION.jump, true, "");
        int full = gunner.BulletCount[Smg];
        gunner.Attack(1, DIR.None);
        Assert.Equal(full - 3, gunner.CurrentBulletCount[Smg]);

        gunner.Attack_Off();
        gunner.GunNum[0] = Smg;
        gunner.CurrentBulletCount[Smg] = 1;
        gunner.Attack(1, DIR.None);
        Assert.Equal((0, true), (gunner.CurrentBulletCount[Smg], gunner.GunBulletRechargeState[1]));
        gunner.Attack_Off();
        gunner.Attack(0, DIR.None);
        Assert.Equal((false, false), (gunner.isAttack(), gunner.GunBulletRechargeState[0]));
    }

    [Fact]
    public void Refills_stop_at_the_size_of_the_magazine()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.BulletCount[Pistol] = 12;
        gunner.CurrentBulletCount[Pistol] = 2;
        gunner.GunReload_Percent(0, 30, false);
        Assert.Equal(5, gunner.CurrentBulletCount[Pistol]);
        gunner.GunReload_Percent(0, 1, false);
        Assert.Equal(6, gunner.CurrentBulletCount[Pistol]);
        gunner.GunReload_Count(0, 100, false);
        Assert.Equal(12, gunner.CurrentBulletCount[Pistol]);
    }

    [Fact]
    public void The_magazine_item_makes_guns_faster_for_five_seconds()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        gunner.OnAttackSpeedMul();
        gunner.Attack(0, DIR.None);
        Assert.Equal(gunner.GunDelay[0] * 0.666f, gunner.AttackDelayTime, 4);
        arena.Seconds(5.1f);
        gunner.Attack(0, DIR.None);
        Assert.Equal(gunner.GunDelay[0], gunner.AttackDelayTime, 4);
    }

    /// <summary>One takes less from the time between two shots than a frame lasts. After a rest no shot comes too early.</summary>
    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void Each_level_of_its_speed_makes_a_gun_faster(int framesPerSecond)
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        float frame = 1f / framesPerSecond;
        for (int level = 0; level <= 10; level++)
        {
            float delay = gunner.GunDelay[1] = ZItem.GetGunSpeed(Smg, level);
            foreach (int shots in new[] { 1, 30 })
            {
                arena.Seconds(0.5f);
                gunner.Attack(1, DIR.None);
                int frames = 0;
                for (int fired = 0; fired < shots; frames++)
                {
                    Loop.Frame(frame);
                    if (gunner.isAttack()) continue;
                    gunner.SetGunStat_Bullet();
                    gunner.Attack(1, DIR.None);
                    fired++;
                }
                Assert.InRange(frames * frame, shots * delay - 0.001f, shots * delay + frame + 0.001f);
            }
        }
    }

    [Fact]
    public void The_follow_up_shot_comes_once_and_only_from_the_submachine_gun()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        int full = gunner.CurrentBulletCount[Smg];
        gunner.AutoNextAttack_Start(0);
        Assert.False(gunner.bAutoNextAttack);
        gunner.AutoNextAttack_Start(1);
        gunner.Attack(1, DIR.None);
        arena.Seconds(1);
        Assert.Equal((full - 2, false), (gunner.CurrentBulletCount[Smg], gunner.bAutoNextAttack));
    }
}
