using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>While a boss lifts his arm, the floor glows where it will come down.</summary>
sealed partial class ZombieFigure
{
    SceneObject? threat;

    /// <summary>He begins an attack.</summary>
    internal void Threaten()
    {
        const float AboveHeads = 0.45f, Least = 0.7f;
        HideThreat();
        if (!unit.bBoss || !unit.IsAboutToStrike || unit.ShotAttack is not null || unit.CurrentStartArea_R.Y > AboveHeads) return;
        int way = unit.Dir == DIR.Left ? -1 : 1;
        float ahead = DashBeforeBlow(unit.AttackType[unit.AttackType_SelectNum].Show_Main);
        if (ahead > 0 && Rays.Cast(Object.Position + new Vector3(0, unit.FrontRayList[1], 0), new(way, 0, 0), unit.SizeHalf.X + ahead, Info.CollType_Bg, out var wall))
            ahead = MathF.Max(wall.Distance - unit.SizeHalf.X, 0);
        float middle = (unit.CurrentStartArea_R.X + unit.CurrentEndArea_R.X) / 2;
        threat = PoolManager.Instance.Show_ObjectPool_Go(unit.Threat, Object.Position with { X = Object.Position.X + way * (ahead + middle), Z = 0 });
        // only what lies on the floor is as wide as the blow: snowflakes and flames keep their size
        float wide = unit.CurrentEndArea_R.X - unit.CurrentStartArea_R.X, high = Math.Clamp(wide, Least, 1);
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
