using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>His face tells how he fares: teeth clenched behind a gun, fear under the hands of the dead, pain at a blow, breath as he runs, and worry when little is left of his health.</summary>
public partial class UnitPlayer
{
    const float PainTime = 0.45f, GritTime = 0.35f, Grasp = 0.7f, Low = 0.3f;

    static readonly Mien pain = new(24, 8, -2, 20), fear = new(24, 6, 14, -22), grit = new(19, 11, -4, 24), breath = new(11, 5, -1, 12), watchful = new(0, 4, -2, 14), weary = new(15, 11, 7, -20);

    float hurts, shoots;

    /// <summary>Little is left of his health.</summary>
    bool IsWeak => h_CurrentHp < Hp * Low;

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
        if (IsWeak) return weary;
        if (MainState == UNITACTION.run) return breath;
        return danger && MainState is UNITACTION.idle or UNITACTION.jump or UNITACTION.fall ? watchful : null;
    }
}
