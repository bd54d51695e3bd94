using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>While a boss lifts his arm, the floor glows where it will come down.</summary>
public sealed partial class UnitZombie
{
    SceneObject? threat;

    void ShowThreat()
    {
        const float AboveHeads = 0.45f;
        HideThreat();
        if (!bBoss || !threatens || ShotAttack is not null || CurrentStartArea_R.Y > AboveHeads) return;
        threat = PoolManager.Instance.Show_ObjectPool_Go("fx_threat", Tm.Position);
        if (threat) threat.LocalScale = new(CurrentEndArea_R.X - CurrentStartArea_R.X);
        PlaceThreat();
    }

    void PlaceThreat()
    {
        if (!threat) return;
        if (!threatens || !bAttack || MainState == UNITACTION.death)
        {
            HideThreat();
            return;
        }
        Vector2 middle = (Dir == DIR.Left ? CurrentStartArea_L + CurrentEndArea_L : CurrentStartArea_R + CurrentEndArea_R) / 2;
        threat.Position = Tm.Position with { X = Tm.Position.X + middle.X, Z = 0 };
    }

    void HideThreat()
    {
        if (threat) threat.On = false;
        threat = null;
    }
}
