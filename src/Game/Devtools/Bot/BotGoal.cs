using System.Numerics;

namespace Nightward.Game;

/// <summary>Somewhere to get to: a stretch of a floor to stand on, or a point to touch.</summary>
readonly record struct BotGoal(Vector2 At, float Half = 0, bool IsTouched = false)
{
    internal static BotGoal Under(Vector3 place, float half = 0.3f) => new(new(place.X, place.Y), half);

    /// <summary>What it costs to reach it from a place, beyond walking there; none when it can't be done.</summary>
    internal float? Effort(StageWays ways, int place)
    {
        var p = ways.Places[place];
        float beside = MathF.Abs(At.X - Math.Clamp(At.X, p.Left, p.Right)), up = At.Y - p.Y;
        if (IsTouched) return ways.Touches(place, At) ? beside * 40 + up * 4 : null;
        return ways.Enters(place, At.X - Half, At.X + Half, At.Y) ? beside * 4 + MathF.Abs(up) * 4 : null;
    }

    public override string ToString() => BotRecord.Where(At.X, At.Y);
}
