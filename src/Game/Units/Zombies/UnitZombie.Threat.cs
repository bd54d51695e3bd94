using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>While a boss lifts his arm, the floor glows where it will come down.</summary>
public sealed partial class UnitZombie
{
    /// <summary>The effect of that glow: each boss has his own.</summary>
    public string Threat = "fx_threat";

    SceneObject? threat;

    void ShowThreat()
    {
        const float AboveHeads = 0.45f, Least = 0.7f;
        HideThreat();
        if (!bBoss || !threatens || ShotAttack is not null || CurrentStartArea_R.Y > AboveHeads) return;
        int way = Dir == DIR.Left ? -1 : 1;
        float ahead = DashBeforeBlow(AttackType[AttackType_SelectNum].Show_Main);
        if (ahead > 0 && Rays.Cast(Tm.Position + new Vector3(0, FrontRayList[1], 0), new(way, 0, 0), SizeHalf.X + ahead, Info.CollType_Bg, out RayHit3D))
            ahead = MathF.Max(RayHit3D.Distance - SizeHalf.X, 0);
        float middle = (CurrentStartArea_R.X + CurrentEndArea_R.X) / 2;
        threat = PoolManager.Instance.Show_ObjectPool_Go(Threat, Tm.Position with { X = Tm.Position.X + way * (ahead + middle), Z = 0 });
        // only what lies on the floor is as wide as the blow: snowflakes and flames keep their size
        float wide = CurrentEndArea_R.X - CurrentStartArea_R.X, high = Math.Clamp(wide, Least, 1);
        if (threat) threat.LocalScale = new(wide, high, high);
    }

    /// <summary>How far he runs until his first blow falls.</summary>
    static float DashBeforeBlow(Info_ShowInfo show)
    {
        const float Falls = 0.1f, Tenth = 0.1f;
        var steps = show.ZombieEventKey;
        int first = steps.FindIndex(static step => step.EventKey == SHOWZOMBIEEVENTKEY.Zombie_AttackHit);
        if (first < 0) return 0;
        float blow = steps[first].StartTime + Falls, far = 0;
        for (int i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.EventKey == SHOWZOMBIEEVENTKEY.Zombie_Dash && step.Cuve0 is null) far += step.Value * Tenth * Math.Clamp(blow - step.StartTime, 0, step.Duration);
        }
        return far;
    }

    void EndThreat()
    {
        if (threat && (!threatens || !bAttack || MainState == UNITACTION.death)) HideThreat();
    }

    void HideThreat()
    {
        const float Melts = 0.25f;
        if (threat)
        {
            if (threat.Get<Effect>() is { } mark) mark.Leave(Melts);
            else threat.On = false;
        }
        threat = null;
    }
}
