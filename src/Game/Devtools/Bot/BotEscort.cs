using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Nobody who walks with him is left behind.</summary>
sealed class BotEscort
{
    const float Far = 2, Lost = 8, Patience = 2, Threat = 1.5f;

    float last, still;

    /// <summary>The nearest human on his side who goes anywhere.</summary>
    internal static UnitNpc? Ward()
    {
        var game = Manager.Instance;
        UnitNpc? nearest = null;
        float least = Lost;
        foreach (var human in game.sc_NpcList)
        {
            float far = human.GetDist(game.GetPlayerPosX());
            if (!human.SkillNpc && human.MainState != UNITACTION.death && far < least && game.GetNpcActive()) (nearest, least) = (human, far);
        }
        return nearest;
    }

    /// <summary>True while he waits for one who is catching up, or goes back to defend him.</summary>
    internal bool Waits(BotLegs legs, float delta)
    {
        if (Ward() is not { } ward) return false;
        float x = ward.Tm.Position.X, far = MathF.Abs(x - legs.At.X);
        still = (x - last) * (legs.At.X - x) > 0 ? 0 : still + delta;
        last = x;
        if (far < Far) return false;
        foreach (var zombie in Manager.Instance.ZombieList)
            if (zombie.MainState != UNITACTION.death && zombie.bMove && zombie.FloorNum == ward.FloorNum && zombie.GetDist(x) < Threat && legs.Ground.Holds(x)
                && ward.FloorNum == Manager.Instance.GetPlayerFloorNum()) return legs.StepTo(x);
        return still < Patience;
    }
}
