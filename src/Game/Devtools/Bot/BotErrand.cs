namespace Nightward.Game;

/// Something that the bot means to do before he leaves the stage.
sealed record BotErrand(string What, Func<BotGoal> Goal, Func<bool> IsDone)
{
    /// False while it can't be done yet.
    internal Func<bool> IsDue { get; init; } = () => true;

    /// It takes a blow of the hammer.
    internal bool IsStruck { get; init; }

    /// It is done by getting there.
    internal bool IsVisit { get; init; }

    /// Only when the way to the end is closed and nothing else is left.
    internal bool IsLastResort { get; init; }

    public override string ToString() => $"{What} at {Goal()}";
}
