using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Makes the fight the first thing that one sees. The camera stands close, and steps back to its whole picture only while the gunner needs that:
/// on a wall, in a long fall, before a boss, under fire from beyond the edge. And while the dead are near him, the town behind them sinks back.
[Runs(Late = RunsAttribute.Map)]
public sealed class FightFocus : Component
{
    const string Recede = "_Recede";
    /// Seconds to step back, to stay there after the reason has gone, and to come close again; and for the town to sink or return.
    const float Out = 0.45f, Stay = 2.5f, In = 1.6f, Fade = 0.8f;
    /// A body is seen whole when its middle is this far inside the picture.
    const float Body = 0.3f;
    /// Farther down than a jump goes up.
    const float LongFall = 0.9f;
    const float FightReach = 3.2f, BossReach = 8;

    public Camera_ResolutionToSize Fit = null!;
    /// The share of the whole picture that is seen from close by.
    public float Close = 0.86f;

    float near, stays, fight, fellFrom;

    public override void Hidden()
    {
        near = stays = fight = 0;
        Apply();
    }

    public override void LateStep()
    {
        var manager = Manager.Instance;
        bool plays = manager.isGamePlay() && manager.sc_Player, fights = false;
        stays -= Clock.Delta;
        if (plays && (IsOnHisWayUpOrDown(manager.sc_Player) | LookAtTheDead(manager.sc_Player, out fights))) stays = Stay;
        // films are framed for the whole picture
        near = Math.Clamp(near + Clock.Delta / (plays && stays <= 0 ? In : -Out), 0, 1);
        fight = Math.Clamp(fight + Clock.Delta / (fights ? Fade / 2 : -Fade * 2), 0, 1);
        Apply();
    }

    void Apply()
    {
        Fit.Zoom = Blend.Lerp(1, Close, near * near * (3 - 2 * near));
        ShaderGlobals.Set(Recede, fight);
    }

    bool IsOnHisWayUpOrDown(UnitPlayer gunner)
    {
        float y = gunner.Tm.Position.Y;
        fellFrom = gunner.isJump() ? MathF.Max(fellFrom, y) : y;
        return gunner.isClimb_Front() || gunner.isClimb_Front_LR() || fellFrom - y > LongFall;
    }

    /// True when the close picture would hide somebody who can strike him.
    bool LookAtTheDead(UnitPlayer gunner, out bool fights)
    {
        var manager = Manager.Instance;
        float high = Fit.WholeSize * Close, wide = high * Screen.Width / Screen.Height;
        bool hidden = fights = false;
        for (int i = 0; i < manager.GetZombieCount(); i++)
        {
            var zombie = manager.GetZombie(i);
            if (!zombie || !zombie.Object.Active || !zombie.isLife()) continue;
            Vector3 place = zombie.Tm.Position, away = Vector3.Abs(place - gunner.Tm.Position), seen = place - Object.Position;
            if (away.Y > Info.FloorHeight + Body) continue;
            bool beside = away.Y < Info.FloorHeight - Body;
            fights |= beside && away.X < FightReach;
            if (zombie.bBoss) hidden |= away.X < BossReach;
            else if ((beside || zombie.bAttack) && away.X < ReachOf(zombie)) hidden |= MathF.Abs(seen.X) > wide - Body || seen.Y + zombie.Size.Y > high - Body;
        }
        return hidden;
    }

    static float ReachOf(UnitZombie zombie)
    {
        float reach = 0;
        foreach (var attack in zombie.AttackType) reach = MathF.Max(reach, attack.Dist.Y);
        return reach;
    }
}
