using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The date that the service is told: the machine's, or one that follows game time from where the data folder's last session ended.</summary>
sealed class SessionClock
{
    /// <summary>Where game time begins in an empty folder.</summary>
    static readonly DateTime FixedStart = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>The stored time runs this far ahead, so that it lies behind all that a killed session did.</summary>
    static readonly TimeSpan Lead = TimeSpan.FromMinutes(1);

    readonly string path;
    readonly bool followsGame;
    readonly DateTime start;
    DateTime stored;

    internal SessionClock(string dataFolder, bool followsGame)
    {
        path = Path.Combine(dataFolder, "latest.time");
        this.followsGame = followsGame;
        stored = start = File.Exists(path)
            && DateTime.TryParse(File.ReadAllText(path), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : FixedStart;
    }

    internal DateTime Now() => followsGame ? start.AddSeconds(Clock.RealTime) : DateTime.UtcNow;

    internal void Note()
    {
        if (Now() >= stored) Store(Now() + Lead);
    }

    internal void End() => Store((Now() > start ? Now() : start).AddSeconds(1));

    void Store(DateTime time)
    {
        stored = time;
        try
        {
            File.WriteAllText(path + ".new", time.ToString("O"));
            File.Move(path + ".new", path, true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Once($"the time could not be stored: {error.Message}"); }
    }
}
