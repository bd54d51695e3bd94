using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Nobody stands like a post: who waits looks round, shoulders his gun, shifts his weight, wipes his nose.</summary>
public partial class UnitPlayer
{
    private protected const string Rests = "idle01";

    static readonly string[] pastimes = ["rest_weight", "rest_gun", "rest_look", "rest_nose"];

    /// <summary>Which comes next, also after a fight.</summary>
    int pastime;
    float waited;

    /// <summary>Seconds between them, by which company doesn't keep step.</summary>
    private protected virtual float Patience => 0.9f;

    private protected void run_Pastimes(bool atEase)
    {
        if (!atEase || bAttack || MainState != UNITACTION.idle || !sc_UnitAnimation || !sc_UnitAnimation.Rests(Rests))
        {
            waited = 0;
            return;
        }
        waited += Clock.Delta;
        if (waited < Patience) return;
        waited = 0;
        sc_UnitAnimation.Stray(pastimes[pastime++ % pastimes.Length]);
    }
}
