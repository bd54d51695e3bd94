using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>His face tells how he fares: teeth clenched behind a gun, fear under the hands of the dead, pain at a blow, breath as he runs.</summary>
public partial class UnitPlayer
{
    const float PainTime = 0.45f, GritTime = 0.35f, Grasp = 0.7f;

    static readonly Mien pain = new(17, 7, -2, 14), fear = new(22, 6, 14, -20), grit = new(11, 9, -4, 22), breath = new(11, 5, -1, 12), watchful = new(0, 4, -2, 14);

    float hurts, shoots;

    /// <summary>In a scene, and in death, it is that of his clips.</summary>
    void run_Face(bool fights)
    {
        if (!sc_UnitAnimation || sc_UnitAnimation.sc_Ani is not { } animator || !animator) return;
        hurts = MathF.Max(hurts - Clock.Delta, 0);
        shoots = bAttack ? GritTime : MathF.Max(shoots - Clock.Delta, 0);
        animator.Mien = fights ? Feels() : null;
    }

    Mien? Feels()
    {
        if (hurts > 0 || bDamageFly) return pain;
        var danger = NearestDanger();
        if (danger && danger!.isAttack() && MathF.Abs(danger.UnitPos.X - UnitPos.X) < Grasp * MathF.Max(danger.Size.Y / Size.Y, 1)) return fear;
        if (shoots > 0) return grit;
        if (MainState == UNITACTION.run) return breath;
        return danger && MainState is UNITACTION.idle or UNITACTION.jump or UNITACTION.fall ? watchful : null;
    }
}
