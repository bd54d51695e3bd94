namespace Nightward.Game;

/// <summary>Something that the bot means to do before he leaves the stage.</summary>
sealed record BotErrand(string What, Func<BotGoal> Goal, Func<bool> IsDone)
{
    /// <summary>False while it can't be done yet.</summary>
    internal Func<bool> IsDue { get; init; } = () => true;

    /// <summary>It takes a blow of the hammer.</summary>
    internal bool IsStruck { get; init; }

    /// <summary>It is done by getting there.</summary>
    internal bool IsVisit { get; init; }

    /// <summary>Only when the way to the end is closed and nothing else is left.</summary>
    internal bool IsLastResort { get; init; }

    /// <summary>It shuts him in with somebody who has to die before he gets to the end.</summary>
    internal bool IsFight { get; init; }

    public override string ToString() => $"{What} at {Goal()}";
}
