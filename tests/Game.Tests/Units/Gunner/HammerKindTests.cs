using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What a hammer does beyond its blow.</summary>
public class HammerKindTests
{
    [Fact]
    public void Fire_burns_lightning_strikes_and_the_healer_heals()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        (gunner.HammerEtcPower, gunner.CurrentHp) = (7, 10);
        UnitZombie burning = Range.NewZombie(3), struck = Range.NewZombie(4), other = Range.NewZombie(5);
        struck.bSturnActive_Sub = true;
        gunner.HammerEtc(burning, HAMMERTYPE.Fire, new(5));
        gunner.HammerEtc(struck, HAMMERTYPE.Light, new(5));
        foreach (var kind in new[] { HAMMERTYPE.None, HAMMERTYPE.Base, HAMMERTYPE.Heal }) gunner.HammerEtc(other, kind, new(5));
        Assert.Equal(17, gunner.CurrentHp);
        arena.Seconds(1.1f);
        Assert.Equal([10, 10, 0], new[] { burning, struck, other }.Select(zombie => Range.Health - zombie.CurrentHp.GetInt()));
        Assert.Equal((false, true), (burning.isStun(), struck.isStun()));
    }

    [Fact]
    public void Every_sixteenth_blow_of_the_loader_loads_both_guns()
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        var zombie = Range.NewZombie(3);
        gunner.HammerEtcPower = 50;
        int[] Loaded() => [.. gunner.GunNum.Take(2).Select(gun => gunner.CurrentBulletCount[gun])];
        int[] half = [.. Loaded().Select(full => full / 2)];
        gunner.CurrentBulletCount.AsSpan().Clear();
        for (int blow = 1; blow <= 16; blow++)
        {
            Assert.Equal([0, 0], Loaded());
            gunner.HammerEtc(zombie, HAMMERTYPE.Bullet, new(1));
        }
        Assert.Equal(half, Loaded());
    }

    /// <summary>He may leap off before he has turned round again.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_is_struck_behind_his_back_is_heard_at_once_and_he_looks_there_for_a_moment(bool leaps)
    {
        using var arena = Range.New();
        var gunner = arena.Gunner;
        (gunner.HammerType, gunner.HammerPower_Min, gunner.HammerPower_Max) = (HAMMERTYPE.Base, 1, 5);
        gunner.SetDIr(DIR.Right);
        var zombie = Range.NewZombie(gunner.UnitPos.X - 0.3f);
        arena.Frames(1);
        gunner.OnHammer();
        Assert.True(zombie.CurrentHp.GetInt() < Range.Health);
        Assert.Equal(Sound.SOUNDMENU.Door_Hit_Tree, Sound.Instance.EffectSound);
        Assert.Equal((DIR.Right, true), (gunner.Dir, gunner.Tm.Right.X < 0));
        arena.Seconds(0.2f);
        if (leaps) gunner.OnJump(DIR.Up);
        arena.Seconds(0.6f);
        Assert.Equal((DIR.Right, true), (gunner.Dir, gunner.Tm.Right.X > 0));
    }
}
