using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Every kind among steps, walls and a ceiling, struck at random moments in every way that there is.</summary>
public class ZombieBrawlTests : TheDead
{
    /// <summary>Left, bottom, right and top.</summary>
    static readonly Vector4[] solids = [new(-3.5f, 0, -3, 3), new(3, 0, 3.5f, 3), new(1.2f, 0, 1.7f, 0.3f), new(-3, 1.3f, -1, 1.5f)];

    [Theory, MemberData(nameof(ZombieKindTests.All), MemberType = typeof(ZombieKindTests))]
    public void Nobody_gets_stuck_or_into_a_wall_and_the_dead_leave(string kind)
    {
        foreach (var solid in solids) Arena.Box(solid.X, solid.Y, solid.Z, solid.W);
        var zombie = Content.Template("templates/Prefab/Chr/" + kind)!.Copy(new Vector3(2, 0, 0)).Get<UnitZombie>()!;
        for (int life = 0; life < 12; life++)
        {
            zombie.Object.On = false;
            zombie.Object.Position = new(Rng.Float(2.1f, 2.6f) * (life % 2 * 2 - 1), 0, 0);
            zombie.Object.On = true;
            zombie.OnShowPlay("spawn01", true);
            while (zombie.isLife() && !zombie.bTree)
            {
                Watch(zombie, Rng.Float(0, 2.5f));
                arena.Gunner.CurrentHp = arena.Gunner.Hp;
                Strike(zombie, zombie.Hp.GetMul_float(0.36f));
            }
            zombie.DamageKill();
            Watch(zombie, 3);
            Assert.False(zombie.Object.On, $"life {life} ends in {zombie.MainState}");
        }
    }

    void Strike(UnitZombie zombie, Kb_BicInt damage)
    {
        int how = Rng.Int(0, 3);
        if (how == 0) arena.Gunner.HammerAttack(zombie, damage);
        else zombie.ZombieDamage(zombie.Tm.Position.X + Rng.Float(-1, 1), damage, Rng.Float(0, 2), IconList.TYPE.Damage, false);
        if (how == 1) zombie.OnDamageMove(zombie.Tm.Position.X + Rng.Float(-1, 1), 3, false, true);
    }

    void Watch(UnitZombie zombie, float seconds)
    {
        for (int frame = 0; frame < seconds * 60 && zombie.Object.On; frame++)
        {
            arena.Frames(1);
            Assert.True(zombie.isLife() == (zombie.MainState != UNITACTION.death && zombie.Object.On), $"{zombie.MainState} with {zombie.CurrentHp.GetInt()} health");
            if (zombie.isClimb()) continue;
            Vector3 at = zombie.Tm.Position;
            foreach (var solid in solids)
                Assert.False(at.X > solid.X && at.X < solid.Z && at.Y + 0.2f > solid.Y && at.Y + 0.15f < solid.W, $"{zombie.MainState} at {at}");
            Assert.True(MathF.Abs(at.X) <= 3 && at.Y is > -0.05f and < 1.3f, $"{zombie.MainState} at {at}");
        }
    }
}
