using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>An arena with a way from left to right, and zombies for it.</summary>
public abstract class TheDead : WorldTest
{
    private protected readonly Arena arena;

    protected TheDead()
    {
        arena = Range.New();
        Nodes(Map(), "R-19,0", "L19,0");
        arena.Gunner.Hp = arena.Gunner.CurrentHp = 100_000;
        arena.Gunner.Tm_List![(int)BIP.Pelvis] = new SceneObject("Rig Pelvis", arena.Gunner.Object) { LocalPosition = new(0, 0.2f, 0) };
        Arena.Box(-0.1f, 0.05f, 0.1f, 0.45f, "Human", "Ignore Raycast", arena.Gunner.Object);
    }

    private protected static Manager Game => Manager.Instance;

    private protected static UnitZombie New(float x, params ZOMBIETYPE[] strong) => New(x, 0, zombie => zombie.ZombieStrong = [.. strong]);

    private protected static UnitZombie New(float x, float y, Action<UnitZombie> asAuthored)
    {
        UnitZombie zombie;
        using (World.Build())
        {
            zombie = Arena.NewUnit<UnitZombie>(UNITTYPE.Zombie, x, y);
            zombie.MoveSpeed_Run = new(0.5f, 0.5f);
            zombie.tm_Chr = new SceneObject("Model", zombie.Object);
            asAuthored(zombie);
        }
        zombie.MainState = UNITACTION.idle;
        return zombie;
    }

    /// <summary>Half a second, the middle of which hits.</summary>
    private protected static EnemyAttackType Attack(int rank = 0, float near = -0.1f, float far = 0.4f, ENEMYATTACK kind = ENEMYATTACK.Magic) => new()
    {
        Show_Main = new()
        {
            Length = 0.5f,
            ZombieEventKey = [new() { EventKey = SHOWZOMBIEEVENTKEY.Zombie_AttackHit, StartTime = 0.2f, EndTime = 0.4f }]
        },
        AttackType = kind, ActionType = ENEMYACTION.TargetDist, Rank = rank, Dist = new(near, far), HitBoxOffset = new(0.2f, 0.25f), HitBoxSize = new(0.4f, 0.5f)
    };

    private protected static void Hurt(UnitZombie zombie, int damage, float stun = 0, IconList.TYPE how = IconList.TYPE.Damage) =>
        zombie.ZombieDamage(zombie.Tm.Position.X - 1, new(damage), stun, how, false);
}
