using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The stage's hazards as the bot sees them: where not to stand, and when to wait.</summary>
sealed class BotTraps(List<Trigger_Damage> all, List<Money> coins)
{
    /// <summary>Half of the gunner, and a little more.</summary>
    const float Margin = 0.16f, Look = 0.15f, Low = 0.45f;

    readonly List<Trigger_Damage> traps = all.FindAll(trap => trap.TargetType != UNITTYPE.Zombie && trap.Coll_DamageArea);

    /// <summary>Also where one only rests.</summary>
    internal bool Hurts(float x, float y) => At(x, y);

    /// <summary>How much of a stretch lies in traps that never rest.</summary>
    internal float Length(float from, float to, float y)
    {
        float length = 0;
        foreach (var trap in traps)
            if (trap is not Trigger_Damage_Time && Threatens(trap, y))
                length += MathF.Max(MathF.Min(MathF.Max(from, to), Middle(trap) + Half(trap)) - MathF.Max(MathF.Min(from, to), Middle(trap) - Half(trap)), 0);
        return length;
    }

    /// <summary>A trap ahead works now, or will before he is through.</summary>
    internal bool Bars(float x, float y, int way, float speed)
    {
        if (Hurts(x, y) || At(x + way * Look, y) is not Trigger_Damage_Time { bCheck: true } trap) return false;
        float needed = MathF.Min((2 * Half(trap) + Look) / speed, trap.PlayTime * 0.9f);
        return trap.State || trap.PlayTime - trap.ChangeTime < needed;
    }

    /// <summary>One that he is about to touch is low enough to jump.</summary>
    internal bool IsHurdle(float x, float y, int way) =>
        At(x + way * 0.03f, y) is { } trap and not Trigger_Damage_Time { State: false } && trap.Coll_DamageArea!.WorldHigh.Y < y + Low;

    /// <summary>Where the next coin lies, if it is this near ahead and the mission lets coins hurt.</summary>
    internal float? BadCoin(float x, float y, int way, float near)
    {
        if (!UnitPlayer.OnMission(Info.StageMission_DamageMoney)) return null;
        foreach (var coin in coins)
            if (coin.Object.Active && !coin.Move && (coin.StartPos.X - x) * way is > 0 and var far && far < near && coin.StartPos.Y - y is > 0 and < 0.5f)
                return coin.StartPos.X;
        return null;
    }

    Trigger_Damage? At(float x, float y)
    {
        foreach (var trap in traps)
            if (MathF.Abs(x - Middle(trap)) < Half(trap) && Threatens(trap, y)) return trap;
        return null;
    }

    static float Middle(Trigger_Damage trap) => trap.Tm.Position.X;

    static float Half(Trigger_Damage trap) => trap.Coll_DamageArea!.Size.X / 2 + Margin;

    static bool Threatens(Trigger_Damage trap, float y) =>
        trap.Object.On && Info.GetFloorNum(trap.Tm.Position.Y) == Info.GetFloorNum(y) && y <= trap.Coll_DamageArea!.WorldHigh.Y
        && !(trap.EventKey_Hide && Manager.Instance.GetEventKey(trap.EventKeyNum) > 0);
}
