using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The zombies that the bot could shoot from where he stands, and which of them is next.</summary>
sealed class BotFoes(BotNerves nerves, BotRecord record)
{
    /// <summary>The edge of the picture, and how far he looks for who attacks from outside it.</summary>
    const float Sight = 2.5f, FarSight = 3.8f, Muzzle = 0.3f;

    /// <summary>Seconds of shooting in vain after which he tries another place, and for how long.</summary>
    const float Vain = 4, Elsewhere = 1.5f;

    readonly List<UnitZombie> seen = [];
    UnitZombie? nearest;
    float health, noticed;

    internal IReadOnlyList<UnitZombie> Seen => seen;

    /// <summary>The nearest, which is the one that a gun turns to.</summary>
    internal UnitZombie? Target => noticed >= nerves.Delay && Unhurt < Vain ? nearest : null;

    /// <summary>Seconds since the target lost any health.</summary>
    internal float Unhurt { get; private set; }

    static Vector3 Gunner => Manager.Instance.Gunner.Tm.Position;

    /// <summary>A boss, the strongest of a stage, or another whose blows ask for respect.</summary>
    internal static bool IsBig(UnitZombie zombie) => !zombie.bTree && (zombie.bBoss || zombie.bLv_Height || zombie.Size.Y > 0.55f);

    internal static bool ShieldsHimself(UnitZombie zombie) =>
        zombie.Dir == DIR.Left == Gunner.X < zombie.Tm.Position.X && zombie.Object.Find("Shield") is { Active: true };

    internal int Within(float distance)
    {
        int count = 0;
        foreach (var zombie in seen)
            if (zombie.GetDist(Gunner.X) < distance) count++;
        return count;
    }

    internal void Look(float delta)
    {
        seen.Clear();
        UnitZombie? next = null;
        Vector3 muzzle = Gunner + new Vector3(0, Muzzle, 0);
        // a jump doesn't make him forget anybody
        muzzle.Y -= Manager.Instance.Gunner.H_jumpHeight;
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            Vector3 to = zombie.Tm.Position - muzzle;
            float far = MathF.Abs(to.X);
            float sight = zombie.bAttack || zombie.bBoss || zombie.bNamed ? FarSight : Sight;
            if (zombie.MainState == UNITACTION.death || far > sight || to.Y > 0.1f || to.Y + zombie.Size.Y < 0) continue;
            if (far > 0 && Rays.Cast(muzzle, new(MathF.Sign(to.X), 0, 0), far, Info.CollType_Bg)) continue;
            seen.Add(zombie);
            if (!next || far < next.GetDist(muzzle.X)) next = zombie;
        }
        noticed = next ? noticed + delta : 0;
        float left = next ? next.CurrentHp.GetHp() : 0;
        if (next && next == nearest && left < health) record.Gain();
        Unhurt = next != nearest || left != health || Unhurt > Vain + Elsewhere ? 0 : Unhurt + delta;
        (nearest, health) = (next, left);
    }
}
