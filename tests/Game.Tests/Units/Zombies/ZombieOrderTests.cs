using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>What clips, shows and things make a zombie do.</summary>
public class ZombieOrderTests : TheDead
{
    static UnitZombie Idle(float x) => New(x, 0, zombie => zombie.MoveSpeed_Run = Vector2.Zero);

    int Lost => 100_000 - arena.Gunner.CurrentHp;

    /// <summary>A clip's own attack needs no asset: a blow on the spot, a leap, a leap that cuts at once.</summary>
    [Theory]
    [InlineData("hand", 0.1f, 0)]
    [InlineData("leap", 0.2f, 0.4f)]
    [InlineData("cut", 0, 0.2f)]
    public void A_clip_strikes_once_and_is_done_after_a_second(string attack, float hitsAfter, float leaps)
    {
        var zombie = Idle(1);
        zombie.SetDIr(DIR.Left);
        zombie.SetAttackBox(new(1, 0.25f), new(2, 0.5f));
        void Strike()
        {
            if (attack == "hand") zombie.OnAttack_Hand();
            else if (attack == "leap") zombie.OnAttack_Jump();
            else zombie.OnAttack_JumpCutter();
        }
        arena.Frames(1);
        Strike();
        Strike();
        Assert.InRange(arena.Until(() => Lost > 0), hitsAfter - 0.02f, hitsAfter + 0.05f);
        int once = Lost;
        arena.Seconds(0.9f - hitsAfter);
        Assert.Equal((once, true), (Lost, zombie.bAttack));
        Assert.InRange(1 - zombie.Tm.Position.X, leaps - 0.05f, leaps + 0.05f);
        arena.Seconds(0.2f);
        Assert.False(zombie.bAttack);
        Strike();
        arena.Seconds(0.5f);
        Assert.NotEqual(once, Lost);
    }

    [Theory]
    [InlineData(-3)]
    [InlineData(0.5f)]
    public void Goes_where_it_is_sent_and_no_farther(float way)
    {
        var zombie = Idle(4);
        zombie.SetOrderMove(default, new(4 + way, 0, 0), new(2));
        Assert.InRange(arena.Until(() => zombie.MainState == UNITACTION.idle), MathF.Abs(way) / 2 - 0.1f, MathF.Abs(way) / 2 + 0.1f);
        Assert.InRange(zombie.Tm.Position.X, 3.95f + way, 4.05f + way);
    }

    [Fact]
    public void Of_two_noises_it_follows_the_nearer()
    {
        var zombie = Idle(4);
        foreach (var (noise, heard) in new[] { (6f, 6f), (1, 6), (3, 3), (5.5f, 3) })
        {
            zombie.SetItemSiren(noise, 1);
            Assert.Equal(heard, zombie.TargetX);
        }
        zombie.SetItemSirenEnd();
        zombie.SetItemSiren(1, 1);
        Assert.Equal(1, zombie.TargetX);
    }

    [Fact]
    public void A_shock_hurts_and_stuns_but_not_who_is_held()
    {
        UnitZombie zombie = New(4, ZOMBIETYPE.Stun), held = New(5, ZOMBIETYPE.Stun);
        held.MainStateChange(UNITACTION.stop, false, "");
        int whole = zombie.CurrentHp.GetInt();
        foreach (var one in new[] { zombie, held }) one.OnElectricDamage(new(3), 0.5f);
        arena.Frames(2);
        Assert.Equal((true, whole - 3), (zombie.isStun(), zombie.CurrentHp.GetInt()));
        Assert.Equal((false, whole), (held.isStun(), held.CurrentHp.GetInt()));
        arena.Seconds(0.6f);
        Assert.False(zombie.isStun());
    }
}
